// Asks for the greeting on the player's profile. Closing the keyboard submits what was typed.
#pragma once

#include "widgets/popup_ex.h"
#include "widgets/text_field.h"

namespace quenza {

class cFriendDetail;
class cMessageBox;

class cGreetingInputPopup : public CCVxPopupEx, public CustomIMEDelegate {
 public:
  QZ_NODE(cGreetingInputPopup)
  bool init();
  void InitGreetingInput(bool isChange, int userNum, cFriendDetail* owner);

  void onEnterTransitionDidFinish() override;
  void TextFieldDetachWithIME() override;

  QZ_PROPERTY(bool, IsChange);
  QZ_PROPERTY(int, UserNum, -1);
  QZ_PROPERTY(WeakRef<CTextField>, TextField);
  QZ_PROPERTY(WeakRef<cMessageBox>, ErrorPopup);

 private:
  void OnCommand(Node* sender, const std::string& command);
  void onScheduleKeyboardOpen();
  void commit(std::string_view greeting);
  void refuseBannedWord();

  WeakRef<cFriendDetail> owner_;
};

}  // namespace quenza
