// Takes the profile and the friend list of either social platform into the game, and moves the login on from there:
// to the master server, and after the game server's welcome into the lobby. snsBridge() is the way to it.
#pragma once

#include <string>
#include <string_view>

namespace quenza {

// Posted when the platform login is complete. The lobby answers it with SNSLogin().
inline constexpr std::string_view kNotificationConnectSNS = "NotificationConnectSNS";

struct SnsProfile {
  std::string nickname;
  std::string userId;
  std::string picture;
  int messageBlocked = 0;
  int vip = 0;
  int vipLevel = 0;
};

class SnsBridge {
 public:
  static constexpr int kMaxFriends = 500;

  void CheckFacebookLogin(bool canResume);
  // {"user_id", "nickname", "profile_image_url", "message_blocked", "vip", "vip_level"}
  void ParseMyInfo(std::string_view profile);
  void SetFacebookSuccessLogin(const SnsProfile& profile);
  // Connects to the master server, unless a connection is up.
  void SNSLogin();

  // Fetches the first friend list, then polls with UpdateFriendList() until the lobby can open.
  void GetFriendList();
  void UpdateFriendList();
  // {"app_friends_info": [profile...], "friends_info": [profile...]}. The first list becomes cGlobal's friends; later
  // ones wait in the scene manager's cache until cGlobal merges them.
  void ParseFriendInfo(std::string_view friends);

  // {"status", "message"}: how the sending of a message ended.
  void ParseOnSendMessage(std::string_view result);
  void ShowMirtoErrorMessagePopup(int code);
};

SnsBridge& snsBridge();

}  // namespace quenza
