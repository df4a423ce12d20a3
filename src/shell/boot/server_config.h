// What the CDN's two files say about the service.
#pragma once

#include <optional>
#include <string>

namespace quenza {

class CPatchInfo;

std::string serverStateAddress();
std::string serverConfigAddress();

struct Maintenance {
  std::string title;
  std::string description;
};

// Nothing while the service is open.
std::optional<Maintenance> readMaintenance(const CPatchInfo& serverState);

// Hands the master addresses, the gateway switch and the web addresses to those who use them.
void applyServerConfig(const CPatchInfo& config);
bool isAppOutdated(const CPatchInfo& config);
// A key that is missing leaves the address of an earlier visit.
void applyNoticeAddresses(const CPatchInfo& config);

// The file, if there is one, overrides the messenger's master: its host on the first line, its port on the second.
void LoadMasterServerLoginInfo(const std::string& path);

}  // namespace quenza
