// Last week's ranking among friends. Opening it claims the week's reward.
#pragma once

#include "widgets/plain_popup.h"

namespace quenza {

class cLastWeekRank : public AcknowledgedPopup {
 public:
  QZ_NODE(cLastWeekRank)
  void InitLastWeekRank();

 private:
  void addMyRow();
  void upadteMyRank();

  WeakRef<CCVxUILayerEx> myRow_;
};

}  // namespace quenza
