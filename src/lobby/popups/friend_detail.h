// A player's card, record and greeting.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cFriendInfo;
struct _FRIEND_DETAIL_INFO;

enum class FriendDetailKind { FriendRanking = 0, AllRanking = 3 };

class cFriendDetail : public Layer {
 public:
  QZ_NODE(cFriendDetail)
  bool init() { return false; }                                                         // TODO(ranks)
  void InitFriendDetail() {}                                                            // TODO(ranks)
  void InitFriendDetail(const _FRIEND_DETAIL_INFO&, cFriendInfo*, FriendDetailKind) {}  // TODO(ranks)
};

}  // namespace quenza
