// The lists of the player's bookmarks and of those who bookmarked the player, and the news of both.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

struct BookMarkFriendInfo;

// Of the box with which cUtil::requestionBookMarking asks, under the current screen.
inline constexpr int kBookmarkQuestionTag = 1501;

class cBookMarkFriendListPopup : public CCVxPopupEx {
 public:
  static void procRegisteredSomeone(std::string_view /*name*/) {}                // TODO(social)
  static void ImRegistered(std::string_view /*name*/) {}                         // TODO(social)
  static void procEachRegistered(std::string_view /*name*/, int64_t /*uid*/) {}  // TODO(social)
  static void procUpdateBookMarkInfo(const BookMarkFriendInfo&) {}               // TODO(social)
};

}  // namespace quenza
