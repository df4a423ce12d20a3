// The rows of the character card, dice and skin tables.
#pragma once

#include <array>
#include <cstdint>

#include "protocol/wire_types.h"
#include "rules/ability.h"
#include "rules/item_info.h"

namespace quenza {

inline constexpr int kCardGradeCount = 5;  // C, B, A, A+, S
inline constexpr int kTopCardGrade = kCardGradeCount - 1;
inline constexpr int kMaxDiceLevel = 9;
inline constexpr int kMaterialCardProperty = 1;  // the property kind of a card that feeds any other
inline constexpr int kComposeOnlyCreateType = 1;

using ByCardGrade = std::array<int32_t, kCardGradeCount>;

// The part of an owned card that the enchant rules read.
struct CardProgress {
  int itemInfoId = 0;
  int grade = 0;
  int exp = 0;
};

enum class MixMaterialRule : int32_t { Always = 0, LuckyOnly = 1, PlainOnly = 2, Never = 3 };

// One character at one grade.
struct _CARD_ABILITY_INFO {
  int32_t row;
  AbilityValues atFirstLevel;
  AbilityValues atMaxLevel;
  int32_t maxLevel;
  int32_t expTable;
  FixedText<16> backSprite;
  FixedText<16> hologramFront;
  FixedText<16> hologramBack;
  int32_t propertyKind;
  int32_t otherCharacterLimitLevel;  // the level at which it may feed another character
  int32_t otherCharacterRateType;
  MixMaterialRule mixRule;
};
static_assert(sizeof(_CARD_ABILITY_INFO) == 172);

struct _FIRST_CREATE_CARD_INFO {
  int32_t itemInfoId;
  std::array<int32_t, 2> reserved;
  int32_t grade;
};
static_assert(sizeof(_FIRST_CREATE_CARD_INFO) == 16);

struct _ABILITY_CORRECT {
  std::array<double, kAbilityCount> factor;
};

using _CARD_ENCHANT_DEFAULT_EXP = ByCardGrade;  // by the material's grade, before its own experience is added
using _CARD_ENCHANT_EXP_RATIO = ByCardGrade;    // by the material's grade: the share that arrives, per mille
using _CARD_ENCHANT_PRICE = ByCardGrade;        // by the card's grade, for one point of experience

// The grades that a card pack draws.
struct _CARD_PROBABILITY_RATE {
  CardPackKind key;
  ByCardGrade cumulativeWeight;

  int total() const { return cumulativeWeight.back(); }
};
static_assert(sizeof(_CARD_PROBABILITY_RATE) == 24);

// The grades that a compose gives, out of 100,000.
struct _CREATE_CARD_RATE {
  int32_t mixPoints;
  ByCardGrade rate;

  int total() const;
};
static_assert(sizeof(_CREATE_CARD_RATE) == 24);

// How likely one character is drawn at each grade.
struct _CHARACTER_SKIN_RATE {
  int32_t characterRow;
  int32_t createType;
  ByCardGrade weight;  // in the compose table, summed over the rows so far
};
static_assert(sizeof(_CHARACTER_SKIN_RATE) == 28);

#pragma pack(push, 4)
// Two cards of `grade` at `level` become one of `resultGrade`.
struct _CARD_UPGRADE_INFO {
  int32_t grade;
  int32_t level;
  int32_t reserved;
  Currency currency;
  int64_t price;
  int32_t resultGrade;
};
#pragma pack(pop)
static_assert(sizeof(_CARD_UPGRADE_INFO) == 28);

struct _BUFF_ABILITY_INFO {
  int32_t id;
  AbilityValues min;
  AbilityValues max;
};
static_assert(sizeof(_BUFF_ABILITY_INFO) == 100);

// Files are named by their full path.
struct DiceRow {
  using BounceSounds = std::array<FixedText<64>, 4>;

  int32_t itemInfoId;
  std::array<int32_t, kMaxDiceLevel> enchantPrice;  // in money, by present level
  int32_t abilityFile;
  FixedText<64> effectFile;
  FixedText<64> throwSound;
  BounceSounds bounceSounds;
  BounceSounds levelFiveBounceSounds;
  BounceSounds maxLevelBounceSounds;
  Reserved<128> reserved;
  std::array<int32_t, 2> landingMarkOpacity;
};
static_assert(sizeof(DiceRow) == 1076);

struct _DICE_INTEGRATION_INFO : DiceRow {
  std::array<AbilityValues, kMaxDiceLevel + 1> abilities;  // by level
};

struct SkinRow {
  int32_t itemInfoId;
  int32_t characterId;  // item-info id of the card that it fits
  int32_t abilityFile;
  int32_t reserved;
  int32_t isNew;
  FixedText<64> backgroundScene;
  FixedText<64> popupSpriteFile;  // under "spr/"
  FixedText<64> hologramFront;
  FixedText<64> hologramBack;
  std::array<FixedText<64>, 2> descriptionIds;
  FixedText<64> frameScene;
  int32_t limited;  // not for sale
};
static_assert(sizeof(SkinRow) == 472);

struct _SKIN_INTEGRATION_INFO : SkinRow {
  AbilityValues abilities;
};

}  // namespace quenza
