#include "shell/boot/re_connect_scene.h"

#include "net/net.h"
#include "net/static_scheduler.h"
#include "shell/boot/game_data.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/string_table.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kLayoutFile = "spr/ReConnect.vxspr";
constexpr auto kWaitingText = "s1539";
constexpr int kAnimationTag = 1007;
constexpr float kStartDelay = 0.3f;

// What survives the reset of the global state.
struct Identity {
  int loginType = global().getLoginType();
  std::string loginId = global().getloginUUID();
  std::string nickname = global().getSNSNickName();
  std::string picture = global().getPicture();
  int messageBlocked = global().getMessageBlocked();
  // No patch scene fetches the server configuration again.
  std::string storeAddress = global().getPackageDownloadURL();
  std::string reviewAddress = global().getGOOGLE_ReviewURL();

  void restore() const {
    global().setLoginType(loginType);
    global().setloginUUID(loginId);
    global().setPackageDownloadURL(storeAddress);
    global().setGOOGLE_ReviewURL(reviewAddress);
    global().setCheckFacebookLogin(loginType != kGuestLogin);
    if (loginType == kGuestLogin) return;
    global().setSNSNickName(nickname);
    global().setPicture(picture);
    global().setMessageBlocked(messageBlocked);
  }
};

}  // namespace

bool cReConnectScene::init() {
  cSceneBase::init();
  uiLayer_ = CCVxUILayerEx::simpleUI(kLayoutFile, "ReConnect");
  getRoot()->addChild(uiLayer_);
  if (uiLayer_) uiLayer_->setText("<text>Desc", tr(kWaitingText));
  return true;
}

void cReConnectScene::StartScene() {
  scheduleOnce(&cReConnectScene::StartReConnect, kStartDelay);
  auto* animation = CCVxSprite::spriteMultiSceneWithFile(kLayoutFile, "ReConnectAni");
  if (!uiLayer_ || !animation) return;
  animation->playLooping();
  uiLayer_->setControlChild("<layer>Ani", animation, kAnimationTag);
}

void cReConnectScene::StartReConnect() {
  cStaticScheduler::sharedClass()->Stop();
  sceneManager().setAcceptMirtoLoginInfo(false);

  const Identity identity;
  const PlayProperties playing = global();
  // The seat in a room is gone with the connection.
  const SCENE left = global().getRestoreSceneID();
  const SCENE returnTo = left == SCENE::Room ? SCENE::Match : left;

  global().Init();
  forgetFoundFiles();
  loadGameData();
  sceneManager().RestoreScene(returnTo);
  identity.restore();
  static_cast<PlayProperties&>(global()) = playing;
  global().setRestoreSceneID(returnTo);
  // Without this the login ends in the lobby. A game is returned to only if the server says that it still runs.
  global().setReconnected(returnTo != SCENE::Game && returnTo != SCENE::InGameLoading);
  cNet::sharedClass()->connectToMaster();
}

}  // namespace quenza
