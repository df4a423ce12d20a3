// The records that the platform's SDK exchanges with the game. Its Java classes have the same names and fields.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace quenza {

// The SDK numbers the platforms differently from the game (eSNSTYPE).
enum class _ePlatform { None = 0, ChatApp = 1, Messenger = 2 };

enum class TokenType { MessengerAccess = 1, MessengerPay = 2, ChatAccess = 3, ChatRefresh = 5 };

enum class LoginFlag {
  Success = 0,
  SeeDescription = 1,
  MessengerCancelled = 1001,
  MessengerFailed = 1002,
  MessengerSessionLost = 1007,
  ChatSessionLost = 2000,
  ChatCancelled = 2002,
  ChatFailed = 2004,
  ChatTokenRefreshed = 2005,
  ChatTokenExpired = 2007,
  ChatTokenStale = 2008,
};

struct TokenRet {
  TokenType type{};
  std::string value;
  int64_t expiration = 0;
};

struct LoginRet {
  LoginFlag flag = LoginFlag::Success;
  std::string desc;
  _ePlatform platform = _ePlatform::None;
  std::string open_id;
  std::vector<TokenRet> token;
  std::string user_id;
  std::string pf;
  std::string pf_key;

  // The last token of the type, or an empty one.
  TokenRet tokenOf(TokenType type) const {
    TokenRet found{type};
    for (const TokenRet& candidate : token) {
      if (candidate.type == type) found = candidate;
    }
    return found;
  }
};

struct WakeupRet {
  int flag = 0;
  _ePlatform platform = _ePlatform::None;
  std::string open_id;
  std::string media_tag_name;  // carries the launch parameter
  std::string desc;
};

struct ShareRet {
  _ePlatform platform = _ePlatform::None;
  int flag = 0;
  std::string desc;
};

struct SchedulingInfo {
  std::string ip;
  int port = 0;
};

}  // namespace quenza
