/*
 * Changes held cards, buffs and affliction counters and sends the matching message in the same
 * call, so callers need not report the change again.
 */
#include "server/game/rules/effects.h"

namespace quenza::server {
namespace {

void setBuff(Table& table, int seat, Buff buff, bool on) {
  table.player(seat).buffs.*buff = on;
  table.tell(SScBuffsChanged{.serverSeat = seat, .buffs = table.player(seat).buffs});
}

}  // namespace

void holdCard(Table& table, int seat, ChanceCard card) {
  table.player(seat).heldCard = card;
  table.tell(SScHeldCardChanged{.serverSeat = seat, .card = static_cast<uint8_t>(card)});
}

// The slot is emptied first, while the message still names the card that was in it.
void useHeldCard(Table& table, int seat, int square, ChanceCard attack) {
  const ChanceCard card = std::exchange(table.player(seat).heldCard, ChanceCard::None);
  table.tell(SScChanceCardUsed{.serverSeat = seat, .card = card, .square = square, .attack = attack});
}

void giveBuff(Table& table, int seat, Buff buff) { setBuff(table, seat, buff, true); }

// A buff that is not there sends no message.
bool spendBuff(Table& table, int seat, Buff buff) {
  if (!(table.player(seat).buffs.*buff)) return false;
  setBuff(table, seat, buff, false);
  return true;
}

void easeAfflictions(Table& table, int seat) {
  for (const int square : table.state.squaresOf(seat)) {
    stSTRUCT_INFO& state = table.board()[square];
    if (!state.blackout && !state.sickness && !state.yellowDust) continue;
    // The comparison yields 1 or 0, so a running counter goes from 3 to 2 while one at 0 stays
    // there instead of wrapping to 255.
    for (uint8_t* turns : {&state.blackout, &state.sickness, &state.yellowDust}) *turns -= *turns > 0;
    table.tellSquare(square);
  }
}

}  // namespace quenza::server
