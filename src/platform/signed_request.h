// One exchange with the platform's web service: a JSON body, posted to an address that carries a signed time.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "base/json.h"

namespace quenza {

// The game is registered with each platform as an app of its own.
enum class PlatformApp { Messenger, ChatApp };

// Blocks for a few seconds at most. Nothing when the exchange fails, or the address or the body is too long.
std::optional<std::string> postSigned(PlatformApp app, std::string_view path, std::string_view openId,
                                      const JsonWriter& body);

// The reply's "ret", which is 0 for success.
std::optional<int64_t> resultOf(const Json& reply);
bool reportsSuccess(const std::optional<std::string>& reply);

// The messenger's bodies carry its app id as a number.
int64_t messengerAppNumber();

// The form encoding of a query's values, in which a space is "+".
std::string vxURL_Encode(std::string_view text);
std::string vxURL_Decode(std::string_view text);

}  // namespace quenza
