// The vocabulary of the commands that a square takes.
#pragma once

#include <cstdint>

namespace quenza {

// What a tap on the square means.
enum class SquareState {
  Initialising,
  Idle,
  OlympicPick,
  TourPick,
  FreeBuildPick,
  AttackPick,
  TransferPick,
  ExchangeOwnPick,
  ExchangeOtherPick,
  BlackHolePick,
  ForSale,
  Dimmed,
};

// How a structure comes or goes. Building tells only Silent from the rest.
enum class StructMode {
  Normal = 0,
  Replaced = 1,  // plays the structure's end part in place of its release part
  Abducted = 2,  // by a flying saucer
  Slow = 3,
  Silent = 4,
};

enum class ResortPhase { Start, Keep, Removal };

enum class WarningFlash { Red, Yellow, Green };

// The values of stSTRUCT_INFO::blackHole.
enum class HoleKind : uint8_t { None, Black, White };

// The masks of CObjectBlock::changeStructOpacity.
struct SquarePart {
  enum : unsigned {
    Land = 0x1,
    Villa = 0x2,
    Building = 0x4,
    Hotel = 0x8,
    Landmark = 0x10,
    BankruptPieces = 0x20,
    EventMark = 0x40,
    TollLabel = 0x100,
    MultiplierBadge = 0x200,
    NearStatus = 0x400,
    FarStatus = 0x800,
    AllButLabels = 0xC7F,
  };
};

}  // namespace quenza
