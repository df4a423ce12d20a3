// Finds the set of squares that a player is one square short of, and would win the game with.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "protocol/struct_info.h"

namespace quenza {

struct ThreatSquare {
  SquareType type = SquareType::Chance;
  int group = 0;
  bool held = false;  // by the player or the player's team
  bool monopoly = false;
};

struct EndThreat {
  enum class Kind { Triple, Line, Tourism };

  Kind kind{};
  std::vector<int> held;
  std::vector<int> missing;  // a triple may be completed in more than one group

  bool operator==(const EndThreat&) const = default;
};

// Looks only for sets that `square` has a part in: all resorts first, then its side, then three colour groups.
std::optional<EndThreat> findEndThreat(std::span<const ThreatSquare> board, int sideLength, int square);

}  // namespace quenza
