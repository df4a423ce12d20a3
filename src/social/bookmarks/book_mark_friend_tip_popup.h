// Explains what bookmarks are good for.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cBookMarkFriendTipPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cBookMarkFriendTipPopup)
  bool init();

  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
