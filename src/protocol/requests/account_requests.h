// Requests that claim rewards, finish guides and change the player's options.
#pragma once

#include "protocol/user_info.h"

namespace quenza {

using CCS_MENTALITYTEST_REWARD = EmptyRecord<MessageId::ClaimDiceTestReward>;
using CCS_SCRIPT_TUTORIAL = EmptyRecord<MessageId::FinishTutorial>;
using CCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT = EmptyRecord<MessageId::FinishEnchantGuide>;
using CCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE = EmptyRecord<MessageId::FinishComposeGuide>;
using CCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT = EmptyRecord<MessageId::FinishLuckyEnhanceGuide>;
using CCS_BUY_RANK_SCORE_SHIELD = EmptyRecord<MessageId::BuyScoreShield>;
using CCS_CHAGE_OPTIONDATA = EmptyRecord<MessageId::AskOptionOverrides>;
using CCS_CHAGE_ITEMMODIFYINFO = EmptyRecord<MessageId::AskItemOverrides>;

#pragma pack(push, 1)

// Reports a guide by its step number, unlike the guides above, which have an id of their own and
// need no contents.
struct CCS_SUCCESS_TUTORIAL {
  static constexpr MessageId kId = MessageId::FinishGuide;
  std::int32_t step{};
};
static_assert(sizeof(CCS_SUCCESS_TUTORIAL) == 4);

// Sends the number of friends along with the rank, while the claim for the ranking of all users
// below sends the rank alone.
struct CCS_ASK_UPDATE_REWARD {
  static constexpr MessageId kId = MessageId::ClaimRankReward;
  std::int32_t friendCount{};
  std::int32_t rank{};
};
static_assert(sizeof(CCS_ASK_UPDATE_REWARD) == 8);

struct CCS_ASK_UPDATE_ALLRANKREWARD {
  static constexpr MessageId kId = MessageId::ClaimAllRankReward;
  std::int32_t rank{};
};
static_assert(sizeof(CCS_ASK_UPDATE_ALLRANKREWARD) == 4);

struct CCS_APP_REVIEW_REWARD {
  static constexpr MessageId kId = MessageId::ClaimReviewReward;
  WireBool reviewed;
};
static_assert(sizeof(CCS_APP_REVIEW_REWARD) == 1);

// Carries the wanted state and not a toggle, so sending it twice has the same effect as once.
struct CCS_SET_MYPIC {
  static constexpr MessageId kId = MessageId::SetShowPicture;
  WireBool show;
};
static_assert(sizeof(CCS_SET_MYPIC) == 1);

struct CCS_FREE_CHARGE_MONEY {
  static constexpr MessageId kId = MessageId::ClaimFreeMoney;
  WireBool flag;
};
static_assert(sizeof(CCS_FREE_CHARGE_MONEY) == 1);

// Sends the complete option record, so changing one option means filling in the others with their
// present values. OptionsChangedReply returns the same 3-byte type.
struct CCS_SET_OPTION {
  static constexpr MessageId kId = MessageId::SetOptions;
  USER_OPTION options;
};
static_assert(sizeof(CCS_SET_OPTION) == 3);

#pragma pack(pop)

// Kept outside the packing because the greeting is a string of variable length. Its bytes lie
// elsewhere in memory, so the struct has to be written through fields() and not copied as raw
// memory.
struct CCS_CHANGE_GREETING {
  static constexpr MessageId kId = MessageId::ChangeGreeting;
  std::string greeting;

  void fields(auto& wire) { wire(greeting); }
};

}  // namespace quenza
