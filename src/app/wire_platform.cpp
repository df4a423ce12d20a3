#include "app/wiring.h"

namespace quenza {

void wirePlatform() {
  // TODO(platform)
}

}  // namespace quenza
