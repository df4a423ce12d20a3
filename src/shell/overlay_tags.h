// Tags and depths of what the shell lays over any screen.
#pragma once

namespace quenza {

enum class OverlayTag {
  // Child of the screen itself; a game has none.
  FriendInvite = 1000,
  // Children of the screen's root.
  Options = 1001,
  BookmarkList = 1006,
  MenuButton = 1010,
  GuidePopup = 1011,
  // Child of the lobby's UI layer.
  NoticeButton = 1009,
  // Children of the screen itself. A running game clears its layers by the bits of their tags, but for negative ones:
  // what lies over any screen is not the game's to remove.
  ConnectionNotice = -1000,
  BookmarkToast = -1001,
  BusyIndicator = -1003,
  GotoShop = -1004,
  RollingNotice = -1005,
  MessageBox = -1006,  // server alerts too, so that one replaces the other
};

enum class OverlayDepth {
  Button = 1,
  Popup = 5,
  RollingNotice = 0x20000000,
  GotoShop = 0x3ffffffe,
  Invitation = 0x3fffffff,  // Over every window: it takes the touches first.
  ConnectionNotice = 0x3fffffff,
  Top = 0x40000000,
};

}  // namespace quenza
