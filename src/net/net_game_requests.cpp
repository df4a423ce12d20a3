// cNet's requests during a game.
#include "net/net_send.h"

namespace quenza {

// The braces fill a request by position. Most values are plain ints, so the compiler does not
// notice two that are swapped; keep the order of the request's fields here and below.
void cNet::SendCS_DECIDED_PLAY_TURN(int userNumber, int card) { send(CCS_DECIDED_PLAY_TURN{userNumber, card}); }

void cNet::SendCS_DONE_THROW_DICE(int userNumber, float power, ThrowMode mode) {
  send(CCS_DONE_THROW_DICE{userNumber, power, mode});
}

void cNet::SendCS_DONE_THROW_DICE_EFFECT(int userNumber) { send(CCS_DONE_THROW_DICE_EFFECT{userNumber}); }

void cNet::SendCS_DONE_MOVE_PLAYER(int userNumber) { send(CCS_DONE_MOVE_PLAYER{userNumber}); }

void cNet::SendCS_CHANGE_STRUCT_SHOW(int userNumber, int square, bool accepted) {
  // Carries the square and the answer but no cell; SendCS_CHANGE_STRUCT() is the one that sends
  // the cell itself.
  send(CCS_CHANGE_STRUCT_SHOW{userNumber, square, accepted});
}

void cNet::SendCS_CHANGE_STRUCT(int userNumber, int square, bool accepted, const stSTRUCT_CELL& cell) {
  send(CCS_CHANGE_STRUCT{userNumber, square, accepted, cell});
}

void cNet::SendCS_ISLAND_CHARGE_PAY(int userNumber, IslandChoice choice) {
  send(CCS_ISLAND_CHARGE_PAY{userNumber, choice});
}

void cNet::SendCS_SPACE_TRAVEL(int userNumber, int square, bool accepted) {
  // A refusal is sent too, with accepted false, and the square goes along unchecked in either
  // case.
  send(CCS_SPACE_TRAVEL{userNumber, square, accepted});
}

void cNet::SendCS_SELL_FOR_TOLL(int userNumber, bool accepted, std::span<const bool> sell) {
  CCS_SELL_FOR_TOLL request{userNumber, accepted};
  // Copies no more flags than both sides hold. With three flags given, entries 0 to 2 are written
  // and the rest keep their initial value; flags beyond the request's array are dropped.
  std::copy_n(sell.begin(), std::min(sell.size(), request.sell.size()), request.sell.begin());
  send(request);
}

// The flag is fixed to true, so this method cannot send a refusal.
void cNet::SendCS_ADD_LOAN(int userNumber) { send(CCS_ADD_LOAN{userNumber, true}); }

void cNet::SendCS_TAKE_OVER(int userNumber, int square, bool accepted) {
  send(CCS_TAKE_OVER{userNumber, square, accepted});
}

void cNet::SendCS_CHANCE_CARD_CHECK(int userNumber, bool use, bool keep) {
  // Both flags go out as given; nothing here checks that they fit together.
  send(CCS_CHANCE_CARD_CHECK{userNumber, use, keep});
}

void cNet::SendCS_TAX_CHECKED(int userNumber) { send(CCS_TAX_CHECKED{userNumber}); }

// Callers that leave out the second argument send true, the default in the header.
void cNet::SendCS_BANKRUPTCY(int userNumber, bool accepted) { send(CCS_BANKRUPTCY{userNumber, accepted}); }

void cNet::SendCS_CREATE_OLYMPIC(int userNumber, int square, bool accepted) {
  send(CCS_CREATE_OLYMPIC{userNumber, square, accepted});
}

void cNet::SendCS_AUTOPLAY(int userNumber, AutoPlayMode mode) { send(CCS_AUTOPLAY{userNumber, mode}); }

void cNet::SendCS_KEEP_CHANCE_CARD_USE(int userNumber, int card, bool use) {
  send(CCS_KEEP_CHANCE_CARD_USE{userNumber, card, use});
}

void cNet::SendCS_ATTACK(int userNumber, bool chosen, int card, int ownSquare, int targetServerSeat, int targetSquare) {
  // Four ints stand side by side here: the card, the own square, the target's seat and the
  // target's square. The seat is the server's number for it, not a user number.
  send(CCS_ATTACK{userNumber, chosen, card, ownSquare, targetServerSeat, targetSquare});
}

void cNet::SendCS_BETTING_MACAU(int userNumber, BetChoice choice, int betKey, bool goOn) {
  // betKey and goOn are passed on as they come, so the caller must hold the key that belongs to
  // this bet.
  send(CCS_BETTING_MACAU{userNumber, choice, betKey, goOn});
}

void cNet::SendCS_BOKBULBOK_CARD_OK(int userNumber) { send(CCS_BOKBULBOK_CARD_OK{userNumber}); }

void cNet::SendCS_BOKBULBOK_TARGET_MAKE_OK(int userNumber) { send(CCS_BOKBULBOK_TARGET_MAKE_OK{userNumber}); }

void cNet::SendCS_BLACKHOLE_CHOOSE(int userNumber, int square, bool accepted) {
  send(CCS_BLACKHOLE_CHOOSE{userNumber, square, accepted});
}

// The only request here without a user number.
void cNet::SendCS_INGAME_REFRESH() { send(CCS_INGAME_REFRESH{}); }

}  // namespace quenza
