// The popups that ask what to buy on the square where the local player has stopped.
#pragma once

#include "game/popups/ui_pop_up.h"
#include "protocol/struct_info.h"

namespace quenza {

class CObjectBlock;
struct PurchaseRow;

// What the three have in common: "<btn>ok" buys the chosen kinds and "<btn>cancel" declines.
class PurchaseOffer : public CUIPopUp {
 protected:
  bool openOffer(PopupType type, std::string_view scene, int square);
  void onCommand(Node* sender, const std::string& command) override;
  // Shows the table price, the player's discount, what is left to pay (in `payControl`) and the cash after that.
  void showBill(std::string_view payControl, int64_t price);
  void answer(bool buy);
  CObjectBlock& block() const;

  int square_ = 0;
  stSTRUCT_CELL chosen_;

 private:
  bool isTourist() const { return getPopupType() == PopupType::PurchaseTourist; }
};

// Land, villa, building and hotel. It opens with all that the player may build and can afford chosen, and declines by
// itself when that is nothing.
class CPurchasePopUp : public PurchaseOffer {
 public:
  QZ_GAME_POPUP(CPurchasePopUp)
  void set(int square);
  // Acts as a press of that button would, without its sound.
  void virtualPurchaseBtn(Node* sender, const std::string& command);

  // The chosen kinds before and after the player's discount, and the plain toll of all that will then stand.
  int64_t getDefaultBuyPrice() const;
  int64_t getRealBuyPrice() const;
  int64_t getTollPrice() const;

 private:
  enum class RowState { Built, Chosen, Free, NeedsLaps, TooDear };

  void onCommand(Node* sender, const std::string& command) override { virtualPurchaseBtn(sender, command); }
  void toggle(enPROPERTY_KIND kind);
  RowState stateOf(enPROPERTY_KIND kind) const;
  int lapsToGo(enPROPERTY_KIND kind) const;
  void setPurchaseBtn(const PurchaseRow& row);
  void refresh();
};

class CPurchaseLandMarkPopUp : public PurchaseOffer {
 public:
  QZ_GAME_POPUP(CPurchaseLandMarkPopUp)
  void set(int square);
};

class CPurchaseTouristPopUp : public PurchaseOffer {
 public:
  QZ_GAME_POPUP(CPurchaseTouristPopUp)
  void set(int square);
};

}  // namespace quenza
