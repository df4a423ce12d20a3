/*
 * Drives the panels of the players and reads back what they show: cash, rank, turn time, buttons
 * and marks. Much of it depends on time or on the kind of room, so the tests let frames pass
 * between a change and its check, and set the room before they open the board.
 */
#include "game/ui_hud.h"

#include "state/option.h"
#include "state/util.h"
#include "tests/board/connected_board.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

class Panels : public ConnectedBoard {
 protected:
  static CUIHud& panel(int seat) { return *board().getHud(seat); }
  static bool shows(int seat, std::string_view control) { return shown(panel(seat), control); }
};

TEST_F(Panels, CashCountsToItsNewValue) {
  openBoard();
  // The first frame covers a sixteenth of the gap, rounded up: 160 gives 10, 17 gives 2 and 5
  // gives 1.
  const std::tuple<int, int, int> cases[] = {
      {1000, 1160, 1010}, {1160, 1000, 1150}, {1000, 995, 999}, {1000, 1017, 1002}};
  for (const auto& [from, to, afterOneFrame] : cases) {
    panel(0).setHud("Me", from, from, 0, 1, false);
    panel(0).setAsset(myPlayer().state.cash = to);
    step();
    EXPECT_EQ(panel(0).getLayout()->getText("<text>asset"), cUtil::NumToKorAccountMoney(afterOneFrame));
    // Twenty more frames are enough for every row, as 160 in steps of 10 takes 16, and the count
    // must stop exactly at the target.
    step(20);
    EXPECT_EQ(panel(0).getLayout()->getText("<text>asset"), cUtil::NumToKorAccountMoney(to));
  }
}

TEST_F(Panels, RanksGoByTotalThenPlayOrderAndPutTheBankruptLast) {
  openBoard();
  const int totals[] = {500, 900, 500, 700};
  // Seat 1 has the highest total but is bankrupt and comes last. Seats 0 and 2 tie at 500, and
  // seat 2 wins the tie because its order index is 1 against 3.
  const int ranks[] = {3, 4, 2, 1};
  piece(1).m_bBankrupt = true;
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    piece(seat).m_orderIndex = 3 - seat;
    panel(seat).setTotalAsset(totals[seat]);
    panel(seat).setUseRanking(true);
  }
  // A separate loop, since a rank depends on the other panels and needs all their totals in place
  // first.
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    panel(seat).setRanking();
    EXPECT_EQ(panel(seat).getRank(), ranks[seat]);
    EXPECT_EQ(panel(seat).getTurnOrderNum(), 4 - seat);
    EXPECT_EQ(shows(seat, "<scene>1stLight"), ranks[seat] == 1);
  }
}

TEST_F(Panels, TheTimeBarSpansTheTurn) {
  openBoard();
  const CCVxSprite& bar = *panel(1).getLayout()->sprite("<scene>timeBar");
  panel(1).setTurn(10);
  sleep(4000);
  // Four of ten seconds have passed, so the bar stands at 0.4 and six seconds remain.
  EXPECT_NEAR(bar.aniGetProgressRatio(), 0.4, 0.01);
  EXPECT_NEAR(panel(1).getRemainingTurnTime(), 6, 0.05);
  EXPECT_TRUE(bar.getIsVisible() && bar.getOpacity() == kOpaque);
  // A pause freezes the bar where it is and keeps the turn colour on; only the end of the turn
  // removes the colour.
  panel(1).setTurn(CUIHud::kTurnPaused);
  sleep(1000);
  EXPECT_NEAR(bar.aniGetProgressRatio(), 0.4, 0.01);
  EXPECT_TRUE(shows(1, "<scene>hudTurnColor"));
  panel(1).setTurn(CUIHud::kTurnOver);
  EXPECT_FALSE(shows(1, "<scene>hudTurnColor"));
}

TEST_F(Panels, TheRoomDecidesButtonsAndMarks) {
  global().getRoomInfo()->gameType = GameType::Computer;
  openBoard();
  panel(1).setAutoPlayer(AutoPlayMode::On);
  EXPECT_TRUE(shows(0, "<btn>stop"));
  EXPECT_FALSE(shows(0, "<btn>chatting") || shows(0, "<btn>emoticon") || shows(1, "<layer>autoIcon"));

  global().getRoomInfo()->gameType = GameType::Team;
  // Seats 0 and 2 become red and seats 1 and 3 blue. This has to happen before the board is opened
  // again for the panels to show it.
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    player(seat).state.team = seat % 2 ? Team::Blue : Team::Red;
    player(seat).state.teamColor = 1 + seat % 2;
    player(seat).user.character.grade = seat + 1;
  }
  openBoard(1);
  EXPECT_EQ(global().getOption()->getSpaceMapGuideCount(), 1);
  EXPECT_TRUE(shows(0, "<btn>blackhole") && shows(0, "<scene>team_red") && shows(1, "<scene>team_blue"));
  EXPECT_FALSE(shows(0, "<btn>stop") || shows(0, "<scene>team_blue"));

  panel(0).setTurn(10);
  panel(0).setExitBtnVisible(true);
  panel(1).setAutoPlayer(AutoPlayMode::On);
  panel(1).playEffectSalaryBooster();
  panel(2).viewLuckyitemEffect(41);
  panel(3).setSelectArrowVisible(true);
  board().BOARD_ALARM_CHAT(0, nullptr, 0, "Good luck, everyone!");
  // At 0.9 seconds the effects are still on screen, and after 3.4 seconds they must have gone by
  // themselves.
  sleep(900);
  shot("panels/marks");
  EXPECT_TRUE(shows(1, "<scene>item_salary") && shows(2, "<_text>itemname"));
  sleep(2500);
  EXPECT_FALSE(shows(1, "<scene>item_salary") || shows(2, "<_text>itemname"));
}

TEST_F(Panels, TappingMyPanelEndsAutoPlayOnceTheGameHasStarted) {
  openBoard();
  // Auto play is on in both rounds, so the only difference between them is whether the game has
  // started.
  myPlayer().state.autoPlay = AutoPlayMode::On;
  for (const bool started : {false, true}) {
    board().setGameStarted(started);
    tap(shown(panel(0), "<_btn>back"));
    // The first round must send nothing, so the single request counted in the second belongs to
    // its own tap.
    EXPECT_EQ(sent<CCS_AUTOPLAY>().size(), started ? 1u : 0u);
  }
}

}  // namespace
}  // namespace quenza
