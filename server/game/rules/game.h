// One game, as a state machine without sockets or clock: requests and the passing of time go in, and messages for
// every seat come out. The same setup and the same requests at the same times give the same game.
#pragma once

#include "protocol/game/start_records.h"
#include "server/game/rules/table.h"

namespace quenza::server {

class Game {
 public:
  // Needs two players or more, on a map and at a stake that exist. The rules have to outlive the game.
  Game(const RuleBook& rules, const GameSetup& setup);

  // `time` counts from the start of the game.
  void advanceTo(Millis time) { table_.time.advanceTo(time); }
  // When the game next goes on by itself.
  Millis due() const { return table_.time.due(); }
  Millis now() const { return table_.time.now(); }
  // False, and nothing changes, for a request that is out of turn, stale, unaffordable or malformed.
  bool submit(int seat, const Message& request);
  std::vector<Message> takeMessages() { return std::exchange(table_.outbox, {}); }

  void setAutoPlay(int seat, bool on);
  // The player was away, and looks at the same board again, or at one that was made anew.
  void comeBack(int seat, bool toSameBoard);
  // Ends the game at once in favour of the player's enemies.
  void concede(int seat);

  bool isOver() const { return state().outcome.has_value(); }
  const GameState& state() const { return table_.state; }
  // Fills in what the game decides of a start record; who the players are is left to the caller.
  void describe(RoomSnapshot& snapshot) const;
  SScGameState boardState() const;
  SScTurnOwner turnOwner() const { return table_.turnOwner(); }

  // For tests. These may be called while the game waits for a throw, or before it starts, and tell the clients.
  Rigging& rigging() { return table_.rigging; }
  // The square gets everything from land up to `top`.
  void giveSquare(int seat, int square, enPROPERTY_KIND top = enPROPERTY_KIND::Land);
  void giveCard(int seat, ChanceCard card);
  void setCash(int seat, int64_t cash);
  void placePiece(int seat, int square);
  void setTurnsLeft(int turns) { table_.state.turnsLeft = turns; }
  void setOddEvenUses(int seat, int uses) { table_.state.players.at(seat).oddEvenUses = uses; }

 private:
  Table table_;
  Task<> flow_;
};

}  // namespace quenza::server
