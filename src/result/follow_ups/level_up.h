// The follow-up for a new level, with the reward that the game scene's score result names.
#pragma once

#include "base/property.h"
#include "result/follow_ups/follow_up.h"

namespace quenza {

class cLevelUp : public FollowUp {
 public:
  QZ_NODE(cLevelUp)
  static cLevelUp* createLevelUp() { return node(); }
  bool init();
  void SetLevelUpRewardInfo(int newLevel, int oldLevel);

  QZ_PROPERTY(int, OldLevel);
  QZ_PROPERTY(int, CurLevel);

 private:
  void InitLevelUp(bool rewardIsAmount);
};

}  // namespace quenza
