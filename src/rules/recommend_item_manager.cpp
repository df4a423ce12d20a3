/*
 * Fills four maps, one from each table file, and answers lookups by number. Init runs the loaders
 * through runLoadSteps, and each loader names the row field that becomes the map key. The getters
 * give null for a number without a row, and their pointers lead into the maps, so they must not be
 * kept across Clear.
 */
#include "rules/recommend_item_manager.h"

#include "rules/table_file.h"

namespace quenza {

LoadResult RecommendItemManager::Init(std::string_view directory) {
  return runLoadSteps(directory,
                      {
                          {"recommenditem1.dat", [this](auto& path) { return LoadRecommendItem1(path); }},
                          {"recommenditem2.dat", [this](auto& path) { return LoadRecommendItem2(path); }},
                          {"psytest_dicegroup.dat", [this](auto& path) { return LoadPsyTestDiceGroup(path); }},
                          {"psytest_question.dat", [this](auto& path) { return LoadPsyQuestion(path); }},
                      });
}

bool RecommendItemManager::LoadRecommendItem1(const std::string& path) {
  return loadKeyed(path, byReason_, &_stRecommenditem::key);
}

// Same row layout as the first table but a map of its own, so key 1 can stand in both without a
// clash.
bool RecommendItemManager::LoadRecommendItem2(const std::string& path) {
  return loadKeyed(path, general_, &_stRecommenditem::key);
}

bool RecommendItemManager::LoadPsyTestDiceGroup(const std::string& path) {
  return loadKeyed(path, diceGroups_, &_stPsyDiceGroup::number);
}

bool RecommendItemManager::LoadPsyQuestion(const std::string& path) {
  return loadKeyed(path, questions_, &_stPsyQuestion::number);
}

const _stRecommenditem* RecommendItemManager::GetRecommendItem1(int reason) const { return findRow(byReason_, reason); }

const _stRecommenditem* RecommendItemManager::GetRecommendItem2(int key) const { return findRow(general_, key); }

const _stPsyDiceGroup* RecommendItemManager::GetPsyDiceGroup(int number) const { return findRow(diceGroups_, number); }

const _stPsyQuestion* RecommendItemManager::GetPsyQuestion(int number) const { return findRow(questions_, number); }

}  // namespace quenza
