// A board of three players that is handed server messages. The local player is the server's second, so that a seat
// which is not mapped shows.
#pragma once

#include <gmock/gmock.h>

#include <set>

#include "board/pieces/object_player.h"
#include "game/messages/dispatch.h"
#include "protocol/game/card_records.h"
#include "protocol/game/notice_records.h"
#include "protocol/game/side_game_records.h"
#include "protocol/game/turn_records.h"
#include "protocol/message.h"
#include "tests/support/board_stage.h"
#include "ui/sprite.h"

namespace quenza {

// Tests built on this name seats by the server's numbers. seatOf turns them into local seats, so a
// constant such as kRival must go through it, or through a helper that uses it, before it reaches
// player() or own().
class MessageStage : public BoardStage {
 protected:
  using enum enPROPERTY_KIND;
  using Kinds = std::initializer_list<enPROPERTY_KIND>;

  // The server's seats.
  static constexpr int kRival = 0, kMe = 1, kThird = 2, kEmpty = 3;
  static constexpr int kResort = 4, kIsland = 8, kStadium = 16, kAirport = 24;

  void SetUp() override {
    // Stops here if the base could not be set up, as seating players needs what it prepares.
    ASSERT_NO_FATAL_FAILURE(BoardStage::SetUp());
    // Three players leave the server's seat 3 free, which is what kEmpty stands for.
    seatPlayers(3, kMe);
    openBoard();
  }

  // Hands the message straight to the board's dispatcher, without going through the scene's
  // OnReceive.
  Dispatch receive(const Message& message) {
    Packet packet = message.packet();
    return dispatchBoardMessage(game(), packet);
  }

  // Builds a square's record as it travels in a message, so the owner stays a server seat. give()
  // is the one that maps the seat and changes the board itself.
  static stSTRUCT_INFO city(int owner, Kinds built = {Land}) {
    stSTRUCT_INFO state{.owned = 1, .owner = owner};
    for (const enPROPERTY_KIND kind : built) SetStructBuild(state, kind);
    return state;
  }
  static int seatOf(int serverSeat) { return global().GetPNum_ByServPN(serverSeat); }
  void give(int index, int owner, Kinds built = {Land}) { own(index, seatOf(owner), built); }
  static stSTRUCT_INFO& record(int index) { return square(index).getStructInfo(); }
  static SeatState& stateOf(int serverSeat) { return player(seatOf(serverSeat)).state; }
  static CObjectPlayer& pieceOf(int serverSeat) { return *inGame().getObjectPlayer(seatOf(serverSeat)); }
  // Sets the position directly and redraws the piece, so no move is played.
  static void place(int serverSeat, int index) {
    pieceOf(serverSeat).m_syncPos = index;
    pieceOf(serverSeat).refresh();
  }

  static std::vector<int> squaresIn(SquareState state) {
    std::vector<int> indices;
    for (const CObjectBlock* each : inGame().squares()) {
      if (each->isInState(state)) indices.push_back(each->getIndex());
    }
    return indices;
  }

  // The texts, and the names of the multi-scenes, that can be seen under a node.
  static std::set<std::string> shownIn(Node& root) {
    std::set<std::string> shown;
    root.forEachInTree([&shown](Node& node) {
      // A node counts only if its parents are visible too.
      if (!node.isVisibleInTree()) return;
      const auto* sprite = dynamic_cast<CCVxSprite*>(&node);
      const bool animated = sprite && sprite->getDrawingType() == CCVxSprite::DrawingType::MultiScene;
      // A multi-scene sprite adds the name of its current scene and any other node its displayed
      // text. Equal entries merge, as this is a set.
      shown.emplace(animated ? sprite->getMultiSceneName(sprite->getIndex()) : node.displayedText());
    });
    return shown;
  }
};

}  // namespace quenza
