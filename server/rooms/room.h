// One room of the practice server: who sits where, and the messages that keep their clients in step with it.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "protocol/message.h"
#include "server/game/match_plan.h"

namespace quenza::server {

struct Member : Entrant {
  ReadyState ready = ReadyState::Loading;
  bool hasLeft = false;             // during a game, whose end frees the seat
  bool owesGameOverReport = false;  // a client reports once before the results, and again when it is back

  bool isPerson() const { return account && !isComputer && !hasLeft; }
};

class Room {
 public:
  // The room has the number, key, map, stake, game type and size of `settings`, and the master as its only member.
  Room(const ROOMINFO& settings, Account& master);

  const ROOMINFO& info() const { return info_; }
  const std::array<Member, kMaxSeats>& members() const { return members_; }
  // -1 for anybody who is not here.
  int seatOf(const Account& account) const;
  bool isMaster(const Account& account) const;
  bool isFull() const { return info_.playerCount >= info_.maxPlayers; }
  bool hasPeople() const;
  bool isAnybodyLoading() const;
  bool acceptsPlayers() const { return !playing_ && !isFull(); }
  bool isPlaying() const { return playing_; }
  bool canStart() const;

  // Each of these tells the people in the room.
  void add(Account& account, bool isComputer);
  void remove(const Account& account);
  void setReady(const Account& account, ReadyState state, const RoomItemChoice& items);
  void readyComputers();
  void setTeam(const Account& account, Team team);
  void openSeat();
  void openToMatching();
  void broadcast(const Message& message) const;

  // The members stay as they are from `beginGame` to `endGame`.
  void beginGame(const RoomItemChoice& mastersItems);
  MatchPlan plan() const;
  void endGame();

  const int group;
  const int channel;
  // When the next free seat goes to a computer player, in milliseconds of Clock.
  std::optional<std::int64_t> fillAt;
  // From when the computer players are ready. Unset until a person has come into the room, or back from its game.
  std::optional<std::int64_t> computersReadyAt;

 private:
  int take(Account& account, bool isComputer);
  void vacate(int seat);
  void passMastership();
  int teamSize(Team team) const;
  void settleTeams();
  RoomSnapshot snapshot() const;

  ROOMINFO info_;
  std::array<Member, kMaxSeats> members_;
  bool playing_ = false;
};

}  // namespace quenza::server
