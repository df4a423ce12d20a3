// The tick that runs while the player is logged in: it advances the client's clocks every frame, and every second it
// watches the device's network and sends heartbeats to a silent server.
#pragma once

#include "base/property.h"
#include "base/shared.h"
#include "render/network_status.h"

namespace quenza {

class cStaticScheduler : public Shared<cStaticScheduler> {
 public:
  ~cStaticScheduler();

  QZ_PROPERTY(bool, IsPlay);
  QZ_PROPERTY(NetworkStatus, NetworkState);

  void Play();
  void Stop();
  void CheckNetworkState();
  // The server's time and the friends' countdowns. Coming to the foreground calls it before anything asks for them.
  void advanceClocks();

 private:
  void Update(float elapsed);
  void NetworkStateCheckSchedule() { CheckNetworkState(); }
  void restart(bool playing);

  int64_t advancedAtMs_ = 0;
};

}  // namespace quenza
