/*
 * Checks friend rankings, weekly rewards and the upkeep of friend and bookmark records. Scores
 * travel in two steps: they are added to a ranking cache, then applied, after which ranks and
 * reward ranges can be asked for. The fixture makes the local player "me" in both the login and
 * the user record, the same key that the rankings use. Records live in global maps, so tests
 * change them there and check the map afterwards.
 */
#include <gmock/gmock.h>

#include "state/util.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

using testing::ElementsAre;
using testing::Key;

class Social : public StateFixture {
 protected:
  Social() {
    global().setloginUUID("me");
    myUser().loginId = "me";
  }

  static cFriendInfo* makeFriend(const std::string& uid) {
    auto* pal = create<cFriendInfo>();
    pal->setUID(uid);
    pal->setIsFriend(true);
    return pal;
  }

  static cFriendInfo* addPlayingFriend(const std::string& uid, int64_t score) {
    // The score is kept twice, in the friend's record and in the ranking cache, and the cache
    // still has to be applied. A non-zero update time marks the friend as having played this week.
    cFriendInfo* pal = global().getFriendData()[uid] = makeFriend(uid);
    pal->setScore(score);
    pal->setUpdateDateTime(1);
    cUtil::rankingMan.AddScoreInfoCache({score, uid});
    return pal;
  }

  void useRewardRow(const RankRewardInfo& row) {
    // The file holds the rows as they lie in memory. Those after the first are zero, and the
    // tables must be loaded again before the row counts.
    std::array<RankRewardInfo, kRankRewardCount> rows{row};
    patchFile("Data/RankRewardInfo.dat", {reinterpret_cast<const char*>(&rows), sizeof rows});
    ASSERT_TRUE(inventory().LoadItemInfo());
  }

  // Among friends who scored 10, 20 ... 190; a place of 0 is that of an unranked player.
  static RankRange rangeAtPlace(int place) {
    // Scores ending in 5 fall between those of the friends, so there are no ties. Place 3 scores
    // 175, below 190 and 180 and above 170.
    cUtil::rankingMan.AddScoreInfoCache({place > 0 ? 205 - 10 * place : -1, "me"});
    cUtil::rankingMan.ApplyScoreCache();
    return global().GetRankRange(false);
  }
};

TEST_F(Social, RanksFriendsByScoreKeepingTies) {
  addPlayingFriend("a", 300);
  addPlayingFriend("b", 500);
  addPlayingFriend("c", 500);
  cUtil::rankingMan.AddScoreInfoCache({900, "stranger"});
  cUtil::rankingMan.ApplyScoreCache();
  global().getFriendData()["0 unranked"] = makeFriend("0 unranked");
  global().GetFriendInfo("0 unranked")->setDBConnectID(1);

  // The stranger's 900 takes no place, because he is not among the friends. At 500 b stays ahead
  // of c, which gives them places 1 and 2.
  EXPECT_EQ(cUtil::GetRank("c", false), 2);
  EXPECT_EQ(cUtil::GetRank("stranger", false), cUtilRank::kUnranked);
  std::vector<std::string> order;
  for (const cFriendInfo* pal : cUtil::SortRankList(false)) order.push_back(pal->getUID());
  // The unranked friend comes last although its id sorts first in the map.
  EXPECT_THAT(order, ElementsAre("b", "c", "a", "0 unranked"));

  global().setLoginType(4);
  myUser().weekScore = 500;
  // b and c equal the player's 500 and are passed over, so a with 300 is chosen. At a score of 0
  // nobody is below.
  EXPECT_EQ(global().GetJuniorFriend(), global().GetFriendInfo("a"));
  myUser().weekScore = 0;
  EXPECT_FALSE(global().GetJuniorFriend());
}

TEST_F(Social, RewardsDependOnThePlaceAndTheUnrankedGetNone) {
  global().setMyUpdateDateTime(1);
  for (int pal = 1; pal <= 19; ++pal) {
    // Checked before the tenth friend is added, when nine friends and the player make ten.
    if (pal == 10) EXPECT_EQ(rangeAtPlace(1), RankRange{}) << "ten players are too few";
    addPlayingFriend(std::to_string(pal), 10 * pal);
  }

  useRewardRow({.minFriends = 11, .maxFriends = 50, .rankBound = 3, .firstPlaceReward = 1, .reward = 2});
  // Twenty players take part. With a bound of 3, first place earns 1, third 2, and fourth and the
  // unranked get -1.
  for (auto [place, reward] : {std::pair{1, 1}, {3, 2}, {4, -1}, {0, -1}}) {
    EXPECT_EQ(rangeAtPlace(place), (RankRange{3, 0, reward})) << place;
  }
  useRewardRow({.minFriends = 11, .maxFriends = -1, .percentBound = 30, .firstPlaceReward = 1, .reward = 2});
  // Thirty percent of twenty is six places: fifth is inside and earns 2, seventh is outside and
  // gets 10, like the unranked. A maximum of -1 does not exclude twenty players.
  for (auto [place, reward] : {std::pair{1, 1}, {5, 2}, {7, 10}, {0, 10}}) {
    EXPECT_EQ(rangeAtPlace(place), (RankRange{-1, 30, reward})) << place;
  }
}

TEST_F(Social, ANewWeekMovesTheScoresBack) {
  const cFriendInfo* pal = addPlayingFriend("a", 500);
  cUtil::rankingMan.ApplyScoreCache();
  const cFriendInfo* idle = addPlayingFriend("idle", 0);
  // An update time of 0 means no game this week, so renewal must clear idle's play mark and the
  // 900 left in the old ranking.
  global().GetFriendInfo("idle")->setUpdateDateTime(0);
  global().GetFriendInfo("idle")->setPlayLastWeek(true);
  cUtil::lastWeekRankingMan.AddScoreInfoCache({900, "idle"});
  myUser().weekScore = 700;
  global().setMyUpdateDateTime(1);
  global().setMyCurrentAllRank(12);

  global().RenewWeek();
  // RenewWeek hands this week's scores to last week's ranking; they are applied here before ranks
  // are read. The player's 700 then beats the 500 of a.
  cUtil::lastWeekRankingMan.ApplyScoreCache();
  EXPECT_EQ(pal->getLastWeekScore(), 500);
  EXPECT_EQ(pal->getScore(), 0);
  EXPECT_EQ(+myUser().weekScore, 0);
  EXPECT_EQ(global().getMyLastWeekAllRank(), 12);
  EXPECT_EQ(global().getMyCurrentAllRank(), 0);
  EXPECT_EQ(cUtil::GetRank("me", true), 1);
  EXPECT_EQ(cUtil::GetRank("a", true), 2);
  EXPECT_EQ(cUtil::GetRank("idle", true), cUtilRank::kUnranked);
  EXPECT_FALSE(idle->getPlayLastWeek());
  EXPECT_EQ(cUtil::rankingMan.GetCount(), 0);

  global().RenewWeek();
  EXPECT_FALSE(global().getMyPlayLastWeek()) << "a week without a game";
}

TEST_F(Social, AFreshFriendListAddsNewcomersAndCutsOffTheDeparted) {
  cFriendInfo* stays = global().getFriendData()["stays"] = makeFriend("stays");
  const cFriendInfo* gone = global().getFriendData()["gone"] = makeFriend("gone");
  stays->setUpdateInvitingTime(3);
  // The fresh list has its own record for "stays", so the pointer check below proves that the
  // known record was kept, not replaced.
  const FriendMap fresh{{"stays", makeFriend("stays")}, {"new", makeFriend("new")}};
  stateHooks().hasFreshFriendCache = [] { return true; };
  stateHooks().takeFriendCache = [&] { return &fresh; };

  // One call both takes a second off the inviting time, from 3 to 2, and merges the list. The
  // departed friend is blocked but stays in the map.
  global().UpdateFriendTime(1);
  EXPECT_EQ(global().GetFriendInfo("stays"), stays);
  EXPECT_EQ(stays->getUpdateInvitingTime(), 2);
  EXPECT_FALSE(stays->getSPBlocked());
  EXPECT_TRUE(gone->getSPBlocked());
  EXPECT_TRUE(gone->getMessageBlocked());
  EXPECT_TRUE(global().GetFriendInfo("new"));
}

TEST_F(Social, DropsTheOldestWhoBookmarkedMe) {
  for (const BookMarkFriendInfo& info : {BookMarkFriendInfo{.uid = 1, .state = BookmarkState::Mutual, .addedTime = 1},
                                         {.uid = 2, .state = BookmarkState::AddedMe, .addedTime = 5},
                                         {.uid = 3, .state = BookmarkState::AddedMe, .addedTime = 5},
                                         {.uid = 4, .state = BookmarkState::AddedMe, .addedTime = 9}}) {
    global().getBookMarkFriend()[int64_t{info.uid}] = create<cBookMarkFriendInfo>(info);
  }
  global().removeLastAddMeBookMark();
  // The mutual bookmark is the oldest but exempt. Of the two added at 5 the higher uid, 3, goes.
  EXPECT_THAT(global().getBookMarkFriend(), ElementsAre(Key(1), Key(2), Key(4)));
  EXPECT_EQ(global().getMyBookMarkFriendCount(), 1);
}

TEST_F(Social, DeletesConsecutiveRanksWithTheirRows) {
  for (int rank : {1, 2, 4, 5}) {
    // Keys run against the ranks: rank 1 has key 99 and rank 5 has 95.
    cAllRankInfo* entry = findOrAddRecord(global().getAllRankData(), 100 - rank);
    entry->setUserUID(100 - rank);
    entry->setRank(rank);
    entry->setInfoScene(add(Node::node()));
  }
  cUtil::DeleteAllRank(false, 3);
  cUtil::DeleteAllRank(true, 1);
  // Between them the two calls remove ranks 1, 2 and 5. Rank 4, key 96, remains, and its row is
  // the scene's last child.
  EXPECT_THAT(global().getAllRankData(), ElementsAre(Key(96)));
  EXPECT_EQ(scene()->getChildrenCount(), 1);
}

}  // namespace
}  // namespace quenza
