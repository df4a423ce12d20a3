// The addresses of the support service and the maker's site, and the notice pages that the CDN names.
#pragma once

#include <string>

namespace quenza {

enum class NoticePage { System = 0, Game = 1, Event = 2 };

// Whether the configuration gave the page an address.
bool hasNoticePage(NoticePage page);
// Opens the page over the whole screen, if there is one.
void showNoticePage(NoticePage page);

// Carries the local player's login id, if there is one.
std::string consultationUrl();
std::string couponUrl();
std::string gameGuideUrl();
std::string blockingRulesUrl();
std::string termsUrl(int page);

}  // namespace quenza
