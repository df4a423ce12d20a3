// A player who does anything at random. It follows from `options.seed`, and goes on after the game has asked to quit.
#pragma once

#include <map>

#include "base/random.h"
#include "engine/menu.h"
#include "tests/support/match_journey.h"

namespace quenza {

class Monkey : public MatchJourney {
 protected:
  Monkey();

  // Any of its tricks, for that much game time.
  void runWild(int milliseconds);
  // Nothing but bursts of quick taps on buttons, and the back key. Only the first tap of a burst may cost something.
  void burstAround(int milliseconds);
  // With touches and keys alone it has to get to another screen. A game that it is in is cut short.
  void findTheWayOut();
  // The player's money and items are the server's. Says nothing about a player who is in a game, or on the way in.
  void expectBelongingsInStep();
  // Mostly for the worse.
  void changeLine();

 private:
  struct Trick {
    void (Monkey::*perform)();
    int weight;
  };

  void performOneOf(std::span<const Trick> tricks);
  Vec2 anyPoint();
  void cutGameShort();

  // Where it tapped.
  std::optional<Vec2> tapButton();
  void pressButton() { tapButton(); }
  void pressTwoButtonsAtOnce();
  void burstOnButton();
  void touchControl();
  void touchTextField();
  void touchAnywhere();
  void touchAt(Vec2 point);
  void dragAnywhere();
  void typeAnything();
  void pressBack();
  void backOut();
  void idle();
  void visitBackground();
  void breakLine();

  Random random_;
  std::map<std::string, int> presses_;  // by the button's name
};

}  // namespace quenza
