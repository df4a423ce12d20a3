// What the buttons of a friend's row do.
#include "lobby/lobby_scene.h"
#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "social/friends/friend_info_scene.h"
#include "social/shop/shop_scene.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr float kInvitationRestSeconds = 10;

}  // namespace

// Both clover buttons share one handler. The table binds the message to send and the popup to wait
// for, so the handler need not know which button was tapped.
void cFriendInfoScene::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cFriendInfoScene> kCommands{
      {"<btn>send", &cFriendInfoScene::sendClover, FriendMessage::Clover, AwaitedPopup::CloverMessage},
      {"<btn>sendBtn2", &cFriendInfoScene::sendClover, FriendMessage::CloverToDormant,
       AwaitedPopup::CloverToDormantMessage},
      {"<btn>flistSlot", &cFriendInfoScene::askDetail},
      {"<btn>invite", &cFriendInfoScene::invite},
      {"<btn>inviteBtn", &cFriendInfoScene::chooseForGift},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cFriendInfoScene::sendClover(FriendMessage message, AwaitedPopup awaited) {
  if (!is(FriendListKind::Ranking)) return;
  // Without a positive id there is no account to address, so the row flashes its mark instead.
  if (friendInfo_->getDBConnectID() <= 0) return ShowNoPlay();
  const cSendSocialPointInfo* sent = global().GetSendSocialPointInfoByReceiveSNSUid(friendInfo_->getUserUID());
  // Applies the same limit as updateLimitTime(), since the button may not have been updated yet:
  // sending is allowed from the moment nextSendTime is reached.
  if (!sent || sent->getInfo().nextSendTime <= global().getServerTime()) offerMessage(message, awaited);
}

// The box names the gift points to be earned, so it has to wait for an event's values.
void cFriendInfoScene::offerMessage(FriendMessage message, AwaitedPopup awaited) {
  if (!lacksOptionOverrides()) {
    cMessageBox::ShowMirtoSendMessageBox(message, friendInfo_->getUID());
    return;
  }
  // The values are requested, and the lobby is told which box to open and for whom once they
  // arrive. Without a lobby scene, only the request goes out.
  cNet::sharedClass()->SendCS_CHAGE_OPTIONDATA();
  if (cLobbyScene* lobby = lobbyScene()) {
    lobby->setWillShowSPointTag(awaited);
    lobby->setWillShowFriendUid(friendInfo_->getUID());
  }
}

void cFriendInfoScene::askDetail() {
  if (!is(FriendListKind::Ranking)) return;
  if (friendInfo_->getDBConnectID() <= 0) return ShowNoPlay();
  cNet::sharedClass()->SendCS_ASK_FRIEND_INFO(friendInfo_->getDBConnectID(), friendInfo_->getUserUID());
}

// What the one button does depends on the list. App invitations go through the message box; in a
// room, the server invites those who are online, while a friend who is not logged in is offered a
// message instead.
void cFriendInfoScene::invite() {
  if (is(FriendListKind::AppInvitations)) {
    offerMessage(FriendMessage::AppInvitation, AwaitedPopup::AppInvitationMessage);
  } else if (is(FriendListKind::RoomBookmarks)) {
    if (bmFriendInfo_->getIsOnLine()) inviteToRoom(bmFriendInfo_->getInfo().uid, eInviteType::Bookmark);
  } else if (is(FriendListKind::RoomFriends)) {
    if (friendInfo_->getIsLogin()) return inviteToRoom(friendInfo_->getUserUID(), eInviteType::Friend);
    cMessageBox::ShowMirtoSendMessageBox(FriendMessage::RoomInvitation, friendInfo_->getUID());
  }
}

void cFriendInfoScene::inviteToRoom(int64_t uid, eInviteType kind) {
  if (uid < 0) return;
  // Needs a current room, whose number goes with the invitation.
  cNet::sharedClass()->SendCS_INVITE_FRIEND(uid, global().getRoomInfo()->number, kind);
  // Somebody may be both a friend and a bookmark, and rests on both tabs.
  if (cFriendInfo* person = global().GetFriendInfo(uid)) person->setUpdateInvitingTime(kInvitationRestSeconds);
  if (auto* bookmark = global().getBookMarkFriendInfo(uid)) bookmark->setUpdateInvitingTime(kInvitationRestSeconds);
  // Has to come after the rest is set on the records, because it returns at once when no time is
  // left.
  StartInvitingTime();
}

void cFriendInfoScene::chooseForGift() {
  // Gift rows only report the choice to the shop scene; without that scene a tap does nothing more
  // than click.
  auto* shop = sceneManager().find<cShopScene>(SCENE::Shop);
  if (shop && is(FriendListKind::GiftReceivers)) shop->SelectGiftFriend(friendInfo_->getUID());
}

}  // namespace quenza
