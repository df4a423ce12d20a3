// How the device reaches the network, as the app last reported it.
#pragma once

namespace quenza {

enum class NetworkStatus { None = 0, Wifi = 1, Mobile = 2 };

// Both are safe from any thread. A device that reports nothing counts as being on Wi-Fi.
NetworkStatus vxCheckNetworkStatus();
void vxSetNetworkStatus(NetworkStatus status);

}  // namespace quenza
