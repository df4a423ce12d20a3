#include "app/wiring.h"

namespace quenza {

void wireRoom() {
  // TODO(room)
}

}  // namespace quenza
