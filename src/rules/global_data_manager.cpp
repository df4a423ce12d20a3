/*
 * Keeps the options in two stages: loaded_ holds the file's values scaled for each stake grade,
 * and current_ is a copy with the forced values laid over it. Loading fills loaded_ first from the
 * option file and then scales it in place from the seed file, so that order matters.
 * ApplyOptionData rebuilds current_ and the limits from loaded_ after a successful load and
 * whenever the forced values change.
 */
#include "rules/global_data_manager.h"

#include "rules/table_file.h"

namespace quenza {
namespace {

// Scaled by each grade's optionPercent, and barred from forcing because one forced value goes to
// every grade and would wipe out that scaling.
constexpr OptionId kStakeDependent[] = {
    OptionId::StartingMoney,      OptionId::Salary,
    OptionId::EscapeCharge,       OptionId::TravelPrice,
    OptionId::OlympicPrice,       OptionId::LoanLimit,
    OptionId::BonusBetLow,        OptionId::BonusBetMiddle,
    OptionId::BonusBetHigh,       OptionId::DrawGameSmallPrize,
    OptionId::DrawGameLargePrize,
};

bool canBeForced(int id) {
  return id >= 0 && id < kOptionCount &&
         std::count(std::begin(kStakeDependent), std::end(kStakeDependent), static_cast<OptionId>(id)) == 0;
}

}  // namespace

int64_t scaledByPercent(int64_t value, int64_t percent) {
  constexpr double kLimit = 1e14;  // far beyond any real price
  // Dividing first matters: 100 * 29 / 100 would give 29, not 28.
  const double scaled = static_cast<double>(value) * (static_cast<double>(percent) / 100.0);
  // Clamped before the cast, since converting a double outside the int64_t range is undefined.
  return static_cast<int64_t>(std::clamp(scaled, -kLimit, kLimit));
}

LoadResult GlobalDataManager::LoadDataFile(std::string_view directory) {
  Clear();
  auto result = runLoadSteps(directory, {
                                            {"Option.dat", [this](auto& path) { return LoadOptionData(path); }},
                                            {"SeedCfg.dat", [this](auto& path) { return LoadSeedInfo(path); }},
                                        });
  if (result) ApplyOptionData();
  return result;
}

// Leaves current_ and limits_ alone, so they keep answering until the next ApplyOptionData. Forced
// values are dropped and must be set again after a load.
void GlobalDataManager::Clear() {
  loaded_ = {};
  seeds_ = {};
  forced_.clear();
}

bool GlobalDataManager::LoadOptionData(const std::string& path) {
  Options options{};
  if (!LoadExcelData<int64_t>(path, options)) return false;
  loaded_.fill(options);
  return true;
}

bool GlobalDataManager::LoadSeedInfo(const std::string& path) {
  if (!LoadExcelData<stSEED_CFG>(path, seeds_)) return false;
  for (int grade = 0; grade < kStakeGradeCount; ++grade) {
    auto& seed = seeds_[grade];
    const auto option = [&](OptionId id) -> int64_t& { return loaded_[grade][static_cast<size_t>(id)]; };
    // Must precede the loop, which scales StartingMoney too. With 1,000,000 in the file, a limit
    // of 50 per cent and an optionPercent of 200, the limit is 500,000; afterwards it would be
    // 1,000,000.
    seed.seedLimit = scaledByPercent(option(OptionId::StartingMoney), seed.seedLimit);
    for (const auto id : kStakeDependent) option(id) = scaledByPercent(option(id), seed.optionPercent);
  }
  return true;
}

int64_t GlobalDataManager::GetOptionData(int grade, OptionId id) const {
  const auto* options = rowAt(current_, grade);
  const auto* value = options ? rowAt(*options, static_cast<int>(id)) : nullptr;
  return value ? *value : 0;
}

const stSEED_CFG& GlobalDataManager::GetSeedCfg(int grade) const {
  const auto* seed = rowAt(seeds_, grade);
  return seed ? *seed : seeds_.front();
}

void GlobalDataManager::SetForceOptionData(std::span<const _OPTION_DATA> forced) {
  forced_.assign(forced.begin(), forced.end());
  ApplyOptionData();
}

void GlobalDataManager::ApplyOptionData() {
  // Starting afresh from loaded_ removes forced values that are no longer listed. If an id is
  // listed twice, the later entry wins.
  current_ = loaded_;
  for (const auto& entry : forced_) {
    if (!canBeForced(entry.id)) continue;
    for (auto& options : current_) options[entry.id] = entry.value;
  }
  // Grade 0 serves for all grades, as no option read there depends on the stake.
  limits_ = GameLimits::fromOptions(current_.front());
}

}  // namespace quenza
