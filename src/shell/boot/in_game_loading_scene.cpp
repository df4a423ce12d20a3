/*
 * Shows a tip and an animation while the board loads, then chooses where the player goes.
 * StartScene sets up the screen and, a second later, StartInGameLoading starts the job, which
 * UpdateScene follows once a second until it is finished or the connection is lost. After that a
 * player with a running game logs in to it again, and anyone else goes through moveOn to the
 * lobby, the tutorial, a single match, the easy match countdown or the room. EndScene stops all
 * the ticks and frees the job.
 */
#include "shell/boot/in_game_loading_scene.h"

#include "base/random.h"
#include "engine/actions.h"
#include "net/net.h"
#include "render/vx_model.h"
#include "rules/room_rules.h"
#include "shell/dialogs/bookmark_news.h"
#include "shell/dialogs/notice_box.h"
#include "shell/frame_rate.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/popup_ex.h"

namespace quenza {
namespace {

enum class Depth { Animation, EasyMatchPopup, Layout };

constexpr int kFirstTip = 1000;
constexpr auto kSearchingText = "s3313";

constexpr auto kExitButton = "<btn>Exit";
constexpr float kTickSeconds = 1;
constexpr float kRejoinSeconds = 10;
constexpr int kExitOfferedAfter = 10;
constexpr int kGiveUpAfter = 60;
constexpr int kBlinkEvery = 3;

std::string randomTip() {
  const auto idOf = [](int tip) { return formatText("t%d", kFirstTip + tip); };
  // Tips are numbered without gaps from t1000, and the count stops at the first id missing. With
  // t1000 to t1002 it is 3, and the number drawn is 0, 1 or 2.
  int count = 0;
  while (cStringTable::sharedClass()->getTableData(idOf(count))) ++count;
  return count > 0 ? tr(idOf(clientRandom().below(count))) : "";
}

void report(ReadyState state) { cNet::sharedClass()->SendCS_READY(myUser().userNumber, state); }

void fadeIn(Node* node, float seconds) {
  if (!node) return;
  node->setIsVisible(true);
  // Made transparent before the action starts, so that the node does not show at full strength
  // first.
  node->setOpacity(0);
  node->runAction(act::fadeIn(seconds));
}

}  // namespace

bool cInGameLoadingScene::init() {
  cSceneBase::init();
  uiLayer_ = CCVxUILayerEx::simpleUI(kLoadingFile, "loading_tip");
  getRoot()->addChild(uiLayer_, Depth::Layout);
  // Chance picks only the first animation; after that showAnimation alternates between the two.
  secondAnimationIsNext_ = clientRandom().percent(50);
  return true;
}

void cInGameLoadingScene::StartScene() {
  cNet::sharedClass()->dropRoomRequest();
  playMusic(BGM::Lobby);
  forgetHeldBookmarkNews();
  cBookMarkNoticeBox::removeNoticeBox();
  prepareEasyMatchPopup();
  if (uiLayer_) uiLayer_->setText("<text>tip", randomTip());
  showAnimation();
  showProgress({});
  scheduleOnce(&cInGameLoadingScene::StartInGameLoading, kTickSeconds);
}

void cInGameLoadingScene::EndScene() {
  // UpdateScene uses pInGameData_ unchecked, so no tick may come after the reset below.
  unscheduleAll();
  getRoot()->removeChild(animation_);
  getRoot()->removeChild(easyLoading_);
  applyFrameRateSetting();
  // The destructor joins the worker, so this can wait for the file it is reading.
  pInGameData_.reset();
}

// Or the first roll of the dice would stall.
void cInGameLoadingScene::draw() { VxModel::WarmUp(); }

void cInGameLoadingScene::showAnimation() {
  const char* file = secondAnimationIsNext_ ? "spr/InGameLoading_2.vxspr" : "spr/InGameLoading.vxspr";
  secondAnimationIsNext_ = !secondAnimationIsNext_;
  auto* animation = CCVxSprite::spriteMultiSceneWithFile(file, "InGameLoading");
  if (animation) animation->playLooping();
  getRoot()->addChild(animation, Depth::Animation);
  animation_ = animation;
}

void cInGameLoadingScene::StartInGameLoading() {
  useLoadingFrameRate();
  if (!global().getGameServerInfo()->leftRunningGame) report(ReadyState::Loading);
  pInGameData_ = std::make_unique<cInGameLoadData>();
  // Without StartLoad the job has no files and counts as finished at the first UpdateScene.
  if (!sceneManager().getEasyGameLoading()) {
    // Stands until UpdateScene sees every file taken in, so a load that breaks off is not mistaken
    // for a loaded board.
    sceneManager().setMapKind(cSceneManager::kNoMapLoaded);
    pInGameData_->StartLoad();
  }
  showLoadedCount();
  schedule(&cInGameLoadingScene::UpdateScene, kTickSeconds);
}

void cInGameLoadingScene::showProgress(std::string_view text) {
  if (uiLayer_) uiLayer_->setText("<text>loading", text);
}

void cInGameLoadingScene::showLoadedCount() {
  const int total = pInGameData_->getMaxCount();
  const int done = total - pInGameData_->GetCurCount();
  // The test for 0 also covers an empty job, where the total is 0 and must not divide. The
  // percentage is rounded down: 5 of 32 files give 15.
  showProgress(trf("loadingProgress", done, total, done == 0 ? 0 : done * 100 / total));
}

void cInGameLoadingScene::UpdateScene(float) {
  const cNet& net = *cNet::sharedClass();
  pInGameData_->Process();
  // Stopping the load makes CheckEnd true, so a lost connection goes on to moveOn at once instead
  // of waiting for the remaining files.
  if (!net.checkServerScoket()) pInGameData_->EndLoad();
  showLoadedCount();
  if (!pInGameData_->CheckEnd()) return;
  // A room that was asked for earlier may still come, and leaving it would end the game, too.
  if (global().getAiPlayFlag() && net.checkServerScoket() && net.isBeforeLine()) return;

  // From here on the next step is under way, and another tick would start it again.
  unschedule(&cInGameLoadingScene::UpdateScene);
  // False after a load that was stopped early, which leaves the map kind at kNoMapLoaded.
  if (pInGameData_->GetCurCount() == 0) sceneManager().setMapKind(global().getRoomInfo()->mapKind);
  if (global().getGameServerInfo()->leftRunningGame) {
    if (shellHooks().lobby.loginGameServer()) global().getGameServerInfo()->leftRunningGame = false;
    // Repeats every ten seconds until the scene ends, so a login accepted late is noticed as well.
    return schedule(&cInGameLoadingScene::giveUpRejoining, kRejoinSeconds);
  }
  moveOn();
  if (global().getLoginType() != kGuestLogin) announceHeldBookmarkNews();
}

// The game may have ended while its board was loading. The login is then accepted, and no message follows.
void cInGameLoadingScene::giveUpRejoining() {
  if (cNet::sharedClass()->checkServerScoket() && global().getServerConnect()) changeScene(SCENE::Lobby);
}

void cInGameLoadingScene::moveOn() {
  cNet* net = cNet::sharedClass();
  // Without a line no road leads on: even the tutorial, which needs no answers, has to tell the server that it is done.
  if (!net->checkServerScoket()) {
    changeScene(SCENE::Lobby);
    net->closeGameServerSocket();
    return net->ShowMessageBoxDisconnect(DisconnectKind::ConnectionLost);
  }
  // The order of these tests decides: the tutorial goes ahead of a game against the AI, and that
  // ahead of an easy match.
  if (shellHooks().script.nextGameIsTutorial()) return changeScene(SCENE::Game);
  if (global().getAiPlayFlag()) {
    // Only sends the request; the scene stays up meanwhile.
    return net->SendCS_SINGLE_MATCH(global().getRoomInfo()->mapKind, global().getAiDifficulty());
  }
  if (global().getSelectSeedType() == kEasyStake) return waitForEasyMatch();
  changeScene(SCENE::Room);
}

void cInGameLoadingScene::prepareEasyMatchPopup() {
  auto* popup = CCVxPopupEx::simplePopup(kMatchingFile, "easy_matching", false);
  easyLoading_ = popup;
  if (!popup) return;
  popup->setCommandTarget(this, &cInGameLoadingScene::OnCommand);
  popup->setControlVisible(kExitButton, false);
  popup->setText("<text>matching", "");
  popup->setText("<text>matching1", "");
  // Built hidden with the scene, and shown by the first tick of MatchLoading.
  popup->setIsVisible(false);
  getRoot()->addChild(popup, Depth::EasyMatchPopup);
}

void cInGameLoadingScene::waitForEasyMatch() {
  showProgress(tr("loadingMatching"));
  report(ReadyState::NotReady);
  // The master stays at NotReady; only the others follow it with Ready.
  if (!global().IsMaster()) report(ReadyState::Ready);
  matchTimetick_ = 0;
  schedule(&cInGameLoadingScene::MatchLoading, kTickSeconds);
}

// Runs once a second. The first tick shows 59, the tenth offers the exit button at 50, and the
// sixtieth shows 0 and leaves, unless the line is still silent.
void cInGameLoadingScene::MatchLoading() {
  CCVxPopupEx* popup = easyLoading_;
  if (!popup) return;
  ++matchTimetick_;
  popup->setIsVisible(true);
  popup->setText("<text>matching", tr(kSearchingText));
  // Held at 0, because the ticks run past 60 while the line stays silent.
  popup->setText("<text>matching1", std::to_string(std::max(0, kGiveUpAfter - matchTimetick_)));
  if (matchTimetick_ % kBlinkEvery == 0) fadeIn(popup->getControl("<text>matching"), 0.4f);
  if (matchTimetick_ == kExitOfferedAfter) fadeIn(popup->getControl(kExitButton), 1);
  // When the line has been silent, the game may have begun, and leaving would lose it.
  cNet& net = *cNet::sharedClass();
  // Drawn one tick before time is up, so that the test below can tell whether anything has arrived
  // since. It is drawn once, and later ticks test against the same mark.
  if (matchTimetick_ == kGiveUpAfter - 1) net.drawLine();
  if (matchTimetick_ < kGiveUpAfter || net.isBeforeLine()) return;
  popup->setIsVisible(false);
  leaveEasyMatch(KickReason::ReadyTimeout);
}

void cInGameLoadingScene::leaveEasyMatch(KickReason reason) {
  // Stops the countdown, which could otherwise ask to leave a second time and replace the reason.
  unschedule(&cInGameLoadingScene::MatchLoading);
  global().SetSelfkickUserDescription(reason);
  cNet::sharedClass()->SendCS_ASK_OUTROOM();
}

void cInGameLoadingScene::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == kExitButton) leaveEasyMatch(KickReason::None);
}

}  // namespace quenza
