// The pages that introduce the lobby to a newcomer.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cLobbyExplanation : public Layer {
 public:
  QZ_NODE(cLobbyExplanation)
  bool init() { return false; }               // TODO(ranks)
  void InitLobbyExplanation(int /*page*/) {}  // TODO(ranks)
};

}  // namespace quenza
