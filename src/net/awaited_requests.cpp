#include "net/awaited_requests.h"

#include <algorithm>

#include "base/clock.h"
#include "protocol/replies/account_replies.h"
#include "protocol/wire_header.h"
#include "rules/result_code_text.h"

namespace quenza {
namespace {

bool isOneAtATime(MessageId request) {
  using enum MessageId;
  return request == ComposeCards || request == EnhanceLuckyItem || request == ChangeNickname ||
         request == CreateCharacter;
}

// A refusal does not say what it refuses, but it can be none of a payment.
bool mayRefuse(ResultCode code, MessageId request) {
  using enum ResultCode;
  if (request == MessageId::ChangeSlot) return true;
  return !refusesARoom(code) && code != CannotInvite && code != NotEverybodyReady && code != NoBusinessTicket &&
         code != NoFirstClassTicket;
}

bool answers(MessageId reply, MessageId request) {
  using enum MessageId;
  switch (reply) {
    case LuckyBoxBought: return request == BuyLuckyBox;
    case ItemBought: return request == BuyItem;
    case DiceUpgraded: return request == UpgradeDice;
    case CardsComposed: return request == ComposeCards;
    case LuckyItemEnhanced: return request == EnhanceLuckyItem;
    case LuckyInventoryExtended: return request == ExtendLuckyInventory;
    case NicknameChanged: return request == ChangeNickname;
    case CharacterCreated: return request == CreateCharacter;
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
    return each.id == id && (isOneAtATime(id) || std::ranges::equal(each.payload, payload));
  });
  if (!awaited) asked_.push_back({id, {payload.begin(), payload.end()}, heartbeats_});
  return !awaited;
}

bool AwaitedRequests::answer(Packet& reply) {
  if (reply.id() == MessageId::HeartbeatAnswer) {
    if (++answeredHeartbeats_ != question_) return false;
    return std::erase_if(asked_, [&](const Asked& each) { return each.heartbeatsBefore < question_; }) > 0;
  }
  const auto refusal = reply.id() == MessageId::RequestResult ? reply.read<RequestResultReply>() : std::nullopt;
  const auto oldest = std::ranges::find_if(asked_, [&](const Asked& each) {
    return refusal ? mayRefuse(refusal->code, each.id) : answers(reply.id(), each.id);
  });
  if (oldest == asked_.end()) return false;
  asked_.erase(oldest);
  return true;
}

void AwaitedRequests::drawLine() {
  line_ = heartbeats_ + 1;
  lineDrawnAtMs_ = Clock::nowMs();
}

bool AwaitedRequests::isBeforeLine() const {
  constexpr int kLongestSilenceMs = 120'000;
  return answersHeartbeats() && answeredHeartbeats_ < line_ && Clock::nowMs() < lineDrawnAtMs_ + kLongestSilenceMs;
}

void AwaitedRequests::askForLostAnswers() {
  question_ = heartbeats_;
  if (!answersHeartbeats()) asked_.clear();
}

}  // namespace quenza
