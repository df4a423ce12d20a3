// The catalogue of everything a player can own or receive, with the rules of cards, dice and skins and the rewards.
// Look-ups never fail: what does not exist gives null, nothing or -1.
#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "protocol/override_info.h"
#include "rules/collection_records.h"
#include "rules/item_info.h"
#include "rules/load_result.h"
#include "rules/reward_records.h"

namespace quenza {

class QuenzaItemManager {
 public:
  // Stops at the first table that fails.
  LoadResult Initialize(std::string_view directory = kDataDirectory);
  void Clear() { *this = {}; }

  // Items.
  const std::map<int, _ITEM_INFO>& items() const { return items_; }
  const _ITEM_INFO* GetItemInfo(int id) const;
  bool FindItemInfo(int id) const { return items_.contains(id); }
  const _ITEM_INFO* characterItem(int row) const;
  void SetItemModifyInfo(std::span<const _ITEM_MODIFY_INFO> overrides);
  void ApplyForceItemModifyInfo();
  void RestoreItemModifyInfo();

  // Boxes and rewards.
  const _PRICE_TIER_INFO* GetPriceTierInfo(int id) const;
  const _BOX_TYPE_INFO* GetBoxTypeInfo(int id) const;
  const RankRewardInfo* GetRankRewardInfo(int index) const;
  const PlayRewardInfo* GetPlayRewardInfo(int index) const;
  const _ALLRANK_REWARD_INFO* GetAllRankRewardInfo(int index, bool byPercent) const;
  const _ALLRANK_REWARD_INFO* allRankRewardFor(int rank, int playerCount) const;
  const _TERM_DAILY_EVENT_REWARD_ITEM_INFO* GetTermDailyRewardItemInfo(int eventKind, int day) const;
  int GetTermRewardItemInfoCount(int eventKind) const;
  std::span<const _TERM_DEAILY_REWARD_PROBABILITY_TABLE> GetTermDailyRewardProbabilityInfo(int group) const;
  int GetMaxRandomBoxProbabilityIndex() const;
  // Box 0 is the normal gift box, box 1 the special one. The last prize's weight is the box's total.
  std::span<const _RANDOM_BOX_INFO> randomBox(int index) const;

  // Character cards, known by their 1-based row and their grade. Mind which of the two comes first.
  const _CARD_ABILITY_INFO* cardInfo(int row, int grade) const;
  int GetCharacterCardLevel(int row, int grade, int exp) const;
  // The experience at which `level` begins.
  int GetCharacterCardLevelToExp(int row, int grade, int level) const;
  // The level; also the experience gained inside it, and the total at which the next begins (0 at the top).
  int GetCharacterCardLevelToExp(int row, int grade, int exp, int& inLevel, int& nextThreshold) const;
  std::optional<AbilityValues> GetCharacterTypeAbilityInfo(int row, int grade, int exp) const;
  int GetCharacterTypePropertyInfo(int row, int grade) const;
  std::string_view GetCardBackSprite(int row, int grade) const;
  std::string_view GetCardHologramFront(int row, int grade) const;
  std::string_view GetCardHologramBack(int row, int grade) const;
  int GetCharacterTypeMaxLevel(int grade, int row) const;
  int GetCharacterTypeMaxLevelExp(int grade, int row) const;
  std::span<const _FIRST_CREATE_CARD_INFO> firstCreateCards() const { return firstCards_; }
  // An ability value as it acts in the game, per mille.
  int GetCorrectAbility(Ability ability, int value) const;

  // Enchanting.
  int GetCharacterEnchatDifferentCharacterLimitLevel(int grade, int row) const;
  int GetCharacterEnchatDifferentCharacterProbabilityTableIndex(int grade, int row) const;
  int GetCharacterCardEnchantExp(const CardProgress& card, const CardProgress& material, int rateType) const;
  int64_t GetCharacterCardEnchantPrice(int grade, int exp) const;
  // What all of `materials` add to `card`, whose top level is `maxLevel`; 0 when one of them is no card.
  int enchantExpGain(CardProgress card, int maxLevel, std::span<const CardProgress> materials) const;
  bool isAtEnchantLimit(const CardProgress& card) const;
  std::span<const _CARD_UPGRADE_INFO> cardUpgrades() const { return cardUpgrades_; }

  // Composing and card packs.
  bool CanUseMixCharacterMaterial(int grade, int row, bool lucky) const;
  int GetCardGradeMixPoint(int grade) const;
  int GetCardGradeMixLuckyPrice(int grade) const;
  // There is no lucky table, so asking it finds nothing.
  std::optional<_CREATE_CARD_RATE> GetCharacterCardMixRate(bool lucky, int mixPoints) const;
  std::span<const _CHARACTER_SKIN_RATE> cardSkinMix() const { return skinMix_; }
  int GetCardSkinMixCreateType(int row) const;
  bool GetCardSkinMixCheck(int row, int grade) const;
  const _CARD_PROBABILITY_RATE* packGrades(CardPackKind kind) const;
  std::span<const _CHARACTER_SKIN_RATE> packCharacters(CardPackKind kind) const;

  // Dice and skins, known by their item-info id.
  const _DICE_INTEGRATION_INFO* GetDiceEnchantInfo(int id) const;
  int GetDiceEnchantPrice(int id, int level) const;
  std::optional<AbilityValues> GetDiceAbilityInfo(int id, int level) const;
  std::optional<AbilityValues> GetDiceMaxAbilityInfo(int id) const { return GetDiceAbilityInfo(id, kMaxDiceLevel); }
  const std::map<int, _SKIN_INTEGRATION_INFO>& skins() const { return skins_; }
  const _SKIN_INTEGRATION_INFO* GetSkinIntegrationInfo(int id) const;
  std::optional<AbilityValues> GetSkinAbilityInfo(int id) const;
  // The character that a skin fits, 0 when there is no such skin.
  int GetEquipAbleSkin(int skinId) const;
  bool GetEquipAbleSkin(int characterId, int skinId) const;

 private:
  template <class Row>
  using ByRateType = std::array<Row, 2>;  // the same character, another character
  using AllRankRewards = std::array<_ALLRANK_REWARD_INFO, kAllRankRewardCount>;

  bool loadItems(const std::string& path);
  bool loadFirstCards(const std::string& path);
  bool loadPackGrades(const std::string& path);
  bool loadCards(const std::string& gradePrefix, const std::string& expPrefix);
  bool loadExpTable(const std::string& prefix, const _CARD_ABILITY_INFO& card);
  bool loadSkinMix(const std::string& path);
  bool LoadCharacterCardSkin(const std::string& path);
  bool loadDice(const std::string& path, const std::string& abilityPrefix);
  bool loadSkins(const std::string& path, const std::string& abilityPrefix);
  bool loadBuffs(const std::string& path);
  bool loadTermRewards(const std::string& path);
  bool loadTermRewardOdds(const std::string& path);
  bool loadRandomBoxes(const std::string& prefix);

  bool isItemOfType(int id, ItemType type) const;
  int characterRowOf(const CardProgress& card) const;
  std::span<const int32_t> expTable(int row, int grade) const;

  std::map<int, _ITEM_INFO> items_;
  std::map<int, int> characterIdByRow_;
  std::map<int, int> loadedSocialPoints_;
  std::map<int, int> forcedSocialPoints_;

  std::map<int, _PRICE_TIER_INFO> priceTiers_;
  std::map<int, _BOX_TYPE_INFO> boxTypes_;
  std::array<RankRewardInfo, kRankRewardCount> rankRewards_{};
  std::array<PlayRewardInfo, kPlayRewardCount> playRewards_{};
  AllRankRewards rewardsByPercent_{};
  AllRankRewards rewardsByPlace_{};
  std::map<int, std::map<int, _TERM_DAILY_EVENT_REWARD_ITEM_INFO>> termRewards_;
  std::map<int, std::vector<_TERM_DEAILY_REWARD_PROBABILITY_TABLE>> termRewardOdds_;
  std::map<int, std::vector<_RANDOM_BOX_INFO>> randomBoxes_;

  std::array<std::vector<_CARD_ABILITY_INFO>, kCardGradeCount> cards_;
  std::map<int, std::vector<int32_t>> expTables_;
  std::vector<_FIRST_CREATE_CARD_INFO> firstCards_;
  _ABILITY_CORRECT abilityCorrect_{};
  std::map<int, _BUFF_ABILITY_INFO> buffs_;
  ByRateType<_CARD_ENCHANT_DEFAULT_EXP> enchantBaseExp_{};
  ByRateType<_CARD_ENCHANT_EXP_RATIO> enchantExpPerMille_{};
  _CARD_ENCHANT_PRICE enchantPrices_{};
  std::vector<_CARD_UPGRADE_INFO> cardUpgrades_;
  ByCardGrade mixPoints_{};
  ByCardGrade luckyMixPrices_{};
  std::vector<_CREATE_CARD_RATE> mixRates_;
  std::vector<_CHARACTER_SKIN_RATE> skinMix_;
  std::vector<_CARD_PROBABILITY_RATE> packGrades_;
  std::map<int, std::vector<_CHARACTER_SKIN_RATE>> packCharacters_;

  std::map<int, _DICE_INTEGRATION_INFO> dice_;
  std::map<int, _SKIN_INTEGRATION_INFO> skins_;
};

}  // namespace quenza
