// The prize for last week's place among friends.
#pragma once

#include "engine/layer.h"

namespace quenza {

struct RESULT_REWARD_INFO;

class cExtendLastWeekRankReward : public Layer {
 public:
  QZ_NODE(cExtendLastWeekRankReward)
  bool init() { return false; }                                    // TODO(ranks)
  void InitExtendLastWeekRankReward(const RESULT_REWARD_INFO&) {}  // TODO(ranks)
};

}  // namespace quenza
