// Fills what a surface has beside a smaller picture by continuing the picture's outermost lines of pixels.
#pragma once

#include "render/math.h"

namespace quenza {

// `picture` is in pixels from the surface's lower left. GL has to be set up for drawing in the surface's pixels.
void extendEdges(const Rect& picture, Size surface);

}  // namespace quenza
