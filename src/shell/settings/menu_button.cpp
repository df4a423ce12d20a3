#include "shell/settings/menu_button.h"

#include "shell/scene_manager.h"
#include "shell/web_pages.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "ui/command_table.h"
#include "ui/node_helpers.h"

namespace quenza {
namespace {

constexpr auto kLayoutFile = "spr/lobby_bg.vxspr";
constexpr int kAnimationDepth = 2;
constexpr float kSpeed = 2;
// The animation unfolds in its first half; folding plays that half backwards.
constexpr float kUnfoldedRatio = 0.5f;

bool hasBookmarks() { return isFeatureOn(Feature::GameFriend); }

}  // namespace

bool cMenuButton::InitMenuButton() {
  folded_ = addMenu("menu_close");
  addUnfoldedMenu();
  animation_ = CCVxSprite::spriteMultiSceneWithFile(kLayoutFile, hasBookmarks() ? "menu_ani" : "menu_ani_off");
  if (!folded_ || !unfolded_ || !animation_) return false;
  addChild(animation_, kAnimationDepth);
  EndAction();
  return true;
}

CCVxPopupEx* cMenuButton::addMenu(std::string_view layout) {
  auto* menu = CCVxPopupEx::simplePopup(kLayoutFile, layout, false, ePopupOpenActionType::None);
  if (!menu) return nullptr;
  menu->adjustUINodeToPivot();
  menu->setCommandTarget(this, &cMenuButton::OnCommand);
  addChild(menu);
  return menu;
}

void cMenuButton::addUnfoldedMenu() {
  CCVxPopupEx* menu = addMenu(hasBookmarks() ? "menu_open" : "menu_open_off");
  if (!menu) return;
  menu->m_bCloseOnOutsideTouch = true;
  menu->m_eCloseActionType = ePopupCloseActionType::None;
  menu->setOnClosePopupTarget(this, &cMenuButton::AutoClose);
  unfolded_ = menu;
}

// A touch outside has closed the unfolded menu for good, so another takes its place.
void cMenuButton::AutoClose() {
  addUnfoldedMenu();
  RunAction(false);
}

void cMenuButton::RunAction(bool open) {
  ccvxRecursiveSetOpacity(folded_, 0);
  unfolded_->setIsVisible(false);
  animation_->setIsVisible(true);
  isOpen_ = open;
  time_ = 0;
  schedule(&cMenuButton::UpdateAction);
}

void cMenuButton::UpdateAction(float elapsed) {
  time_ += elapsed * kSpeed;
  const float length = animation_->aniGetLength();
  const float covered = length > 0 ? std::min(time_ / length, kUnfoldedRatio) : kUnfoldedRatio;
  animation_->aniSetProgressRatio(isOpen_ ? covered : kUnfoldedRatio - covered);
  if (covered >= kUnfoldedRatio) EndAction();
}

void cMenuButton::EndAction() {
  unschedule(&cMenuButton::UpdateAction);
  if (!isOpen_) ccvxRecursiveSetOpacity(folded_, kOpaque);
  unfolded_->setIsVisible(isOpen_);
  animation_->setIsVisible(false);
}

void cMenuButton::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cMenuButton> kCommands{
      {"<btn>menu", &cMenuButton::toggle},
      {"<btn>close", &cMenuButton::toggle},
      {"<btn>menu1", [](cMenuButton&) { showNoticePage(NoticePage::Game); }},
      {"<btn>menu2", [](cMenuButton&) { sceneManager().BuildBookMarkFriend(true); }},
      {"<btn>menu3", [](cMenuButton&) { sceneManager().CreateGuidePopup(); }},
      {"<btn>menu4", [](cMenuButton&) { sceneManager().CreateOptionPopup(); }},
  };
  playEffect(Sound::Click);
  kCommands.dispatch(this, sender, command);
}

}  // namespace quenza
