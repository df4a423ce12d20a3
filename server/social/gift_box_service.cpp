/*
 * Opens one gift box per request: finds its prizes, takes the payment, draws by weight and posts
 * the prize by mail. The prize reply and the new balances go out before the mail. A box that is
 * unknown, empty or unaffordable gets a result code instead.
 */
#include "server/social/gift_box_service.h"

#include <algorithm>

#include "protocol/replies/account_replies.h"
#include "protocol/replies/reward_replies.h"
#include "rules/fixed_limits.h"
#include "rules/rule_book.h"
#include "server/social/mail_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr int kNormalContents = 0;
constexpr int kNormalBoxTickets = 1;

bool pay(Account& account, const _ITEM_INFO& box) {
  if (box.wholePrice() > 0) return account.spendCoins(box.wholePrice());
  const int tickets = box.randomBoxIndex == kNormalContents ? kNormalBoxTickets : kSpecialBoxTickets;
  if (account.user.freeBoxTickets < tickets) return false;
  account.user.freeBoxTickets -= tickets;
  return true;
}

}  // namespace

void GiftBoxService::onOpen(Account& account, const CCS_USE_FREE_RANDOM_BOX_ZANTORQ& request) {
  const QuenzaItemManager& catalogue = world().rules().items;
  const _ITEM_INFO* box = catalogue.GetItemInfo(request.itemId);
  // The index -1 has to yield no prizes: the check for an empty list is what keeps a null box from
  // being dereferenced below.
  const auto prizes = catalogue.randomBox(box && box->type == ItemType::GiftBox ? box->randomBoxIndex : -1);
  if (prizes.empty() || !pay(account, *box)) return account.sendResult(ResultCode::CloseItemPopups);

  const int roll = world().random().below(prizes.back().cumulativeWeight);
  // Picks the first prize whose cumulative weight exceeds the roll: with 70 and 100, rolls 0 to 69
  // give the first and 70 to 99 the second. The list must be in ascending order.
  const _RANDOM_BOX_INFO& prize = *std::ranges::upper_bound(prizes, roll, {}, &_RANDOM_BOX_INFO::cumulativeWeight);
  account.send(FreeBoxPrizeReply{prize.itemInfoId, prize.skillStoreId});
  account.sendBalances();
  account.send(CSC_UPDATE_SEND_SPOINT_EXP{.giftPoints = account.user.giftPoints,
                                          .freeBoxTickets = account.user.freeBoxTickets,
                                          .giftPointCounter = account.user.giftPointCounter});

  _MailBoxInfo mail = MailService::itemMail("Your gift box prize", std::max(prize.itemInfoId, 0));
  mail.luckyStoreId = std::max(prize.skillStoreId, 0);
  world().service<MailService>().post(account, mail);
}

}  // namespace quenza::server
