// The small settings popup of the login screen: music, effects and logout.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cOptionPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cOptionPopup)
  bool init();
  // Shows the present settings.
  void InitOptionPopup();

 private:
  void OnCommand(Node* sender, const std::string& command);
  void toggleMusic();
  void toggleEffects();
  void logOut();
};

}  // namespace quenza
