/*
 * Without a team the server seat is the colour; otherwise a table decides, where team colour 1
 * gives 4 and 4 gives 0.
 */
#include "state/player.h"

#include <array>

namespace quenza {

int cPlayer::GetPlayerColor() const {
  static constexpr std::array kColorByTeamColor{0, 4, 1, 5};
  if (state.team == Team::None) return serverSeat;
  return state.teamColor < kColorByTeamColor.size() ? kColorByTeamColor[state.teamColor] : 0;
}

}  // namespace quenza
