// Paying tax, and the three ways out of a debt.
#include "board/in_game_data.h"
#include "board/object_board.h"
#include "rules/skill_manager.h"
#include "state/inventory.h"
#include "tests/journeys/game/popup_journey.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;

// With 20 in cash the player stops on a rival's building and can't pay, which opens the popup
// about selling. From there the tests sell, borrow or go bankrupt. They read the amounts off the
// popup before answering and compare them with what the server has booked afterwards. How much the
// player can raise depends on what stands on the second city. The tax test needs no debt and sets
// up its own game.
class DebtPopups : public PopupJourney {
 protected:
  static constexpr int kCash = 20;

  // The player has a cheap plot, and one city with everything up to `top`.
  void runIntoDebt(enPROPERTY_KIND top) {
    start([top](server::Game& game) {
      game.giveSquare(kRival, kCity, Building);
      game.giveSquare(kMe, 5);
      game.giveSquare(kMe, kOtherCity, top);
      game.setCash(kMe, kCash);
    });
    stopOn(kCity);
    see(PopupType::MustSell);
  }
};

TEST_F(DebtPopups, PaysTax) {
  start([](server::Game& game) { game.giveSquare(kMe, kCity, Hotel); });
  stopOn(kTaxOffice);
  see(PopupType::Tax, "tax");
  // All three are read before the answer. The popup's tax and its remainder must both agree with
  // the cash the server leaves.
  const int64_t before = me().cash, due = amount("<_text>tax"), left = amount("<text>quenzavalue");
  EXPECT_GT(due, 0);
  answerWith("<btn>ok");
  EXPECT_EQ(me().cash, before - due);
  EXPECT_EQ(me().cash, left);
}

TEST_F(DebtPopups, SellsWhatIsSuggested) {
  runIntoDebt(Hotel);
  // The label is negative as long as the debt isn't covered, so the sign is turned to get the
  // shortfall.
  const int64_t shortfall = -amount("<text>subNum_1");
  tapSquare(5);
  sleep(200);
  // Choosing the cheap plot takes its sale price off the shortfall, but doesn't cover it, so the
  // sale can't be confirmed yet.
  EXPECT_EQ(-amount("<text>subNum_1"), shortfall - state().salePrice(5));
  EXPECT_FALSE(enabled("<btn>taxOk"));

  // The suggestion replaces the player's own choice: in the end the city is sold and plot 5 is
  // kept.
  tap("<btn>Tax_1");
  see(PopupType::MustSell, "must_sell");
  const int64_t surplus = amount("<text>subNum_2");
  answerWith("<btn>taxOk");
  sleep(3000);
  EXPECT_EQ(state().squaresOf(kMe), server::Squares{5});
  EXPECT_EQ(me().cash, surplus);
}

TEST_F(DebtPopups, ShowsTheLuckyItemThatPaysForTheLoan) {
  runIntoDebt(Land);
  // Put into the client's offer before the popup opens. It doesn't matter which skill it is, as
  // only a name has to appear.
  inGame().getObjectBoard()->getLoanOffer().luckySkill = skillCatalogue().skills().begin()->first;
  tap("<btn>Tax_2");
  see(PopupType::BankLoan, "loan_lucky");
  EXPECT_NE(textOf("<_text>itemname"), "");
}

TEST_F(DebtPopups, BorrowsOnceThenGoesBankrupt) {
  // Bare land is worth too little to cover the toll, so the popup offers no sale.
  runIntoDebt(Land);
  shot("popups/must_sell_uncovered");
  EXPECT_FALSE(visible("<btn>taxOk"));
  EXPECT_FALSE(shows("Tap the cities"));
  EXPECT_FALSE(enabled("<btn>Tax_1"));
  const int64_t shortfall = -amount("<text>subNum_1");
  // Looking at the loan or the bankruptcy and closing it again must lead back to the same debt.
  for (const char* way : {"<btn>Tax_2", "<btn>Tax_3"}) {
    tap(way);
    tap("<btn>closeBtn");
    see(PopupType::MustSell);
    EXPECT_EQ(-amount("<text>subNum_1"), shortfall);
  }
  tap("<btn>Tax_2");
  see(PopupType::BankLoan, "loan");
  EXPECT_EQ(amount("<text>subNum_2"), shortfall);
  const int64_t fee = amount("<_text>okCost");
  answerWith("<btn>ok");
  EXPECT_EQ(me().loanFees, fee);

  stopOn(kCity);
  see(PopupType::MustSell);
  // One loan is all a player gets, so the second debt leaves only bankruptcy.
  EXPECT_FALSE(enabled("<btn>Tax_2"));
  tap("<btn>Tax_3");
  see(PopupType::Bankrupt, "bankrupt");
  answerWith("<btn>ok");
  waitUntil([&] { return me().bankrupt(); }, "the bankruptcy");
}

}  // namespace
}  // namespace quenza
