// The player's bookmarks and those who bookmarked the player, on two tabs; and the news of changes to either.
#pragma once

#include <string_view>
#include <vector>

#include "widgets/popup_ex.h"

namespace quenza {

struct BookMarkFriendInfo;

inline constexpr auto kBookmarkFile = "spr/lobby_bookmark.vxspr";
inline constexpr int kMaxAddedMe = 60;
// Of the box with which cUtil::requestionBookMarking asks, under the current screen.
inline constexpr int kBookmarkQuestionTag = 1501;

enum class BookmarkTab { Current = 0, Mine = 1, AddedMe = 2 };

// Tells the player that no further bookmark can be made.
void showBookmarksFull();

class cBookMarkFriendListPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cBookMarkFriendListPopup, create, init)
  bool init();

  void showBookMarkList(BookmarkTab tab);
  // Opens the head-to-head record below that row.
  void showRecord(Node* row, const BookMarkFriendInfo& bookmark);
  // Holds the list still with that row at the top; null lets it scroll again.
  void setScrollTop(Node* row);
  void OnCommand(Node* sender, const std::string& command);
  QZ_PROPERTY(BookmarkTab, tabKind, BookmarkTab::Current);

  // Somebody bookmarked the player; the player bookmarked somebody; and both have now.
  static void procRegisteredSomeone(std::string_view name);
  static void ImRegistered(std::string_view name);
  static void procEachRegistered(std::string_view name, int64_t uid);
  static void procUpdateBookMarkInfo(const BookMarkFriendInfo& record);

 private:
  enum class Child { Tip = 1, Record = 2 };

  // Mutual bookmarks first, and within a state the newest.
  static std::vector<BookMarkFriendInfo> sortBookMarkList(BookmarkTab tab);
  void showMyBookMarkList();
  void showAddMeBookMarkList();
  void showRows(const std::vector<Node*>& rows, size_t count, int limit);
  void updateTabButton(BookmarkTab tab);
  void showTip();
};

}  // namespace quenza
