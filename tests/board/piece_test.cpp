/*
 * Checks the players' pieces on a board whose messages to the server can be read back: moves, the
 * salary, shared squares, buffs, balloons, turn marks and activities. put sets the server's
 * position and refreshes the piece; PLAYER_ calls then move or mark it after a delay in
 * milliseconds, given first. A move ends with CCS_DONE_MOVE_PLAYER, and several tests hang on it
 * being sent exactly once. A piece's place, size and lean also depend on who shares its square, so
 * some tests first put the others elsewhere.
 */
#include "board/bubbles.h"
#include "game/ui_hud.h"
#include "tests/board/connected_board.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

class Pieces : public ConnectedBoard {
 protected:
  // Leaves m_curPos to refresh, which brings the piece to the new square; the test of moves that
  // had to wait relies on that.
  static void put(int seat, int index) {
    piece(seat).m_syncPos = piece(seat).m_destPos = index;
    piece(seat).refresh();
  }

  // Steps until the move is acknowledged.
  int millisecondsToArrive() {
    int elapsed = 0;
    // sent hands over the messages and forgets them, so the loop consumes the acknowledgement and
    // a later call finds only new ones. The limit of 5000 is far above the 2000 of the longest
    // move below.
    for (; elapsed < 5000 && sent<CCS_DONE_MOVE_PLAYER>().empty(); elapsed += kFrameMs) step();
    return elapsed;
  }

  static float offsetOn(int seat, int index) {
    return piece(seat).getPosition().distanceTo(square(index).getBlockCenterByBoard());
  }

  static std::string activityOf(int seat) {
    const CCVxSprite& sprite = *piece(seat).getMainSprite();
    return sprite.getMultiSceneName(sprite.getIndex());
  }
};

TEST_F(Pieces, MovesTakeTheirTimeAndAreAcknowledgedOnce) {
  openBoard();
  // The others wait on square 12, which is no target below, because a shared square would shrink
  // the piece and spoil the expected scale of 1.
  for (int seat = 1; seat < kMaxSeats; ++seat) put(seat, 12);
  const auto walk = [](int to, bool forced = false, bool reverse = false) {
    return [=] { piece(0).PLAYER_MOVE(0, nullptr, to, forced, reverse); };
  };
  const auto carry = [](int to, int kind) { return [=] { piece(0).PLAYER_FORCEMOVE(0, nullptr, to, kind); }; };
  // Each row is from, to, expected milliseconds and the call. A longer walk is faster per square:
  // 4 squares take 800 (200 each), 5 take 750 (150 each) and 10 take 1000 (100 each). Passing
  // square 0 without stopping adds 200: 30 to 2 is 4 squares and 1000, 1 back to 30 is 3 squares
  // and 800, but 30 to 0 is 2 squares and 400. A forced walk does 10 squares in 500.
  const std::tuple<int, int, int, std::function<void()>> cases[] = {
      {0, 4, 800, walk(4)},
      {4, 9, 750, walk(9)},
      {9, 19, 1000, walk(19)},
      {30, 2, 1000, walk(2)},
      {30, 0, 400, walk(0)},
      {1, 30, 800, walk(30, false, true)},
      {28, 6, 500, walk(6, true)},
      {5, 5, 0, walk(5)},
      {5, 20, 2000, carry(20, CObjectPlayer::kWarp)},
      {20, 3, 1000, carry(3, CObjectPlayer::kFly)},
  };
  for (const auto& [from, to, milliseconds, start] : cases) {
    SCOPED_TRACE(testing::Message() << from << " to " << to);
    put(0, from);
    start();
    EXPECT_NEAR(millisecondsToArrive(), milliseconds, 3 * kFrameMs);
    sleep(500);
    EXPECT_TRUE(sent<CCS_DONE_MOVE_PLAYER>().empty());
    EXPECT_EQ(piece(0).m_curPos, to);
    EXPECT_LT(offsetOn(0, to), 0.01f);
    EXPECT_NEAR(piece(0).getScale(), 1, 0.001);
    if (from == to) continue;
    EXPECT_EQ(piece(0).getZOrder(),
              to >= 8 && to <= 24 ? CObjectBoard::m_topPlayerZorder : CObjectBoard::m_bottomPlayerZorder);
  }
}

TEST_F(Pieces, AWalkSurvivesADragAndRefusesSquaresOffTheBoard) {
  openBoard();
  piece(0).PLAYER_MOVE(0, nullptr, 7, false, false);
  // Squares run from 0 to 31, so -1 and 32 are the nearest wrong targets at both ends. They are
  // given in mid-walk, and must neither stop the walk to 7 nor add an acknowledgement.
  for (const int target : {-1, 32}) {
    piece(0).PLAYER_MOVE(0, nullptr, target, false, false);
    piece(0).PLAYER_FORCEMOVE(0, nullptr, target, CObjectPlayer::kFly);
  }
  drag({400, 300}, {480, 300}, 400);
  sleep(2000);
  EXPECT_EQ(sent<CCS_DONE_MOVE_PLAYER>().size(), 1u);
  EXPECT_EQ(piece(0).m_curPos, 7);
  EXPECT_FLOAT_EQ(board().getScale(), CObjectBoard::kBaseScale);
}

TEST_F(Pieces, EveryKindOfMoveEndsOnceWhileAFingerHoldsTheBoard) {
  openBoard();
  const std::tuple<int, int, std::function<void()>> cases[] = {
      {29, 3, [] { piece(0).PLAYER_MOVE(0, nullptr, 3, false, false); }},
      {2, 28, [] { piece(0).PLAYER_MOVE(0, nullptr, 28, false, true); }},
      {5, 20, [] { piece(0).PLAYER_FORCEMOVE(0, nullptr, 20, CObjectPlayer::kWarp); }},
  };
  for (const auto& [from, to, start] : cases) {
    put(0, from);
    start();
    // The finger stays down for 2400, longer than the longest move here, the warp of 2000, so each
    // move has to end during the drag.
    drag({400, 300}, {480, 300}, 2400);
    sleep(1000);
    EXPECT_EQ(sent<CCS_DONE_MOVE_PLAYER>().size(), 1u) << to;
    EXPECT_LT(offsetOn(0, to), 0.01f) << to;
  }
}

TEST_F(Pieces, TheSalaryIsPaidOnTheWayPastTheStart) {
  openBoard();
  put(0, 28);
  SScUserMoneyState money{};
  money.salary = 321;
  piece(0).PLAYER_READY_SALARY_MONEY(nullptr, money);
  piece(0).PLAYER_MOVE(0, nullptr, 2, false, false);
  sleep(300);
  EXPECT_TRUE(piece(0).isSalaryPending());
  sleep(700);
  EXPECT_FALSE(piece(0).isSalaryPending());
  bool paid = false;
  board().forEachInTree([&paid](Node& node) { paid = paid || node.displayedText() == "321"; });
  EXPECT_TRUE(paid);

  piece(0).PLAYER_READY_SALARY_MONEY(nullptr, money);
  // This move from 2 to 8 does not pass the start, yet it has to settle the pending salary at
  // once.
  piece(0).PLAYER_FORCEMOVE(0, nullptr, 8, 0);
  EXPECT_FALSE(piece(0).isSalaryPending()) << "the panel would wait for it";
}

TEST_F(Pieces, PiecesOnOneSquareStandSideBySide) {
  const auto expectSideBySide = [](int index, const char* when) {
    // The shifts belong to seats 0 to 3, so seat 3 stands furthest left at -20. m_pPan has to be
    // moved along with the piece.
    const float shifts[] = {0, -10, 10, -20};
    for (int seat = 0; seat < kMaxSeats; ++seat) {
      const Vec2 place = square(index).getBlockCenterByBoard() + Vec2{shifts[seat], 0};
      EXPECT_LT(piece(seat).getPosition().distanceTo(place), 0.01f) << when << ", seat " << seat;
      EXPECT_LT(piece(seat).m_pPan->getPosition().distanceTo(place), 0.01f) << when << ", seat " << seat;
    }
  };
  openBoard();
  expectSideBySide(0, "at the start");

  for (int seat = 0; seat < kMaxSeats; ++seat) piece(seat).PLAYER_MOVE(0, nullptr, 3, true, false);
  sleep(300);
  expectSideBySide(3, "after a walk");

  square(3).BLOCK_SELECT_OLYMPIC(0, nullptr);
  sleep(400);
  square(3).BLOCK_IDLE(0, nullptr);
  sleep(400);
  expectSideBySide(3, "after the square has settled");

  for (int seat = 0; seat < kMaxSeats; ++seat) piece(seat).PLAYER_FORCEMOVE(0, nullptr, 8, seat % 2);
  sleep(2500);
  expectSideBySide(8, "after a forced move");
}

TEST_F(Pieces, ACrowdFansOutWithMyPieceInFrontAndALonePieceStandsUpright) {
  const auto lean = [](int seat) { return piece(seat).getMainSprite()->getRotation(); };
  // Among children of equal depth a later one is drawn over the earlier ones, so a greater index
  // means further in front.
  const auto drawnAt = [](int seat) {
    const auto& children = board().getChildren();
    return std::ranges::find_if(children, [seat](Node* child) { return child == &piece(seat); }) - children.begin();
  };
  openBoard();
  sleep(300);
  shot("pieces/four_on_a_square");
  // The lean follows the side-by-side shifts: seat 3 furthest left, then 1, 0 and 2.
  EXPECT_TRUE(lean(3) < lean(1) && lean(1) < lean(0) && lean(0) < lean(2));
  EXPECT_LT(piece(0).getScale(), 0.9);
  EXPECT_GT(drawnAt(0), std::max({drawnAt(1), drawnAt(2), drawnAt(3)}));

  for (const auto& [seat, target] : {std::pair{0, 3}, {1, 3}, {2, 5}})
    piece(seat).PLAYER_MOVE(0, nullptr, target, true, false);
  sleep(1500);
  shot("pieces/two_on_a_square");
  EXPECT_LT(lean(1), lean(0));
  EXPECT_GT(drawnAt(0), drawnAt(1));
  EXPECT_EQ(lean(2), 0);
  EXPECT_EQ(lean(3), 0);
  EXPECT_EQ(piece(3).getScale(), 1);
}

TEST_F(Pieces, ARefreshInMidWarpLeavesAWholePieceWithItsOwnBuffs) {
  openBoard();
  const int bare = piece(1).getChildrenCount();
  piece(1).PLAYER_ADD_MOVEX2_EFFECT(0, nullptr);
  piece(1).PLAYER_FORCEMOVE(0, nullptr, 20, CObjectPlayer::kWarp);
  sleep(1400);
  // The doubled move was added by a call alone and is not in the record, so the refresh drops it;
  // the two buffs set here account for the bare + 2 children.
  player(1).state.buffs.moveReverse = player(1).state.buffs.ripOffPrice = true;
  put(1, 11);
  sleep(1000);
  EXPECT_EQ(piece(1).getScale(), 1);
  EXPECT_TRUE(piece(1).m_pPan->getIsVisible());
  EXPECT_EQ(piece(1).m_pPan->getPosition(), piece(1).getPosition());
  EXPECT_EQ(piece(1).getChildrenCount(), bare + 2);
}

TEST_F(Pieces, AMoveThatHadToWaitIsLeftOutOnceTheServerHasToldALaterOne) {
  openBoard();
  put(1, 5);
  // The server's position is 9 while two moves to 9 wait 500 and 700. By the time they come due
  // put has made it 11, and a move to a square the server has left behind must not run.
  piece(1).m_syncPos = 9;
  piece(1).PLAYER_MOVE(500, nullptr, 9, true, false);
  piece(1).PLAYER_FORCEMOVE(700, nullptr, 9, CObjectPlayer::kFly);
  sleep(300);
  put(1, 11);  // as after an absence
  sleep(2000);
  EXPECT_EQ(piece(1).m_curPos, 11);
}

TEST_F(Pieces, OnlyAnUntimedBalloonCanBeDeleted) {
  openBoard();
  // The delete comes at 2000. It removes the untimed balloon at once, but the timed one stays
  // until its own 2500 are over, which the check at 2600 covers.
  for (const int durationMs : {0, 2500}) {
    piece(1).PLAYER_ALARM(0, nullptr, Bubble::Building, durationMs);
    sleep(2000);
    piece(1).PLAYER_DELETE_ALARM(0, nullptr);
    EXPECT_EQ(shown(board(), "<text>body") != nullptr, durationMs > 0);
    sleep(600);
    EXPECT_FALSE(shown(board(), "<text>body"));
  }
}

TEST_F(Pieces, ABalloonFollowsItsPieceAndHidesWithIt) {
  openBoard();
  const auto balloonFromPiece = [] {
    return shown(board(), "<text>body")->worldBoundingBox().center() - piece(1).convertToWorldSpace({});
  };
  piece(1).PLAYER_MOVE(0, nullptr, 5, false, false);
  piece(1).PLAYER_ALARM(0, nullptr, Bubble::Building, 0);
  sleep(1500);
  const Vec2 afterTheWalk = balloonFromPiece();
  // A balloon opened on the standing piece gives the offset that the one which travelled along
  // must have.
  piece(1).PLAYER_ALARM(0, nullptr, Bubble::Building, 0);
  sleep(500);
  EXPECT_LT(afterTheWalk.distanceTo(balloonFromPiece()), 0.01f);

  piece(1).PLAYER_BANKRUPT_END(0, nullptr);
  sleep(600);
  EXPECT_FALSE(shown(board(), "<text>body"));
}

TEST_F(Pieces, NoPanelHidesABalloonOnAnySquare) {
  seatPlayers(4);
  openBoard();
  for (int index = 0; index < inGame().getObjectBlockCount(); ++index) {
    piece(1).m_syncPos = index;
    piece(1).refresh();
    piece(1).PLAYER_ALARM(0, nullptr, Bubble::ConsideringTakeover, 0);
    sleep(500);
    const Rect text = shown(board(), "<text>body")->worldBoundingBox();
    const Rect body = shown(board(), "<scene>resize")->worldBoundingBox();
    EXPECT_TRUE(body.minX() > 0 && body.maxX() < kWorldSize.width) << "square " << index;
    for (int seat = 0; seat < kMaxSeats; ++seat) {
      const Rect panel = board().getHud(seat)->getLayout()->getControl("<scene>base")->worldBoundingBox();
      EXPECT_FALSE(text.intersects(panel)) << "square " << index << ", seat " << seat;
      const Rect tab = board().getHud(seat)->getLayout()->getControl("<scene>timeBar")->worldBoundingBox();
      // A time tab is let off when its lower edge is below the middle of the screen; only tabs
      // wholly in the upper half must stay clear of the text.
      EXPECT_TRUE(tab.minY() < kWorldCenter.y || !text.intersects(tab)) << "square " << index << ", seat " << seat;
    }
    if (index == 13) shot("pieces/hanging_balloon");
  }
}

TEST_F(Pieces, TheTurnsArrowIsOnTheScreenOnEverySquare) {
  openBoard();
  for (int index = 0; index < inGame().getObjectBlockCount(); ++index) {
    put(1, index);
    piece(1).PLAYER_ACTIVE(0, nullptr);
    sleep(100);
    int arrows = 0;
    for (Node* child : piece(1).getChildren()) {
      const auto* mark = dynamic_cast<CCVxSprite*>(child);
      if (!mark || !mark->getMultiSceneName(mark->getIndex()).starts_with("upper")) continue;
      ++arrows;
      EXPECT_LT(mark->convertToWorldSpace({0, 10}).y, kWorldSize.height) << "square " << index;
    }
    // Each pass calls PLAYER_ACTIVE again on the same piece, so an arrow that was added instead of
    // replaced would make this more than 1.
    EXPECT_EQ(arrows, 1);
  }
}

TEST_F(Pieces, ActivitiesKeepTheTurnsFadeAndBankruptcyIsFinal) {
  openBoard();
  piece(2).PLAYER_DEACTIVE(0, nullptr);
  sleep(500);
  piece(2).PLAYER_ACTIVE(0, nullptr);
  piece(2).PLAYER_ACTIVITY_DICE(0, nullptr);
  // The dice activity lasts about 3000: it is still on at 2900 and has given way to idle at 3100.
  sleep(2900);
  EXPECT_EQ(activityOf(2), "activity_Dice");
  EXPECT_EQ(piece(2).getMainSprite()->getOpacity(), kOpaque);
  sleep(200);
  EXPECT_EQ(activityOf(2), "activity_Idle");

  piece(2).PLAYER_BANKRUPT(0, nullptr);
  piece(2).PLAYER_DEACTIVE(0, nullptr);
  // PLAYER_DEACTIVE has no effect after bankruptcy, and the refresh further down must not bring
  // the piece back.
  EXPECT_TRUE(piece(2).getActive());
  sleep(3200);
  piece(2).refresh();
  EXPECT_FALSE(piece(2).getIsVisible() || piece(2).m_pPan->getIsVisible());
}

TEST_F(Pieces, ATopCardsTrailIsClearedAway) {
  stCHARINFO& card = player(1).user.character;
  card.grade = 4;
  card.experience =
      itemCatalogue().GetCharacterTypeMaxLevelExp(card.grade, global().GetItemInfo(card.cardItemId)->characterRow);
  openBoard();
  put(0, 8), put(1, 17), put(2, 28), put(3, 4);
  sleep(2000);
  const auto visible = [] {
    // Counts by opacity, not by number of children, so trail sprites that stay in the tree but
    // have faded pass as gone.
    return std::ranges::count_if(board().getChildren(), [](Node* n) { return n->getOpacity() > 0; });
  };
  const auto atRest = visible();
  piece(1).PLAYER_MOVE(0, nullptr, 23, false, false);
  sleep(600);
  EXPECT_GT(visible(), atRest + 10);
  sleep(1500);
  EXPECT_EQ(visible(), atRest);

  piece(0).PLAYER_ISLAND_ALARM(0, nullptr, 3);
  piece(1).PLAYER_MOVE(0, nullptr, 16, false, true);
  piece(2).PLAYER_ACTIVE(0, nullptr);
  piece(2).PLAYER_ADD_MOVEX2_EFFECT(0, nullptr);
  piece(2).PLAYER_ADD_RIPOFF_PRICE_EFFECT(0, nullptr);
  piece(2).PLAYER_ADD_MOVE_REVERSE_EFFECT(0, nullptr);
  piece(3).PLAYER_ALARM(0, nullptr, Bubble::Building, 0);
  sleep(700);
  shot("pieces/marks");
  piece(0).PLAYER_ESCAPE_ISLAND_ALARM(0, nullptr, true);
  piece(1).PLAYER_ACTIVITY_LOSE(0, nullptr);
  piece(2).PLAYER_BANKRUPT(0, nullptr);
  piece(3).PLAYER_DELETE_ALARM(0, nullptr);
  piece(3).PLAYER_ACTIVITY_WIN(0, nullptr);
  sleep(900);
  shot("pieces/endings");
}

TEST_F(Pieces, EveryCharacterAndSkinHasAPieceAndAFace) {
  openBoard();
  board().setIsVisible(false);
  int place = 0;
  for (const auto& [id, item] : itemCatalogue().items()) {
    if (item.type != ItemType::CharacterCard && item.type != ItemType::Skin) continue;
    myUser().character.skinItemId = id;
    CObjectPlayer* made = add(CObjectPlayer::createPlayer(&item, place % 6, 0));
    ASSERT_TRUE(made && made->getMainSprite()) << id;
    // place is raised inside the getFaceSpr call below, so the position has to be worked out
    // before that. Eight pieces fill a row; the ninth starts again at x 30, 110 lower.
    made->setPosition(30.0f + 96 * (place % 8), 290.0f - 110 * (place / 8));
    CCVxSprite* face = made->getFaceSpr({40, 44}, place++ % 2 ? "hud_L" : "hud_R");
    ASSERT_TRUE(face) << id;
    face->setPosition(30, 0);
    made->addChild(face);
  }
  shot("pieces/cast");
}

}  // namespace
}  // namespace quenza
