// The part of the lobby that outlives it: when the scenes are rebuilt, the new lobby takes a copy.
#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string>

#include "base/property.h"
#include "platform/login_view.h"
#include "protocol/replies/notice_replies.h"
#include "shell/lobby_tags.h"
#include "state/item_records.h"

namespace quenza {

enum class RankListType { Friends = 0, AllUsers = 1 };

// What to open once the server has sent the options that an event overrides.
enum class AwaitedPopup {
  None = 0,
  GiftBox = 1000,
  CloverMessage = 1001,
  CloverToDormantMessage = 1002,
  AppInvitationMessage = 1003,
  BoastMessage = 1004,
};

// A notice of gift points, and the way in which they were earned.
struct QueSpPopupData {
  int expType = -1;
  int point = 0;
};

// What waits to be shown to an account. It outlives a lost connection, since the server sends it only once.
class AccountNews {
 public:
  QZ_PROPERTY(std::string, NewsOwner);  // the login id
  QZ_PROPERTY(bool, CheckQuiescence);   // the account has been resting

  // The daily reward. Its money is the sum of the two amounts.
  QZ_PROPERTY(RefPtr<cQuenzaItem>, DailyItem);
  QZ_PROPERTY(int64_t, DailyAddMoney);
  QZ_PROPERTY(int64_t, AddZantorqBonusMoney);
  QZ_PROPERTY(int, ZantorqVIPBonusRate);
  // The attendance board that comes with it.
  QZ_PROPERTY(std::optional<TermEventWithDaysReply>, Attendance);
};

class LobbyState : public AccountNews {
 public:
  struct QuePopupData {
    LobbyTag tag;
    bool shown = false;
  };

  QZ_PROPERTY(bool, IsEquipFront, true);

  QZ_PROPERTY(bool, IsConnectMode);
  QZ_PROPERTY(ConnectState, ConnectState, ConnectState::None);
  QZ_PROPERTY(bool, IsNotificationObserver);  // a platform login is under way

  QZ_PROPERTY(RankListType, RankListType, RankListType::Friends);
  QZ_PROPERTY(bool, AllRankMySort, true);      // around the player's own rank, not from the top
  QZ_PROPERTY(bool, CheckAllRankListADD);      // a further page has been asked for
  QZ_PROPERTY(bool, CheckIsUpAllRankListADD);  // and lies above the rows that are shown

  // Last week's reward among all users.
  QZ_PROPERTY(int, AllRankPlayRank);
  QZ_PROPERTY(int, AllRankPlayTotalUser);
  QZ_PROPERTY(int, AllRankCurrencyType);
  QZ_PROPERTY(int64_t, AllRankCurrencyValue);
  QZ_PROPERTY(int, AllRankItemUID1);
  QZ_PROPERTY(int, AllRankItemUID2);

  QZ_PROPERTY(AwaitedPopup, WillShowSPointTag, AwaitedPopup::None);
  QZ_PROPERTY(std::string, WillShowFriendUid);
  QZ_PROPERTY(int64_t, WillShowHighScore);

  // The gift-point notices, oldest first. An empty queue gives one without points.
  void PushSpData(int expType, int point) { giftPointNotices_.push_back({expType, point}); }
  QueSpPopupData PopSpData();
  void ClearSpDataQueue() { giftPointNotices_.clear(); }

  void setPopupQueueShowState(LobbyTag tag);
  // Only after this can a popup that was shown be queued again.
  void clearPopupQueue() { popupQueue_.clear(); }
  // The same for those that every week's end brings.
  void forgetWeekPopups();

 protected:
  std::map<LobbyTag, QuePopupData> popupQueue_;

 private:
  std::deque<QueSpPopupData> giftPointNotices_;
};

}  // namespace quenza
