// The follow-up for a climb in the week's ranking of friends, from which the player can boast to the one overtaken.
#pragma once

#include "base/property.h"
#include "result/follow_ups/follow_up.h"

namespace quenza {

class cRankUp : public FollowUp {
 public:
  QZ_NODE(cRankUp)
  static cRankUp* createRankUp(int64_t score) { return node(score); }
  bool init(int64_t score);
  // Ranks count from 1.
  void SetRankUpInfo(int newRank, int oldRank);

  QZ_PROPERTY(int64_t, HighScore);  // what the boast tells

 private:
  void InitRankUp(int64_t score);
  void boast() const;
};

}  // namespace quenza
