// The vocabulary of the commands that the board takes.
#pragma once

namespace quenza {

enum class BoardState { Created, Running };

// On the space map, tax flies into the pot and winnings fly out of it.
enum class FlightStyle { Plain, IntoPot, OutOfPot };

// Why a city changes hands.
enum class DeedKind { Receipt, Change, Give };

enum class HeldCardLook { Held, Used, UsedByLuckyItem };

inline constexpr int kNoCorner = -1;

}  // namespace quenza
