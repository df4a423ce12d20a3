// The machine that sells the normal and the premium lucky box.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

// Whether the player can pay for a box of that kind; if not, the way to the shop is offered.
bool checkLuckyBoxFunds(int kind);
// Writes the price of that kind, if the store has it.
void showLuckyBoxPrice(CCVxUILayer& layout, std::string_view control, int kind);

class cGotchaPopup : public CCVxPopupEx {
 public:
  // Of the question before a purchase, on the current screen.
  static constexpr int kQuestionTag = 0;

  QZ_CREATOR(cGotchaPopup, create, init)
  bool init();

 private:
  void endStartAni();
  void showButtons(bool shown);
  void setBuyPriceButton();
  void OnCommand(Node* sender, const std::string& command);
  void offer(int kind);
  void leave();
};

}  // namespace quenza
