// The follow-up for a new best weekly score.
#pragma once

#include "result/follow_ups/follow_up.h"

namespace quenza {

class cRecordBreaking : public FollowUp {
 public:
  QZ_NODE(cRecordBreaking)
  static cRecordBreaking* createRecordBreaking() { return node(); }
  bool init();
  void SetRecordBreakingInfo(int64_t newScore, int64_t oldBest);

 private:
  void InitRecordBreaking();
  void updateOkBtn();
};

}  // namespace quenza
