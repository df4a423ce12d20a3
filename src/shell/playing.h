// The one place that says what the player is playing. Whatever starts something calls setPlaying(): a matching screen,
// a room, a running game that is rejoined, the request for the tutorial. The hub calls it with Play::None, so that no
// way out of a screen can leave anything of the last game behind.
#pragma once

#include "protocol/room_info.h"
#include "rules/room_rules.h"

namespace quenza {

// Instead of the room master's uid, for a player who is in no room.
inline constexpr int64_t kNoMaster = -1;

enum class Play { None, Tutorial, Computer, Easy, Automatic, Friends };

struct Playing {
  Play kind = Play::None;
  int stake = kEconomyStake;
  GameType type = GameType::Solo;
  int board = 0;  // may be the random choice
  int players = kAnyPlayerCount;
  int difficulty = 0;  // of the computer; 0 leaves the player's last choice
};

void setPlaying(const Playing& playing);
// The same for a room that the player is in.
void setPlaying(const ROOMINFO& room);

}  // namespace quenza
