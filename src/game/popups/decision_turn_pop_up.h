// The face-down cards that the players draw for the play order. It stays open, marking each card that the server
// reports as taken, until the board removes it. Seats are the client's.
#pragma once

#include <array>

#include "base/property.h"
#include "game/popups/ui_pop_up.h"
#include "protocol/seat_state.h"

namespace quenza {

class CDecisionTurnPopUp : public CUIPopUp {
 public:
  QZ_GAME_POPUP(CDecisionTurnPopUp)
  void set(int cardCount, int firstPlayer);
  QZ_PROPERTY(int, CardNum);
  QZ_PROPERTY(int, FirstPlayerPnum);

  // Null for a card that is not on the table.
  CCVxMenuItemSprite* getCard(int card) const;
  // False for a number that is no card.
  bool setDecidedCard(int seat, int card);
  // Turns the first player's card over and sends it to that player's panel.
  void moveDecidedCard();
  void ScriptTimeOverSelect() { pick(0); }

 private:
  static constexpr int kFree = -1;

  void onCommand(Node* sender, const std::string& command) override;
  void startCountdown();
  void pick(int card);
  void takeLastCard();
  void fadeTable();
  void revealFirstCard(CCVxMenuItemSprite& card);

  std::array<int, kMaxSeats> takers_{kFree, kFree, kFree, kFree};
};

}  // namespace quenza
