/*
 * Checks the arithmetic behind the result of a game: the order of the rows, the VIP bonus, the
 * steps in which gold counts up, the price of a score shield and the sum of the prize amounts.
 */
#include "result/result_figures.h"

#include <gmock/gmock.h>

#include "protocol/game/result_records.h"
#include "rules/score_shield.h"

namespace quenza {
namespace {

using testing::ElementsAre;

GAMEOVERUSERINFO row(int64_t uid, uint8_t rank, int64_t assets = 0, int64_t order = 0) {
  return {.uid = uid, .rank = rank, .totalAssets = assets, .playOrder = order};
}

// Each row as "uid:rank".
std::string arranged(std::array<GAMEOVERUSERINFO, kMaxSeats> rows, bool teamGame = false) {
  // Seats that a test leaves out have uid 0. Arranging sets the rank of such rows itself, which is
  // why they come back as "0:1" even when they went in with rank 0.
  GAMEOVERRESULT result{.rows = rows};
  arrangeResultRows(result, teamGame);
  std::string text;
  for (const auto& entry : result.rows) text += std::to_string(entry.uid) + ":" + std::to_string(entry.rank) + " ";
  return text;
}

TEST(ResultRows, GoByRankThenAssetsThenPlayOrder) {
  EXPECT_EQ(arranged({row(1, 3), row(2, 2), row(3, 1), row(4, 0)}), "4:0 3:1 2:2 1:3 ");
  EXPECT_EQ(arranged({row(1, 1, 10, 5), row(2, 1, 20, 5)}), "2:1 1:1 0:1 0:1 ");
  // With equal rank and assets the lower play order goes first.
  EXPECT_EQ(arranged({row(1, 1, 10, 9), row(2, 1, 10, 5)}), "2:1 1:1 0:1 0:1 ");
  EXPECT_EQ(arranged({row(1, 1, 20, 5), row(2, 1, 10, 9)}), "1:1 2:1 0:1 0:1 ");
}

TEST(ResultRows, AnEmptyRowNeverRisesAndFillsUpTheWinningTeam) {
  EXPECT_EQ(arranged({row(1, 2), row(0, 0), row(2, 0)}), "2:0 1:2 0:1 0:1 ");
  // The one winner of rank 0 gets an empty partner: that row becomes "0:0" and moves ahead of the
  // losing team, while the other empty row becomes "0:1".
  EXPECT_EQ(arranged({row(1, 0), row(0, 3), row(2, 1), row(0, 0)}, true), "1:0 0:0 2:1 0:1 ");
}

TEST(VipBonus, IsRoundedInSinglePrecisionAndDoesNotOverflow) {
  EXPECT_EQ(vipBonusOf(999, 5), 49);
  EXPECT_EQ(vipBonusOf(123'456'789, 10), 12'345'679);
  // 15 % as a float is slightly more than 0.15, giving about 15,000,000.6. Floats of this size
  // hold whole numbers only, so it becomes 15,000,001.
  EXPECT_EQ(vipBonusOf(100'000'000, 15), 15'000'001);
  EXPECT_EQ(vipBonusOf(int64_t{1} << 40, 50), int64_t{1} << 39);
  EXPECT_EQ(vipBonusOf(1'000, -10), 0);
}

TEST(GoldCountUp, StopsOnItsTarget) {
  const auto ticks = [](GoldCountUp count) {
    std::vector<int64_t> shown;
    while (!count.done()) {
      count.tick();
      shown.push_back(count.shown());
    }
    return shown;
  };
  // A step is a tenth of the second number but at least 10, and the last one is cut to the target.
  // Here 100 + 10 would pass 105; below, 5,500 / 10 = 550 reaches 16,500 in ten ticks.
  EXPECT_THAT(ticks({100, 5, 105}), ElementsAre(105));
  EXPECT_THAT(ticks({0, 0, 25}), ElementsAre(10, 20, 25));
  const auto shown = ticks({11'000, 5'500, 16'500});
  EXPECT_EQ(shown.size(), 10u);
  EXPECT_EQ(shown.front(), 11'550);
  EXPECT_EQ(shown.back(), 16'500);
}

TEST(ScoreShield, CostsWholeHundreds) {
  for (const auto& [loss, cost] : {std::pair{1, 100}, {100, 100}, {101, 200}, {250, 300}}) {
    EXPECT_EQ(scoreShieldCost(loss), cost) << loss;
  }
}

TEST(ResultAmounts, TheLargestThatAServerCanSendAddUpWithoutOverflow) {
  // Each amount is held to kLimit before the sum, so three of them still fit.
  const GAMEOVERUSERINFO row{.prizeMoney = INT64_MAX, .monopolyBonus = INT64_MAX, .vipBonus = INT64_MAX};
  EXPECT_EQ(row.money(), 3 * WireAmount::kLimit);
}

}  // namespace
}  // namespace quenza
