// Tells the player that the account is blocked, why, and for how long. Every button leads back to the intro.
#pragma once

#include <optional>

#include "protocol/result_code.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cBlockedUserPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cBlockedUserPopup, node, InitBlockedUserPopup)
  bool InitBlockedUserPopup(int64_t endTime, ResultCode code, std::optional<std::string_view> reason);

  // Without a reason from the server, the code gives one.
  static cBlockedUserPopup* ShowBlockedUserPopup(int64_t endTime, ResultCode code,
                                                 std::optional<std::string_view> reason = std::nullopt);

 private:
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
