// Shows the day's free card and money.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cQuenzaItem;

class cDailyScene : public Layer {
 public:
  QZ_NODE(cDailyScene)
  bool init() { return false; }            // TODO(social)
  void SetDaily(int64_t, cQuenzaItem*) {}  // TODO(social)
};

}  // namespace quenza
