// Gives players their clovers back as time passes. The client only shows the countdown.
#pragma once

#include "server/service.h"

namespace quenza::server {

// Time refills no further than this; gifts and purchases do.
inline constexpr int kFullClovers = 5;

class CloverService : public Service {
 public:
  using Service::Service;

  void update() override;
};

}  // namespace quenza::server
