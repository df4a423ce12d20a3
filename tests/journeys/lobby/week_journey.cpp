// The end of a week, with what a player may be doing meanwhile.
#include "base/clock.h"
#include "protocol/replies/rank_replies.h"
#include "protocol/requests/social_requests.h"
#include "rules/rule_book.h"
#include "server/account/login_service.h"
#include "server/shop/event_service.h"
#include "server/social/ranking_service.h"
#include "server/social/week.h"
#include "state/util.h"
#include "tests/journeys/lobby/lobby_journey.h"

namespace quenza {
namespace {

constexpr int64_t kHour = 60 * 60;

// Ends the week by moving the shared clock and turning the ranking on the server, with the client
// in the background or disconnected. Scores are written straight into the server's accounts.
class WeekJourney : public LobbyJourney {
 protected:
  static constexpr int kHeartDice = 60004;

  // Away until an hour after the week's end.
  void beAwayOverTheWeeksEnd() {
    // The client must be in the background before the clock moves and the week turns, so that it
    // meets both at once when it returns.
    background();
    sleep(1'000);
    // Needs the week data a login brings. The clock advances in milliseconds while the times are
    // in seconds: ten seconds before the end, this gives (10 + 3600) * 1000 = 3,610,000.
    Clock::advance((global().getWeekData()->endTime - Clock::epochSeconds() + kHour) * 1000);
    server().world().service<server::RankingService>().turnWeek();
    foreground();
  }

  // The connection must have been lost in the dice inventory, as the player is expected back in
  // the scene they were in.
  void reconnectToTheDice() {
    waitText("Connection lost");
    touch(kWorldCenter);
    waitScene(SCENE::Reconnect);
    waitScene(SCENE::InventoryDice);
  }

  // Keeps points, time of the last game and results in agreement. Zero points stand for a week
  // without a game; any positive score counts as one win.
  void score(server::Account& player, int64_t points) {
    player.user.weekScore = points;
    player.data<server::Week>().lastGameTime = points > 0 ? Clock::epochSeconds() : 0;
    player.data<server::Week>().results = {.wins = points > 0};
  }

  int claims() { return server().requestCount(CCS_ASK_UPDATE_REWARD::kId); }
};

TEST_F(WeekJourney, AnAbsenceAndAReconnectOverTheWeeksEndLoseNothing) {
  server::Account& otto = *server().world().findAccount("friend:Otto");
  score(otto, 0);
  // Left over from an earlier week in which he did play. If it survived the turn, it would put him
  // into a ranking he has no place in.
  otto.data<server::Week>().lastWeekScore = 99'999;
  // The sale ends together with the week, so it runs out while its purchase popup is open. The
  // popup must close and the full price return.
  server().world().service<server::EventService>().putOnSale(
      {.itemId = kHeartDice, .salePercent = 30, .endTime = server::LoginService::currentWeek().endTime});
  server().player().user.experience = server().world().rules().boards.GetLevelToMaxExp(10);
  logIn();
  const int64_t mine = myUser().weekScore;
  tap("<btn>Dice");
  tap("<btn>normal#1");
  tap("<btn>buy_sale");
  waitFor("<btn>okBtn");

  beAwayOverTheWeeksEnd();
  waitGone("<btn>okBtn");
  EXPECT_LE(Clock::epochSeconds() - global().getServerTime(), 1);
  EXPECT_TRUE(visible("<btn>buy"));
  EXPECT_EQ(textOf("<_text>cost"), "90");
  shot("week/sale_over");

  server().dropConnections();
  reconnectToTheDice();
  // The reward is not claimed on reconnecting, but only once the lobby can show the ranking.
  EXPECT_EQ(claims(), 0);
  tap("<btn>lobbyExit");
  waitText("Last week's ranking");
  sleep(900);
  shot("week/ranking");
  EXPECT_EQ(global().getMyLastWeekRankScore(), mine);
  EXPECT_EQ(cUtil::GetRank(global().getloginUUID(), true), 3) << "Otto did not play";
  tap("<btn>ok");
  waitFor("<text>goods3");
  tap("<btn>ok");
  // The new week began an hour ago, so slightly less than 6 days and 23 hours remain, of which
  // whole hours are shown.
  waitText("Ends in 6d 22h");
  EXPECT_EQ(+myUser().weekScore, 0);
  EXPECT_FALSE(cUtil::GetRank("friend:Mabel", false) > 0);
  shot("week/new_week");

  // The next week ends in the same login.
  score(server().player(), 700);
  // score changes only the server's account, so the client is told separately. The third week
  // below leaves this out, and its 800 points must arrive with the reconnect.
  deliver(ScoreChangedReply{scoreInfoOf(server().world(), server().player())});
  beAwayOverTheWeeksEnd();
  waitText("Last week's ranking");
  EXPECT_EQ(cUtil::GetRank(global().getloginUUID(), true), 1) << "nobody else played";
  EXPECT_EQ(cUtil::GetRank("friend:Mabel", true), cUtilRank::kUnranked);
  sleep(900);
  shot("week/second_ranking");
  tap("<btn>ok");
  waitFor("<text>goods3");
  EXPECT_EQ(claims(), 2);
  tap("<btn>ok");

  // And one ends while there is no connection to tell it.
  score(server().player(), 800);
  tap("<btn>Dice");
  waitScene(SCENE::InventoryDice);
  server().dropConnections();
  beAwayOverTheWeeksEnd();
  reconnectToTheDice();
  tap("<btn>lobbyExit");
  waitText("Last week's ranking");
  EXPECT_EQ(global().getMyLastWeekRankScore(), 800);
  tap("<btn>ok");
  waitFor("<text>goods3");
  EXPECT_EQ(claims(), 3);
}

TEST_F(WeekJourney, WhoeverEntersTheWorldRankingAfterAWeekWithoutPointsSeesTheirRank) {
  score(server().player(), 0);
  logIn();
  server().world().service<server::RankingService>().turnWeek();
  // The turn has to reach the client before the score is delivered, because a new week sets the
  // player's score back to zero.
  waitUntil([] { return global().getWeekData()->endTime > 0 && global().getMyLastWeekAllRankTotalUser() == 1; });
  deliver(OwnScoreUpdatedReply{.weekScore = 300, .place = {.rank = 12, .rankedUsers = 40}});
  tap("<btn>TabRanking_ALL");
  tap("<btn>rankingInfo_K");
  waitText("World ranking rewards");
  sleep(800);
  shot("week/world_rewards");
  EXPECT_FALSE(visible("<text>Rankinfo"));
  EXPECT_TRUE(shows("#12"));
}

TEST_F(WeekJourney, AWeekThatEndsWithoutAConnectionRanksOnlyThoseWhoPlayedInIt) {
  server::Account& otto = *server().world().findAccount("friend:Otto");
  score(otto, 0);
  otto.data<server::Week>().lastWeekScore = 99'999;
  logIn();
  tap("<btn>Dice");
  waitScene(SCENE::InventoryDice);
  // Dropped before the week turns, so the client cannot hear of the turn and must learn of last
  // week's ranking by reconnecting.
  server().dropConnections();
  beAwayOverTheWeeksEnd();
  reconnectToTheDice();
  tap("<btn>lobbyExit");
  waitText("Last week's ranking");
  EXPECT_EQ(cUtil::GetRank("friend:Otto", true), cUtilRank::kUnranked);
  EXPECT_EQ(cUtil::GetRank(global().getloginUUID(), true), 3);
}

}  // namespace
}  // namespace quenza
