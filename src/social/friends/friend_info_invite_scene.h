// The last row of the friends' ranking, which shares an invitation to the game.
#pragma once

#include "social/people_list.h"

namespace quenza {

class cFriendInfoInviteScene : public ListRow {
 public:
  QZ_NODE(cFriendInfoInviteScene)

  void InitFriendInfoInvite();
  void OnCommand(Node* sender, const std::string& command) override;
};

}  // namespace quenza
