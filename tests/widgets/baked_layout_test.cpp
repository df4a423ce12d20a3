// The widgets together, on layouts that the art kit baked. Leaves its screenshots for a look.
#include "tests/support/log_capture.h"
#include "tests/support/stage.h"
#include "widgets/list_content.h"
#include "widgets/popup_x.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/widgets.vxspr";

class BakedLayoutTest : public Stage {
 protected:
  void SetUp() override { add(CCVxSprite::spriteMultiSceneWithFile(kFile, "backdrop")); }
  // Loading and using the baked layouts must not log a single line.
  void TearDown() override { EXPECT_EQ(log.lines, std::vector<std::string>()); }

  LogCapture log;
};

TEST_F(BakedLayoutTest, AFriendIsPickedFromAScrolledList) {
  CCVxPopupX* popup = add(CCVxPopupX::simplePopup(kFile, "picker", true));
  ASSERT_NE(popup, nullptr);
  popup->setText("<text>title", "Send a gift");
  popup->setText("<_text>send", "Send");
  popup->setText("<_imgNum>price", "12,500");
  popup->sprite("<scene>level")->stopAnimation();
  popup->sprite("<scene>level")->aniSetProgressRatio(0.6f);

  std::vector<Node*> rows;
  for (const char* name :
       {"Mira", "Oswin", "小雨", "Bartholomew the Magnificent III", "Juno", "Pell", "Tavi", "Wren"}) {
    CCVxUILayerEx* row = CCVxUILayerEx::simpleUI(kFile, "row");
    row->setTextFitted("<text>name", name);
    // Copies the pointers: the names are literals and last, and the popup holds the list and so
    // outlives its rows.
    row->setCommandTarget([=] { popup->setText("<text>chosen", name); });
    rows.push_back(row);
  }
  // The view starts at the corner of the "<layer>list" control and takes its size, so the layout
  // decides how much of the list shows.
  const Rect view{{}, popup->getControlSize("<layer>list")};
  // Each row takes 56 and a gap of 4, so the 8 rows are far longer than one drag.
  Node* content = createListContent(rows, {.cell = {356, 56}, .spacing = 4});
  popup->setControlChild("<layer>list",
                         cClippingScrollLayer::CreateClippingScrollLayer(0, ScrollType::Vertical, view, content));
  sleep(500);

  // The position is asked for at the time of use, because scrolling moves the buttons. The cast
  // holds since all rows were made as CCVxUILayerEx above.
  const auto pickButton = [&](int index) { return static_cast<CCVxUILayer*>(rows[index])->getControl("<btn>pick"); };
  const Vec2 start = pickButton(2)->worldBoundingBox().center();
  // Starts on the button of row 2 and moves by more than a whole row, so it must scroll and not
  // choose anyone.
  drag(start, start + Vec2{0, 70}, 600);
  EXPECT_EQ(popup->getText("<text>chosen"), "");
  sleep(400);
  // Row 4, counted from 0, is "Juno". The pause before it lets the list come to rest, as a tap on
  // a rolling list would merely stop it.
  tap(pickButton(4));
  EXPECT_EQ(popup->getText("<text>chosen"), "Juno");
  shot("widgets_picker");
}

TEST_F(BakedLayoutTest, ANoticeGrowsAroundItsText) {
  auto* notice = add(CCVxResizablePopupEx::simplePopup(kFile, "notice"));
  ASSERT_NE(notice, nullptr);
  notice->resizeWithText(
      "The servers close for maintenance at three tonight.\n\nGames that are running by then may be finished, but no "
      "new room can be opened. Thank you for your patience!",
      "Maintenance");
  sleep(500);
  shot("widgets_notice");
  // The notice has grown to fit its text if the top of the button is no higher than the bottom of
  // the body.
  EXPECT_LE(notice->getControl("<btn>ok")->worldBoundingBox().maxY(), notice->getBodyFont()->worldBoundingBox().minY());
  tap(notice->getControl("<btn>ok"));
  EXPECT_TRUE(notice->isClosing());
}

}  // namespace
}  // namespace quenza
