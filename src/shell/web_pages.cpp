/*
 * Builds the web addresses from the configured hosts and the player's ids, and picks the notice
 * addresses from the global state. Only the notice pages are opened here, through the platform
 * hook; the other functions just return text.
 */
#include "shell/web_pages.h"

#include <fmt/format.h>

#include "base/settings.h"
#include "base/text.h"
#include "shell/shell_hooks.h"
#include "state/global.h"

namespace quenza {

namespace {

const std::string& addressOf(NoticePage page) {
  switch (page) {
    case NoticePage::System: return global().getSystemNoticeURL();
    case NoticePage::Game: return global().getGameNoticeURL();
    case NoticePage::Event: break;
  }
  // Reached for Event, and for any value outside the enum.
  return global().getEventNoticeURL();
}

}  // namespace

// An address of a single character counts as none, just like an empty one.
bool hasNoticePage(NoticePage page) { return addressOf(page).size() > 1; }

void showNoticePage(NoticePage page) {
  if (hasNoticePage(page)) shellHooks().platform.openFullScreenPage(addressOf(page));
}

std::string consultationUrl() {
  const std::string_view loginId = myUser().loginId;
  // Without a login id the whole cn parameter is left out, not sent empty.
  return fmt::format("{}/m/consult/consult.asp?gameCode={}{}", serviceUrl(settings().supportHost),
                     settings().supportGameCode, loginId.empty() ? "" : "&cn=" + percentEncode(loginId));
}

std::string couponUrl() {
  return serviceUrl(settings().siteHost) + "/coupon?userid=" + percentEncode(global().getloginUUID());
}

std::string gameGuideUrl() {
  return fmt::format("{0}/m/guide/{1}/guide.asp?gameCode={1}", serviceUrl(settings().supportHost),
                     settings().supportGameCode);
}

std::string blockingRulesUrl() {
  return serviceUrl(settings().siteHost) + "/mobile/6N/2013/06/1437/20130611_pelixquenza_mirto.html";
}

// Pages are counted from zero here and from one in the address: termsUrl(0) ends in /terms/1.
std::string termsUrl(int page) { return fmt::format("{}/terms/{}", serviceUrl(settings().siteHost), page + 1); }

}  // namespace quenza
