/*
 * Looks up the record, piece and panel of the seats in play, testing that a seat is occupied
 * before asking for its piece.
 */
#include "game/seated_players.h"

#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "game/scene_game.h"
#include "state/global.h"

namespace quenza {

std::vector<SeatedPlayer> seatedPlayers() {
  std::vector<SeatedPlayer> players;
  const CObjectBoard* board = inGame().getObjectBoard();
  // Without a board the condition fails at once, so the list stays empty and getHud() is not
  // called on null.
  for (int seat = 0; board && seat < kMaxSeats; ++seat) {
    if (!CSceneGame::CheckPlayerPNum(seat)) continue;
    players.push_back({seat, global().GetPlayerInfo(seat), inGame().getObjectPlayer(seat), board->getHud(seat)});
  }
  return players;
}

CObjectPlayer* pieceOnSeat(int seat) {
  return CSceneGame::CheckPlayerPNum(seat) ? inGame().getObjectPlayer(seat) : nullptr;
}

// A seat without a piece counts as not bankrupt.
bool isBankrupt(int seat) {
  const CObjectPlayer* piece = pieceOnSeat(seat);
  return piece && piece->m_bBankrupt;
}

}  // namespace quenza
