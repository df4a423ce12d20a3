/*
 * Keeps the requests that wait for an answer, in the order they were sent. ask() adds a request
 * and answer() removes the oldest one that a reply fits. askForLostAnswers() ties what is left to
 * the latest heartbeat, whose answer then drops it. Heartbeats are merely counted, so their
 * answers are matched by number, and a timer steps in when these stay away.
 */
#include "net/awaited_requests.h"

#include <algorithm>

#include "base/clock.h"
#include "engine/scheduler.h"
#include "net/net.h"
#include "protocol/message.h"
#include "protocol/replies/account_replies.h"
#include "protocol/requests/login_requests.h"
#include "protocol/wire_header.h"
#include "rules/result_code_text.h"

namespace quenza {
namespace {

// After a silence of a minute, a request may reach the server 50 s later than the server is heard again.
constexpr int kPatienceSeconds = 120;
constexpr int kLongestRoundTripSeconds = 5;

bool isOneAtATime(MessageId request) {
  using enum MessageId;
  return request == ComposeCards || request == EnhanceLuckyItem || request == ChangeNickname ||
         request == CreateCharacter;
}

// A refusal does not say what it refuses, but it can be none of a payment.
bool mayRefuse(ResultCode code, MessageId request) {
  using enum ResultCode;
  // Checked first, so any code can refuse this request, even one that refusesARoom() would rule
  // out for the others.
  if (request == MessageId::ChangeSlot) return true;
  switch (code) {
    case CannotEquip:
    case CloverNotSent:
    case CloverSendLimit:
    case CloverNotAccepted:
    case CloverReceiveLimit:
    case NotEverybodyReady:
    case NoBusinessTicket:
    case NoFirstClassTicket:
    case CannotInvite:
    case ComputerMatchFailed: return false;
    default: return !refusesARoom(code);
  }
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
    // Other replies end no wait.
    default: return false;
  }
}

}  // namespace

AwaitedRequests::~AwaitedRequests() { Scheduler::shared().unscheduleAll(this); }

bool AwaitedRequests::ask(const CCommMsg& request) {
  const auto id = static_cast<MessageId>(WireHeader::of(request.bytes()).id);
  const Bytes payload = request.bytes().subspan(kHeaderSize);
  const bool awaited = std::ranges::any_of(asked_, [&](const Asked& each) {
    return each.id == id && (isOneAtATime(id) || std::ranges::equal(each.payload, payload));
  });
  // lastHeartbeat starts at INT_MAX, so no heartbeat ends this wait until askForLostAnswers() sets
  // a number.
  if (!awaited) asked_.push_back({id, {payload.begin(), payload.end()}});
  return !awaited;
}

bool AwaitedRequests::answer(Packet& reply) {
  if (reply.id() == MessageId::HeartbeatAnswer) {
    answersHeartbeats_ = true;
    watchHeartbeats();
    // The limit matters for an answer that comes after giveUpHeartbeats(): with both counters at 5
    // it stays at 5, and heartbeat 6 is not taken as answered before it is sent.
    answeredHeartbeats_ = std::min(answeredHeartbeats_ + 1, heartbeats_);
    return forgetLost();
  }
  const auto refusal = reply.id() == MessageId::RequestResult ? reply.read<RequestResultReply>() : std::nullopt;
  const auto oldest = std::ranges::find_if(asked_, [&](const Asked& each) {
    // The first match is the oldest, as requests are appended. A result that cannot be read leaves
    // refusal empty, and answers() then matches nothing.
    return refusal ? mayRefuse(refusal->code, each.id) : answers(reply.id(), each.id);
  });
  if (oldest == asked_.end()) return false;
  asked_.erase(oldest);
  return true;
}

bool AwaitedRequests::forgetLost() {
  // A request tied to heartbeat 7 is dropped once seven are answered.
  return std::erase_if(asked_, [&](const Asked& each) { return each.lastHeartbeat <= answeredHeartbeats_; }) > 0;
}

void AwaitedRequests::addHeartbeat() {
  // Has to come before the increment, which makes the counters differ. If they differ already, an
  // earlier heartbeat is being timed.
  if (answeredHeartbeats_ == heartbeats_) watchHeartbeats();
  ++heartbeats_;
}

void AwaitedRequests::watchHeartbeats() {
  Scheduler::shared().scheduleOnce(this, &AwaitedRequests::giveUpHeartbeats, kPatienceSeconds);
}

// A server may stop answering them. On a silent line the answers are only late, though something that was already on
// its way may have come first.
void AwaitedRequests::giveUpHeartbeats() {
  if (answeredHeartbeats_ == heartbeats_) return;
  cNet& net = *cNet::sharedClass();
  const std::int64_t silentSeconds = Clock::epochSeconds() - net.getRecvTime();
  // More than 115 seconds of silence (120 less 5) means the whole line is quiet, so the timer
  // starts again. Had anything arrived since, the server would be talking but leaving heartbeats
  // unanswered.
  if (silentSeconds > kPatienceSeconds - kLongestRoundTripSeconds) return watchHeartbeats();
  answersHeartbeats_ = false;
  // Counts the outstanding heartbeats as answered, so that forgetLost() drops the requests tied to
  // them.
  answeredHeartbeats_ = heartbeats_;
  forgetLost();
  const Message answer = HeartbeatAnswerRecord{};  // for whoever waits for it
  Packet packet = answer.packet();
  net.listener().onPacket(packet);
}

void AwaitedRequests::askForLostAnswers() {
  // With no heartbeat answers to wait for, nothing would end these waits, so they are dropped at
  // once.
  if (!answersHeartbeats_) asked_.clear();
  for (Asked& each : asked_) each.lastHeartbeat = heartbeats_;
}

}  // namespace quenza
