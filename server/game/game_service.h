// Runs the games of the practice server: those that rooms start, and those against computer players.
#pragma once

#include <memory>
#include <vector>

#include "protocol/requests/game_requests.h"
#include "server/game/match_plan.h"
#include "server/service.h"

namespace quenza::server {

class Game;
class Match;

class GameService : public Service {
 public:
  explicit GameService(World& world);
  ~GameService() override;

  // Takes what the game costs from each person, sends the start record, and runs the game up to the plan's `onEnd`.
  // It needs two players or more (two against two in a team game), a map and a stake that exist.
  void start(MatchPlan plan);
  // The accounts of the computer players; any number gives one, and `kMaxSeats` numbers in a row give different ones.
  Account& computerPlayer(int number);
  int computerPlayerCount() const { return static_cast<int>(computerPlayers_.size()); }
  bool isPlaying(Account& account) const { return runningMatchOf(account) != nullptr; }
  // Delivers a level-up reward that the result screen cannot hand over.
  std::function<void(Account&, const LevelReward&)> mailReward;
  // Hears of every game once its accounts are settled; each has its `LastGame` (server/game/settlement.h).
  std::vector<std::function<void(const MatchPlan&)>> onSettled;

  // For tests: the game that the account plays or played last, or null (server/game/rules/game.h).
  Game* gameOf(Account& account) const;
  // How many decisions people have let run out, in all games.
  int timeouts() const;
  // Called for every game: before it is made, and right after its start record.
  std::function<void(GameSetup&)> adjustSetup;
  std::function<void(Game&)> onGameStart;

  void onLogin(Account& account) override;
  void onLogout(Account& account) override;
  void update() override;

 private:
  // A record of the table that assets/world/computer_players.lua describes.
  struct ComputerPlayer {
    FixedText<16> name;
    int32_t cardItemId;
  };

  Match* runningMatchOf(Account& account) const;
  template <class... Requests>
  void forwardToMatch();
  template <class Request>
  void onGameRequest(Account& account, const Request& request);
  void onRefresh(Account& account, const CCS_INGAME_REFRESH&);
  void onSingleMatch(Account& account, const CCS_SINGLE_MATCH& request);
  void onGiveUp(Account& account, const CCS_SINGLE_MATCH_GIVEUP&);
  void onLeave(Account& account, const CCS_ASK_OUTROOM&);

  std::vector<ComputerPlayer> computerPlayers_;
  std::vector<std::shared_ptr<Match>> matches_;
  int pastTimeouts_ = 0;
};

}  // namespace quenza::server
