/*
 * Builds the waiting room's screen and keeps its seats, buttons and hints in step with the room in
 * cGlobal. UpdateRoomScene discards the old layout, creates the new one with item bar, chat and
 * slots, and ends with UpdateInfo, which fills them in if the scene is shown. Later updates work
 * on the same pointers, which removeLayout resets. Refreshing the buttons is more than drawing:
 * for the master it also starts or ends the countdown and may bring up a guide.
 */
#include "room/room_chat_popup.h"
#include "room/room_item_scene.h"
#include "room/room_scene.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_user_slot.h"
#include "rules/room_rules.h"
#include "state/global.h"
#include "state/string_table.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kSoloMatchingGuideText = "s1760";
constexpr auto kTeamMatchingGuideText = "s2053";
constexpr auto kCardTipText = "s2220";
constexpr auto kDiceTipText = "s2219";
constexpr float kTipSeconds = 3;
constexpr int kTipDepth = 1;
constexpr int kChatDepth = 2;
// By map kind; easy mode is played on the first board.
constexpr std::array kMapPictures{"map_1", "map_2", "map_3", "map_1", "map_4"};

bool isTeamGame() { return currentRoom().gameType == GameType::Team; }

// Only team games have layouts of their own; every other game type takes the Solo one of its room
// kind.
std::string_view layoutName() {
  if (currentRoom().friendRoom) return isTeamGame() ? "matchFriendTeam" : "matchFriendSolo";
  return isTeamGame() ? "matchMultiTeam" : "matchMultiSolo";
}

CCVxResizablePopupEx* addTip(Node& parent, std::string_view layout, std::string_view textId) {
  auto* tip = createRoomTip(layout, tr(textId));
  parent.addChild(tip, kTipDepth);
  return tip;
}

// A guide stays until the player touches outside it, unlike the tips in showFirstHints, which
// leave after kTipSeconds.
void addMatchingGuide(Node& parent, std::string_view layout, std::string_view textId) {
  if (auto* guide = addTip(parent, layout, textId)) guide->m_bCloseOnOutsideTouch = true;
}

}  // namespace

void cRoomScene::removeLayout() {
  // The children are removed while the pointers still name them. The item bar and the slots hang
  // in the layout, so they go with it and only their pointers need clearing.
  getRoot()->removeChild(layout_);
  removeChild(chat_);
  layout_ = nullptr;
  itemBar_ = nullptr;
  chat_ = nullptr;
  slots_ = {};
}

void cRoomScene::UpdateRoomScene() {
  removeLayout();
  layout_ = CCVxUILayerEx::simpleUI(kRoomLayoutFile, layoutName());
  // Without a layout the pointers stay null from removeLayout, and the updates that test them do
  // nothing.
  if (!layout_) return;
  layout_->setCommandTarget(this, &cRoomScene::OnCommand);
  itemBar_ = cRoomItemScene::node();
  layout_->addChild(itemBar_);
  getRoot()->addChild(layout_);

  chat_ = cRoomChatPopup::node();
  // A chat that cannot be set up is dropped, and the room is built without it.
  if (!chat_->InitChatPopup()) chat_ = nullptr;
  if (chat_) chat_->setIsVisible(false);
  addChild(chat_, kChatDepth);

  showRoomKind();
  showFirstHints();
  updateChatButtons();
  // The slots must be in place before UpdateInfo, whose UpdatePlayerInfo skips seats without one.
  BuildUserSlot();
  UpdateInfo();
}

void cRoomScene::showRoomKind() {
  const int stake = currentRoom().stake;
  const int map = currentRoom().mapKind;
  // Stakes count from 0 and pictures from 1, so stake 0 shows channel_1. A stake or map out of
  // range leaves the layout's own picture.
  if (CCVxSprite* channel = layout_->sprite("<scene>channel"); channel && stake >= 0 && stake < kStakeCount) {
    channel->setMultiSceneWithName(formatText("channel_%d", stake + 1));
  }
  if (map >= 0 && map < std::ssize(kMapPictures)) layout_->setControlScene("<scene>map", kMapPictures[map]);
}

void cRoomScene::showFirstHints() {
  // The flag is cleared before the guide appears, so rebuilding the layout does not show it twice.
  if (isFriendRoomMaster() && !isTeamGame() && global().getFirstRandomMatchGuideSolo()) {
    global().setFirstRandomMatchGuideSolo(false);
    addMatchingGuide(*layout_, "randomguide", kSoloMatchingGuideText);
  }
  if (!currentRoom().friendRoom && !global().IsMaster()) showRoomAlert(*layout_, "match_alert2");
  for (auto* tip : {addTip(*layout_, "cardinfo", kCardTipText), addTip(*layout_, "diceinfo", kDiceTipText)}) {
    if (tip) tip->timeToSayGoodbye(kTipSeconds);
  }
}

void cRoomScene::BuildUserSlot() {
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    slots_[seat] = cRoomUserSlot::node();
    layout_->setControlChild(formatText("<layer>slot%d", seat + 1), slots_[seat]);
  }
}

void cRoomScene::UpdateInfo() {
  if (!isShown()) return;
  UpdatePlayerInfo();
  UpdateButton();
  UpdateFriendPlayTicket();
  if (itemBar_) itemBar_->UpdateEquip();
}

// Seats here are server seats, in the order of the room's slots. A seat beyond the room's size is
// spare: with a seat count of 2 that is seat 2 and up. A friend room's master may open it, for
// everyone else it is closed. Friend rooms that are not solo have no spare seats.
void cRoomScene::UpdatePlayerInfo() {
  if (!isShown()) return;
  const ROOMINFO& room = currentRoom();
  const bool fixedSize = room.friendRoom && room.gameType != GameType::Solo;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    if (!slots_[seat]) continue;
    const bool spare = !fixedSize && seat >= seatCount(room);
    const bool openable = spare && isFriendRoomMaster();
    slots_[seat]->SetPlayer(this, playerAtServerSeat(seat), room.slots[seat].occupied, spare && !openable, openable);
  }
}

void cRoomScene::UpdateUserPicture(std::string_view platformId, std::string_view url) {
  if (!isShown()) return;
  for (cRoomUserSlot* slot : slots_) {
    // getExist is asked first, since the player behind the slot is read right after it.
    if (slot && slot->getExist() && slot->getPlayer()->user.loginId.view() == platformId) slot->UpdateUserPicture(url);
  }
}

void cRoomScene::UpdateFriendPlayTicket() {
  if (!layout_) return;
  layout_->setText("<_text>playTicket", std::to_string(myUser().friendTickets));
  layout_->setControlVisible("<btn>play_info", global().IsMaster());
}

void cRoomScene::UpdateGoldCardInfo() {
  if (itemBar_) itemBar_->UpdateGoldCard();
}

void cRoomScene::UpdateButton() {
  if (!layout_ || !isShown()) return;
  const bool master = global().IsMaster();
  const bool ready = myPlayer().state.ready == ReadyState::Ready;
  // The order of the test matters: only the master reaches CheckStartEnable and thereby the
  // countdown. Of ready, release, start and waiting, exactly one is then visible.
  const bool canStart = master && CheckStartEnable();
  layout_->setControlVisible("<btn>ready", !master && !ready);
  layout_->setControlVisible("<btn>release", !master && ready);
  layout_->setControlVisible("<btn>start", canStart);
  layout_->setControlVisible("<scene>waiting", master && !canStart);
  // Not every layout needs to have this button. Testing for it first also keeps CheckRandomEnable
  // from spending its one-time guide where the button is absent.
  if (layout_->button("<btn>random")) layout_->setControlVisible("<btn>random", master && CheckRandomEnable());
}

void cRoomScene::updateChatButtons() {
  if (!layout_) return;
  layout_->setControlVisible("<btn>chat", !getRefuseChat());
  layout_->setControlVisible("<btn>disable_chat", getRefuseChat());
  layout_->setControlEnabled("<btn>chatreject", !getRefuseChat());
}

// Also starts or ends the master's countdown.
bool cRoomScene::CheckStartEnable() {
  // As soon as the conditions fail, a countdown under way is ended, and UpdateButton shows the
  // waiting picture instead of the start button.
  if (!roomCanStart()) {
    EndReadyCheck();
    return false;
  }
  if (!currentRoom().friendRoom) showRoomAlert(*layout_, "match_alert1");
  StartReadyCheck();
  return true;
}

// A game without teams can be filled up at random while a seat is free. A team game allows it only
// with exactly kMinRoomPlayers present, and the first such moment also shows the guide.
bool cRoomScene::CheckRandomEnable() {
  const ROOMINFO& room = currentRoom();
  if (!isTeamGame()) return room.playerCount < seatCount(room);
  if (room.playerCount != kMinRoomPlayers) return false;
  if (global().getFirstRandomMatchGuideTeam()) {
    global().setFirstRandomMatchGuideTeam(false);
    addMatchingGuide(*layout_, "randomguide2", kTeamMatchingGuideText);
  }
  return true;
}

}  // namespace quenza
