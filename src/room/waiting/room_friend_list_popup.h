// The list from which the master of a friend room invites platform friends and bookmarked players.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cFriendListScene;
struct _FRIEND_DETAIL_INFO;

class cRoomFriendListPopup : public CCVxPopupEx {
 public:
  enum class tabKind { Friends, Bookmarks };
  // The server is asked who is online at most this often.
  static constexpr float kHoldSeconds = 10;

  QZ_NODE(cRoomFriendListPopup)

  bool init();
  // Builds the rows of the present tab anew.
  void InitRoomFriendListPopup();
  // Null goes back to the plain list.
  void SetFriendDetail(const _FRIEND_DETAIL_INFO* detail);

  QZ_PROPERTY(bool, FriendLoginResetTimer);
  QZ_PROPERTY(bool, BookMarkFriendLoginResetTimer);

 private:
  void OnCommand(Node* sender, const std::string& command);
  void showMirtoFriend();
  void showBookMarkFriend();
  void updateTabButton();
  void friendInfoResetTimer() { setFriendLoginResetTimer(false); }
  void BookMarkFriendInfoResetTimer() { setBookMarkFriendLoginResetTimer(false); }

  tabKind m_tabKind = tabKind::Friends;
  WeakRef<cFriendListScene> list_;
};

}  // namespace quenza
