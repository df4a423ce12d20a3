#include "room/waiting/room_friend_list_popup.h"

#include "lobby/popups/friend_detail.h"
#include "net/net.h"
#include "room/waiting/room_common.h"
#include "social/friends/friend_info_scene.h"
#include "social/friends/friend_list_scene.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kFriendsTab = "<btn>flist_tab1";
constexpr auto kBookmarksTab = "<btn>flist_tab2";
constexpr int kListDepth = 1;
constexpr int kDetailDepth = 5;

}  // namespace

bool cRoomFriendListPopup::init() {
  if (!initWithMultiSceneOfFile(kRoomLayoutFile, "matchFlist", false)) return false;
  adjustUINodeToPivot();
  setCommandTarget(this, &cRoomFriendListPopup::OnCommand);
  setControlVisible(kBookmarksTab, isFeatureOn(Feature::GameFriend));
  return true;
}

void cRoomFriendListPopup::InitRoomFriendListPopup() {
  updateTabButton();
  getUIRoot()->removeChild(list_);
  const ControlProperty* place = getControlProperty("<layer>fslot");
  list_ = place ? cFriendListScene::node() : nullptr;
  if (!list_) return;
  list_->InitFriendList(tab_ == tabKind::Friends ? FriendListKind::RoomFriends : FriendListKind::RoomBookmarks,
                        place->layoutRect);
  getUIRoot()->addChild(list_, kListDepth);
}

void cRoomFriendListPopup::updateTabButton() {
  setControlEnabled(kFriendsTab, tab_ != tabKind::Friends);
  setControlEnabled(kBookmarksTab, tab_ != tabKind::Bookmarks);
}

void cRoomFriendListPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cRoomFriendListPopup> kCommands{
      {"<btn>closeBtn", &cRoomFriendListPopup::close},
      {kFriendsTab, &cRoomFriendListPopup::showMirtoFriend},
      {kBookmarksTab, &cRoomFriendListPopup::showBookMarkFriend},
  };
  playEffect(Sound::Click);
  kCommands.dispatch(this, sender, command);
}

void cRoomFriendListPopup::showMirtoFriend() {
  tab_ = tabKind::Friends;
  InitRoomFriendListPopup();
  if (getFriendLoginResetTimer()) return;
  setFriendLoginResetTimer(true);
  cNet::sharedClass()->SendCS_ASK_LOGIN_FRIENDINFO();
  scheduleOnce(&cRoomFriendListPopup::friendInfoResetTimer, kHoldSeconds);
}

void cRoomFriendListPopup::showBookMarkFriend() {
  tab_ = tabKind::Bookmarks;
  InitRoomFriendListPopup();
  if (getBookMarkFriendLoginResetTimer()) return;
  setBookMarkFriendLoginResetTimer(true);
  cNet::sharedClass()->SendCS_ASK_LOGIN_BOOKMARK_FRIENDINFO();
  scheduleOnce(&cRoomFriendListPopup::BookMarkFriendInfoResetTimer, kHoldSeconds);
}

void cRoomFriendListPopup::SetFriendDetail(const _FRIEND_DETAIL_INFO* detail) {
  if (!list_) return;
  if (!detail) return list_->SetScrollTop(nullptr);
  cFriendInfo* person = global().GetFriendInfo(+detail->uid);
  auto* row = person ? dynamic_cast<cFriendInfoScene*>(person->getInfoScene()) : nullptr;
  if (!row) return;
  if (detail->character.cardItemId <= 0) return row->ShowNoPlay();

  list_->SetScrollTop(row);
  if (auto* popup = cFriendDetail::node()) {
    popup->InitFriendDetail(*detail, person, FriendDetailKind::Room);
    getUIRoot()->addChild(popup, kDetailDepth);
  }
}

}  // namespace quenza
