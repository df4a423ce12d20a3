// The layouts and effects that the parts of the result screen share.
#pragma once

#include <string_view>

#include "protocol/game/result_records.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza::result_art {

inline constexpr auto kFile = "spr/pop_result.vxspr";
inline constexpr auto kExitButton = "<btn>Exit";
inline constexpr auto kVipCaptionText = "sc1009";
inline constexpr auto kVipPercentText = "sc1010";

struct Monopoly {
  const char* rowEffect;
  const char* guide;
};

// Null for an ending that is no monopoly.
const Monopoly* monopolyOf(EndKind kind);

// A layout at its own co-ordinates and without an opening animation. Null when it is missing.
CCVxPopupX* createPart(std::string_view layout);

// Null when the file is missing.
CCVxSpriteACT* playOnce(std::string_view multiScene, std::string_view file = kFile);
CCVxSpriteACT* playLooping(std::string_view multiScene, std::string_view file = kFile);

}  // namespace quenza::result_art
