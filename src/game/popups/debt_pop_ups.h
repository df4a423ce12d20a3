// The popups of a player who cannot pay: selling squares, and from there a bank loan or bankruptcy.
#pragma once

#include "game/popups/ui_pop_up.h"

namespace quenza {

// What the three popups hand to each other through the board.
struct OpenDebt {
  int serverSeat = 0;
  int64_t shortfall = 0;
  int loansLeft = 0;
};

// Lies on the board while the player marks squares for sale.
class CMustSelForTollPopUp : public CUIPopUp {
 public:
  enum class Recommendation { Loan, Bankruptcy, Sale };

  QZ_GAME_POPUP(CMustSelForTollPopUp)
  // The player's squares have to be in the for-sale state already.
  void set(int serverSeat, int64_t debt, int loansLeft);
  // The value of the marked squares. It has to exceed the debt before they can be sold.
  void setSaleCost(int64_t total);

  void recommendButton(Recommendation kind);
  void clearRecommendEffect();
  // Whether selling can cover the debt.
  bool checkRecommendSellState() const;

 private:
  void onCommand(Node* sender, const std::string& command) override;
  void highlight(std::string_view layer, std::string_view effect, int tag);
  void markRecommendedSquares();
  void askForLoan();
  void askForBankruptcy();
  void sell();

  OpenDebt debt_;
};

// "<btn>ok" takes this way out of the debt, and "<btn>closeBtn" goes back to selling.
class DebtConfirmation : public CUIPopUp {
 protected:
  virtual void confirm() = 0;

  OpenDebt debt_;

 private:
  void onCommand(Node* sender, const std::string& command) override;
};

class CBankLoanPopUp : public DebtConfirmation {
 public:
  QZ_GAME_POPUP(CBankLoanPopUp)
  void set(int serverSeat, int64_t debt, int loansLeft);

 private:
  void confirm() override;
};

class CBankruptPopUp : public DebtConfirmation {
 public:
  QZ_GAME_POPUP(CBankruptPopUp)
  void set(int serverSeat, int64_t debt, int loansLeft);

 private:
  void confirm() override;
};

}  // namespace quenza
