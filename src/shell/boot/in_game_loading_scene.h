// Shows a tip while a board's sprite files load, then moves on to the tutorial, a game against computer players or
// the room. In easy mode it is also where the player waits for an opponent.
#pragma once

#include <memory>

#include "shell/boot/in_game_load_data.h"
#include "shell/scene_base.h"

namespace quenza {

class CCVxPopupEx;
enum class KickReason;

class cInGameLoadingScene : public cSceneBase {
 public:
  QZ_SCREEN(cInGameLoadingScene, SCENE::InGameLoading)
  bool init();
  void StartScene() override;
  void EndScene() override;
  void UpdateScene(float) override;
  void draw() override;

 private:
  void showAnimation();
  void StartInGameLoading();
  void showProgress(std::string_view text);
  void showLoadedCount();
  void giveUpRejoining();
  void moveOn();

  void prepareEasyMatchPopup();
  void waitForEasyMatch();
  void MatchLoading();
  void leaveEasyMatch(KickReason reason);
  void OnCommand(Node* sender, const std::string& command);

  CCVxUILayerEx* uiLayer_ = nullptr;
  WeakRef<Node> animation_;
  WeakRef<CCVxPopupEx> easyLoading_;
  std::unique_ptr<cInGameLoadData> pInGameData_;
  bool secondAnimationIsNext_ = false;
  int matchTimetick_ = 0;  // seconds waited for an opponent
};

}  // namespace quenza
