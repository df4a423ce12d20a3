// The follow-up that offers to buy back the weekly score which the lost game cost.
#pragma once

#include "result/follow_ups/follow_up.h"

namespace quenza {

class cDefenceRP : public FollowUp {
 public:
  QZ_NODE(cDefenceRP)
  static cDefenceRP* createDefenceRP(int64_t pointsLost) { return node(pointsLost); }
  bool init(int64_t pointsLost);

 private:
  void InitDefenceRP(int64_t pointsLost);
  void buyShield() const;
};

}  // namespace quenza
