// Messages that only tell: why something could not be done, and who is about to win.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

// Reasons that are missing here show nothing.
enum class NoticeReason : std::int32_t {
  NoMoney = 1,
  OtherHasNoMoney = 2,  // shown to the others only
  ThirdDouble = 3,
  NoMoneyForOlympic = 4,
  NoCityForOlympic = 5,
  ChoosingFreeBuild = 6,  // shown to the others only
  NoCityToBuildOn = 7,
  NoMoneyToBuild = 8,
  NoMoneyToBuy = 9,
  NoCityToAttack = 11,
  NoCityToExchange = 12,
  NoCityToGive = 13,
  NoOlympicHost = 14,
  NoMoneyToBet = 16,
  NoMoneyToTravel = 17,
  NoMoneyForTakeover = 19,
};

#pragma pack(push, 1)

struct SScGameNotice {
  static constexpr auto kId = MessageId::GameNotice;
  std::int32_t serverSeat{};
  NoticeReason reason{};
};
static_assert(sizeof(SScGameNotice) == 8);

// The client works out for itself which set around this square lacks one square.
struct SScEndThreat {
  static constexpr auto kId = MessageId::EndThreat;
  std::int32_t serverSeat{};
  std::int32_t square{};
};
static_assert(sizeof(SScEndThreat) == 8);

// The client accepts the next three and shows nothing.
struct SScCasinoGameStart {
  static constexpr auto kId = MessageId::CasinoGameStart;
  Reserved<52> reserved{};
};
static_assert(sizeof(SScCasinoGameStart) == 52);

struct SScCasinoGameResult {
  static constexpr auto kId = MessageId::CasinoGameResult;
  Reserved<36> reserved{};
};
static_assert(sizeof(SScCasinoGameResult) == 36);

struct SScGameRemark {
  static constexpr auto kId = MessageId::GameRemark;
  std::int32_t serverSeat{};
  Reserved<16> reserved{};
};
static_assert(sizeof(SScGameRemark) == 20);

#pragma pack(pop)

}  // namespace quenza
