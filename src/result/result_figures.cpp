/*
 * Works out the order of the result rows, the VIP bonus and the steps of the gold count-up.
 */
#include "result/result_figures.h"

#include <algorithm>

#include "protocol/game/result_records.h"
#include "rules/room_rules.h"

namespace quenza {
namespace {

constexpr int64_t kCountTicks = 10;
constexpr int64_t kSmallRewardStep = 10;
constexpr float kLargestBonus = 0x1p62f;

// A smaller rank stands higher, and assets and play order matter only between equal ranks. An
// empty lower row never moves up.
bool belongsBelow(const GAMEOVERUSERINFO& upper, const GAMEOVERUSERINFO& lower) {
  if (lower.uid == 0) return false;
  if (upper.rank != lower.rank) return upper.rank > lower.rank;
  return lower.totalAssets > upper.totalAssets || upper.playOrder > lower.playOrder;
}

void rankEmptyRows(GAMEOVERRESULT& result, bool teamGame) {
  auto winners = std::ranges::count_if(result.rows, [](const auto& row) { return row.uid != 0 && row.rank == 0; });
  for (GAMEOVERUSERINFO& row : result.rows) {
    if (row.uid != 0) continue;
    // Empty rows make up for missing winners: when a team game is one winner short of kTeamSize,
    // the first empty row gets rank 0 and the others get 1.
    const bool joinsWinners = teamGame && winners < kTeamSize;
    row.rank = joinsWinners ? 0 : 1;
    winners += joinsWinners;
  }
}

}  // namespace

// Two tied rows can each belong below the other, so this is a fixed number of passes and not a std::sort.
void arrangeResultRows(GAMEOVERRESULT& result, bool teamGame) {
  rankEmptyRows(result, teamGame);
  auto& rows = result.rows;
  for (int pass = 0; pass < kMaxSeats; ++pass) {
    for (int upper = 0; upper + 1 < kMaxSeats; ++upper) {
      if (belongsBelow(rows[upper], rows[upper + 1])) std::swap(rows[upper], rows[upper + 1]);
    }
  }
}

int64_t vipBonusOf(int64_t amount, int percent) {
  if (percent <= 0) return 0;
  const float bonus = static_cast<float>(amount) * (static_cast<float>(percent) / 100.0f);
  // The clamp keeps the value where the conversion to int64_t is defined. The conversion cuts
  // towards zero, so 10 percent of 155 gives 15.
  return static_cast<int64_t>(std::clamp(bonus, -kLargestBonus, kLargestBonus));
}

// A reward of 257 has a step of 25, so ten ticks leave 7 remaining and the eleventh clears it. A
// reward of 7 has a step of 10 and is done in one tick.
GoldCountUp::GoldCountUp(int64_t start, int64_t reward, int64_t target)
    : shown_(start),
      remaining_(reward),
      target_(target),
      step_(reward >= kCountTicks ? reward / kCountTicks : kSmallRewardStep) {}

void GoldCountUp::tick() {
  shown_ = std::min(shown_ + step_, target_);
  remaining_ = std::max<int64_t>(remaining_ - step_, 0);
}

}  // namespace quenza
