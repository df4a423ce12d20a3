// What the server announces to everybody: broadcasts, notices, events and overrides.
#pragma once

#include <vector>

#include "protocol/event_info.h"
#include "protocol/override_info.h"

namespace quenza {

// Carries announcements, running events and the tables that override options and items. Records of
// fixed size are packed, while those with text or a list hand their members to a wire object in
// fields(). There the reserved blocks are passed along in their place, because leaving one out
// would shift what follows.
enum class BroadcastKind : std::int32_t { Alert = 0, RollingNotice = 1 };

#pragma pack(push, 1)

// An element of CSC_NOTICE and not a message of its own, which is why it has no id. Check isLink
// before using the text, as it decides whether that is a message or an address.
struct NoticeInfo {
  Reserved<69> reserved{};
  FixedText<513> text;     // the web address of a link
  std::int32_t isLink{};   // 1 for yes
  std::int32_t isShown{};  // 1 for yes
  std::int32_t kind{};
  // The end comes before the start. Both have the same type, so swapping them in a positional
  // initializer would compile.
  WireTime endTime{};
  WireTime startTime{};
};
static_assert(sizeof(NoticeInfo) == 610);

struct EventStoppedReply {
  static constexpr MessageId kId = MessageId::EventStopped;
  std::int64_t uid{};
};
static_assert(sizeof(EventStoppedReply) == 8);

struct TermEventReply {
  static constexpr MessageId kId = MessageId::TermEvent;
  TERM_EVENT_INFO event;
};
static_assert(sizeof(TermEventReply) == 36);

// Adds four bytes to TermEventReply, 40 instead of 36, and has its own id, so the receiver can
// tell the two layouts apart.
struct TermEventWithDaysReply {
  static constexpr MessageId kId = MessageId::TermEventWithDays;
  TERM_EVENT_INFO event;
  WireLevel daysLeft{};
};
static_assert(sizeof(TermEventWithDaysReply) == 40);

#pragma pack(pop)

struct CSV_SERVERMSG {
  static constexpr MessageId kId = MessageId::Broadcast;
  BroadcastKind kind{};
  std::string text;
  // Follows the text, so its offset depends on the length of the text and cannot be a constant.
  Reserved<5> reserved{};

  void fields(auto& wire) { wire(kind, text, reserved); }
};

struct CSC_NOTICE {
  static constexpr MessageId kId = MessageId::Notices;
  std::vector<NoticeInfo> notices;

  void fields(auto& wire) { wire(notices); }
};

struct CSC_EVENT {
  static constexpr MessageId kId = MessageId::Event;
  _EVENT_INFO_CL event;
  std::string text;

  void fields(auto& wire) { wire(event, text); }
};

struct CSC_EVENT_UPDATE {
  static constexpr MessageId kId = MessageId::EventUpdated;
  Reserved<8> reserved1{};
  std::int64_t uid{};
  Reserved<16> reserved2{};
  std::string text;

  // The uid is the second item on the wire, behind 8 reserved bytes, and the text comes last after
  // 16 more.
  void fields(auto& wire) { wire(reserved1, uid, reserved2, text); }
};

struct CSC_EVENT_STORE {
  static constexpr MessageId kId = MessageId::EventPrices;
  std::vector<_EVENT_STORE_INFO> prices;

  void fields(auto& wire) { wire(prices); }
};

struct OptionOverridesReply {
  static constexpr MessageId kId = MessageId::OptionOverrides;
  std::vector<_OPTION_DATA> options;

  void fields(auto& wire) { wire(options); }
};

struct ItemOverridesReply {
  static constexpr MessageId kId = MessageId::ItemOverrides;
  std::vector<_ITEM_MODIFY_INFO> items;

  void fields(auto& wire) { wire(items); }
};

}  // namespace quenza
