// Asks for the greeting on the player's profile. Closing the keyboard submits what was typed.
#pragma once

#include "lobby/popups/text_input_popup.h"

namespace quenza {

class cFriendDetail;

class cGreetingInputPopup : public TextInputPopup {
 public:
  QZ_NODE(cGreetingInputPopup)
  bool init();
  void InitGreetingInput(bool isChange, int userNum, cFriendDetail* owner);

  void onEnterTransitionDidFinish() override;

  QZ_PROPERTY(bool, IsChange);
  QZ_PROPERTY(int, UserNum, -1);

 private:
  void submit(const std::string& text) override;
  void onScheduleKeyboardOpen();
  void commit(std::string_view greeting);

  WeakRef<cFriendDetail> owner_;
};

}  // namespace quenza
