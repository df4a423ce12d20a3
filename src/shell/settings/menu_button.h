// The lobby's folding menu: notices, favourite friends, the guide and the settings.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cMenuButton : public Layer {
 public:
  QZ_CREATOR(cMenuButton, node, InitMenuButton)
  bool InitMenuButton();

 private:
  CCVxPopupEx* addMenu(std::string_view layout);
  void addUnfoldedMenu();
  void toggle() { RunAction(!isOpen_); }
  void RunAction(bool open);
  void UpdateAction(float elapsed);
  void EndAction();
  void AutoClose();
  void OnCommand(Node* sender, const std::string& command);

  RefPtr<CCVxPopupEx> closePopup_;  // the folded menu
  RefPtr<CCVxPopupEx> openPopup_;   // the unfolded one
  CCVxSprite* aniSprite_ = nullptr;
  bool isOpen_ = false;  // or opening
  float time_ = 0;
};

}  // namespace quenza
