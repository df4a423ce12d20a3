// The settings window: sound, power saving and screen mode on this device, the account's options on the server, links,
// logout and withdrawal.
#pragma once

#include "protocol/user_info.h"
#include "widgets/popup_ex.h"

namespace quenza {

enum class DisplayMode;

class cOptionPopupEx : public CCVxPopupEx {
 public:
  QZ_CREATOR(cOptionPopupEx, node, InitOption)
  bool InitOption();
  // Shows the present state of every setting.
  void UpdateOption();

 private:
  bool buildList();
  void showSwitch(std::string_view name, bool on);
  void showAccountSwitch(std::string_view name, bool on, std::initializer_list<std::string_view> labels, bool shown);
  void showAccount();
  void showLogout();
  void ShowToolTip(std::string_view layout, std::string_view textId);

  void OnCommand(Node* sender, const std::string& command);
  void setMusic(bool on);
  void setEffects(bool on);
  void setSleepMode(bool on);
  void setScreenMode(DisplayMode mode);
  void acceptClovers(bool accept);
  void showPicture(bool show);
  void refuseContact(WireBool USER_OPTION::*option, bool refuse);
  void setAccountOption(WireBool USER_OPTION::*option, bool value);

  CCVxUILayerEx* pContent_ = nullptr;
};

}  // namespace quenza
