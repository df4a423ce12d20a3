// Who is asked about a touch before the menus and layouts, which share kMenuTouchPriority. The lowest is asked first;
// among equals, the layer that registered last.
#pragma once

#include "engine/layer.h"

namespace quenza::touch_priority {

inline constexpr int kBlockedUser = -139;
inline constexpr int kMessageBox = -138;
inline constexpr int kDisconnectPopup = -138;  // either may lie over the other
inline constexpr int kTouchToStart = -136;
inline constexpr int kInvitation = -135;
inline constexpr int kCoachSkipQuestion = -134;
inline constexpr int kNoticePopup = -133;
inline constexpr int kCoachSkip = -132;
inline constexpr int kEventPopup = -132;
inline constexpr int kLastWeekRank = -131;
inline constexpr int kCoach = -130;
inline constexpr int kGuide = -130;
inline constexpr int kHelpButton = -130;
inline constexpr int kRankReward = -130;
inline constexpr int kAboveMenus = kMenuTouchPriority - 1;

}  // namespace quenza::touch_priority
