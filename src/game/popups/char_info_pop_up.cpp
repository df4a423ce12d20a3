/*
 * Shows the information popup of one seated player: greeting, character card, face, buttons and
 * lucky items. set checks the player and opens the layout before it stores the seat, and the other
 * methods find their data through that seat. Nothing of the player is copied into the popup, so a
 * later tap reads the record as it is then. The button commands send requests to the server and
 * take the popup down.
 */
#include "game/popups/char_info_pop_up.h"
#include "board/board_context.h"
#include "board/game_layers.h"
#include "board/pieces/object_player.h"
#include "collection/cards/card_info_scene.h"
#include "collection/lucky/lucky_item_info_scene.h"
#include "collection/lucky/lucky_item_tool_tip_popup.h"
#include "game/scene_game.h"
#include "game/seated_players.h"
#include "net/net.h"
#include "rules/skill_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr auto kDefaultGreeting = "s2370";
constexpr auto kBookmarkButton = "<btn>friend+";
constexpr auto kAutoPlayButton = "<btn>autoPlayer";
constexpr int kContentTag = 1;
constexpr int kToolTipDepth = 2;
constexpr int kUnlocked = -1;

// True if the user is not already the local player's own bookmark, has a connection id other than
// 0, and the local login is not a guest's. An existing bookmark that is not the player's own
// doesn't prevent it.
bool canBookmark(const USERINFO& user) {
  const cBookMarkFriendInfo* bookmark = global().getBookMarkFriendInfo(int64_t{user.uid});
  return !(bookmark && bookmark->isMine()) && user.dbConnectId != 0 && global().getLoginType() != kGuestLogin;
}

// Null for an empty slot, whose uid is not positive, as well as for a skill missing from the
// catalogue. Callers treat both alike.
const _SKILL_UID_INFO* skillOf(const OWNED_SKILL_INFO& item) {
  return item.uid > 0 ? skillCatalogue().GetSkillUIDInfo(item.skillId) : nullptr;
}

}  // namespace

void CCharInfoPopUp::set(int seat) {
  const bool withLuckyItems = isFeatureOn(eLOCALIZE_FUNCID::LuckyItem);
  if (!global().GetPlayerInfo(seat)) return;
  if (!openLayout(PopupType::PlayerInfo, kNoticeFile, withLuckyItems ? "popUserInfo" : "popUserInfo_off")) return;
  // Must be set before the calls below, since player() looks the record up by it.
  seat_ = seat;
  showGreeting();
  showButtons();
  // Without a character the card, face, score and name are left out, while greeting and buttons
  // still show.
  if (board_context::characterOf(player())) showCharacter();
  // The feature flag is part of the loop's condition, so the layout without lucky items is not
  // asked for their holders.
  for (int slot = 0; withLuckyItems && slot < kEquippedLuckyItemCount; ++slot) showLuckyItem(slot);
}

// Dereferences without a test; set has already made sure that the seat has a player.
cPlayer& CCharInfoPopUp::player() const { return *global().GetPlayerInfo(seat_); }

void CCharInfoPopUp::showGreeting() {
  USERINFO& user = player().user;
  // The default text is written into the player's record, not just shown, so the next opening
  // finds a greeting there.
  if (user.greeting.view().empty()) user.greeting = tr(kDefaultGreeting);
  layout_->setText("<text>greeting_text", user.greeting.view());
}

void CCharInfoPopUp::showCharacter() {
  const USERINFO& user = player().user;
  showFace();
  cCardInfoScene* card = cCardInfoScene::node();
  card->InitCardInfo(&user.character);
  card->UpdateSize(layout_->getControlSize("<layer>charCard"));
  layout_->setControlChild("<layer>charCard", card, kContentTag);
  cUtil::UpdateAbilityGauge(layout_, &user.character, user.character.diceItemId, user.character.diceLevel);
  layout_->setText("<text>recordNumber", std::to_string(user.weekScore));
  layout_->setText("<text>popName", user.nickname.view());
}

void CCharInfoPopUp::showFace() {
  Node* holder = layout_->getControl("<layer>face");
  const CObjectPlayer* piece = inGame().getObjectPlayer(seat_);
  if (!holder || !piece) return;

  const USERINFO& user = player().user;
  // A picture is shown if its owner allows it, if it is the local player's own, or if the owner is
  // a friend. Otherwise, or without an address, the piece's face is drawn instead.
  const bool maySeePicture = user.showsPicture || seat_ == kMySeat || global().GetFriendInfo(user.loginId.view());
  if (maySeePicture && !user.pictureUrl.view().empty()) {
    CUrlImageLayer::addTo(holder, user.pictureUrl.view());
  } else {
    // Seats 1 and 2 take the left-hand face, the others the right-hand one.
    const bool onTheLeft = seat_ == 1 || seat_ == 2;
    holder->addChild(piece->getFaceSpr(holder->boundingBox().size, onTheLeft ? "hud_L" : "hud_R"));
  }
}

void CCharInfoPopUp::showButtons() {
  layout_->setControlVisible(kAutoPlayButton, seat_ == kMySeat && !isBankrupt(seat_));
  // Visibility depends on seat and feature, while the next line decides whether the button can be
  // pressed. A player who can't be bookmarked still shows the button, disabled.
  layout_->setControlVisible(kBookmarkButton, seat_ != kMySeat && isFeatureOn(eLOCALIZE_FUNCID::GameFriend));
  layout_->setControlEnabled(kBookmarkButton, canBookmark(player().user));
}

void CCharInfoPopUp::showLuckyItem(int slot) {
  const USERINFO& user = player().user;
  const OWNED_SKILL_INFO item = user.luckyItems[slot];
  cLuckyItemInfoScene* widget = cLuckyItemInfoScene::node();
  if (skillOf(item)) {
    // The callback keeps the slot number, not the item, and showToolTip looks the item up again
    // when tapped.
    widget->InitLuckyItemInfo(item.skillId, [this, slot] { showToolTip(slot); });
    // The enhance level comes from the local inventory, so it is set just for an item whose uid is
    // found there.
    if (cSkillItem* owned = inventory().GetSkillItem(item.uid))
      widget->SetEnhanceMode(true, owned->getSkillItem().level);
  } else {
    widget->InitLuckyItemInfo(0);
  }

  // Slots count from 0 and the layout's holders from 1, so slot 0 goes into Luckyitem1.
  const std::string holder = formatText("<layer>Luckyitem%d", slot + 1);
  const Size size = layout_->getControlSize(holder);
  widget->UpdateSize(size.width, size.height);
  // An open slot passes -1, a closed one its number counted from 1: a closed slot 2 passes 3.
  widget->SetLock(inventory().CheckSkillSlotEnable(slot, user.character.grade) ? kUnlocked : slot + 1);
  layout_->setControlChild(holder, widget, kContentTag);
}

void CCharInfoPopUp::showToolTip(int slot) {
  playEffect(SE::Click);
  const OWNED_SKILL_INFO item = player().user.luckyItems[slot];
  const _SKILL_UID_INFO* skill = skillOf(item);
  // The record may have changed since the widget was made, so an item that is gone opens no tip.
  if (!skill) return;
  cLuckyItemToolTipPopup* tip = cLuckyItemToolTipPopup::node();
  tip->InitLuckyItemToolTipPopup(slot, skill, cLuckyItemToolTipPopup::kInGame, item.level);
  layout_->getUIRoot()->addChild(tip, kToolTipDepth);
}

void CCharInfoPopUp::onCommand(Node* sender, const std::string& command) {
  static const CommandTable<CCharInfoPopUp> kCommands{
      {"<btn>closeBtn", &CCharInfoPopUp::closeUiPopUp},
      {kAutoPlayButton, &CCharInfoPopUp::toggleAutoPlay},
      {kBookmarkButton, &CCharInfoPopUp::bookmark},
  };
  kCommands.dispatch(this, sender, command);
}

// Sends the opposite of the current mode and leaves the local state alone, so the mode isn't
// changed here.
void CCharInfoPopUp::toggleAutoPlay() {
  const bool on = player().state.autoPlay == AutoPlayMode::On;
  sceneGame().NET_AUTOPLAY(0, nullptr, on ? AutoPlayMode::Off : AutoPlayMode::On);
  closeUiPopUp();
}

void CCharInfoPopUp::bookmark() {
  // The uid is read and sent before the popup is taken off the scene.
  cNet::sharedClass()->SendCS_ADD_BOOKMARKFRIEND(player().user.uid);
  sceneGame().removeChildWithZorderTag(GameLayer::Information, PopupId::PlayerInfo);
}

}  // namespace quenza
