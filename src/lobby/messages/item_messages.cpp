// The player's belongings: items and lucky items, the daily reward, and gifts that were taken from the mail box.
#include "collection/cards/card_buy_scene.h"
#include "collection/lucky/lucky_item_scene.h"
#include "lobby/lobby_scene.h"
#include "lobby/messages/lobby_messages.h"
#include "protocol/message_table.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/reward_replies.h"
#include "shell/scene_manager.h"
#include "social/gift_boxes/free_rondom_box_choice_popup.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/inventory.h"
#include "widgets/plain_popup.h"

namespace quenza {
namespace {

// Keeps a count from going below zero: 5 gives 4, while 1 and 0 both give 0.
int oneLess(int total) { return std::max(total, 1) - 1; }

// The list, its total and the uid from which SendReceiveSPList goes on are reset together. With
// the old uid left in place, the next request would not start at the first page.
void forgetReceivedClovers() {
  global().getReceiveSPList().clear();
  global().setTotalReceiveSPCount(0);
  global().setLastOwnedReceiveSPUid(kFirstPage);
}

struct ItemMessages {
  cLobbyScene& lobby;

  // The list is complete and replaces the inventory. For a guest it is also the last step of the
  // login.
  void onItems(const CSC_QUENZA_ITEM_LIST& list) {
    inventory().ClearInven();
    for (const stQUENZA_ITEM& item : list.items) inventory().AddItem(item);
    if (!isPlatformLogin()) endGuestLogin();
  }

  // A guest has no friend list to wait for.
  void endGuestLogin() {
    // After a reconnect the player returns to the scene that was stored, and the lobby is left
    // alone. Otherwise the lobby becomes ready only if it is the current scene.
    if (currentSceneId() == SCENE::Reconnect) return changeScene(global().getRestoreSceneID());
    if (!lobby.isCurrent()) return;
    lobby.setConnectState(ConnectState::Ready);
    lobby.UpdateLobby();
    lobby.UpdateButton();
    lobby.UpdateBaseUI();
  }

  void onLuckyItems(const CSC_OWNED_SKILL_LIST& list) {
    inventory().ClearSkillItemInven();
    // These items were already owned, so the new mark is taken off each of them.
    for (const OWNED_SKILL_INFO& item : list.items) inventory().AddSkillItem(item)->setIsNew(false);
    if (auto* screen = sceneManager().current<cLuckyItemScene>()) screen->UpdateSkillItemList();
  }

  void onItemRemoved(const ItemRemovedReply& reply) { inventory().DelItem(reply.uid); }

  void onCardGranted(const CardGrantedReply& reply) {
    // The card is stored first, so it is kept even when there is no scene on which to show it.
    inventory().AddItem(reply.card);
    if (Node* screen = sceneManager().getCurScene()) {
      screen->addChild(makeFilled(&cCardBuyScene::InitCardBuy, std::span(&reply.card, 1), CardPackKind::Lucky),
                       LobbyDepth::Notice, ScreenPopup::GrantedCard);
    }
    lobby.UpdateGiftPoint();
  }

  void onBoxPrize(const FreeBoxPrizeReply& prize) {
    const Node* screen = sceneManager().getCurScene();
    auto* draw = screen ? screen->getChildByTag<cFreeRondomBoxChoicePopup>(ScreenPopup::GiftBoxDraw) : nullptr;
    // The prize is either an item or a lucky item. The marker in the lucky id tells which, and so
    // which of the two ids is passed on. If the draw popup is gone, the reply has no effect.
    const bool isItem = prize.luckyStoreId == FreeBoxPrizeReply::kNoLuckyItem;
    if (draw) draw->GettedItem(isItem ? prize.itemId : prize.luckyStoreId, isItem);
  }

  // Goes through the same path as the platform's reward, with the VIP bonus fields left at their
  // defaults.
  void onDailyReward(const DailyRewardReply& reward) { onDailyCard({.money = reward.money, .card = reward.card}); }

  void onDailyCard(const SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ& reward) {
    lobby.setDailyItem(inventory().AddItem(reward.card));
    lobby.setDailyAddMoney(reward.money);
    lobby.setAddZantorqBonusMoney(reward.vipBonusMoney);
    lobby.setZantorqVIPBonusRate(reward.vipBonusRate);
    // In connect mode the reward is only stored in the lobby's state. Otherwise it is shown at
    // once.
    if (!lobby.getIsConnectMode()) lobby.SetDaily(lobby.getDailyAddMoney(), lobby.getDailyItem());
  }

  void onCloversAccepted(const CloversAcceptedReply& reply) {
    // A refusal removes nothing from the list and only refreshes the count.
    if (reply.result == ResultCode::CloverNotAccepted) return lobby.UpdateGiftCount();
    // When all were accepted, the list is emptied and its first page asked for again, as there may
    // be more than were loaded. A single clover is just taken out and the total lowered by one.
    if (reply.giftUid == CloversAcceptedReply::kAllGifts) {
      forgetReceivedClovers();
      cLobbyScene::SendReceiveSPList();
    } else {
      global().getReceiveSPList().erase(+reply.giftUid);
      global().setTotalReceiveSPCount(oneLess(global().getTotalReceiveSPCount()));
    }
    showGifts(lobby);
  }

  void onMailAccepted(const MailAcceptedReply& reply) {
    if (reply.mailUid == MailAcceptedReply::kNoMail) return lobby.UpdateGiftCount();
    global().getMailBoxList().erase(+reply.mailUid);
    // The total is kept apart from the list, so erasing the mail does not change it.
    global().setTotalMailBoxCount(oneLess(global().getTotalMailBoxCount()));
    showGifts(lobby);
  }
};

}  // namespace

void receiveItemMessage(cLobbyScene& lobby, Packet& packet) {
  static const MessageTable<ItemMessages> kTable{
      &ItemMessages::onItems,       &ItemMessages::onLuckyItems,      &ItemMessages::onItemRemoved,
      &ItemMessages::onCardGranted, &ItemMessages::onBoxPrize,        &ItemMessages::onDailyReward,
      &ItemMessages::onDailyCard,   &ItemMessages::onCloversAccepted, &ItemMessages::onMailAccepted,
  };
  ItemMessages messages{lobby};
  kTable.dispatch(messages, packet);
}

}  // namespace quenza
