// The first screen, to which every hard failure returns: it forgets the login and plays the two logos.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

class CCVxSprite;

class cIntroScene : public cSceneBase {
 public:
  QZ_SCREEN(cIntroScene, SCENE::Intro)
  bool init();
  void StartScene() override;

 private:
  using Step = void (cIntroScene::*)();

  CCVxSprite* addAnimation(std::string_view file, std::string_view name);
  void play(CCVxSprite* animation, Step next);
  void EndIntro();
  void EndLogo();

  CCVxSprite* intro_ = nullptr;
  CCVxSprite* logo_ = nullptr;
};

}  // namespace quenza
