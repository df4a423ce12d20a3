// The shop's items that can be given to the friend whom cGlobal::getSelectGiftFriendUID() names. Pressing a card
// selects its item.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cFriendGiftPopUp : public CCVxPopupEx {
 public:
  QZ_NODE(cFriendGiftPopUp)
  bool init();
  void InitFriendGiftPopUp();

 private:
  void OnCommand(Node* sender, const std::string& command);
};

// Opens it over the lobby, in place of a waiting invitation.
void offerGiftFor(std::string_view friendId);

}  // namespace quenza
