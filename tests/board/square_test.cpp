/*
 * Checks the squares: how touches pick them, how states dim or raise them, what prices they give,
 * and which structures, labels, statuses and passing effects they show. Many tests write a
 * square's record directly and then sleep, because the square looks at its record now and then and
 * draws the difference; others call a BLOCK_ method, which takes a delay first. What is visible is
 * read as one text of scene names and labels gathered from the node tree. A completed pick returns
 * all squares to Idle, which several tests use as the sign that an answer was taken.
 */
#include <set>

#include "board/bubbles.h"
#include "board/object_block.h"
#include "board/pieces/object_player.h"
#include "rules/ability.h"
#include "rules/collection_records.h"
#include "rules/rgn_info.h"
#include "tests/support/board_stage.h"
#include "tests/support/log_capture.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;

constexpr int kNearCity = 5;
constexpr int kFarCity = 19;
constexpr int kResort = 4;
constexpr int kIsland = 8;
constexpr int kOlympics = 16;
constexpr int kTour = 24;
constexpr int kTax = 30;
constexpr int kStatusMs = 220;  // one look of a square at its record

class SquareTest : public BoardStage {
 protected:
  static stSTRUCT_INFO& record(int index) { return square(index).getStructInfo(); }

  // The names of the multi-scenes and the texts that can be seen under a node, each followed by a blank.
  static std::string shown(Node& root) {
    std::string all;
    root.forEachInTree([&all](Node& node) {
      // A node that is hidden through a parent or fully transparent does not count, so an effect
      // that has faded is gone for these tests even if it is still in the tree.
      if (!node.isVisibleInTree() || node.getOpacity() == 0) return;
      const auto* sprite = dynamic_cast<CCVxSprite*>(&node);
      const bool animated = sprite && sprite->getDrawingType() == CCVxSprite::DrawingType::MultiScene;
      const std::string name = animated ? sprite->getMultiSceneName(sprite->getIndex()) : node.displayedText();
      if (!name.empty()) all += name + " ";
    });
    return all;
  }
  // The same for a square, with the labels that lie over it on the board.
  std::string shownOn(CObjectBlock& square) {
    std::string all = shown(square);
    for (Node* child : board().getChildren()) {
      // Labels hang on the board at the square's own position, so they are found by depth and
      // position rather than as children of the square.
      const bool holdsLabels = child->getZOrder() == CObjectBoard::kLabelDepth;
      if (holdsLabels && child->getPosition() == square.getPosition()) all += shown(*child);
    }
    return all;
  }
  // The blanks on both sides make the match a whole name, so Hotel_keep_2 is not found in a longer
  // name that begins with it. Texts of several words work as well.
  bool shows(const std::string& name) { return (" " + shown(board())).find(" " + name + " ") != std::string::npos; }

  static Color3 colourOf(std::string_view animation) {
    Color3 colour;
    board().forEachInTree([&](Node& node) {
      const auto* sprite = dynamic_cast<CCVxSprite*>(&node);
      if (!sprite || sprite->getDrawingType() != CCVxSprite::DrawingType::MultiScene) return;
      if (sprite->getMultiSceneName(sprite->getIndex()) == animation) colour = sprite->getColor();
    });
    return colour;
  }

  static Vec2 middleOf(int index) {
    return square(index).convertToWorldSpace(square(index).getMainSprite()->getContentSize().center());
  }

  static std::set<int> squaresIn(SquareState state) {
    std::set<int> indexes;
    for (const CObjectBlock* each : inGame().squares()) {
      if (each->isInState(state)) indexes.insert(each->getIndex());
    }
    return indexes;
  }

  // Changes the piece's numbers only and does not refresh it, so this call by itself does not move
  // the piece on the screen.
  static void standOn(int index) {
    CObjectPlayer* piece = inGame().getObjectPlayer(kMySeat);
    piece->m_curPos = piece->m_syncPos = index;
  }
};

TEST_F(SquareTest, ATapInTheMiddleOfASquarePicksItOnEveryMapAndAtAnyZoom) {
  for (int map = 0; map < kMapKindCount; ++map) {
    openBoard(map);
    for (int index = 0; index < inGame().getObjectBlockCount(); ++index) {
      for (const float scale : {CObjectBoard::kBaseScale, 1.2f}) {
        board().setScale(scale);
        board().setPosition(CObjectBoard::kDefaultPosition);
        // At 1.2 a square could lie off the screen, so the board is shifted until the square's
        // middle is at the world's centre. Scale and default position must be set before, since
        // middleOf measures in world space.
        if (scale > 1) board().setPosition(board().getPosition() + kWorldCenter - middleOf(index));
        for (CObjectBlock* each : inGame().squares()) each->BLOCK_SELECT_CHANCECARD_ATTACK(0, nullptr, 0, 11);
        sleep(500);
        tap(middleOf(index));
        ASSERT_TRUE(CObjectBlock::m_AttackFlag) << "map " << map << ", square " << index << ", scale " << scale;
        ASSERT_EQ(CObjectBlock::m_TargetRgnNum, index) << "map " << map << ", scale " << scale;
      }
    }
  }
}

TEST_F(SquareTest, ATouchThatEndsOnAnotherSquareOrOnADimmedOnePicksNothing) {
  openBoard();
  CObjectBlock::changeStateOfAll(SquareState::OlympicPick);
  square(7).BLOCK_DONT_TOUCH_ME(0, nullptr);
  sleep(500);
  touch(TouchPhase::Began, middleOf(5));
  touch(TouchPhase::Ended, middleOf(6));
  tap(middleOf(7));
  // An accepted pick would have set all squares to Idle, so none idle means that neither touch was
  // taken.
  EXPECT_EQ(squaresIn(SquareState::Idle).size(), 0u);
}

TEST_F(SquareTest, OnlyATapOnTheOpenQuestionAnswersIt) {
  openBoard();
  touch(TouchPhase::Began, middleOf(5));
  CObjectBlock::changeStateOfAll(SquareState::OlympicPick);
  touch(TouchPhase::Ended, middleOf(5));
  EXPECT_EQ(squaresIn(SquareState::Idle).size(), 0u) << "the finger was there before the question";

  sleep(500);
  touch(TouchPhase::Began, middleOf(5));
  // 30 is beyond the distance of 20 that a finger may stray without dragging, and coming back to
  // the start does not turn the drag into a tap again.
  touch(TouchPhase::Moved, middleOf(5) + Vec2{30, 0});
  EXPECT_TRUE(board().isDragging());
  touch(TouchPhase::Moved, middleOf(5));
  touch(TouchPhase::Ended, middleOf(5));
  EXPECT_EQ(squaresIn(SquareState::Idle).size(), 0u) << "the player looked around";
  sleep(500);
  tap(middleOf(5));
  EXPECT_EQ(squaresIn(SquareState::Idle).size(), 32u);
}

TEST_F(SquareTest, ADimmedSquareDimsThePieceOnItUntilThePickEnds) {
  openBoard();
  const Node& figure = *inGame().getObjectPlayer(1)->getMainSprite();
  square(0).BLOCK_DONT_TOUCH_ME(0, nullptr);
  sleep(300);
  EXPECT_EQ(figure.getColor(), Color3(128, 128, 128));
  square(0).BLOCK_IDLE(0, nullptr);
  sleep(300);
  EXPECT_EQ(figure.getColor(), kNoTint);
}

TEST_F(SquareTest, AnExchangeOffersOnlyEnemyCitiesWithoutALandmark) {
  openBoard();
  own(1, 0);
  own(3, 0);
  own(5, 1);
  own(6, 2, {Land, Landmark});
  square(1).BLOCK_SELECT_CHANCECARD_CHANGECITY(0, nullptr, 0, 12);
  square(1).clickBlock();
  // Squares 1 and 3 are mine, 6 has a landmark and the rest have no owner, so 5 alone is offered
  // and the other 31 are dimmed, the one already chosen among them.
  EXPECT_EQ(squaresIn(SquareState::ExchangeOtherPick), std::set{5});
  EXPECT_EQ(squaresIn(SquareState::Dimmed).size(), 31u);

  square(5).clickBlock();
  EXPECT_EQ(std::tuple(CObjectBlock::m_MyRgnNum, CObjectBlock::m_TargetRgnNum, CObjectBlock::m_targetServerPNum),
            std::tuple(1, 5, 1));
  EXPECT_EQ(squaresIn(SquareState::Idle).size(), 32u);
}

TEST_F(SquareTest, ASquareForSaleRisesWithItsHotelAndSettlesUnmarked) {
  openBoard();
  own(kNearCity, 0, {Land, Hotel});
  CObjectBlock& city = square(kNearCity);
  // Structures are children of the board, not of the square, and are found by tag. The hotel is
  // the base + 3, and has to be raised together with the square.
  const Node* hotel = board().getChildByTag(city.getStructTagBase() + 3);
  const auto heights = [&] { return Vec2{city.getPosition().y, hotel->getPosition().y}; };
  const Vec2 rest = heights();

  city.changeState(SquareState::ForSale);
  // Entering the state a second time must not raise the square again: the check below expects 10,
  // not 20.
  city.changeState(SquareState::ForSale);
  tap(middleOf(kNearCity));
  sleep(800);
  EXPECT_EQ(heights(), rest + Vec2(10, 10));
  EXPECT_TRUE(city.isMarkedForSale());
  EXPECT_TRUE(shows("Sell") && shows(std::to_string(city.getBlockRealSellPrice())));

  city.BLOCK_IDLE(0, nullptr);
  sleep(500);
  EXPECT_EQ(heights(), rest);
  EXPECT_FALSE(city.isMarkedForSale() || shows("Sell"));
}

TEST_F(SquareTest, BuildingTakesMyDiscountAndSellingTheOwnersBonus) {
  openBoard();
  own(kFarCity, 1, {Land, Hotel});
  const CObjectBlock& city = square(kFarCity);
  const int64_t listPrice = city.getDefaultStructPrice(Hotel);
  const int64_t plainSale = city.getBlockRealSellPrice();
  const auto give = [](int seat, Ability ability, int points) {
    player(seat).user.character.abilities[static_cast<int>(ability)] = points;
  };

  give(kMySeat, Ability::BuildDiscount, 200);
  give(kMySeat, Ability::FeeDiscount, 200);
  // Building uses my own abilities and selling those of the owner, seat 1, so my fee discount must
  // leave the sale price alone. GetApplyAbility gives per mille: at 100, a list price of 2000
  // would become 2000 - 2000 * 100 / 1000 = 1800.
  const int perMille = CObjectBoard::GetApplyAbility(Ability::BuildDiscount, kMySeat);
  ASSERT_GT(perMille, 0);
  EXPECT_EQ(city.getRealStructPrice(Hotel), listPrice - listPrice * perMille / 1000);
  EXPECT_EQ(city.getBlockRealSellPrice(), plainSale);
  give(1, Ability::FeeDiscount, 200);
  EXPECT_GT(city.getBlockRealSellPrice(), plainSale);
}

TEST_F(SquareTest, StructuresComeAndGoInTheirColoursVariant) {
  openBoard();
  CObjectBlock& city = square(kFarCity);
  own(kFarCity, 2);
  city.BLOCK_BUILD_HOTEL(100, nullptr, 2, StructMode::Normal);
  sleep(200);
  EXPECT_TRUE(shows("Hotel_start_2"));
  sleep(600);
  EXPECT_TRUE(shows("Hotel_keep_2"));
  // Square 19 is one of 8 to 24, whose pieces stand at the top depth, so the hotel has to lie
  // below that depth to be drawn behind them.
  EXPECT_LT(board().getChildByTag(city.getStructTagBase() + 3)->getZOrder(), CObjectBoard::m_topPlayerZorder);

  city.BLOCK_UPDATE_STRUCT_COLOR(0, nullptr, 5);
  EXPECT_TRUE(shows("Hotel_keep_5"));
  // The hotel is put back silently before each way of going, as the one before it has removed the
  // sprite.
  for (auto [mode, scene] : {std::pair{StructMode::Replaced, "Hotel_end_5"},
                             {StructMode::Slow, "Hotel_release_5"},
                             {StructMode::Abducted, "UFO_1"}}) {
    city.BLOCK_BUILD_HOTEL(0, nullptr, 5, StructMode::Silent);
    city.BLOCK_DESTROY_HOTEL(0, nullptr, 5, mode);
    EXPECT_TRUE(shows(scene)) << scene;
    sleep(3000);
    EXPECT_FALSE(board().getChildByTag(city.getStructTagBase() + 3)) << scene;
  }

  record(kResort).resortLevel = 4;
  square(kResort).BLOCK_BUILD_LAND(0, nullptr, 1, StructMode::Silent);
  EXPECT_TRUE(shows("1_b_3"));
}

TEST_F(SquareTest, ARecolouredLandmarkIsStillItsOwnCitys) {
  openBoard();
  own(7, 1, {Land, Villa, Building, Hotel, Landmark});
  // The landmark takes the place of the buildings, so the hotel in the record is not shown.
  EXPECT_FALSE(shows("Hotel_keep_1"));
  square(7).BLOCK_UPDATE_STRUCT_COLOR(0, nullptr, 3);

  auto* landmark = board().getChildByTag<CCVxSprite>(square(7).getStructTagBase() + 6);
  EXPECT_EQ(shown(*landmark), "LandMark_keep_7 ");
  const int scene = landmark->aniGetTrack("base")->GetDataAsScene()->scene;
  // A new colour does not change the landmark's scene, which is named after the square; it picks
  // the sheet: 7 + 3 * 32 = 103, the square's index plus 32 for each colour.
  EXPECT_EQ(landmark->getOverrideLayerInfo(scene, "base")->sheet, 7 + 3 * 32);
}

TEST_F(SquareTest, TheMultiplierTakesTheTollsPlaceForEachOwner) {
  openBoard();
  CObjectBlock& city = square(kNearCity);
  for (int owner : {0, 1}) {
    own(kNearCity, owner);
    record(kNearCity).monopoly = 1;
    city.BLOCK_MONOPOLY(0, nullptr);
    sleep(2000);
    EXPECT_EQ(shownOn(city), "Monopoly_even_keep X2 ");
    city.getStructInfo() = {};
    sleep(1000);
    EXPECT_EQ(shownOn(city), "");
  }
  own(kNearCity, 2);
  sleep(600);
  EXPECT_EQ(shownOn(city), std::to_string(city.getBlockRealTollPrice()) + " ");
}

TEST_F(SquareTest, APlagueWaitsForAPickToEndAndLeavesWithABubble) {
  openBoard();
  CObjectBlock& city = square(kFarCity);
  own(kFarCity, 1);
  city.changeState(SquareState::AttackPick);
  stSTRUCT_INFO& info = record(kFarCity);
  info.sickness = info.blackout = 2;
  sleep(1000);
  EXPECT_FALSE(shows("Buff_Sickness_keep"));

  city.BLOCK_IDLE(0, nullptr);
  sleep(1000);
  EXPECT_TRUE(shows("sickness_3_b") && shows("blackout_3_b"));
  // With both plagues on the square, the blackout's colour wins. When it ends, the sickness is
  // still in the record, so the colour below is (156, 206, 140) and not untinted.
  EXPECT_EQ(city.getMainSprite()->getColor(), Color3(90, 90, 90));
  city.BLOCK_BUILD_HOTEL(0, nullptr, 0, StructMode::Normal);
  // Colour 0 adds no number to the hotel's scenes, unlike Hotel_start_2 above. The dark tint must
  // hold when the hotel changes from one scene to the next.
  for (const auto* phase : {"Hotel_start", "Hotel_keep"}) {
    sleep(300);
    EXPECT_EQ(colourOf(phase), Color3(90, 90, 90)) << phase;
  }

  info.blackout = 0;
  sleep(1500);
  EXPECT_TRUE(shows("The lights are back!"));
  EXPECT_FALSE(shows("blackout_3_b") || shows("Buff_BlackOut_keep"));
  EXPECT_EQ(city.getMainSprite()->getColor(), Color3(156, 206, 140));
  sleep(4000);
  EXPECT_FALSE(shows("The lights are back!"));
}

TEST_F(SquareTest, TheOwnersFieldFollowsTheOwnerAndKeepsItsHue) {
  openBoard();
  // Sleeps before it looks, so each call gives the board time to notice the change made just
  // before it.
  const auto fields = [this] {
    sleep(1000);
    std::vector<Node*> found;
    for (Node* child : board().getChildren()) {
      if (child->getZOrder() == CObjectBoard::kLabelDepth - 1) found.push_back(child);
    }
    return found;
  };
  std::set<int> scenes;
  for (int owner : {1, 2}) {
    own(kNearCity, owner, {Land});
    const std::vector<Node*> shown = fields();
    ASSERT_EQ(shown.size(), 1u);
    scenes.insert(static_cast<CCVxSprite*>(shown[0])->getIndex());
  }
  EXPECT_EQ(scenes.size(), 2u);

  // Grey dimming reaches the field, but the yellow tint given next does not, and neither does
  // yellow dust in the record.
  square(kNearCity).blockTint(0, {128, 128, 128}, false);
  EXPECT_EQ(fields().at(0)->getColor(), Color3(128, 128, 128));
  square(kNearCity).blockTint(0, {255, 247, 0}, false);
  EXPECT_EQ(fields().at(0)->getColor(), kNoTint);
  record(kNearCity).yellowDust = 2;
  EXPECT_EQ(fields().at(0)->getColor(), kNoTint);
  record(kNearCity) = {};
  EXPECT_TRUE(fields().empty());
}

TEST_F(SquareTest, BothHolesOfASquareCloseTogether) {
  openBoard(1);
  CObjectBlock& city = square(kNearCity);
  // The second hole is added without removing the first, and a single None closes both.
  for (HoleKind hole : {HoleKind::Black, HoleKind::White}) {
    city.SetBlackHoleValue(hole);
    sleep(1000);
  }
  EXPECT_TRUE(shows("blackhole_1_b") && shows("whitehole_1_b"));
  EXPECT_EQ(city.getBlackHolePoint(), Vec2(60, 49));
  city.SetBlackHoleValue(HoleKind::None);
  sleep(1500);
  EXPECT_EQ(shown(board()).find("hole_"), std::string::npos);
}

TEST_F(SquareTest, CornerShowsLastWhileAPieceStandsThere) {
  openBoard();
  const struct {
    int index;
    void (CObjectBlock::*open)(int, CStateMachine*);
    std::string stem;
  } cases[] = {{kIsland, &CObjectBlock::BLOCK_EFFECT_ISLAND, "island"},
               {kTour, &CObjectBlock::BLOCK_EFFECT_TOUR, "spaceship"}};
  for (const auto& c : cases) {
    standOn(c.index);
    (square(c.index).*c.open)(0, nullptr);
    sleep(3000);
    EXPECT_TRUE(shows(c.stem + "_b_back") && shows(c.stem + "_b_front")) << c.stem;
    // Moving the piece's numbers away is enough to close the effect; no call ends it.
    standOn(0);
    sleep(1500);
    EXPECT_EQ(shown(board()).find(c.stem), std::string::npos) << c.stem;
  }
}

TEST_F(SquareTest, ThePotIsShownUntilItIsEmptied) {
  openBoard(1);
  record(kTax).potAmount = 735;
  sleep(kStatusMs);
  EXPECT_TRUE(shows("735"));
  EXPECT_NE(shown(board()).find("pot"), std::string::npos);
  record(kTax).potAmount = 0;
  sleep(1500);
  EXPECT_FALSE(shows("735"));
  // The node looked for has the first effect tag of square 0, although the amount is kept in the
  // record of the tax square.
  EXPECT_FALSE(board().getChildByTag(square(0).getEffectTagBase()));
}

TEST_F(SquareTest, ATollSaysWhatIsPaidAndWhetherACardLoweredIt) {
  openBoard();
  own(kNearCity, 1, {Land, Hotel});
  standOn(kNearCity);
  cPlayer& payer = player(kMySeat);
  const int64_t toll = square(kNearCity).getBlockRealTollPrice();
  const struct {
    std::string payerWho;
    int cardGrade;
    int64_t cash;
    int64_t paid;
    bool usesCoupon;
    // This cannot be told from the amount alone: a lucky item and a coupon both give toll / 2, and
    // only the coupon counts. Nor does paying all one's cash settle it: with 7 in cash the top
    // card does not count, but with exactly toll * 9 / 10 it does, because that is the price the
    // card gives. For a toll of 1000 that is 900.
    bool cardLowersIt;
  } cases[] = {{"has plenty", 0, toll + 100, toll, false, false},
               {"borrows the rest", 0, toll, toll, false, false},
               {"draws a rip-off", 0, toll * 3, toll * 2, false, false},
               {"has a lucky item", 0, toll * 3, toll / 2, false, false},
               {"goes bankrupt", 0, 7, 7, false, false},
               {"has a top card", kTopCardGrade, toll + 100, toll * 9 / 10, false, true},
               {"borrows with a top card", kTopCardGrade, toll * 9 / 10, toll * 9 / 10, false, true},
               {"goes bankrupt with a top card", kTopCardGrade, 7, 7, false, false},
               {"uses a coupon", 0, toll * 3, toll / 2, true, true},
               {"uses a coupon and borrows", 0, toll / 2, toll / 2, true, true}};
  // The points stay the same for all rows; among these, only a row with kTopCardGrade has them
  // lower the toll.
  payer.user.character.abilities[static_cast<int>(Ability::TollDiscount)] = 100;
  for (const auto& c : cases) {
    payer.user.character.grade = c.cardGrade;
    payer.state.cash = c.cash;
    board().setTollDiscountPending(c.usesCoupon);
    square(kNearCity).BLOCK_EFFECT_TOLLS(0, nullptr, kMySeat, c.paid);
    sleep(600);
    EXPECT_TRUE(shows("Toll")) << c.payerWho;
    // When a card lowers the toll, the full amount is seen first and the paid one 900 later;
    // otherwise the paid amount is there from the first look.
    EXPECT_TRUE(shows(std::to_string(c.cardLowersIt ? toll : c.paid))) << c.payerWho;
    sleep(900);
    EXPECT_TRUE(shows(std::to_string(c.paid))) << c.payerWho;
    EXPECT_EQ(shows("cardeffect_rentdiscount"), c.cardLowersIt) << c.payerWho;
    sleep(2000);
    EXPECT_FALSE(shows("Toll")) << c.payerWho;
  }
  // The last row set the flag, so the effect itself has to clear it.
  EXPECT_FALSE(board().getTollDiscountPending());
}

// These two leave screenshots, and fail on any art that is missing.
TEST_F(SquareTest, EveryMapShowsEveryStructureAndStatus) {
  const LogCapture log;
  for (int map = 0; map < kMapKindCount; ++map) {
    openBoard(map);
    shot(formatText("board/map%d_empty", map));
    for (CObjectBlock* each : inGame().squares()) {
      const int index = each->getIndex();
      if (each->getRule().buildClass == BuildClass::Special) continue;
      own(index, index % kMaxSeats);
      stSTRUCT_INFO& info = record(index);
      info.resortLevel = index % 3 + 1;
      // Cities whose index is a multiple of 5 keep only what own gave them. The others get the
      // first four flags, and the fifth, the landmark, where the index is a multiple of 3.
      if (each->getRule().buildClass == BuildClass::City && index % 5 != 0)
        info.cell.built = {1, 1, 1, 1, index % 3 == 0};
      each->refresh();
      each->changeStructColor(index % 6);
    }
    sleep(600);
    shot(formatText("board/map%d_built", map));

    record(1).festival = record(17).festival = 1;
    record(17).olympicCount = record(6).olympicCount = 2;
    record(22).monopoly = record(23).monopoly = 1;
    record(3).sickness = 1;
    record(10).blackout = 2;
    record(29).yellowDust = 3;
    square(13).SetBlackHoleValue(HoleKind::Black);
    square(21).SetBlackHoleValue(HoleKind::Black);
    square(26).SetBlackHoleValue(HoleKind::White);
    record(kTax).potAmount = 1200;
    for (CObjectBlock* each : inGame().squares()) each->refresh();
    sleep(1800);
    shot(formatText("board/map%d_status", map));
  }
  EXPECT_EQ(log.lines, std::vector<std::string>{});
}

TEST_F(SquareTest, EveryPassingEffectPlaysAndLeaves) {
  const LogCapture log;
  openBoard();
  // Lets the board settle first, so that the count below holds only what stays.
  sleep(1000);
  const int before = board().getChildrenCount();
  standOn(kTour);
  square(kTour).BLOCK_EFFECT_START_TOUR(0, nullptr);
  square(kOlympics).BLOCK_EFFECT_OLYMPIC_BLOCK(0, nullptr);
  square(kOlympics).BLOCK_EFFECT_END_OLYMPIC(1000, nullptr);
  square(0).BLOCK_EFFECT_SALARY(0, nullptr, 300, kMySeat);
  square(kFarCity).BLOCK_EFFECT_TOLLS(0, nullptr, kNoSeat, 1250);
  square(3).BLOCK_EARTHQUAKE_BOUNCE(0, nullptr);
  square(5).BLOCK_EFFECT_CHANCECARD_ICON(0, nullptr, 9);
  square(6).blockBounce();
  square(7).BLOCK_RECOM(0, nullptr, 5);
  square(10).BLOCK_EFFECT_OLYMPIC(0, nullptr);
  square(14).BLOCK_EFFECT_BLOCK_FIREWORKS(0, nullptr);
  square(23).BLOCK_MONOPOLY_TEXT(0, nullptr);
  square(26).BLOCK_EFFECT_FESTIVAL(0, nullptr);
  square(29).BLOCK_ALARM(0, nullptr, Bubble::Cured, 2000);
  square(31).BLOCK_EASY_RECOM(0, nullptr);
  square(11).BLOCK_EFFECT_ODD_EVEN(0, nullptr, true);
  square(11).BLOCK_EFFECT_ODD_EVEN(1000, nullptr, false);
  sleep(700);
  shot("board/passing_effects");
  // The easy recommendation is taken away by a call, while the other effects have to leave on
  // their own within the wait below.
  board().RemoveEasyRecom();
  sleep(5000);
  EXPECT_EQ(board().getChildrenCount(), before) << shown(board());
  for (int shaken : {3, 6}) EXPECT_LT(std::abs(square(shaken).getMainSprite()->getPosition().y), 0.01f) << shaken;
  EXPECT_EQ(log.lines, std::vector<std::string>{});
}

TEST_F(SquareTest, AnEventMarkPlaysItsEndPartBeforeItStays) {
  // Borrows the Olympic start scene as an end part, so that it can be told by name from the
  // festival's start and stay. The file has to be changed before the board opens.
  renameInSpriteFile("GameBoardBlock", "KeepEffect(GameSquareMark, ms, Festival_keep)",
                     "EffectEnd(GameSquareMark, ms, Olympic_start) KeepEffect(GameSquareMark, ms, Festival_keep)");
  openBoard();
  square(kNearCity).BLOCK_OPEN_FESTIVAL(0, nullptr);
  // The looks come at 200, 740 and 1280, one inside each part.
  for (const char* part : {"Festival_start", "Olympic_start", "Festival_keep"}) {
    sleep(200);
    EXPECT_NE(shown(board()).find(part), std::string::npos) << part;
    sleep(340);
  }
}

}  // namespace
}  // namespace quenza
