// The weekly ranking among friends: its renewal and its rewards.
#include "state/global.h"
#include "state/inventory.h"
#include "state/util.h"

namespace quenza {
namespace {

// Up to this many players, a week earns the consolation at most.
constexpr int kFewPlayers = 10;

// An update time of 0 means that the player had no game this week. The score is moved to last
// week's fields and ranking before it is set to 0, so the resets have to stay last.
void renewFriendWeek(cFriendInfo& pal) {
  const bool played = pal.getUpdateDateTime() != 0;
  pal.setPlayLastWeek(played);
  pal.setLastWeekScore(played ? pal.getScore() : 0);
  if (played) cUtil::lastWeekRankingMan.AddScoreInfoCache({pal.getScore(), pal.getUID()});
  pal.setScore(0);
  pal.setUpdateDateTime(0);
}

// Nothing when the row is not for that many players. A rank below 1 is that of a player who is not ranked.
std::optional<RankRange> rangeOfRow(const RankRewardInfo& row, int rank, int playerCount) {
  if (row.minFriends > playerCount) return std::nullopt;
  const int prize = rank == 1 ? row.firstPlaceReward : row.reward;

  if (row.percentBound > 0) {
    // With a bound of 10, rank 3 of 40 is 7.5 percent and earns the prize, while rank 5 is 12.5
    // percent and gets the consolation. First place must pass the same test: 1 of 11 is about 9.1
    // percent, too much for a bound of 5.
    const float percent = static_cast<float>(rank) / static_cast<float>(playerCount) * 100;
    const bool within = rank >= 1 && percent <= static_cast<float>(row.percentBound);
    return RankRange{.first = -1, .percent = row.percentBound, .reward = within ? prize : RankRange::kConsolation};
  }
  if (row.maxFriends == -1 || playerCount > row.maxFriends) return std::nullopt;
  // First place counts as within whatever rankBound says. Unlike in a percentage row, a rank
  // outside earns nothing here.
  const bool within = rank == 1 || (rank > 1 && rank <= row.rankBound);
  return RankRange{.first = row.rankBound, .reward = within ? prize : RankRange::kNoReward};
}

}  // namespace

void cGlobal::RenewWeek() {
  // With their caches.
  cUtil::rankingMan = {};
  // Must be emptied before the loop and renewMyWeek, which both add last week's scores to it.
  cUtil::lastWeekRankingMan = {};
  for (const auto& [uid, pal] : getFriendData()) {
    if (pal->getIsFriend()) renewFriendWeek(*pal);
  }
  renewMyWeek();

  setMywinNum(0);
  setMyloseNum(0);
  setMySingleWinNum(0);
  setMySingleLoseNum(0);
  setMyTeamWinNum(0);
  setMyTeamLoseNum(0);
  setMycurrentWeekScore(0);
  setMycurrentWeekScore2(0);
}

void cGlobal::renewMyWeek() {
  USERINFO& me = GetMyPlayerInfo()->user;
  const bool played = getMyUpdateDateTime() != 0;
  // Whoever played but scored 0 still enters last week's ranking among friends, yet is stored
  // below with rank 0 of 1.
  const bool scored = played && me.weekScore > 0;
  setMyPlayLastWeek(played);
  setMyLastWeekRankScore(played ? +me.weekScore : 0);
  if (played) cUtil::lastWeekRankingMan.AddScoreInfoCache({me.weekScore, me.loginId.str()});
  setMyLastWeekAllRank(scored ? getMyCurrentAllRank() : 0);
  setMyLastWeekAllRankTotalUser(scored ? getMyCurrentAllRankTotalUser() : 1);
  setMyCurrentAllRank(0);
  setMyUpdateDateTime(0);
  me.weekScore = 0;
}

RankRange cGlobal::GetRankRange(bool lastWeek) const {
  // The local player is not in the friend count, so the bool adds 1 if they played in that week.
  const int playerCount = lastWeek ? GetAppFriendLastWeekRankCount() + getMyPlayLastWeek()
                                   : GetAppFriendRankCount() + (getMyUpdateDateTime() != 0);
  if (playerCount <= kFewPlayers) {
    const bool scoredLastWeek = getMyPlayLastWeek() && getMyLastWeekRankScore() > 0;
    return {.reward = scoredLastWeek ? RankRange::kConsolation : RankRange::kNoReward};
  }

  // More than kFewPlayers take part from here on, so rangeOfRow never divides by 0.
  const int rank = cUtil::GetRank(getloginUUID(), lastWeek);
  for (int index = 0; index < kRankRewardCount; ++index) {
    const RankRewardInfo* row = inventory_->getQuenzaItemManager()->GetRankRewardInfo(index);
    // The first row made for this many players decides, even if the rank falls outside its bound,
    // so the order of the rows matters. Absent rows are skipped.
    if (const auto range = row ? rangeOfRow(*row, rank, playerCount) : std::nullopt) return *range;
  }
  return {.reward = RankRange::kConsolation};
}

}  // namespace quenza
