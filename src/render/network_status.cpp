/*
 * Keeps the status in one process-wide atomic, so readers and writers need no lock.
 */
#include "render/network_status.h"

#include <atomic>

namespace quenza {
namespace {

std::atomic<NetworkStatus> currentStatus = NetworkStatus::Wifi;

}  // namespace

NetworkStatus vxCheckNetworkStatus() { return currentStatus; }

void vxSetNetworkStatus(NetworkStatus status) { currentStatus = status; }

}  // namespace quenza
