// The tour's games: one from a room, with the popups of the squares, then the side games and the tutorial.
#include "bench/table/tour.h"
#include "rules/map_kinds.h"
#include "shell/dialogs/message_box.h"

namespace quenza::bench {
namespace {

constexpr int kBonusSquare = 2, kResort = 4, kIsland = 8, kCity = 10, kChance = 12, kMyCity = 13, kGames = 16,
              kRivalCity = 20, kDrawSquare = 21, kAirport = 24, kTaxOffice = 30;
constexpr int kPlacingMs = 2500;
constexpr int kRoomRounds = 3;
constexpr int kLessonMs = 30'000;

}  // namespace

// Answers what the square asks, up to the next throw.
void Tour::stopOn(int square) {
  playUntilMyThrow();
  // Three squares ahead of the target, since the throw below is 1 and 2. For square 2 this is -1,
  // which wrap brings back onto the board.
  serverGame().placePiece(mySeat(), serverGame().state().board.wrap(square - 3));
  sleep(kPlacingMs);
  throwDice(1, 2);
  // Waiting for the next own throw means that the stop is over, so the following stop can place
  // the piece again.
  playUntilMyThrow();
}

void Tour::finishGame(int roundsLeft) {
  visit("the rest of that game", [&] {
    playUntilMyThrow();
    // Cuts the game short, so that its end and the result are reached within a few rounds.
    serverGame().setTurnsLeft(roundsLeft);
    playToTheEnd();
  });
  visit("its result", [&] { leaveResult(); });
}

void Tour::visitRoomGame() {
  visit("the loading of the board", [&] {
    // Taps whichever of the two buttons the room shows, and tries again until one of them is
    // there.
    waitUntil([&] { return tryTap("<btn>start") || tryTap("<btn>ready"); }, "the room to fill");
    waitScene(SCENE::Game, kTurnPatienceMs);
  });
  finishGame(kRoomRounds);
}

void Tour::visitGamePopups() {
  visit("a board with buildings", [&] {
    startGame({}, [](server::Game& game) {
      // A hotel of seat 0 and a villa of seat 1 prepare the stops for the landmark and the
      // takeover below. The cash lets both seats pay for whatever comes.
      game.giveSquare(0, kMyCity, enPROPERTY_KIND::Hotel);
      game.giveSquare(1, kRivalCity, enPROPERTY_KIND::Villa);
      for (const int seat : {0, 1}) game.setCash(seat, kEndlessCash);
    });
  });
  const std::pair<const char*, int> stops[] = {
      {"a purchase", kCity},      {"a resort", kResort},          {"a landmark", kMyCity}, {"a takeover", kRivalCity},
      {"a chance card", kChance}, {"the games", kGames},          {"the tax", kTaxOffice}, {"the airport", kAirport},
      {"the island", kIsland},    {"the coin toss", kBonusSquare}};
  // A visit for each stop, so that the slowest frame is charged to the one popup that caused it.
  for (const auto& stop : stops) visit(stop.first, [&] { stopOn(stop.second); });
  finishGame(1);
}

void Tour::visitSideGames() {
  for (const int map : {kSpaceMap, kParkMap}) {
    visit(fmt::format("map {}", map), [&] { startGame({.mapKind = map}); });
    visit("its bonus game", [&] { stopOn(kBonusSquare); });
    // The draw game is visited on this map alone.
    if (map == kParkMap) visit("the draw game", [&] { stopOn(kDrawSquare); });
    finishGame(1);
  }
}

void Tour::visitTutorial() {
  returnToHub();
  visit("the tutorial", [&] {
    cMessageBox::ShowMessageBoxTutorialPopup(false);
    tap("<btn>yesBtn");
    waitScene(SCENE::Game);
    constexpr int kReadingMs = 1000;
    // Counts only its own pauses: 30,000 in steps of 1000 make 30 rounds, however far the lesson
    // has come by then.
    for (int waited = 0; waited < kLessonMs; waited += kReadingMs) {
      sleep(kReadingMs);
      const Node* hand = find("hand");
      // Touches where the hand points, or else confirms a text if there is one. The cast drops the
      // answer of tryTap, because both branches must have the same type.
      hand ? touch(hand->getPosition()) : static_cast<void>(tryTap("<btn>ok"));
    }
  });
}

}  // namespace quenza::bench
