// Last week's ranking among friends.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cLastWeekRank : public Layer {
 public:
  QZ_NODE(cLastWeekRank)
  bool init() { return false; }  // TODO(ranks)
  void InitLastWeekRank() {}     // TODO(ranks)
};

}  // namespace quenza
