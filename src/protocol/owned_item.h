// What a player owns, as the server describes it: cards, dice and skins, and lucky items.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

#pragma pack(push, 1)

struct stQUENZA_ITEM {
  std::int64_t uid{};
  std::int32_t itemId{};  // the catalogue entry
  WireLevel grade{};      // 0 to 4
  Reserved<108> reserved1{};
  WireLevel level{};  // of a dice; a card's level follows from its experience
  WireCount experience{};
  WireLevel maxLevel{};
  Reserved<12> reserved2{};
  std::int64_t skinUid{};  // the owned skin that a character card wears
};
static_assert(sizeof(stQUENZA_ITEM) == 156);

struct OWNED_SKILL_INFO {
  std::int64_t uid{};
  std::int32_t skillId{};  // the catalogue entry
  WireLevel level{};

  bool empty() const { return uid <= 0; }
};
static_assert(sizeof(OWNED_SKILL_INFO) == 16);

#pragma pack(pop)

}  // namespace quenza
