// Shows the typed nickname, with its price if it is a change, and sends it once the player agrees.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cNameInputConfirmPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cNameInputConfirmPopup, node, InitNameInputConfirm)
  bool InitNameInputConfirm(bool isNameChange, std::string name, int userNum, int itemInfoUID);

  QZ_PROPERTY(bool, IsNameChange);
  QZ_PROPERTY(int, UserNum);
  QZ_PROPERTY(int, ItemInfoUID);

 private:
  void OnCommand(Node* sender, const std::string& command);
  void createCharacter() const;
  void changeName() const;

  std::string nickname_;
};

}  // namespace quenza
