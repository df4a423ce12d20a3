/*
 * Publishes the state file and the configuration file, and serves the small text pages that the
 * configuration links to. Settings pass through configureJson, which stores the value and writes
 * the whole configuration again, so the file is complete after each call.
 */
#include "server/web/cdn_service.h"

#include <fmt/format.h>

#include "server/web/web_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// The pages behind the client's links, so that none of its buttons leads nowhere.
constexpr struct {
  const char *key, *path, *text;
} kPages[] = {
    {"GameNoticeURL", "/news", "No news today. Enjoy your game!"},
    {"EventNoticeURL", "/events", "The practice server's events are shown in the lobby."},
    {"CLIENT_CENTER_URL", "/help", "Choose \"How to play\" in the lobby's menu to learn the game."},
    {"CAFE_URL", "/community", "On the practice server, the community is you and the computer players."},
    {"MIRTOPLUS_URL", "/channel", "The practice server has no channel to follow."},
    {"GOOGLE_ReviewURL", "/review", "Thank you for playing!"},
    {"PackageDownloadURL_GOOGLE", "/download", "Build the newest version with ./run."},
};

}  // namespace

CdnService::CdnService(World& world) : Service(world) {
  world.web().putFile(kStatePath, R"({"ServerState":1})");
  for (const std::string platform : {"Jv", "Tk"}) {
    // Makes one pair of keys per platform, such as JvMasterIP and JvMasterPort.
    configure(platform + "MasterIP", kLoopbackHost);
    configure(platform + "MasterPort", world.ports().master);
  }
  configure("UseHvo", 0);
  for (const auto& page : kPages) {
    // Capturing the page by reference is sound because kPages is a constant that lives as long as
    // the program.
    world.web().route(page.path, [&page](const WebRequest&) { return WebResponse{page.text, 200, "text/plain"}; });
    configure(page.key, world.web().url(page.path));
  }
}

void CdnService::configure(const std::string& key, int number) { configureJson(key, std::to_string(number)); }

void CdnService::configure(const std::string& key, const std::string& text) {
  // The debug format adds the quotes and escapes inner ones, so the text can stand as a JSON
  // string.
  configureJson(key, fmt::format("{:?}", text));
}

// The value goes into the file as it is, so it must already be valid JSON. Setting a key again
// replaces its old value.
void CdnService::configureJson(const std::string& key, std::string json) {
  configuration_[key] = std::move(json);
  std::vector<std::string> members;
  for (const auto& [name, value] : configuration_) members.push_back(fmt::format("{:?}:{}", name, value));
  // The doubled braces are literal ones around the joined members, which come in key order from
  // the map.
  world().web().putFile(kConfigurationPath, fmt::format("{{{}}}", fmt::join(members, ",")));
}

}  // namespace quenza::server
