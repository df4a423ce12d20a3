#include "net/awaited_requests.h"

#include <algorithm>

#include "protocol/wire_header.h"

namespace quenza {
namespace {

// A refusal does not say what it refuses.
bool answers(MessageId reply, MessageId request) {
  using enum MessageId;
  switch (reply) {
    case RequestResult: return true;
    case LuckyBoxBought: return request == BuyLuckyBox;
    case ItemBought: return request == BuyItem;
    case DiceUpgraded: return request == UpgradeDice;
    case CardsComposed: return request == ComposeCards;
    case LuckyInventoryExtended: return request == ExtendLuckyInventory;
    case NicknameChanged: return request == ChangeNickname;
    case FreeBoxPrize: return request == OpenFreeBox;
    case SeatCountChanged: return request == ChangeSlot;
    case MagicCardBought: return request == BuyMagicCard;
    case FriendTicketBought: return request == BuyFriendTicket;
    default: return false;
  }
}

}  // namespace

bool AwaitedRequests::ask(const CCommMsg& request) {
  const auto id = static_cast<MessageId>(WireHeader::of(request.bytes()).id);
  const Bytes payload = request.bytes().subspan(kHeaderSize);
  const bool awaited = std::ranges::any_of(asked_, [&](const Asked& each) {
    return each.id == id && (id == MessageId::ComposeCards || std::ranges::equal(each.payload, payload));
  });
  if (!awaited) asked_.push_back({id, {payload.begin(), payload.end()}, heartbeats_});
  return !awaited;
}

bool AwaitedRequests::answer(MessageId reply) {
  if (reply == MessageId::HeartbeatAnswer) {
    if (++answeredHeartbeats_ != question_) return false;
    return std::erase_if(asked_, [&](const Asked& each) { return each.heartbeatsBefore < question_; }) > 0;
  }
  const auto oldest = std::ranges::find_if(asked_, [reply](const Asked& each) { return answers(reply, each.id); });
  if (oldest == asked_.end()) return false;
  asked_.erase(oldest);
  return true;
}

void AwaitedRequests::askForLostAnswers() {
  question_ = heartbeats_;
  if (!answersHeartbeats()) asked_.clear();
}

}  // namespace quenza
