// The popups that ask whether to play the held card against a toll or an attack. A card other than the shield, the
// angel and the half-toll coupon opens nothing.
#pragma once

#include "game/popups/ui_pop_up.h"
#include "protocol/chance_card.h"

namespace quenza {

class DefenceOffer : public CUIPopUp {
 protected:
  // The angel has a layout for each use.
  bool openOffer(PopupType type, int card, std::string_view angelScene);

  ChanceCard card_ = ChanceCard::None;

 private:
  void onCommand(Node* sender, const std::string& command) override;
  void answer(bool use);
};

class CDepenceTollPopUp : public DefenceOffer {
 public:
  QZ_GAME_POPUP(CDepenceTollPopUp)
  void set(int serverSeat, int card, int square, int64_t toll);
};

class CDepenceAttackPopUp : public DefenceOffer {
 public:
  QZ_GAME_POPUP(CDepenceAttackPopUp)
  void set(int serverSeat, int card, int square, int attackCard);
};

}  // namespace quenza
