/*
 * Loads the lucky-item tables and answers lookups by uid, store id, slot or grade. Initialize
 * clears everything, then runs the steps in an order that later ones depend on: skills are checked
 * against the loaded types, and card rewards against the loaded store list. The enchantment tables
 * have a row per grade and are read through cellAt, which gives -1 for a grade without a row.
 */
#include "rules/skill_manager.h"

#include "base/log.h"
#include "rules/table_file.h"

namespace quenza {
namespace {

// The row number is the grade, so more rows than grades fail the load. Fewer rows pass, and the
// grades left without one read as -1 through cellAt.
template <class Row>
bool loadByGrade(const std::string& path, std::vector<Row>& rows) {
  return loadRows(path, rows) && rows.size() <= kSkillGradeCount;
}

template <class Row>
int cellAt(const std::vector<Row>& rows, int grade, int64_t column) {
  const auto* row = rowAt(rows, grade);
  return row ? valueAt(*row, column) : -1;
}

}  // namespace

LoadResult SkillManager::Initialize(std::string_view directory) {
  Clear();
  return runLoadSteps(
      directory,
      {
          {"SkillTypeList.dat", [this](auto& path) { return loadKeyed(path, types_, &_SKILL_TYPE_INFO::effect); }},
          {"SkillUIDList.dat", [this](auto& path) { return loadSkills(path); }},
          {"SkillStoreList.dat", [this](auto& path) { return LoadSkillStoreList(path); }},
          {"GetCardItemGradeToSkill.dat", [this](auto& path) { return loadCardRewards(path); }},
          {"SkillSlotInfo.dat", [this](auto& path) { return loadRows(path, slots_); }},
          {"RewardTutorialSkill.dat", [this](auto& path) { return loadTutorialReward(path); }},
          {"SkillEnchantRate.dat", [this](auto& path) { return loadByGrade(path, enchantRates_); }},
          {"SkillEnchantPrice.dat", [this](auto& path) { return loadByGrade(path, enchantPrices_); }},
          {"FailedRewardSPointExp.dat", [this](auto& path) { return loadByGrade(path, failureRewards_); }},
      });
}

bool SkillManager::loadSkills(const std::string& path) {
  // Needs the types from the step before: an empty type map fails before this file is read.
  return !types_.empty() && forEachRecord<_SKILL_UID_INFO>(path, [this](const auto& skill) {
    if (!types_.contains(static_cast<int>(skill.effect))) {
      logWarning("SkillTypeList.dat lacks the effect {} of the lucky item {}", static_cast<int>(skill.effect),
                 int{skill.uid});
      return false;
    }
    skills_.emplace(skill.uid, skill);
    return true;
  });
}

bool SkillManager::LoadSkillStoreList(const std::string& path) {
  return loadKeyed(path, store_, &_SKILL_STORE_INFO::id);
}

bool SkillManager::loadCardRewards(const std::string& path) {
  return forEachRecord<_CARD_ITEMGRADE_TO_SKILL_INFO>(path, [this, &path](const auto& reward) {
    if (!store_.contains(reward.storeId)) {
      logWarning("SkillStoreList.dat lacks the item {} of {}", int{reward.storeId}, path);
      return false;
    }
    // Tests the grade before the next line uses it as an index.
    if (cardRewards(reward.cardGrade) == nullptr) return false;
    cardRewards_[reward.cardGrade].emplace(reward.key, reward);
    return true;
  });
}

bool SkillManager::loadTutorialReward(const std::string& path) {
  const auto rewards = readRecords<TutorialSkillReward>(path);
  // Only the first row counts, and on failure the former reward stays.
  if (!rewards || rewards->empty()) return false;
  tutorialReward_ = rewards->front();
  return true;
}

const _SKILL_UID_INFO* SkillManager::GetSkillUIDInfo(int uid) const { return findRow(skills_, uid); }

const _SKILL_STORE_INFO* SkillManager::GetSkillStoreInfo(int id) const { return findRow(store_, id); }

const SkillManager::CardRewards* SkillManager::cardRewards(int cardGrade) const {
  return rowAt(cardRewards_, cardGrade);
}

// A slot without a row counts as closed; otherwise the card grade must reach the slot's minimum.
bool SkillManager::CheckSkillSlotEnable(int slot, int cardGrade) const {
  const auto* info = rowAt(slots_, slot);
  return info != nullptr && cardGrade >= info->requiredCardGrade;
}

int SkillManager::GetSkillEnchantRateValue(int grade, int materialGrade) const {
  return cellAt(enchantRates_, grade, materialGrade);
}

// Levels start at 1 and columns at 0, so the price for reaching level 3 stands in column 2.
int SkillManager::GetSkillEnchantPrice(int grade, int nextLevel) const {
  return cellAt(enchantPrices_, grade, int64_t{nextLevel} - 1);
}

// Adds one cell for the target and one for the material. A -1 marks a missing cell, so both are
// tested before the sum: 30 and 12 give 42, while 30 and -1 give -1, not 29. The level is the
// column itself here, unlike in GetSkillEnchantPrice.
int SkillManager::GetFailedEnchantReward(int grade, int materialGrade, int level, int materialLevel) const {
  const int forTarget = cellAt(failureRewards_, grade, level);
  const int forMaterial = cellAt(failureRewards_, materialGrade, materialLevel);
  return forTarget == -1 || forMaterial == -1 ? -1 : forTarget + forMaterial;
}

}  // namespace quenza
