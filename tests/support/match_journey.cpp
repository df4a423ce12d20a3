/*
 * Walks the game's screens by tapping a button and waiting for the scene that it opens. The longer
 * roads start with the shorter ones: enterRoom goes through goToMatch, and that through
 * goToStakes.
 */
#include "tests/support/match_journey.h"

#include "server/world.h"
#include "state/global.h"
#include "state/option.h"

namespace quenza {

void MatchJourney::goToStakes() {
  // The scene is checked first, so the login state is not asked for before there is one.
  if (sceneId() == 0 || !global().getIsLogin()) logIn();
  userOptions().AddAppSeedOpencount();
  userOptions().AddAppMatchOpencount();
  tap("<btn>start");
  waitScene(SCENE::MatchMode);
}

void MatchJourney::goToMatch(std::string_view stakeButton) {
  goToStakes();
  tap(stakeButton);
  waitScene(SCENE::Match);
}

void MatchJourney::goToComputerMatch() {
  goToStakes();
  tap("<btn>single");
  waitScene(SCENE::AiMatch);
}

// Mode 1 is automatic, 2 is with friends. The default wish taps Match1, PlaySolo1 and 2p; a team
// of friends taps Match2 and PlayTeam2.
void MatchJourney::askForMatch(const RoomWish& wish) {
  const int mode = wish.withFriends ? 2 : 1;
  tap(fmt::format("<btn>Match{}", mode));
  tap(fmt::format("<btn>Play{}{}", wish.type == GameType::Team ? "Team" : "Solo", mode));
  if (!wish.withFriends && wish.type == GameType::Solo) tap(fmt::format("<btn>{}p", wish.players));
}

void MatchJourney::enterRoom(const RoomWish& wish) {
  goToMatch(wish.stakeButton);
  askForMatch(wish);
  waitScene(SCENE::Room);
}

void MatchJourney::enterComputerGame() {
  goToComputerMatch();
  tap("<btn>startSingle");
  waitScene(SCENE::Game);
}

server::Room* MatchJourney::serverRoom() {
  return server().world().service<server::RoomService>().roomOf(server().player());
}

}  // namespace quenza
