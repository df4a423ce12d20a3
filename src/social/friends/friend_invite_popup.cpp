/*
 * Slides banners about a friend's room invitation in and out over the screen. InvitationBanner
 * loads the layout, shows the inviter and moves, while the two popups add the answer buttons or a
 * time limit. cFriendInvitePopup copies the invitation when it is filled and puts it back into the
 * global state when answered, so the answer concerns the inviter on display even if another
 * invitation has arrived meanwhile.
 */
#include "social/friends/friend_invite_popup.h"

#include "engine/actions.h"
#include "net/net.h"
#include "shell/scene_manager.h"
#include "social/people_list.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"
#include "widgets/touch_priority.h"
#include "widgets/url_image_layer.h"

namespace quenza {
namespace {

constexpr float kSlideSeconds = 0.4f;
constexpr float kSlidePeriod = 0.4f;
constexpr float kNoticeSeconds = 3;

Action* slideTo(Vec2 position) { return act::easeElasticOut(act::moveTo(kSlideSeconds, position), kSlidePeriod); }

const cFriendInfo* invitingFriend() { return global().GetFriendInfo(global().getFriendInviteUID()); }

}  // namespace

bool InvitationBanner::initBanner(std::string_view layout, int touchPriority) {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, layout, false)) return false;
  adjustUINodeToPivot();
  changeTouchPriority(touchPriority);
  // The banner makes its entrance by slideIn() instead.
  skipOpenAction();
  return true;
}

void InvitationBanner::showInviter(std::string_view nameLabel, const cFriendInfo* person) {
  Node* photo = getControl("<layer>userPhoto");
  // A banner can be filled again, and the old photo would otherwise stay under the new one.
  if (photo) photo->removeAllChildren();
  // A friend's record is preferred; failing that, the inviter is looked up among the bookmarks. If
  // neither is found, the photo stays empty and the label is left as it was.
  if (person) {
    CUrlImageLayer::addTo(photo, person->getPicture());
    setTextFitted(nameLabel, person->getName());
  } else if (const auto* bookmark = global().getBookMarkFriendInfo(global().getFriendInviteUID())) {
    addCardPicture(photo, bookmark->getInfo());
    setTextFitted(nameLabel, bookmark->getInfo().nickname.view());
  }
}

void InvitationBanner::slideIn(Action* then) {
  setPosition(hiddenPosition());
  runAction(act::sequence(slideTo({}), then));
}

void InvitationBanner::slideOut() {
  // Drops an unfinished slide or a pending wait, which would otherwise go on moving or closing the
  // banner during the way out. The UI is destroyed only when the slide has ended.
  stopAllActions();
  runAction(act::sequence(slideTo(hiddenPosition()), act::call(this, &InvitationBanner::destroyUI)));
}

bool cFriendInvitePopup::init() {
  setCommandTarget(this, &cFriendInvitePopup::OnCommand);
  if (!initBanner("matchInvite", touch_priority::kInvitation)) return false;
  // It comes down at any moment, over whatever the player is about to tap.
  for (const char* answer : {"<btn>okBtn", "<btn>closeBtn"}) setControlCosts(answer);
  return true;
}

void cFriendInvitePopup::InitFriendInvite(bool slide) {
  // Copies just the InvitationProperties part of the global state.
  invitation_ = global();
  showInviter("<text>popInfor_2", invitingFriend());
  if (slide) slideIn();
}

void cFriendInvitePopup::CloseFriendInvite() {
  // Taps are cut off before the slide begins, so an invitation cannot be answered twice while the
  // banner is leaving.
  enableUI(false);
  if (getParent()) slideOut();
}

void cFriendInvitePopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cFriendInvitePopup> kCommands{
      {"<btn>okBtn", &cFriendInvitePopup::answer, true},
      {"<btn>closeBtn", &cFriendInvitePopup::answer, false},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cFriendInvitePopup::answer(bool accepted) {
  // Accepting takes this popup off the screen.
  const RefPtr<Node> keepAlive = this;
  // Must come before the calls below, so that they find the invitation this popup showed and not a
  // later one.
  static_cast<InvitationProperties&>(global()) = invitation_;
  global().setReserveFriendInvitePopup(false);
  if (accepted) {
    sceneManager().BuildFriendInvite(false);
    cNet::sharedClass()->InviteFriendReq();
  } else {
    cNet::sharedClass()->SendCS_RESPONSE_INVITE(invitation_.getFriendInviteUID(), InviteAnswer::Declined);
  }
  CloseFriendInvite();
}

bool cFriendInviteFailedPopup::init() { return initBanner("matchFaild", touch_priority::kAboveMenus); }

void cFriendInviteFailedPopup::InitFriendInviteFailed() { showBriefly(invitingFriend()); }

// The wait starts once the slide of 0.4 seconds is over, so the notice begins to leave after about
// 3.4 seconds.
void cFriendInviteFailedPopup::showBriefly(const cFriendInfo* person) {
  showInviter("<text>popInfor_3", person);
  slideIn(
      act::sequence(act::delay(kNoticeSeconds), act::call(this, &cFriendInviteFailedPopup::CloseFriendInviteFailed)));
}

}  // namespace quenza
