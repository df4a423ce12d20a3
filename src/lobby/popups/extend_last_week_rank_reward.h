// The prizes for last week's place among friends and for the games played.
#pragma once

#include "widgets/plain_popup.h"

namespace quenza {

struct RESULT_REWARD_INFO;

class cExtendLastWeekRankReward : public AcknowledgedPopup {
 public:
  QZ_NODE(cExtendLastWeekRankReward)
  void InitExtendLastWeekRankReward(const RESULT_REWARD_INFO& reward);

 private:
  void showIcon(std::string_view layer, std::string_view icon);
  void showPlayReward(const RESULT_REWARD_INFO& reward);
};

}  // namespace quenza
