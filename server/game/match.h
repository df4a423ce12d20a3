// Runs one game on Clock, and carries its messages to and from the players' accounts.
#pragma once

#include "server/game/match_plan.h"
#include "server/game/rules/game.h"

namespace quenza::server {

class Match {
 public:
  // Sends the start record.
  Match(const RuleBook& rules, MatchPlan plan, const GameSetup& setup);

  Game& game() { return game_; }
  bool isRunning() const { return !settled_; }
  bool isAgainstComputers() const { return plan_.room.gameType == GameType::Computer; }
  // False for anybody who has left, too.
  bool hasSeat(const Account& account) const { return seatOf(account) != kUnseated; }

  // Catches up with the clock, sends what there is to send, and settles a game that is over.
  void update();

  // These are for an account that has a seat.
  void submit(const Account& account, const Message& request);
  void giveUp(const Account& account);
  // The server plays for somebody who has lost the connection, who may come back, or who has left for good.
  void disconnect(const Account& account);
  void comeBack(const Account& account) { game_.comeBack(seatOf(account), true); }
  void rejoin(Account& account);
  void leave(Account& account);

 private:
  static constexpr int kUnseated = -1;

  int seatOf(const Account& account) const;
  std::vector<Account*> audience() const;
  void deliver(const Account* except = nullptr);
  RoomSnapshot snapshot() const;
  void finish();

  const RuleBook& rules_;
  MatchPlan plan_;
  Game game_;
  int64_t startedAt_;
  std::array<bool, kMaxSeats> hasLeft_{};
  bool settled_ = false;
};

}  // namespace quenza::server
