// The ticket that the master of a friend room spends on each game: buying one, and what it is for.
#pragma once

#include "widgets/plain_popup.h"

namespace quenza {

class cFriendPlayTicketPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cFriendPlayTicketPopup, node, InitFriendPlayTicketPopup)
  bool InitFriendPlayTicketPopup();

 private:
  void OnCommand(Node* sender, const std::string& command);

  int64_t price_ = 0;
};

class cPlayTicketInfoPopup : public AcknowledgedPopup {
 public:
  QZ_NODE(cPlayTicketInfoPopup)
  bool init();
};

}  // namespace quenza
