/*
 * Compares players by the worth of their side during play, and by how the game ended for the final
 * ranks, which need the outcome to be set.
 */
#include "server/game/rules/standings.h"

#include <algorithm>
#include <tuple>

namespace quenza::server {

int leaderAmong(const GameState& state, const Seats& seats) {
  return bestOf(seats, [&](int seat) {
    int64_t total = 0;
    for (const int ally : state.playing()) total += state.allied(seat, ally) ? state.worth(ally) : 0;
    return total;
  });
}

std::array<int, kMaxSeats> finalRanks(const GameState& state) {
  const int winner = state.outcome->winner;
  const auto merit = [&](int seat) {
    const Player& player = state.players[seat];
    // Compared from left to right: the winner, then those still playing, then the higher
    // bankruptcy number, and worth only between equals.
    return std::tuple(seat == winner, player.isPlaying(), player.bankruptcyNumber, state.worth(seat));
  };
  Seats sorted = state.order;
  std::stable_sort(sorted.begin(), sorted.end(), [&](int a, int b) { return merit(a) > merit(b); });

  std::array<int, kMaxSeats> ranks{};
  int place = 0;
  for (const int seat : sorted) ranks[seat] = state.isTeamGame() ? !state.allied(seat, winner) : place++;
  return ranks;
}

}  // namespace quenza::server
