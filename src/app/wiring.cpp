#include "app/wiring.h"

#include "script/script_system.h"
#include "widgets/clipping_scroll_layer.h"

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
  // A guide points at a place in a list, which must not scroll away from under it.
  cClippingScrollLayer::setTouchBlocker([] { return scriptSystem().getIsOutGameLayer(); });
}

void unwireEverything() {
  unwireScript();
  unwireGame();
}

}  // namespace quenza
