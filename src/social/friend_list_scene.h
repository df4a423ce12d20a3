// A scrolling list of friends.
#pragma once

#include "engine/layer.h"

namespace quenza {

enum class FriendListKind { Ranking = 1, LastWeekRanking = 4 };

class cFriendListScene : public Layer {
 public:
  QZ_NODE(cFriendListScene)
  bool init() { return false; }                 // TODO(social)
  void InitFriendList(FriendListKind, Rect) {}  // TODO(social)
  void SetScrollTop(Node*) {}                   // TODO(social)
};

}  // namespace quenza
