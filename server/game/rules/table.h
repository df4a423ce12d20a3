// What every rule works on: the state of the game, its time and chance, and the messages that it has to send.
#pragma once

#include <deque>
#include <vector>

#include "base/random.h"
#include "protocol/game/notice_records.h"
#include "protocol/game/side_game_records.h"
#include "rules/ability.h"
#include "rules/option_id.h"
#include "server/game/rules/game_state.h"
#include "server/game/rules/pacing.h"
#include "server/game/rules/task.h"
#include "server/game/rules/timeline.h"

namespace quenza {
struct RuleBook;
}

namespace quenza::server {

struct Dice {
  int sum() const { return first + second; }
  bool isDouble() const { return first == second; }

  int first = 1;
  int second = 1;
};

struct Draw {
  DrawKind kind{};
  DrawTarget target{};
};

// Outcomes that are used up, in order, before chance decides again.
struct Rigging {
  std::deque<Dice> dice;
  std::deque<ChanceCard> chanceCards;
  std::deque<int> playingCards;
  std::deque<Draw> draws;
  std::optional<int> firstSeat;
  Squares festivals;  // three, or none to have them drawn
};

template <class Value>
std::optional<Value> takeRigged(std::deque<Value>& values) {
  if (values.empty()) return std::nullopt;
  const Value value = values.front();
  values.pop_front();
  return value;
}

struct Table {
  Table(const RuleBook& rules, const GameSetup& setup);

  Player& player(int seat) { return state.players[seat]; }
  Board& board() { return state.board; }
  int64_t option(OptionId id) const;
  int secondsLeft() const;
  SScTurnOwner turnOwner() const { return {state.turnSeat, state.turnsLeft, secondsLeft()}; }
  // On the space map taxes gather in a pot, which goes to whoever stops on the start.
  bool hasPot() const;
  // There too, whoever is stranded on the island opens a black hole.
  bool hasBlackHoles() const;

  bool chancePerMille(int chance) { return chance > 0 && random.below(kPerMille) < chance; }
  // The skill id when the player has an item of that effect and it works this time, else 0.
  int tryLuckyItem(int seat, SkillEffect effect);

  void tell(Message message) { outbox.push_back(std::move(message)); }
  // Sends the whole state of a square.
  void tellSquare(int square);
  Timeline::Wait pause(Millis duration) { return time.pause(duration); }
  // Time to read a notice, which is a popup for a person and a bubble for the onlookers.
  Timeline::Wait notify(int seat, NoticeReason reason);
  void setAutoPlay(int seat, bool on);
  // Awaiting this ends the rules: nothing after it runs.
  [[nodiscard]] std::suspend_always finish(Outcome outcome);

  const RuleBook& rules;
  const int mapKind;
  const int stake;
  const bool autoPlayAfterTimeout;
  GameState state;
  Timeline time;
  Random random;
  Rigging rigging;
  std::vector<ChanceCard> deck;
  std::vector<Message> outbox;
};

}  // namespace quenza::server
