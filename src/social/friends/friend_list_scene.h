// A scrolling list of friends, as the lobby, the room and the shop show it.
#pragma once

#include <vector>

#include "social/friends/friend_list_kind.h"
#include "widgets/clipping_scroll_layer.h"

namespace quenza {

class cFriendInfo;

// Those whom a list of that kind shows, from its top. Bookmarks are not friends, and give none.
std::vector<cFriendInfo*> listedFriends(FriendListKind kind);

class cFriendListScene : public Layer, public cClippingScrollLayerDelegate {
 public:
  QZ_NODE(cFriendListScene)

  // `rect` is in the space of the layer that this one is added to. An empty list says so.
  void InitFriendList(FriendListKind kind, Rect rect);
  // Brings this week's ranking up to date without scrolling. False when it lists others than before, and has to be
  // built anew.
  bool refreshRanking();
  // Holds the list still with that row at the top; null lets it scroll again.
  void SetScrollTop(Node* row);
  void scrollOnChangeVisible(Node* row, bool visible) override;

  QZ_PROPERTY(WeakRef<Node>, FriendScrollLayer);
};

}  // namespace quenza
