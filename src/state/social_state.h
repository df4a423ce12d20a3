// The part of cGlobal that holds other people: friends, bookmarks, the ranking of all users, clovers and mail.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/property.h"
#include "state/record_map.h"
#include "state/social_records.h"

namespace quenza {

using FriendMap = RecordMap<std::string, cFriendInfo>;        // by platform id
using BookmarkMap = RecordMap<int64_t, cBookMarkFriendInfo>;  // by user uid
using AllRankMap = RecordMap<int64_t, cAllRankInfo>;          // by user uid
using SentCloverMap = RecordMap<int64_t, cSendSocialPointInfo>;
using ReceivedCloverMap = RecordMap<int64_t, cReceiveSocialPointInfo>;
using MailMap = RecordMap<int64_t, cMailBoxInfo>;

enum class InviteFriendType { Stranger = 0, Friend = 1, Bookmark = 2, Both = 3 };

// Look-ups give null when there is no such record.
class SocialState {
 public:
  // Platform friends. Those who play this game are app friends.
  QZ_RECORD_PROPERTY(FriendMap, FriendData);
  QZ_PROPERTY(bool, FirstFriendDataLoad, true);
  QZ_PROPERTY(bool, FriendDataLoad);
  QZ_PROPERTY(std::string, SendFriendLastUID);
  cFriendInfo* GetFriendInfo(std::string_view platformId) const;
  cFriendInfo* GetFriendInfo(int64_t userUid) const;
  // The friend just below the local player in this week's scores.
  cFriendInfo* GetJuniorFriend() const;
  int GetAppFriendCount() const;
  int GetAppFriendRankCount() const;
  int GetAppFriendLastWeekRankCount() const;
  InviteFriendType getInviteFriendType(int64_t userUid) const;
  void ResetFriendInviteTime();
  void ClearFriendInfoScene();
  // Every frame: takes in a fresh friend list and counts the invitation timers down.
  void UpdateFriendTime(float dt);
  void RefreshSNSUserinfo();

  // Bookmarks, and the one to announce after loading.
  QZ_RECORD_PROPERTY(BookmarkMap, BookMarkFriend);
  QZ_PROPERTY(std::string, AddFriendNickName);
  QZ_PROPERTY(int, AddFriendAlertIndex);
  cBookMarkFriendInfo* getBookMarkFriendInfo(int64_t userUid) const;
  cBookMarkFriendInfo* getBookMarkFriendInfo(std::string_view platformId) const;
  int getAddMeBookMarkFriendCount() const;
  int getMyBookMarkFriendCount() const;
  // Drops the oldest of those who bookmarked the local player.
  void removeLastAddMeBookMark();

  QZ_RECORD_PROPERTY(std::vector<RefPtr<cGameResultHistoryInfo>>, GameHistory);  // newest first

  // The ranking of all users, and the entries that its last page added.
  QZ_RECORD_PROPERTY(AllRankMap, AllRankData);
  QZ_RECORD_PROPERTY(AllRankMap, AllRankAddData);
  cAllRankInfo* GetAllRankInfo(int64_t userUid) const;
  void DeleteAllRankInfo(int64_t userUid) { m_AllRankData.erase(userUid); }

  // Clovers (social points) sent and received.
  QZ_RECORD_PROPERTY(SentCloverMap, SendSPList);
  QZ_RECORD_PROPERTY(ReceivedCloverMap, ReceiveSPList);
  QZ_PROPERTY(int64_t, LastOwnedReceiveSPUid, -1);
  QZ_PROPERTY(int, TotalReceiveSPCount);
  QZ_PROPERTY(int, RemoveSPCount);
  cSendSocialPointInfo* GetSendSocialPointInfoByReceiveSNSUid(int64_t receiverUid) const;
  void RemoveSendSocialPointInfo(int64_t key) { m_SendSPList.erase(key); }
  int GetReceiveSPActiveCount() const { return static_cast<int>(m_ReceiveSPList.size()); }

  // Mail and gifts.
  QZ_RECORD_PROPERTY(MailMap, MailBoxList);
  QZ_PROPERTY(int, TotalMailBoxCount);
  QZ_PROPERTY(int64_t, LastOwnedMailUid, -1);
  QZ_PROPERTY(std::string, SelectGiftFriendUID);
  QZ_PROPERTY(int64_t, SelectGiftOwnedMailUid, -1);
  QZ_PROPERTY(float, UpdateGiftListTime, 10.0f);
  int GetMailBoxActiveCount() const { return static_cast<int>(m_MailBoxList.size()); }
};

}  // namespace quenza
