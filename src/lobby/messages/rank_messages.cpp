// Friends and their presence, weekly scores, the ranking of all users and the game history.
#include "game/scene_game.h"
#include "lobby/lobby_scene.h"
#include "lobby/messages/lobby_messages.h"
#include "lobby/rank_display.h"
#include "protocol/message_table.h"
#include "protocol/replies/friend_replies.h"
#include "protocol/replies/rank_replies.h"
#include "room/waiting/room_scene.h"
#include "shell/box_texts.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "social/friends/friend_info_scene.h"
#include "state/global.h"
#include "state/util.h"

namespace quenza {
namespace {

// Keeps the records behind the friend list, the rankings and the game history current, and redraws
// the screens that show them. storeScore sorts each score record into friend, player or stranger,
// and only the first two reach the rankings. The player's standing also comes as a full record or
// as a shorter update after a game, and both pass through storeMyWeek. Friends and bookmarks are
// separate records even for the same user, so a change is applied to each. Data is stored
// whichever screen is shown, while the lobby is redrawn only if it is current.
constexpr auto kNoDetailText = "s1669";
constexpr size_t kHistoryLength = 10;

// Null on any other screen, so callers test it before use.
cRoomScene* shownRoom() { return sceneManager().current<cRoomScene>(); }

void storeEntry(const AllRankEntry& record, bool isFurtherPage) {
  const int64_t uid = record.uid;
  // Has to be read before findOrAddRecord, which would make every user look known.
  const bool isNew = !global().GetAllRankInfo(uid);
  cAllRankInfo* entry = findOrAddRecord(global().getAllRankData(), uid);
  // Only users not met on an earlier page join the additions, so someone who slipped down between
  // two requests is not added twice. Both maps point to the same entry.
  if (isNew && isFurtherPage) global().getAllRankAddData().emplace(uid, entry);
  entry->setUserUID(uid);
  entry->setDBConnectID(record.dbConnectId);
  entry->setItemInfoUID(record.cardItemId);
  entry->setSkinInfoUID(record.skinItemId);
  entry->setItemGrade(record.cardGrade);
  entry->setName(record.nickname.str());
  entry->setRank(record.rank);
  entry->setScore(record.score);
  // Uses the total that the player's own record last brought, not one from this page.
  entry->setAverageRank(topPercent(record.rank, global().getMyCurrentAllRankTotalUser()));
  if (uid == myUser().uid) global().setMyCurrentAllRank(record.rank);
}

// The two option flags are also set in onUserOptions, and the two places have to agree.
void storeFriendScore(cFriendInfo& person, const _UserScoreInfo& score) {
  person.setLevel(score.level);
  person.setScore(score.weekScore);
  person.setLastWeekScore(score.lastWeekScore);
  person.setUpdateDateTime(score.updateTime);
  person.setDBConnectID(score.dbConnectId);
  person.setUserUID(score.uid);
  person.setPlayLastWeek(score.playedLastWeek);
  person.setSPBlocked(score.options.refusesClovers);
  person.setHideLoginInfo(score.options.refusesContact);
  person.setQuiescence(score.dormant);
}

void storeMyScore(int64_t weekScore, int64_t lastWeekScore, int64_t updateTime, bool playedLastWeek) {
  myUser().weekScore = weekScore;
  global().setMyLastWeekRankScore(lastWeekScore);
  global().setMyUpdateDateTime(updateTime);
  global().setMyPlayLastWeek(playedLastWeek);
}

// Tells the caller what may need a redraw; for a Stranger nothing has been stored.
enum class Scorer { Friend, Me, Stranger };

Scorer storeScore(const _UserScoreInfo& score) {
  // Friends are found by login id, the player by uid.
  cFriendInfo* person = global().GetFriendInfo(score.loginId.view());
  if (person) {
    storeFriendScore(*person, score);
  } else if (score.uid == myUser().uid) {
    storeMyScore(score.weekScore, score.lastWeekScore, score.updateTime, score.playedLastWeek);
  } else {
    // Leaves before the ranking is touched, so a user who is neither friend nor player gets no row
    // in it.
    return Scorer::Stranger;
  }
  cLobbyScene::AddRankScoreInfo(score);
  return person ? Scorer::Friend : Scorer::Me;
}

// The full record and the update after a game have these in common.
void storeMyWeek(const auto& reply) {
  global().setMywinNum(reply.results.wins);
  global().setMyloseNum(reply.results.losses);
  global().setMyTeamWinNum(reply.results.teamWins);
  global().setMyTeamLoseNum(reply.results.teamLosses);
  // Despite their names these two take the profile's score and money. The weekly score itself is
  // kept in myUser().weekScore.
  global().setMycurrentWeekScore(reply.profileScore);
  global().setMycurrentWeekScore2(reply.profileMoney);
  global().setMyCurrentAllRank(reply.place.rank);
  global().setMyCurrentAllRankTotalUser(reply.place.rankedUsers);
}

// The player's score is entered under the login UUID, not the numeric uid.
void rankMe(cUtilRank& ranking, int64_t score) { ranking.AddScoreInfoCache({score, global().getloginUUID()}); }

// Takes null, so a lookup can be passed in directly. Going offline lifts the dormant mark too,
// since someone who has just left was active until then.
void markPresence(cFriendInfo* person, bool online) {
  if (!person) return;
  person->setIsLogin(online);
  person->setQuiescence(false);
}

// The same user may be a friend, a bookmark or both. The waiting room redraws its list only for a
// known user, and only when the player is the room's master.
void setPresence(int64_t uid, bool online) {
  cFriendInfo* person = global().GetFriendInfo(uid);
  cBookMarkFriendInfo* bookmark = global().getBookMarkFriendInfo(uid);
  markPresence(person, online);
  if (bookmark) bookmark->setIsOnLine(online);
  if ((person || bookmark) && shownRoom() && global().IsMaster()) shownRoom()->UpdateFriendList();
}

struct RankMessages {
  cLobbyScene& lobby;

  // The detail goes to the lobby or the waiting room, whichever is shown; on any other screen it
  // is dropped.
  void onDetail(const CSC_ASK_FRIEND_INFO& reply) {
    if (reply.result != 0) {
      cMessageBox::ShowMessageBoxError(kNoDetailText, kNoticeTitle);
    } else if (lobby.isCurrent()) {
      lobby.SetFriendDetail(&reply.detail);
    } else if (shownRoom()) {
      shownRoom()->SetFriendDetail(&reply.detail);
    }
  }

  void onRankPage(const CSC_RESULT_RANK_INFO& page) {
    // The lobby's flag tells a further page from a fresh ranking, and only a fresh one clears what
    // is held.
    const bool isFurtherPage = lobby.getCheckAllRankListADD();
    if (!isFurtherPage) global().getAllRankData().clear();
    // Emptied for every page, so it ends up with this page's newcomers alone. If 50 users are held
    // and a further page brings 50 of whom 2 are known, the ranking grows to 98 and the additions
    // hold 48.
    global().getAllRankAddData().clear();
    for (const AllRankEntry& record : page.entries) storeEntry(record, isFurtherPage);
    if (!lobby.isCurrent() || lobby.getRankListType() != RankListType::AllUsers) return;
    lobby.UpdateFriendList();
    lobby.UpdateMyFacebookInfo();
  }

  // Marks users online only; somebody absent from the list keeps the state they had.
  void onOnlineFriends(const CSC_ASK_FRIEND_LIST& list) {
    for (const auto& id : list.friendIds) {
      markPresence(global().GetFriendInfo(id.view()), true);
      auto* bookmark = list.listKind == kListWithBookmarks ? global().getBookMarkFriendInfo(id.view()) : nullptr;
      // A bookmark who refuses and hides is shown as offline although the server lists them.
      if (bookmark) bookmark->setIsOnLine(bookmark->getInfo().refusal != InvitationRefusal::RefusesAndHides);
    }
  }

  void onUserOnline(const UserOnlineReply& user) { setPresence(user.uid, true); }
  void onUserOffline(const UserOfflineReply& user) { setPresence(user.uid, false); }

  void onFriendScores(const CSC_RESULT_SCORE_RANK_INFO_LIST& batch) {
    for (const _UserScoreInfo& score : batch.scores) {
      if (storeScore(score) == Scorer::Me) myUser().options = score.options;
      if (score.loginId == global().getSendFriendLastUID()) global().setSendFriendLastUID({});
    }
    // Counts the requests still unanswered. After 3 requests the third batch brings it to 0 and
    // completes the scores; a batch beyond that leaves them complete. Each batch is drawn as it
    // comes, so the list fills in steps.
    global().setRankscoreSendCount(global().getRankscoreSendCount() - 1);
    if (global().getRankscoreSendCount() <= 0) global().setCompleteScoreRankInfo(true);
    showScores();
  }

  void onScoreChanged(const ScoreChangedReply& reply) {
    const Scorer scorer = storeScore(reply.score);
    // A running game holds its own copy of the weekly score, which would otherwise stay behind.
    if (scorer == Scorer::Me && inGame().getSceneGame()) sceneGame().getScoreResult().weekScore = reply.score.weekScore;
    if (scorer != Scorer::Stranger) showScores();
  }

  void onUserOptions(const UserOptionsChangedReply& user) {
    if (user.uid == myUser().uid) {
      myUser().options = user.options;
      return sceneManager().UpdateOption();
    }
    // A bookmark follows refusesBookmarkContact, a friend the two other options, so a user who is
    // both needs both updates.
    if (auto* bookmark = global().getBookMarkFriendInfo(user.uid)) {
      bookmark->setRefuseInvite(user.options.refusesBookmarkContact);
    }
    cFriendInfo* person = global().GetFriendInfo(user.uid);
    if (!person) return;
    person->setSPBlocked(user.options.refusesClovers);
    person->setHideLoginInfo(user.options.refusesContact);
    if (auto* row = rowOf(person); row && lobby.isCurrent()) row->UpdateSPSend();
    if (shownRoom()) shownRoom()->UpdateFriendList();
  }

  void onOwnScore(const OwnScoreReply& reply) {
    storeMyScore(reply.weekScore, reply.lastWeekScore, reply.updateTime, reply.playedLastWeek != 0);
    storeMyWeek(reply);
    // An update time of 0 keeps the score out of this week's ranking, just as a week not played
    // keeps it out of last week's.
    if (reply.updateTime != 0) rankMe(cUtil::rankingMan, reply.weekScore);
    if (reply.playedLastWeek != 0) rankMe(cUtil::lastWeekRankingMan, reply.lastWeekScore);
    global().setMyLastWeekAllRank(reply.lastWeekPlace.rank);
    global().setMyLastWeekAllRankTotalUser(reply.lastWeekPlace.rankedUsers);
    global().setMyAllRankReward(reply.allRankRewardWaits);
    myUser().options = reply.options;
    // Stricter than the ranking test above: here playedLastWeek must equal kPlayed exactly, the
    // score must be above 0 and the reward still unmarked.
    if (reply.rewardMark == 0 && reply.lastWeekScore > 0 && reply.playedLastWeek == OwnScoreReply::kPlayed) {
      global().setCheckLastWeekReward(true);
      global().setLastRewardCheck(false);  // the week may have ended while the connection was lost
    }
    showScores();
  }

  void onOwnScoreUpdated(const OwnScoreUpdatedReply& reply) {
    myUser().weekScore = reply.weekScore;
    storeMyWeek(reply);
    // Must follow storeMyWeek, which writes the raw total. At least 1 user is kept, because
    // storeEntry works out percentages from this number.
    if (reply.place.rankedUsers <= 0) global().setMyCurrentAllRankTotalUser(1);
    rankMe(cUtil::rankingMan, reply.weekScore);
    showScores();
  }

  void onHistory(const CSC_LIST_GAME_RESULTS_HISTORY& list) {
    auto& history = global().getGameHistory();
    history.clear();
    for (const GameResultsHistory& game : list.games) history.emplace_back(create<cGameResultHistoryInfo>(game));
  }

  void onHistoryAdded(const GameHistoryAddedReply& reply) {
    auto& history = global().getGameHistory();
    // Makes room before the insert, so 10 games stay 10 when a new one arrives. The back is taken
    // for the oldest, which relies on the full list coming newest first.
    if (history.size() >= kHistoryLength) history.pop_back();
    const auto earlier =
        std::ranges::find(history, +reply.game.gameId, [](const auto& game) { return game->getInfo().gameId; });
    // A game reported again moves to the front instead of being listed twice.
    if (earlier != history.end()) history.erase(earlier);
    history.emplace(history.begin(), create<cGameResultHistoryInfo>(reply.game));
  }

  // The hub may be up before the last scores are there.
  void showScores() {
    if (!lobby.isCurrent()) return;
    lobby.RefreshFriendList();
    lobby.ShowLastweekRank();
  }
};

}  // namespace

// Fills the table on first use and hands the packet to the handler for its message.
void receiveRankMessage(cLobbyScene& lobby, Packet& packet) {
  static const MessageTable<RankMessages> kTable{
      &RankMessages::onDetail,          &RankMessages::onRankPage,    &RankMessages::onOnlineFriends,
      &RankMessages::onUserOnline,      &RankMessages::onUserOffline, &RankMessages::onFriendScores,
      &RankMessages::onScoreChanged,    &RankMessages::onUserOptions, &RankMessages::onOwnScore,
      &RankMessages::onOwnScoreUpdated, &RankMessages::onHistory,     &RankMessages::onHistoryAdded,
  };
  RankMessages messages{lobby};
  kTable.dispatch(messages, packet);
}

}  // namespace quenza
