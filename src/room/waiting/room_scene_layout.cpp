// Building the room's layout, and keeping its seats and buttons up to date.
#include "room/chat/room_chat_popup.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_item_scene.h"
#include "room/waiting/room_scene.h"
#include "room/waiting/room_user_slot.h"
#include "rules/room_rules.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kSoloMatchingGuideText = "s1760";
constexpr auto kTeamMatchingGuideText = "s2053";
constexpr auto kWaitingText = "roomWaiting";
constexpr auto kUnevenTeamsText = "roomUnevenTeams";
constexpr auto kCardTipText = "s2220";
constexpr auto kDiceTipText = "s2219";
constexpr float kTipSeconds = 3;
constexpr int kMatchingGuideTag = 41;
constexpr int kTipDepth = 1;
constexpr int kChatDepth = 2;
// By map kind; easy mode is played on the first board.
constexpr std::array kMapPictures{"map_1", "map_2", "map_3", "map_1", "map_4"};

bool isTeamGame() { return currentRoom().gameType == GameType::Team; }

std::string_view layoutName() {
  if (currentRoom().friendRoom) return isTeamGame() ? "matchFriendTeam" : "matchFriendSolo";
  return isTeamGame() ? "matchMultiTeam" : "matchMultiSolo";
}

CCVxResizablePopupEx* addTip(Node& parent, std::string_view layout, std::string_view textId) {
  auto* tip = createRoomTip(layout, tr(textId));
  parent.addChild(tip, kTipDepth);
  return tip;
}

void addMatchingGuide(Node& parent, std::string_view layout, std::string_view textId) {
  auto* guide = addTip(parent, layout, textId);
  if (!guide) return;
  guide->m_bCloseOnOutsideTouch = true;
  // UpdateButton finds the guide by this tag and removes it once the matching button is hidden.
  guide->setTag(kMatchingGuideTag);
}

}  // namespace

// The layout hangs on the root and the chat panel on the scene itself, so each is removed from its
// own parent. The item bar and the seats lie inside the layout and go with it. With the references
// cleared, updates that arrive before the next build find nothing to draw on.
void cRoomScene::removeLayout() {
  getRoot()->removeChild(m_UILayer);
  removeChild(m_RoomChat);
  m_UILayer = nullptr;
  m_RoomItemScene = nullptr;
  m_RoomChat = nullptr;
  ClearUserSlot();
}

// The order matters: the layout must exist before the hints and seats are put into it, and the
// seats before UpdateInfo fills them. If the layout cannot be built, the method stops with all
// references empty.
void cRoomScene::UpdateRoomScene() {
  removeLayout();
  m_UILayer = CCVxUILayerEx::simpleUI(kLobbyPopupFile, layoutName());
  if (!m_UILayer) return;
  m_UILayer->setCommandTarget(this, &cRoomScene::OnCommand);
  m_RoomItemScene = cRoomItemScene::node();
  m_UILayer->addChild(m_RoomItemScene);
  getRoot()->addChild(m_UILayer);

  m_RoomChat = cRoomChatPopup::node();
  // The room works without a chat panel: SetChatMsg then keeps the lines in the history, and
  // openChat does nothing.
  if (!m_RoomChat->InitChatPopup()) m_RoomChat = nullptr;
  if (m_RoomChat) m_RoomChat->setIsVisible(false);
  addChild(m_RoomChat, kChatDepth);

  showRoomKind();
  showFirstHints();
  updateChatButtons();
  BuildUserSlot();
  UpdateInfo();
}

// Stakes count from 0 and channel pictures from 1, so stake 0 shows channel_1. A stake or map
// outside the known range leaves the picture that the layout came with.
void cRoomScene::showRoomKind() {
  const int stake = currentRoom().stake;
  const int map = currentRoom().mapKind;
  if (CCVxSprite* channel = m_UILayer->sprite("<scene>channel"); channel && stake >= 0 && stake < kStakeGradeCount) {
    channel->setMultiSceneWithName(formatText("channel_%d", stake + 1));
  }
  if (map >= 0 && map < std::ssize(kMapPictures)) m_UILayer->setControlScene("<scene>map", kMapPictures[map]);
}

void cRoomScene::showFirstHints() {
  if (isFriendRoomMaster() && !isTeamGame() && global().getFirstRandomMatchGuideSolo()) {
    // The flag is cleared as the guide is shown, so a rebuilt layout does not bring it back. The
    // card and dice tips below have no such flag and appear with each build.
    global().setFirstRandomMatchGuideSolo(false);
    addMatchingGuide(*m_UILayer, "randomguide", kSoloMatchingGuideText);
  }
  if (!currentRoom().friendRoom && !global().IsMaster()) showRoomAlert(*m_UILayer, "match_alert2");
  for (const auto& [layout, text] : {std::pair{"cardinfo", kCardTipText}, std::pair{"diceinfo", kDiceTipText}}) {
    auto* tip = addTip(*m_UILayer, layout, text);
    if (!tip) continue;
    // They lie side by side, so they may not grow wider than they are drawn.
    tip->setMaxPopupSize({});
    // createRoomTip has already fitted the text under the old limit, so the size must be worked
    // out again.
    tip->resizeWithText(tr(text));
    tip->timeToSayGoodbye(kTipSeconds);
  }
}

// All the seats are made whatever the room's size, and UpdatePlayerInfo later decides which are
// spare. Server seat 0 lies in slot1.
void cRoomScene::BuildUserSlot() {
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    slots_[seat] = cRoomUserSlot::node();
    m_UILayer->setControlChild(formatText("<layer>slot%d", seat + 1), slots_[seat]);
  }
}

void cRoomScene::UpdateInfo() {
  // Messages can change the room while another screen is open. Skipping the drawing loses nothing,
  // as StartScene builds everything anew from the stored state.
  if (!isShown()) return;
  UpdatePlayerInfo();
  UpdateButton();
  UpdateFriendPlayTicket();
  if (m_RoomItemScene) m_RoomItemScene->UpdateEquip();
}

void cRoomScene::UpdatePlayerInfo() {
  if (!isShown()) return;
  const ROOMINFO& room = currentRoom();
  // Friend rooms of any kind but solo keep all their seats. In a solo friend room for two, seats 2
  // and 3 are spare: the master gets them as openable, a guest as closed.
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
    // The test for a present player comes before getPlayer is used, so empty seats are passed
    // over.
    if (slot && slot->getExist() && slot->getPlayer()->user.loginId.view() == platformId) slot->UpdateUserPicture(url);
  }
}

void cRoomScene::UpdateFriendPlayTicket() {
  if (!m_UILayer) return;
  m_UILayer->setText("<_text>playTicket", std::to_string(myUser().friendTickets));
  m_UILayer->setControlVisible("<btn>play_info", global().IsMaster() && costsFriendTicket());
}

void cRoomScene::UpdateGoldCardInfo() {
  if (m_RoomItemScene) m_RoomItemScene->UpdateGoldCard();
}

void cRoomScene::UpdateButton() {
  if (!m_UILayer || !isShown()) return;
  const bool master = global().IsMaster();
  const bool ready = myPlayer().state.ready == ReadyState::Ready;
  // The check runs for the master alone, and that matters because it also shows the alert and
  // drives the countdown. Whatever its result, the master sees either the start button or the
  // waiting sign, never both.
  const bool canStart = master && CheckStartEnable();
  m_UILayer->setControlVisible("<btn>ready", !master && !ready);
  m_UILayer->setControlVisible("<btn>release", !master && ready);
  m_UILayer->setControlVisible("<btn>start", canStart);
  m_UILayer->setControlVisible("<scene>waiting", master && !canStart);
  m_UILayer->setText("<_text>waiting", tr(hasUnevenTeams() ? kUnevenTeamsText : kWaitingText));
  // A layout without the matching button ends the update here, so the check below, which may open
  // a guide, is not made for it.
  if (!m_UILayer->button("<btn>random")) return;
  const bool findsPlayers = master && CheckRandomEnable();
  m_UILayer->setControlVisible("<btn>random", findsPlayers);
  if (!findsPlayers) m_UILayer->removeChildByTag(kMatchingGuideTag);
}

// Draws the refusal flag and does not change it, so it must be called after each change and after
// each new layout. The open and allow buttons share the flag and are never visible together.
void cRoomScene::updateChatButtons() {
  if (!m_UILayer) return;
  m_UILayer->setControlVisible("<btn>chat", !getRefuseChat());
  m_UILayer->setControlVisible("<btn>disable_chat", getRefuseChat());
  m_UILayer->setControlEnabled("<btn>chatreject", !getRefuseChat());
}

// Also starts or ends the master's countdown.
bool cRoomScene::CheckStartEnable() {
  if (!roomCanStart()) {
    EndReadyCheck();
    return false;
  }
  // m_UILayer is used without a test here and in CheckRandomEnable; UpdateButton, which calls
  // both, has made sure that it exists.
  if (!currentRoom().friendRoom) showRoomAlert(*m_UILayer, "match_alert1");
  StartReadyCheck();
  return true;
}

bool cRoomScene::CheckRandomEnable() {
  const ROOMINFO& room = currentRoom();
  // A solo room can look for players while a seat is free: 2 of 3 may, 3 of 3 may not.
  if (!isTeamGame()) return room.playerCount < seatCount(room);
  // A team room can do so only with exactly two players, so a third one joining hides the button
  // again.
  if (room.playerCount != kMinRoomPlayers) return false;
  if (global().getFirstRandomMatchGuideTeam()) {
    global().setFirstRandomMatchGuideTeam(false);
    addMatchingGuide(*m_UILayer, "randomguide2", kTeamMatchingGuideText);
  }
  return true;
}

}  // namespace quenza
