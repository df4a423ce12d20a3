/*
 * Turns the flat array of numeric options into a GameLimits with named fields. Constant tables
 * pair an option id with a pointer to the member that it sets, one table for each field type, and
 * fromOptions walks them in turn. Gift boxes and reset times follow separately, because they need
 * consecutive ids or arithmetic. Nothing is kept between calls, so the result depends on the
 * options passed in alone.
 */
#include "rules/game_limits.h"

#include <cstddef>
#include <utility>

namespace quenza {
namespace {

constexpr int64_t kSecondsPerDay = 86'400;
constexpr int64_t kSecondsPerMinute = 60;
// Boxes 0 and 1 take a price from the options; the price of boxes 2 and 3 stays 0.
constexpr size_t kPricedGiftBoxes = 2;

// Value fixes the member's type, so a 32-bit field listed among the 64-bit ones does not compile.
// A new field needs an entry in the table of its type, or it keeps its default whatever the
// options say.
template <class Value>
using Binding = std::pair<OptionId, Value GameLimits::*>;

constexpr Binding<int64_t> kWideLimits[] = {
    {OptionId::MinPlayMoney, &GameLimits::MIN_GAME_PLAY_QUENZA_MONEY},
    {OptionId::MaxStartingMoney, &GameLimits::MAX_INIT_MONEY},
    {OptionId::MaxBankMoney, &GameLimits::MAX_QUENZA_MONEY},
    {OptionId::MaxCoin, &GameLimits::MAX_COIN},
    {OptionId::MaxSocialPoints, &GameLimits::MAX_S_POINT},
    {OptionId::MaxReceivedSocialPoints, &GameLimits::MAX_RECV_S_POINT},
    {OptionId::MaxLoginReward, &GameLimits::MAX_LOGIN_REWARD},
    {OptionId::MaxGold, &GameLimits::MAX_GOLD},
    {OptionId::SocialPointSendInterval, &GameLimits::LIMIT_SEND_SPOINT_TIME},
    {OptionId::FriendInviteInterval, &GameLimits::LIMIT_INVITE_FRIEND_TIME},
    {OptionId::AppReviewReward, &GameLimits::MAX_APP_REVIEW_REWARD},
    {OptionId::SocialPointReceiveLimit, &GameLimits::LIMIT_RECV_SPOINT_COUNT},
    {OptionId::MaxGoldTeam, &GameLimits::MAX_GETGOLD_TEAM},
    {OptionId::MaxGoldTwoPlayers, &GameLimits::MAX_GETGOLD_PRIVATE2},
    {OptionId::MaxGoldThreePlayers, &GameLimits::MAX_GETGOLD_PRIVATE3},
    {OptionId::MaxGoldFourPlayers, &GameLimits::MAX_GETGOLD_PRIVATE4},
    {OptionId::MaxScoreTeam, &GameLimits::MAX_GETRANK_TEAM},
    {OptionId::MaxScoreTwoPlayers, &GameLimits::MAX_GETRANK_PRIVATE2},
    {OptionId::MaxScoreThreePlayers, &GameLimits::MAX_GETRANK_PRIVATE3},
    {OptionId::MaxScoreFourPlayers, &GameLimits::MAX_GETRANK_PRIVATE4},
    {OptionId::AbuseScore, &GameLimits::MAX_ABUSEDEFENCE_RANKSCORE},
    {OptionId::AbusePlayCount, &GameLimits::MAX_ABUSEDEFENCE_PLAYCOUNT},
    {OptionId::AbuseSeconds, &GameLimits::MAX_ABUSEDEFENCE_TIME},
    {OptionId::NewAccountCoins, &GameLimits::INIT_COIN},
    {OptionId::NewAccountGold, &GameLimits::INIT_GOLD},
    {OptionId::NewAccountSocialPoints, &GameLimits::INIT_SPOINT},
    {OptionId::SocialRechargeSeconds, &GameLimits::SOCIAL_RECHARGE_TIME},
};

// These fields are 32 bits wide, so their options must fit that range; see narrow below.
constexpr Binding<int32_t> kNarrowLimits[] = {
    {OptionId::MaxCards, &GameLimits::MAX_INVENTORY_CHARACTERCARD},
    {OptionId::MaxDice, &GameLimits::MAX_INVENTORY_DICE},
    {OptionId::MaxGiftPoints, &GameLimits::MAX_SEND_SPOINT_EXP},
    {OptionId::MaxInstantItems, &GameLimits::MAX_INSTANT_ITEM},
    {OptionId::MaxFriendPlayTickets, &GameLimits::MAX_CHANGE_FRIEND_PLAY_TICKET},
    {OptionId::SocialPointSendLimit, &GameLimits::MAX_CHANGE_SEND_SPOINT_COUNT},
    {OptionId::QuietFriendSendLimit, &GameLimits::MAX_CHANGE_SEND_SPOINT_QUIESCENCE_COUNT},
    {OptionId::MaxConsecutiveLosses, &GameLimits::MAX_LOSE_CONSECUTIVE_COUNT},
    {OptionId::MaxLuckyItems, &GameLimits::MAX_SKILL_INVENTORY},
    {OptionId::MaxEasyModeLevel, &GameLimits::MAX_EASYMODE_LEVEL},
};

// Any value other than 0 turns the switch on, negative ones included.
constexpr Binding<bool> kSwitches[] = {
    {OptionId::SpendPaidCoinsFirst, &GameLimits::FIRST_USE_COIN_P},
    {OptionId::SpendPaidGoldFirst, &GameLimits::FIRST_USE_GOLD_P},
    {OptionId::SpendPaidSocialPointsFirst, &GameLimits::FIRST_USE_SPOINT_P},
};

// The second number is the place in SEND_SPOINT_EXP. Ways 6 and 8 have no option here, so their
// places stay 0, as do places 0 and 13.
constexpr std::pair<OptionId, size_t> kGiftPointWays[] = {
    {OptionId::GiftPointsWay1, 1},   {OptionId::GiftPointsWay2, 2},   {OptionId::GiftPointsWay3, 3},
    {OptionId::GiftPointsWay4, 4},   {OptionId::GiftPointsWay5, 5},   {OptionId::GiftPointsWay7, 7},
    {OptionId::GiftPointsWay9, 9},   {OptionId::GiftPointsWay10, 10}, {OptionId::GiftPointsWay11, 11},
    {OptionId::GiftPointsWay12, 12},
};

}  // namespace

GameLimits GameLimits::fromOptions(std::span<const int64_t, kOptionCount> options) {
  // The offset reaches options that follow the named one, which relies on their ids being
  // consecutive. The span does not check the index, so id plus offset must stay below
  // kOptionCount.
  const auto wide = [&](OptionId id, size_t offset = 0) { return options[static_cast<size_t>(id) + offset]; };
  // Keeps the low 32 bits: 4,294,967,301 would arrive as 5.
  const auto narrow = [&](OptionId id, size_t offset = 0) { return static_cast<int32_t>(wide(id, offset)); };

  GameLimits limits;
  // An option of 0 is copied like any other and replaces a default such as the 200 of MAX_S_POINT.
  for (const auto& [id, limit] : kWideLimits) limits.*limit = wide(id);
  for (const auto& [id, limit] : kNarrowLimits) limits.*limit = narrow(id);
  for (const auto& [id, flag] : kSwitches) limits.*flag = wide(id) != 0;
  for (const auto& [id, way] : kGiftPointWays) limits.SEND_SPOINT_EXP[way] = narrow(id);
  for (size_t box = 0; box < limits.FREE_RANDOMBOX_ITEMINFO_UID.size(); ++box) {
    // Box 0 reads FirstGiftBoxItem itself and box 3 the id three places after it.
    limits.FREE_RANDOMBOX_ITEMINFO_UID[box] = narrow(OptionId::FirstGiftBoxItem, box);
    if (box < kPricedGiftBoxes) limits.FREE_RANDOMBOX_ITEMINFO_PRICE[box] = narrow(OptionId::FirstGiftBoxPrice, box);
  }

  // The option counts minutes and the result seconds, with one whole day added: 300 minutes give
  // 86,400 + 18,000 = 104,400. All three resets share this value.
  const int64_t resetTime = kSecondsPerDay + kSecondsPerMinute * wide(OptionId::DailyResetMinutes);
  limits.RESET_FRIEND_PLAY_TICKET_DATE = resetTime;
  limits.RESET_SEND_SPOINT_COUNT_DATE = resetTime;
  limits.RESET_LOSE_CONSECUTIVE_COUNT_DATE = resetTime;
  return limits;
}

}  // namespace quenza
