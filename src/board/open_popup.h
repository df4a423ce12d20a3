// How the board opens a popup of the running game.
#pragma once

#include "board/state_machine.h"

namespace quenza {

// Makes the popup, passes the arguments to its set() and adds it to `parent`. Null when it cannot be made.
template <class Popup, class... Args>
Popup* openPopup(CStateMachine& parent, GameLayer layer, Tag id, const Args&... arguments) {
  Popup* popup = Popup::createUIPopUp();
  if (!popup) return nullptr;
  popup->set(arguments...);
  parent.addChildWithZorderTag(popup, layer, id);
  return popup;
}

// The same in place of the popup that has that id.
template <class Popup, class... Args>
Popup* replacePopup(CStateMachine& parent, GameLayer layer, Tag id, const Args&... arguments) {
  parent.removeChildWithZorderTag(layer, id);
  return openPopup<Popup>(parent, layer, id, arguments...);
}

template <class Popup>
Popup* findPopup(const CStateMachine& parent, GameLayer layer, Tag id) {
  return dynamic_cast<Popup*>(parent.getChildWithZorderTag(layer, id));
}

}  // namespace quenza
