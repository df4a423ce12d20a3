// Explains the weekly ranking rewards.
#pragma once

#include "engine/layer.h"

namespace quenza {

enum class RankListType;

class cLobbyEvent : public Layer {
 public:
  QZ_NODE(cLobbyEvent)
  bool init() { return false; }         // TODO(ranks)
  void InitLobbyEvent(RankListType) {}  // TODO(ranks)
};

}  // namespace quenza
