// How the player has fared against a bookmarked user, and the way to remove that bookmark.
#pragma once

#include "protocol/friend_info.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cBookMarkFriendListPopup;

class cRecordAgainstPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cRecordAgainstPopup, node, initRecordAgainstPopup)
  // False for a bookmark that is not the player's own.
  bool initRecordAgainstPopup(cBookMarkFriendListPopup* parent, const BookMarkFriendInfo& record);

  void closePopup(Action* action = nullptr) override;
  void OnCommand(Node* sender, const std::string& command);

  const BookMarkFriendInfo& getFriendInfo() const { return friendInfo_; }
  QZ_PROPERTY(cBookMarkFriendListPopup*, ParentPopup, nullptr);

 private:
  void showResults();

  BookMarkFriendInfo friendInfo_;
};

}  // namespace quenza
