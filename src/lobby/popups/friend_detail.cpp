/*
 * Builds the profile popup of another player. InitFriendDetail stores the record, picks a layout
 * by where the profile was opened, and has the show methods fill it from the stored record. Button
 * presses arrive at OnCommand, which finds the handler in a table. When the popup goes, OnDestroy
 * clears the reference that the lobby or the room holds to it.
 */
#include "lobby/popups/friend_detail.h"

#include "collection/cards/card_info_popup.h"
#include "collection/cards/card_info_scene.h"
#include "collection/lucky/lucky_item_info_scene.h"
#include "collection/lucky/lucky_item_tool_tip_popup.h"
#include "lobby/lobby_scene.h"
#include "room/waiting/room_scene.h"
#include "rules/skill_manager.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "social/shop/friend_gift_pop_up.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kRecordText = "s2692";
constexpr auto kWinRateText = "s2693";
constexpr auto kGreetingTitle = "s2327";
constexpr auto kNoGreetingText = "s2370";

constexpr int kNoLuckyItem = -1;
// Given to SetLock instead of a slot number; those count from 1, so the two can't collide.
constexpr int kUnlocked = -1;
constexpr int kIconTag = 1;
constexpr int kLargeCardDepth = 11;
constexpr int kToolTipDepth = 2;
constexpr Vec2 kToolTipPosition{110, 15};

// Both rankings share the lobby layouts. The own profile doesn't come through here, as
// InitFriendDetail returns before asking for a layout.
std::string_view layoutOf(FriendDetailKind kind) {
  if (kind == FriendDetailKind::Room) return "infoPop_match";
  return isFeatureOn(eLOCALIZE_FUNCID::LuckyItem) ? "infoPop_lobby" : "infoPop_lobby_off";
}

}  // namespace

// Adding the popup to a screen is left to the caller.
cFriendDetail* makeFriendDetail(const _FRIEND_DETAIL_INFO& record, cFriendInfo* person, FriendDetailKind kind) {
  auto* detail = cFriendDetail::node();
  if (detail) detail->InitFriendDetail(record, person, kind);
  return detail;
}

// A card item id of 0 or less marks a record without any games.
bool hasPlayed(const _FRIEND_DETAIL_INFO& record) { return record.character.cardItemId > 0; }

// Multiplies before dividing, since wins / games alone would be 0 for nearly every player. The
// result is cut, not rounded: 2 wins and 1 loss give 200 / 3 = 66.
int winRate(int64_t wins, int64_t losses) {
  return wins > 0 && wins + losses > 0 ? static_cast<int>(wins * 100 / (wins + losses)) : 0;
}

// Shared by both InitFriendDetail overloads, so the own profile gets the same animation, closing
// on an outside touch and command handling.
bool cFriendDetail::build(std::string_view layout) {
  if (!initWithMultiSceneOfFile(kHubFile, layout, false, ePopupOpenActionType::UnfoldVertically)) return false;
  adjustUINodeToPivot();
  m_eCloseActionType = ePopupCloseActionType::FoldVertically;
  m_bCloseOnOutsideTouch = true;
  setCommandTarget(this, &cFriendDetail::OnCommand);
  return true;
}

void cFriendDetail::InitFriendDetail(const _FRIEND_DETAIL_INFO& record, cFriendInfo* person, FriendDetailKind kind) {
  // These three come before the layout because showCard, showDice, showLuckySlot and
  // UpdateGreeting read the record through getInfo(), and the handlers rely on the type and the
  // friend.
  setType(kind);
  setFriendInfo(person);
  setInfo(record);
  // For the own profile this overload just stores its arguments; the one without parameters builds
  // the popup.
  if (kind == FriendDetailKind::Own || !build(layoutOf(kind))) return;
  m_bCloseOnInsideTouch = true;
  setOnDestroyTarget(this, &cFriendDetail::OnDestroy);
  if (kind != FriendDetailKind::Room) setControlVisible("<btn>gift", false);
  // Nudging needs both a room and a friend. Without a friend there is no uid to send to, so the
  // button is hidden.
  setControlVisible("<btn>pester", kind == FriendDetailKind::Room && person);
  int64_t restsFor = 0;
  // The button is disabled when CheckPesterFriend returns true. restsFor is needed for the call,
  // but its value isn't used here.
  if (person) setControlEnabled("<btn>pester", !userOptions().CheckPesterFriend(person->getUID(), restsFor));

  setText("<text>nick", record.nickname);
  setText("<text>score2", std::to_string(record.weekScore));
  setText("<text>money2", std::to_string(record.weekMoney));
  setText("<text>score_p", trf(kWinRateText, winRate(record.wins, record.losses)));
  // One operand is widened first, so the addition is done in 64 bits and can't overflow an int.
  setText("<text>totalscore", trf(kRecordText, +record.wins, +record.losses, int64_t{record.wins} + record.losses));
  showCard();
  showDice();
  if (isFeatureOn(eLOCALIZE_FUNCID::LuckyItem)) {
    for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot) showLuckySlot(slot);
  }
  UpdateGreeting(false);
}

void cFriendDetail::showCard() {
  auto* card = cCardInfoScene::node();
  // Commands from the card go to this popup's OnCommand. A card that can't be filled is not
  // attached, and its layer stays as the layout has it.
  if (!card->InitCardInfo(&getInfo().character, {this, &cFriendDetail::OnCommand})) return;
  card->UpdateSize(getControlSize("<layer>card"));
  setControlChild("<layer>card", card, kIconTag);
}

void cFriendDetail::showDice() {
  const _ITEM_INFO* dice = inventory().GetItemInfo(getInfo().character.diceItemId);
  if (!dice) return;
  cUtil::AddItemIcon(getControl("<layer>dice"), dice->iconScene, kIconTag, false);
  setText("<text>dicename", tr(dice->nameId));
}

// Slots count from 0 but layers from 1, so slot 0 fills "Luckyitem1". An empty slot still gets a
// widget, because the lock has to be shown there too.
void cFriendDetail::showLuckySlot(int slot) {
  const std::string layer = formatText("<layer>Luckyitem%d", slot + 1);
  const OWNED_SKILL_INFO item = getInfo().luckyItems[slot];
  const Size size = getControlSize(layer);
  auto* widget = cLuckyItemInfoScene::node();
  widget->InitLuckyItemInfo(item.empty() ? kNoLuckyItem : item.skillId, [this, slot] { explainLuckyItem(slot); });
  if (!item.empty()) widget->SetEnhanceMode(true, item.level);
  widget->UpdateSize(size.width, size.height);
  // The lock depends on the grade of the profile's owner, not of the viewer. If slot 2 isn't open
  // at that grade, SetLock gets 3.
  widget->SetLock(inventory().CheckSkillSlotEnable(slot, getInfo().character.grade) ? kUnlocked : slot + 1);
  setControlChild(layer, widget, kIconTag);
}

// The own profile reads the greeting from the local user, as its record isn't filled, and leaves
// the heading alone. An empty greeting is replaced by a placeholder text.
void cFriendDetail::UpdateGreeting(bool own) {
  if (!own) setText("<text>greeting", trf(kGreetingTitle, getInfo().nickname.view()));
  const std::string greeting = (own ? myUser().greeting : getInfo().greeting).str();
  setText("<text>input", greeting.empty() ? tr(kNoGreetingText) : greeting);
}

void cFriendDetail::OnCommand(Node* sender, const std::string& command) {
  // Built once, on the first command, and shared by all profiles; that is why it holds member
  // pointers and gets `this` at dispatch.
  static const CommandTable<cFriendDetail> kCommands{
      {"<btn>exit", &cFriendDetail::CloseFriendDetail}, {"<btn>pester", &cFriendDetail::nudge},
      {"<btn>bg", &cFriendDetail::enlargeCard},         {"<btn>weekly", &cFriendDetail::UpdateWeeklyInfo},
      {"<btn>total", &cFriendDetail::UpdateTotalInfo},  {"<btn>edit", &cFriendDetail::editGreeting},
      {"<btn>gift", &cFriendDetail::chooseGift},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// Without a friend attached the press just closes the profile; chooseGift works the same way.
void cFriendDetail::nudge() {
  if (getFriendInfo()) cMessageBox::ShowMirtoSendMessageBox(FriendMessage::Nudge, getFriendInfo()->getUID());
  close();
}

void cFriendDetail::chooseGift() {
  if (getFriendInfo()) offerGiftFor(getFriendInfo()->getUID());
  close();
}

// The card is added to the current screen rather than to the profile. For the own profile the
// character comes from the local user, since getInfo() isn't filled there.
void cFriendDetail::enlargeCard() {
  Node* screen = sceneManager().getCurScene();
  auto* popup = screen ? cCardInfoPopup::node() : nullptr;
  if (!popup) return;
  popup->InitCardInfoPopup(getType() == FriendDetailKind::Own ? &myUser().character : &getInfo().character);
  screen->addChild(popup, kLargeCardDepth);
}

void cFriendDetail::explainLuckyItem(int slot) {
  playEffect(SE::Click);
  const OWNED_SKILL_INFO item = getInfo().luckyItems[slot];
  // An empty slot, or a skill the catalogue doesn't know, gives no tip; the click is still heard.
  const _SKILL_UID_INFO* skill = item.empty() ? nullptr : skillCatalogue().GetSkillUIDInfo(item.skillId);
  auto* tip = skill ? cLuckyItemToolTipPopup::node() : nullptr;
  if (!tip) return;
  tip->InitLuckyItemToolTipPopup(slot, skill, cLuckyItemToolTipPopup::kInGame, item.level);
  tip->setPosition(kToolTipPosition);
  // The arrows are laid out for the slots of the in-game card.
  tip->setControlVisible(formatText("<scene>arrow%d", slot + 1), false);
  getUIRoot()->addChild(tip, kToolTipDepth);
}

// The list that opened the profile may scroll again.
void cFriendDetail::OnDestroy() {
  // The friend ranking and the ranking of all users both belong to the lobby. Either scene may be
  // gone by now, so each is checked before use.
  if (getType() != FriendDetailKind::Room) {
    if (lobbyScene()) lobbyScene()->SetFriendDetail(nullptr);
  } else if (auto* room = sceneManager().find<cRoomScene>(SCENE::Room)) {
    room->SetFriendDetail(nullptr);
  }
}

}  // namespace quenza
