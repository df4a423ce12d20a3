// The rows of the board tables: squares and their prices, chance cards, player levels.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

#include "protocol/chance_card.h"
#include "protocol/struct_info.h"
#include "protocol/wire_types.h"
#include "rules/room_rules.h"

namespace quenza {

inline constexpr int kMapKindCount = 5;
inline constexpr int kMaxSquareCount = 40;
inline constexpr int kNoSquare = -1;

enum class BuildClass : uint8_t { Special = 0, Tourist = 1, City = 15 };

enum class ChanceCardGrade : int32_t { Gold, Silver, Bronze };

enum class ChanceCardMode : int32_t {
  Optional,  // the player decides whether to use it now
  Benefit,   // these two take effect by themselves
  Penalty,
};

#pragma pack(push, 1)

struct StructPrices {
  int64_t build;
  int64_t sale;
  int64_t toll;
  int64_t takeOver;
};

// One square of one board at one stake grade.
struct stRGN_INFO {
  int32_t index;
  FixedText<16> nameId;
  uint8_t colourGroup;  // 1 and up for cities, 0 for every other square
  SquareType type;
  BuildClass buildClass;
  std::array<StructPrices, kPropertyKindCount> pricesByKind;
  Reserved<2> reserved;

  StructPrices prices(enPROPERTY_KIND kind) const { return pricesByKind.at(static_cast<size_t>(kind)); }
};
static_assert(sizeof(stRGN_INFO) == 188);

struct stGK_TYPE_DATA {
  int32_t id;    // a ChanceCard, equal to the row's index
  uint8_t keep;  // goes into the hand
  ChanceCardGrade grade;
  int32_t deckCount;  // copies in the server's deck
  int32_t reserved;
  ChanceCardMode mode;
};
static_assert(sizeof(stGK_TYPE_DATA) == 21);

struct stTURN_STATE_DATA {
  int32_t state;
  uint8_t reserved;
};
static_assert(sizeof(stTURN_STATE_DATA) == 5);

#pragma pack(pop)

// The laps that a player needs before building each kind, by map kind.
struct stRGN_DEFULT_INFO {
  std::array<std::array<int32_t, kPropertyKindCount>, kMapKindCount> laps;
};
static_assert(sizeof(stRGN_DEFULT_INFO) == 100);

struct stFreeChargeInfo {
  std::array<int32_t, 4> reserved1;
  int32_t interval;  // minutes in the file, milliseconds once loaded
  std::array<int32_t, 2> reserved2;
};
static_assert(sizeof(stFreeChargeInfo) == 28);

struct stLevelTableInfo {
  int32_t firstExp;      // the experience at which this level begins
  int32_t rewardMoney;   // paid on reaching the level
  int32_t rewardItemId;  // -1 for none
  std::array<int32_t, 8> reserved;
};
static_assert(sizeof(stLevelTableInfo) == 44);

struct stWaitingRoomBoardInfo {
  int32_t level;
  int32_t ratio;
};
static_assert(sizeof(stWaitingRoomBoardInfo) == 8);

// One board: its squares, priced for each stake grade, and where its special squares lie (kNoSquare when absent).
struct stMapRgnInfo {
  int side = 0;  // squares per side
  int squareCount = 0;
  std::array<std::array<stRGN_INFO, kMaxSquareCount>, kStakeGradeCount> squaresByGrade{};
  int startSquare = kNoSquare;
  int bonusGameSquare = kNoSquare;
  int islandSquare = kNoSquare;
  int olympicSquare = kNoSquare;
  int taxSquare = kNoSquare;
  int worldTourSquare = kNoSquare;
  std::array<int, 2> drawGameSquares{};
  std::array<int, 4> gateSquares{};

  // Null when the grade or the index is out of range.
  const stRGN_INFO* square(int grade, int index) const;
};

}  // namespace quenza
