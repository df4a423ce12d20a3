/*
 * Draws small scenes through the shared Renderer onto a canvas and checks pixels, bounding boxes
 * and the number of draw calls. Textures made from files are read when needed and dropped again by
 * Texture::trim. To tell whether a page came from memory or was read anew, the tests overwrite its
 * red file with a blue one and look at the colour. Trim spares what was drawn since the trim
 * before it, and its limit also holds for later drawing. Y points up, so the first row of an image
 * lands at the greatest y.
 */
#include "render/renderer.h"

#include <gtest/gtest.h>

#include <deque>

#include "render/rehearsal.h"
#include "render/texture.h"
#include "render/vx_font.h"
#include "render/vx_model.h"
#include "tests/support/canvas.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

constexpr Rect kWhole{0, 0, 100, 100};

// A white square facing +Z, 40 wide.
constexpr std::string_view kSquareModel = R"({"version": 1,
  "positions": [-20,-20,0, 20,-20,0, 20,20,0, -20,20,0], "normals": [0,0,1, 0,0,1, 0,0,1, 0,0,1],
  "colors": [255,255,255,255, 255,255,255,255, 255,255,255,255, 255,255,255,255], "indices": [0,1,2, 0,2,3]})";

class RendererTest : public testing::Test {
 protected:
  // Draws and checks twice, losing the graphics context after each pass, so that the second pass
  // fails if anything kept on the GPU is not rebuilt. The trace names the pass that failed.
  void expectAcrossContextLoss(const std::function<void()>& draw, const std::function<void()>& check) {
    for (const char* when : {"at first", "after the context was lost"}) {
      SCOPED_TRACE(when);
      canvas.paint(draw);
      check();
      canvas.loseContext();
    }
  }

  // Declared before the texture, which is therefore created after the canvas and destroyed before
  // it.
  Canvas canvas{kWhole.size, 2};
  Renderer& renderer = Renderer::shared();
  Texture white{Image(2, 2, kWhitePixel)};
};

TEST_F(RendererTest, QuadsShareACallAcrossOthersOnlyWhenTheyDoNotTouchThem) {
  const Texture red(Image(2, 2, kRedPixel));
  // The red quad covers x from 10 to 50. A white quad at 70 does not touch it and can join the
  // first white one, which makes two calls. At 40 it overlaps the red and has to be drawn after
  // it, which makes three.
  for (const auto& [left, calls] : {std::pair{70, 2}, {40, 3}}) {
    canvas.paint([&, left = left] {
      renderer.drawTexture(white, {0, 0, 20, 20});
      renderer.drawTexture(red, {10, 0, 40, 20});
      renderer.drawTexture(white, {left, 0, 20, 20});
    });
    EXPECT_EQ(renderer.drawCalls(), calls);
    EXPECT_EQ(canvas.at(35, 10), kRedPixel);
    EXPECT_EQ(canvas.at(left + 5, 10), kWhitePixel);
  }
}

TEST_F(RendererTest, OnASmallScreenFilesAreAveragedAndComeBackFromMemory) {
  const TempFolder folder;
  const std::string file = folder.path() + "page.png";
  Image page(2, 2, kRedPixel);
  // The right column turns blue. Shrinking the page averages a row of red and blue to 127, 0, 127,
  // so even the left edge shows purple where the full page would be red.
  page.at(1, 0) = page.at(1, 1) = kBluePixel;
  page.savePng(file);
  const Texture texture(file, 2, 2);
  const auto leftEdge = [&] {
    canvas.paint([&] { renderer.drawTexture(texture, kWhole); });
    return canvas.at(5, 50);
  };
  constexpr VxColorB kPurple{127, 0, 127, 255};

  Texture::fileModes() = {ImageRetainMode::Pixels, true};
  EXPECT_EQ(leftEdge(), kPurple);
  Image(2, 2, kBluePixel).savePng(file);
  // The first trim spares the page, because it was just drawn; the second drops it from the GPU.
  // The file is blue by then, so purple can only come from the pixels kept in memory.
  Texture::trim(0);
  Texture::trim(0);
  EXPECT_EQ(leftEdge(), kPurple);
  Texture::fileModes() = {};
  // The modes and the limit are shared by all textures, so both are put back for the tests that
  // follow.
  Texture::trim(SIZE_MAX);
}

TEST_F(RendererTest, TrimmingDropsTheLongestUnseenFilesAndDrawingReadsThemAgain) {
  const TempFolder folder;
  const std::string file = folder.path() + "page.png";
  Image(2, 2, kRedPixel).savePng(file);
  const Texture oldest(file, 2, 2), recent(file, 2, 2), inUse(file, 2, 2);
  const auto colorOf = [&](const Texture& texture) {
    canvas.paint([&] { renderer.drawTexture(texture, kWhole); });
    return canvas.at(50, 50);
  };
  // 2 x 2 pixels of four bytes each.
  constexpr std::size_t kPageBytes = 16;
  for (const Texture* texture : {&oldest, &recent, &inUse}) {
    colorOf(*texture);
    // The limit holds two pages. After the third is drawn there are 48 bytes against 32, and the
    // one unseen for longest goes.
    Texture::trim(2 * kPageBytes);
  }

  Image(2, 2, kBluePixel).savePng(file);  // which shows who reads the file again
  EXPECT_EQ(colorOf(recent), kRedPixel);
  EXPECT_EQ(colorOf(oldest), kBluePixel);
  // Both pages drawn since the last trim stay, though the limit is 0; inUse was not among them and
  // is read again as blue.
  Texture::trim(0);
  EXPECT_EQ(colorOf(recent), kRedPixel) << "it was drawn in that frame";
  EXPECT_EQ(colorOf(inUse), kBluePixel);
}

TEST_F(RendererTest, ANewPageTakesAnOldOnesRoomWithinTheFrameAndLeavesItsCallsWhole) {
  const TempFolder folder;
  const std::string file = folder.path() + "page.png";
  Image(2, 2, kRedPixel).savePng(file);
  const Texture old(file, 2, 2), kept(file, 2, 2), fresh(file, 2, 2);
  canvas.paint([&] {
    for (const Texture* texture : {&old, &kept}) renderer.drawTexture(*texture, kWhole);
  });
  // Exactly the two pages present fit, so fresh can come in only by pushing one out during the
  // next frame.
  Texture::trim(2 * 2 * 2 * sizeof(VxColorB));

  Image(2, 2, kBluePixel).savePng(file);
  canvas.paint([&] {
    renderer.drawTexture(kept, {0, 0, 20, 20});
    // kept is already part of this frame, so fresh takes the room of old, which must then read the
    // blue file when its turn comes.
    renderer.drawTexture(fresh, {20, 0, 20, 20});
    renderer.drawTexture(kept, {40, 0, 20, 20});
    renderer.drawTexture(old, {60, 0, 20, 20});
  });
  EXPECT_EQ(canvas.at(50, 10), kRedPixel);
  EXPECT_EQ(canvas.at(70, 10), kBluePixel);
  // The two quads of kept share a call across fresh, which lies between them without touching;
  // fresh and old take one each.
  EXPECT_EQ(renderer.drawCalls(), 3);
}

TEST_F(RendererTest, ARehearsalDrawsNothingAndReadsAFewPagesEachFrame) {
  const TempFolder folder;
  const std::string file = folder.path() + "page.png";
  Image(2, 2, kRedPixel).savePng(file);
  // A deque grows without moving its elements, so the textures stay where they were made.
  std::deque<Texture> pages;
  for (int count = 0; count < 10; ++count) pages.emplace_back(file, 2, 2);
  const auto drawAll = [&] {
    for (int i = 0; i < std::ssize(pages); ++i) renderer.drawTexture(pages[i], {10 * i, 0, 10, 10});
    renderer.fillRect({0, 50, 10, 10}, kGreenPixel);
    VxModel::Parse(kSquareModel, "square")->DrawAnimateMesh({.color = kGreenPixel});
  };
  for (int frame = 0; frame < 2; ++frame) {
    canvas.paint([&] {
      renderer.drawTexture(white, kWhole);
      const ScopedRehearsal rehearsal;
      drawAll();
    });
    // Page 0 and the green rectangle would cover these two points if the rehearsal drew anything.
    EXPECT_EQ(canvas.at(5, 5), kWhitePixel);
    EXPECT_EQ(canvas.at(5, 55), kWhitePixel);
  }
  // Reading has to end before the file is overwritten, or a page still on its way could pick up
  // the blue one.
  Texture::finishUploads();

  Image(2, 2, kBluePixel).savePng(file);
  canvas.paint(drawAll);
  // Page 7 was read during the two rehearsed frames and page 8 was not, so the work is spread over
  // frames instead of done at once.
  EXPECT_EQ(canvas.at(75, 5), kRedPixel);
  EXPECT_EQ(canvas.at(85, 5), kBluePixel);
}

TEST_F(RendererTest, APageMayBeTrimmedOrDestroyedWhileItIsOnItsWay) {
  const TempFolder folder;
  const std::string file = folder.path() + "page.png";
  Image(2, 2, kRedPixel).savePng(file);
  const Texture trimmed(file, 2, 2);
  auto destroyed = std::make_unique<Texture>(file, 2, 2);
  canvas.paint([&] { renderer.drawTexture(white, kWhole); });
  trimmed.prefetch();
  destroyed->prefetch();
  // Both pages may still be loading when one is trimmed and the other destroyed. A result that
  // arrives afterwards must not be written to a texture that is gone.
  Texture::trim(0);
  destroyed.reset();
  Texture::trim(0);

  Image(2, 2, kBluePixel).savePng(file);
  canvas.paint([&] { renderer.drawTexture(trimmed, kWhole); });
  // Blue shows that the red page did not survive the trims and was read again.
  EXPECT_EQ(canvas.at(50, 50), kBluePixel);
}

TEST_F(RendererTest, OrderTintAndBlendingTakeOneDrawCallForEachTexture) {
  const Texture glass(Image(2, 2, kRedPixel.withAlpha(64)));
  expectAcrossContextLoss(
      [&] {
        // Tint and blending vary from quad to quad within a call, so the four white quads need one
        // call and the glass another. Additive green over red gives yellow, blue at alpha 128
        // leaves 255 - 128 = 127 of the red, and glass at alpha 64 over black gives 64.
        renderer.drawTexture(white, {0, 0, 60, 100}, kRedPixel);
        renderer.drawTexture(white, {0, 0, 20, 20}, kBluePixel);
        renderer.drawTexture(white, {20, 0, 20, 20}, kGreenPixel, Blend::Additive);
        renderer.drawTexture(white, {40, 0, 20, 20}, kBluePixel.withAlpha(128));
        renderer.drawTexture(glass, {80, 0, 20, 20});
      },
      [&] {
        EXPECT_EQ(canvas.at(10, 10), kBluePixel);
        EXPECT_EQ(canvas.at(30, 10), (VxColorB{255, 255, 0}));
        EXPECT_NEAR(canvas.at(50, 10).r, 127, 2);
        EXPECT_NEAR(canvas.at(50, 10).b, 128, 2);
        EXPECT_NEAR(canvas.at(90, 10).r, 64, 2);
        EXPECT_EQ(canvas.at(90, 10).b, 0);
        EXPECT_EQ(renderer.drawCalls(), 2);
      });
}

TEST_F(RendererTest, PicturesStandUprightUnderNestedTransforms) {
  Image image(8, 8, kRedPixel);
  // The first 32 of 64 pixels are the upper four rows.
  std::ranges::fill(image.pixels().first(32), kGreenPixel);
  const Texture greenOverRed(image);
  expectAcrossContextLoss(
      [&] {
        const ScopedTransform outer(Mat3::MakeTransform({50, 50}, toRadians(90), {1, 1}));
        // The left factor applies first: x from 0 to 10 is doubled and then moved to 10 to 30. The
        // outer quarter turn maps x, y to 50 - y, 50 + x, which gives x from 10 to 50 and y from
        // 60 to 80. The green upper half, y from 20 to 40, ends up at the left.
        const ScopedTransform inner(Mat3::MakeScale({2, 1}) * Mat3::MakeTranslation({10, 0}));
        renderer.drawTexture(greenOverRed, {0, 0, 10, 40});
      },
      [&] {
        EXPECT_EQ(canvas.inkBox(), Rect(10, 60, 40, 20));
        EXPECT_EQ(canvas.at(15, 70), kGreenPixel);
        EXPECT_EQ(canvas.at(45, 70), kRedPixel);
      });
}

TEST_F(RendererTest, ClipsNestAndMayBeTurned) {
  expectAcrossContextLoss(
      [&] {
        const ScopedClip outer({10, 10, 40, 80});
        // A diamond around 50, 50 that reaches 30 each way. Only what lies in both clips is drawn:
        // 55, 50 is outside the outer one and 25, 25 outside the diamond.
        renderer.pushClip({{{50, 20}, {20, 50}, {50, 80}, {80, 50}}});
        renderer.drawTexture(white, kWhole, kRedPixel);
        renderer.popClip();
        // With the diamond popped the outer clip still holds, which cuts this strip to 40 wide and
        // to y from 10 to 15.
        renderer.fillRect({0, 0, 100, 15}, kBluePixel);
      },
      [&] {
        EXPECT_EQ(canvas.at(45, 50), kRedPixel);
        EXPECT_EQ(canvas.at(55, 50), kBlackPixel);
        EXPECT_EQ(canvas.at(25, 25), kBlackPixel);
        EXPECT_EQ(canvas.boxOf(kBluePixel), Rect(10, 10, 40, 5));
      });
}

TEST_F(RendererTest, CaptureLeavesTheFrameAsItWas) {
  std::optional<Image> captured;
  canvas.paint([&] {
    const ScopedClip clip({0, 0, 10, 10});
    // The captured area lies outside both the canvas and the clip, so neither may affect it.
    // Afterwards the clip must be in force again, which the green fill shows by covering 10 x 10.
    captured = renderer.capture({200, 200, 20, 10}, 1, [&] {
      renderer.fillRect({210, 205, 10, 5}, kRedPixel.withAlpha(128));
    });
    renderer.fillRect(kWhole, kGreenPixel);
  });
  ASSERT_TRUE(captured);
  // Rows count from the top here, so the rectangle in the upper half of the area is found at row 2
  // and not at row 7. Its alpha comes back unblended.
  EXPECT_EQ(captured->at(15, 2), kRedPixel.withAlpha(128));
  EXPECT_EQ(captured->at(15, 7).a, 0);
  EXPECT_EQ(canvas.inkBox(), Rect(0, 0, 10, 10));
}

TEST_F(RendererTest, OutlineSurroundsTheLetters) {
  const auto font = VxFont::Font("font/msyh.ttf", 32);
  ASSERT_TRUE(font);
  expectAcrossContextLoss(
      [&] {
        font->RenderText({30, 30}, "H", {30, kGreenPixel, {}, {{kRedPixel, 0.1f}}});
      },
      [&] {
        const Rect letter = canvas.boxOf(kGreenPixel);
        EXPECT_NEAR(letter.minY(), 30, 1);
        EXPECT_NEAR(letter.size.height, 21, 1.5);
        // The outline is 0.1 of the size 30, so 3 on each side and 6 in all.
        EXPECT_NEAR(canvas.boxOf(kRedPixel).size.width, letter.size.width + 6, 1.5);
      });
}

TEST_F(RendererTest, MeshesAreLitAndCulledWithoutDisturbingFlatDrawing) {
  const auto model = VxModel::Parse(kSquareModel, "square");
  ASSERT_TRUE(model);
  const auto drawAt = [&](Vec2 position, float degrees) {
    const ScopedTransform space(Mat3::MakeTranslation(position));
    model->DrawAnimateMesh({.transform = makeRotation({0, toRadians(degrees), 0}), .light = VxLight{}});
  };
  expectAcrossContextLoss(
      [&] {
        // At 0 degrees the square faces the light and is fully white. At 60 the cosine halves the
        // light and the width, which still covers 75, 75. At 180 its back is turned and it is
        // culled.
        drawAt({25, 75}, 0);
        drawAt({75, 75}, 60);
        drawAt({25, 25}, 180);
        // Drawn last, because culling or depth testing left on by the meshes would spoil a flat
        // rectangle.
        renderer.fillRect({60, 10, 20, 20}, kRedPixel);
      },
      [&] {
        EXPECT_EQ(canvas.at(25, 75), kWhitePixel);
        EXPECT_NEAR(canvas.at(75, 75).r, 255 * (0.5 + 0.2), 3);  // GL adds 0.2 of ambient light
        EXPECT_EQ(canvas.at(25, 25), kBlackPixel);
        EXPECT_EQ(canvas.boxOf(kRedPixel), Rect(60, 10, 20, 20));
      });
}

TEST(ModelTest, MalformedFilesFailWithOneLine) {
  std::string badIndex(kSquareModel);
  // The last 3 in the text is the last index. With four vertices the highest valid index is 3, so
  // 4 points past the end. The other two texts are cut off in the middle or lack the geometry.
  badIndex.replace(badIndex.rfind('3'), 1, "4");
  for (const std::string& text : {badIndex, badIndex.substr(0, 60), std::string(R"({"version": 1})")}) {
    const LogCapture log;
    EXPECT_FALSE(VxModel::Parse(text, "bad.ASE"));
    ASSERT_EQ(log.lines.size(), 1u);
    EXPECT_NE(log.lines[0].find("bad.ASE"), std::string::npos);
  }
}

TEST(ModelTest, ShadowFallsOnThePlaneAwayFromTheLight) {
  // The ray from the light at height 90 through the point at 40 has fallen 50 and moved 10
  // sideways. It reaches the plane at -10 after falling 100, so the shadow lies at x = 20. The
  // division by w completes the projection.
  const glm::vec4 cast = vxGenPlaneShadowMatrix({0, -10, 0}, {0, 1, 0}, {0, 90, 0}) * glm::vec4{10, 40, 0, 1};
  EXPECT_EQ(Vec3(cast) / cast.w, Vec3(20, -10, 0));
}

}  // namespace
}  // namespace quenza
