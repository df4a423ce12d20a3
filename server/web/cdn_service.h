// The two JSON files on the CDN: whether the servers are open, and how to reach them.
#pragma once

#include <map>
#include <string>

#include "server/service.h"

namespace quenza::server {

class CdnService : public Service {
 public:
  static constexpr auto kStatePath = "/pelixquenza/ServerStateV39.json";
  static constexpr auto kConfigurationPath = "/pelixquenza/PelixQuenzaV39_Real.json";

  explicit CdnService(World& world);

  // Set one key of the configuration file and keep the others. WebService::putFile replaces a whole file.
  void configure(const std::string& key, int number);
  void configure(const std::string& key, const std::string& text);
  void configureJson(const std::string& key, std::string json);

 private:
  std::map<std::string, std::string> configuration_;  // the values as JSON
};

}  // namespace quenza::server
