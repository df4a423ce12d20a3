/*
 * Gives a screen its root layer and, on request, a background and a top information bar under that
 * root. The title, money and popup methods need the piece they work on and do nothing without it.
 * Commands from the bar come back to the screen, which opens the matching shop page after noting
 * in the global state where the player came from.
 */
#include "shell/scene_base.h"

#include "shell/info_bar.h"
#include "shell/scene_manager.h"
#include "shell/shell_hooks.h"
#include "shell/shop_state.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr int kBackgroundDepth = -1;
constexpr int kInfoBarDepth = 1;
// Backgrounds are laid out from this height, but for the two that fill the screen.
constexpr float kBackgroundY = 42;

// By ScreenTitle.
constexpr std::array kTitleLayers{"title_05", "title_04", "title_03", "title_02", "title_01", "title_10", "title_09",
                                  "title_06", "title_07", "title_08", "title_11", "title_12", "title_13", "title_14"};

bool fillsTheScreen(std::string_view background) {
  return background == "lobbyBg_1" || background == "characterselect";
}

}  // namespace

cSceneBase::cSceneBase() {
  setIsKeypadEnabled(true);
  setTouchMode(TouchMode::Swallowing, kMenuTouchPriority);
}

bool cSceneBase::init() {
  root_ = Layer::node();
  addChild(root_);
  return true;
}

// A null screen gives a null scene, which registerScene() leaves out. The fixed tag is how the
// scene manager finds the screen inside its scene again.
Scene* cSceneBase::wrapInScene(cSceneBase* screen, SCENE id) {
  if (!screen) return nullptr;
  screen->setSceneID(id);
  Scene* scene = Scene::node();
  scene->addChild(screen, 0, kLayerTag);
  return scene;
}

CCVxUILayerEx* cSceneBase::getInfor() const { return infoBar_; }

void cSceneBase::BuildBaseUI(std::string_view background, std::string_view infoBar, CommandHandler handler) {
  // Both old pieces go first, so a second call replaces them, and an empty name just takes its
  // piece away.
  root_->removeChild(background_);
  root_->removeChild(infoBar_);

  background_ = background.empty() ? nullptr : CCVxUILayerEx::simpleUI(kLobbyBackgroundFile, background);
  if (background_) {
    background_->setCommandTarget(std::move(handler));
    background_->setPosition(0, fillsTheScreen(background) ? 0 : kBackgroundY);
    root_->addChild(background_, kBackgroundDepth);
  }

  infoBar_ = infoBar.empty() ? nullptr : InfoBar::node(infoBar);
  if (infoBar_) {
    infoBar_->setCommandTarget(this, &cSceneBase::OnInforCommnad);
    root_->addChild(infoBar_, kInfoBarDepth);
  }
}

void cSceneBase::UpdateBaseUI() {
  if (infoBar_) infoBar_->refresh();
}

void cSceneBase::UpdateRoomMoney(int64_t amount) {
  if (infoBar_) infoBar_->showMoney(amount);
}

void cSceneBase::ShowPopUp(ShopPopupType type, const _ITEM_INFO* item, bool sale) {
  if (getInfor()) shellHooks().social.showShopPopUp(*this, type, item, sale);
}

void cSceneBase::UpdateTitle(ScreenTitle title) {
  CCVxSprite* heading = background_ ? background_->sprite("<scene>lobbyTitle") : nullptr;
  if (!heading) return;
  // Hides each title layer but the one at the title's index: Shop is 2, so title_03 stays visible.
  for (size_t number = 0; number < kTitleLayers.size(); ++number) {
    if (auto* layer = heading->getOverrideLayerInfo("title", kTitleLayers[number])) {
      layer->hidden = number != static_cast<size_t>(title);
    }
  }
}

void cSceneBase::OnInforCommnad(Node*, const std::string& command) {
  if (shellHooks().script.guideOverlayIsUp()) return;
  playEffect(SE::Click);
  if (!global().getIsLogin()) return;

  if (command == "<btn>plus1") return goToShop(ShopState::Clovers);
  if (command == "<btn>plus3") return goToShop(ShopState::Money);
  // What follows deals with the coin button alone; a guest gets a hint instead of the shop page.
  if (command != "<btn>plus2") return;
  if (global().getLoginType() == kGuestLogin) return infoBar_->showGuestHint();
  goToShop(ShopState::Coins);
}

void cSceneBase::goToShop(ShopState page) {
  // Marks the seat as kept while the player is away. ChangeScene() clears the mark on the way to a
  // screen that does not lead back to the room.
  if (currentSceneId() == SCENE::Room) global().setIsRoomMove(true);
  // Has to come before openShop(), while the current scene is still the one to return to.
  global().AddPrevScene(currentSceneId(), returnState());
  openShop(page);
}

}  // namespace quenza
