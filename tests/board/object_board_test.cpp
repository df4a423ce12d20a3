/*
 * Checks how the board is built, how its panels follow the game's state and how its view moves.
 * Where creation depends on it, players are seated or a sprite file is changed before the board is
 * made; then depths, corners, panels and the clock are read. Touches and focus calls are checked
 * through the board's position and scale: they have to keep the screen covered, and the view
 * returns to kDefaultPosition and kBaseScale.
 */
#include "board/pieces/object_player.h"
#include "game/ui_hud.h"
#include "tests/support/board_stage.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

class BoardTest : public BoardStage {
 protected:
  static std::string panelText(std::string_view control) {
    return board().getPrizePanel()->getControl(control)->displayedText();
  }

  static void expectAt(Vec2 position, float scale) {
    EXPECT_NEAR(board().getPosition().x, position.x, 0.01);
    EXPECT_NEAR(board().getPosition().y, position.y, 0.01);
    EXPECT_NEAR(board().getScale(), scale, 0.001);
  }

  static bool coversScreen() {
    const Rect box = board().boundingBox();
    return box.origin.x < 0.01 && box.origin.y < 0.01 && box.origin.x + box.size.width > kWorldSize.width - 0.01 &&
           box.origin.y + box.size.height > kWorldSize.height - 0.01;
  }
};

TEST_F(BoardTest, OrdersSquaresAndPiecesInDepth) {
  openBoard();
  EXPECT_EQ(CObjectBoard::m_topPlayerZorder, 181);
  EXPECT_EQ(CObjectBoard::m_bottomPlayerZorder, 522);
  // Depth 0 is square 16 and depth 31 is square 0. Structure tags start at 201 and go up by ten
  // per depth, so square 17 at depth 2 has 201 + 2 * 10 = 221 and square 0 has 201 + 31 * 10 =
  // 511.
  for (const auto& [index, depth, structures, effects] :
       {std::array{0, 31, 511, 617}, {15, 1, 211, 105}, {16, 0, 201, 100}, {17, 2, 221, 110}, {31, 30, 501, 612}}) {
    SCOPED_TRACE(index);
    EXPECT_EQ(square(index).getZOrder(), depth);
    EXPECT_EQ(square(index).getStructTagBase(), structures);
    EXPECT_EQ(square(index).getEffectTagBase(), effects);
  }
}

TEST_F(BoardTest, IsNotMadeForAnUnknownMap) {
  seatPlayers(2);
  EXPECT_EQ(CObjectBoard::createBoard(9), nullptr);
}

TEST_F(BoardTest, IsNotMadeWithoutTheLayoutOfASquare) {
  renameInSpriteFile("GameBoardBlock", "nObjBlockRT", "nObjBlockXX");
  seatPlayers(2);
  EXPECT_EQ(CObjectBoard::createBoard(0), nullptr);
  // Squares made before the failure must not stay registered with the game.
  EXPECT_EQ(inGame().getObjectBlockCount(), 0);
}

TEST_F(BoardTest, CornersFollowThePlayOrder) {
  seatPlayers(4);
  const std::array order{2, 0, 3, 1};
  for (int place = 0; place < kMaxSeats; ++place) global().getEtcRoomInfo()->playOrder[place] = order[place];
  // Corners count on from the place of seat 0 and wrap round. Seat 0 has place 1, so seat 3 at
  // place 2 gets corner 1, and seat 2 at place 0 gets (0 - 1) mod 4 = 3.
  for (const auto& [seat, corner] : {std::pair{0, 0}, {3, 1}, {1, 2}, {2, 3}, {4, -1}, {-1, -1}}) {
    EXPECT_EQ(CObjectBoard::GetGamePositionByPNum(seat), corner) << seat;
  }
  seatPlayers(2, 1);
  EXPECT_EQ(CObjectBoard::GetGamePositionByPNum(1), 2);
}

TEST_F(BoardTest, AnEmptySeatHasAHiddenPieceAndNoPanel) {
  seatPlayers(2);
  openBoard();
  for (int seat = 0; seat < kMaxSeats; ++seat) {
    ASSERT_NE(inGame().getObjectPlayer(seat), nullptr);
    EXPECT_EQ(inGame().getObjectPlayer(seat)->getIsVisible(), seat < 2);
    EXPECT_EQ(board().getHud(seat) != nullptr, seat < 2);
  }
}

TEST_F(BoardTest, PanelsFollowMoneyUnlessASalaryIsOnItsWay) {
  openBoard();
  own(1, 1);
  player(1).state.cash = 700;
  player(2).state.cash = 900;
  // Seat 2's panel keeps the 1000 it opened with, although the record says 900, because a salary
  // is pending; seat 1's follows to 700.
  inGame().getObjectPlayer(2)->PLAYER_READY_SALARY_MONEY(&board(), {});
  sleep(700);
  EXPECT_EQ(board().getHud(1)->getAsset(), 700);
  EXPECT_EQ(board().getHud(1)->getTotalAsset(), 700 + square(1).getDefaultStructPrice(enPROPERTY_KIND::Land));
  EXPECT_EQ(board().getHud(2)->getAsset(), 1000);
  EXPECT_EQ(CObjectBoard::GetTotEstate(0), 0);  // an unowned square's owner field is 0 too
}

TEST_F(BoardTest, ThePanelStartsWithTheFirstPrizeAndItsClockStopsAtZero) {
  seatPlayers(3);
  global().getEtcRoomInfo()->prizeMoney = 7858;  // left by an earlier game
  openBoard();
  EXPECT_EQ(panelText("<text>money_text"), "3000");
  for (const auto& [seconds, shown] : {std::pair{120, "1:59"}, {606, "10:05"}, {11, "0:10"}, {0, "0:00"}}) {
    board().setSecondsLeft(seconds);
    sleep(1000);
    EXPECT_EQ(panelText("<_imgNum>time"), shown);
  }
}

TEST_F(BoardTest, ADragZoomsKeepsTheScreenCoveredAndSpringsBack) {
  openBoard();
  const Vec2 start{400, 240};
  touch(TouchPhase::Began, start);
  // A finger 20 away does not drag yet; 21 does, and the travel is counted from there. 20 further
  // puts the board at 400 + 1.8 * 20 = 436 and 10 further at 400 + 1.8 * 10 = 418, so the long
  // pull between them leaves nothing behind.
  touch(TouchPhase::Moved, start + Vec2{20, 0});
  EXPECT_FALSE(board().isDragging());
  touch(TouchPhase::Moved, start + Vec2{21, 0});
  touch(TouchPhase::Moved, start + Vec2{41, 0});
  expectAt({436, 230}, 0.85f);
  touch(TouchPhase::Moved, start + Vec2{390, 230});
  EXPECT_TRUE(coversScreen());
  touch(TouchPhase::Moved, start + Vec2{31, 0});
  expectAt({418, 230}, 1.2f);
  touch(TouchPhase::Ended, start);
  sleep(400);
  expectAt(CObjectBoard::kDefaultPosition, CObjectBoard::kBaseScale);
}

TEST_F(BoardTest, FocusShowsEverySquareWithoutUncoveringTheScreen) {
  openBoard();
  for (int index : {0, 4, 8, 16, 27}) {
    board().BOARD_BLOCK_FOCUS(0, &game(), index, 100, 120);
    sleep(200);
    EXPECT_TRUE(coversScreen()) << index;
    EXPECT_TRUE(Rect({}, kWorldSize).contains(board().convertToWorldSpace(square(index).getBlockCenterByBoard())));
  }
  board().BOARD_DEFAULT_FOCUS(0, &game());
  // A square that does not exist must not disturb the return to the default view.
  board().BOARD_BLOCK_FOCUS(0, &game(), 99, 2000, 120);
  sleep(800);
  expectAt(CObjectBoard::kDefaultPosition, CObjectBoard::kBaseScale);
}

}  // namespace
}  // namespace quenza
