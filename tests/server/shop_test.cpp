/*
 * Buys items and logs in through one bot client against a server that has its events switched on,
 * then compares the replies with the account's balances, mails and daily gifts. The tests set
 * balances directly on the account, near its limits where needed, and read them again after each
 * request. The clock is stepped, so a day passes only when a test advances it.
 */
#include <gtest/gtest.h>

#include "base/clock.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/notice_replies.h"
#include "protocol/replies/shop_replies.h"
#include "protocol/requests/item_requests.h"
#include "rules/item_info.h"
#include "rules/rule_book.h"
#include "server/practice_server.h"
#include "server/social/mail_service.h"
#include "server/world.h"
#include "tests/support/bot_client.h"

namespace quenza {
namespace {

class ShopServer : public testing::Test {
 protected:
  // Runs as the argument of the server's constructor, so the clock is already stepped when the
  // server is built.
  static server::ServerOptions withEvents() {
    Clock::useStepped();
    return {.events = true};
  }

  server::PracticeServer server{withEvents()};
  BotClient bot{server};
};

TEST_F(ShopServer, ChargesWhatTheScreensShow) {
  // Money and coins are the expected changes, not balances: -60 means that 60 coins are spent, 20
  // that they are gained.
  struct Case {
    const char* what;
    CCS_BUY_QUENZA_ITEM request;
    int64_t money;
    int64_t coins;
    bool sold = true;
  };
  // The cases share one account and run in this order. The dice 60003 is refused the second time
  // because the second case has already bought it.
  const Case cases[]{
      {"diamonds cost nothing here", {.itemId = 10001, .count = 1}, 0, 20},
      {"a dice above the player's level costs coins", {.itemId = 60003, .count = 1}, 0, -60},
      {"the sale's price", {.itemId = item_id::kEventDice, .count = 1}, 0, -140},
      {"the dice test's offer", {.itemId = 60004, .count = 1, .onSale = true}, 0, -72},
      {"a ticket", {.itemId = item_id::kFirstClassTicket, .count = 1}, -3000, 0},
      {"a dice twice", {.itemId = 60003, .count = 1}, 0, 0, false},
      {"a limited skin", {.itemId = 45003, .count = 1}, 0, 0, false},
      {"a reward", {.itemId = item_id::kGiftCardPack, .count = 1}, 0, 0, false},
      {"a negative count", {.itemId = 20001, .count = -1}, 0, 0, false},
      {"no such item", {.itemId = 7, .count = 1}, 0, 0, false},
  };
  const USERINFO& user = bot.logIn("Buyer")->user;
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    // Copied before the request, as user refers to the live account and changes with the purchase.
    const int64_t money = user.money, coins = user.coins();
    bot.send(c.request);
    const auto reply = bot.take<SC_RESULT_BUY_QUENZA_ITEM>();
    ASSERT_TRUE(reply);
    EXPECT_EQ(reply->succeeded(), c.sold);
    EXPECT_EQ(user.money - money, c.money);
    EXPECT_EQ(user.coins() - coins, c.coins);
  }
}

TEST_F(ShopServer, RefusesWhatTheAccountCannotHold) {
  const auto& limits = server.world().rules().options.limits();
  USERINFO& user = bot.logIn("Rich")->user;
  // Leaves room for 30 clovers and for 1 money, less than the two items bring. The 1000 coins rule
  // out a refusal for lack of funds, and must still be there at the end.
  user.clovers = limits.MAX_S_POINT - 30;
  user.money = limits.MAX_GOLD - 1;
  user.freeCoins = 1000;
  const std::pair<int, ResultCode> refusals[]{{30004, ResultCode::CloverNotAccepted}, {20001, ResultCode::MoneyFull}};
  for (const auto& [item, why] : refusals) {
    bot.inbox.clear();
    bot.send(CCS_BUY_QUENZA_ITEM{.itemId = item, .count = 1});
    const auto result = bot.take<RequestResultReply>();
    ASSERT_TRUE(result) << item;
    EXPECT_EQ(ResultCode{result->code}, why);
  }
  EXPECT_EQ(user.coins(), 1000);
  EXPECT_EQ(+user.clovers, limits.MAX_S_POINT - 30);
}

TEST_F(ShopServer, MailsABonusThatTheAccountCannotHold) {
  server::Account* buyer = bot.logIn("Full");
  buyer->user.clovers = server.world().rules().options.limits().MAX_S_POINT;
  const auto& mails = buyer->data<server::Mailbox>().mails;
  const size_t before = mails.size();
  bot.send(CCS_BUY_QUENZA_ITEM{.itemId = 20004, .count = 1});
  ASSERT_TRUE(bot.take<SC_RESULT_BUY_QUENZA_ITEM>()->succeeded());
  ASSERT_EQ(mails.size(), before + 1);
  // The purchase itself succeeds and only its clover bonus goes to the mail. The last entry has
  // the highest key, which is the mail just added.
  EXPECT_EQ(+mails.rbegin()->second.itemId, 30001);
}

TEST_F(ShopServer, GivesOneCardAndOneStampADay) {
  // Returns the stamp count shown at a fresh login, or 0 when no board comes. Also checks that the
  // daily card and the board arrive together or not at all.
  const auto stampOfNextLogin = [this] {
    bot.disconnect();
    bot.logIn("Visitor");
    const auto board = bot.take<TermEventWithDaysReply>();
    EXPECT_EQ(bot.take<SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ>().has_value(), board.has_value());
    return board ? +board->event.progress : 0;
  };
  EXPECT_EQ(stampOfNextLogin(), 1);
  EXPECT_EQ(stampOfNextLogin(), 0);
  // A full day later the count goes on from 1 to 2 instead of starting over.
  Clock::advance(24 * 60 * 60 * 1000);
  EXPECT_EQ(stampOfNextLogin(), 2);
}

}  // namespace
}  // namespace quenza
