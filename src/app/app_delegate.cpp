/*
 * Takes the client from launch to shutdown. Launch prepares rendering and strings, wires the
 * modules together, creates the intro scene and only then starts packet processing. Going to the
 * background pauses the scene before the director, and coming back resumes them in the opposite
 * order. Destruction removes the screens first, then the wiring, then the shared services.
 */
#include "app/app_delegate.h"

#include "app/wiring.h"
#include "base/files.h"
#include "engine/director.h"
#include "net/net.h"
#include "net/static_scheduler.h"
#include "render/texture.h"
#include "render/vx_sprite.h"
#include "shell/frame_rate.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/memory_pool.h"
#include "state/option.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "ui/render_bridge.h"
#include "ui/ui_layer.h"
#include "widgets/pre_load_manager.h"
#include "widgets/url_image_cache.h"

namespace quenza {
namespace {

void chooseTextureModes() {
  constexpr Size kSmallScreen{480, 320};  // either way up
  VxSprite::SetImageRetainMode(ImageRetainMode::File);
  VxSprite::SetLazyCreateTextureMode(true);
  const Size screen = Director::shared().getFrameSize();
  const auto [shorter, longer] = std::minmax(screen.width, screen.height);
  // Sorting the sides makes 320 by 480 count as small just like 480 by 320. A screen of 800 by 480
  // stops here, because 800 is more than 480.
  if (longer > kSmallScreen.width || shorter > kSmallScreen.height) return;
  VxSprite::SetQuarterSizedTextureMode(true);
  if (VxSprite::GetImageRetainMode() == ImageRetainMode::File) VxSprite::SetImageRetainMode(ImageRetainMode::Pixels);
}

void applyDisplaySettings() {
  // Every stored value other than Letterbox means the full screen.
  const bool letterbox = userOptions().getScreenMode() == static_cast<int>(DisplayMode::Letterbox);
  Director::shared().setDisplayMode(letterbox ? DisplayMode::Letterbox : DisplayMode::Full);
  applyFrameRateSetting();
}

}  // namespace

bool AppDelegate::applicationDidFinishLaunching() {
  CCVxUILayer::setDefaultFont("font/msyh.ttf");
  CCVxFont::setDefaultTextEncoding(true);
  // On failure nothing further is set up, and the caller gets false.
  if (!CCVxRender::sharedVxRender()->init()) return false;
  chooseTextureModes();
  VxFileUtils::SetDownloadedCachePath(VxFileUtils::GetWritablePath());
  cStringTable::sharedClass()->load();

  // The listener is a member, so it outlives the destructor's body, in which cNet is purged.
  cNet::sharedClass()->setListener(&netListener_);
  // The wiring installs scene factories and hooks, so it comes before the request for the first
  // scene.
  wireEverything();
  sceneManager().Init();
  Scene* intro = sceneManager().GetScene(SCENE::Intro, true);
  cSoundManager::sharedClass()->Init();
  applyDisplaySettings();

  Director::shared().runWithScene(intro);
  cNet::sharedClass()->startPacketProcess();
  return true;
}

void AppDelegate::applicationDidEnterBackground() {
  sceneManager().PauseScene();
  Director::shared().pause();
  cSoundManager::sharedClass()->PauseBGM();
  cSoundManager::sharedClass()->StopSE();
}

void AppDelegate::applicationWillEnterForeground() {
  Director::shared().resume();
  cSoundManager::sharedClass()->ResumeBGM();
  // The clocks move on before the scene resumes; the network is checked once the scene is back.
  cStaticScheduler::sharedClass()->advanceClocks();
  sceneManager().ResumeScene();
  cStaticScheduler::sharedClass()->CheckNetworkState();
}

// Called in place of a second launch when the surface is created again while the application
// exists. The scenes' resources are restored between the two device steps.
void AppDelegate::applicationDidRecreateSurface() {
  CCVxRender::sharedVxRender()->processDeviceLost();
  sceneManager().RestoreResource();
  CCVxRender::sharedVxRender()->processDeviceRestore();
}

// The screens go first: their destructors would bring back any service that went before them.
AppDelegate::~AppDelegate() {
  Director::shared().end();
  cSceneManager::purgeSharedClass();
  // Releases what the screens left in the pool while the wiring and services still exist. The
  // second drain below does the same for what the purges leave.
  drainAutoreleasePool();
  unwireEverything();

  cStaticScheduler::purgeSharedClass();
  cNet::purgeSharedClass();
  cPreLoadManager::purgeSharedClass();
  cStringTable::purgeSharedClass();
  cMemoryPool::purgeSharedClass();
  CUrlImageCache::sharedManager()->clear();
  cSoundManager::purgeSharedClass();
  CLocalizeManager::purgeSharedClass();
  cGlobal::purgeSharedClass();
  drainAutoreleasePool();
}

}  // namespace quenza
