// The way in: the master's redirection, the game-server login, character creation, and heartbeats.
#pragma once

#include <map>
#include <string>

#include "protocol/replies/login_replies.h"
#include "protocol/requests/login_requests.h"
#include "server/service.h"

namespace quenza::server {

class LoginService : public Service {
 public:
  explicit LoginService(World& world);

  // The ranking week that the clock is in.
  static _WEEK_DATA currentWeek();

  // Tests change these before the client logs in.
  MasterResult masterResult = MasterResult::Ok;
  bool socialPointsOff = false;
  std::map<std::string, int> features;  // by their JSON names; all are on

  void onLogin(Account& account) override;
  void onLogout(Account& account) override;
  void update() override;

 private:
  void onHeartbeat(Connection& from, const HeartbeatRecord&);
  void onAskGameServer(Connection& from, const CCM_ASK_DESTSERVERINFO& request);
  void onAskMapKind(Connection& from, const CCS_ASK_MAPKIND& request);
  void onLoginRequest(Connection& from, const ASK_LOGININFO_ZANTORQ& request);
  void onCreateCharacter(Account& account, const CCS_CREATE_GAME_CHAR& request);

  void welcome(Account& account);
  std::string featureJson() const;

  std::map<std::string, LoginTicket> tickets_;  // by login id
  std::map<const Account*, std::int64_t> heartbeatsDue_;
};

}  // namespace quenza::server
