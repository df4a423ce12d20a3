// Asks for a nickname, for a new character or as a paid change.
#pragma once

#include "lobby/popups/text_input_popup.h"

namespace quenza {

class cNameInputPopup : public TextInputPopup {
 public:
  QZ_NODE(cNameInputPopup)
  bool init();
  // The user number and the starting card matter only for a new character.
  void InitNameInput(bool isNameChange, int userNum, int itemInfoUID);

  QZ_PROPERTY(bool, IsNameChange);
  QZ_PROPERTY(int, UserNum, -1);
  QZ_PROPERTY(int, ItemInfoUID, -1);

 private:
  void submit(const std::string& name) override;
  void askToConfirm(const std::string& name);
};

}  // namespace quenza
