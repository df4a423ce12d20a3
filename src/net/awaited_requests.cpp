#include "net/awaited_requests.h"

#include <algorithm>

#include "base/clock.h"
#include "protocol/wire_header.h"

namespace quenza {
namespace {

constexpr std::int64_t kDoubleTapMs = 400;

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

AwaitedRequests::Verdict AwaitedRequests::ask(const CCommMsg& request) {
  const auto id = static_cast<MessageId>(WireHeader::of(request.bytes()).id);
  const Bytes payload = request.bytes().subspan(kHeaderSize);
  const std::int64_t now = Clock::nowMs();
  std::erase_if(asked_, [&](const Asked& each) { return each.answered && now - each.timeMs >= kDoubleTapMs; });
  const auto before = std::ranges::find_if(asked_, [&](const Asked& each) {
    return each.id == id && (id == MessageId::ComposeCards || std::ranges::equal(each.payload, payload));
  });
  if (before != asked_.end()) return before->answered ? Verdict::DoubleTap : Verdict::StillAwaited;
  asked_.push_back({id, {payload.begin(), payload.end()}, heartbeats_, now});
  return Verdict::Send;
}

bool AwaitedRequests::answer(MessageId reply) {
  if (reply == MessageId::HeartbeatAnswer) {
    ++answeredHeartbeats_;
    return std::erase_if(asked_, [&](const Asked& each) {
             return !each.answered && each.heartbeatsBefore < answeredHeartbeats_;
           }) > 0;
  }
  const auto oldest =
      std::ranges::find_if(asked_, [reply](const Asked& each) { return !each.answered && answers(reply, each.id); });
  return oldest != asked_.end() && (oldest->answered = true);
}

bool AwaitedRequests::isWaiting() const { return !std::ranges::all_of(asked_, &Asked::answered); }

}  // namespace quenza
