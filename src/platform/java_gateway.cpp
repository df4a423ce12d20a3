#include "platform/java_gateway.h"

#include "engine/jni_helper.h"

namespace quenza {

void JUrlLink(std::string_view url) { jni::callVoid(jni::kGatewayClass, "UrlLink", {std::string(url)}); }

void JShowRWBanner() { jni::callVoid(jni::kGatewayClass, "showRWBanner"); }

void JRemoveRWBanner() { jni::callVoid(jni::kGatewayClass, "removeRWBanner"); }

void JShowWebViewEX(std::string_view url, std::optional<std::string_view> title) {
  const jni::Argument titleOrNull = title ? jni::Argument(std::string(*title)) : jni::Object{nullptr, jni::kStringType};
  jni::callVoid(jni::kGatewayClass, "displayWebView", {std::string(url), titleOrNull});
}

void JShowWebView(std::string_view url, int x, int y, int width, int height, int viewId) {
  if (!jni::callVoid(jni::kGatewayClass, "displayWebView", {x, y, width, height, viewId})) return;
  jni::callVoid(jni::kGatewayClass, "updateURL", {std::string(url), viewId});
}

void JRemoveWebView(int viewId) { jni::callVoid(jni::kGatewayClass, "removeWebView", {viewId}); }

bool JGetDeviceLocaleID(std::string& locale) {
  const std::optional<std::string> answer = jni::callString("kr/co/k3vane/utils/LocalizeUtils", "getDeviceLocale");
  if (answer) locale = *answer;
  return answer.has_value();
}

}  // namespace quenza
