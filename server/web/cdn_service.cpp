#include "server/web/cdn_service.h"

#include <fmt/format.h>

#include "server/web/web_service.h"
#include "server/world.h"

namespace quenza::server {

CdnService::CdnService(World& world) : Service(world) {
  world.web().putFile(kStatePath, R"({"ServerState":1})");
  for (const std::string platform : {"Jv", "Tk"}) {
    configure(platform + "MasterIP", kLoopbackHost);
    configure(platform + "MasterPort", world.ports().master);
  }
  configure("UseHvo", 0);
}

void CdnService::configure(const std::string& key, int number) { configureJson(key, std::to_string(number)); }

void CdnService::configure(const std::string& key, const std::string& text) {
  configureJson(key, fmt::format("{:?}", text));
}

void CdnService::configureJson(const std::string& key, std::string json) {
  configuration_[key] = std::move(json);
  std::vector<std::string> members;
  for (const auto& [name, value] : configuration_) members.push_back(fmt::format("{:?}:{}", name, value));
  world().web().putFile(kConfigurationPath, fmt::format("{{{}}}", fmt::join(members, ",")));
}

}  // namespace quenza::server
