// Gives players their clovers back as time passes. The client only shows the countdown.
#pragma once

#include "server/service.h"

namespace quenza::server {

class CloverService : public Service {
 public:
  using Service::Service;

  void update() override;
};

}  // namespace quenza::server
