// Greets the player by the name that the server has just accepted, and leads to the lobby.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cCharCreateSuccessPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cCharCreateSuccessPopup)
  bool init();
  void InitPopup(bool isNameChange, std::string_view name);

 private:
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
