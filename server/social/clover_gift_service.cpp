/*
 * Moves clovers between accounts through two maps: a gift waits in the receiver's box until it is
 * accepted or wilts, while the sender keeps the latest send to each friend with the time of the
 * next one. onSend checks the friendship, the receiver's wish and that time before deliver puts
 * the gift into the box. Wilted gifts are cleared when the box is read for accepting or listing,
 * not by a timer.
 */
#include "server/social/clover_gift_service.h"

#include "base/clock.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/mail_replies.h"
#include "protocol/replies/reward_replies.h"
#include "rules/fixed_limits.h"
#include "rules/rule_book.h"
#include "server/social/friend_service.h"
#include "server/social/grants.h"
#include "server/social/pages.h"
#include "server/social/week.h"
#include "server/web/platform_service.h"
#include "server/world.h"

namespace quenza::server {
namespace {

// The platform's first three friends need accounts, since onAccountCreated sends the gifts in
// their names.
constexpr int kFirstGifts = 3;

bool isTooSoon(const CloverGifts& gifts, std::int64_t friendUid) {
  const auto last = gifts.sent.find(friendUid);
  return last != gifts.sent.end() && Clock::epochSeconds() < last->second.nextSendTime;
}

// Without those that have wilted.
auto& receivedBy(Account& account) {
  auto& received = account.data<CloverGifts>().received;
  std::erase_if(received, [now = Clock::epochSeconds()](const auto& gift) {
    return gift.second.receiveTime + kCloverGiftSeconds <= now;
  });
  return received;
}

}  // namespace

CloverGiftService::CloverGiftService(World& world) : Service(world) {
  handle(&CloverGiftService::onSend);
  handle(&CloverGiftService::onAccept);
  handle(&CloverGiftService::onAskSent);
  handle(&CloverGiftService::onAskReceived);
}

void CloverGiftService::deliver(const Account& sender, Account& receiver) {
  const std::int64_t uid = world().newUid();
  receiver.data<CloverGifts>().received[uid] = {
      .uid = uid, .senderUid = sender.uid(), .senderName = sender.user.nickname, .receiveTime = Clock::epochSeconds()};
  receiver.send(NewCloversReply{});
}

void CloverGiftService::onAccountCreated(Account& account) {
  if (!account.hasCharacter()) return;
  const auto& friends = world().service<PlatformService>().friends;
  // Goes straight to deliver, so these gifts set no waiting time and earn their senders no points.
  for (int index = 0; index < kFirstGifts; ++index) deliver(*friends[index].account, account);
}

void CloverGiftService::onSend(Account& account, const CCS_ASK_SEND_SPOINT& request) {
  CloverGifts& gifts = account.data<CloverGifts>();
  Account* receiver = world().findAccount(request.uid);
  if (!receiver || !account.data<Friends>().has(*receiver) || receiver->user.options.refusesClovers ||
      isTooSoon(gifts, receiver->uid())) {
    return account.send(CSC_RESULT_SEND_SPOINT{.result = ResultCode::CloverNotSent});
  }
  const bool dormant = receiver->data<Week>().dormant;
  // Overwrites the earlier send to this friend, so the map holds one entry per friend and the
  // waiting time starts again.
  const _SendSPointTable& sent = gifts.sent[receiver->uid()] = {
      .key = world().newUid(),
      .receiverUid = receiver->uid(),
      .nextSendTime = Clock::epochSeconds() + world().rules().options.limits().LIMIT_SEND_SPOINT_TIME};
  deliver(account, *receiver);
  account.send(CSC_RESULT_SEND_SPOINT{.toDormant = dormant, .sent = sent});
  grantGiftPoints(world(), account, dormant ? GiftPointWay::CloverToDormant : GiftPointWay::Clover);
}

void CloverGiftService::onAccept(Account& account, const CCS_ASK_RECEIVED_SPOINT& request) {
  auto& received = receivedBy(account);
  const bool all = request.giftUid == CloversAcceptedReply::kAllGifts;
  const std::int64_t room = world().rules().options.limits().MAX_S_POINT - account.user.clovers;
  const auto wanted = static_cast<std::int64_t>(all ? received.size() : received.count(+request.giftUid));
  // The room below the limit caps the count: with five gifts and room for three, the three with
  // the lowest uids are taken and two stay. A balance already above the limit makes the room
  // negative, hence the floor of zero.
  const std::int64_t count = std::min(wanted, std::max<std::int64_t>(room, 0));
  if (count == 0) {
    account.send(CloversAcceptedReply{ResultCode::CloverNotAccepted, request.giftUid});
    return wanted > 0 ? account.sendResult(ResultCode::CloverNotAccepted) : void();
  }
  // A count above zero proves that a single gift is present, so find cannot give the end here.
  const auto first = all ? received.begin() : received.find(+request.giftUid);
  received.erase(first, std::next(first, count));
  account.user.clovers += count;
  // After "all" the client asks for what is left.
  account.send(CloversAcceptedReply{ResultCode::Ok, request.giftUid});
  account.send(CloverBalanceReply{account.user.clovers});
}

void CloverGiftService::onAskSent(Account& account, const CCS_SPOINT_SEND_LIST&) {
  const CloverGifts& gifts = account.data<CloverGifts>();
  CSC_SPOINT_SEND_LIST list;
  for (const auto& [friendUid, sent] : gifts.sent) {
    // Sends whose waiting time has passed stay in the map but are left out.
    if (isTooSoon(gifts, friendUid)) list.sent.push_back(sent);
  }
  account.send(list);
}

void CloverGiftService::onAskReceived(Account& account, const CCS_SPOINT_RECEIVE_LIST& request) {
  const auto& received = receivedBy(account);
  account.send(CSC_SPOINT_RECEIVE_LIST{static_cast<int>(received.size()), pageAfter(received, request.lastUid)});
}

}  // namespace quenza::server
