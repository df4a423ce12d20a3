// Tells the player of a new bookmark. News that comes while a board loads is held until the loading is over.
#pragma once

#include <string_view>

namespace quenza {

// The values of cGlobal::getAddFriendAlertIndex().
enum class BookmarkNews { None = 0, Mutual = 1, AddedMe = 2, Added = 3 };

void announceBookmarkNews(BookmarkNews news, std::string_view name);
void announceHeldBookmarkNews();
void forgetHeldBookmarkNews();

}  // namespace quenza
