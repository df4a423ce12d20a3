// Three closed gift boxes. The player picks one, the server draws its prize, and then all three open in turn.
#pragma once

#include <array>

#include "social/gift_boxes/box_prize.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cFreeRondomBoxChoicePopup : public CCVxPopupEx {
 public:
  QZ_NODE(cFreeRondomBoxChoicePopup)
  bool init();

  void initPopup(eFreeRandomBox type);
  void OnCommand(Node* sender, const std::string& command);
  // The server's answer: an item, or an entry of the lucky-item store.
  void GettedItem(int id, bool isItem);
  void ViewResultPopup();
  // The server refused, or never answered. A prize that is on show stays.
  void giveUp();

 private:
  static constexpr int kBoxCount = 3;
  enum class Stage { Choosing, Waiting, Revealing };

  // Boxes count from 1.
  void pick(int box);
  void openBox(int box, const BoxPrize& prize);
  CCVxSprite* addAnimation(int box, std::string_view state, std::string_view suffix, Tag zOrder, Tag tag);

  eFreeRandomBox boxType_ = eFreeRandomBox::Normal;
  Stage stage_ = Stage::Choosing;
  int choiceBox_ = 1;
  BoxPrize prize_;
};

// These open over the current screen. The second sells a box of that grade, or leads to the shop for the coins.
void showBoxChoice(eFreeRandomBox type);
void offerBoxForCoins(eFreeRandomBox grade);
// Writes the price of such a box on its button, or disables the button when it is not sold.
void showBoxPrice(CCVxUILayer& layout, std::string_view button, std::string_view caption, eFreeRandomBox grade);

}  // namespace quenza
