#include "shell/web_pages.h"

#include <fmt/format.h>

#include "base/settings.h"
#include "base/text.h"
#include "shell/shell_hooks.h"
#include "state/global.h"

namespace quenza {

void showNoticePage(NoticePage page) {
  const std::string& address = page == NoticePage::System ? global().getSystemNoticeURL()
                               : page == NoticePage::Game ? global().getGameNoticeURL()
                                                          : global().getEventNoticeURL();
  if (address.size() > 1) shellHooks().platform.openFullScreenPage(address);
}

std::string consultationUrl() {
  const std::string_view loginId = myUser().loginId;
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

std::string termsUrl(int page) { return fmt::format("{}/terms/{}", serviceUrl(settings().siteHost), page + 1); }

}  // namespace quenza
