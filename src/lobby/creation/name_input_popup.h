// Asks for a nickname, for a new character or as a paid change. Closing the keyboard submits what was typed.
#pragma once

#include "widgets/popup_ex.h"
#include "widgets/text_field.h"

namespace quenza {

class cMessageBox;

class cNameInputPopup : public CCVxPopupEx, public CustomIMEDelegate {
 public:
  QZ_NODE(cNameInputPopup)
  bool init();
  // The user number and the starting card matter only for a new character.
  void InitNameInput(bool isNameChange, int userNum, int itemInfoUID);

  void TextFieldDetachWithIME() override;

  QZ_PROPERTY(bool, IsNameChange);
  QZ_PROPERTY(int, UserNum, -1);
  QZ_PROPERTY(int, ItemInfoUID, -1);
  QZ_PROPERTY(WeakRef<CTextField>, TextField);
  QZ_PROPERTY(WeakRef<cMessageBox>, ErrorPopup);

 private:
  void OnCommand(Node* sender, const std::string& command);
  void askToConfirm(const std::string& name);
  void refuseBannedName();
  void OnRetry();
};

}  // namespace quenza
