// What a game on the practice server does not readily bring about: odd records, edge amounts, every card and square.
#include "game/popups/chance_pop_ups.h"
#include "game/popups/city_info_pop_up.h"
#include "game/popups/debt_pop_ups.h"
#include "game/popups/decision_turn_pop_up.h"
#include "game/popups/defence_pop_ups.h"
#include "game/popups/purchase_pop_up.h"
#include "rules/board_records.h"
#include "state/string_table.h"
#include "tests/support/board_stage.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;

// Opens popups on a real board and reads their layout. A popup that has nothing to show still
// exists but has no layout, which is how the tests tell the two apart.
class Popups : public BoardStage {
 protected:
  static constexpr int kCity = 10;

  void SetUp() override {
    BoardStage::SetUp();
    openBoard();
  }

  template <class Popup, class... Args>
  Popup* open(Args... args) {
    // Takes away the popup of the previous call, so a pointer returned earlier must not be used
    // after the next open().
    game().removeLayers({GameLayer::Decision});
    Popup* popup = Popup::createUIPopUp();
    popup->set(args...);
    game().addChildWithZorderTag(popup, GameLayer::Decision);
    // One frame passes before the popup is returned, so its animations have already begun.
    step();
    return popup;
  }
};

TEST_F(Popups, PurchaseFliesOutOfItsSquareAndLeavesItsLayerBehind) {
  // Not made with open(), whose frame would pass before the starting position can be read.
  auto* popup = CPurchasePopUp::createUIPopUp();
  popup->set(kCity);
  add(popup);
  const Node* root = popup->getLayout()->getUIRoot();
  // The square's centre is in board coordinates and has to be converted before it can be compared
  // with the popup's position.
  EXPECT_EQ(root->getPosition(), board().convertToWorldSpace(square(kCity).getBlockCenterByBoard()));
  sleep(440);
  EXPECT_EQ(root->getPosition(), kWorldCenter);
  EXPECT_FLOAT_EQ(root->getScale(), 1);

  popup->closeUiPopUp();
  sleep(400);
  EXPECT_FALSE(popup->getLayout());
  // Closing removes the layout only; the popup itself stays attached to its parent.
  EXPECT_TRUE(popup->getParent());
}

TEST_F(Popups, PurchaseCountsWhatStandsOnlyInTheToll) {
  own(kCity, 0);
  // Exactly the price of a villa, the cheapest amount with which the offer still opens.
  player(0).state.cash = square(kCity).getRealStructPrice(Villa);
  const auto* popup = open<CPurchasePopUp>(kCity);
  const stRGN_INFO& rule = square(kCity).getRule();
  // The land is already owned, so the price is the villa's alone, while the toll below adds land
  // and villa together.
  EXPECT_EQ(popup->getDefaultBuyPrice(), +rule.prices(Villa).build);
  EXPECT_EQ(popup->getTollPrice(), rule.prices(Land).toll + rule.prices(Villa).toll);

  // One less than the villa's price, and the popup stays without a layout.
  --player(0).state.cash;
  EXPECT_FALSE(open<CPurchasePopUp>(kCity)->getLayout());
}

TEST_F(Popups, EveryCardHasAFaceAndAnothersClosesByItself) {
  for (int card = 1; card < kChanceCardCount; ++card) {
    const CCVxPopupX* layout = open<CChanceCardPopUp>(card, false, false)->getLayout();
    ASSERT_TRUE(layout) << card;
    EXPECT_EQ(layout->sprite("<scene>base")->getIndex(), card);
    // The texts of the cards have even numbers: card 3 shows chance6.
    EXPECT_EQ(layout->getText("<text>Contents"), tr("chance" + std::to_string(2 * card)));
  }
  // With the second argument set, the popup closes without a tap, between 2.8 and 3.4 seconds
  // after it was opened.
  const auto* seen = open<CChanceCardPopUp>(1, true, false);
  sleep(2800);
  EXPECT_TRUE(seen->getLayout());
  sleep(600);
  EXPECT_FALSE(seen->getLayout());
}

TEST_F(Popups, EverySquareOfEveryMapTellsAboutItself) {
  for (int map = 0; map < kMapKindCount; ++map) {
    openBoard(map);
    for (const CObjectBlock* block : inGame().squares()) {
      const CCVxPopupX* layout = open<CCityInfoPopUp>(block->getIndex())->getLayout();
      ASSERT_TRUE(layout) << map << " " << block->getIndex();
      EXPECT_EQ(layout->getText("<text>blockName"), tr(block->getRule().nameId));
      // A percent sign left in these texts would be a placeholder that was never filled in.
      EXPECT_EQ((layout->getText("<text>title_1") + layout->getText("<text>sub_text_1")).find('%'), std::string::npos);
    }
    // Some maps have a notice file of their own, with nothing but their help page.
    EXPECT_TRUE(open<CChanceNoticePopUp>("popNoMoney")->getLayout()) << map;
  }
}

TEST_F(Popups, WhatFitsNoLayoutOpensNothing) {
  constexpr int kEpidemic = static_cast<int>(ChanceCard::Epidemic);
  // The number of squares is one past the last index, and the -1 below lies just before the first.
  EXPECT_FALSE(open<CCityInfoPopUp>(inGame().getObjectBlockCount())->getLayout());
  EXPECT_FALSE(open<CPurchasePopUp>(-1)->getLayout());
  EXPECT_FALSE(open<CDepenceTollPopUp>(0, kEpidemic, kCity, 100)->getLayout());
  EXPECT_FALSE(open<CDepenceAttackPopUp>(0, kEpidemic, kCity, kEpidemic)->getLayout());
  EXPECT_FALSE(open<CChanceSelectNoticePopUp>(static_cast<int>(ChanceCard::CityExchange), 0)->getLayout());
  EXPECT_FALSE(open<CDecisionTurnPopUp>(5, 0)->getLayout());
}

TEST_F(Popups, ASaleHasToExceedTheDebt) {
  own(kCity, 0, {Land, Villa, Building, Hotel});
  square(kCity).changeState(SquareState::ForSale);
  auto* popup = open<CMustSelForTollPopUp>(0, 100, 0);
  // The debt is 100. A sale of exactly 100 keeps the button off, and 101 turns it on with 1 left
  // over.
  EXPECT_TRUE(popup->checkRecommendSellState());
  EXPECT_FALSE(popup->getLayout()->isControlEnabled("<btn>Tax_2"));
  popup->setSaleCost(100);
  EXPECT_FALSE(popup->getLayout()->isControlEnabled("<btn>taxOk"));
  popup->setSaleCost(101);
  EXPECT_TRUE(popup->getLayout()->isControlEnabled("<btn>taxOk"));
  EXPECT_EQ(popup->getLayout()->getText("<text>subNum_2"), "1");
}

TEST_F(Popups, PlayOrderCountsDownLastAndIgnoresWhatIsNoCard) {
  game().setTurnTime(8);
  // The popup is opened for four cards while the room claims 200 players. Card 4 is still refused,
  // so the limit comes from the popup and not from the room.
  global().getRoomInfo()->playersInGame = 200;
  auto* popup = open<CDecisionTurnPopUp>(4, 0);
  EXPECT_FALSE(popup->setDecidedCard(1, 4));
  EXPECT_FALSE(popup->setDecidedCard(1, -1));
  EXPECT_TRUE(popup->setDecidedCard(1, 3));
  // A card that has been picked can no longer be chosen.
  EXPECT_FALSE(popup->getCard(3)->getIsEnabled());

  sleep(2800);
  EXPECT_FALSE(popup->getSceneCtrlisVisible("<scene>timer"));
  sleep(1200);
  EXPECT_TRUE(popup->getSceneCtrlisVisible("<scene>timer"));
  // The timer was hidden at 2.8 seconds and has run for about one second at 4, so it started near
  // the third second.
  EXPECT_NEAR(popup->getLayout()->sprite("<scene>timer")->aniGetTime(), 1, 0.1);
}

}  // namespace
}  // namespace quenza
