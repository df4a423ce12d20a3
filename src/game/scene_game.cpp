#include "game/scene_game.h"

#include "state/global.h"

namespace quenza {

// TODO(game): the life cycle, the messages and game over.
CSceneGame::CSceneGame() {
  CMessenger::sharedClass()->removeFromParent(false);
  addChildWithZorderTag(CMessenger::sharedClass(), GameLayer::Messenger);
}
CSceneGame::~CSceneGame() { CMessenger::sharedClass()->clear(); }
bool CSceneGame::init() {
  inGame().setSceneGame(this);
  return cSceneBase::init();
}
void CSceneGame::StartScene() {}
void CSceneGame::EndScene() {}
void CSceneGame::PauseScene() {}
void CSceneGame::ResumeScene() {}
void CSceneGame::keyBackClicked() {}
void CSceneGame::Enter() {}
void CSceneGame::OnReceive(Packet&) {}
void CSceneGame::setMapBGM() { (void)mapMusic_; }
void CSceneGame::applyResultData() {}
void CSceneGame::INGAME_GAMEOVER(int, CStateMachine*) {}

bool CSceneGame::CheckPlayerPNum(int seat) {
  const cPlayer* player = global().GetPlayerInfo(seat);
  return player && !player->user.empty();
}

void CSceneGame::removeLayers(std::initializer_list<GameLayer> layers) {
  for (GameLayer layer : layers) removeChildByFrontBitTag(layer);
}

}  // namespace quenza
