// Server messages that keep the client's copy of the account and its belongings in step.
#pragma once

#include <vector>

#include "protocol/result_code.h"
#include "protocol/user_info.h"

namespace quenza {

#pragma pack(push, 1)

// Packs account data into fixed-size records and wraps two inventories in growable lists, each
// tagged with the message id it travels under. The packed records have no padding, so the order
// and width of their fields are their byte layout, and the size assertions stop the build when a
// nested type changes. The two lists hold vectors and therefore stay outside the packing, handing
// their contents to a wire object through fields(). AccountCountersReply is the one record with
// logic: it moves a subset of USERINFO into a message and back.
struct RequestResultReply {
  static constexpr MessageId kId = MessageId::RequestResult;
  ResultCode code{};
};
static_assert(sizeof(RequestResultReply) == 4);

struct UserInfoReply {
  static constexpr MessageId kId = MessageId::UserInfoUpdated;
  USERINFO user;
};
// USERINFO is also embedded in the login and player-entered messages, so a change to its size
// breaks the assertions there as well.
static_assert(sizeof(UserInfoReply) == 1985);

// Carries absolute values, not differences, so applying the same message twice leaves the same
// account.
struct AccountCountersReply {
  static constexpr MessageId kId = MessageId::AccountCounters;
  WireCount wins{};
  WireCount losses{};
  WireCount teamWins{};
  WireCount teamLosses{};
  GameStreaks streaks;
  WireCount abandonedGames{};
  WireCount gamesToday{};
  WireAmount bankMoney{};
  // Holds its place in the layout: bankMoney ends at byte 40, and these 16 bytes make clovers
  // start at 56.
  Reserved<16> reserved1{};
  WireAmount clovers{};
  Reserved<8> reserved2{};
  WireTime cloverRefillTime{};
  WireAmount money{};
  Reserved<8> reserved3{};

  // Takes a snapshot of the counters. The reserved blocks are not copied and keep their initial
  // value.
  static AccountCountersReply of(const USERINFO& user) {
    AccountCountersReply counters;
    copy(user, counters);
    return counters;
  }
  // Overwrites the fields listed in copy() and leaves the rest of the USERINFO as it was.
  void applyTo(USERINFO& user) const { copy(*this, user); }

 private:
  // One list serves both directions, because the two types use the same member names. A new
  // counter must be added here as well as to the struct, or it would travel with its initial value
  // and never reach the account.
  static void copy(const auto& from, auto& to) {
    to.wins = from.wins;
    to.losses = from.losses;
    to.teamWins = from.teamWins;
    to.teamLosses = from.teamLosses;
    to.streaks = from.streaks;
    to.abandonedGames = from.abandonedGames;
    to.gamesToday = from.gamesToday;
    to.bankMoney = from.bankMoney;
    to.clovers = from.clovers;
    to.cloverRefillTime = from.cloverRefillTime;
    to.money = from.money;
  }
};
static_assert(sizeof(AccountCountersReply) == 96);

struct CloverBalanceReply {
  static constexpr MessageId kId = MessageId::CloverBalance;
  WireAmount clovers{};
};
static_assert(sizeof(CloverBalanceReply) == 8);

struct CoinBalanceReply {
  static constexpr MessageId kId = MessageId::CoinBalance;
  WireAmount coins{};
};
static_assert(sizeof(CoinBalanceReply) == 8);

// Without packing the layout would be the same here: 8 bytes of tickets, 4 and 4, then the 8-byte
// counter at offset 16.
struct CSC_UPDATE_INSTANT_ITEM {
  static constexpr MessageId kId = MessageId::InstantItemsUpdated;
  WireCount seedTickets[2]{};
  std::int32_t magicCard{};
  WireCount friendTickets{};
  std::int64_t instantItemCounter{};
};
static_assert(sizeof(CSC_UPDATE_INSTANT_ITEM) == 24);

struct CSC_UPDATE_SEND_SPOINT_EXP {
  static constexpr MessageId kId = MessageId::GiftPointsUpdated;
  WireCount giftPoints{};
  WireCount freeBoxTickets{};
  Reserved<4> reserved1{};
  std::int32_t giftPointCounter{};
  Reserved<8> reserved2{};
  std::int32_t noticeSource{};  // how the points were earned
  WireCount noticeValue{};
};
static_assert(sizeof(CSC_UPDATE_SEND_SPOINT_EXP) == 32);

struct FreeChargeTimeReply {
  static constexpr MessageId kId = MessageId::FreeChargeTime;
  WireTime lastFreeChargeTime{};
};
static_assert(sizeof(FreeChargeTimeReply) == 8);

struct NicknameChangedReply {
  static constexpr MessageId kId = MessageId::NicknameChanged;
  NameText nickname;
};
static_assert(sizeof(NicknameChangedReply) == 65);

struct OptionsChangedReply {
  static constexpr MessageId kId = MessageId::OptionsChanged;
  USER_OPTION options;
};
static_assert(sizeof(OptionsChangedReply) == 3);

struct ShowPictureReply {
  static constexpr MessageId kId = MessageId::ShowPictureChanged;
  WireBool show;
};
static_assert(sizeof(ShowPictureReply) == 1);

struct AccountWithdrawnReply {
  static constexpr MessageId kId = MessageId::AccountWithdrawn;
  WireBool forgetGuestId;
};
static_assert(sizeof(AccountWithdrawnReply) == 1);

struct DormantAccountReply {
  static constexpr MessageId kId = MessageId::DormantAccount;
  std::int32_t state{};  // 0 for an account that has been resting
};
static_assert(sizeof(DormantAccountReply) == 4);

struct ItemRemovedReply {
  static constexpr MessageId kId = MessageId::ItemRemoved;
  std::int64_t uid{};
};
static_assert(sizeof(ItemRemovedReply) == 8);

struct CardGrantedReply {
  static constexpr MessageId kId = MessageId::CardGranted;
  stQUENZA_ITEM card;
};
static_assert(sizeof(CardGrantedReply) == 156);

struct DailyRewardReply {
  static constexpr MessageId kId = MessageId::DailyReward;
  WireAmount money{};
  stQUENZA_ITEM card;
};
static_assert(sizeof(DailyRewardReply) == 164);

// Extends the money and card of DailyRewardReply with a VIP part, but vipBonusMoney sits between
// them, so the card starts at byte 16 instead of 8. The two layouts cannot stand in for each
// other.
struct SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ {
  static constexpr MessageId kId = MessageId::DailyCard;
  WireAmount money{};
  WireAmount vipBonusMoney{};
  stQUENZA_ITEM card;
  WireLevel vipBonusRate{};
};
static_assert(sizeof(SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ) == 176);

#pragma pack(pop)

struct CSC_QUENZA_ITEM_LIST {
  static constexpr MessageId kId = MessageId::OwnedItems;
  std::vector<stQUENZA_ITEM> items;

  void fields(auto& wire) { wire(items); }
};

struct CSC_OWNED_SKILL_LIST {
  static constexpr MessageId kId = MessageId::OwnedLuckyItems;
  std::vector<OWNED_SKILL_INFO> items;

  void fields(auto& wire) { wire(items); }
};

}  // namespace quenza
