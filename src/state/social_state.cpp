/*
 * Searches and counts the record maps that hold friends, bookmarks, ranked users and sent clovers,
 * and keeps the friends' timers and flags current. Look-ups by a map's own key go through
 * findRecord, while those by another field have to try the records in turn. UpdateFriendTime
 * drives the rest: it merges a fresh platform list first, then counts down, so friends who have
 * just arrived are counted in the same frame.
 */
#include "state/social_state.h"

#include "engine/node.h"
#include "state/state_hooks.h"
#include "state/util.h"

namespace quenza {
namespace {

// A timer may stop slightly below zero (0.01 less a frame of 0.016 gives -0.006) and then stays
// there, so expired means "not above zero" rather than "equal to zero".
float countedDown(float seconds, float dt) { return seconds > 0 ? seconds - dt : seconds; }

}  // namespace

void ListedRecord::setInfoScene(Node* row) { row_ = row; }

cFriendInfo* SocialState::GetFriendInfo(std::string_view platformId) const {
  return findRecord(m_FriendData, platformId);
}

// Friends are keyed by platform id, so a user uid has to be matched against the records
// themselves.
cFriendInfo* SocialState::GetFriendInfo(int64_t userUid) const {
  return findRecordIf(m_FriendData, [&](const cFriendInfo& pal) { return pal.getUserUID() == userUid; });
}

cFriendInfo* SocialState::GetJuniorFriend() const { return GetFriendInfo(cUtil::GetJuniorFriendUID()); }

int SocialState::GetAppFriendCount() const {
  return countRecords(m_FriendData, [](const cFriendInfo& pal) { return pal.getIsFriend(); });
}

// A friend whose update time is zero has no place in the ranking and is left out.
int SocialState::GetAppFriendRankCount() const {
  return countRecords(m_FriendData,
                      [](const cFriendInfo& pal) { return pal.getIsFriend() && pal.getUpdateDateTime() != 0; });
}

int SocialState::GetAppFriendLastWeekRankCount() const {
  return countRecords(m_FriendData, [](const cFriendInfo& pal) { return pal.getIsFriend() && pal.getPlayLastWeek(); });
}

InviteFriendType SocialState::getInviteFriendType(int64_t userUid) const {
  const bool bookmarked = getBookMarkFriendInfo(userUid);
  // The results combine like bits: Friend (1) and Bookmark (2) together give Both (3).
  if (GetFriendInfo(userUid)) return bookmarked ? InviteFriendType::Both : InviteFriendType::Friend;
  return bookmarked ? InviteFriendType::Bookmark : InviteFriendType::Stranger;
}

// Leaves the app invitation timers and those of the bookmarks running.
void SocialState::ResetFriendInviteTime() {
  for (const auto& [uid, pal] : m_FriendData) pal->setUpdateInvitingTime(0);
}

void SocialState::ClearFriendInfoScene() {
  for (const auto& [uid, pal] : m_FriendData) pal->setInfoScene(nullptr);
}

void SocialState::UpdateFriendTime(float dt) {
  if (stateHooks().hasFreshFriendCache()) RefreshSNSUserinfo();
  for (const auto& [uid, pal] : m_FriendData) {
    pal->setUpdateInvitingTime(countedDown(pal->getUpdateInvitingTime(), dt));
    pal->setUpdateAppInvitingTime(countedDown(pal->getUpdateAppInvitingTime(), dt));
  }
  for (const auto& [uid, bookmark] : m_BookMarkFriend) {
    bookmark->setUpdateInvitingTime(countedDown(bookmark->getUpdateInvitingTime(), dt));
  }
}

void SocialState::RefreshSNSUserinfo() {
  // Taking the cache ends its freshness, so UpdateFriendTime does not come back here until a new
  // list arrives.
  const FriendMap* cache = stateHooks().takeFriendCache();
  if (!cache) return;

  for (const auto& [uid, cached] : *cache) {
    // try_emplace leaves a friend who is already known in place, so pointers to that record stay
    // good.
    const cFriendInfo& stored = *m_FriendData.try_emplace(uid, cached).first->second;
    cached->setName(stored.getName());
    cached->setPicture(stored.getPicture());
    cached->setMessageBlocked(stored.getMessageBlocked());
  }
  // Former friends stay in this week's ranking, but can no longer be reached.
  for (const auto& [uid, pal] : m_FriendData) {
    // A list that is empty but not null marks every friend this way; a null one has already
    // returned above.
    if (cache->contains(uid)) continue;
    pal->setMessageBlocked(1);
    pal->setHideLoginInfo(true);
    pal->setSPBlocked(true);
  }
}

cBookMarkFriendInfo* SocialState::getBookMarkFriendInfo(int64_t userUid) const {
  return findRecord(m_BookMarkFriend, userUid);
}

cBookMarkFriendInfo* SocialState::getBookMarkFriendInfo(std::string_view platformId) const {
  return findRecordIf(m_BookMarkFriend, [&](const auto& bookmark) { return bookmark.getInfo().loginId == platformId; });
}

int SocialState::getAddMeBookMarkFriendCount() const {
  return countRecords(m_BookMarkFriend, std::mem_fn(&cBookMarkFriendInfo::addedMe));
}

int SocialState::getMyBookMarkFriendCount() const {
  return countRecords(m_BookMarkFriend, std::mem_fn(&cBookMarkFriendInfo::isMine));
}

void SocialState::removeLastAddMeBookMark() {
  const BookMarkFriendInfo* oldest = nullptr;
  for (const auto& [uid, bookmark] : m_BookMarkFriend) {
    const BookMarkFriendInfo& info = bookmark->getInfo();
    // With equal times the record visited later wins, because of the <=: times 50, 30, 30 pick the
    // third.
    if (bookmark->addedMe() && (!oldest || info.addedTime <= oldest->addedTime)) oldest = &info;
  }
  // The uid is copied first, since `oldest` points into the very record that erase removes.
  if (oldest) m_BookMarkFriend.erase(int64_t{oldest->uid});
}

cAllRankInfo* SocialState::GetAllRankInfo(int64_t userUid) const { return findRecord(m_AllRankData, userUid); }

cSendSocialPointInfo* SocialState::GetSendSocialPointInfoByReceiveSNSUid(int64_t receiverUid) const {
  return findRecordIf(m_SendSPList, [&](const auto& sent) { return sent.getInfo().receiverUid == receiverUid; });
}

}  // namespace quenza
