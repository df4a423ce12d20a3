// What to recommend after a losing streak, and the questions and outcomes of the dice personality test.
#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "protocol/wire_types.h"
#include "rules/load_result.h"

namespace quenza {

struct _stRecommenditem {
  int32_t key;
  FixedText<64> iconScene;
  FixedText<16> subtitleId;
  FixedText<16> infoId;
};
static_assert(sizeof(_stRecommenditem) == 100);

struct _stPsyDiceGroup {
  struct Offer {
    int32_t itemInfoId;
    FixedText<16> descriptionId;
  };

  int32_t number;
  std::array<Offer, 3> dice;
  FixedText<16> resultId;
};
static_assert(sizeof(_stPsyDiceGroup) == 80);

struct _stPsyQuestion {
  int32_t reserved1;
  int32_t number;
  int32_t reserved2;
  FixedText<16> textId;
  FixedText<16> pictureScene;
};
static_assert(sizeof(_stPsyQuestion) == 44);

class RecommendItemManager {
 public:
  // Stops at the first table that is missing.
  LoadResult Init(std::string_view directory = kDataDirectory);
  bool LoadRecommendItem1(const std::string& path);
  bool LoadRecommendItem2(const std::string& path);
  bool LoadPsyTestDiceGroup(const std::string& path);
  bool LoadPsyQuestion(const std::string& path);
  void Clear() { *this = {}; }

  // By the reason of the losing streak, 1 to 7.
  const _stRecommenditem* GetRecommendItem1(int reason) const;
  // For a streak without a reason, 1 to 3.
  const _stRecommenditem* GetRecommendItem2(int key) const;
  const _stPsyDiceGroup* GetPsyDiceGroup(int number) const;
  const _stPsyQuestion* GetPsyQuestion(int number) const;
  int PsyTestGroupSize() const { return static_cast<int>(diceGroups_.size()); }

 private:
  std::map<int, _stRecommenditem> byReason_;
  std::map<int, _stRecommenditem> general_;
  std::map<int, _stPsyDiceGroup> diceGroups_;
  std::map<int, _stPsyQuestion> questions_;
};

}  // namespace quenza
