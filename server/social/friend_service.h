// Platform friends: their scores and presence, everybody's profile and greeting, and inviting friends to the app.
#pragma once

#include <set>
#include <string>

#include "protocol/requests/account_requests.h"
#include "protocol/requests/social_requests.h"
#include "server/service.h"

namespace quenza::server {

// Kept with an account (`Account::data`).
struct Friends {
  std::set<std::string, std::less<>> ids;  // as the client has uploaded them
  std::set<std::string> invitedToApp;
  std::int64_t nextBoastReward = 0;

  bool has(const Account& other) const { return ids.contains(other.user.loginId.view()); }
};

class FriendService : public Service {
 public:
  explicit FriendService(World& world);

  // Sends it to those who have this player as a friend or a bookmark.
  void tellFollowers(const Account& account, const Message& news);

  void onLogin(Account& account) override;
  void onLogout(Account& account) override;

 private:
  void onFriendList(Account& account, const CCS_ASK_FRIEND_LIST& upload);
  void onAskDetail(Account& account, const CCS_ASK_FRIEND_INFO& request);
  void onChangeGreeting(Account& account, const CCS_CHANGE_GREETING& request);
  void onSetOptions(Account& account, const CCS_SET_OPTION& request);
  void onInviteToApp(Account& account, const CCS_SNS_INVITE_FRIEND& request);
  void onBoast(Account& account, const CCS_RANKING_BOAST&);
};

}  // namespace quenza::server
