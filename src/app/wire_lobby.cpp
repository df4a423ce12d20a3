#include "app/wiring.h"

namespace quenza {

void wireLobby() {
  // TODO(lobby)
}

}  // namespace quenza
