// The prize for last week's place among all users.
#pragma once

#include "widgets/plain_popup.h"

namespace quenza {

class cLastWeekAllRankReward : public AcknowledgedPopup {
 public:
  QZ_NODE(cLastWeekAllRankReward)
  // The items are not shown.
  void InitLastWeekAllRankReward(int rank, int totalUsers, int currency, int64_t amount, int firstItemId,
                                 int secondItemId);
};

}  // namespace quenza
