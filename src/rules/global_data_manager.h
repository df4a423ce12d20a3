// The game's numeric options, kept once for each stake grade. The server may force values while an event runs.
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "protocol/override_info.h"
#include "rules/board_records.h"
#include "rules/game_limits.h"
#include "rules/load_result.h"
#include "rules/option_id.h"

namespace quenza {

// How one stake grade scales the game, in per cent.
struct stSEED_CFG {
  int32_t optionPercent;
  int32_t pricePercent;
  int32_t tollPercent;
  int32_t gameChargePercent;
  int64_t seedLimit;  // per cent of the starting money in the file, an amount once loaded
};
static_assert(sizeof(stSEED_CFG) == 24);

// Formed in double precision and truncated, as the servers do: 29 per cent of 100 is 28.
// The result stays small enough for the sums and multiples that are formed from a price.
int64_t scaledByPercent(int64_t value, int64_t percent);

class GlobalDataManager {
 public:
  // A failure leaves the current options and limits as they were.
  LoadResult LoadDataFile(std::string_view directory = kDataDirectory);
  void Clear();

  // 0 for a grade or id out of range.
  int64_t GetOptionData(int grade, OptionId id) const;
  // Grade 0's record for a grade out of range.
  const stSEED_CFG& GetSeedCfg(int grade) const;
  const GameLimits& limits() const { return limits_; }

  // Replaces the forced values. Options that scale with the stake cannot be forced.
  void SetForceOptionData(std::span<const _OPTION_DATA> forced);
  void RestoreOptionData() { SetForceOptionData({}); }

 private:
  using Options = std::array<int64_t, kOptionCount>;

  bool LoadOptionData(const std::string& path);
  bool LoadSeedInfo(const std::string& path);
  void ApplyOptionData();

  std::array<Options, kStakeGradeCount> current_{};
  std::array<Options, kStakeGradeCount> loaded_{};
  std::array<stSEED_CFG, kStakeGradeCount> seeds_{};
  std::vector<_OPTION_DATA> forced_;
  GameLimits limits_;
};

}  // namespace quenza
