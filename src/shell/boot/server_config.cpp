/*
 * Builds the addresses of two JSON files on the CDN and spreads their parsed contents over the
 * program: master servers go to cNet, web addresses and switches to cGlobal and the platform. The
 * state file only tells whether the service is under maintenance. A missing text is read as an
 * empty string, and each function decides what that means for its own keys.
 * LoadMasterServerLoginInfo sets the same JvMaster fields as applyServerConfig, so whichever runs
 * last wins.
 */
#include "shell/boot/server_config.h"

#include <fstream>

#include "base/settings.h"
#include "base/text.h"
#include "net/net.h"
#include "shell/boot/patch_info.h"
#include "shell/shell_hooks.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr int kUnderMaintenance = 0;
constexpr int kAppPatchVersion = 1;

// Pairs a key of the file with the cGlobal setter that takes its text, so that one loop serves a
// whole table.
struct AddressKey {
  const char* key;
  void (cGlobal::*store)(std::string);
};

constexpr AddressKey kWebAddresses[] = {
    {"PackageDownloadURL_GOOGLE", &cGlobal::setPackageDownloadURL},
    {"IOS_ReviewURL", &cGlobal::setIOS_ReviewURL},
    {"GOOGLE_ReviewURL", &cGlobal::setGOOGLE_ReviewURL},
    {"MIRTOPLUS_URL", &cGlobal::setMIRTOPLUS_URL},
    {"CLIENT_CENTER_URL", &cGlobal::setCLIENT_CENTER_URL},
    {"POLICY_URL", &cGlobal::setPOLICY_URL},
    {"VIDEOGUIDE_URL1", &cGlobal::setVIDEOGUIDE_URL1},
    {"VIDEOGUIDE_URL2", &cGlobal::setVIDEOGUIDE_URL2},
    {"VIDEOGUIDE_URL3", &cGlobal::setVIDEOGUIDE_URL3},
    {"CAFE_URL", &cGlobal::setCAFE_URL},
};

constexpr AddressKey kNoticeAddresses[] = {
    {"SystemNoticeURL", &cGlobal::setSystemNoticeURL},
    {"GameNoticeURL", &cGlobal::setGameNoticeURL},
    {"EventNoticeURL", &cGlobal::setEventNoticeURL},
};

std::string textOf(const CPatchInfo& file, const char* key) { return file.GetParamString(key).value_or(""); }

std::string koreanTextOf(const CPatchInfo& file, const char* key) {
  return VxStringConvert::MbsToUtf8("euc-kr", textOf(file, key)).value_or("");
}

}  // namespace

std::string serverStateAddress() { return serviceUrl(settings().cdnHost) + "/pelixquenza/ServerStateV39.json"; }

std::string serverConfigAddress() { return serviceUrl(settings().cdnHost) + "/pelixquenza/PelixQuenzaV39_Real.json"; }

std::optional<Maintenance> readMaintenance(const CPatchInfo& serverState) {
  // A missing ServerState is an empty optional, which is unequal to 0, so the service counts as
  // open. Only an explicit 0 yields a Maintenance.
  if (serverState.GetParamInt("ServerState") != kUnderMaintenance) return std::nullopt;
  return Maintenance{koreanTextOf(serverState, "OutputStringTitle"),
                     koreanTextOf(serverState, "OutputStringDescription")};
}

void applyServerConfig(const CPatchInfo& config) {
  cNet* net = cNet::sharedClass();
  net->setJvMasterIP(textOf(config, "JvMasterIP"));
  net->setJvMasterPort(config.GetParamInt("JvMasterPort").value_or(0));
  net->setTkMasterIP(textOf(config, "TkMasterIP"));
  net->setTkMasterPort(config.GetParamInt("TkMasterPort").value_or(0));

  // By the same comparison a missing UseHvo switches it on. Only an explicit 0 switches it off,
  // and the test service on.
  global().setUseHvo(config.GetParamInt("UseHvo") != 0);
  shellHooks().platform.useTestService(!global().getUseHvo());

  // Stored without a check, so a missing key replaces an earlier address with an empty one.
  for (const auto& [key, store] : kWebAddresses) (global().*store)(textOf(config, key));
  global().setShowRWBanner(config.GetParamInt("EnableRWBanner_Android").value_or(0));
}

bool isAppOutdated(const CPatchInfo& config) {
  // An empty optional orders below every number, so a missing key never makes the app outdated.
  // Against kAppPatchVersion 1, a value of 1 is current and 2 is outdated.
  return config.GetParamInt("ANDROID_APP_PATCH_VERSION") > kAppPatchVersion;
}

void applyNoticeAddresses(const CPatchInfo& config) {
  for (const auto& [key, store] : kNoticeAddresses) {
    if (std::string address = textOf(config, key); !address.empty()) (global().*store)(std::move(address));
  }
}

void LoadMasterServerLoginInfo(const std::string& path) {
  std::ifstream file(path);
  std::string host, port;
  // A missing or empty file changes nothing. Once a first line is read, host and port are both
  // set, even if there is no second line.
  if (!std::getline(file, host)) return;
  std::getline(file, port);
  cNet::sharedClass()->setJvMasterIP(std::string(trim(host)));
  cNet::sharedClass()->setJvMasterPort(leadingInt(port));
}

}  // namespace quenza
