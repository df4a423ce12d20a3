// What the state keeps of friends, bookmarks, ranks, clovers, mail and past games. Make one with create<T>(), or with
// create<T>(record) where it holds a server record.
#pragma once

#include <cstdint>
#include <string>

#include "base/property.h"
#include "engine/ref.h"
#include "protocol/friend_info.h"
#include "protocol/mail_info.h"
#include "protocol/rank_info.h"

namespace quenza {

class Node;

// A record that a list shows as a row.
class ListedRecord : public Ref {
 public:
  // Null when there is no row, or it has been destroyed.
  Node* getInfoScene() const { return row_; }
  void setInfoScene(Node* row);

 private:
  WeakRef<Node> row_;
};

// A friend on the platform.
class cFriendInfo : public ListedRecord {
 public:
  QZ_PROPERTY(std::string, UID);  // the platform's id
  QZ_PROPERTY(std::string, Name);
  QZ_PROPERTY(std::string, Picture);
  QZ_PROPERTY(bool, IsSpriteLoad);
  QZ_PROPERTY(bool, IsFriend);  // plays this game too
  QZ_PROPERTY(int, MessageBlocked);

  // What the game server knows of them.
  QZ_PROPERTY(int64_t, UserUID, -1);
  QZ_PROPERTY(int, DBConnectID, -1);
  QZ_PROPERTY(bool, IsLogin);
  QZ_PROPERTY(int, Rank, -1);
  QZ_PROPERTY(int, Level);
  QZ_PROPERTY(int64_t, Score);
  QZ_PROPERTY(int64_t, LastWeekScore);
  QZ_PROPERTY(int64_t, UpdateDateTime);  // 0 until they play this week
  QZ_PROPERTY(bool, PlayLastWeek);
  QZ_PROPERTY(bool, SPBlocked);  // refuses clovers
  QZ_PROPERTY(bool, HideLoginInfo);
  QZ_PROPERTY(bool, Quiescence);  // dormant

  // Seconds until they may be invited again, to a room and to the app.
  QZ_PROPERTY(float, UpdateInvitingTime);
  QZ_PROPERTY(float, UpdateAppInvitingTime);
};

// A place in the ranking of all users.
class cAllRankInfo : public ListedRecord {
 public:
  QZ_PROPERTY(int64_t, UserUID, -1);
  QZ_PROPERTY(int, DBConnectID, -1);
  QZ_PROPERTY(int, ItemInfoUID);  // their character card
  QZ_PROPERTY(int, SkinInfoUID);
  QZ_PROPERTY(int, ItemGrade);
  QZ_PROPERTY(std::string, Name);
  QZ_PROPERTY(int, Rank);
  QZ_PROPERTY(int64_t, Score);
  QZ_PROPERTY(int, AverageRank);  // the rank as a percentage
};

template <class Record, class Base = Ref>
class HeldRecord : public Base {
 public:
  bool init(const Record& record = {}) {
    m_Info = record;
    return true;
  }

  QZ_RECORD_PROPERTY(Record, Info);
  Record* GetInfo() { return &m_Info; }
  void SetInfo(const Record& record) { m_Info = record; }
};

class cBookMarkFriendInfo : public HeldRecord<BookMarkFriendInfo, ListedRecord> {
 public:
  QZ_PROPERTY(bool, IsOnLine);
  QZ_PROPERTY(float, UpdateInvitingTime);
  QZ_PROPERTY(bool, RefuseInvite);

  bool addedMe() const { return getInfo().state == BookmarkState::AddedMe; }
  // Whether the local player made this bookmark.
  bool isMine() const { return getInfo().state >= BookmarkState::OneSided && getInfo().state <= BookmarkState::Mutual; }
};

class cGameResultHistoryInfo : public HeldRecord<GameResultsHistory> {};
class cRankInfo : public HeldRecord<_UserScoreInfo> {};
class cSendSocialPointInfo : public HeldRecord<_SendSPointTable> {};
class cReceiveSocialPointInfo : public HeldRecord<_ReceiveSPointTable> {};
class cMailBoxInfo : public HeldRecord<_MailBoxInfo> {};

}  // namespace quenza
