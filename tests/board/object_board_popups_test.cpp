/*
 * Checks which popup the board opens for an event and which open ones it closes. Popups are found
 * under the game by layer and id, or by layer alone when it only matters whether the layer is in
 * use. SetUp opens a board before each test, and the later tests also follow a popup through
 * closing, a cancelled drag and the selection of a square.
 */
#include "game/popups/purchase_pop_up.h"
#include "tests/support/board_stage.h"
#include "widgets/popup_x.h"

namespace quenza {
namespace {

class BoardPopupsTest : public BoardStage {
 protected:
  void SetUp() override {
    BoardStage::SetUp();
    openBoard();
  }

  Node* decision(PopupId id) const { return game().getChildWithZorderTag(GameLayer::Decision, id); }
  bool isLayerUsed(GameLayer layer) const { return game().getChildByFrontBitTag(layer) != nullptr; }

  // The Decision layer is cleared first, or the popup of an earlier call could answer for this
  // one. With Node as the type the cast accepts whatever popup is there, so offers<Node>(-1) being
  // false means that none was made.
  template <class Popup>
  bool offers(int index) {
    game().removeChildByFrontBitTag(GameLayer::Decision);
    board().BOARD_POP_STRUCT_ASK(0, &game(), index);
    return dynamic_cast<Popup*>(decision(PopupId::Purchase)) != nullptr;
  }
};

TEST_F(BoardPopupsTest, ThePurchasePopupSuitsTheSquare) {
  using enum enPROPERTY_KIND;
  own(3, 0, {Land, Villa, Building, Hotel});
  EXPECT_TRUE(offers<CPurchasePopUp>(1));
  EXPECT_TRUE(offers<CPurchaseLandMarkPopUp>(3));
  EXPECT_TRUE(offers<CPurchaseTouristPopUp>(4));
  EXPECT_FALSE(offers<Node>(-1));
}

TEST_F(BoardPopupsTest, APopupClosesOnlyWhatItReplaces) {
  board().BOARD_POP_EMOTICON(0, &game());
  board().BOARD_POP_STRUCT_ASK(0, &game(), 1);
  EXPECT_FALSE(isLayerUsed(GameLayer::Notice));
  board().BOARD_POP_CITY_INFO(0, &game(), 1);
  EXPECT_FALSE(isLayerUsed(GameLayer::Information));
  // Tax leaves the purchase question open, although both are on the Decision layer; the takeover
  // question below closes the tax one.
  board().BOARD_POP_TAX(0, &game(), 1000, 100, 0);
  EXPECT_NE(decision(PopupId::Purchase), nullptr);
  board().BOARD_POP_TAKE_OVER(0, &game(), 1000, 100, 0);
  EXPECT_EQ(decision(PopupId::Tax), nullptr);

  board().setGameOver(true);
  board().BOARD_POP_AUTOPLAY(0, &game());
  EXPECT_FALSE(isLayerUsed(GameLayer::AutoPlay));
}

TEST_F(BoardPopupsTest, AClosedPopupIsSweptAway) {
  board().BOARD_POP_TAX(0, &game(), 1000, 100, 0);
  static_cast<CUIPopUp*>(decision(PopupId::Tax))->closeUiPopUp();
  sleep(2000);
  EXPECT_FALSE(isLayerUsed(GameLayer::Decision));
}

TEST_F(BoardPopupsTest, APopupFadedByADragComesBackWhenTheTouchIsCancelled) {
  board().BOARD_POP_STRUCT_ASK(0, &game(), 1);
  sleep(1000);
  touch(TouchPhase::Began, {10, 240});
  touch(TouchPhase::Moved, {10, 280});
  sleep(400);
  EXPECT_EQ(decision(PopupId::Purchase)->getOpacity(), 20);
  touch(TouchPhase::Cancelled, {10, 280});
  sleep(400);
  EXPECT_EQ(decision(PopupId::Purchase)->getOpacity(), kOpaque);
}

TEST_F(BoardPopupsTest, SelectionNoticesShareOneBackdropAndHideThePrizePanel) {
  own(1, 0);
  own(3, 1);
  board().BOARD_SELECT_TOUR_NOTICE(0, &game());
  board().BOARD_DELETE_TOUR_NOTICE(0, &game());
  board().BOARD_POP_MUST_SELL_FOR_TOLL(0, &game(), 0, 10, 1);
  sleep(1500);
  shot("board/selection");
  // Square 1 belongs to seat 0 and can be sold; square 3 is seat 1's and square 5 nobody's, so
  // both are dimmed.
  EXPECT_TRUE(square(1).isInState(SquareState::ForSale));
  EXPECT_TRUE(square(3).isInState(SquareState::Dimmed));
  EXPECT_TRUE(square(5).isInState(SquareState::Dimmed));
  const Node* panel = board().getPrizePanel()->getUIRoot();
  EXPECT_EQ(panel->getOpacity(), 0);

  // One removal has to bring the panel back, although two notices were opened.
  board().removeChildByTag(BoardTag::DarkBackdrop);
  sleep(1300);
  EXPECT_EQ(panel->getOpacity(), kOpaque);
}

}  // namespace
}  // namespace quenza
