/*
 * Stores mails for accounts and turns an accepted mail into goods. Mails are built by itemMail or
 * amountMail; post stamps them and puts them in the account's Mailbox, which both request handlers
 * read. Listing leaves the box as it is, while accepting checks for room, removes the mail and
 * then hands over the amount, the item and the lucky store item. The constructor also hooks into
 * GameService, so that level rewards arrive as mail.
 */
#include "server/social/mail_service.h"

#include "base/clock.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/mail_replies.h"
#include "protocol/replies/reward_replies.h"
#include "protocol/replies/shop_replies.h"
#include "rules/rule_book.h"
#include "server/game/game_service.h"
#include "server/shop/goods.h"
#include "server/social/grants.h"
#include "server/social/pages.h"
#include "server/web/platform_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

constexpr auto kTeamName = "Quenza Team";
constexpr int kWelcomeMoney = 2000;
constexpr int kFriendsCoins = 10;

// Cards come by a reply that has the client unwrap them: the one for a granted card always shows a lucky pack.
void handOver(World& world, Account& account, int itemId) {
  const _ITEM_INFO* item = world.rules().items.GetItemInfo(itemId);
  if (item && item->type == ItemType::CardPack) {
    account.send(SC_RESULT_BUY_QUENZA_ITEM{.itemId = itemId, .items = grantGoods(world, account, *item)});
  } else if (item && item->type == ItemType::CharacterCard) {
    for (const stQUENZA_ITEM& card : grantGoods(world, account, *item)) account.send(CardGrantedReply{card});
  } else {
    deliverGoods(world, account, itemId);
  }
}

// The amount is tested first and its refusal wins. An item id that the catalogue doesn't know adds
// no check, so then the amount alone decides.
ResultCode checkRoom(World& world, const Account& account, const _MailBoxInfo& mail) {
  const ResultCode room = checkRoom(world, account, Currency{mail.amountKind}, mail.amount);
  const _ITEM_INFO* item = world.rules().items.GetItemInfo(mail.itemId);
  return room == ResultCode::Ok && item ? checkRoom(world, account, *item) : room;
}

}  // namespace

MailService::MailService(World& world) : Service(world) {
  handle(&MailService::onAskMail);
  handle(&MailService::onAccept);
  // A reward with money is mailed as money even if it also names an item. The item counts when the
  // money is zero or less.
  world.service<GameService>().mailReward = [this](Account& account, const LevelReward& reward) {
    constexpr auto kMessage = "Level-up reward";
    post(account,
         reward.money > 0 ? amountMail(kMessage, Currency::Money, reward.money) : itemMail(kMessage, reward.itemId));
  };
}

_MailBoxInfo MailService::itemMail(std::string_view message, int itemId) {
  return {.senderName = kTeamName, .message = message, .itemId = itemId, .kind = MailKind::Reward};
}

_MailBoxInfo MailService::amountMail(std::string_view message, Currency currency, std::int64_t amount) {
  _MailBoxInfo mail = itemMail(message, 0);
  mail.amountKind = static_cast<int>(currency);
  mail.amount = amount;
  return mail;
}

const _MailBoxInfo& MailService::post(Account& account, _MailBoxInfo mail) {
  // The parameter is a copy, so the caller's own mail keeps its old uid and time. The returned
  // reference shows the stored mail and holds until onAccept erases it.
  mail.uid = world().newUid();
  mail.receiveTime = static_cast<std::int32_t>(Clock::epochSeconds());
  account.send(NewMailReply{});
  return account.data<Mailbox>().mails[+mail.uid] = mail;
}

void MailService::onAccountCreated(Account& account) {
  post(account, amountMail("Welcome aboard!", Currency::Money, kWelcomeMoney));
  if (!account.hasCharacter()) return;

  post(account, itemMail("Thanks for playing!", item_id::kGiftCardPack));
  _MailBoxInfo luckyBox = itemMail("A little luck", 0);
  luckyBox.luckyStoreId = skill_store_id::kNormalBox;
  post(account, luckyBox);

  // front() needs a filled list. PlatformService's constructor adds its friends in a fixed order,
  // so the sender is Mabel.
  const PlatformService::Person& sender = world().service<PlatformService>().friends.front();
  _MailBoxInfo present = amountMail("For you!", Currency::Coins, kFriendsCoins);
  present.kind = MailKind::Friend;
  present.senderId = sender.openId;
  present.senderName = sender.name;
  post(account, present);
}

void MailService::onAskMail(Account& account, const CCS_MAIL_BOX_LIST& request) {
  const auto& mails = account.data<Mailbox>().mails;
  // The count is that of the whole box, not of the page: with 45 mails, a client that starts below
  // the first uid is told 45 and gets 20, 20 and then 5.
  account.send(CSC_MAIL_BOX_LIST{static_cast<int>(mails.size()), pageAfter(mails, request.lastUid)});
}

void MailService::onAccept(Account& account, const CCS_RECEIVED_MAILBOX& request) {
  auto& mails = account.data<Mailbox>().mails;
  const auto found = mails.find(+request.mailUid);
  if (found == mails.end()) return account.send(MailAcceptedReply{});
  // This is a copy because erase destroys the stored mail while its fields are still needed below.
  // Erasing comes before the grants, so a repeated request finds nothing and gets the empty reply.
  const _MailBoxInfo mail = found->second;
  const ResultCode room = checkRoom(world(), account, mail);
  if (room != ResultCode::Ok) return account.sendResult(room);  // the mail stays
  mails.erase(found);
  account.send(MailAcceptedReply{mail.uid});
  grantAmount(world(), account, Currency{mail.amountKind}, mail.amount);
  handOver(world(), account, mail.itemId);
  grantLuckyStoreItem(world(), account, mail.luckyStoreId);
}

}  // namespace quenza::server
