// What a way of earning gift points is worth under the present options.
#pragma once

#include "rules/game_limits.h"
#include "rules/gift_point_way.h"
#include "state/global.h"

namespace quenza {

inline bool earnsGiftPoints(GiftPointWay way) { return global().CheckSPointExpEnable(static_cast<int>(way)); }
inline int giftPointsFor(GiftPointWay way) { return global().limits().SEND_SPOINT_EXP[static_cast<size_t>(way)]; }

}  // namespace quenza
