// The fixture of a journey that takes the player's own roads from the lobby: into a room, or into a game against the
// computer. Each road logs in if need be.
#pragma once

#include "server/rooms/room_service.h"
#include "tests/support/game_journey.h"

namespace quenza {

struct RoomWish {
  std::string_view stakeButton = "<btn>econo";
  bool withFriends = false;
  GameType type = GameType::Solo;
  int players = 2;  // of an automatic solo game
};

class MatchJourney : public GameJourney {
 protected:
  // These skip the first-visit guides, and return when the screen is on show.
  void goToStakes();
  void goToMatch(std::string_view stakeButton = "<btn>econo");
  void goToComputerMatch();
  // From the match screen, up to the request.
  void askForMatch(const RoomWish& wish);
  // Set the server's `seatFillDelayMs` first to keep computer players away.
  void enterRoom(const RoomWish& wish = {});
  void enterComputerGame();

  // The player's room as the server has it, or null.
  server::Room* serverRoom();
};

}  // namespace quenza
