// The player's record: balances, tickets, options, the name, and the account's end.
#include "collection/dice/inventory_dice_scene.h"
#include "collection/inventory/inventory_scene.h"
#include "lobby/creation/char_create_success_popup.h"
#include "lobby/lobby_scene.h"
#include "lobby/messages/lobby_messages.h"
#include "net/net.h"
#include "platform/zantorq_manager.h"
#include "protocol/message_table.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/reward_replies.h"
#include "room/matching/match_mode_scene.h"
#include "room/waiting/room_item_scene.h"
#include "room/waiting/room_scene.h"
#include "rules/item_info.h"
#include "rules/room_rules.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"
#include "widgets/plain_popup.h"

namespace quenza {
namespace {

// Compares the two records by uid, so that an inventory screen is redrawn only when its own piece
// of equipment has changed.
void showEquipmentChange(const stCHARINFO& before, const stCHARINFO& now) {
  auto* cards = sceneManager().current<cInventoryScene>();
  if (cards && now.cardUid != before.cardUid) cards->UpdateEquipCard();
  auto* dice = sceneManager().current<cInventoryDiceScene>();
  if (dice && now.diceUid != before.diceUid) dice->UpdateEquipDice(false);
}

// The stake of the ticket that has just been bought. Tickets also come as gifts.
std::optional<int> boughtStake(const USERINFO& before) {
  const _ITEM_INFO* bought = global().GetItemInfoForSelectItemUID();
  if (!bought) return std::nullopt;
  // The count is read from the stored record, which must therefore already hold the new numbers
  // when this runs. If a business ticket was selected and the count went from 2 to 3, the result
  // is kBusinessStake. If only the first-class count rose, it is a gift and selects nothing.
  const auto hasMore = [&](int ticket) { return myUser().seedTickets[ticket] > before.seedTickets[ticket]; };
  if (bought->type == ItemType::BusinessTicket && hasMore(0)) return kBusinessStake;
  if (bought->type == ItemType::FirstClassTicket && hasMore(1)) return kFirstClassStake;
  return std::nullopt;
}

void showTickets(const USERINFO& before) {
  auto* stakes = sceneManager().current<cMatchModeScene>();
  if (!stakes) return;
  stakes->UpdateTicketCount();
  if (const auto stake = boughtStake(before)) stakes->SelectSeed(*stake);  // it is used at once
}

struct AccountMessages {
  cLobbyScene& lobby;

  void onUserInfo(const UserInfoReply& reply) {
    // This has to be a copy, because the next line overwrites the record. The old values are
    // needed for the greeting and for the comparisons at the end.
    const USERINFO before = myUser();
    myUser() = reply.user;
    myUser().greeting = before.greeting;  // The server may not have heard of the last change yet.
    if (auto* room = sceneManager().current<cRoomScene>()) room->UpdatePlayerInfo();
    // From here on the screens are redrawn, which has to wait until the new record is stored:
    // boughtStake, for one, reads it through myUser().
    showBalances();
    showEquipmentChange(before.character, reply.user.character);
    showTickets(before);
  }

  void onCounters(const AccountCountersReply& counters) {
    counters.applyTo(myUser());
    showBalances();
  }

  void onCoins(const CoinBalanceReply& balance) {
    myUser().paidCoins = balance.coins;
    // The reply brings a single amount. It is stored wholly as paid coins, and the free ones are
    // zeroed so that the sum of the two still matches it.
    myUser().freeCoins = 0;
    showBalances();
  }

  void onInstantItems(const CSC_UPDATE_INSTANT_ITEM& items) {
    USERINFO& user = myUser();
    // `user` refers to the live record, so the old ticket counts must be copied before the lines
    // below replace them.
    const USERINFO before = user;
    user.seedTickets[0] = items.seedTickets[0];
    user.seedTickets[1] = items.seedTickets[1];
    user.magicCard = items.magicCard;
    user.friendTickets = items.friendTickets;
    user.instantItemCounter = items.instantItemCounter;
    showTickets(before);
    if (auto* room = sceneManager().current<cRoomScene>()) room->UpdateFriendPlayTicket();
  }

  void onOptions(const OptionsChangedReply& reply) {
    myUser().options = reply.options;
    sceneManager().UpdateOption();
  }

  void onShowPicture(const ShowPictureReply& reply) {
    myUser().showsPicture = reply.show;
    sceneManager().UpdateOption();
  }

  void onNickname(const NicknameChangedReply& reply) {
    // The name is held both in the global state and in the player's record, and the two have to
    // change together.
    global().setNickName(reply.nickname.str());
    myUser().nickname = reply.nickname;
    lobby.getRoot()->addChild(makeFilled(&cCharCreateSuccessPopup::InitPopup, true, reply.nickname.view()),
                              LobbyDepth::Popup);
  }

  void onGuideRewarded() {
    myUser().guideDone = true;
    cMessageBox::ShowMessageBoxTutorialComplete();
  }

  void onVipState(const VipStateReply& reply) { global().setVip(reply.isVip() ? 1 : 0); }

  void onDormant(const DormantAccountReply& reply) {
    // Only state 0 sets the mark. Any other state leaves it as it was and does not clear it.
    if (reply.state == 0) lobby.setCheckQuiescence(true);
  }

  void onWithdrawn(const AccountWithdrawnReply& reply) {
    // The stored guest id is touched only when the reply asks for it, and is saved before the
    // scene changes.
    if (reply.forgetGuestId) {
      userOptions().setGuestUUID("");
      userOptions().SaveData();
    }
    changeScene(SCENE::Intro);
  }

  // The connection is closed and the platform account unregistered before the intro scene is
  // entered, where a withdrawn account ends up as well.
  void onAccountEnded() {
    cNet::sharedClass()->closeGameServerSocket();
    cZantorqManager::Unregister();
    changeScene(SCENE::Intro);
  }
};

}  // namespace

// The base UI belongs to whatever scene is current. A room's item panel shows money of its own and
// is updated separately, if it is open.
void showBalances() {
  if (cSceneBase* screen = sceneManager().getCurScene()) screen->UpdateBaseUI();
  auto* room = sceneManager().current<cRoomScene>();
  if (room && room->getRoomItemScene()) room->getRoomItemScene()->UpdateRoomMoney();
}

void receiveAccountMessage(cLobbyScene& lobby, Packet& packet) {
  // The table is built on the first call and kept. It holds only pointers to methods, and the
  // lobby is bound anew for each packet. Most entries need no id, but the last two handlers take
  // no reply whose type could tell it, so theirs is written out.
  static const MessageTable<AccountMessages> kTable{
      &AccountMessages::onUserInfo,
      &AccountMessages::onCounters,
      &AccountMessages::onCoins,
      &AccountMessages::onInstantItems,
      &AccountMessages::onOptions,
      &AccountMessages::onShowPicture,
      &AccountMessages::onNickname,
      &AccountMessages::onVipState,
      &AccountMessages::onDormant,
      &AccountMessages::onWithdrawn,
      {MessageId::GuideRewarded, &AccountMessages::onGuideRewarded},
      {MessageId::AccountEnded, &AccountMessages::onAccountEnded},
  };
  AccountMessages messages{lobby};
  kTable.dispatch(messages, packet);
}

}  // namespace quenza
