// Waiting for players: for a decision, which the computer takes for whoever does not, and for the end of an animation.
#pragma once

#include <functional>

#include "protocol/game/turn_records.h"
#include "protocol/requests/game_requests.h"
#include "server/game/rules/table.h"

namespace quenza::server {

struct Question {
  int seat = 0;
  TurnState state{};
  std::optional<Message> prompt;
  Millis leadIn = 0;  // what the clients show before the question can be answered
};

// Anything but a valid answer from the player who is asked is ignored, and the question stays open.
Task<Message> askAny(Table& table, Question question, std::function<bool(const Message&)> isValid,
                     std::function<Message()> advise);

template <class Answer>
Task<Answer> ask(Table& table, Question question, std::function<bool(const Answer&)> isValid,
                 std::function<Answer()> advise) {
  const auto accepts = [&](const Message& message) {
    const auto answer = message.as<Answer>();
    return answer && isValid(*answer);
  };
  const Message answer = co_await askAny(table, std::move(question), accepts, advise);
  co_return *answer.as<Answer>();
}

// For a question whose every answer will do.
template <class Answer>
Task<Answer> ask(Table& table, Question question, Answer advice) {
  return ask<Answer>(
      table, std::move(question), [](const Answer&) { return true; }, [advice] { return advice; });
}

// One of the squares, or kNoSquare when the player declines.
template <class Answer>
Task<int> askForSquare(Table& table, Question question, Squares choices, std::function<int()> advise) {
  const Answer answer = co_await ask<Answer>(
      table, std::move(question), [&](const Answer& pick) { return !pick.accepted || isAmong(pick.square, choices); },
      [&] {
        const int square = advise();
        return Answer{.square = square, .accepted = square != kNoSquare};
      });
  co_return answer.accepted ? answer.square : kNoSquare;
}

// Waits until everybody who plays in person has reported the end of an animation; without such, for `duration`.
Task<> awaitAnimation(Table& table, MessageId report, Millis duration);
Task<> awaitAnimation(Table& table, MessageId report, Millis duration, Seats reporters);

}  // namespace quenza::server
