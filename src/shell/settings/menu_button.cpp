/*
 * Builds a menu in two forms, folded and unfolded, and plays an animation between them.
 * RunAction() hides both forms and starts the animation, UpdateAction() moves it on with each
 * tick, and EndAction() shows the form that isOpen_ names. Initialisation ends with EndAction()
 * too, so the menu starts folded.
 */
#include "shell/settings/menu_button.h"

#include "shell/scene_manager.h"
#include "shell/web_pages.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "ui/node_helpers.h"

namespace quenza {
namespace {

constexpr int kAnimationDepth = 2;
constexpr float kSpeed = 2;
// The animation unfolds in its first half; folding plays that half backwards.
constexpr float kUnfoldedRatio = 0.5f;

bool hasBookmarks() { return isFeatureOn(eLOCALIZE_FUNCID::GameFriend); }

}  // namespace

bool cMenuButton::InitMenuButton() {
  closePopup_ = addMenu("menu_close");
  addUnfoldedMenu();
  aniSprite_ = CCVxSprite::spriteMultiSceneWithFile(kLobbyBackgroundFile, hasBookmarks() ? "menu_ani" : "menu_ani_off");
  // The later methods use all three without a check, so a missing layout has to fail the creation.
  if (!closePopup_ || !openPopup_ || !aniSprite_) return false;
  addChild(aniSprite_, kAnimationDepth);
  EndAction();
  return true;
}

CCVxPopupEx* cMenuButton::addMenu(std::string_view layout) {
  auto* menu = CCVxPopupEx::simplePopup(kLobbyBackgroundFile, layout, false, ePopupOpenActionType::None);
  if (!menu) return nullptr;
  menu->adjustUINodeToPivot();
  menu->setCommandTarget(this, &cMenuButton::OnCommand);
  addChild(menu);
  return menu;
}

void cMenuButton::addUnfoldedMenu() {
  CCVxPopupEx* menu = addMenu(hasBookmarks() ? "menu_open" : "menu_open_off");
  if (!menu) return;
  // The notice entry is disabled when there is no game notice page to open.
  menu->setControlEnabled("<btn>menu1", hasNoticePage(NoticePage::Game));
  menu->m_bCloseOnOutsideTouch = true;
  menu->m_eCloseActionType = ePopupCloseActionType::None;
  menu->setOnClosePopupTarget(this, &cMenuButton::AutoClose);
  openPopup_ = menu;
}

// A touch outside has closed the unfolded menu for good, so another takes its place.
void cMenuButton::AutoClose() {
  // The replacement must exist before RunAction(), which works on openPopup_ and must not reach
  // the closed one.
  addUnfoldedMenu();
  RunAction(false);
}

void cMenuButton::RunAction(bool open) {
  ccvxRecursiveSetOpacity(closePopup_, 0);
  openPopup_->setIsVisible(false);
  aniSprite_->setIsVisible(true);
  isOpen_ = open;
  time_ = 0;
  schedule(&cMenuButton::UpdateAction);
}

void cMenuButton::UpdateAction(float elapsed) {
  time_ += elapsed * kSpeed;
  const float length = aniSprite_->aniGetLength();
  // The ratio stops at 0.5. With a length of 1, an elapsed 0.1 counts double and gives 0.2:
  // unfolding then shows 0.2, and folding 0.5 - 0.2 = 0.3. A length of zero ends the action at
  // once.
  const float covered = length > 0 ? std::min(time_ / length, kUnfoldedRatio) : kUnfoldedRatio;
  aniSprite_->aniSetProgressRatio(isOpen_ ? covered : kUnfoldedRatio - covered);
  if (covered >= kUnfoldedRatio) EndAction();
}

void cMenuButton::EndAction() {
  unschedule(&cMenuButton::UpdateAction);
  // After unfolding, the folded menu stays at opacity 0 until a later fold has ended.
  if (!isOpen_) ccvxRecursiveSetOpacity(closePopup_, kOpaque);
  openPopup_->setIsVisible(isOpen_);
  aniSprite_->setIsVisible(false);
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
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

}  // namespace quenza
