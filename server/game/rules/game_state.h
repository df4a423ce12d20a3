// Everything there is to know about a running game, and the questions that the rules keep asking about it.
#pragma once

#include <optional>
#include <vector>

#include "protocol/game/result_records.h"
#include "protocol/game/turn_records.h"
#include "rules/ability.h"
#include "server/game/rules/board.h"
#include "server/game/rules/game_setup.h"

namespace quenza::server {

using Seats = std::vector<int>;

struct Player : PlayerSetup {
  bool isPlaying() const { return seated && !bankrupt(); }
  bool bankrupt() const { return bankruptcyNumber > 0; }
  // Whether the server makes this player's decisions.
  bool isPlayedFor() const { return isComputer || autoPlay; }
  int ability(Ability which) const { return abilities[static_cast<size_t>(which)]; }
  // All zero when the player has no such item.
  LuckyItem luckyItem(SkillEffect effect) const;
  // The clients show prices with this very rounding.
  int64_t discounted(int64_t price, Ability which) const { return price - price * ability(which) / kPerMille; }
  SeatState seatState() const;

  bool seated = false;
  bool autoPlay = false;
  std::optional<TurnState> question;  // what the game is waiting to hear from this person
  int timeouts = 0;                   // decisions that a person let run out
  int missedReports = 0;              // animations whose end a person never reported
  bool seesBonusGame = false;         // not so a client that was away when it began or had a result
  bool missedBonusMessage = false;    // the latest came during auto play, so the client may be away

  int64_t cash = 0;
  int64_t received = 0;  // salaries and loans
  int loansTaken = 0;
  int64_t loanFees = 0;      // in account money
  int bankruptcyNumber = 0;  // 1 for the first player to go

  int square = 0;
  int laps = 0;
  int islandTurns = 0;
  bool awaitsFlight = false;
  SeatBuffs buffs;
};

struct Outcome {
  EndKind kind = EndKind::None;
  int winner = 0;  // in a team game, one of the two
};

struct BlackHole {
  int entrance = 0;
  int exit = 0;
};

struct GameState {
  bool isTeamGame() const { return players[order.front()].team != Team::None; }
  bool allied(int seat, int other) const;
  bool owns(int seat, int square) const { return board[square].owned && board[square].owner == seat; }
  bool sideOwns(int seat, int square) const { return board[square].owned && allied(seat, board[square].owner); }
  bool enemyOwns(int seat, int square) const { return board[square].owned && !allied(seat, board[square].owner); }
  Squares squaresOf(int seat) const;
  Squares squaresOfSide(int seat) const;

  int64_t estate(int seat) const;
  int64_t worth(int seat) const { return players[seat].cash + estate(seat); }
  int64_t salePrice(int square) const;
  int64_t buildPrice(int seat, int square, const stSTRUCT_CELL& kinds) const;
  int64_t takeoverPrice(int seat, int square) const;
  bool canAffordToBuild(int seat, int square) const;

  // These list seats in play order, without the bankrupt.
  Seats playing() const;
  Seats enemiesOf(int seat) const;
  int richest() const;
  int poorest(const Seats& among) const;

  Board board;
  std::array<Player, kMaxSeats> players{};
  Seats order;  // the occupied seats; once the order is drawn, the first player's comes first
  int turnSeat = 0;
  int turnLimit = 0;
  int turnsLeft = 0;  // in rounds
  int timeLimitSeconds = 0;
  int olympicsHeld = 0;
  int64_t prizeMoney = 0;
  std::optional<BlackHole> blackHole;
  std::optional<Outcome> outcome;
};

// The first of `items` with the highest score. There has to be one.
template <class Score>
int bestOf(const std::vector<int>& items, Score score) {
  int best = items.front();
  for (const int item : items) {
    if (score(item) > score(best)) best = item;
  }
  return best;
}

bool isAmong(int item, const std::vector<int>& items);

}  // namespace quenza::server
