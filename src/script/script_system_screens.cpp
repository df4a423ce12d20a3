// cScriptSystem: its overlays, and what it does to the game scene.
#include "board/object_board.h"
#include "engine/actions.h"
#include "game/scene_game.h"
#include "game/ui_hud.h"
#include "script/script_layer.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr float kZoomSeconds = 0.25f;
constexpr float kZoomedScale = 2;
constexpr float kZoomedY = 400;

cScriptLayer* tutorialLayer() {
  const CSceneGame* game = inGame().getSceneGame();
  return game && scriptMgr().GetUseInGameScirpt() ? game->GetScriptLayer() : nullptr;
}

}  // namespace

cScriptLayer* cScriptSystem::activeLayer() const {
  // The tutorial's overlay goes before a guide's.
  if (cScriptLayer* layer = tutorialLayer()) return layer;
  return getIsOutGameLayer() ? outGameLayer_.get() : nullptr;
}

void cScriptSystem::CreateOutGameLayer() {
  if (!outGameLayer_) outGameLayer_ = cScriptLayer::createScriptLayer();
}

void cScriptSystem::ReleaseOutGameLayer() {
  if (outGameLayer_) outGameLayer_->removeFromParent();
  outGameLayer_.reset();
  enchantTab_.reset();
}

// The flag counts as well as the overlay, so SetUseOutGameScript(false) hides the guide from the
// screens even before the overlay is released.
bool cScriptSystem::getIsOutGameLayer() const { return outGameLayer_ && scriptMgr().GetUseOutGameScript(); }
Node* cScriptSystem::getOutGameScriptLayer() const { return outGameLayer_; }

void cScriptSystem::StartSkip() {
  if (cScriptLayer* layer = tutorialLayer()) layer->SkipButtonMake();
}

void cScriptSystem::HudScale(bool zoomIn) {
  const CObjectBoard* board = inGame().getObjectBoard();
  CUIHud* panel = board && IsScriptLayer() ? board->getHud(kMySeat) : nullptr;
  // The saved pose doubles as the mark of being zoomed. A second zoom in would save the enlarged
  // pose as the original, and a zoom out without a saved pose would have nothing to read.
  if (!panel || zoomIn == unzoomedPanel_.has_value()) return;

  if (zoomIn) unzoomedPanel_ = Pose{panel->getPosition(), {panel->getScaleX(), panel->getScaleY()}};
  const Vec2 scale = zoomIn ? Vec2{kZoomedScale, kZoomedScale} : unzoomedPanel_->scale;
  // The pose is filled in both directions here: zooming in has just saved it, and zooming out got
  // past the check above only because it exists.
  const Vec2 position{unzoomedPanel_->position.x, zoomIn ? kZoomedY : 0};
  panel->runAction(act::spawn(act::scaleTo(kZoomSeconds, scale.x, scale.y), act::moveTo(kZoomSeconds, position)));
  if (!zoomIn) unzoomedPanel_.reset();
}

void cScriptSystem::WindowClose() {
  if (CObjectBoard* board = inGame().getObjectBoard()) {
    board->removeChildWithZorderTag(GameLayer::Decision, PopupId::FreeBuild);
  }
}

// CScriptMgr::endScript calls this for guides as well, so the layers are removed only in the
// tutorial, while the reset below is for both.
void cScriptSystem::GAME_OVER() {
  if (CSceneGame* game = inGame().getSceneGame(); game && scriptMgr().GetUseInGameScirpt()) {
    using enum GameLayer;
    CMessenger::sharedClass()->clear();
    game->removeLayers({Board, Panels, Decision, Information, PlayOrder, Ending, Other});
  }
  Init();
  // Cleared last, since the test above needs it. A second call then leaves the game's layers
  // alone.
  scriptMgr().SetUseInGameScript(false);
}

int cScriptSystem::S_End() {
  // This already drops the step and its state. The returned kFinished then makes
  // CScriptMgr::updateFrame close the script and change to the lobby.
  GAME_OVER();
  return kFinished;
}

int cScriptSystem::O_End() {
  ReleaseOutGameLayer();
  return kFinished;
}

}  // namespace quenza
