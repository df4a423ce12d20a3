// What it takes to start a game: a room and who sits in it.
#pragma once

#include <array>
#include <functional>

#include "protocol/requests/room_requests.h"
#include "protocol/room_info.h"
#include "server/game/rules/game_setup.h"

namespace quenza::server {

class Account;

struct Entrant {
  Account* account = nullptr;  // null for an empty seat
  bool isComputer = false;
  Team team = Team::None;
  RoomItemChoice items;  // the boosters that the player has ticked
};

// What a new level brings: one or the other.
struct LevelReward {
  int itemId = 0;
  int64_t money = 0;
};

struct MatchPlan {
  // Its map, stake and game type decide the game. Player counts, limits and slots are filled in.
  ROOMINFO room;
  std::array<Entrant, kMaxSeats> seats;
  ComputerSkill computerSkill = ComputerSkill::Normal;
  // Runs once the accounts are settled and the results are sent.
  std::function<void()> onEnd;
  // Filled in by the game service.
  std::function<void(Account&, const LevelReward&)> mailReward;
};

}  // namespace quenza::server
