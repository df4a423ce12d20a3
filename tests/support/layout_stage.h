// A stage for tests of layouts. They write their own multi-scenes over a few plain scenes of known size.
#pragma once

#include <string>
#include <vector>

#include "tests/support/stage.h"

namespace quenza {

class LayoutStage : public Stage {
 protected:
  static constexpr auto kFile = "spr/test.vxspr";
  static constexpr VxColorB kRed{255, 0, 0, 255};
  static constexpr VxColorB kGreen{0, 255, 0, 255};
  static constexpr VxColorB kBlue{0, 0, 255, 255};
  static constexpr VxColorB kNothing{0, 0, 0, 255};

  // All play for 200 ms and are centred on their origin, but for the glyph.
  enum TestScene {
    kPanel,    // white, 200 x 100
    kPlain,    // red, 60 x 40
    kOk,       // red, 60 x 40, with a green "ok_s" and a blue "ok_d"
    kGlowing,  // white, 200 x 100, with a "<bound>" layer of 20 x 20
    kGlyph,    // red, 10 x 20, from its origin
  };

  // Tracks as JSON. `more` holds further members, each with a leading comma.
  static std::string sceneTrack(std::string_view name, TestScene scene, Vec2 position, std::string_view more = {});
  static std::string scriptTrack(std::string_view name, std::string_view text, const Rect& rect);

  // Writes a file whose only multi-scene, "main", has these tracks and plays for 400 ms.
  void writeLayout(const std::vector<std::string>& tracks, const std::string& file = kFile);
};

}  // namespace quenza
