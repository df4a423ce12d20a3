/*
 * Fills a row from a friend's or a bookmark's record and keeps its buttons in step with it.
 * InitFriendInfo() stores the record and the kind of list, then passes the building work to
 * fillWith(). Most later choices depend on that kind. Buttons that rest are driven by scheduled
 * updates, which look at the remaining time and unschedule themselves once it has run out.
 */
#include "social/friends/friend_info_scene.h"

#include <algorithm>

#include "engine/actions.h"
#include "state/account_facts.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr auto kPlaceText = "in1190";
constexpr auto kDormantText = "s3322";
constexpr auto kNoScoreText = "s3265";
constexpr auto kInvitingText = "s1969";

constexpr auto kInviteButton = "<btn>invite";
constexpr auto kRowButton = "<btn>flistSlot";
constexpr auto kNoPlayMark = "<scene>listoff";
constexpr int kBusyMarkTag = 1;
constexpr float kMarkFlipSeconds = 0.15f;
constexpr float kMarkHoldSeconds = 1;

struct RowLayout {
  const char* file;
  const char* name;
  const char* nameLabel;
  const char* photo;
};

// Gives the file and control names for a kind of list, as the same part is named differently from
// layout to layout. Both rankings leave the switch and share the last return.
RowLayout layoutOf(FriendListKind kind) {
  switch (kind) {
    case FriendListKind::RoomFriends:
    case FriendListKind::RoomBookmarks: return {kLobbyPopupFile, "flistSlot", "<text>userName", "<layer>userPhoto"};
    case FriendListKind::GiftReceivers: return {kLobbyPopupFile, "gift_slot", "<text>plyer", "<layer>userPhoto"};
    case FriendListKind::AppInvitations: return {kHubFile, "invitelist", "<text>userName", "<layer>MyPhoto"};
    case FriendListKind::Ranking:
    case FriendListKind::LastWeekRanking: break;
  }
  return {kHubFile, "listbar", "<text>id", "<layer>photo"};
}

// Restarts the mark from nothing even if it is still showing. It grows for 0.15 seconds, holds for
// 1 and flattens to zero height in another 0.15, so `then` runs after about 1.3 seconds.
void flashMark(Node& mark, Action* then) {
  mark.stopAllActions();
  mark.setIsVisible(true);
  mark.setScale(0);
  mark.runAction(act::sequence(act::easeSineOut(act::scaleTo(kMarkFlipSeconds, 1)), act::delay(kMarkHoldSeconds),
                               act::easeSineOut(act::scaleTo(kMarkFlipSeconds, 1, 0)), then));
}

}  // namespace

bool isSeated(const cFriendInfo& person) {
  return std::ranges::any_of(global().players(),
                             [&](const cPlayer& player) { return player.user.loginId.view() == person.getUID(); });
}

void cFriendInfoScene::InitFriendInfo(FriendListKind kind, cFriendInfo* person) {
  friendInfo_ = person;
  // The kind comes first, since is() and the layout both read it.
  setFriendListType(kind);
  // Last week's rows hear no replies; those belong to this week's, underneath.
  if (!is(FriendListKind::LastWeekRanking)) friendInfo_->setInfoScene(this);
  // The order matters: controls must exist before they are filled, and UpdateFriendInfo() blanks
  // the invitation text that StartInvitingTime() may then set to a countdown.
  fillWith([this] {
    buildLayout();
    UpdateFriendInfo();
    StartLimitTime();
    StartInvitingTime();
    StartAppInvitingTime();
  });
}

void cFriendInfoScene::InitFriendInfo(FriendListKind kind, cBookMarkFriendInfo* bookmark) {
  bmFriendInfo_ = bookmark;
  setFriendListType(kind);
  fillWith([this] { showBookmark(); });
}

void cFriendInfoScene::buildLayout() {
  const RowLayout layout = layoutOf(getFriendListType());
  buildRow(layout.file, layout.name);
}

void cFriendInfoScene::showBookmark() {
  buildLayout();
  // Somebody online who refuses invitations is shown as offline, with both buttons disabled.
  const bool available = bmFriendInfo_->getIsOnLine() && !bmFriendInfo_->getRefuseInvite();
  setControlVisible("<scene>block", false);
  setControlVisible("<scene>userOnline", available);
  setControlVisible("<scene>userOffline", !available);
  setControlEnabled(kRowButton, available);
  setControlEnabled(kInviteButton, available);
  setTextFitted(layoutOf(getFriendListType()).nameLabel, bmFriendInfo_->getInfo().nickname.view());
  EndNoPlay();
  StartInvitingTime();
}

void cFriendInfoScene::loadPicture() {
  // The row may not have been built yet, and the photo's holder exists only once it has.
  fillNow();
  Node* holder = getControl(layoutOf(getFriendListType()).photo);
  // A picture already in place ends the call, which is what makes repeated calls harmless.
  if (!holder || getUserPicture()) return;
  if (friendInfo_) return setUserPicture(CUrlImageLayer::addTo(holder, friendInfo_->getPicture()));

  // A bookmark's picture is drawn into a node of its own, so that UserPicture has something to
  // hold and the check above works for bookmarks too.
  Node* picture = Node::node();
  picture->setContentSize(holder->getContentSize());
  addBookmarkPicture(picture, bmFriendInfo_->getInfo());
  holder->addChild(picture);
  setUserPicture(picture);
}

void cFriendInfoScene::UpdateFriendInfo() {
  setTextFitted(layoutOf(getFriendListType()).nameLabel, friendInfo_->getName());
  if (is(FriendListKind::Ranking) || is(FriendListKind::LastWeekRanking)) {
    showStanding();
    UpdateSPSend();
    setControlVisible(kInviteButton, false);
    setControlEnabled(kRowButton, is(FriendListKind::Ranking));
  } else if (is(FriendListKind::RoomFriends)) {
    UpdateLogin();
    setText("<text>inviting", "");
    setControlEnabled(kInviteButton, !friendInfo_->getHideLoginInfo());
  } else if (friendInfo_->getMessageBlocked() != 0) {
    setControlEnabled(kInviteButton, false);
    setControlEnabled("<btn>inviteBtn", false);
  }
  EndNoPlay();
}

void cFriendInfoScene::refresh() {
  // A row that has not been built is left alone, as building it will read the current values
  // anyway. For a built one, the comparison avoids redoing the texts when nothing shown has
  // changed.
  if (getUIRoot() && standing() != shown_) UpdateFriendInfo();
}

cFriendInfoScene::Standing cFriendInfoScene::standing() const {
  const cFriendInfo& person = *friendInfo_;
  const bool lastWeek = is(FriendListKind::LastWeekRanking);
  // Rank, score and the sign of having played come from last week's or this week's values,
  // according to the list. This week, an update time other than 0 counts as having played.
  return {.rank = cUtil::GetRank(person.getUID(), lastWeek),
          .name = person.getName(),
          .score = lastWeek ? person.getLastWeekScore() : person.getScore(),
          .played = lastWeek ? person.getPlayLastWeek() : person.getUpdateDateTime() != 0,
          .dormant = person.getQuiescence(),
          .refusesClovers = person.getSPBlocked(),
          .refusesMessages = person.getMessageBlocked() != 0};
}

void cFriendInfoScene::showStanding() {
  // Remembered for refresh(), which compares against it; a value shown in the row but left out of
  // Standing would not trigger an update.
  shown_ = standing();
  friendInfo_->setRank(shown_.rank);
  showRank(shown_.rank, trf(kPlaceText, shown_.rank));
  // Without a game there is no score to draw, so a text takes the place of the score layer.
  if (shown_.played) return showScore(shown_.score);
  setControlVisible("<layer>score", false);
  setControlVisible("<text>score", true);
  setText("<text>score", tr(shown_.dormant ? kDormantText : kNoScoreText));
}

void cFriendInfoScene::UpdateLogin() {
  setControlVisible("<scene>userOnline", friendInfo_->getIsLogin());
  setControlVisible("<scene>userOffline", !friendInfo_->getIsLogin());
  setControlVisible("<scene>block", friendInfo_->getHideLoginInfo());
  setControlEnabled(kInviteButton, !isSeated(*friendInfo_));
}

// Dormant friends have a send button of their own, so code that shows or enables the button must
// ask here for the right one.
std::string_view cFriendInfoScene::sendButton() const {
  return friendInfo_->getQuiescence() ? "<btn>sendBtn2" : "<btn>send";
}

void cFriendInfoScene::UpdateSPSend() {
  const bool offered = is(FriendListKind::Ranking) && hasSocialPoints();
  const bool refused = friendInfo_->getSPBlocked() || friendInfo_->getMessageBlocked() != 0;
  // Everything is hidden first because the friend may have turned dormant or active since the last
  // call, which changes the button in use. Then either the refusal mark or one button appears, or
  // neither.
  setControlsVisible({"<scene>connect", "<btn>send", "<btn>sendBtn2"}, false);
  setControlVisible("<scene>sendOff", offered && refused);
  setControlVisible(sendButton(), offered && !refused && friendInfo_->getIsFriend());
}

void cFriendInfoScene::StartLimitTime() {
  if (is(FriendListKind::Ranking) && friendInfo_->getIsFriend()) schedule(&cFriendInfoScene::updateLimitTime);
}

void cFriendInfoScene::updateLimitTime() {
  const cSendSocialPointInfo* sent = global().GetSendSocialPointInfoByReceiveSNSUid(friendInfo_->getUserUID());
  // The button rests while the server's time is below nextSendTime. With nextSendTime at 500, it
  // rests at 499 and is free at 500.
  const bool resting = sent && global().getServerTime() < sent->getInfo().nextSendTime;
  setControlEnabled(sendButton(), !resting);
  if (resting) return;
  // The record has served its purpose once the rest is over. The key is read from it before it
  // goes, and `sent` must not be used afterwards.
  if (sent) global().RemoveSendSocialPointInfo(sent->getInfo().key);
  unschedule(&cFriendInfoScene::updateLimitTime);
}

float cFriendInfoScene::secondsUntilNextInvitation() const {
  // Bookmarks are tested first, as a bookmark's row has no friendInfo_ to ask. Kinds that have no
  // room invitations give 0, which means no rest.
  if (bmFriendInfo_) return bmFriendInfo_->getUpdateInvitingTime();
  return is(FriendListKind::RoomFriends) && friendInfo_->getIsFriend() ? friendInfo_->getUpdateInvitingTime() : 0;
}

void cFriendInfoScene::StartInvitingTime() {
  if (secondsUntilNextInvitation() <= 0) return;
  schedule(&cFriendInfoScene::updateInvitingTime);
  // Updates at once, so the countdown replaces the button without waiting for the first tick.
  updateInvitingTime();
}

void cFriendInfoScene::updateInvitingTime() {
  // The fraction is dropped: 9.7 seconds left shows 9, and 0.6 gives 0, which already brings the
  // button back.
  const int seconds = static_cast<int>(secondsUntilNextInvitation());
  setText("<text>inviting", formatText("%s %d", tr(kInvitingText), seconds));
  setControlVisible("<text>inviting", seconds > 0);
  setControlsVisible({kInviteButton, "<text>btn"}, seconds <= 0);
  if (seconds <= 0) unschedule(&cFriendInfoScene::updateInvitingTime);
}

void cFriendInfoScene::StartAppInvitingTime() {
  // Only the button's state shows this rest, so unlike a room invitation it has no countdown text.
  if (!is(FriendListKind::AppInvitations) || friendInfo_->getUpdateAppInvitingTime() <= 0) return;
  setControlEnabled(kInviteButton, false);
  schedule(&cFriendInfoScene::updateAppInvitingTime);
}

void cFriendInfoScene::updateAppInvitingTime() {
  if (friendInfo_->getUpdateAppInvitingTime() > 0) return;
  setControlEnabled(kInviteButton, true);
  unschedule(&cFriendInfoScene::updateAppInvitingTime);
}

void cFriendInfoScene::ShowNoPlay() {
  setIsShowNoPlay(true);
  // The mark hides itself through EndNoPlay() when its animation ends; UpdateFriendInfo() may hide
  // it earlier.
  if (Node* mark = getControl(kNoPlayMark)) flashMark(*mark, act::call(this, &cFriendInfoScene::EndNoPlay));
}

void cFriendInfoScene::EndNoPlay() {
  setIsShowNoPlay(false);
  setControlVisible(kNoPlayMark, false);
}

void cFriendInfoScene::ShowInviteBusy() {
  // Removes a mark left from an earlier tap, so that there is one at a time and its animation
  // starts afresh.
  EndInviteBusy();
  auto* mark = CCVxSprite::spriteMultiSceneWithFile(kLobbyPopupFile, "flistSlot_d");
  if (!mark) return;
  mark->aniMakeContentToCenter();
  mark->setPosition(contentRect().center());
  addChild(mark, 1, kBusyMarkTag);
  flashMark(*mark, act::call(this, &cFriendInfoScene::EndInviteBusy));
}

void cFriendInfoScene::EndInviteBusy() { removeChildByTag(kBusyMarkTag); }

}  // namespace quenza
