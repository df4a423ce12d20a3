/*
 * Builds and reads score-ordered lists of the local player and their friends, and looks up or
 * prunes the ranking of all users that global() holds. Scores enter a cUtilRank through put,
 * either straight into the ranking or into its cache, which ApplyScoreCache later merges and
 * sorts. A rank is a position in the sorted list, so GetRank and SortRankList give the right order
 * only if Sort has run since the last score was added.
 */
#include "state/util_rank.h"

#include <algorithm>
#include <utility>

#include "engine/node.h"
#include "state/global.h"
#include "state/util.h"

namespace quenza {
namespace {

bool compareRank(const _RankSortInfo& a, const _RankSortInfo& b) { return a.score > b.score; }

const cUtilRank& rankingOf(bool lastWeek) { return lastWeek ? cUtil::lastWeekRankingMan : cUtil::rankingMan; }

}  // namespace

void cUtilRank::put(std::vector<_RankSortInfo>& list, const _RankSortInfo& info) {
  // Cached scores pass this test a second time in ApplyScoreCache, so somebody who stopped being a
  // friend in between is dropped.
  if (info.uid != global().getloginUUID() && !global().GetFriendInfo(info.uid)) return;
  const auto entry = std::ranges::find(list, info.uid, &_RankSortInfo::uid);
  if (entry == list.end()) return list.push_back(info);
  entry->score = info.score;
}

void cUtilRank::ApplyScoreCache() {
  // The exchange empties the cache before the loop, so a second call adds nothing again. A cached
  // score replaces the one in the ranking.
  for (const _RankSortInfo& info : std::exchange(cache_, {})) AddScoreInfo(info);
  Sort();
}

void cUtilRank::Sort() { std::ranges::stable_sort(ranking_, compareRank); }

int cUtilRank::GetRankScore(std::string_view uid) const {
  const auto entry = std::ranges::find(ranking_, uid, &_RankSortInfo::uid);
  if (entry == ranking_.end() || entry->score < 0) return kUnranked;
  // Tied scores still get different places: 50, 30, 30 rank as 1, 2 and 3.
  return static_cast<int>(entry - ranking_.begin()) + 1;
}

int cUtil::GetRank(std::string_view uid, bool lastWeek) { return rankingOf(lastWeek).GetRankScore(uid); }

std::vector<cFriendInfo*> cUtil::SortRankList(bool lastWeek) {
  std::vector<cFriendInfo*> friends;
  for (const _RankSortInfo& entry : rankingOf(lastWeek).entries()) {
    if (cFriendInfo* pal = global().GetFriendInfo(entry.uid)) friends.push_back(pal);
  }
  for (const auto& [uid, pal] : global().getFriendData()) {
    const bool plays = pal->getDBConnectID() >= 1 && pal->getIsFriend() && (!lastWeek || pal->getPlayLastWeek());
    if (plays && std::ranges::count(friends, pal.get()) == 0) friends.push_back(pal);
  }
  return friends;
}

VxString cUtil::GetJuniorFriendUID() {
  if (global().getLoginType() == kGuestLogin) return {};
  const std::string& myId = global().getloginUUID();

  std::vector<_RankSortInfo> scores;
  for (const auto& [uid, pal] : global().getFriendData()) {
    if (pal->getIsFriend() && uid != myId) scores.push_back({pal->getScore(), uid});
  }
  // The player goes in last, so the stable sort puts friends with an equal score above them, and a
  // tied friend is not the junior.
  scores.push_back({myUser().weekScore, myId});
  std::ranges::stable_sort(scores, compareRank);

  // The player's own entry is certain to be found, so stepping one past it is valid. With 90, 70
  // (the player) and 40, this is the entry with 40.
  const auto junior = std::ranges::find(scores, myId, &_RankSortInfo::uid) + 1;
  return junior == scores.end() ? "" : junior->uid;
}

cAllRankInfo* cUtil::GetAllRankByRank(int rank) {
  return findRecordIf(global().getAllRankData(), [&](const cAllRankInfo& entry) { return entry.getRank() == rank; });
}

void cUtil::DeleteAllRank(bool fromBottom, int count) {
  // A copy ordered by rank, whose references keep the entries alive while the loop below deletes
  // them from the global data.
  std::map<int64_t, RefPtr<cAllRankInfo>> byRank;
  for (const auto& [uid, entry] : global().getAllRankData()) byRank.try_emplace(entry->getRank(), entry);
  if (byRank.empty()) return;

  const int64_t start = fromBottom ? byRank.rbegin()->first : byRank.begin()->first;
  for (const auto& [rank, entry] : byRank) {
    // Measures distance in ranks, not entries. With ranks 11 to 20, fromBottom and a count of 3,
    // start is 20 and ranks 20, 19 and 18 go.
    if (std::abs(rank - start) >= count) continue;
    if (Node* row = entry->getInfoScene()) row->removeFromParent();
    global().DeleteAllRankInfo(entry->getUserUID());
  }
}

}  // namespace quenza
