// Requests during a game. Each begins with the sender's user number, which is not a seat.
#pragma once

#include "protocol/seat_state.h"
#include "protocol/struct_info.h"

namespace quenza {

// Sizes the sell array of CCS_SELL_FOR_TOLL, so a change here changes the length of that record.
inline constexpr int kSellFlagCount = 40;  // whatever the size of the board

// The underlying type of these three enums puts four bytes in a record for each choice, and the
// numbers themselves are what is sent, so neither may change on its own.
enum class ThrowMode : std::int32_t { Plain = 0, Odd = 1, Even = 2 };
enum class IslandChoice : std::int32_t { Wait = 0, Pay = 1, UseCard = 2 };
enum class BetChoice : std::int32_t { Stop = 0, Low = 1, High = 2 };

using CCS_INGAME_REFRESH = EmptyRecord<MessageId::RefreshGame>;

#pragma pack(push, 1)

// The id is a static member and takes no room in the record, so the size check on one alias holds
// for all of them. Each id still makes a type of its own.
template <MessageId Id>
struct Confirmation {
  static constexpr MessageId kId = Id;
  std::int32_t userNumber{};
};
using CCS_DONE_THROW_DICE_EFFECT = Confirmation<MessageId::DiceEffectDone>;
using CCS_DONE_MOVE_PLAYER = Confirmation<MessageId::MoveDone>;
using CCS_TAX_CHECKED = Confirmation<MessageId::ConfirmTax>;
using CCS_BOKBULBOK_CARD_OK = Confirmation<MessageId::StartDraw>;
using CCS_BOKBULBOK_TARGET_MAKE_OK = Confirmation<MessageId::ConfirmDraw>;
static_assert(sizeof(CCS_DONE_THROW_DICE_EFFECT) == 4);

// 4 + 4 + 1 = 9 bytes. The square is part of the record whatever accepted says, because the layout
// has no optional fields.
template <MessageId Id>
struct SquareAnswer {
  static constexpr MessageId kId = Id;
  std::int32_t userNumber{};
  std::int32_t square{};
  WireBool accepted;
};
using CCS_CHANGE_STRUCT_SHOW = SquareAnswer<MessageId::PickFreeBuildSquare>;
using CCS_SPACE_TRAVEL = SquareAnswer<MessageId::PickTravelSquare>;
using CCS_TAKE_OVER = SquareAnswer<MessageId::AnswerTakeover>;
using CCS_CREATE_OLYMPIC = SquareAnswer<MessageId::PickOlympicSquare>;
using CCS_BLACKHOLE_CHOOSE = SquareAnswer<MessageId::PickBlackHoleSquare>;
static_assert(sizeof(CCS_CHANGE_STRUCT_SHOW) == 9);

// Without the one-byte packing the compiler would pad these 5 bytes to 8.
template <MessageId Id>
struct DebtAnswer {
  static constexpr MessageId kId = Id;
  std::int32_t userNumber{};
  WireBool accepted;
};
using CCS_ADD_LOAN = DebtAnswer<MessageId::TakeLoan>;
using CCS_BANKRUPTCY = DebtAnswer<MessageId::DeclareBankruptcy>;
static_assert(sizeof(CCS_ADD_LOAN) == 5);

struct CCS_DECIDED_PLAY_TURN {
  static constexpr MessageId kId = MessageId::PickOrderCard;
  std::int32_t userNumber{};
  std::int32_t card{};
};
static_assert(sizeof(CCS_DECIDED_PLAY_TURN) == 8);

struct CCS_DONE_THROW_DICE {
  static constexpr MessageId kId = MessageId::ThrowDice;
  std::int32_t userNumber{};
  // The initial 0 lies below the range, so a sender has to set the power.
  float power{};  // 0.01 to 1
  ThrowMode mode{};
};
static_assert(sizeof(CCS_DONE_THROW_DICE) == 12);

struct CCS_CHANGE_STRUCT {
  static constexpr MessageId kId = MessageId::Build;
  std::int32_t userNumber{};
  std::int32_t square{};
  WireBool accepted;
  // One byte for each property kind in enum order: land and villa alone are 1, 1, 0, 0, 0. With
  // the 9 bytes before it this gives 14.
  stSTRUCT_CELL cell;
};
static_assert(sizeof(CCS_CHANGE_STRUCT) == 14);

struct CCS_ISLAND_CHARGE_PAY {
  static constexpr MessageId kId = MessageId::ChooseIslandEscape;
  std::int32_t userNumber{};
  // Left untouched, the record says Wait.
  IslandChoice choice{};
};
static_assert(sizeof(CCS_ISLAND_CHARGE_PAY) == 8);

struct CCS_SELL_FOR_TOLL {
  static constexpr MessageId kId = MessageId::SellForToll;
  std::int32_t userNumber{};
  WireBool accepted;
  // Sent whole even when nothing is sold: 4 + 1 + 40 = 45 bytes.
  std::array<WireBool, kSellFlagCount> sell{};
};
static_assert(sizeof(CCS_SELL_FOR_TOLL) == 45);

struct CCS_CHANCE_CARD_CHECK {
  static constexpr MessageId kId = MessageId::AnswerChanceCard;
  std::int32_t userNumber{};
  WireBool use;
  WireBool keep;
};
static_assert(sizeof(CCS_CHANCE_CARD_CHECK) == 6);

struct CCS_AUTOPLAY {
  static constexpr MessageId kId = MessageId::SetAutoPlay;
  std::int32_t userNumber{};
  // A single byte whose On is 2, not 1, so a WireBool cannot take its place.
  AutoPlayMode mode{};
};
static_assert(sizeof(CCS_AUTOPLAY) == 5);

struct CCS_KEEP_CHANCE_CARD_USE {
  static constexpr MessageId kId = MessageId::AnswerDefence;
  std::int32_t userNumber{};
  std::int32_t card{};
  WireBool use;
};
static_assert(sizeof(CCS_KEEP_CHANCE_CARD_USE) == 9);

// The flag at offset 4 puts the four numbers after it at the odd offsets 5, 9, 13 and 17. Only the
// packing keeps them there; aligned, the record would grow from 21 to 24 bytes.
struct CCS_ATTACK {
  static constexpr MessageId kId = MessageId::PickCardTarget;
  std::int32_t userNumber{};
  WireBool chosen;
  std::int32_t card{};
  std::int32_t ownSquare{};
  // In the server's numbering of the seats, which is not the client's.
  std::int32_t targetServerSeat{};
  std::int32_t targetSquare{};
};
static_assert(sizeof(CCS_ATTACK) == 21);

// CCS_BETTING_KANGWON inherits these fields, so a change here alters that request too.
struct CCS_BETTING_MACAU {
  static constexpr MessageId kId = MessageId::BetBonusGame;
  std::int32_t userNumber{};
  BetChoice choice{};
  std::int32_t betKey{};
  WireBool goOn;
};
static_assert(sizeof(CCS_BETTING_MACAU) == 13);

#pragma pack(pop)

}  // namespace quenza
