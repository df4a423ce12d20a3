#include "server/game/rules/questions.h"

namespace quenza::server {
namespace {

// Nothing when the time runs out or the player hands over to auto play.
Task<std::optional<Message>> awaitPerson(Table& table, int seat, Millis deadline,
                                         const std::function<bool(const Message&)>& isValid) {
  const auto isAnswer = [&](const SeatRequest& request) { return request.seat == seat && isValid(request.message); };
  while (!table.player(seat).isPlayedFor() && table.time.now() < deadline) {
    if (const auto answer = co_await table.time.listen(deadline, isAnswer)) co_return answer->message;
  }
  co_return std::nullopt;
}

bool isAnsweredOnTheBoard(TurnState state) {
  using enum TurnState;
  return state == Debt || state == PickCardTarget || state == PickFreeBuild || state == PickTravel ||
         state == PickOlympic || state == PickBlackHole;
}

// Closes the question's popups, and lights up a board that was darkened for it.
void closeQuestion(Table& table, int seat) {
  table.tell(SScTurnChange{.serverSeat = seat, .state = TurnState::Playing, .stopsTimers = true});
}

// A client in auto play still opens the question's popups, and only in auto play does it close them unanswered. So a
// person who has just taken over goes back to it for a moment.
void withdrawQuestion(Table& table, int seat) {
  const bool tookOver = !table.player(seat).autoPlay;
  if (tookOver) table.setAutoPlay(seat, true);
  closeQuestion(table, seat);
  if (tookOver) table.setAutoPlay(seat, false);
}

}  // namespace

Task<Message> askAny(Table& table, Question question, std::function<bool(const Message&)> isValid,
                     std::function<Message()> advise) {
  const int seat = question.seat;
  // The timer goes first, since a turn change closes whatever the board is showing.
  table.tell(SScTurnChange{.serverSeat = seat, .state = question.state, .seconds = pacing::kDecisionSeconds});
  if (question.prompt) table.tell(*question.prompt);

  const Millis opens = table.time.now() + question.leadIn;
  const Millis deadline = opens + pacing::kDecisionSeconds * kSecond + pacing::kAnswerGrace;
  table.player(seat).question = question.state;
  std::optional<Message> answer = co_await awaitPerson(table, seat, deadline, isValid);
  table.player(seat).question.reset();
  if (answer && isAnsweredOnTheBoard(question.state)) closeQuestion(table, seat);
  if (answer) co_return std::move(*answer);

  if (!table.player(seat).isPlayedFor()) {
    ++table.player(seat).timeouts;
    if (!table.autoPlayAfterTimeout) co_return advise();
    table.setAutoPlay(seat, true);
  }
  co_await table.pause(opens + pacing::kComputerThought - table.time.now());
  if (!table.player(seat).isComputer) withdrawQuestion(table, seat);
  co_return advise();
}

Task<> awaitAnimation(Table& table, MessageId report, Millis duration) {
  return awaitAnimation(table, report, duration, table.state.order);
}

Task<> awaitAnimation(Table& table, MessageId report, Millis duration, Seats reporters) {
  const Millis expected = table.time.now() + duration;
  const Millis deadline = expected + pacing::kReportGrace;
  const auto isReport = [&](const SeatRequest& request) {
    return request.message.id() == report && isAmong(request.seat, reporters);
  };
  bool anyReported = false;
  while (true) {
    std::erase_if(reporters, [&](int seat) { return table.player(seat).isPlayedFor(); });
    if (reporters.empty() || table.time.now() >= deadline) break;
    if (const auto request = co_await table.time.listen(deadline, isReport)) {
      std::erase(reporters, request->seat);
      anyReported = true;
    }
  }
  for (const int seat : reporters) ++table.player(seat).missedReports;
  if (!anyReported) co_await table.pause(expected - table.time.now());
}

}  // namespace quenza::server
