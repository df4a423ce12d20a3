#include "shell/boot/intro_scene.h"

#include "net/net.h"
#include "net/static_scheduler.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/sprite.h"

namespace quenza {

bool cIntroScene::init() {
  cSceneBase::init();
  intro_ = addAnimation("spr/CI.vxspr", "CI");
  logo_ = addAnimation(kLoadingFile, "Logo_Ani");
  return true;
}

CCVxSprite* cIntroScene::addAnimation(std::string_view file, std::string_view name) {
  auto* animation = CCVxSprite::spriteMultiSceneWithFile(file, name);
  getRoot()->addChild(animation);
  return animation;
}

void cIntroScene::StartScene() {
  cSoundManager::sharedClass()->StopBGM();
  play(intro_, &cIntroScene::EndIntro);

  cStaticScheduler::sharedClass()->Stop();
  sceneManager().setAcceptMirtoLoginInfo(false);
  cNet::sharedClass()->hangUp();
  global().Init();
  shellHooks().script.endTutorialAndGuide();
}

// Shows that animation alone. One that is missing is skipped.
void cIntroScene::play(CCVxSprite* animation, Step next) {
  for (CCVxSprite* each : {intro_, logo_}) {
    if (!each) continue;
    each->stopAnimation();
    each->setIsVisible(each == animation);
  }
  if (!animation || animation->aniGetLength() <= 0) return scheduleOnce(next, 0);
  animation->playEndTarget(this, next);
  animation->playAnimation();
}

void cIntroScene::EndIntro() { play(logo_, &cIntroScene::EndLogo); }

void cIntroScene::EndLogo() {
  shellHooks().platform.checkLogin();
  // The tune may still be the chosen one, but it was stopped above.
  cSoundManager::sharedClass()->PlayBGM(BGM::Waiting, true, false);
  changeScene(SCENE::Patch);
}

}  // namespace quenza
