/*
 * Judges which sets of squares a side holds, and announces what follows from it. Everything rests
 * on missingFrom, which counts the squares a side lacks: none means a complete set, one means a
 * threat. Monopoly marks are stored on the squares and compared with the present owners, so that
 * only changes are reported. After a gain the marks come first, then the win, then the threat.
 */
#include "server/game/rules/ownership.h"

#include <algorithm>

namespace quenza::server {
namespace {

constexpr int kMonopoliesToWin = 3;

// A count of 0 finds complete sets, 1 those a single square short. Empty sets are skipped, because
// they lack nothing and would pass as complete.
int countSetsLacking(int count, const GameState& state, int seat, const std::vector<Squares>& sets,
                     int gained = kNoSquare) {
  int found = 0;
  for (const Squares& set : sets) found += !set.empty() && missingFrom(state, seat, set, gained) == count;
  return found;
}

// Whether the square belongs to a set that is one square short of a win. The clients look for the same sets.
bool threatensToWin(const GameState& state, int seat, int square) {
  const Board& board = state.board;
  if (board.isTourist(square) && missingFrom(state, seat, board.touristSquares()) == 1) return true;
  if (missingFrom(state, seat, board.lines()[square / board.map().side]) == 1) return true;
  if (countSetsLacking(0, state, seat, board.colourGroups()) != kMonopoliesToWin - 1) return false;
  if (countSetsLacking(1, state, seat, board.colourGroups()) == 0) return false;
  // The side has two monopolies here and a third group one square short. Lacking at most one
  // covers both, so a square that completed the second monopoly is a threat as much as one in the
  // unfinished group.
  return std::any_of(board.colourGroups().begin(), board.colourGroups().end(), [&](const Squares& group) {
    return isAmong(square, group) && missingFrom(state, seat, group) <= 1;
  });
}

}  // namespace

void reportBuilding(Table& table, int seat, int square) {
  stSTRUCT_INFO& state = table.board()[square];
  const bool isTourist = table.board().isTourist(square);
  if (isTourist) state.resortLevel = 1;
  table.tell(SScStructureChanged{.serverSeat = seat, .square = square, .state = state});
  if (isTourist) table.tellSquare(square);
}

void vacate(Table& table, int square) {
  stSTRUCT_INFO& state = table.board()[square];
  if (state.olympicCount > 0) {
    state.olympicCount = 0;
    // Sent before the square is freed, so the state in the message still has its owner.
    table.tell(SScOlympicRemoved{.square = square, .state = state});
  }
  table.board().vacate(square);
}

bool updateMonopolies(Table& table) {
  Board& board = table.board();
  bool anyFormed = false;
  for (const Squares& group : board.colourGroups()) {
    const stSTRUCT_INFO& first = board[group.front()];
    // The first square's owner can stand for the whole group: if any side holds all of it, that
    // player is on that side. Squares of team mates count together.
    const bool held = first.owned && missingFrom(table.state, first.owner, group) == 0;
    if (held == (first.monopoly != 0)) continue;
    for (const int square : group) board[square].monopoly = held;
    table.tell(SScMonopoly{.colorGroup = board.colourGroup(group.front()), .held = held});
    // Broken monopolies are reported too, but only new ones make the result true.
    anyFormed |= held;
  }
  return anyFormed;
}

Task<> afterGaining(Table& table, int seat, int square) {
  if (updateMonopolies(table)) co_await table.pause(pacing::kMonopoly);
  // Finishing suspends this coroutine, so no threat is shown once the game is won.
  if (const EndKind win = winningSet(table.state, seat); win != EndKind::None) co_await table.finish({win, seat});
  if (threatensToWin(table.state, seat, square)) {
    table.tell(SScEndThreat{.serverSeat = seat, .square = square});
    co_await table.pause(pacing::kThreat);
  }
}

// When several wins come at once, the first in this order is given: tourist squares, line, three
// monopolies.
EndKind winningSet(const GameState& state, int seat, int gained) {
  const Board& board = state.board;
  if (!board.touristSquares().empty() && missingFrom(state, seat, board.touristSquares(), gained) == 0) {
    return state.isTeamGame() ? EndKind::TeamTourismMonopoly : EndKind::TourismMonopoly;
  }
  if (countSetsLacking(0, state, seat, board.lines(), gained) > 0) {
    return state.isTeamGame() ? EndKind::TeamLineMonopoly : EndKind::LineMonopoly;
  }
  const bool triple = countSetsLacking(0, state, seat, board.colourGroups(), gained) >= kMonopoliesToWin;
  return triple ? EndKind::TripleMonopoly : EndKind::None;
}

int missingFrom(const GameState& state, int seat, const Squares& set, int gained) {
  int missing = 0;
  // In a set of three with one square held, gaining a second leaves 1 missing. A gained square
  // outside the set changes nothing.
  for (const int square : set) missing += square != gained && !state.sideOwns(seat, square);
  return missing;
}

}  // namespace quenza::server
