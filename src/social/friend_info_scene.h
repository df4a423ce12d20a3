// One row of a list of friends.
#pragma once

#include "ui/ui_layer.h"

namespace quenza {

class cFriendInfoScene : public Layer {
 public:
  QZ_NODE(cFriendInfoScene)
  bool init() { return false; }                        // TODO(social)
  void UpdateCloverBtn() {}                            // TODO(social)
  void ShowNoPlay() {}                                 // TODO(social)
  void ShowInviteBusy() {}                             // TODO(social)
  void UpdateSPSend() {}                               // TODO(social)
  void StartLimitTime() {}                             // TODO(social)
  void StartAppInvitingTime() {}                       // TODO(social)
  CCVxUILayer* getUILayer() const { return nullptr; }  // TODO(social)
};

}  // namespace quenza
