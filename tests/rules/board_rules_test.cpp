/*
 * Checks the board arithmetic and the options against small tables with known numbers. SetUp
 * overwrites parts of the baked tables and loads them; a test that changes a table afterwards has
 * to call load() again before it shows. The expected values follow from the prices and percentages
 * in SetUp, so changing one there changes results in several tests. The last tests need no tables
 * and look at the build flags alone.
 */
#include <gmock/gmock.h>

#include "tests/rules/patched_tables.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;
using testing::ElementsAre;

// Square numbers on map 0. SetUp changes only prices there, so the kinds of these squares come
// from the baked table.
constexpr int kCity = 1;
constexpr int kTourist = 4;
constexpr int kBeach = 9;

stSTRUCT_INFO built(std::initializer_list<enPROPERTY_KIND> kinds) {
  stSTRUCT_INFO state;
  for (const auto kind : kinds) SetStructBuild(state, kind);
  return state;
}

class BoardRules : public PatchedTables {
 protected:
  void SetUp() override {
    edit<stRGN_INFO>("RgnInfo0.dat", [](auto& squares) {
      // One row each for land, villa and building. The columns are the building price, the sale
      // price, the toll and the takeover price.
      for (auto& square : squares)
        square.pricesByKind = {{{1000, 500, 1000, 2000}, {400, 200, 3000, 800}, {100, 0, 1001, 0}}};
    });
    write<int32_t>("TourPrice.dat", {150, 250, 400});
    write<int32_t>("BeachPrice.dat", {99, 300, 500});
    // One row per stake. In the tests below the first number scales the withdraw money, the second
    // building prices, the third tolls, and the last gives the seed limit.
    write<stSEED_CFG>("SeedCfg.dat", {{100, 100, 100, 0, 0}, {100, 29, 150, 0, 0}, {150, 100, 100, 0, 30}, {}});
    edit<int64_t>("Option.dat", [](auto& options) { options[0] = 1'000'000; });
    ASSERT_EQ(load(), "");
  }

  int64_t toll(const stSTRUCT_INFO& state, int square = kCity) {
    return rules->boards.GetRealTollPrice(0, 0, square, state);
  }
};

TEST_F(BoardRules, MarksOnASquareMultiplyAndReduceItsToll) {
  auto state = built({Land, Villa});
  state.olympicCount = 2;
  // Land and villa give 1000 + 3000 = 4000, and an Olympic count of 2 makes it three times that.
  // Monopoly and toll doubler then double it once each.
  EXPECT_EQ(toll(state), 12'000);
  state.monopoly = state.tollDoubler = 1;
  EXPECT_EQ(toll(state), 48'000);
  state.sickness = state.yellowDust = 1;
  // Sickness and yellow dust together halve the toll once, not twice.
  EXPECT_EQ(toll(state), 24'000);
  state.blackout = 1;
  EXPECT_EQ(toll(state), 0);

  // The factor stops at 10, however high the counts are.
  EXPECT_EQ(CRgnInfo::GetOptionTollMoneyMutil({.olympicCount = 200, .festival = 1}), 10.0F);
  // A count of 2 still halves only once, and 500.5 is cut to 500.
  EXPECT_EQ(CRgnInfo::GetOptionTollMoney(1001, {.yellowDust = 2}), 500);
}

TEST_F(BoardRules, ResortsMultiplyByWholeHundredsOfPerCent) {
  // The percentage is divided by 100 and cut: 150 counts as 1, 250 as 2 and 99 as 0, each times
  // the land toll of 1000. Level 0 has no toll, and level 7, past the end of the table, uses the
  // last entry.
  const std::array<int, 3> cases[] = {{kTourist, 0, 0},    {kTourist, 1, 1000}, {kTourist, 2, 2000},
                                      {kTourist, 7, 4000}, {kBeach, 1, 0},      {kBeach, 2, 3000}};
  for (const auto& [square, level, expected] : cases) {
    auto state = built({Land});
    state.resortLevel = level;
    EXPECT_EQ(toll(state, square), expected) << "square " << square << ", level " << level;
  }
}

TEST_F(BoardRules, ADamagedTableCannotOverflowAToll) {
  constexpr int64_t kDearest = 100'000'000'000'000;
  // Results are held within plus and minus this amount.
  EXPECT_EQ(scaledByPercent(INT64_MAX, INT32_MAX), kDearest);
  EXPECT_EQ(scaledByPercent(INT64_MIN, 200), -kDearest);

  write<int32_t>("TourPrice.dat", {INT32_MAX, INT32_MIN, 0});
  ASSERT_EQ(load(), "");
  auto state = built({Land});
  state.resortLevel = 1;
  // The resort factor is held between 0 and 100, so the huge entry gives 100 times the land toll
  // and the negative one nothing.
  EXPECT_EQ(toll(state, kTourist), 100 * 1000);
  state.resortLevel = 2;
  EXPECT_EQ(toll(state, kTourist), 0);
}

TEST_F(BoardRules, BuildSaleAndTakeOverPrices) {
  const auto& boards = rules->boards;
  const auto state = built({Land, Villa});
  int64_t saving = 5;
  // (1000 + 400) less 25 % is 1050. The 350 saved are added to what the variable held, 5, and do
  // not replace it.
  EXPECT_EQ(boards.GetRealConPrice(0, 0, kCity, state, &saving, 0.25), 1050);
  EXPECT_EQ(saving, 355);
  EXPECT_EQ(boards.GetRealConPrice(0, 0, kCity, built({Villa, Building}), nullptr, 0.0, true), 400);
  int64_t extra = 0;
  // The sale is worth 500 + 200 = 700. Both rates are added, and 75 % of 700 is 525, which is paid
  // on top and also reported through the pointer.
  EXPECT_EQ(boards.GetRealSellPrice(0, 0, kCity, state, &extra, 0.25, 0.5), 700 + 525);
  EXPECT_EQ(extra, 525);
  EXPECT_EQ(boards.GetRealTakePrice(0, 0, kCity, state), 2800);

  // One index at a time is outside its range, on either side. The state has buildings, so the zero
  // comes from the index.
  const std::array<int, 3> outside[] = {{5, 0, 1}, {-1, 0, 1}, {0, 4, 1}, {0, -1, 1}, {0, 0, 32}, {0, 0, -1}};
  for (const auto& [map, grade, square] : outside) {
    EXPECT_EQ(boards.GetRealTollPrice(map, grade, square, state), 0);
    EXPECT_EQ(boards.GetRealSellPrice(map, grade, square, state), 0);
  }
}

TEST_F(BoardRules, StakesScalePricesAndOptionsByTruncatedDoubles) {
  // 1001 * 150 % is 1501.5, cut to 1501. Below, 100 * 0.29 is slightly less than 29 as a double,
  // so cutting it gives 28; rounding, or whole-number arithmetic, would change these prices.
  EXPECT_EQ(rules->boards.GetRealTollPrice(0, 1, kCity, built({Building})), 1501);
  EXPECT_EQ(rules->boards.GetRealConPrice(0, 1, kCity, built({Building})), 28);
  EXPECT_EQ(rules->boards.GetWithdrawInitMoney(2), 1'500'000);
  EXPECT_EQ(rules->options.GetSeedCfg(2).seedLimit, 300'000);
  EXPECT_EQ(rules->boards.GetTaxRate(2), rules->boards.GetTaxRate(0));
  EXPECT_EQ(rules->boards.GetWithdrawInitMoney(-1), 0);
  // An unknown stake gets the very row of stake 0, while the withdraw money for -1 is 0.
  EXPECT_EQ(&rules->options.GetSeedCfg(7), &rules->options.GetSeedCfg(0));
}

TEST_F(BoardRules, ForcedOptionsApplyUntilRestored) {
  auto& options = rules->options;
  const int64_t tax = options.GetOptionData(3, OptionId::TaxPercent);
  // Id 13 comes twice and the later value wins. The entries with 0, 100 and -1 must leave the
  // starting money and the rest intact.
  const _OPTION_DATA forced[] = {{13, 5}, {13, 7}, {0, 99}, {98, 30}, {74, -1}, {100, 1}, {-1, 1}};
  options.SetForceOptionData(forced);
  EXPECT_EQ(options.GetOptionData(3, OptionId::TaxPercent), 7);
  EXPECT_EQ(options.GetOptionData(0, OptionId::StartingMoney), 1'000'000);
  // The forced 30 counts as minutes on top of a day: 86,400 + 30 * 60.
  EXPECT_EQ(options.limits().RESET_SEND_SPOINT_COUNT_DATE, 88'200);
  EXPECT_EQ(options.limits().SEND_SPOINT_EXP[7], -1);

  options.RestoreOptionData();
  EXPECT_EQ(options.GetOptionData(3, OptionId::TaxPercent), tax);
  EXPECT_EQ(options.limits().RESET_SEND_SPOINT_COUNT_DATE, 86'400);
}

TEST_F(BoardRules, SpecialSquaresAreFoundByTypeOrStandIn) {
  std::vector<stRGN_INFO> squares(36);
  squares[3].type = SquareType::SpaceIsland;
  squares[5].type = SquareType::SpaceOlympic;
  squares[7].type = SquareType::Olympic;
  squares[8].type = squares[20].type = squares[30].type = SquareType::DrawGame;
  squares[35].type = SquareType::Gate;
  write("RgnInfo2.dat", squares);
  ASSERT_EQ(load(), "");

  const auto& board = *rules->boards.GetMapRgnInfo(2);
  // A quarter of the 36 squares.
  EXPECT_EQ(board.side, 9);
  EXPECT_EQ(board.islandSquare, 3);
  EXPECT_EQ(board.olympicSquare, 7);
  EXPECT_EQ(board.worldTourSquare, kNoSquare);
  // Two draw game squares are kept, so the third, at 30, is left out; unused gate places hold
  // kNoSquare.
  EXPECT_THAT(board.drawGameSquares, ElementsAre(8, 20));
  EXPECT_THAT(board.gateSquares, ElementsAre(35, kNoSquare, kNoSquare, kNoSquare));
}

TEST_F(BoardRules, LevelsFollowTheirThresholds) {
  write<stLevelTableInfo>("PlayerLv.dat", {{0}, {100}, {300}});
  // The load succeeds without this table, and later without the level table too; every player is
  // then at level 0 rather than 1.
  remove("WaitingRoomBoardRatio.dat");
  ASSERT_EQ(load(), "");
  // A level begins exactly at its threshold, and negative experience still counts as level 1.
  for (const auto& [exp, level] : {std::pair{-5, 1}, {50, 1}, {100, 2}, {299, 2}, {300, 3}}) {
    EXPECT_EQ(rules->boards.GetExpToLevel(exp), level) << exp;
  }
  EXPECT_EQ(rules->boards.GetLevelToMaxExp(3), 300);
  EXPECT_EQ(rules->boards.GetLevelToMaxExp(4), 0);

  remove("PlayerLv.dat");
  ASSERT_EQ(load(), "");
  EXPECT_EQ(rules->boards.GetExpToLevel(50), 0);
}

TEST(BuildFlags, OnlyAFlagOfOneCountsAsBuilt) {
  // The villa flag is 2, which does not count as built. The kinds 5 and -1 lie outside the five
  // flags and must change nothing.
  stSTRUCT_CELL cell{{0, 2, 0, 0, 0}};
  SetStructBuild(cell, static_cast<enPROPERTY_KIND>(5));
  SetStructBuild(cell, static_cast<enPROPERTY_KIND>(-1));
  EXPECT_TRUE(IsEmptyStruct(cell));
  EXPECT_FALSE(IsStructBuild(cell, Villa));
  // Looks at the other kinds only: it is true although the villa itself is not built.
  EXPECT_TRUE(IsOnlyStructBuild(cell, Villa));
  SetStructBuild(cell, Land);
  EXPECT_FALSE(IsOnlyStructBuild(cell, Villa));
}

TEST(BuildFlags, WhatMayStillBeBuilt) {
  // A landmark needs the other four kinds and must not stand already.
  EXPECT_TRUE(CanBuildLandMark(built({Land, Villa, Building, Hotel})));
  EXPECT_FALSE(CanBuildLandMark(built({Land, Villa, Building})));
  EXPECT_FALSE(CanBuildLandMark(built({Land, Villa, Building, Hotel, Landmark})));

  stSTRUCT_INFO open;
  EXPECT_FALSE(GetCanBuildStruct(built({Land}), SquareType::Beach, &open));
  EXPECT_TRUE(GetCanBuildStruct(built({Land, Villa}), SquareType::City, &open));
  // Lists all that is missing, the landmark too, even though CanBuildLandMark would still refuse
  // it at this point.
  EXPECT_TRUE(IsStructSame(open, built({Building, Hotel, Landmark})));
}

}  // namespace
}  // namespace quenza
