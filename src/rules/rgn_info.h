// The board rules: the five boards priced for each stake grade, and the tolls, prices and levels that follow from them.
#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "rules/board_records.h"
#include "rules/load_result.h"
#include "rules/option_id.h"

namespace quenza {

class GlobalDataManager;

class CRgnInfo {
 public:
  // The options are not owned. They must be loaded before the boards, and linked again whenever they are replaced.
  void SetGlobalDataManager(const GlobalDataManager* options) { options_ = options; }
  LoadResult LoadRgnInfo(std::string_view directory = kDataDirectory);
  bool LoadPlayerLv(const std::string& path);
  bool LoadWaitingRoomBoardRatio(const std::string& path);

  // Null for a board or square that does not exist.
  const stMapRgnInfo* GetMapRgnInfo(int mapKind) const;
  const stRGN_INFO* square(int mapKind, int grade, int index) const;

  // The laps needed before `kind` may be built.
  int GetLimitBuild(int mapKind, enPROPERTY_KIND kind) const;
  // An all-zero record for a number that is no card.
  const stGK_TYPE_DATA& GetGkTypeData(int card) const;
  const stGK_TYPE_DATA& GetGkTypeData(ChanceCard card) const { return GetGkTypeData(static_cast<int>(card)); }
  const stFreeChargeInfo& GetFreeChargeInfo() const { return freeCharge_; }

  // Figures for what `state` marks as built; 0 for a square that does not exist.
  int64_t GetRealTollPrice(int mapKind, int grade, int index, const stSTRUCT_INFO& state) const;
  int64_t GetRealTakePrice(int mapKind, int grade, int index, const stSTRUCT_INFO& state) const;
  // The discount is added to `saving`, which the caller zeroes.
  int64_t GetRealConPrice(int mapKind, int grade, int index, const stSTRUCT_INFO& state, int64_t* saving = nullptr,
                          double discountRate = 0.0, bool firstOnly = false) const;
  // The sale prices plus `buildRatio` of the discounted build price; `extraOut` receives the latter.
  int64_t GetRealSellPrice(int mapKind, int grade, int index, const stSTRUCT_INFO& state, int64_t* extraOut = nullptr,
                           double discountRate = 0.0, double buildRatio = 0.0) const;

  // What olympics, monopoly, festival and doubler multiply the toll by.
  static float GetOptionTollMoneyMutil(const stSTRUCT_INFO& state);
  // `money` after that multiplier and the square's afflictions.
  static int64_t GetOptionTollMoney(int64_t money, const stSTRUCT_INFO& state);

  int64_t GetWithdrawInitMoney(int grade) const { return option(grade, OptionId::StartingMoney); }
  int64_t GetWithdrawMoney(int grade) const { return option(grade, OptionId::Salary); }
  int64_t GetEscapeCharge(int grade) const { return option(grade, OptionId::EscapeCharge); }
  int64_t GetSpaceTravelPrice(int grade) const { return option(grade, OptionId::TravelPrice); }
  int64_t GetEventCreatePrice(int grade) const { return option(grade, OptionId::OlympicPrice); }
  double GetOptionDataRate(int grade, OptionId id) const;
  double GetTaxRate(int grade) const { return GetOptionDataRate(grade, OptionId::TaxPercent); }

  int MAX_PLAYER_LEVEL() const { return maxPlayerLevel_; }
  int GetExpToLevel(int exp) const;
  // The experience at which `level` begins; 0 for a level that does not exist.
  int GetLevelToMaxExp(int level) const;
  const stLevelTableInfo* levelInfo(int level) const;

 private:
  using TollPercents = std::array<int32_t, 3>;  // by resort level
  static constexpr size_t kTurnStateCount = 33;

  bool loadBoard(int mapKind, const std::string& path);
  bool loadChanceCards(const std::string& path);
  bool loadFreeCharge(const std::string& path);
  bool scaleBoardsByStake();
  int64_t resortFactor(SquareType type, int resortLevel) const;
  int64_t option(int grade, OptionId id) const;

  stRGN_DEFULT_INFO buildLimits_{};
  std::map<int, stMapRgnInfo> boards_;
  TollPercents tourPercents_{};
  TollPercents beachPercents_{};
  std::array<stGK_TYPE_DATA, kChanceCardCount> chanceCards_{};
  std::array<stTURN_STATE_DATA, kTurnStateCount> turnStates_{};
  stFreeChargeInfo freeCharge_{};
  std::vector<stLevelTableInfo> levels_;
  std::vector<stWaitingRoomBoardInfo> boardRatios_;
  int maxPlayerLevel_ = 1;
  const GlobalDataManager* options_ = nullptr;
};

}  // namespace quenza
