/*
 * Answers look-ups in the loaded tables and manages the social points that can be overridden after
 * loading. Callers get pointers and spans into the manager's own tables, which end with the next
 * Clear or Initialize, while dice and skin abilities come back as copies. Overrides are written
 * into the items themselves, and the loaded values are kept apart so that they can be put back.
 */
#include "rules/quenza_item_manager.h"

#include "rules/table_file.h"

namespace quenza {
namespace {

constexpr int kLastPlaceRewardedByRank = 1000;

// Gives a whole percentage from 1 to 100, cut down: rank 1001 of 50000 is 2.002 and gives 2, and
// of 200000 it is about 0.5 and gives 1. Without players there is nothing to divide by, and the
// answer is 100.
int rankPercent(int rank, int playerCount) {
  if (playerCount <= 0) return 100;
  const float percent = static_cast<float>(rank) / static_cast<float>(playerCount) * 100;
  return static_cast<int>(std::clamp(percent, 1.0F, 100.0F));
}

}  // namespace

const _ITEM_INFO* QuenzaItemManager::GetItemInfo(int id) const { return findRow(items_, id); }

// Goes from the row to an id and from there to the item. Where several cards share a row the
// lowest id stands, because loadItems walks the items in the order of their ids.
const _ITEM_INFO* QuenzaItemManager::characterItem(int row) const {
  const int* id = findRow(characterIdByRow_, row);
  return id ? GetItemInfo(*id) : nullptr;
}

bool QuenzaItemManager::isItemOfType(int id, ItemType type) const {
  const auto* item = GetItemInfo(id);
  return item != nullptr && item->type == type;
}

void QuenzaItemManager::SetItemModifyInfo(std::span<const _ITEM_MODIFY_INFO> overrides) {
  forcedSocialPoints_.clear();
  // When an id comes twice, emplace keeps the first value.
  for (const auto& entry : overrides) forcedSocialPoints_.emplace(int{entry.itemId}, int{entry.value});
  ApplyForceItemModifyInfo();
}

void QuenzaItemManager::ApplyForceItemModifyInfo() {
  // Restoring first gives an item that has dropped out of the overrides its loaded value back.
  RestoreItemModifyInfo();
  for (const auto& [id, points] : forcedSocialPoints_) {
    // Using find keeps an override for an unknown id from creating an empty item.
    if (const auto item = items_.find(id); item != items_.end()) item->second.socialPoints = points;
  }
}

void QuenzaItemManager::RestoreItemModifyInfo() {
  // These ids were taken from items_ by loadItems, so the subscript meets existing items.
  for (const auto& [id, points] : loadedSocialPoints_) items_[id].socialPoints = points;
}

const _PRICE_TIER_INFO* QuenzaItemManager::GetPriceTierInfo(int id) const { return findRow(priceTiers_, id); }

const _BOX_TYPE_INFO* QuenzaItemManager::GetBoxTypeInfo(int id) const { return findRow(boxTypes_, id); }

const RankRewardInfo* QuenzaItemManager::GetRankRewardInfo(int index) const { return rowAt(rankRewards_, index); }

const PlayRewardInfo* QuenzaItemManager::GetPlayRewardInfo(int index) const { return rowAt(playRewards_, index); }

const _ALLRANK_REWARD_INFO* QuenzaItemManager::GetAllRankRewardInfo(int index, bool byPercent) const {
  return rowAt(byPercent ? rewardsByPercent_ : rewardsByPlace_, index);
}

const _ALLRANK_REWARD_INFO* QuenzaItemManager::allRankRewardFor(int rank, int playerCount) const {
  const bool byPercent = rank > kLastPlaceRewardedByRank;
  // Up to rank 1000 the place itself is compared, beyond it the percentage, each with its own
  // table.
  const int place = byPercent ? rankPercent(rank, playerCount) : rank;
  for (const auto& reward : byPercent ? rewardsByPercent_ : rewardsByPlace_) {
    // Both ends belong to the range, and the first row that fits wins.
    if (reward.low <= place && place <= reward.high) return &reward;
  }
  return nullptr;
}

const _TERM_DAILY_EVENT_REWARD_ITEM_INFO* QuenzaItemManager::GetTermDailyRewardItemInfo(int eventKind, int day) const {
  const auto* days = findRow(termRewards_, eventKind);
  return days ? findRow(*days, day) : nullptr;
}

// Counts the different days on record, so with gaps it is not the number of the last day.
int QuenzaItemManager::GetTermRewardItemInfoCount(int eventKind) const {
  const auto* days = findRow(termRewards_, eventKind);
  return days ? static_cast<int>(days->size()) : 0;
}

std::span<const _TERM_DEAILY_REWARD_PROBABILITY_TABLE> QuenzaItemManager::GetTermDailyRewardProbabilityInfo(
    int group) const {
  return findRows(termRewardOdds_, group);
}

int QuenzaItemManager::GetMaxRandomBoxProbabilityIndex() const {
  int largest = -1;
  for (const auto& [id, item] : items_) largest = std::max(largest, item.randomBoxIndex);
  // The result is a count, one past the largest index: 7 gives 8, and no items give 0. The limit
  // keeps the addition from overflowing.
  return std::min(largest, INT_MAX - 1) + 1;
}

std::span<const _RANDOM_BOX_INFO> QuenzaItemManager::randomBox(int index) const {
  return findRows(randomBoxes_, index);
}

const _DICE_INTEGRATION_INFO* QuenzaItemManager::GetDiceEnchantInfo(int id) const { return findRow(dice_, id); }

int QuenzaItemManager::GetDiceEnchantPrice(int id, int level) const {
  const auto* dice = GetDiceEnchantInfo(id);
  return dice ? valueAt(dice->enchantPrice, level) : -1;
}

std::optional<AbilityValues> QuenzaItemManager::GetDiceAbilityInfo(int id, int level) const {
  const auto* dice = GetDiceEnchantInfo(id);
  // The level is the index itself, without the minus one that card levels need.
  const auto* abilities = dice ? rowAt(dice->abilities, level) : nullptr;
  return abilities ? std::optional(*abilities) : std::nullopt;
}

const _SKIN_INTEGRATION_INFO* QuenzaItemManager::GetSkinIntegrationInfo(int id) const { return findRow(skins_, id); }

std::optional<AbilityValues> QuenzaItemManager::GetSkinAbilityInfo(int id) const {
  const auto* skin = GetSkinIntegrationInfo(id);
  return skin ? std::optional(skin->abilities) : std::nullopt;
}

int QuenzaItemManager::GetEquipAbleSkin(int skinId) const {
  const auto* skin = GetSkinIntegrationInfo(skinId);
  return skin ? skin->characterId : 0;
}

bool QuenzaItemManager::GetEquipAbleSkin(int characterId, int skinId) const {
  const auto* skin = GetSkinIntegrationInfo(skinId);
  // The null check makes an unknown skin fit nobody, not even the character 0 that the other
  // overload returns for it.
  return skin != nullptr && skin->characterId == characterId;
}

}  // namespace quenza
