// What a square offers to the piece that arrives, and the changes to squares that follow.
#pragma once

#include "protocol/struct_info.h"
#include "protocol/wire_types.h"

namespace quenza {

inline constexpr int kWireSquareCount = 40;  // whatever the size of the board

using BoardSquares = std::array<stSTRUCT_INFO, kWireSquareCount>;

#pragma pack(push, 1)

// The layout of the messages that only name a player.
template <MessageId Id>
struct SeatRecord {
  static constexpr auto kId = Id;
  std::int32_t serverSeat{};
};

// The layout of the messages that give one square a new state.
template <MessageId Id>
struct SquareUpdate {
  static constexpr auto kId = Id;
  std::int32_t serverSeat{};
  std::int32_t square{};
  stSTRUCT_INFO state{};
};

using SScFreeBuildOffer = SeatRecord<MessageId::FreeBuildOffer>;
using SScTakeoverOffer = SeatRecord<MessageId::TakeoverOffer>;
using SScBlackHoleOffer = SeatRecord<MessageId::BlackHoleOffer>;
// A bubble over a piece that leaves the island.
using SScPieceNotice = SeatRecord<MessageId::PieceNotice>;
static_assert(sizeof(SScFreeBuildOffer) == 4);

// On a tourist square the client takes only the owner from this; the rest needs SScLandChanged.
using SScStructureChanged = SquareUpdate<MessageId::StructureChanged>;
// Animates a tourist square's resort level; any other square takes the state silently.
using SScLandChanged = SquareUpdate<MessageId::LandChanged>;
// The new host city, which clears the old one. Square -1 ends the show without a host.
using SScOlympicChanged = SquareUpdate<MessageId::OlympicChanged>;
static_assert(sizeof(SScStructureChanged) == 43);

struct SScBuildOffer {
  static constexpr auto kId = MessageId::BuildOffer;
  std::int32_t serverSeat{};
  std::int32_t square{};
};
static_assert(sizeof(SScBuildOffer) == 8);

struct SScIslandOffer {
  static constexpr auto kId = MessageId::IslandOffer;
  std::int32_t serverSeat{};
  WireCount turnsLeft{};
};
static_assert(sizeof(SScIslandOffer) == 8);

struct SScTravelOffer {
  static constexpr auto kId = MessageId::TravelOffer;
  std::int32_t serverSeat{};
  std::int32_t luckySkillId{};
};
static_assert(sizeof(SScTravelOffer) == 8);

struct SScTravelResult {
  static constexpr auto kId = MessageId::TravelResult;
  std::int32_t serverSeat{};
  std::int32_t square{};  // -1 when declined
};
static_assert(sizeof(SScTravelResult) == 8);

// The client applies only the squares that it holds as this player's.
struct SScSquaresChanged {
  static constexpr auto kId = MessageId::SquaresChanged;
  std::int32_t serverSeat{};
  BoardSquares squares{};
};
static_assert(sizeof(SScSquaresChanged) == 1404);

struct SScSquareTakenOver {
  static constexpr auto kId = MessageId::SquareTakenOver;
  std::int32_t newOwner{};
  std::int32_t oldOwner{};
  std::int32_t square{};
};
static_assert(sizeof(SScSquareTakenOver) == 12);

struct SScMonopoly {
  static constexpr auto kId = MessageId::Monopoly;
  std::int32_t colorGroup{};
  WireBool held;
};
static_assert(sizeof(SScMonopoly) == 5);

struct SScOlympicOffer {
  static constexpr auto kId = MessageId::OlympicOffer;
  std::int32_t serverSeat{};
  WireLevel level{};  // games held so far; the next host's toll is multiplied by this plus 2
  std::int32_t luckySkillId{};
};
static_assert(sizeof(SScOlympicOffer) == 12);

struct SScOlympicRemoved {
  static constexpr auto kId = MessageId::OlympicRemoved;
  std::int32_t square{};
  Reserved<4> reserved{};
  stSTRUCT_INFO state{};
};
static_assert(sizeof(SScOlympicRemoved) == 43);

struct SScFestivals {
  static constexpr auto kId = MessageId::Festivals;
  static constexpr int kCount = 3;
  std::int32_t squares[kCount]{};
  std::array<stSTRUCT_INFO, kCount> states{};
};
static_assert(sizeof(SScFestivals) == 117);

// Two equal squares take the holes off the board.
struct SScBlackHoleChanged {
  static constexpr auto kId = MessageId::BlackHoleChanged;
  std::int32_t whiteHole{};
  std::int32_t blackHole{};
};
static_assert(sizeof(SScBlackHoleChanged) == 8);

#pragma pack(pop)

}  // namespace quenza
