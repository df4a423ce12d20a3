// What stands on a board square, who owns it and what changes its toll, as client and server exchange it.
#pragma once

#include <array>
#include <cstdint>

#include "protocol/wire_types.h"

namespace quenza {

enum class enPROPERTY_KIND : int32_t { Land, Villa, Building, Hotel, Landmark };

inline constexpr int kPropertyKindCount = 5;
inline constexpr std::array<enPROPERTY_KIND, kPropertyKindCount> kPropertyKinds{
    enPROPERTY_KIND::Land, enPROPERTY_KIND::Villa, enPROPERTY_KIND::Building, enPROPERTY_KIND::Hotel,
    enPROPERTY_KIND::Landmark};

// A square's position type. The four "Space" types stand in for their namesakes on a board that lacks those.
enum class SquareType : int32_t {
  City = 0,
  Tourist = 1,
  Beach = 2,
  Chance = 3,
  Start = 4,
  Island = 5,
  WorldTour = 6,
  BonusGame = 7,
  Tax = 8,
  Olympic = 9,
  SpaceIsland = 10,
  SpaceOlympic = 11,
  SpaceWorldTour = 12,
  DrawGame = 13,
  SpaceBonusGame = 14,
  Gate = 15,
};

constexpr bool isTouristSquare(SquareType type) { return type == SquareType::Tourist || type == SquareType::Beach; }

#pragma pack(push, 1)

struct stSTRUCT_CELL {
  std::array<uint8_t, kPropertyKindCount> built{};  // by enPROPERTY_KIND; only 1 counts as built
};
static_assert(sizeof(stSTRUCT_CELL) == 5);

struct stSTRUCT_INFO {
  uint8_t owned = 0;
  int32_t owner = 0;  // server seat
  stSTRUCT_CELL cell;
  WireLevel resortLevel{};  // 1 to 3 on an owned tourist square
  uint8_t reserved1 = 0;
  uint8_t blackout = 0;    // no toll
  uint8_t sickness = 0;    // half toll
  uint8_t yellowDust = 0;  // half toll; the value is the level shown
  uint8_t olympicCount = 0;
  uint8_t monopoly = 0;
  uint8_t festival = 0;
  WireAmount potAmount{};  // on the tax square
  uint8_t blackHole = 0;
  std::array<uint8_t, 4> reserved2{};
  uint8_t tollDoubler = 0;
};
static_assert(sizeof(stSTRUCT_INFO) == 35);

#pragma pack(pop)

// A kind outside the enumeration is never built, and setting it does nothing.
void SetStructBuild(stSTRUCT_CELL& cell, enPROPERTY_KIND kind);
void SetStructEmpty(stSTRUCT_CELL& cell, enPROPERTY_KIND kind);
bool IsStructBuild(const stSTRUCT_CELL& cell, enPROPERTY_KIND kind);
bool IsOnlyStructBuild(const stSTRUCT_CELL& cell, enPROPERTY_KIND kind);
bool IsEmptyStruct(const stSTRUCT_CELL& cell);
bool IsStructSame(const stSTRUCT_CELL& a, const stSTRUCT_CELL& b);

inline void SetStructBuild(stSTRUCT_INFO& info, enPROPERTY_KIND kind) { SetStructBuild(info.cell, kind); }
inline void SetStructEmpty(stSTRUCT_INFO& info, enPROPERTY_KIND kind) { SetStructEmpty(info.cell, kind); }
inline bool IsStructBuild(const stSTRUCT_INFO& info, enPROPERTY_KIND kind) { return IsStructBuild(info.cell, kind); }
inline bool IsOnlyStructBuild(const stSTRUCT_INFO& info, enPROPERTY_KIND kind) {
  return IsOnlyStructBuild(info.cell, kind);
}
inline bool IsEmptyStruct(const stSTRUCT_INFO& info) { return IsEmptyStruct(info.cell); }
inline bool IsStructSame(const stSTRUCT_INFO& a, const stSTRUCT_INFO& b) { return IsStructSame(a.cell, b.cell); }

// True when land, villa, building and hotel stand and the landmark does not.
bool CanBuildLandMark(const stSTRUCT_INFO& info);

// Marks in `out` every kind that may still be built (only land on a tourist square); false when there is none.
bool GetCanBuildStruct(const stSTRUCT_INFO& info, SquareType type, stSTRUCT_INFO* out);

}  // namespace quenza
