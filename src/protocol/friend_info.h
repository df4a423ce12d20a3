// Other players as the server describes them: friends, bookmarks and past opponents.
#pragma once

#include "protocol/seat_state.h"
#include "protocol/user_info.h"

namespace quenza {

// The values start at 1, so a zeroed record matches none of them. The underlying types set the
// widths on the wire, four bytes here and one for InvitationRefusal.
enum class BookmarkState : std::int32_t { AddedMe = 1, OneSided = 2, JustAdded = 3, Mutual = 4 };
enum class InvitationRefusal : std::uint8_t { None = 0, Refuses = 1, RefusesAndHides = 2 };

#pragma pack(push, 1)

// The packed fields are the wire layout itself, so their order and widths matter, and Reserved
// keeps the later ones at their offsets.
struct BookMarkFriendInfo {
  std::int64_t uid{};
  NameText loginId;
  NameText nickname;
  WireAmount scoreAgainst{};
  WireCount winsAgainst{};
  WireCount lossesAgainst{};
  BookmarkState state{};
  WireTime addedTime{};
  WireAmount weekScore{};
  Reserved<4> reserved1{};
  std::int32_t cardItemId{};
  std::int32_t skinItemId{};
  Reserved<2> reserved2{};
  InvitationRefusal refusal{};
};
static_assert(sizeof(BookMarkFriendInfo) == 189);

struct _FRIEND_DETAIL_INFO {
  std::int64_t uid{};
  NameText nickname;
  FixedText<513> greeting;
  stCHARINFO character;
  Reserved<16> reserved1{};
  WireAmount weekScore{};
  WireAmount weekMoney{};
  WireCount wins{};
  WireCount losses{};
  std::array<OWNED_SKILL_INFO, kEquippedLuckyItemCount> luckyItems{};
  Reserved<4> reserved2{};
};
static_assert(sizeof(_FRIEND_DETAIL_INFO) == 890);

struct GameResultsHistory {
  static constexpr int kOpponents = kMaxSeats - 1;

  std::int64_t gameId{};
  std::int64_t opponentUids[kOpponents]{};  // 0 for none
  WireAmount opponentPoints[kOpponents]{};
  WireAmount ownPoints{};
  std::array<NameText, kOpponents> opponentNames{};
  Reserved<3> reserved{};
  WireBool bankrupt;
  WireBool won;
  Team team{};
  WireTime time{};
};
// That is 30 bytes that occur once and 81 for each of three opponents: 8 for the id, 8 for the
// points and 65 for the name. A different kMaxSeats would change the layout and fail here.
static_assert(sizeof(GameResultsHistory) == 273);

#pragma pack(pop)

}  // namespace quenza
