// The prize for last week's place among all users.
#pragma once

#include "engine/layer.h"

namespace quenza {

class cLastWeekAllRankReward : public Layer {
 public:
  QZ_NODE(cLastWeekAllRankReward)
  bool init() { return false; }  // TODO(ranks)
  void InitLastWeekAllRankReward(int /*rank*/, int /*totalUsers*/, int /*currency*/, int64_t /*amount*/,
                                 int /*firstItemId*/, int /*secondItemId*/) {}  // TODO(ranks)
};

}  // namespace quenza
