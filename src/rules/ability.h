// The twelve abilities that character cards, dice and skins give a player.
#pragma once

#include <array>
#include <cstdint>

namespace quenza {

enum class Ability : int32_t {
  IslandEscape,
  DiceControl,
  FeeDiscount,  // cuts tax and the island's fee, and raises what the bank pays for a square
  TollDiscount,
  BuildDiscount,
  BonusGameLuck,
  TakeOverDiscount,
  GoldBonus,  // these three are plain percentages
  ScoreBonus,
  ExpBonus,
  DoubleChance,
  // Cards of the top grade only. It lowers the toll of a landmark, beyond what the toll discount does, for the visitor
  // who has such a card.
  TopGradeDiscount,
};

inline constexpr int kAbilityCount = 12;
// The whole of which abilities and rates are parts.
inline constexpr int kPerMille = 1000;

using AbilityValues = std::array<int32_t, kAbilityCount>;  // by Ability

}  // namespace quenza
