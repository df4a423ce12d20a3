#include "app/wiring.h"

namespace quenza {

void wireScript() {
  // TODO(script)
}

void unwireScript() {
  // TODO(script)
}

}  // namespace quenza
