/*
 * Changes a piece's square, tells the clients and waits while they show it. The single moves work
 * out a duration and hand it to move with a ready message; the group move does the same steps
 * itself. All of them place pieces through setDown, so the island and world tour state follows
 * every kind of move. Only walk looks at the start square and pays a salary.
 */
#include "server/game/rules/movement.h"

#include "rules/fixed_limits.h"
#include "server/game/rules/money.h"
#include "server/game/rules/questions.h"

namespace quenza::server {
namespace {

// Sent ahead of the move, at whose end the clients show it.
void payIslandAllowance(Table& table, int seat) {
  const LuckyItem item = table.player(seat).luckyItem(SkillEffect::IslandAllowance);
  const int64_t amount = table.option(OptionId::Salary) * item.percent / 100;
  // The payer stays at its default, the bank.
  transfer(table, {.payee = seat, .amount = amount, .luckySkillId = item.skillId, .luckySeat = seat});
}

// Not a coroutine, and neither are its callers: the new square and the report take effect at the
// call, and only the wait is left to the returned task.
Task<> move(Table& table, int seat, int square, Message report, Millis duration) {
  setDown(table, seat, square);
  table.tell(std::move(report));
  return awaitAnimation(table, MessageId::MoveDone, duration);
}

}  // namespace

void setDown(Table& table, int seat, int square) {
  Player& player = table.player(seat);
  const SquareType type = table.board().type(square);
  player.square = square;
  // Both fields are rewritten on every landing, so whatever an earlier square left behind is
  // cleared.
  player.islandTurns = type == SquareType::Island ? kIslandTurns : 0;
  player.awaitsFlight = type == SquareType::WorldTour;
  if (type == SquareType::Island) payIslandAllowance(table, seat);
}

Task<> walk(Table& table, int seat, int square, MoveKind kind) {
  const Board& board = table.board();
  const int from = table.player(seat).square;
  const int steps = board.distance(from, square);
  // From square 28 to 3 on a board of 32 with the start at 0, steps is 7 and stepsToStart 4, so
  // the salary is paid. A piece that sets out from the start has 0 here and gets nothing for
  // leaving it.
  const int stepsToStart = board.distance(from, board.map().startSquare);
  // The clients show the salary as the piece passes, so it has to precede the move.
  if (stepsToStart > 0 && stepsToStart <= steps) paySalary(table, seat);

  const Millis duration = kind == MoveKind::Flight ? pacing::kTakeOff + steps * pacing::kFlightStep
                                                   : pacing::kWalkStart + steps * pacing::kWalkStep;
  return move(table, seat, square, SScPieceMove{.serverSeat = seat, .square = square, .kind = kind}, duration);
}

Task<> walkBackwards(Table& table, int seat, int square) {
  // The arguments are swapped to count the way back: from 10 to 7 is 3 steps.
  const int steps = table.board().distance(square, table.player(seat).square);
  return move(table, seat, square, SScPieceMove{.serverSeat = seat, .square = square, .reverse = true},
              pacing::kWalkStart + steps * pacing::kWalkStep);
}

Task<> carry(Table& table, int seat, int square, ForcedMoveKind kind) {
  return move(table, seat, square, SScForcedMove{.serverSeat = seat, .square = square, .kind = kind},
              kind == ForcedMoveKind::Warp ? pacing::kWarp : pacing::kCarry);
}

Task<> carryAll(Table& table, Seats seats, int square) {
  SScGroupMove report;
  for (const int seat : seats) {
    setDown(table, seat, square);
    report.squares[seat] = square;
  }
  table.tell(report);
  // Every piece is reported on its own, and nothing tells the reports apart.
  co_await table.pause(pacing::kGroupMove);
}

}  // namespace quenza::server
