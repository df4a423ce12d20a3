// The base of the popups that follow a result. Every button hands control back to the result screen, does its own work
// and closes the popup.
#pragma once

#include <functional>

#include "base/property.h"
#include "widgets/popup_x.h"

namespace quenza {

class cResult;

class FollowUp : public Layer {
 public:
  // Null when the layout is missing.
  QZ_PROPERTY(WeakRef<CCVxPopupX>, Popup);
  void SetHideAction();

 protected:
  struct Button {
    std::string_view name;
    std::function<void()> work = {};
  };

  // False when the layout is missing.
  bool build(std::string_view file, std::string_view layout, std::vector<Button> buttons);
  // The messenger has a button of its own for sharing.
  void showOnMessengerOnly(std::string_view button);
  // Null unless that is the parent.
  cResult* resultScreen() const;
  // Posts a picture of the screen on the platform.
  static void postPhoto(std::string_view text);

 private:
  void OnCommand(Node* sender, const std::string& command);

  std::vector<Button> buttons_;
};

}  // namespace quenza
