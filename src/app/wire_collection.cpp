#include "app/wiring.h"

namespace quenza {

void wireCollection() {
  // TODO(collection)
}

}  // namespace quenza
