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

  // These add or update a score, and ignore anybody who is neither the local player nor a friend.
  void AddScoreInfo(const _RankSortInfo& info) { put(m_ranking, info); }
  void AddScoreInfoCache(const _RankSortInfo& info) { put(m_cache, info); }
  // Moves the cached scores into the ranking, and sorts it.
  void ApplyScoreCache();
  void Sort();
  // The cache stays.
  void Clear() { m_ranking.clear(); }

  int GetCount() const { return static_cast<int>(m_ranking.size()); }
  const std::vector<_RankSortInfo>& entries() const { return m_ranking; }
  // The place, from 1; kUnranked for somebody absent or with a negative score.
  int GetRankScore(std::string_view uid) const;

 private:
  static void put(std::vector<_RankSortInfo>& list, const _RankSortInfo& info);

  std::vector<_RankSortInfo> m_ranking;
  std::vector<_RankSortInfo> m_cache;
};

}  // namespace quenza
