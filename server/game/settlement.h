// What a finished game is worth to its players: the result records, and their entries in the accounts.
#pragma once

#include "protocol/game/result_records.h"
#include "server/game/match_plan.h"
#include "server/game/rules/game_state.h"

namespace quenza {
struct RuleBook;
}

namespace quenza::server {

// Kept with an account (`Account::data`), for the rankings and for whoever offers to undo a loss of score.
struct LastGame {
  int64_t scoreChange = 0;
  int64_t money = 0;
  bool won = false;
  bool bankrupt = false;
};

// `hasLeft` marks the seats whose players walked out: they lose, and get no result; their rewards come by mail.
void settle(const RuleBook& rules, const MatchPlan& plan, const GameState& state,
            const std::array<bool, kMaxSeats>& hasLeft);

}  // namespace quenza::server
