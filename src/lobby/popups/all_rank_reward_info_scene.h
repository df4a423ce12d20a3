// One row of the table of rewards among all users.
#pragma once

#include "widgets/ui_layer_ex.h"

namespace quenza {

struct _ALLRANK_REWARD_INFO;

class cAllRankRewardInfoScene : public CCVxUILayerEx {
 public:
  QZ_CREATOR(cAllRankRewardInfoScene, node, InitAllRankRewardInfo)
  // The rows by place come first, then those by percentage. The best places have badges, unless `textOnly`.
  bool InitAllRankRewardInfo(int row, const _ALLRANK_REWARD_INFO& reward, bool textOnly);
};

}  // namespace quenza
