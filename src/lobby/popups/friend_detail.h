// A profile: another player's card, record and greeting, or the local player's own week, totals and past games
// (friend_detail_own.cpp).
#pragma once

#include "state/social_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cMessageBox;

// Where the profile was opened from.
enum class FriendDetailKind { FriendRanking = 0, Room = 1, Own = 2, AllRanking = 3 };

class cFriendDetail : public CCVxPopupEx {
 public:
  QZ_NODE(cFriendDetail)
  bool init() { return true; }
  // The local player's own.
  void InitFriendDetail();
  // `person` is null for somebody who is no friend.
  void InitFriendDetail(const _FRIEND_DETAIL_INFO& record, cFriendInfo* person, FriendDetailKind kind);

  void UpdateGreeting(bool own);
  void UpdateWeeklyInfo();
  void UpdateTotalInfo();
  void CloseFriendDetail() { close(); }

  QZ_PROPERTY(FriendDetailKind, Type);
  QZ_RECORD_PROPERTY(_FRIEND_DETAIL_INFO, Info);
  QZ_PROPERTY(RefPtr<cFriendInfo>, FriendInfo);
  QZ_PROPERTY(int64_t, LastChangeGreetingTime);
  QZ_PROPERTY(WeakRef<cMessageBox>, ErrorPopup);

 private:
  bool build(std::string_view layout);
  void showCard();
  void showDice();
  void showLuckySlot(int slot);
  void showTab(bool weekly);
  static void sortHistory();

  void OnCommand(Node* sender, const std::string& command);
  void nudge();
  void chooseGift();
  void enlargeCard();
  void explainLuckyItem(int slot);
  void editGreeting();
  void OnDestroy();
};

cFriendDetail* makeFriendDetail(const _FRIEND_DETAIL_INFO& record, cFriendInfo* person, FriendDetailKind kind);
// Only somebody who has played has a profile to show.
bool hasPlayed(const _FRIEND_DETAIL_INFO& record);
// A whole percentage; 0 without wins or games.
int winRate(int64_t wins, int64_t losses);

}  // namespace quenza
