// The bars of "spr/gauge.vxspr". Each is a multi-scene that grows to the width of its "<bound>" as it plays, and is
// scrubbed to fill a share of the "<layer>" control that holds it.
#pragma once

#include <string_view>

#include "ui/sprite.h"

namespace quenza {

// The holder's gauge with that tag, made empty from `bar` if there is none yet. Null without a holder.
CCVxSprite* gaugeIn(Node* holder, std::string_view bar, Tag tag = 0, int zOrder = 0);

// Shows that gauge and moves it to `ratio` of the holder's width.
void showGauge(Node* holder, std::string_view bar, float ratio, Tag tag = 0, int zOrder = 0);

// The progress at which the gauge fills `ratio` of the holder's width.
float gaugeProgress(const Node& holder, const CCVxSprite& gauge, float ratio);

}  // namespace quenza
