/*
 * Keeps each account's latest games, newest first, and sends the list at login. When a game
 * settles, record builds one entry per human player from the LastGame data of the seats, which
 * must therefore be written before onSettled runs; games of the computer type are left out. New
 * accounts with a character start with invented games against rivals.
 */
#include "server/social/history_service.h"

#include "base/clock.h"
#include "protocol/replies/friend_replies.h"
#include "server/game/game_service.h"
#include "server/game/settlement.h"
#include "server/social/ranking_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr size_t kKeptGames = 10;
constexpr int kSecondsBetweenGames = 60 * 60;

struct PastGame {
  int opponents;
  int points;
  Team team = Team::None;
};

// Each opponent gets an equal share of the opposite amount: 420 against three gives -140 each, and
// 260 against three gives -86, as the division drops the remainder. The nine opponents are taken
// from the rivals in turn, so there must be at least that many.
constexpr PastGame kPastGames[] = {{3, 420}, {1, -90}, {3, 260, Team::Blue}, {2, 310}};

void listOpponent(GameResultsHistory& game, int place, const Account& opponent, std::int64_t points) {
  game.opponentUids[place] = opponent.uid();
  game.opponentNames[place] = opponent.user.nickname;
  game.opponentPoints[place] = points;
}

}  // namespace

HistoryService::HistoryService(World& world) : Service(world) {
  world.service<GameService>().onSettled.push_back([this](const MatchPlan& plan) {
    if (plan.room.gameType == GameType::Computer) return;
    for (const Entrant& entrant : plan.seats) {
      if (entrant.account && !entrant.isComputer) record(plan, entrant);
    }
  });
}

void HistoryService::onAccountCreated(Account& account) {
  if (!account.hasCharacter()) return;
  auto rival = world().service<RankingService>().rivals().begin();
  std::int64_t time = Clock::epochSeconds();
  for (const PastGame& past : kPastGames) {
    // The first entry becomes the most recent, one hour ago, which matches the newest-first order
    // that record keeps.
    time -= kSecondsBetweenGames;
    GameResultsHistory game{
        .gameId = world().newUid(), .ownPoints = past.points, .won = past.points > 0, .team = past.team, .time = time};
    for (int place = 0; place < past.opponents; ++place)
      listOpponent(game, place, **rival++, -past.points / past.opponents);
    account.data<History>().games.push_back(game);
  }
}

void HistoryService::onLogin(Account& account) {
  account.send(CSC_LIST_GAME_RESULTS_HISTORY{account.data<History>().games});
}

void HistoryService::record(const MatchPlan& plan, const Entrant& player) {
  const LastGame& result = player.account->data<LastGame>();
  GameResultsHistory game{.gameId = world().newUid(),
                          .ownPoints = result.scoreChange,
                          .bankrupt = result.bankrupt,
                          .won = result.won,
                          .team = player.team,
                          .time = Clock::epochSeconds()};
  int place = 0;
  for (const Entrant& other : plan.seats) {
    // Compares addresses, so the player must be the element of plan.seats itself, not a copy.
    // Partners are listed too.
    if (!other.account || &other == &player) continue;
    listOpponent(game, place++, *other.account, other.isComputer ? 0 : other.account->data<LastGame>().scoreChange);
  }
  auto& games = player.account->data<History>().games;
  games.insert(games.begin(), game);
  // The minimum matters: resizing a shorter list to ten would fill it up with blank games.
  games.resize(std::min(games.size(), kKeptGames));
  player.account->send(GameHistoryAddedReply{game});
}

}  // namespace quenza::server
