// Server messages about prizes and gifts changing hands, the turn of the week, and the platform's VIP state.
#pragma once

#include <algorithm>
#include <span>

#include "protocol/rank_info.h"
#include "protocol/result_code.h"

namespace quenza {

#pragma pack(push, 1)

// Tells the client about accepted gifts and mail, prizes, a new week, ranking rewards and VIP
// memberships. All are packed records of fixed size. Several use -1 as a marker, but their
// defaults differ: a mail reply starts with the marker, whereas giftUid starts at 0 and must be
// set to kAllGifts to mean all gifts.
struct CloversAcceptedReply {
  static constexpr MessageId kId = MessageId::CloversAccepted;
  static constexpr std::int64_t kAllGifts = -1;
  ResultCode result{};
  std::int64_t giftUid{};
};
static_assert(sizeof(CloversAcceptedReply) == 12);

struct MailAcceptedReply {
  static constexpr MessageId kId = MessageId::MailAccepted;
  static constexpr std::int64_t kNoMail = -1;
  std::int64_t mailUid = kNoMail;
};
static_assert(sizeof(MailAcceptedReply) == 8);

struct FreeBoxPrizeReply {
  static constexpr MessageId kId = MessageId::FreeBoxPrize;
  static constexpr std::int32_t kNoLuckyItem = -1;
  std::int32_t itemId{};
  // Test this field first: when it is not kNoLuckyItem, it names the prize and itemId does not.
  // The default selects itemId.
  std::int32_t luckyStoreId = kNoLuckyItem;  // the prize, unless it is the item
};
static_assert(sizeof(FreeBoxPrizeReply) == 8);

struct InvitedFriendBusyReply {
  static constexpr MessageId kId = MessageId::InvitedFriendBusy;
  std::int64_t friendUid{};
  Reserved<4> reserved{};
};
static_assert(sizeof(InvitedFriendBusyReply) == 12);

struct NewWeekReply {
  static constexpr MessageId kId = MessageId::NewWeek;
  _WEEK_DATA week;
};
static_assert(sizeof(NewWeekReply) == 20);

struct RankRewardReply {
  static constexpr MessageId kId = MessageId::RankReward;
  RESULT_REWARD_INFO reward;
};
static_assert(sizeof(RankRewardReply) == 21);

struct AllRankRewardReply {
  static constexpr MessageId kId = MessageId::AllRankReward;
  WireBool hasReward;
  WireCount rank{};
  std::int32_t currency{};
  WireAmount amount{};
  std::int32_t firstItemId{};
  std::int32_t secondItemId{};
  WireCount rankedUsers{};
};
static_assert(sizeof(AllRankRewardReply) == 29);

// Has room for three memberships of 17 bytes each, sent whether used or not: 4 + 3 * 17 = 55. Only
// the first count of them are meaningful.
struct VipStateReply {
  static constexpr MessageId kId = MessageId::VipState;
  static constexpr int kMaxMemberships = 3;
  struct Membership {
    Reserved<4> reserved1{};
    WireBool active;
    Reserved<12> reserved2{};
  };

  std::int32_t count{};
  Membership memberships[kMaxMemberships]{};

  bool isVip() const {
    // The received count is limited to the array before the span is made: 2 looks at two entries,
    // 7 at three, and -1 at none. The plus sign makes a copy of count, so that clamp gets no
    // reference to a packed field.
    const std::span listed(memberships, std::clamp(+count, 0, kMaxMemberships));
    // An active membership is enough. An empty span yields false, so a default reply is not VIP.
    return std::ranges::any_of(listed, &Membership::active);
  }
};
static_assert(sizeof(VipStateReply) == 55);

#pragma pack(pop)

}  // namespace quenza
