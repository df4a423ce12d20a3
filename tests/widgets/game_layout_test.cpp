/*
 * Checks what the widget layers add to a plain layout: texts from the string table, touches that
 * follow visibility, grouped captions, digit images and popups that close by themselves. Each test
 * writes its own layout, builds a layer or popup from it and reads the controls back. Popups are
 * mostly picked by the index of their scene instead of its name.
 */
#include <gmock/gmock.h>

#include "state/string_table.h"
#include "tests/support/layout_stage.h"
#include "tests/support/log_capture.h"
#include "widgets/img_number.h"
#include "widgets/popup_x.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

using GameLayoutTest = LayoutStage;

// A text that is a key takes both its words and its style from the table, so the layout's 31
// loses. "VS" is no key and keeps text and size. "s0" looks like a key but has no entry, which is
// logged under the control's name.
TEST_F(GameLayoutTest, TextsComeFromTheStringTableWhoseStyleWins) {
  ASSERT_TRUE(cStringTable::sharedClass()->load());
  writeLayout(
      {R"({"name": "<text>known", "script": {"text": "s1770", "rect": [0, 40, 200, 0], "style": {"size": 31}}})",
       R"({"name": "<text>literal", "script": {"text": "VS", "rect": [0, 20, 90, 0], "style": {"size": 31}}})",
       scriptTrack("<text>lost", "s0", {0, 0, 90, 20})});
  const LogCapture log;
  const CCVxUILayerEx* layer = CCVxUILayerEx::simpleUI(kFile, "main");
  EXPECT_EQ(layer->getText("<text>known"), tr("s1770"));
  EXPECT_EQ(layer->label("<text>known")->getFontSize(), cStringTable::sharedClass()->getTableData("s1770")->size);
  // A height of 0 is worked out, with the top staying at the given y: from 40 the box reaches down
  // to 0.
  EXPECT_EQ(layer->getControl("<text>known")->boundingBox(), Rect(0, 0, 200, 40));
  EXPECT_EQ(layer->getText("<text>literal"), "VS");
  EXPECT_EQ(layer->label("<text>literal")->getFontSize(), 31);
  EXPECT_THAT(log.lines, testing::ElementsAre(testing::HasSubstr("<text>lost")));
}

TEST_F(GameLayoutTest, VisibilitySwitchesInnerTouchesOnlyOnRequest) {
  writeLayout({scriptTrack("<layer>inner", "", {0, 0, 10, 10})});
  for (const bool recursive : {false, true}) {
    CCVxUILayerEx* layer = CCVxUILayerEx::simpleUI(kFile, "main");
    layer->control<Layer>("<layer>inner")->setIsTouchEnabled(true);
    // Must be set before the layer is hidden; without it the inner layer keeps its touches on.
    layer->setRecursiveTouchEnabled(recursive);
    layer->setIsVisible(false);
    EXPECT_EQ(layer->control<Layer>("<layer>inner")->getIsTouchEnabled(), !recursive);
  }
}

TEST_F(GameLayoutTest, TheBoardsPopupGroupsCaptionsAndMakesDigitImages) {
  // Captions after "<_btn>buy" hang on that button until "<_btnEnd>", which makes no control
  // itself; the note after it goes to the frame.
  writeLayout({sceneTrack("<scene>frame", kPanel, {400, 240}), sceneTrack("<_btn>buy", kPlain, {450, 220}),
               scriptTrack("<_text>price", "10", {430, 210, 40, 20}), scriptTrack("<_btnEnd>", "", {}),
               scriptTrack("<_text>note", "", {310, 260, 40, 20}),
               scriptTrack("<_imgNum>toll", R"(test,glyph,text=7\n2,r,b)", {310, 200, 50, 30})});
  CCVxPopupX* popup = add(CCVxPopupX::simplePopup(kFile, 0, true));
  // With the opening action skipped, the positions below are measured at rest.
  popup->skipOpenAction();
  sleep(120);
  EXPECT_EQ(popup->getBackColorLayer()->getOpacity(), 110);
  EXPECT_EQ(popup->getControl("<_text>price")->getParent(), popup->getControl("<_btn>buy"));
  EXPECT_LT(popup->getControl("<_text>price")->worldBoundingBox().origin.distanceTo({430, 210}), 0.01f);
  EXPECT_EQ(popup->getControl("<_text>note")->getParent(), popup->getControl("<scene>frame"));
  EXPECT_EQ(popup->getControl("<_btnEnd>"), nullptr);

  EXPECT_EQ(popup->getText("<_imgNum>toll"), "7");
  popup->setText("<_imgNum>toll", "77");
  // Aligned right and bottom in a box from 310 to 360: two glyphs of 10, each with a spacing of 2,
  // take 24, so the image starts at 336.
  EXPECT_LT(popup->getControl("<_imgNum>toll")->convertToWorldSpace({}).distanceTo({336, 200}), 0.01f);
}

TEST_F(GameLayoutTest, DigitImagesStayLeftAndCentredOnAnUnknownAlignment) {
  // The digits are drawn from this file, so it has to exist beside the popup's own.
  writeLayout({});  // for its glyphs
  for (const std::string alignment : {"", ",x,y", ",right,top"}) {
    writeLayout({sceneTrack("<scene>frame", kPanel, {400, 240}),
                 scriptTrack("<_imgNum>toll", R"(test,glyph,text=7\n0)" + alignment, {310, 200, 50, 30})},
                "spr/aligned" + alignment + ".vxspr");
    CCVxPopupX* popup = add(CCVxPopupX::simplePopup("spr/aligned" + alignment + ".vxspr", 0, false));
    popup->skipOpenAction();
    // Left keeps x at 310; centred, a glyph of 20 in a box of 30 starts 5 above 200.
    EXPECT_LT(popup->getControl("<_imgNum>toll")->convertToWorldSpace({}).distanceTo({310, 205}), 0.01f) << alignment;
  }
}

TEST_F(GameLayoutTest, ATimedPopupLeavesNoDanglingHandleHoweverItGoes) {
  writeLayout({sceneTrack("", kPanel, {0, 0})});
  // The file has a single scene, number 0, so there is none to build a popup from.
  EXPECT_EQ(CCVxResizablePopupEx::simplePopup(kFile, 1), nullptr);
  const WeakRef<CCVxPopup> timed = add(CCVxResizablePopupEx::simplePopup(kFile, 0));
  const WeakRef<CCVxPopup> removed = add(CCVxResizablePopupEx::simplePopup(kFile, 0));
  timed->timeToSayGoodbye(1);
  removed->timeToSayGoodbye(1);
  // Goes while its timer is still pending. The sleeps run past that second, so a timer that still
  // reached for it would show here.
  removed->removeFromParent();
  sleep(900);
  EXPECT_EQ(removed.get(), nullptr);
  EXPECT_TRUE(timed->getTimeSayGoodByeEnabled());
  sleep(140);
  EXPECT_EQ(timed.get(), nullptr);
}

}  // namespace
}  // namespace quenza
