// A ranking of the local player and their friends by weekly score. cUtil holds this week's and last week's.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace quenza {

struct _RankSortInfo {
  int64_t score = 0;
  std::string uid;  // the login id
};

class cUtilRank {
 public:
  static constexpr int kUnranked = -1;
  static constexpr int64_t kNoScore = -1;

  // These add or update a score, and ignore anybody who is neither the local player nor a friend.
  void AddScoreInfo(const _RankSortInfo& info) { put(ranking_, info); }
  void AddScoreInfoCache(const _RankSortInfo& info) { put(cache_, info); }
  // Moves the cached scores into the ranking, and sorts it.
  void ApplyScoreCache();
  void Sort();
  // The cache stays.
  void Clear() { ranking_.clear(); }

  int GetCount() const { return static_cast<int>(ranking_.size()); }
  const std::vector<_RankSortInfo>& entries() const { return ranking_; }
  // The place, from 1; kUnranked for somebody absent or with a negative score.
  int GetRankScore(std::string_view uid) const;

 private:
  static void put(std::vector<_RankSortInfo>& list, const _RankSortInfo& info);

  std::vector<_RankSortInfo> ranking_;
  std::vector<_RankSortInfo> cache_;
};

}  // namespace quenza
