/*
 * Prepares a two-player game in easy mode: it shows the player's own seat, lets boosters be ticked
 * against the money at hand, and asks for a room. The booster choice lives in boosters_, and the
 * check marks and the displayed money are drawn from it after each change. Entering the scene sets
 * up the play state before the start button can ask for a room. The scene also takes in ready
 * messages, and once the opponent is ready the room's master asks the server to start the game.
 */
#include "room/matching/easy_match_scene.h"

#include "net/net.h"
#include "protocol/message_table.h"
#include "protocol/replies/room_replies.h"
#include "room/matching/easy_mode_info_pop.h"
#include "room/matching/matching_common.h"
#include "room/matching/room_entry.h"
#include "rules/map_kinds.h"
#include "rules/room_rules.h"
#include "shell/dialogs/notice_box.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "widgets/small_card.h"

namespace quenza {
namespace {

constexpr int kEasyPlayerCount = 2;

enum class Child { InfoPopup = 1, KickAlert = 2 };
enum class Depth { InfoPopup = 3, KickAlert = 4 };

// Indexed by booster without a range check, so there must be at least BoosterChoice::kCount
// entries.
constexpr std::array kShortageAlerts{"<scene>itemalert", "<scene>itemalert2", "<scene>itemalert3"};

}  // namespace

bool cEasyMatchScene::init() {
  cSceneBase::init();
  BuildBaseUI("lobbyBg_3", "myInforBg", {this, &cEasyMatchScene::OnCommand});
  m_UILayer = CCVxUILayerEx::simpleUI(kLobbyPopupFile, "matcheasy");
  m_Alert = CCVxUILayerEx::simpleUI(kLobbyPopupFile, "alert_easy");
  if (!m_UILayer || !m_Alert) return false;

  // The layout has its own title and way out, in the same places.
  if (getBG()) getBG()->setControlsVisible({"<btn>lobbyBack", "<btn>lobbyExit", "<scene>lobbyTitle"}, false);
  m_UILayer->setCommandTarget(this, &cEasyMatchScene::OnCommand);
  m_UILayer->addChild(m_Alert);
  getRoot()->addChild(m_UILayer);
  InitItemInfomation();
  return true;
}

// Runs at creation and again on each entry, so that the boosters and their prices are loaded anew
// every time.
void cEasyMatchScene::InitItemInfomation() {
  boosters_.load(kEasyStake);
  boosters_.showPrices(*m_UILayer);
}

void cEasyMatchScene::StartScene() {
  global().SetSelfkickUserDescription(KickReason::None);
  // A player who may not play this mode is sent back before the play state is overwritten.
  if (!mayPlayEasyMode()) return changeScene(SCENE::MatchMode);
  setPlaying({.kind = Play::Easy, .stake = kEasyStake, .board = kEasyMap, .players = kEasyPlayerCount});
  showOwnSeat();
  // The boosters have to be loaded before InitItemCheck, which ticks them and works out their
  // cost.
  InitItemInfomation();
  InitItemCheck();
}

void cEasyMatchScene::EndScene() {
  cNet::sharedClass()->dropRoomRequest();
  forgetLosingStreak();
}

void cEasyMatchScene::KickPopUp() { addChild(cKickAlretPop::ShowKickAlretPop(), Depth::KickAlert, Child::KickAlert); }

// The seat is built anew on each entry, so it shows the current nickname and card. Its layout also
// holds controls for other seats and states, such as inviting or waiting, and these are hidden.
void cEasyMatchScene::showOwnSeat() {
  auto* seat = CCVxUILayerEx::simpleUI(kLobbyPopupFile, "slot");
  if (!seat) return;
  seat->setControlsVisible(
      {"<scene>slot_1", "<scene>slot_3", "<scene>slot_4", "<scene>slot_5", "<scene>slot_random_lock", "<scene>wait",
       "<scene>ready_d", "<scene>loading", "<scene>roomMaster", "<text>Standbyposition", "<btn>finvite", "<btn>friend+",
       "<btn>slot_random", "<btn>gotored", "<btn>gotoblue"},
      false);
  seat->setControlsVisible({"<scene>slot_2", "<scene>ready", "<layer>userPhoto"}, true);
  seat->playControl("<scene>me_icon", true);

  const stCHARINFO& character = myUser().character;
  const Size photo = seat->getControlSize("<layer>userPhoto");
  seat->setControlChild("<layer>userPhoto", createSmallCard(character.cardItemId, character.skinItemId, photo));
  seat->setTextFitted("<text>userName", myUser().nickname.view());
  m_UILayer->setControlChild("<layer>slot1", seat);
}

void cEasyMatchScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cEasyMatchScene> kCommands{
      {"<btn>closeBtn", [](cEasyMatchScene&) { changeScene(SCENE::MatchMode); }},
      {"<btn>item%d", &cEasyMatchScene::toggleItem},
      {"<btn>info", &cEasyMatchScene::showInfo},
      {"<btn>start", &cEasyMatchScene::EasyModePlay},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cEasyMatchScene::showInfo() { getRoot()->addChild(cEasyModeInfoPop::node(), Depth::InfoPopup, Child::InfoPopup); }

// The request is begun before RoomEntry asks for the room, and EndScene drops it when the scene is
// left.
void cEasyMatchScene::EasyModePlay() {
  forgetLosingStreak();
  cNet::sharedClass()->beginRoomRequest(false);
  RoomEntry::ask();
}

void cEasyMatchScene::InitItemCheck() {
  for (int index = 0; index < BoosterChoice::kCount; ++index) {
    // The notice is hidden before the old choice is restored, because SetCheck shows it again if
    // the booster cannot be had now. The other way round, that notice would be lost.
    SetUnCheckMessage(index, false);
    SetCheck(index, BoosterChoice::wasChosen(index));
  }
}

void cEasyMatchScene::toggleItem(int number) {
  // Controls count from 1 and boosters from 0, so item2 toggles index 1. Numbers outside the range
  // are ignored.
  if (number >= 1 && number <= BoosterChoice::kCount) SetCheck(number - 1, !boosters_.isChecked(number - 1));
}

// Setting a booster can be refused, which brings up its shortage notice. The mark is therefore
// drawn from isChecked and not from the wish, so a refused booster stays unticked.
void cEasyMatchScene::SetCheck(int index, bool on) {
  if (!boosters_.set(index, on)) SetUnCheckMessage(index, true);
  m_UILayer->setControlVisible(formatText("<scene>check%d", index + 1), boosters_.isChecked(index));
  // Only the display goes down: with 1000 in hand and boosters for 300 it shows 700, while the
  // user's own amount is unchanged.
  UpdateRoomMoney(myUser().money - boosters_.cost());
}

void cEasyMatchScene::SetUnCheckMessage(int index, bool show) {
  showShortageNotice(m_Alert->getControl(kShortageAlerts[index]), show);
}

void cEasyMatchScene::OnReceive(Packet& packet) {
  static const MessageTable<cEasyMatchScene> kMessages{&cEasyMatchScene::onReadyChanged};
  kMessages.dispatch(*this, packet);
}

void cEasyMatchScene::onReadyChanged(const ReadyChangedReply& reply) {
  cGlobal& state = global();
  // The server's seat number is first turned into the local player number. A seat that leads to no
  // player is ignored.
  cPlayer* player = state.GetPlayerInfo(state.GetPNum_ByServPN(reply.serverSeat));
  if (!player) return;
  player->state.ready = reply.state;

  // The player's own ready message updates the state above but does not count as the opponent's.
  const bool opponentIsReady = player->user.uid != myUser().uid && reply.state == ReadyState::Ready;
  // Only the master asks, so the two players do not both send the request. The message counts only
  // while the loading scene is up; one that comes earlier just updates the ready state.
  if (opponentIsReady && state.IsMaster() && currentSceneId() == SCENE::InGameLoading) {
    cNet::sharedClass()->SendCS_ASK_STARTGAME(state.getRoomInfo()->number, myPlayer().serverSeat, myUser().uid);
  }
}

}  // namespace quenza
