/*
 * Runs the gifts and the sales. The sales list is filled by the constructor or through
 * putOnSale(), and runningSale() is where the shop and the dice news look up what holds at the
 * moment. With events on, a login brings the stamp and the daily card once a day, and the sales go
 * out after them, since delivered goods can make the client forget them. The visits live in the
 * account's own Attendance data, not in the service.
 */
#include "server/shop/event_service.h"

#include <algorithm>

#include "base/clock.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/notice_replies.h"
#include "rules/rule_book.h"
#include "server/shop/goods.h"
#include "server/social/grants.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr std::int64_t kSecondsPerDay = 24 * 60 * 60;
constexpr int kBoardDays = 30;
constexpr int kSaleDays = 365;
constexpr std::int64_t kAttendanceUid = 1;
constexpr std::int64_t kDiceEventUid = 2;

constexpr int kPouchOfDiamonds = 10003;
constexpr int kSackOfGold = 20004;
constexpr int kFewClovers = 30001;
constexpr int kBunchOfClovers = 30003;
constexpr int kFiveRareCards = 50013;

}  // namespace

EventService::EventService(World& world) : Service(world) {
  handle(&EventService::onDiceTestDone);
  if (world.options().events) openSales();
}

void EventService::openSales() {
  putOnSale({.itemId = kPouchOfDiamonds, .hotBadge = 1, .amount = 140});
  putOnSale({.itemId = kSackOfGold, .hotBadge = 1, .amount = 66'000, .bonusItemId = kFewClovers});
  putOnSale({.itemId = kBunchOfClovers, .newBadge = 1, .amount = 30});
  putOnSale({.itemId = kFiveRareCards, .hotBadge = 1});
  putOnSale({.itemId = item_id::kEventDice, .salePercent = 30});
}

void EventService::putOnSale(_EVENT_STORE_INFO sale) {
  const _ITEM_INFO* item = world().rules().items.GetItemInfo(sale.itemId);
  // The multiplication comes first, as 70 / 100 alone would be 0 in whole numbers: 100 coins at 30
  // percent off are 100 * 70 / 100 = 70.
  if (item) sale.price = item->coinPrice * (100 - sale.salePercent) / 100;
  if (sale.endTime == 0) sale.endTime = Clock::epochSeconds() + kSaleDays * kSecondsPerDay;
  sales_.push_back(sale);
}

// Both ends of the period count, and of two running sales of one item the first entered wins. The
// pointer leads into sales_, so use it before the next putOnSale(), which may move the entries.
const _EVENT_STORE_INFO* EventService::runningSale(int itemId) const {
  const auto found = std::ranges::find_if(sales_, [itemId, now = Clock::epochSeconds()](const auto& sale) {
    return sale.itemId == itemId && sale.startTime <= now && now <= sale.endTime;
  });
  return found == sales_.end() ? nullptr : &*found;
}

void EventService::sendSales(const Account& account) const {
  if (!sales_.empty()) account.send(CSC_EVENT_STORE{sales_});
}

void EventService::onLogin(Account& account) {
  const std::int64_t today = Clock::epochSeconds() / kSecondsPerDay;
  // A player coming back into a running game gets nothing yet; lastDay stays as it was, so a later
  // login on the same day still brings the gifts.
  const bool atTheDoor = account.hasCharacter() && !account.runningGameMap;
  if (world().options().events && atTheDoor && account.data<Attendance>().lastDay != today) {
    // The client queues the board when the daily card comes, so it has to know of it by then.
    stampAttendance(account, today);
    giveDailyCard(account);
    grantGiftPoints(world(), account, GiftPointWay::Login);
  }
  sendSales(account);
  announceDiceEvent(account);
}

// With it, the room advertises the dice on sale after the player's first game.
void EventService::announceDiceEvent(const Account& account) const {
  const _EVENT_STORE_INFO* sale = runningSale(item_id::kEventDice);
  if (!sale) return;
  CSC_EVENT news;
  news.event.uid = kDiceEventUid;
  news.event.kind = EventKind::Dice;
  news.event.state = EventState::Running;
  news.event.endTime = sale->endTime;
  account.send(news);
}

void EventService::stampAttendance(Account& account, std::int64_t today) {
  const QuenzaItemManager& catalogue = world().rules().items;
  Attendance& visits = account.data<Attendance>();
  // A new board begins when the old one has expired or is full. Begun on day 100 it gets endDay
  // 130, with 30 days left, and its stamps return to 0.
  if (today > visits.endDay || visits.stamps >= catalogue.GetTermRewardItemInfoCount(kAttendanceTermEvent)) {
    visits = {.endDay = today + kBoardDays};
  }
  visits.lastDay = today;
  // The count goes up first, so the first visit asks for reward 1. A reward that isn't a known
  // item is paid out as currency.
  if (const auto* reward = catalogue.GetTermDailyRewardItemInfo(kAttendanceTermEvent, ++visits.stamps)) {
    if (!deliverGoods(world(), account, reward->itemInfoId)) {
      grantCurrency(world(), account, reward->currency, reward->amount);
    }
  }
  // The board lasts through the final second of endDay: for day 130 that is 131 * 86,400 - 1.
  account.send(TermEventWithDaysReply{{.uid = kAttendanceUid,
                                       .kind = kAttendanceTermEvent,
                                       .progress = visits.stamps,
                                       .endTime = (visits.endDay + 1) * kSecondsPerDay - 1},
                                      static_cast<std::int32_t>(visits.endDay - today)});
}

void EventService::giveDailyCard(Account& account) {
  const _ITEM_INFO* pack = world().rules().items.GetItemInfo(item_id::kGiftCardPack);
  const auto cards = pack ? grantGoods(world(), account, *pack) : std::vector<stQUENZA_ITEM>{};
  grantCurrency(world(), account, Currency::Money, kDailyMoney);
  account.sendBalances();
  if (!cards.empty()) account.send(SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ{.money = kDailyMoney, .card = cards[0]});
}

void EventService::onDiceTestDone(Account& account, const CCS_MENTALITYTEST_REWARD&) {
  grantAmount(world(), account, Currency::Money, kDiceTestMoney);
}

}  // namespace quenza::server
