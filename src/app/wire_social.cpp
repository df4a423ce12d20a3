#include "app/wiring.h"

namespace quenza {

void wireSocial() {
  // TODO(social)
}

}  // namespace quenza
