/*
 * Puts a second layout from the same file into the popup's info area as its one row.
 */
#include "social/bookmarks/book_mark_friend_tip_popup.h"

#include "social/bookmarks/book_mark_friend_list_popup.h"
#include "social/people_list.h"
#include "state/sound_manager.h"

namespace quenza {

bool cBookMarkFriendTipPopup::init() {
  if (!initWithMultiSceneOfFile(kBookmarkFile, "Flist_ipop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cBookMarkFriendTipPopup::OnCommand);
  // A page that cannot be loaded leaves the popup open without it; init() fails just for the
  // frame.
  if (auto* page = CCVxUILayerEx::simpleUI(kBookmarkFile, "Flist_ipop_in")) {
    page->setContentSize(page->getLayoutBounds().size);
    setControlChild("<layer>info", createRowList({page}, {{}, getControlSize("<layer>info")}, 0), kListTag);
  }
  return true;
}

void cBookMarkFriendTipPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>close") closePopup();
}

}  // namespace quenza
