/*
 * Connects the areas in a fixed order; teardown covers script and game alone, script first.
 */
#include "app/wiring.h"

namespace quenza {

void wireEverything() {
  wireState();
  wirePlatform();
  wireLobby();
  wireRoom();
  wireGame();
  wireCollection();
  wireSocial();
  wireScript();
}

void unwireEverything() {
  unwireScript();
  unwireGame();
}

}  // namespace quenza
