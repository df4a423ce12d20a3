/*
 * Sets the director's interval in seconds, so 1.0 / 50 means 0.02; the last call wins, so a
 * loader's rate lasts until applyFrameRateSetting runs.
 */
#include "shell/frame_rate.h"

#include "engine/director.h"
#include "state/option.h"

namespace quenza {

void applyFrameRateSetting() {
  Director::shared().setAnimationInterval(userOptions().getSleepMode() ? 1.0 / 30 : 1.0 / 50);
}

void useLoadingFrameRate() { Director::shared().setAnimationInterval(1.0 / 20); }

}  // namespace quenza
