/*
 * Checks the mailbox, gifts of clovers, bookmarks, weekly rewards and game history with two
 * clients, Ann and Bob, on one server. Most requests go through a helper that empties the inbox,
 * sends and returns the one reply of the expected type. Where an action of one client should reach
 * the other, the other has to poll before its inbox is read. Some tests write the server's own
 * data for an account directly, to reach a full list or a finished week without playing up to it.
 */
#include "base/clock.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/friend_replies.h"
#include "protocol/replies/mail_replies.h"
#include "protocol/replies/reward_replies.h"
#include "rules/rule_book.h"
#include "server/game/game_service.h"
#include "server/game/settlement.h"
#include "server/social/bookmark_service.h"
#include "server/social/mail_service.h"
#include "server/social/week.h"
#include "server/world.h"
#include "tests/support/bot_client.h"

namespace quenza::server {
namespace {

class SocialServer : public testing::Test {
 protected:
  struct SteppedClock {
    SteppedClock() { Clock::useStepped(); }
    ~SteppedClock() { Clock::useRealTime(); }
  };

  // Clearing first makes sure that the reply belongs to this request and not to an earlier one. If
  // none of this type comes, value() throws and the test fails.
  template <class Reply>
  static Reply ask(BotClient& bot, const Message& request) {
    bot.inbox.clear();
    bot.send(request);
    return bot.take<Reply>().value();
  }

  const SteppedClock clock;  // first, as the server reads it
  PracticeServer server;
  BotClient annBot{server};
  BotClient bobBot{server};
  // The clients above must be declared earlier, since these references come from their logins and
  // stay bound to the live accounts.
  Account& ann = *annBot.logIn("ann");
  Account& bob = *bobBot.logIn("bob");
};

TEST_F(SocialServer, MailComesInPagesAndIsGrantedOnce) {
  for (int count = 0; count < 20; ++count) {
    server.world().service<GameService>().mailReward(ann, {.itemId = item_id::kGiftCardPack});
  }
  const auto first = ask<CSC_MAIL_BOX_LIST>(annBot, CCS_MAIL_BOX_LIST{-1});
  // The 20 packs just posted join 4 mails that the account had from the start. A page holds 20, so
  // the next one, asked for by the last uid seen, has 4.
  EXPECT_EQ(first.total, 24);
  ASSERT_EQ(first.mails.size(), 20u);
  EXPECT_EQ(ask<CSC_MAIL_BOX_LIST>(annBot, CCS_MAIL_BOX_LIST{first.mails.back().uid}).mails.size(), 4u);

  const USERINFO before = ann.user;
  const size_t items = ann.items.size(), luckyItems = ann.luckyItems.size();
  // The first four mails are the account's initial ones, which together bring 2000 money, 10
  // coins, an item and a lucky item. For each, Bob's attempt on Ann's mail fails with -1, hers
  // succeeds, and her second fails.
  for (int index = 0; index < 4; ++index) {
    const CCS_RECEIVED_MAILBOX request{first.mails[index].uid};
    EXPECT_EQ(+ask<MailAcceptedReply>(bobBot, request).mailUid, -1);
    EXPECT_EQ(+ask<MailAcceptedReply>(annBot, request).mailUid, +request.mailUid);
    EXPECT_EQ(+ask<MailAcceptedReply>(annBot, request).mailUid, -1);
  }
  EXPECT_EQ(+ann.user.money, before.money + 2000);
  EXPECT_EQ(ann.user.coins(), before.coins() + 10);
  EXPECT_EQ(ann.items.size(), items + 1);
  EXPECT_EQ(ann.luckyItems.size(), luckyItems + 1);
}

TEST_F(SocialServer, WhatDoesNotFitStaysInTheMail) {
  const auto& limits = server.world().rules().options.limits();
  const int64_t mail =
      server.world().service<MailService>().post(ann, MailService::amountMail("", Currency::Clovers, 9)).uid;
  // Leaves room for 8 clovers while the mail holds 9. One clover fewer makes it fit exactly, which
  // shows that a mail is granted whole or not at all.
  ann.user.clovers = limits.MAX_S_POINT - 8;
  EXPECT_EQ(ResultCode{ask<RequestResultReply>(annBot, CCS_RECEIVED_MAILBOX{mail}).code},
            ResultCode::CloverNotAccepted);
  ann.user.clovers -= 1;
  EXPECT_EQ(+ask<MailAcceptedReply>(annBot, CCS_RECEIVED_MAILBOX{mail}).mailUid, mail);

  // Three friends have sent a clover each.
  ann.user.clovers = limits.MAX_S_POINT - 2;
  const CCS_ASK_RECEIVED_SPOINT all{-1, -1};
  // Waiting clovers, unlike a mail, are taken one by one: two of the three fit, one stays in the
  // list, and asking again at the limit is refused.
  EXPECT_EQ(+ask<CloverBalanceReply>(annBot, all).clovers, limits.MAX_S_POINT);
  EXPECT_EQ(ResultCode{ask<RequestResultReply>(annBot, all).code}, ResultCode::CloverNotAccepted);
  EXPECT_EQ(ask<CSC_SPOINT_RECEIVE_LIST>(annBot, CCS_SPOINT_RECEIVE_LIST{-1}).total, 1);
}

TEST_F(SocialServer, ACloverGoesToAFriendOnceAnHour) {
  const auto send = [&] { return ask<CSC_RESULT_SEND_SPOINT>(annBot, CCS_ASK_SEND_SPOINT{1, bob.uid(), 1}).result; };
  EXPECT_EQ(send(), ResultCode::CloverNotSent) << "not a friend yet";
  annBot.send(CCS_ASK_FRIEND_LIST{.friendIds = {"bob"}});
  EXPECT_EQ(send(), ResultCode::Ok);
  // Refused because no time has passed since the clover before; the clock stands still until the
  // test advances it.
  EXPECT_EQ(send(), ResultCode::CloverNotSent);
  EXPECT_EQ(+ann.user.giftPoints, 5);
  bobBot.poll();
  EXPECT_TRUE(bobBot.take(MessageId::NewClovers));

  const int64_t clovers = bob.user.clovers;
  // Ann's clover and three that were waiting for Bob already make four.
  EXPECT_EQ(+ask<CloverBalanceReply>(bobBot, CCS_ASK_RECEIVED_SPOINT{-1, -1}).clovers, clovers + 4);
  const auto acceptAll = [&] { return ask<CloversAcceptedReply>(bobBot, CCS_ASK_RECEIVED_SPOINT{-1, -1}).result; };
  EXPECT_EQ(acceptAll(), ResultCode::CloverNotAccepted);
  // One hour, after which Ann may send again. That clover then lies unclaimed for three days, by
  // which time it can no longer be accepted.
  Clock::advance(3'600'000);
  EXPECT_EQ(send(), ResultCode::Ok);
  Clock::advance(int64_t{3} * 86'400'000);
  EXPECT_EQ(acceptAll(), ResultCode::CloverNotAccepted) << "it has wilted";
}

TEST_F(SocialServer, BookmarksBecomeMutualAndOneSidedAgain) {
  // Returns the state as the client that adds sees it. The other side learns its own view from a
  // separate message.
  const auto add = [&](BotClient& bot, Account& other) {
    return ask<BookmarkEventReply>(bot, CCS_ADD_BOOKMARKFRIEND{other.uid()}).bookmark.state;
  };
  EXPECT_EQ(add(annBot, bob), BookmarkState::JustAdded);
  bobBot.poll();
  EXPECT_TRUE(bobBot.take<BookmarkEventReply>().value().bookmark.state == BookmarkState::AddedMe);
  EXPECT_EQ(add(bobBot, ann), BookmarkState::Mutual);

  // Only Ann's bookmark goes. Bob keeps his, so he hears that it is one-sided, not that it was
  // removed.
  annBot.send(CCS_DEL_BOOKMARKFRIEND{bob.uid()});
  bobBot.poll();
  using enum BookmarkStateChangedReply::Change;
  EXPECT_TRUE(annBot.take<BookmarkStateChangedReply>().value().change == Removed);
  EXPECT_TRUE(bobBot.take<BookmarkStateChangedReply>().value().change == NowOneSided);
}

TEST_F(SocialServer, ADismissedBookmarkLeavesRoomForAnother) {
  auto& bookmarks = ann.data<Bookmarks>().byUid;
  // Fills the list up to 20 entries with made-up negative uids, counting whatever it holds
  // already. The reference stays valid, so the checks below see the server's changes.
  for (int64_t uid = -1; bookmarks.size() < 20; --uid) bookmarks[uid] = {};
  annBot.send(CCS_ADD_BOOKMARKFRIEND{bob.uid()});
  EXPECT_FALSE(bookmarks.contains(bob.uid()));
  // The dismissed entry still takes a place in the map but no longer counts against the limit.
  bookmarks[-1].dismissed = true;
  annBot.send(CCS_ADD_BOOKMARKFRIEND{bob.uid()});
  EXPECT_TRUE(bookmarks.contains(bob.uid()));
}

TEST_F(SocialServer, LastWeeksRewardsArePaidOnce) {
  // Set by hand, as no week passes in this test. In the first round both claims pay, so the single
  // claim does not use up what the other one grants; in the second neither does.
  ann.data<Week>().friendRewardWaits = true;
  for (const bool first : {true, false}) {
    EXPECT_EQ(bool{ask<RankRewardReply>(annBot, Message(MessageId::ClaimRankReward, std::vector<uint8_t>(8)))
                       .reward.hasReward},
              first);
    EXPECT_EQ(
        bool{
            ask<AllRankRewardReply>(annBot, Message(MessageId::ClaimAllRankReward, std::vector<uint8_t>(4))).hasReward},
        first);
  }
}

TEST_F(SocialServer, ASettledGameEntersTheWeekAndTheHistory) {
  MatchPlan plan;
  plan.seats[0].account = &ann;
  plan.seats[2].account = &bob;
  // Stands in for a real game: the results are written into the accounts and the listeners called
  // as they would be after a settlement. Ann in seat 0 should then see Bob, from seat 2, as her
  // first opponent.
  ann.data<LastGame>() = {.scoreChange = 150, .won = true};
  bob.data<LastGame>() = {.scoreChange = -90};
  const int wins = ann.data<Week>().results.wins;
  for (const auto& listener : server.world().service<GameService>().onSettled) listener(plan);
  annBot.poll();
  EXPECT_EQ(+annBot.take<OwnScoreUpdatedReply>().value().results.wins, wins + 1);
  const GameResultsHistory game = annBot.take<GameHistoryAddedReply>().value().game;
  EXPECT_EQ(+game.ownPoints, 150);
  EXPECT_EQ(+game.opponentPoints[0], -90);
  EXPECT_EQ(game.opponentNames[0].view(), "bob");
}

}  // namespace
}  // namespace quenza::server
