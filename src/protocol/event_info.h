// Timed events that the server runs: bonuses, shop sales, attendance, and overrides of the rule tables.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

enum class EventKind : std::int32_t {
  Dice = 2,
  MoneyIncrease = 3,
  FreeBoxTicket = 7,
  OptionOverride = 9,
  ItemOverride = 11,
  // The client only shows a mark for these two; what they give is up to the server.
  HappyHour = 21,
  BonusTime = 22,
};
enum class EventState : std::int32_t { Stopped = 0, Running = 1 };

inline constexpr std::int32_t kAttendanceTermEvent = 5;

#pragma pack(push, 1)

struct _EVENT_INFO_CL {
  std::int64_t uid{};
  Reserved<387> reserved1{};
  EventKind kind{};
  EventState state{};
  Reserved<4> reserved2{};
  WireCount value{};  // a percentage for bonus events
  Reserved<20> reserved3{};
  WireTime startTime{};
  WireTime endTime{};

  bool activeAt(std::int64_t serverTime) const {
    return state == EventState::Running && startTime <= serverTime && serverTime <= endTime;
  }
};
static_assert(sizeof(_EVENT_INFO_CL) == 447);

// An event in which the player advances day by day.
struct TERM_EVENT_INFO {
  std::int64_t uid{};
  std::int32_t kind{};
  WireLevel progress{};
  WireTime endTime{};
  Reserved<12> reserved{};
};
static_assert(sizeof(TERM_EVENT_INFO) == 36);

// A shop item on sale.
struct _EVENT_STORE_INFO {
  std::int32_t itemId{};
  Reserved<4> reserved1{};
  std::int32_t hotBadge{};  // shown when above 0
  std::int32_t newBadge{};  // shown when above 0
  std::int32_t price{};     // in diamonds, of a dice; other goods keep theirs
  std::int32_t amount{};
  Reserved<4> reserved2{};
  WireLevel salePercent{};  // shown with the price
  std::int32_t bonusItemId{};
  WireTime startTime{};
  WireTime endTime{};
};
static_assert(sizeof(_EVENT_STORE_INFO) == 52);

#pragma pack(pop)

}  // namespace quenza
