// Sets up a game against the computer: the board and the difficulty. The loading scene asks the server for the game.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class CCVxSprite;
class MapCarousel;

class cAiMatchScene : public cSceneBase {
 public:
  QZ_SCREEN(cAiMatchScene, SCENE::AiMatch)
  bool init();

  void StartScene() override;
  void EndScene() override;
  void keyBackClicked() override;

  // After a start that was refused, unless the server has told the count since.
  void returnClover() const;

 private:
  void OnCommand(Node* sender, const std::string& command);
  void choose(int difficulty);
  void changeDifficulty(int step);
  // With `settled`, the opponent is there at once instead of making an entrance.
  void refreshAiCharacter(bool settled);
  void refreshDifficulty();

  void PlayGo();
  // Gives the clover back unless the game is being loaded.
  void takeBackStart();
  void startInGameLoading();

  CCVxUILayerEx* m_UILayer = nullptr;
  MapCarousel* carousel_ = nullptr;
  CCVxSprite* m_SprAiCharacter = nullptr;
  CCVxSprite* m_SprAiCharacterName = nullptr;
  WeakRef<CCVxSprite> cloverEffect_;
  bool m_AlreadyStart = false;
  int64_t cloversLeft_ = -1;  // by the last start
};

}  // namespace quenza
