// The layouts and effects that the parts of the result screen share, with each other and with the side games.
#pragma once

#include <string_view>

#include "protocol/game/result_records.h"
#include "state/sprite_files.h"
#include "widgets/popup_x.h"
#include "widgets/sprite_act.h"

namespace quenza::result_art {

inline constexpr auto kExitButton = "<btn>Exit";
inline constexpr auto kVipCaptionText = "sc1009";
inline constexpr auto kVipPercentText = "sc1010";
inline constexpr Color3 kShade{100, 100, 100};
inline constexpr float kBoardTintSeconds = 0.4f;

struct Monopoly {
  const char* rowEffect;
  const char* guide;
};

// Null for an ending that is no monopoly.
const Monopoly* monopolyOf(EndKind kind);

// A layout at its own co-ordinates and without an opening animation. Null when it is missing.
CCVxPopupX* createPart(std::string_view layout);

// Null when the file is missing.
CCVxSpriteACT* playOnce(std::string_view multiScene, std::string_view file = kResultFile);
CCVxSpriteACT* playLooping(std::string_view multiScene, std::string_view file = kResultFile);

// Tints the board and the players' panels, `delay` seconds from now.
void tintGame(Color3 colour, float panelSeconds, float delay = 0);

// A layer swells a little beyond its size on its way in, and on its way out, after which it is hidden.
Action* popIn();
Action* popOut();

}  // namespace quenza::result_art
