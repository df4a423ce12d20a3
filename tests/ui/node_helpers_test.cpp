/*
 * Checks the helpers that work on rectangles, on whole trees of nodes and on sound. The node tests
 * build small trees and compare opacity, visibility and drawn pixels with worked values. The sound
 * test writes its own silent file and plays it with the switches off and then on.
 */
#include "ui/node_helpers.h"

#include "base/files.h"
#include "engine/menu.h"
#include "tests/support/log_capture.h"
#include "tests/support/stage.h"
#include "ui/audio_helper.h"
#include "ui/node.h"

namespace quenza {
namespace {

using NodeHelpersTest = Stage;
using AudioHelperTest = Stage;

TEST(RectHelpers, AnchorsAreFractionsAndNeverDivideByZero) {
  // The width is 0, so x falls back to 0, while y is 5 of 10.
  EXPECT_EQ(ccvxAnchorPointOfRectByPosition({0, 0, 0, 10}, 5, 5), Vec2(0, 0.5f));
  // The centre (20, 0) is divided by the size (20, 40), without taking off the rectangle's own
  // origin.
  EXPECT_EQ(ccvxAnchorPointOfRectCenter({10, -20, 20, 40}), Vec2(1, 0));
  // An empty rectangle still counts as a point: (-5, 0) stretches the union to the left and down.
  EXPECT_EQ(ccvxUnionRect({0, 5, 10, 10}, {-5, 0, 0, 0}), Rect(-5, 0, 15, 15));
}

TEST_F(NodeHelpersTest, ARelativeFadeReachesAButtonsImageOnce) {
  Node* root = Node::node();
  Node* image = Node::node();
  Menu* menu = Menu::node();
  menu->addChild(ImageMenuItem::node(image));
  root->addChild(menu);
  root->setOpacity(200);
  // Each opacity is scaled by 128/255: 200 becomes 100, and the image's 255 becomes 128. If the
  // image were reached twice, it would end at 64.
  ccvxRecursiveSetOpacity(root, 128, true, true);
  EXPECT_EQ(root->getOpacity(), 100);
  EXPECT_EQ(image->getOpacity(), 128);

  menu->setIsVisible(false);
  int visible = 0;
  // The root is not counted. The item and the image still count as visible, because only each
  // node's own flag is read. Whether an ancestor hides a node is a separate question, asked below.
  EXPECT_EQ(ccvxRecursiveGetChildrenCount(root, &visible), 3);
  EXPECT_EQ(visible, 2);
  EXPECT_FALSE(ccvxGetIsVisibleFromAncestor(image));
}

TEST_F(NodeHelpersTest, ANodeClipsCullsAndIsCaptured) {
  auto* panel = add(CCVxNode::node());
  panel->setContentSize({60, 40});
  panel->m_bClipToBounds = panel->m_bCullChildren = true;
  panel->addChild(ColorLayer::node(VxColorB::rgb(0x00ff00), {100, 20}));
  Node* outside = Node::node();
  outside->setPosition(70, 0);
  panel->addChild(outside);
  EXPECT_EQ(pixelAt({55, 10}).g, 255);
  // The layer is 100 wide but the panel only 60, so x = 65 would be green without clipping.
  EXPECT_EQ(pixelAt({65, 10}).g, 0);
  EXPECT_FALSE(outside->getIsVisible());

  const auto picture = ccvxCreateCaptureImage(panel);
  ASSERT_TRUE(picture);
  EXPECT_EQ(Size(picture->width(), picture->height()), Size(60, 40));
  // Rows of the picture count from the top. The layer fills the lower 20 of 40, so row 35 is green
  // and row 5 stays transparent.
  EXPECT_EQ(picture->at(30, 35), VxColorB::rgb(0x00ff00));
  EXPECT_EQ(picture->at(30, 5).a, 0);
}

TEST_F(AudioHelperTest, PlaysOnlyWhileSwitchedOn) {
  using namespace std::string_literals;
  // A second of silence: 8-bit mono at 8000 Hz.
  const std::string wave =
      "RIFF\x64\x1f\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x40\x1f\0\0\1\0\x08\0data\x40\x1f\0\0"s;
  // The suffix on the header literal keeps its zero bytes, at the first of which a plain literal
  // would end. 0x80 is the resting level of unsigned 8-bit sound.
  writeFileAtomically(home.path() + "quiet.wav", wave + std::string(8000, '\x80'));
  VxFileUtils::SetDownloadedCachePath(home.path());

  CCVxAudioHelper audio;
  // Both switches start off, so neither music nor effect sounds here.
  audio.playBackgroundMusic("quiet.wav", true);
  EXPECT_FALSE(audio.isBackgroundMusicPlaying());
  EXPECT_EQ(audio.playEffect("quiet.wav"), CCVxAudioHelper::kMutedEffect);

  audio.setBGMOn(true);
  audio.setSEOn(true);
  audio.playBackgroundMusic("quiet.wav", true);
  EXPECT_TRUE(audio.isBackgroundMusicPlaying());
  audio.pauseBackgroundMusic();
  EXPECT_FALSE(audio.isBackgroundMusicPlaying());
  EXPECT_GT(audio.playEffect("quiet.wav"), CCVxAudioHelper::kMutedEffect);

  const LogCapture log;
  EXPECT_EQ(audio.playEffect("absent.wav"), kNoEffect);
  EXPECT_EQ(audio.playEffect("absent.wav"), kNoEffect);
  // The second miss of the same file adds no line to the log.
  EXPECT_EQ(log.lines.size(), 1u);
}

}  // namespace
}  // namespace quenza
