#include "net/awaited_requests.h"

#include <algorithm>

#include "base/clock.h"
#include "protocol/wire_header.h"

namespace quenza {
namespace {

// An answer that takes longer is lost.
constexpr std::int64_t kPatienceMs = 15'000;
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
    default: return false;
  }
}

}  // namespace

AwaitedRequests::Verdict AwaitedRequests::ask(const CCommMsg& request) {
  const auto id = static_cast<MessageId>(WireHeader::of(request.bytes()).id);
  const Bytes payload = request.bytes().subspan(kHeaderSize);
  const std::int64_t now = Clock::nowMs();
  std::erase_if(asked_,
                [&](const Asked& each) { return now - each.timeMs >= (each.answered ? kDoubleTapMs : kPatienceMs); });
  const auto before = std::ranges::find_if(asked_, [&](const Asked& each) {
    return each.id == id && (id == MessageId::ComposeCards || std::ranges::equal(each.payload, payload));
  });
  if (before != asked_.end()) return before->answered ? Verdict::DoubleTap : Verdict::StillAwaited;
  asked_.push_back({id, {payload.begin(), payload.end()}, now});
  return Verdict::Send;
}

bool AwaitedRequests::answer(MessageId reply) {
  bool answered = false;
  for (Asked& each : asked_) {
    if (!each.answered && answers(reply, each.id)) answered = each.answered = true;
  }
  return answered;
}

}  // namespace quenza
