/*
 * Shows the invitation list in two tabs, of which one list exists at a time. Choosing a tab stores
 * its kind, rebuilds the rows and asks the server who is online, unless that tab asked a short
 * while ago. Details of a person arrive later through SetFriendDetail, which finds the row they
 * belong to.
 */
#include "room/waiting/room_friend_list_popup.h"

#include "lobby/popups/friend_detail.h"
#include "lobby/rank_display.h"
#include "net/net.h"
#include "social/friends/friend_info_scene.h"
#include "social/friends/friend_list_scene.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kFriendsTab = "<btn>flist_tab1";
constexpr auto kBookmarksTab = "<btn>flist_tab2";
constexpr int kListDepth = 1;
constexpr int kDetailDepth = 5;

}  // namespace

bool cRoomFriendListPopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "matchFlist", false)) return false;
  adjustUINodeToPivot();
  setCommandTarget(this, &cRoomFriendListPopup::OnCommand);
  setControlVisible(kBookmarksTab, isFeatureOn(eLOCALIZE_FUNCID::GameFriend));
  return true;
}

// The previous list is taken off the root before a new one is made, so rows of two tabs never
// overlap. If the layout has no place for the list, list_ stays null and SetFriendDetail ignores
// what arrives.
void cRoomFriendListPopup::InitRoomFriendListPopup() {
  updateTabButton();
  getUIRoot()->removeChild(list_);
  const ControlProperty* place = getControlProperty("<layer>fslot");
  list_ = place ? cFriendListScene::node() : nullptr;
  if (!list_) return;
  list_->InitFriendList(m_tabKind == tabKind::Friends ? FriendListKind::RoomFriends : FriendListKind::RoomBookmarks,
                        place->layoutRect);
  getUIRoot()->addChild(list_, kListDepth);
}

// The button of the open tab is disabled, which also tells the player which tab is open.
void cRoomFriendListPopup::updateTabButton() {
  setControlEnabled(kFriendsTab, m_tabKind != tabKind::Friends);
  setControlEnabled(kBookmarksTab, m_tabKind != tabKind::Bookmarks);
}

void cRoomFriendListPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cRoomFriendListPopup> kCommands{
      {"<btn>closeBtn", &cRoomFriendListPopup::close},
      {kFriendsTab, &cRoomFriendListPopup::showMirtoFriend},
      {kBookmarksTab, &cRoomFriendListPopup::showBookMarkFriend},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cRoomFriendListPopup::showMirtoFriend() {
  m_tabKind = tabKind::Friends;
  InitRoomFriendListPopup();
  // The rows are rebuilt on every switch, but the request is held back. Example: a return to this
  // tab 4 seconds after its request only redraws, and one after 10 seconds asks again.
  if (getFriendLoginResetTimer()) return;
  setFriendLoginResetTimer(true);
  cNet::sharedClass()->SendCS_ASK_LOGIN_FRIENDINFO();
  scheduleOnce(&cRoomFriendListPopup::friendInfoResetTimer, kHoldSeconds);
}

void cRoomFriendListPopup::showBookMarkFriend() {
  m_tabKind = tabKind::Bookmarks;
  InitRoomFriendListPopup();
  // This tab has a flag of its own, so a request just sent for the other tab does not hold this
  // one back.
  if (getBookMarkFriendLoginResetTimer()) return;
  setBookMarkFriendLoginResetTimer(true);
  cNet::sharedClass()->SendCS_ASK_LOGIN_BOOKMARK_FRIENDINFO();
  scheduleOnce(&cRoomFriendListPopup::BookMarkFriendInfoResetTimer, kHoldSeconds);
}

void cRoomFriendListPopup::SetFriendDetail(const _FRIEND_DETAIL_INFO* detail) {
  if (!list_) return;
  if (!detail) return list_->SetScrollTop(nullptr);
  // A reply about somebody without a row in the present list is dropped, as the tab may have
  // changed since the question.
  cFriendInfo* person = global().GetFriendInfo(+detail->uid);
  cFriendInfoScene* row = rowOf(person);
  if (!row) return;
  if (!hasPlayed(*detail)) return row->ShowNoPlay();

  list_->SetScrollTop(row);
  getUIRoot()->addChild(makeFriendDetail(*detail, person, FriendDetailKind::Room), kDetailDepth);
}

}  // namespace quenza
