#include "game/scene_game.h"

#include "base/clock.h"
#include "base/random.h"
#include "board/board_sprites.h"
#include "board/object_board.h"
#include "game/popups/easy_mode_info_popup.h"
#include "net/net.h"
#include "platform/zantorq_manager.h"
#include "rules/map_kinds.h"
#include "script/script_layer.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "shell/boot/game_data.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "widgets/popup_x.h"
#include "widgets/pre_load_manager.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr float kBackKeyNoticeSeconds = 3;

bool playsWorldTunes(int mapKind) { return mapKind == kWorldMap || mapKind == kEasyMap; }

BGM eitherOf(BGM first, BGM second) { return clientRandom().below(2) == 0 ? first : second; }

}  // namespace

CSceneGame::CSceneGame() {
  CMessenger::sharedClass()->removeFromParent(false);
  addChildWithZorderTag(CMessenger::sharedClass(), GameLayer::Messenger);
}

CSceneGame::~CSceneGame() {
  // By now the messenger may have been purged, or adopted by a successor.
  if (auto* messenger = getChildByTag<CMessenger>(GameLayer::Messenger)) messenger->clear();
}

bool CSceneGame::init() {
  if (!cSceneBase::init()) return false;
  setContentSize(kWorldSize);
  CCVxUILayer::setDefaultFont("font/msyh.ttf");
  inGame().setSceneGame(this);
  InitPreLoading();
  return true;
}

void CSceneGame::InitPreLoading() { cPreLoadManager::sharedClass(); }

void CSceneGame::StartScene() {
  setInVisibleProcess(false);
  setResultReady(false);
  setScorePending(false);
  setCountedLastWeek(false);
  setGameOver(false);
  setGameResult({});
  setTurnMemory({});
  setTurnTime(0);
  removeResource();

  CMessenger* messenger = CMessenger::sharedClass();
  messenger->clear();
  messenger->resume();
  messenger->init();
  startSchedule();
  changeState(Phase::Building);
}

void CSceneGame::Enter() {
  if (!isInState(Phase::Building)) return;
  setPosition({});
  CObjectBoard::m_parentNode = this;
  if (scriptMgr().GetUseInGameScirpt()) {
    startTutorial();
  } else {
    addBoard();
  }
  changeState(Phase::Playing);
}

void CSceneGame::addBoard() {
  CObjectBoard* board = CObjectBoard::createBoard(global().getRoomInfo()->mapKind);
  inGame().setObjectBoard(board);
  if (!board) return reportDamagedData();
  board->changeState(BoardState::Created);
  addChildWithZorderTag(board, GameLayer::Board);
}

void CSceneGame::EndScene() {
  applyResultData();
  cZantorqManager::RefreshFriendList();
  CMessenger::sharedClass()->clear();
  playMusic(BGM::Lobby);
  removeResource();
  cEasyModeInfoPopup::ShowEasyModeInfoPopup(GUIDETYPE::None, EasyTipMode::Reset);
}

void CSceneGame::removeResource() {
  using enum GameLayer;
  removeLayers({Board, Panels, Decision, Information, Notice, PlayOrder, BonusGame, Ending, Other, AutoPlay, Quit});
  scriptLayer_ = nullptr;
  // Removed nodes live to the end of the frame, and messages are handled in every scene.
  inGame().Init();
  inGame().setObjectBoard(nullptr);
}

void CSceneGame::removeLayers(std::initializer_list<GameLayer> layers) {
  for (const GameLayer layer : layers) removeChildByFrontBitTag(layer);
}

void CSceneGame::removeQuestions() {
  CMessenger::sharedClass()->dropQuestions();
  removeChildByFrontBitTag(GameLayer::Decision);
  inGame().getObjectBoard()->removeChildByFrontBitTag(GameLayer::Decision);
}

void CSceneGame::PauseScene() {
  if (scriptSystem().IsScriptLayer()) {
    scriptSystem().ScriptWait();
  } else {
    NET_AUTOPLAY(0, this, AutoPlayMode::On);
    if (CObjectBoard* board = inGame().getObjectBoard()) board->BOARD_INVISIBLE_DICE_BTN(0, this);
    setInVisibleProcess(true);
    leftAtMs_ = Clock::nowMs();
  }
  CMessenger::sharedClass()->pause();
}

void CSceneGame::ResumeScene() {
  if (scriptSystem().IsScriptLayer()) {
    scriptSystem().ScriptResume();
  } else {
    setInVisibleProcess(true);
    if (CObjectBoard* board = inGame().getObjectBoard()) {
      board->setSecondsLeft(std::max<int64_t>(0, board->getSecondsLeft() - (Clock::nowMs() - leftAtMs_) / 1000));
    }
    cNet::sharedClass()->SendCS_INGAME_REFRESH();
  }
  CMessenger::sharedClass()->resume();
}

// The back key never leaves a game, and says so.
void CSceneGame::keyBackClicked() {
  if (sceneManager().getCurScene() != this) return;
  removeChildWithZorderTag(GameLayer::Other, PopupId::BackKeyNotice);
  auto* notice = CCVxPopupX::simplePopup(kNoticeFile, "alert1");
  if (!notice) return;
  notice->timeToSayGoodbye(kBackKeyNoticeSeconds);
  addChildWithZorderTag(notice, GameLayer::Other, PopupId::BackKeyNotice);
}

bool CSceneGame::CheckPlayerPNum(int seat) {
  const cPlayer* player = global().GetPlayerInfo(seat);
  return player && !player->user.empty();
}

void CSceneGame::setMapBGM() {
  const int mapKind = global().getRoomInfo()->mapKind;
  // The festivals start the music again, which must not exchange the tune that has just begun.
  const bool plays = cSoundManager::sharedClass()->getCurBGM() == mapMusic_;
  if (playsWorldTunes(mapKind) && !plays) mapMusic_ = eitherOf(BGM::WorldBoard1, BGM::WorldBoard2);
  if (mapKind == kSpaceMap) mapMusic_ = BGM::SpaceBoard;
  if (mapKind == kParkMap) mapMusic_ = BGM::ParkBoard;
  playMusic(mapMusic_);
}

void CSceneGame::playHurryMusic() {
  if (playsWorldTunes(global().getRoomInfo()->mapKind)) {
    // Each world tune is followed by its fast version.
    playMusic(static_cast<BGM>(static_cast<int>(mapMusic_) + 1));
  } else if (mapMusic_ == BGM::SpaceBoard || mapMusic_ == BGM::ParkBoard) {
    mapMusic_ = eitherOf(BGM::Parade, BGM::Chase);
    playMusic(mapMusic_);
  }
}

CCVxSpriteACT* CSceneGame::playEndingEffect(std::string_view file, std::string_view multiScene, Vec2 position) {
  CCVxSpriteACT* effect = playOnce(file, multiScene, position);
  if (!effect) return nullptr;
  effect->setName(std::string(multiScene));
  addChildWithZorderTag(effect, GameLayer::Ending);
  return effect;
}

}  // namespace quenza
