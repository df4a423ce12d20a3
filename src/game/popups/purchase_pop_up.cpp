// The part that the purchase popups share, and the two that offer a single thing.
#include "game/popups/purchase_pop_up.h"

#include "base/text.h"
#include "board/object_block.h"
#include "game/popups/popup_helpers.h"
#include "game/scene_game.h"
#include "rules/board_records.h"
#include "state/sprite_files.h"

namespace quenza {

// Returns false, with nothing opened, for a square that has no block or a layout that fails to
// load. The block is tested first because block() dereferences it without a check.
bool PurchaseOffer::openOffer(PopupType type, std::string_view scene, int square) {
  square_ = square;
  if (!inGame().getObjectBlock(square)) return false;
  if (!openLayout(type, kPurchaseFile, scene, Placement::CenteredSeeThrough)) return false;
  setBlockToViewAction(square);
  setCityName(square);
  // A running tutorial does not let the player decline; onCommand refuses the command as well.
  layout_->setControlEnabled("<btn>cancel", !scriptOverlayIsUp());
  layout_->setControlCosts("<btn>ok");
  return true;
}

// Call it only after openOffer has returned true.
CObjectBlock& PurchaseOffer::block() const { return *inGame().getObjectBlock(square_); }

// For a price of 100000 with 10000 off and 250000 in cash, the lines read 100000, -10000, 90000
// and 160000.
void PurchaseOffer::showBill(std::string_view payControl, int64_t price) {
  // The tutorial leaves abilities out of its lesson on cities.
  const int64_t discount = scriptOverlayIsUp() && !isTourist() ? 0 : abilityDiscount(price, Ability::BuildDiscount);
  showMoney("<text>buildcostValue", price);
  showMoney("<text>costdiscountValue", -discount);
  showMoney(payControl, price - discount);
  showMoney("<text>balanceValue", myCash() + discount - price);
}

void PurchaseOffer::onCommand(Node*, const std::string& command) {
  if (equalsIgnoringCase(command, "<btn>ok")) {
    answer(true);
    if (!isTourist()) reportAnswerToTutorial();
  } else if (equalsIgnoringCase(command, "<btn>cancel") && !scriptOverlayIsUp()) {
    answer(false);
  }
}

void PurchaseOffer::answer(bool buy) {
  // A refusal sends an empty cell, so kinds that were still chosen do not go out with it.
  sceneGame().NET_CHANGE_STRUCT(0, nullptr, square_, buy, buy ? chosen_ : stSTRUCT_CELL{});
  closeUiPopUp();
}

void CPurchaseLandMarkPopUp::set(int square) {
  if (!openOffer(PopupType::PurchaseLandmark, "popBuyLandMark", square)) return;
  showLandmark(square);
  // answer sends whatever chosen_ holds, so the single kind on offer is marked here.
  SetStructBuild(chosen_, enPROPERTY_KIND::Landmark);
  int64_t toll = 0;
  // The toll shown is the sum over all the kinds in the list, not the landmark's alone.
  for (const enPROPERTY_KIND kind : kPropertyKinds) toll += block().getRule().prices(kind).toll;
  showMoney("<text>tollsValue", toll);
  showBill("<_text>okValue", block().getDefaultStructPrice(enPROPERTY_KIND::Landmark));
}

void CPurchaseTouristPopUp::set(int square) {
  const CObjectBlock* resort = inGame().getObjectBlock(square);
  // The layout's name is needed before openOffer has tested the square, hence the null check here;
  // a missing block is then refused there.
  const bool beach = resort && resort->getRule().type != SquareType::Tourist;
  if (!openOffer(PopupType::PurchaseTourist, beach ? "popBuyTourist_pink" : "popBuyTourist", square)) return;
  SetStructBuild(chosen_, enPROPERTY_KIND::Land);
  const int64_t toll = block().getRule().prices(enPROPERTY_KIND::Land).toll;
  showVisitTolls({"<text>1visit", "<text>2visit", "<text>3visit"}, toll);
  showBill("<_text>okValue", block().getDefaultStructPrice(enPROPERTY_KIND::Land));
}

}  // namespace quenza
