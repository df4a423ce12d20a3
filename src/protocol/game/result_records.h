// How a game ended and what each player takes home from it.
#pragma once

#include "protocol/seat_state.h"
#include "protocol/user_info.h"

namespace quenza {

enum class EndKind : std::int32_t {
  None = 0,
  TripleMonopoly = 1,
  LineMonopoly = 2,
  TourismMonopoly = 3,
  TeamLineMonopoly = 4,
  TeamTourismMonopoly = 5,
  LastSurvivor = 6,
  LimitReached = 7,
};

enum class SingleResult : std::int32_t { Lost = 0, Won = 1, TripleMonopoly = 2, LineMonopoly = 3, TourismMonopoly = 4 };

#pragma pack(push, 1)

// The client only sorts by totalAssets and playOrder, and only adds up prizeMoney, monopolyBonus and eventBonus: those
// five names are guesses.
struct GAMEOVERUSERINFO {
  std::int64_t uid{};  // 0 in an empty row
  NameText nickname;
  std::uint8_t serverSeat{};
  std::uint8_t rank{};  // 0 is the winner; in a team game 0 and 1 are the teams
  Reserved<13> reserved1{};
  std::int32_t cardItemId{};
  Reserved<176> reserved2{};
  std::int32_t skinItemId{};  // tried before the card
  Reserved<16> reserved3{};
  GameStreaks streaks;
  Reserved<62> reserved4{};
  WireAmount totalAssets{};  // among equal ranks, more comes first
  std::int64_t playOrder{};  // and less of this
  WireAmount weekScore{};
  WireAmount prizeMoney{};
  WireAmount monopolyBonus{};
  WireAmount eventBonus{};
  WireAmount mvpBonus{};  // above 0 marks a winning team's best player
  WireAmount vipBonus{};
  WireAmount scoreChange{};  // also what the player's best game is measured by
  WireAmount levelBonus{};
  Reserved<24> reserved5{};
  std::int32_t luckySkillId{};
  Reserved<97> reserved6{};
  WireBool showsLosingStreak;
  WireCount seasonPoints{};
  WireLevel vipPercent{};

  std::int64_t moneyBeforeVip() const { return prizeMoney + monopolyBonus + eventBonus + mvpBonus; }
  std::int64_t money() const { return moneyBeforeVip() + vipBonus; }
};
static_assert(sizeof(GAMEOVERUSERINFO) == 572);

struct GAMEOVERRESULT {
  static constexpr auto kId = MessageId::GameOver;
  std::array<GAMEOVERUSERINFO, kMaxSeats> rows{};
  EndKind endKind{};
  std::int32_t mutesLosingSound{};
  Reserved<76> reserved{};
};
static_assert(sizeof(GAMEOVERRESULT) == 2372);

// The end of a game against computer players.
struct SINGLEGAMEOVERRESULT {
  static constexpr auto kId = MessageId::SingleGameOver;
  Reserved<9> reserved1{};
  EndKind endKind{};
  Reserved<8> reserved2{};
  WireAmount money{};
  WireAmount monopolyReward{};
  SingleResult result{};
  Reserved<8> reserved3{};
  WireAmount bonusTotal{};
  WireLevel vipPercent{};
};
static_assert(sizeof(SINGLEGAMEOVERRESULT) == 61);

// Has to arrive no later than the game-over record, or the result screen shows no follow-ups.
struct CSC_RESULT_PLAYER_EXP_RANKSCORE {
  static constexpr auto kId = MessageId::ScoreResult;
  WireAmount weekScore{};
  Reserved<4> reserved1{};
  WireCount experience{};
  Reserved<4> reserved2{};
  std::int32_t levelUpMoney{};
  std::int32_t levelUpItemId{};
  WireBool leveledUp;
};
static_assert(sizeof(CSC_RESULT_PLAYER_EXP_RANKSCORE) == 29);

enum class AccountValueKind : std::int32_t { WeekScore = 31 };

// Corrects one figure of the player's account. Other kinds are ignored.
struct AccountValueNotice {
  static constexpr auto kId = MessageId::AccountValue;
  AccountValueKind kind{};
  WireAmount value{};
};
static_assert(sizeof(AccountValueNotice) == 12);

#pragma pack(pop)

}  // namespace quenza
