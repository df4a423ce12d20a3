/*
 * Loads the rule tables in a fixed order and stops at the first failure. The options must come
 * before the boards, whose prices are scaled by them.
 */
#include "rules/rule_book.h"

#include "rules/table_file.h"

namespace quenza {

LoadResult RuleBook::load(std::string_view directory) {
  LoadResult result = items.Initialize(directory);
  if (result) result = skills.Initialize(directory);
  if (result) result = options.LoadDataFile(directory);
  if (result) result = client.load(directory);
  if (result) result = boards.LoadRgnInfo(directory);
  if (result) result = recommendations.Init(directory);
  if (!result) return result;
  return runLoadSteps(directory, {{"RewardValue.dat", [this](auto& path) { return client.LoadAiRewardInfo(path); }}});
}

}  // namespace quenza
