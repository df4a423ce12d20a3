// The ranking of all users, which grows by pages as it is scrolled.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cLobbyScene;

class cAllRankListScene : public Layer {
 public:
  QZ_NODE(cAllRankListScene)
  bool init() { return false; }                // TODO(social)
  void InitAllRankList(cLobbyScene*, Rect) {}  // TODO(social)
  void UpdateList(bool /*up*/) {}              // TODO(social)
  void SetScrollTop(Node*) {}                  // TODO(social)
  void SetScrollMiddle(Node*) {}               // TODO(social)
};

}  // namespace quenza
