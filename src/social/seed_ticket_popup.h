// Offers the ticket that a stake needs.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cSeedTicketPopup : public Layer {
 public:
  QZ_NODE(cSeedTicketPopup)
  void InitSeedTicket(int /*stake*/, bool /*inRoom*/) {}  // TODO(social)
};

}  // namespace quenza
