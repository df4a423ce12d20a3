// cNet's requests during a game.
#include "net/net_send.h"

namespace quenza {

void cNet::SendCS_DECIDED_PLAY_TURN(int seat, int card) { send(CCS_DECIDED_PLAY_TURN{seat, card}); }

void cNet::SendCS_DONE_THROW_DICE(int seat, float power, ThrowMode mode) {
  send(CCS_DONE_THROW_DICE{seat, power, mode});
}

void cNet::SendCS_DONE_THROW_DICE_EFFECT(int seat) { send(CCS_DONE_THROW_DICE_EFFECT{seat}); }

void cNet::SendCS_DONE_MOVE_PLAYER(int seat) { send(CCS_DONE_MOVE_PLAYER{seat}); }

void cNet::SendCS_CHANGE_STRUCT_SHOW(int seat, int square, bool accepted) {
  send(CCS_CHANGE_STRUCT_SHOW{seat, square, accepted});
}

void cNet::SendCS_CHANGE_STRUCT(int seat, int square, bool accepted, const stSTRUCT_CELL& cell) {
  send(CCS_CHANGE_STRUCT{seat, square, accepted, cell});
}

void cNet::SendCS_ISLAND_CHARGE_PAY(int seat, IslandChoice choice) { send(CCS_ISLAND_CHARGE_PAY{seat, choice}); }

void cNet::SendCS_SPACE_TRAVEL(int seat, int square, bool accepted) { send(CCS_SPACE_TRAVEL{seat, square, accepted}); }

void cNet::SendCS_SELL_FOR_TOLL(int seat, bool accepted, std::span<const bool> sell) {
  CCS_SELL_FOR_TOLL request{seat, accepted};
  std::copy_n(sell.begin(), std::min(sell.size(), request.sell.size()), request.sell.begin());
  send(request);
}

void cNet::SendCS_ADD_LOAN(int seat) { send(CCS_ADD_LOAN{seat, true}); }

void cNet::SendCS_TAKE_OVER(int seat, int square, bool accepted) { send(CCS_TAKE_OVER{seat, square, accepted}); }

void cNet::SendCS_CHANCE_CARD_CHECK(int seat, bool use, bool keep) { send(CCS_CHANCE_CARD_CHECK{seat, use, keep}); }

void cNet::SendCS_TAX_CHECKED(int seat) { send(CCS_TAX_CHECKED{seat}); }

void cNet::SendCS_BANKRUPTCY(int seat, bool accepted) { send(CCS_BANKRUPTCY{seat, accepted}); }

void cNet::SendCS_CREATE_OLYMPIC(int seat, int square, bool accepted) {
  send(CCS_CREATE_OLYMPIC{seat, square, accepted});
}

void cNet::SendCS_AUTOPLAY(int seat, AutoPlayMode mode) { send(CCS_AUTOPLAY{seat, mode}); }

void cNet::SendCS_KEEP_CHANCE_CARD_USE(int seat, int card, bool use) {
  send(CCS_KEEP_CHANCE_CARD_USE{seat, card, use});
}

void cNet::SendCS_ATTACK(int seat, bool chosen, int card, int ownSquare, int targetSeat, int targetSquare) {
  send(CCS_ATTACK{seat, chosen, card, ownSquare, targetSeat, targetSquare});
}

void cNet::SendCS_BETTING_MACAU(int seat, BetChoice choice, int betKey, bool goOn) {
  send(CCS_BETTING_MACAU{seat, choice, betKey, goOn});
}

void cNet::SendCS_BOKBULBOK_CARD_OK(int seat) { send(CCS_BOKBULBOK_CARD_OK{seat}); }

void cNet::SendCS_BOKBULBOK_TARGET_MAKE_OK(int seat) { send(CCS_BOKBULBOK_TARGET_MAKE_OK{seat}); }

void cNet::SendCS_BLACKHOLE_CHOOSE(int seat, int square, bool accepted) {
  send(CCS_BLACKHOLE_CHOOSE{seat, square, accepted});
}

void cNet::SendCS_INGAME_REFRESH() { send(CCS_INGAME_REFRESH{}); }

}  // namespace quenza
