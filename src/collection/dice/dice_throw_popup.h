// Throws two dice of a kind at its top level, over and over.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cClippingLayer;

class cDiceThrowPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cDiceThrowPopup)
  bool init();
  // A negative id stands for the equipped dice.
  void RunThrowDice(int itemInfoId);

  QZ_PROPERTY(int, ItemInfoUID);
  QZ_PROPERTY(cClippingLayer*, ClippingLayer);

 private:
  void RunThrowDice();
  void OnCommand();
  void onClosePopup() override;
};

}  // namespace quenza
