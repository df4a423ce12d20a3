// The consent to the terms: two pages, each to be ticked, and what follows once both are.
#pragma once

#include <array>

#include "widgets/popup_x.h"

namespace quenza {

enum class AfterConsent { EnterLobby = 0, ShowNoticeAndEnterLobby = 1, Withdraw = 2, ConnectToPlatform = 3 };

class cPolicyPopup : public CCVxPopupX {
 public:
  QZ_CREATOR(cPolicyPopup, createPolicyPopup, InitPolicy)
  bool InitPolicy();
  bool StartWebView(AfterConsent next);

 private:
  void setCheck(int index, bool on);
  void toggle(int number);
  void consent();
  void OnCommand(Node* sender, const std::string& command);

  std::array<bool, 2> ticked_{};
  AfterConsent next_ = AfterConsent::EnterLobby;
};

}  // namespace quenza
