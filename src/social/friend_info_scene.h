// One row of a list of friends.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cFriendInfoScene : public Layer {
 public:
  QZ_NODE(cFriendInfoScene)
  bool init() { return false; }  // TODO(social)
  void UpdateCloverBtn() {}      // TODO(social)
  void ShowNoPlay() {}           // TODO(social)
  void ShowInviteBusy() {}       // TODO(social)
};

}  // namespace quenza
