/*
 * Arranges owners, cash and monopoly flags on an easy-map board for two, then checks which square
 * or which button the advisor recommends. The advisor's functions are static and are passed no
 * board, so a test speaks to them only through the shared game state. Within a test that state
 * builds up: later expectations rely on the squares and cash left by earlier lines.
 */
#include "game/popups/cicerone_ai.h"
#include "game/ui_hud.h"
#include "rules/board_records.h"
#include "rules/map_kinds.h"
#include "rules/room_rules.h"
#include "tests/support/board_stage.h"

namespace quenza {
namespace {

using Ai = cCiceroneAi;
using enum enPROPERTY_KIND;
constexpr int kRival = 1;

class AdvisorTest : public BoardStage {
 protected:
  void SetUp() override {
    BoardStage::SetUp();
    global().getRoomInfo()->stake = kEasyStake;
    seatPlayers(2);
    openBoard(kEasyMap);
  }

  // The monopoly flag is written after own() on every listed square, so a call that leaves it out
  // clears the flag.
  void ownAll(std::initializer_list<int> squares, bool monopoly = false) {
    for (const int index : squares) {
      own(index, kMySeat);
      square(index).getStructInfo().monopoly = monopoly;
    }
  }
};

TEST_F(AdvisorTest, TheLastSquareOfASideMustBeFreeAndAffordable) {
  ownAll({1, 3, 4, 5});
  EXPECT_EQ(Ai::checkMonopolyLine(), Ai::kNone);
  ownAll({6});
  // Exactly the price of the land is enough, and one less is not.
  myPlayer().state.cash = square(7).getRealStructPrice(Land);
  EXPECT_EQ(Ai::checkMonopolyLine(), 7);
  --myPlayer().state.cash;
  EXPECT_EQ(Ai::checkMonopolyLine(), Ai::kNone);
  // The cash is made sufficient again, so that only the rival's ownership can rule the square out.
  ++myPlayer().state.cash;
  own(7, kRival);
  EXPECT_EQ(Ai::checkMonopolyLine(), Ai::kNone);
}

TEST_F(AdvisorTest, AColourGoesForTheDearestButAThirdColourForTheCheapest) {
  ownAll({13, 29});
  ownAll({1, 3}, true);
  // Both 15 and 31 would complete a colour. The single answer is 31, while the list keeps both.
  Ai::Squares candidates;
  EXPECT_EQ(Ai::checkMonopolyColor(&candidates), 31);
  EXPECT_EQ(candidates, (Ai::Squares{15, 31}));
  EXPECT_EQ(Ai::checkMonopolyTriple(), Ai::kNone);
  // A second monopoly makes the next colour the third, and the choice turns from 31 to the cheaper
  // 15.
  ownAll({10, 11}, true);
  EXPECT_EQ(Ai::checkMonopolyTriple(), 15);
}

TEST_F(AdvisorTest, HighValueSquaresRespectLapsLandmarksAndOwners) {
  EXPECT_EQ(Ai::checkHighValueEmptyTerritory(), 23);
  own(1, kMySeat);
  own(29, kMySeat);
  own(22, kMySeat, {Land, Landmark});
  // This rival square carries a landmark and is passed over below, which leaves 5 as the answer.
  own(31, kRival, {Land, Landmark});
  own(5, kRival);
  EXPECT_EQ(Ai::checkHighValueMyTerritory(true, true, false), 22);
  EXPECT_EQ(Ai::checkHighValueMyTerritory(false, false, false), 29);
  EXPECT_EQ(Ai::checkHighValueMyTerritory(false, false, true), 1);
  EXPECT_EQ(Ai::checkHighValueOthersTerritory(true, true, false), 5);
}

TEST_F(AdvisorTest, ATakeOverNeedsItsWholePrice) {
  own(5, kRival);
  myPlayer().state.cash = square(5).getRule().prices(Land).takeOver;
  EXPECT_TRUE(Ai::checkTakeOverBlock(5));
  myPlayer().state.cash = myPlayer().state.cash / 2;
  EXPECT_FALSE(Ai::checkTakeOverBlock(5));
}

TEST_F(AdvisorTest, TheWayOutOfADebtFollowsTheAssetsAndTheChanceToWin) {
  // Against 1000, assets of 400 still earn the advice to borrow, while 390 turns it into
  // bankruptcy.
  board().getHud(kRival)->setTotalAsset(1000);
  board().getHud(kMySeat)->setTotalAsset(400);
  board().setLoanOffer({.loansLeft = 1, .price = 10});
  myUser().money = 10;
  EXPECT_TRUE(Ai::recommendLoanButton());
  EXPECT_FALSE(Ai::recommendBankruptButton());

  board().getHud(kMySeat)->setTotalAsset(390);
  EXPECT_FALSE(Ai::recommendLoanButton() || Ai::recommendSellButton());
  EXPECT_TRUE(Ai::recommendBankruptButton());

  // Four squares in my hands bring the loan back although the assets are still 390.
  ownAll({4, 9, 14, 18});
  EXPECT_TRUE(Ai::recommendLoanButton());
  EXPECT_FALSE(Ai::recommendBankruptButton());
  // The loan costs 10, so 9 cannot pay for it.
  myUser().money = 9;
  EXPECT_FALSE(Ai::recommendLoanButton());
}

}  // namespace

}  // namespace quenza
