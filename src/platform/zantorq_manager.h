// The player's login on the publisher's platform, its tokens, and what they are good for: the profile, the friend list
// and sharing. Frame thread only. Requests to the web service block, for a few seconds at most.
#pragma once

#include <string>
#include <string_view>

#include "platform/launch_parameter.h"
#include "platform/sdk_records.h"
#include "protocol/sns_type.h"

namespace quenza {

class Json;

// Tells the platform what a message to a friend is about.
enum class GameTag { Invite = 0, FriendExceed = 1, HeartSend = 2, ShareFriendPvp = 3 };

class cZantorqManager {
 public:
  cZantorqManager() = delete;

  // Tells cGlobal (CheckFacebookLogin) whether there is a login to resume, and sets m_platform to it.
  static void CheckLogin();
  // Resumes the SDK's stored login, or else asks the player. Success ends in kNotificationConnectSNS (sns_bridge.h).
  static void Login();
  static void DoLogin();
  static void SuccessLogin(const LoginRet& result);
  // False when the chat app's tokens are beyond renewal. The player is then logged out and back at the intro.
  static bool TkTokenCheck();
  // The tokens stay readable.
  static void Logout();
  static void Unregister() { Logout(); }
  // Of the current platform.
  static const std::string& accessToken();

  // The requests to the web service, and the readers of their replies.
  static bool TkCheckAccessToken();
  static bool TkRefreshToken();
  static bool VerifyLogin();
  static bool QueryProfile();
  static bool QueryFriends();
  static bool GetFriendList() { return QueryFriends(); }
  // The same without holding up the frame. The list changes when the answer comes.
  static void RefreshFriendList();
  static bool SetTkParseRefresh(std::string_view reply);
  static bool SetJvParseProfile(std::string_view reply);
  static bool SetTkParseProfile(std::string_view reply);
  static bool SetZantorqParseFriends(std::string_view reply);

  // An invitation to the game, for whomever the player picks in the platform's app.
  static void HxSendMessage(std::string_view openId, std::string_view text);
  // A message to one friend. `extInfo` is a launch parameter, or empty.
  static void SendIDStringMessage(std::string_view friendOpenId, std::string_view text, std::string_view extInfo = {});
  static bool Share(std::string_view friendOpenId, std::string_view text, std::string_view extInfo);
  // Posts the picture file.
  static void PostStory(std::string_view text, const std::string& path);

  // Follows an invitation at once if the player is in the lobby; otherwise GetRunParam() does, after the login or on
  // the player's return to the hub. One that is too old by then is forgotten.
  static void ReceiveRunParamInfo(const LaunchParameter& invitation);
  static void GetRunParam();

  static inline eSNSTYPE m_platform = eSNSTYPE::None;
  static inline eSNSTYPE m_GuestLogin = eSNSTYPE::None;  // the choice that the next CheckLogin() adopts

  static inline std::string m_jvAccessToken;
  static inline std::string m_jvPayToken;
  static inline std::string m_tkAccessToken;
  static inline std::string m_tkRefreshToken;
  static inline int m_jvAccessTokenExpire = 0;
  static inline int m_jvPayTokenExpire = 0;
  static inline int m_tkAccessTokenExpire = 0;
  static inline int m_tkRefreshTokenExpire = 0;
  static inline std::string m_pf;
  static inline std::string m_pfKey;

  static inline GameTag m_gameTag = GameTag::Invite;
  static inline bool m_bLimitUser = false;  // the friend list reached its limit

  enum class ServerKind { Live = 0, Test = 1 };
  static inline ServerKind m_ServerKind = ServerKind::Live;

 private:
  static void acceptLogin(const LoginRet& result);
  static void abandonLogin();
  // A refusal ends the login.
  static bool acceptsProfile(const Json& reply);
};

}  // namespace quenza
