// The twelve abilities that character cards, dice and skins give a player.
#pragma once

#include <array>
#include <cstdint>

namespace quenza {

enum class Ability : int32_t {
  IslandEscape,
  DiceControl,
  SaleBonus,
  TollDiscount,
  BuildDiscount,
  BonusGameLuck,
  TakeOverDiscount,
  GoldBonus,  // these three are plain percentages
  ScoreBonus,
  ExpBonus,
  DoubleChance,
  LandmarkDiscount,  // cards of the top grade only
};

inline constexpr int kAbilityCount = 12;

using AbilityValues = std::array<int32_t, kAbilityCount>;  // by Ability

}  // namespace quenza
