// What remains of the earlier edition's messenger, Mirto: its invitations and its error notices.
#pragma once

#include "platform/launch_parameter.h"

namespace quenza {

class cMiRtoManager {
 public:
  cMiRtoManager() = delete;

  // Follows a fresh invitation from the lobby. Any other is dropped, not kept for later.
  static void ReceiveRunParamInfo(const LaunchParameter& invitation);
  static void ReceiveMirtoError(int code);
  static void KeyboardHide();
};

}  // namespace quenza
