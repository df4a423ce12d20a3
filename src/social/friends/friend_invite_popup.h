// The banners that drop from the top of the screen when somebody invites the player into their room: the question,
// and the notice that the player was too busy to come. Both tell of the invitation that cGlobal holds as they open.
#pragma once

#include "state/global_properties.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cFriendInfo;

class InvitationBanner : public CCVxPopupEx {
 protected:
  bool initBanner(std::string_view layout, int touchPriority);
  // Shows the inviter as a platform friend, or else as a bookmark.
  void showInviter(std::string_view nameLabel, const cFriendInfo* person);
  void slideIn(Action* then = nullptr);
  void slideOut();

 private:
  Vec2 hiddenPosition() const { return {0, getControlSize("<scene>bg").height}; }
};

class cFriendInvitePopup : public InvitationBanner {
 public:
  QZ_NODE(cFriendInvitePopup)
  bool init();

  void InitFriendInvite(bool slide);
  void CloseFriendInvite();
  void OnCommand(Node* sender, const std::string& command);

 private:
  void answer(bool accepted);

  // Another may have come since, through the chat app.
  InvitationProperties invitation_;
};

class cFriendInviteFailedPopup : public InvitationBanner {
 public:
  QZ_NODE(cFriendInviteFailedPopup)
  bool init();

  void InitFriendInviteFailed();
  void InitBookMarkFriendInviteFailed() { showBriefly(nullptr); }
  void CloseFriendInviteFailed() { slideOut(); }

 private:
  void showBriefly(const cFriendInfo* person);
};

}  // namespace quenza
