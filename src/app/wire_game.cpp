#include "app/wiring.h"

namespace quenza {

void wireGame() {
  // TODO(game)
}

void unwireGame() {
  // TODO(game)
}

}  // namespace quenza
