/*
 * Holds the one process-wide Settings, built on first use, and turns host names into base
 * addresses.
 */
#include "base/settings.h"

namespace quenza {

Settings& settings() {
  static Settings instance;
  return instance;
}

std::string serviceUrl(std::string host) {
  while (host.ends_with('/')) host.pop_back();
  return host.starts_with("http://") || host.starts_with("https://") ? host : "https://" + host;
}

}  // namespace quenza
