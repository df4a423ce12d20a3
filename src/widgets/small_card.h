// A character's small picture, as it stands in for a player's photo.
#pragma once

#include "render/math.h"

namespace quenza {

class CCVxSprite;

// Shows the skin if the catalogue knows it, else the card, scaled to fit the box. Null when it knows neither.
CCVxSprite* createSmallCard(int cardItemId, int skinItemId, Size box);

}  // namespace quenza
