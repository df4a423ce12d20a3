// The rules of lucky items: what exists, what is sold, which slots are open and what enhancing costs.
#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "rules/load_result.h"
#include "rules/skill_records.h"

namespace quenza {

class SkillManager {
 public:
  using CardRewards = std::map<int, _CARD_ITEMGRADE_TO_SKILL_INFO>;

  // Stops at the first table that fails.
  LoadResult Initialize(std::string_view directory = kDataDirectory);
  void Clear() { *this = {}; }

  const std::map<int, _SKILL_UID_INFO>& skills() const { return skills_; }
  const _SKILL_UID_INFO* GetSkillUIDInfo(int uid) const;
  int GetSkillUIDCount() const { return static_cast<int>(skills_.size()); }
  const _SKILL_STORE_INFO* GetSkillStoreInfo(int id) const;
  const CardRewards* cardRewards(int cardGrade) const;
  const TutorialSkillReward& tutorialReward() const { return tutorialReward_; }
  bool CheckSkillSlotEnable(int slot, int cardGrade) const;

  // These give -1 outside their tables. The rate is per mille, the price in money, the reward in gift points.
  int GetSkillEnchantRateValue(int grade, int materialGrade) const;
  int GetSkillEnchantPrice(int grade, int nextLevel) const;
  int GetFailedEnchantReward(int grade, int materialGrade, int level, int materialLevel) const;

 private:
  bool loadSkills(const std::string& path);
  bool LoadSkillStoreList(const std::string& path);
  bool loadCardRewards(const std::string& path);
  bool loadTutorialReward(const std::string& path);

  std::map<int, _SKILL_TYPE_INFO> types_;
  std::map<int, _SKILL_UID_INFO> skills_;
  std::map<int, _SKILL_STORE_INFO> store_;
  std::array<CardRewards, kSkillGradeCount> cardRewards_;
  std::vector<_SKILL_SLOT_INFO> slots_;
  TutorialSkillReward tutorialReward_{};
  std::vector<_SKILL_ENCHANT_RATE_INFO> enchantRates_;
  std::vector<_SKILL_ENCHANT_PRICE_INFO> enchantPrices_;
  std::vector<_FAILED_SKILL_ENCHANT_REWARD_INFO> failureRewards_;
};

}  // namespace quenza
