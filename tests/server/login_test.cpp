/*
 * Tests of the server around the games: login through the master, character creation, timed and
 * delayed messages, clover recharge and the web files. A client asks the master first and then
 * logs in at the game port it was given. Most checks read the client's inbox after a request or
 * after the stepped clock has moved. Options and line settings have to be changed before the step
 * they are meant to affect.
 */
#include <httplib.h>

#include "base/clock.h"
#include "protocol/replies/account_replies.h"
#include "rules/rule_book.h"
#include "server/account/login_service.h"
#include "server/web/cdn_service.h"
#include "server/web/web_service.h"
#include "server/world.h"
#include "tests/support/bot_client.h"

namespace quenza::server {
namespace {

using enum MessageId;
using testing::ElementsAre;
using testing::HasSubstr;

class ServerFrame : public testing::Test {
 protected:
  ServerFrame() { Clock::useStepped(); }
  ~ServerFrame() override { Clock::useRealTime(); }

  PracticeServer server;
  BotClient bot{server};
};

TEST_F(ServerFrame, AReadyPlayerGetsThePreparedAccountWithItsEquipment) {
  server.player().user.money = 777;
  ASSERT_EQ(bot.logIn("ann"), &server.player());
  std::vector<MessageId> first = bot.inboxIds();
  // The order of the first three messages is what counts, so later ones are cut off.
  first.resize(3);
  EXPECT_THAT(first, ElementsAre(LoginAccepted, FeatureFlags, OwnedItems));
  EXPECT_FALSE(bot.take(CharacterNeeded));

  const USERINFO user = bot.take<CSC_ACCEPT_LOGIN>().value().user;
  EXPECT_EQ(user.nickname.view(), "ann");
  EXPECT_EQ(+user.money, 777);
  EXPECT_GT(+user.character.abilities[0], 0);
  std::vector<std::int64_t> owned;
  const auto list = bot.take<CSC_QUENZA_ITEM_LIST>().value();
  for (const stQUENZA_ITEM& item : list.items) owned.push_back(+item.uid);
  // The card and dice the character wears must also be in the list of owned items.
  EXPECT_THAT(owned, testing::IsSupersetOf({+user.character.cardUid, +user.character.diceUid}));
  EXPECT_THAT(bot.take<FeatureFlagsReply>().value().json, HasSubstr(R"("SpaceMap":1)"));
  EXPECT_NE(BotClient(server).logIn("bob"), &server.player());
}

TEST_F(ServerFrame, ANewAccountMakesOneCharacterFromAStartingCard) {
  // Set before the login, which decides whether a character is still needed.
  server.world().options().newAccount = true;
  const Account& account = *bot.logIn("ann");
  EXPECT_TRUE(bot.take(CharacterNeeded));

  const auto create = [&](int card, const char* name) {
    bot.send(CCS_CREATE_GAME_CHAR{0, card, name});
    return bot.take<CharacterCreatedReply>().value().result == kCharacterCreated;
  };
  const int starter = server.world().rules().items.firstCreateCards().back().itemInfoId;
  // Refused in turn are an item that is no character card, an empty name and, after the success, a
  // second character.
  EXPECT_FALSE(create(item_id::kStarterDice, "Annie"));
  EXPECT_FALSE(create(starter, ""));
  EXPECT_TRUE(create(starter, "Annie"));
  EXPECT_FALSE(create(starter, "Again"));
  EXPECT_EQ(+bot.take<UserInfoReply>().value().user.character.cardItemId, starter);
  EXPECT_EQ(account.user.nickname.view(), "Annie");
}

TEST_F(ServerFrame, NothingIsDoneWithoutTheMastersTicket) {
  // Connects to the right port but never shows the ticket. The first request gets no reply, and
  // the login without a ticket leaves the connection closed.
  bot.connect(bot.askMaster("ann").value().server.port);
  bot.inbox.clear();
  bot.send(CCS_CREATE_GAME_CHAR{});
  bot.send(ASK_LOGININFO_ZANTORQ{.loginId = "ann"});
  EXPECT_TRUE(bot.inbox.empty());
  EXPECT_FALSE(bot.connected());
}

TEST_F(ServerFrame, ASecondLoginTakesOverAndIsToldOfARunningGame) {
  Account& account = *bot.logIn("ann");
  // Stands in for a game on map 2, so none has to be played. The client can ask for the map before
  // it has logged in.
  account.runningGameMap = 2;
  BotClient again(server);
  EXPECT_TRUE(again.askMaster("ann").value().server.leftRunningGame);
  again.send(CCS_ASK_MAPKIND{0, "ann"});
  EXPECT_EQ(+again.take<RunningGameMapReply>().value().mapKind, 2);

  EXPECT_EQ(again.logIn("ann"), &account);
  bot.poll();
  EXPECT_FALSE(bot.connected());
  // Closing the old connection must not mark the account as offline, because the new one now holds
  // it. That happens only when the new one drops too.
  EXPECT_TRUE(account.online());
  server.dropConnections();
  again.poll();
  EXPECT_FALSE(account.online());
}

TEST_F(ServerFrame, DelayedMessagesKeepTheirTimeAndOrder) {
  Account& account = *bot.logIn("ann");
  bot.inbox.clear();
  server.world().after(200, [&] { account.send(CoinBalanceReply{}); });
  server.world().after(200, [&] { account.send(CloverBalanceReply{}); });
  // Scheduled last but due first. The two messages due at 200 keep the order in which they were
  // scheduled.
  server.world().after(100, [&] { account.send(UserInfoReply{}); });
  bot.wait(199);
  EXPECT_THAT(bot.inboxIds(), ElementsAre(UserInfoUpdated));
  bot.wait(1);
  EXPECT_THAT(bot.inboxIds(), ElementsAre(UserInfoUpdated, CoinBalance, CloverBalance));
}

TEST_F(ServerFrame, ASlowLineHoldsEveryMessageInBothDirections) {
  // Set before the login, so that the connection is made over the slowed line.
  bot.sharesPlayersLine = true;
  Account& account = *bot.logIn("ann");
  bot.inbox.clear();
  // A round trip of 1000 ms means 500 each way, hence the waits of 499 and 1. The one lost answer
  // swallows the first coin balance, so the balance of 2 is what arrives.
  server.line() = {.roundTripMs = 1000, .lostAnswers = {CoinBalance}};
  bot.send(HeartbeatRecord{});
  bot.wait(499);
  EXPECT_EQ(server.requestCount(Heartbeat), 0);
  bot.wait(1);
  EXPECT_EQ(server.requestCount(Heartbeat), 1);
  account.send(CoinBalanceReply{1});
  account.send(CoinBalanceReply{2});
  // The delay is lifted for later messages, yet the clover balance must not overtake those still
  // under way.
  server.line() = {};
  account.send(CloverBalanceReply{});
  bot.wait(499);
  EXPECT_TRUE(bot.inbox.empty());
  bot.wait(1);
  EXPECT_THAT(bot.inboxIds(), ElementsAre(HeartbeatAnswer, CoinBalance, CloverBalance));
  EXPECT_EQ(+bot.take<CoinBalanceReply>().value().coins, 2);

  server.line().roundTripMs = 1000;
  bot.send(HeartbeatRecord{});
  server.dropConnections();
  bot.wait(2000);
  // The heartbeat was still on its way when the connection dropped, so it is never counted.
  EXPECT_EQ(server.requestCount(Heartbeat), 1);
  EXPECT_FALSE(bot.connected());
}

TEST_F(ServerFrame, HeartbeatsAreAnsweredUnlessIgnored) {
  bot.logIn("ann");
  bot.send(HeartbeatRecord{});
  EXPECT_TRUE(bot.take(HeartbeatAnswer));
  server.ignore(Heartbeat);
  bot.send(HeartbeatRecord{});
  EXPECT_FALSE(bot.take(HeartbeatAnswer));
  // An ignored request gets no answer but is still counted.
  EXPECT_EQ(server.requestCount(Heartbeat), 2);
}

TEST_F(ServerFrame, CloversGrowBackToFive) {
  Account& account = *bot.logIn("ann");
  const std::int64_t intervalMs = server.world().rules().options.limits().SOCIAL_RECHARGE_TIME * 1000;
  // Gives the clovers time to fill up before all of them are spent.
  Clock::advance(10 * intervalMs);
  ASSERT_TRUE(account.spendClovers(account.user.clovers));
  EXPECT_FALSE(account.spendClovers(1));
  // Two intervals bring 2 clovers. Nine more would make 11, but growth stops at 5.
  for (const auto& [intervals, expected] : {std::pair{2, 2}, {9, 5}}) {
    Clock::advance(intervals * intervalMs);
    bot.poll();
    EXPECT_EQ(+bot.take<AccountCountersReply>().value().clovers, expected);
  }

  ASSERT_TRUE(account.spendClovers(1));
  Clock::useStepped(Clock::epochSeconds() - 86'400);
  // This poll lets the server notice the earlier time. One interval later the spent clover is
  // back, rather than a day late.
  bot.poll();
  Clock::advance(intervalMs);
  bot.poll();
  EXPECT_EQ(+account.user.clovers, 5) << "after the machine's clock was set back";
}

TEST_F(ServerFrame, TheCdnNamesTheMasterAndServesRangesAndFailures) {
  httplib::Client http(server.cdnUrl());
  EXPECT_THAT(http.Get(CdnService::kConfigurationPath)->body,
              HasSubstr(R"("JvMasterIP":"127.0.0.1","JvMasterPort":)" + std::to_string(server.masterPort())));
  EXPECT_EQ(http.Get("/nothing")->status, 404);
  server.web().putFile(CdnService::kStatePath, "", 503);
  EXPECT_EQ(http.Get(CdnService::kStatePath)->status, 503);

  server.web().putFile("/patch.zip", "0123456789");
  // The range from byte 6 to the end of ten bytes gives the last four, with status 206 for partial
  // content.
  const auto rest = http.Get("/patch.zip", {{"Range", "bytes=6-"}});
  EXPECT_EQ(rest->status, 206);
  EXPECT_EQ(rest->body, "6789");
}

}  // namespace
}  // namespace quenza::server
