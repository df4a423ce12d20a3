#include "platform/signed_request.h"

#include <charconv>

#include "base/clock.h"
#include "base/http.h"
#include "base/log.h"
#include "base/md5.h"
#include "base/settings.h"
#include "base/text.h"
#include "platform/zantorq_manager.h"

namespace quenza {
namespace {

constexpr int64_t kServiceClockLagSeconds = 9 * 60 * 60;
constexpr size_t kMaxTextBytes = 4095;
// The frame stands still meanwhile.
constexpr std::chrono::seconds kTimeout{5};

std::string signedUrl(PlatformApp app, std::string_view path, std::string_view openId) {
  const Settings& setup = settings();
  const bool isLive = cZantorqManager::m_ServerKind == cZantorqManager::ServerKind::Live;
  const bool isChat = app == PlatformApp::ChatApp;
  const std::string timestamp = std::to_string(static_cast<uint64_t>(Clock::epochSeconds() - kServiceClockLagSeconds));
  return fmt::format("{}{}?timestamp={}&appid={}&sig={}&openid={}&encode=1",
                     serviceUrl(isLive ? setup.platformHost : setup.platformTestHost), path, timestamp,
                     vxURL_Encode(isChat ? setup.m_tkAppid : setup.m_jvAppid),
                     md5Hex((isChat ? setup.m_tkAppKey : setup.m_jvAppKey) + timestamp), vxURL_Encode(openId));
}

bool needsNoEscape(char character) {
  const char lower = static_cast<char>(character | 0x20);
  return (lower >= 'a' && lower <= 'z') || (character >= '0' && character <= '9') || character == '-' ||
         character == '.' || character == '_';
}

// The byte that the text's leading "%xx" stands for.
std::optional<char> leadingEscape(std::string_view text) {
  if (text.size() < 3 || text[0] != '%') return std::nullopt;
  uint8_t byte = 0;
  const char* end = text.data() + 3;
  return std::from_chars(text.data() + 1, end, byte, 16).ptr == end ? std::optional<char>(byte) : std::nullopt;
}

}  // namespace

std::optional<std::string> postSigned(PlatformApp app, std::string_view path, std::string_view openId,
                                      const JsonWriter& body) {
  const HttpRequest request{
      .url = signedUrl(app, path, openId), .postBody = body.text(), .totalTimeout = kTimeout, .anyStatus = true};
  if (request.url.size() > kMaxTextBytes || request.postBody->size() > kMaxTextBytes) {
    logWarning("The platform request {} is too long", path);
    return std::nullopt;
  }
  HttpResponse response = httpFetch(request);
  if (!response.ok()) {
    logWarning("The platform request {} failed: {}", path, response.failure);
    return std::nullopt;
  }
  const int64_t result = resultOf(Json::parse(response.body)).value_or(0);
  if (result != 0) logWarning("The platform refused the request {} with result {}", path, result);
  return std::move(response.body);
}

std::optional<int64_t> resultOf(const Json& reply) { return reply["ret"].integer(); }

bool reportsSuccess(const std::optional<std::string>& reply) { return reply && resultOf(Json::parse(*reply)) == 0; }

int64_t messengerAppNumber() { return parseInteger(settings().m_jvAppid).value_or(0); }

std::string vxURL_Encode(std::string_view text) {
  std::string encoded;
  for (const char character : text) {
    if (needsNoEscape(character)) {
      encoded += character;
    } else {
      encoded += character == ' ' ? "+" : fmt::format("%{:02X}", static_cast<uint8_t>(character));
    }
  }
  return encoded;
}

std::string vxURL_Decode(std::string_view text) {
  std::string decoded;
  while (!text.empty()) {
    const std::optional<char> escaped = leadingEscape(text);
    decoded += escaped.value_or(text.front() == '+' ? ' ' : text.front());
    text.remove_prefix(escaped ? 3 : 1);
  }
  return decoded;
}

}  // namespace quenza
