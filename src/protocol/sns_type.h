// The social platform that a player logs in through. Its number is also the login type of requests.
#pragma once

#include <cstdint>

namespace quenza {

enum class eSNSTYPE : std::int32_t { None = 0, ChatApp = 4, Messenger = 5 };

}  // namespace quenza
