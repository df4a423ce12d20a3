/*
 * Writes a small sliding model to disk, shows it on the stage and checks at several moments that
 * it is drawn where the application's clock says.
 */
#include "ui/model.h"

#include "base/clock.h"
#include "base/files.h"
#include "tests/support/stage.h"

namespace quenza {
namespace {

using ModelNodeTest = Stage;

TEST_F(ModelNodeTest, ItsFrameRangeLoopsWithTheApplicationsClock) {
  // A triangle about 30 wide, which goes 400 to the right in every second.
  ASSERT_TRUE(writeFileAtomically(home.path() + "slider.ASE", R"({"version": 1,
      "ticksPerFrame": 100, "frameRate": 10, "firstFrame": 5, "lastFrame": 15,
      "keys": [{"frame": 5}, {"frame": 15, "position": [400, 0, 0]}],
      "positions": [-15, -10, 0, 15, -10, 0, 0, 20, 0], "normals": [0, 0, 1, 0, 0, 1, 0, 0, 1],
      "colors": [255, 0, 0, 255, 255, 0, 0, 255, 255, 0, 0, 255], "indices": [0, 1, 2]})"));
  add(CCVxModel::modelWithFile(home.path() + "slider.ASE"))->setPosition(100, 100);
  // The first and last look are 1020 ms apart, longer than one round of 1000 ms, so the jump back
  // to the start is covered.
  for (int look = 0; look < 4; ++look) {
    sleep(340);
    const float x = 100 + 0.4f * static_cast<float>(vxAppTimeTick() % 1000);
    EXPECT_EQ(pixelAt({x, 100}).r, 255) << x;
    // The triangle reaches 15 to each side, so 30 to the left must be empty.
    EXPECT_EQ(pixelAt({x - 30, 100}).r, 0) << x;
  }
}

}  // namespace
}  // namespace quenza
