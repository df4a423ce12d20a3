// The rows of the bookmark popup. They keep a copy of their record, since the server may replace it at any time.
#pragma once

#include "protocol/friend_info.h"
#include "social/people_list.h"

namespace quenza {

class cBookMarkFriendListPopup;

class BookmarkRow : public ListRow {
 public:
  const BookMarkFriendInfo& getFriendInfo() const { return friendInfo_; }

 protected:
  bool fill(std::string_view layout, const BookMarkFriendInfo& record, std::string_view remark);

 private:
  BookMarkFriendInfo friendInfo_;
};

class cMyBookMarkFriend : public BookmarkRow {
 public:
  QZ_CREATOR(cMyBookMarkFriend, node, Init)
  bool Init(cBookMarkFriendListPopup* popup, const BookMarkFriendInfo& record);
  void OnCommand(Node* sender, const std::string& command) override;

  QZ_PROPERTY(cBookMarkFriendListPopup*, ParentPopup, nullptr);
};

class cAddMeBookMarkFriend : public BookmarkRow {
 public:
  QZ_CREATOR(cAddMeBookMarkFriend, node, Init)
  bool Init(const BookMarkFriendInfo& record);
  void OnCommand(Node* sender, const std::string& command) override;

 private:
  void addBack();
};

// Ends a short list, and says how to make it longer.
class cEmptyBookMarkFriend : public ListRow {
 public:
  QZ_CREATOR(cEmptyBookMarkFriend, node, Init)
  bool Init();
};

// Asks before removing a bookmark. `onAnswer` is called for either answer.
void deleteFriendMessageBox(const BookMarkFriendInfo& record, Handler<> onAnswer = {});

}  // namespace quenza
