// One thing to show from a sprite file: a multi-scene, a scene or a sheet, frozen at one moment.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "render/spr_ani.h"

namespace quenza::gallery {

struct Exhibit {
  std::string caption;
  Rect bounds;
  std::function<void()> draw;
};

struct Selection {
  std::string pattern = "*";  // of names, as a shell has them; a number matches too
  bool multiScenes = true;
  bool scenes = false;
  bool sheets = false;
  std::vector<unsigned> times;  // one exhibit for each; without any, a moment at which there is something to see
  bool boxes = false;           // outline the rectangles of script tracks
};

// The exhibits refer to `animation`.
std::vector<Exhibit> collectExhibits(const VxXSprAni& animation, const Selection& selection);

}  // namespace quenza::gallery
