// The app's own services on the Java side: the browser, web pages and the promotion banner.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace quenza {

void JUrlLink(std::string_view url);
void JShowRWBanner();
void JRemoveRWBanner();
// A full-screen page, which the player closes.
void JShowWebViewEX(std::string_view url, std::optional<std::string_view> title = std::nullopt);
// A page in a rectangle of surface pixels, y down.
void JShowWebView(std::string_view url, int x, int y, int width, int height, int viewId);
void JRemoveWebView(int viewId);
// False, with `locale` unchanged, when the Java side cannot tell.
bool JGetDeviceLocaleID(std::string& locale);

struct cUrlLink {
  static void UrlLink(std::string_view url) { JUrlLink(url); }
};

}  // namespace quenza
