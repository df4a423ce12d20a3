// What the messages of a turn leave behind on pieces and panels.
#include "game/ui_hud.h"
#include "tests/game/message_stage.h"

namespace quenza {
namespace {

using testing::ElementsAre;

class TurnsOnBoard : public MessageStage {
 protected:
  static CUIHud& panelOf(int serverSeat) { return *board().getHud(seatOf(serverSeat)); }
  // Collects one value for each seated player in the order of the server's seats, which is how the
  // expected lists below read.
  static std::vector<int> ofEachSeat(auto value) { return {value(kRival), value(kMe), value(kThird)}; }
};

TEST_F(TurnsOnBoard, ThePlayOrderStartsAtTheFirstPlayerAndAnEmptySeatUsesUpAPlace) {
  const auto place = [](int seat) { return pieceOf(seat).m_orderIndex; };
  // Gives the empty seat its own entry in the play order. Starting from kThird, it takes place 1,
  // which puts the rival at 2 and me at 3.
  global().getEtcRoomInfo()->playOrder[kEmpty] = kEmpty;
  receive(SScOrderCardsOffered{kThird});
  EXPECT_THAT(ofEachSeat(place), ElementsAre(2, 3, 0));
  // A first player that is no seat makes the order start at the rival's seat.
  receive(SScOrderCardsOffered{99});
  EXPECT_THAT(ofEachSeat(place), ElementsAre(0, 1, 2));
}

TEST_F(TurnsOnBoard, OnlyTheOpeningTurnWaitsAndIsShorterForIt) {
  const SScTurnChange turn{.serverSeat = kRival, .state = TurnState::Throw, .seconds = 20};
  // The opening turn waits about three seconds before its clock starts, and these come off the 20,
  // which leaves 17.
  receive(turn);
  sleep(2900);
  EXPECT_EQ(panelOf(kRival).getFullTurnTime(), 0);
  sleep(200);
  EXPECT_EQ(panelOf(kRival).getFullTurnTime(), 17);

  // Once the owner of a turn has been announced, the same message starts the clock at once with
  // the full 20 seconds.
  receive(SScTurnOwner{.serverSeat = kRival, .turnsLeft = 12, .secondsLeft = 600});
  receive(turn);
  EXPECT_EQ(panelOf(kRival).getFullTurnTime(), 20);
}

TEST_F(TurnsOnBoard, OnlyMyOwnThrowUsesMyBoosterAndCountsMyDoubles) {
  myPlayer().diceBoosterCount = 1;
  // The rival goes first, because my own throw uses up the single booster and would hide a wrong
  // deduction.
  for (const int seat : {kRival, kMe}) {
    receive(SScDiceResult{.serverSeat = seat, .stepCount = 2, .steps{2, 2}, .isDouble = true, .boosterUsed = true});
    EXPECT_EQ(myPlayer().diceBoosterCount, seat == kMe ? 0 : 1);
    EXPECT_EQ(myPlayer().doublesInARow, seat == kMe ? 1 : 0);
  }
}

TEST_F(TurnsOnBoard, ABankruptPlayerRanksBehindOneWhoHasNothing) {
  for (const int seat : {kRival, kMe, kThird}) {
    pieceOf(seat).m_orderIndex = seat;
    panelOf(seat).setUseRanking(true);
  }
  stateOf(kMe).cash = 0;
  panelOf(kMe).setTotalAsset(0);
  receive(SScBankruptcy{kRival});
  sleep(2500);
  const auto rank = [](int seat) {
    // The rank is worked out by setRanking, so it is refreshed before it is read.
    panelOf(seat).setRanking();
    return panelOf(seat).getRank();
  };
  EXPECT_THAT(ofEachSeat(rank), ElementsAre(3, 2, 1));
}

}  // namespace
}  // namespace quenza
