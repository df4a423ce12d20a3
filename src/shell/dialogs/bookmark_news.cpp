/*
 * Shows news of a bookmark at once, or parks it in cGlobal while the current scene is
 * InGameLoading. announceHeldBookmarkNews shows the parked news afterwards. There is one slot, so
 * later news replaces news that is still held.
 */
#include "shell/dialogs/bookmark_news.h"

#include "shell/dialogs/notice_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kAddedText = "s2916";
constexpr auto kAddedMeText = "s2917";
constexpr auto kMutualText = "s3104";

void hold(BookmarkNews news, std::string_view name) {
  global().setAddFriendAlertIndex(static_cast<int>(news));
  global().setAddFriendNickName(std::string(name));
}

void show(BookmarkNews news, std::string_view name) {
  // None marks the empty slot, so announcing with nothing held shows no box.
  if (news == BookmarkNews::None) return;
  const char* text = news == BookmarkNews::Mutual  ? kMutualText
                     : news == BookmarkNews::Added ? kAddedText
                                                   : kAddedMeText;
  cBookMarkNoticeBox::ShowNoticeBox(trf(text, name, myUser().nickname.view()));
}

}  // namespace

void announceBookmarkNews(BookmarkNews news, std::string_view name) {
  currentSceneId() == SCENE::InGameLoading ? hold(news, name) : show(news, name);
}

void announceHeldBookmarkNews() {
  show(BookmarkNews{global().getAddFriendAlertIndex()}, global().getAddFriendNickName());
  // Empties the slot, or the next call would show the same news again.
  forgetHeldBookmarkNews();
}

void forgetHeldBookmarkNews() { hold(BookmarkNews::None, {}); }

}  // namespace quenza
