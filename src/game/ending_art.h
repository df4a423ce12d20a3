// The art that several parts of the game scene share.
#pragma once

namespace quenza {

// The banners that tell of a game's end: a near win, a limit that is close or reached, the last survivor.
inline constexpr auto kFinishWarningFile = "spr/GameEffectFinishWarning.vxspr";

}  // namespace quenza
