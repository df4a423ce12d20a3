// The rows of the lucky-item tables. The code calls a lucky item a skill.
#pragma once

#include <array>
#include <cstdint>

#include "protocol/wire_types.h"
#include "rules/item_info.h"

namespace quenza {

inline constexpr int kSkillGradeCount = 5;
inline constexpr int kMaxSkillLevel = 7;
inline constexpr int kGuideSkillUid = 42;

// What a lucky item does. Its stat is a percentage: the chance of the effect, or its size where it says so.
enum class SkillEffect : int32_t {
  HalfToll = 1,
  TollBonus = 2,      // size
  BuildDiscount = 3,  // size
  BlockAttack = 4,
  PierceDefence = 5,
  SalaryBonus = 6,        // size
  TakeOverDiscount = 7,   // size
  StartingCashBonus = 8,  // size
  IslandAllowance = 15,   // size, of the salary
  TaxExemption = 16,
  PrizeBonus = 17,  // size, of the salary
  GoldChanceCard = 21,
};

namespace skill_store_id {

inline constexpr int kNormalBox = 1;
inline constexpr int kPremiumBox = 2;
inline constexpr int kGuideBox = 22;
inline constexpr int kNormalBoxAgain = 23;
inline constexpr int kPremiumBoxAgain = 24;

}  // namespace skill_store_id

struct _SKILL_TYPE_INFO {
  SkillEffect effect;
};

struct _SKILL_UID_INFO {
  int32_t uid;
  SkillEffect effect;
  int32_t baseValue;
  int32_t topValue;
  int32_t maxLevel;
  std::array<int32_t, 2> reserved1;
  int32_t sellPrice;
  int32_t grade;
  FixedText<16> iconScene;
  int32_t itemType;  // two items of one type are never equipped together
  int32_t reserved2;

  // The stat at `level` of an item that can reach `topLevel`.
  int valueAt(int level, int topLevel) const {
    const int step = topLevel == 0 ? 0 : (topValue - baseValue) / topLevel;
    return level > 0 ? baseValue + level * step : baseValue;
  }
};
static_assert(sizeof(_SKILL_UID_INFO) == 60);

// A box of lucky items, or one fixed lucky item given as a reward.
struct _SKILL_STORE_INFO {
  int32_t id;
  int32_t price;
  Currency currency;
  int32_t boxGrade;  // 0 normal, 1 to 4 premium: the lowest grade drawn; above 4 for a fixed item
  int32_t skillUid;  // the fixed item, else 0
  int32_t reserved;
};
static_assert(sizeof(_SKILL_STORE_INFO) == 24);

// A lucky item that a card of some grade can give on reaching its top level.
struct _CARD_ITEMGRADE_TO_SKILL_INFO {
  int32_t key;
  int32_t cardGrade;
  int32_t weight;
  int32_t storeId;
};
static_assert(sizeof(_CARD_ITEMGRADE_TO_SKILL_INFO) == 16);

struct _SKILL_SLOT_INFO {
  int32_t requiredCardGrade;
  int32_t reserved;
};
static_assert(sizeof(_SKILL_SLOT_INFO) == 8);

struct TutorialSkillReward {
  int32_t storeId;
  int32_t skillUid;
  std::array<int32_t, 2> reserved;
};
static_assert(sizeof(TutorialSkillReward) == 16);

using _SKILL_ENCHANT_RATE_INFO = std::array<int32_t, kSkillGradeCount>;             // by the material's grade
using _SKILL_ENCHANT_PRICE_INFO = std::array<int32_t, kMaxSkillLevel>;              // by the level reached, from 1
using _FAILED_SKILL_ENCHANT_REWARD_INFO = std::array<int32_t, kMaxSkillLevel + 1>;  // by level

}  // namespace quenza
