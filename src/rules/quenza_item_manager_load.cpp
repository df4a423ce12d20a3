/*
 * Fills the catalogue from the files of one folder, through a list of steps that each read one
 * table or one numbered series. Items come first, because starting cards, dice, skins and random
 * boxes are checked against them or counted from them. Several weights are turned into running
 * sums while loading, so the rest of the class sees totals and not the single weights of the
 * files. Rows are copied straight into structs, which ties the layout of those structs to the
 * files.
 */
#include <numeric>

#include "base/log.h"
#include "rules/quenza_item_manager.h"
#include "rules/table_file.h"

namespace quenza {
namespace {

using enum TableShape;

struct PackCharacterRow {
  int32_t packKind;
  _CHARACTER_SKIN_RATE rate;
};
// Reading relies on this size, so a changed field or padding has to stop the build.
static_assert(sizeof(PackCharacterRow) == 32);

#pragma pack(push, 1)
// Without packing, the alignment of the int32_t would round the size up to a multiple of four, and
// 39 bytes could not be matched.
struct TermRewardRow {
  int32_t eventKind;
  _TERM_DAILY_EVENT_REWARD_ITEM_INFO reward;
};
#pragma pack(pop)
static_assert(sizeof(TermRewardRow) == 39);

// Stays within the range of a weight, however damaged the table is.
int32_t weightSum(int64_t first, int64_t second) {
  // The parameters are 64 bits wide so that the sum itself cannot overflow: 2000000000 + 500000000
  // gives 2147483647, the largest int32_t.
  return static_cast<int32_t>(std::clamp<int64_t>(first + second, INT32_MIN, INT32_MAX));
}

template <class Record>
auto leading(Record* records, size_t count = 1) {
  // The lambda copies the pointer and the count, not the records, so the loaded data lands in the
  // manager's own member.
  return [=](const std::string& path) { return loadLeading(path, std::span(records, count)); };
}

template <class Record, size_t Count>
auto leading(std::array<Record, Count>& records) {
  return leading(records.data(), Count);
}

// Joins each row of a dice or skin table with the abilities in the file that the row names.
template <class Row, class Entry, class IsKnown>
bool loadWithAbilities(const std::string& path, const std::string& abilityPrefix, std::map<int, Entry>& table,
                       IsKnown isKnown) {
  return forEachRecord<Row>(path, [&](const Row& row) {
    // The item has to be in the catalogue with the right type before its ability file is opened.
    if (!isKnown(row.itemInfoId)) return false;
    const std::string abilityPath = numberedTablePath(abilityPrefix, row.abilityFile);
    // The record type follows the entry: a dice holds a set of abilities for each level and a skin
    // a single set, and either is read as one record.
    const auto abilities = readRecords<decltype(Entry::abilities)>(abilityPath, WholeRecords);
    if (!abilities) {
      logWarning("{} is missing or has the wrong length", abilityPath);
      return false;
    }
    // If an item id comes twice, the first row stays.
    table.emplace(row.itemInfoId, Entry{row, abilities->front()});
    return true;
  });
}

}  // namespace

LoadResult QuenzaItemManager::Initialize(std::string_view directory) {
  // The loaders append, or keep what is already there, so rows of an earlier run would mix with
  // the new ones. This also drops the social point overrides, which have to be set again after
  // loading.
  Clear();
  // File prefixes are joined to the folder without a separator, so `directory` has to end with
  // one.
  const std::string folder(directory);
  return runLoadSteps(
      directory,
      {
          {"ItemList.dat", [&](auto& path) { return loadItems(path); }},
          {"PriceTier.dat",
           [&](auto& path) { return loadKeyed(path, priceTiers_, &_PRICE_TIER_INFO::id, WholeRecords); }},
          {"FirstCreateCardInfo.dat", [&](auto& path) { return loadFirstCards(path); }},
          {"AbilityCorrect.dat", leading(&abilityCorrect_)},
          {"GetCardProbability.dat", [&](auto& path) { return loadPackGrades(path); }},
          {"GetCardAbility_", [&](auto& prefix) { return loadCards(prefix, folder + "CardLevelExpTable_"); }},
          {"CardMixPoint.dat", leading(mixPoints_)},
          {"CardMixRate.dat", [&](auto& path) { return loadRows(path, mixRates_); }},
          {"GetCardSkinMix.dat", [&](auto& path) { return loadSkinMix(path); }},
          {"CardMixLuckyPrice.dat", leading(luckyMixPrices_)},
          {"GetCardExp.dat", leading(enchantBaseExp_)},
          {"GetCardExpRaito.dat", leading(enchantExpPerMille_)},
          {"EnchantRate.dat", leading(&enchantPrices_)},
          {"GetCardSkin.dat", [&](auto& path) { return LoadCharacterCardSkin(path); }},
          {"DiceEnchantInfo.dat", [&](auto& path) { return loadDice(path, folder + "DiceAbility_"); }},
          {"SkinInfo.dat", [&](auto& path) { return loadSkins(path, folder + "SkinAbility_"); }},
          {"BoxTypeInfo.dat",
           [&](auto& path) { return loadKeyed(path, boxTypes_, &_BOX_TYPE_INFO::id, WholeRecords); }},
          {"RankRewardInfo.dat", leading(rankRewards_)},
          {"PlayRewardInfo.dat", leading(playRewards_)},
          {"AllRankRewardInfoPro.dat", leading(rewardsByPercent_)},
          {"AllRankRewardInfo.dat", leading(rewardsByPlace_)},
          {"BuffAbilityIndex.dat", [&](auto& path) { return loadBuffs(path); }},
          {"TermDailyRewardEvent.dat", [&](auto& path) { return loadTermRewards(path); }},
          {"TermDailyRewardRandomTable.dat", [&](auto& path) { return loadTermRewardOdds(path); }},
          {"CardUpgrade.dat", [&](auto& path) { return loadRows(path, cardUpgrades_, WholeRecords); }},
          {"RandomBoxProbability_", [&](auto& prefix) { return loadRandomBoxes(prefix); }},
      });
}

bool QuenzaItemManager::loadItems(const std::string& path) {
  if (!loadKeyed(path, items_, &_ITEM_INFO::id)) return false;
  for (const auto& [id, item] : items_) {
    // Taken before an override can touch the items. RestoreItemModifyInfo depends on this copy.
    loadedSocialPoints_[id] = item.socialPoints;
    // emplace keeps the first card of a row, which is the one with the lowest id.
    if (item.type == ItemType::CharacterCard) characterIdByRow_.emplace(item.characterRow, id);
  }
  return true;
}

bool QuenzaItemManager::loadFirstCards(const std::string& path) {
  if (!loadRows(path, firstCards_)) return false;
  for (const auto& card : firstCards_) {
    if (FindItemInfo(card.itemInfoId)) continue;
    logWarning("ItemList.dat lacks the item {} of {}", int{card.itemInfoId}, path);
    return false;
  }
  return true;
}

bool QuenzaItemManager::loadPackGrades(const std::string& path) {
  if (!loadRows(path, packGrades_)) return false;
  for (auto& [kind, weights] : packGrades_) {
    // Sums run across the grades of one row: 10, 20, 30 become 10, 30, 60, and the last one is the
    // total.
    std::partial_sum(weights.begin(), weights.end(), weights.begin(), weightSum);
  }
  return true;
}

// Only the table of each grade's last row is loaded, so the rows of one grade have to share theirs.
bool QuenzaItemManager::loadCards(const std::string& gradePrefix, const std::string& expPrefix) {
  // Each grade has a file of its own, numbered from 0, and none of them may be missing.
  for (int grade = 0; grade < kCardGradeCount; ++grade) {
    auto& cards = cards_[grade];
    const std::string path = numberedTablePath(gradePrefix, grade);
    if (!loadRows(path, cards)) {
      logWarning("{} is missing", path);
      return false;
    }
    // A grade without cards is allowed, but it has no last row to take a table from.
    if (!cards.empty() && !loadExpTable(expPrefix, cards.back())) return false;
  }
  return true;
}

bool QuenzaItemManager::loadExpTable(const std::string& prefix, const _CARD_ABILITY_INFO& card) {
  // Grades may share a table. It is read once, but its length is still compared with the card of
  // each grade that names it.
  if (const auto* loaded = findRow(expTables_, card.expTable)) return std::ssize(*loaded) == card.maxLevel;
  const std::string path = numberedTablePath(prefix, card.expTable);
  auto thresholds = readRecords<int32_t>(path);
  // One threshold per level is needed: a card with 30 levels needs 30 entries. An unreadable file
  // is logged as having 0.
  if (!thresholds || std::ssize(*thresholds) != card.maxLevel) {
    logWarning("{} has {} levels, but its cards have {}", path, thresholds ? thresholds->size() : 0,
               int{card.maxLevel});
    return false;
  }
  expTables_[card.expTable] = std::move(*thresholds);
  return true;
}

bool QuenzaItemManager::loadSkinMix(const std::string& path) {
  if (!loadRows(path, skinMix_)) return false;
  // Sums run down the rows, separately for each grade: 5, 0, 7 become 5, 5, 12. The row before is
  // already summed when it is added, so the order of the loop matters. GetCardSkinMixCheck takes
  // these sums apart again.
  for (size_t row = 1; row < skinMix_.size(); ++row) {
    for (int grade = 0; grade < kCardGradeCount; ++grade)
      skinMix_[row].weight[grade] = weightSum(skinMix_[row].weight[grade], skinMix_[row - 1].weight[grade]);
  }
  return true;
}

bool QuenzaItemManager::LoadCharacterCardSkin(const std::string& path) {
  return forEachRecord<PackCharacterRow>(path, [this](const auto& row) {
    // The rows of a pack keep the order of the file, and their weights are stored as read, not
    // summed like those of the skin mix.
    packCharacters_[row.packKind].push_back(row.rate);
    return true;
  });
}

bool QuenzaItemManager::loadDice(const std::string& path, const std::string& abilityPrefix) {
  const auto isDice = [this](int id) { return isItemOfType(id, ItemType::Dice); };
  return loadWithAbilities<DiceRow>(path, abilityPrefix, dice_, isDice);
}

bool QuenzaItemManager::loadSkins(const std::string& path, const std::string& abilityPrefix) {
  const auto isSkin = [this](int id) { return isItemOfType(id, ItemType::Skin); };
  return loadWithAbilities<SkinRow>(path, abilityPrefix, skins_, isSkin);
}

bool QuenzaItemManager::loadBuffs(const std::string& path) {
  // A second buff with the same id makes this return false, whereas repeated dice or days are
  // passed over.
  const auto addOnce = [this](const auto& buff) { return buffs_.emplace(buff.id, buff).second; };
  return forEachRecord<_BUFF_ABILITY_INFO>(path, addOnce, WholeRecords);
}

bool QuenzaItemManager::loadTermRewards(const std::string& path) {
  const auto add = [this](const TermRewardRow& row) {
    // The braces make copies, since fields of a packed struct may lie at unaligned addresses where
    // no reference should be bound. A day that comes twice for one kind of event keeps its first
    // reward.
    termRewards_[int{row.eventKind}].emplace(int{row.reward.day}, row.reward);
    return true;
  };
  return forEachRecord<TermRewardRow>(path, add, WholeRecords);
}

bool QuenzaItemManager::loadTermRewardOdds(const std::string& path) {
  const auto add = [this](const auto& row) {
    // A group may have many rows, which stay in the order of the file.
    termRewardOdds_[row.group].push_back(row);
    return true;
  };
  return forEachRecord<_TERM_DEAILY_REWARD_PROBABILITY_TABLE>(path, add, WholeRecords);
}

bool QuenzaItemManager::loadRandomBoxes(const std::string& prefix) {
  // The items decide how many boxes there are. If the largest index is 3, the files 0 to 3 all
  // have to exist, even those that no item names.
  const int count = GetMaxRandomBoxProbabilityIndex();
  for (int index = 0; index < count; ++index) {
    auto& prizes = randomBoxes_[index];
    const std::string path = numberedTablePath(prefix, index);
    if (!loadRows(path, prizes, WholeRecords)) {
      logWarning("{} is missing or has the wrong length", path);
      return false;
    }
    // Weights of 50, 30 and 20 become 50, 80 and 100. The first prize is its own sum, and an empty
    // box skips the loop.
    for (size_t i = 1; i < prizes.size(); ++i)
      prizes[i].cumulativeWeight = weightSum(prizes[i].cumulativeWeight, prizes[i - 1].cumulativeWeight);
  }
  return true;
}

}  // namespace quenza
