// How often frames are drawn.
#pragma once

namespace quenza {

// 50 frames a second, or 30 while the power-saving setting is on.
void applyFrameRateSetting();
// 20 frames a second, which leaves the time to a loader.
void useLoadingFrameRate();

}  // namespace quenza
