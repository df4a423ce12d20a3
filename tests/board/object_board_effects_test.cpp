/*
 * Checks what the board draws for passing events: flying money, piles for each player's cash, held
 * cards, deeds, chat balloons, emoticons and recommendation marks. A test calls a BOARD_ method or
 * changes a player's record, mostly lets time pass with sleep, and then reads scene names, texts
 * or boxes from the node tree. Flights, piles and balloons hang under the board, but money panels,
 * deeds and used cards hang under the game, so the helpers search different parents. Seats 0 to 3
 * appear in scene and layout names as the letters a to d.
 */
#include <gmock/gmock.h>

#include "game/ui_hud.h"
#include "protocol/chance_card.h"
#include "protocol/game/money_records.h"
#include "tests/support/board_stage.h"
#include "widgets/popup_x.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using testing::UnorderedElementsAre;

class BoardEffectsTest : public BoardStage {
 protected:
  // Looks at direct children only, in child order, and keeps the sprites whose file name contains
  // the text. The result is the name of the scene each one is on now, so tests that compare with
  // ElementsAre also depend on the child order.
  static std::vector<std::string> playing(const Node& parent, std::string_view file) {
    std::vector<std::string> names;
    for (const RefPtr<Node>& child : parent.getChildren()) {
      const auto* sprite = dynamic_cast<CCVxSprite*>(child.get());
      if (sprite && sprite->getFileName().find(file) != std::string::npos) {
        names.push_back(sprite->getMultiSceneName(sprite->getIndex()));
      }
    }
    return names;
  }

  static std::vector<std::string> money(std::string_view prefix) {
    auto names = playing(board(), "FlyMoneyAni");
    std::erase_if(names, [&](const std::string& name) { return !name.starts_with(prefix); });
    return names;
  }

  CCVxPopupX* overlay(std::string_view layout) const {
    for (const RefPtr<Node>& child : game().getChildren()) {
      auto* popup = dynamic_cast<CCVxPopupX*>(child.get());
      if (popup && popup->getLayoutName() == layout) return popup;
    }
    return nullptr;
  }

  // Gives null unless the seat's layer holds exactly one child, so a balloon left beside its
  // successor fails a test just as a missing one does.
  static CCVxResizablePopupEx* balloon(int seat) {
    const auto& children = board().getHud(seat)->getLayout()->getControl("<layer>emotiLayer")->getChildren();
    return children.size() == 1 ? dynamic_cast<CCVxResizablePopupEx*>(children.front().get()) : nullptr;
  }
};

TEST_F(BoardEffectsTest, AmountsAreClassedByTheirShareOfTheStartingMoney) {
  // 49 is still in the lowest class and 50 is in the next. Both scales agree up to 301; at 400 and
  // 500 the first stays at 4 while the second goes on to 5 and 6. The calls with true expect the
  // scale turned round, so 49 gives 4 and 500 gives 0.
  for (const auto& [amount, five, seven] :
       {std::array{49, 0, 0}, {50, 1, 1}, {100, 2, 2}, {200, 3, 3}, {301, 4, 4}, {400, 4, 5}, {500, 4, 6}}) {
    EXPECT_EQ(CObjectBoard::GetEffectFlyMoneySprClass5(amount, true), 4 - five) << amount;
    EXPECT_EQ(CObjectBoard::GetEffectFlyMoneySprClass7(amount, false), seven) << amount;
  }
}

TEST_F(BoardEffectsTest, MoneyFliesFromThePayerToThePayee) {
  openBoard();
  board().setPayerPreviousCash(3000);
  board().setPayeePreviousCash(500);
  SScPlayMoneyState movement{.payer = 0, .payee = 2, .amount = 1250, .kind = MoneyMoveKind::Toll};
  board().BOARD_PLAY_MONEY(20, &game(), movement);
  movement = {};  // the queue has its own copy
  sleep(400);
  EXPECT_THAT(money("from"), ElementsAre("from_a0"));
  EXPECT_THAT(money("to"), ElementsAre("to_c0"));
  shot("board/money_leaves");
  sleep(800);
  shot("board/money_amount");
  ASSERT_NE(overlay("MoneyUI_Out0"), nullptr);
  EXPECT_EQ(overlay("MoneyUI_Out0")->getControl("<_imgNum>money")->displayedText(), "1750");
  EXPECT_EQ(overlay("MoneyUI_In2"), nullptr);
  EXPECT_TRUE(board().isMoneyFlying());
  sleep(700);
  shot("board/money_arrives");
  sleep(1300);
  shot("board/money_gained");
  ASSERT_NE(overlay("MoneyUI_In2"), nullptr);
  EXPECT_EQ(overlay("MoneyUI_In2")->getControl("<_imgNum>money")->displayedText(), "1750");
  EXPECT_FALSE(board().isMoneyFlying());
}

TEST_F(BoardEffectsTest, TheBankAndThePotStandInForASeat) {
  struct Case {
    int map;
    SScPlayMoneyState movement;
    std::vector<std::string> flights;
  };
  // The last digit in a flight's name falls as the amount grows: 30 gives 4, 100 gives 2 and 1250,
  // in the test above, gives 0. Map 1 has the pot where map 0 has the bank, and a silent move or
  // one of 0 flies nothing.
  const Case cases[] = {
      {0, {.payer = 1, .payee = kBankSeat, .amount = 30, .kind = MoneyMoveKind::Tax}, {"from_b4", "to_bank4"}},
      {0, {.payer = kBankSeat, .payee = 3, .amount = 100, .kind = MoneyMoveKind::Transfer}, {"from_bank2", "to_d2"}},
      {1, {.payer = 1, .payee = kBankSeat, .amount = 30, .kind = MoneyMoveKind::Tax}, {"from_b4", "to_pot4"}},
      {1, {.payer = kBankSeat, .payee = 0, .amount = 100, .kind = MoneyMoveKind::Gain}, {"from_pot2", "to_a2"}},
      {0, {.payer = 0, .payee = 1, .amount = 300, .kind = MoneyMoveKind::Silent}, {}},
      {0, {.payer = 0, .payee = 1, .amount = 0, .kind = MoneyMoveKind::Toll}, {}},
  };
  for (const auto& [map, movement, flights] : cases) {
    openBoard(map);
    board().BOARD_PLAY_MONEY(0, &game(), movement);
    auto shown = money("");
    std::erase_if(shown, [](const std::string& name) { return name.starts_with("pile"); });
    EXPECT_EQ(shown, flights);
  }
}

TEST_F(BoardEffectsTest, PilesShowHowRichAPlayerIs) {
  openBoard();
  // At 2000 a pile gains its gold and at 1999 it does not; 4000 brings the fortune scene instead.
  // Later on, 1000 still has the full pile 6 without either, and 0 has no pile at all.
  for (const auto& [seat, cash] : {std::pair{0, 4000}, {1, 2000}, {2, 1999}, {3, 30}}) player(seat).state.cash = cash;
  sleep(700);
  EXPECT_THAT(money(""), UnorderedElementsAre("pile_a6", "fortune_a", "pile_b6", "gold_b", "pile_c6", "pile_d0"));
  shot("board/piles");
  player(0).state.cash = 1000;
  player(1).state.cash = 0;
  sleep(1400);
  EXPECT_THAT(money(""), UnorderedElementsAre("pile_a6", "pile_c6", "pile_d0"));
}

TEST_F(BoardEffectsTest, AHeldCardIsOpenOnlyToItsOwnerAndIsShownWhenUsed) {
  openBoard();
  player(0).state.heldCard = static_cast<uint8_t>(ChanceCard::HalfToll);
  for (int seat : {1, 2, 3}) player(seat).state.heldCard = static_cast<uint8_t>(ChanceCard::Shield);
  sleep(500);
  EXPECT_THAT(playing(board(), "CardMe"), UnorderedElementsAre("a_Discount", "b_Card", "c_Card", "d_Card"));
  // The record is already 0 when the use is shown, so the kind of card has to be remembered from
  // an earlier look at it.
  player(2).state.heldCard = 0;
  board().BOARD_ARRIVAL_MARK(0, &game(), 5, true);
  sleep(600);
  shot("board/held_cards");
  EXPECT_THAT(playing(board(), "CardMe"), Not(Contains("c_Card")));
  EXPECT_THAT(playing(game(), "CardMe"), ElementsAre("cUse_Shield"));
  sleep(1000);
  EXPECT_THAT(playing(game(), "CardMe"), IsEmpty());
}

TEST_F(BoardEffectsTest, ADeedCarriesWhatIsBuilt) {
  using enum enPROPERTY_KIND;
  openBoard();
  own(5, 2, {Land, Villa, Hotel});
  board().BOARD_CITY_DEED_PAPER_EFFECT(0, &game(), DeedKind::Receipt, 2, 0, 5);
  // A deed handed to its own holder and one for square 40, beyond the last square 31, must open
  // nothing, while the receipt made before them stays up.
  board().BOARD_CITY_DEED_PAPER_EFFECT(0, &game(), DeedKind::Give, 2, 2, 5);
  board().BOARD_CITY_DEED_PAPER_EFFECT(0, &game(), DeedKind::Give, 2, 0, 40);
  EXPECT_EQ(overlay("Give_C_to_C"), nullptr);
  EXPECT_EQ(overlay("Give_C_to_A"), nullptr);
  const CCVxPopupX* deed = overlay("Receipt_C_to_A");
  ASSERT_NE(deed, nullptr);
  EXPECT_EQ(deed->getControl("<_layer>hotel")->getChildrenCount(), 2);
  EXPECT_EQ(deed->getControl("<_layer>building")->getChildrenCount(), 0);
  sleep(700);
  shot("board/deed_before");
  sleep(1400);
  EXPECT_EQ(overlay("Receipt_C_to_A"), nullptr);

  own(4, 1);
  square(4).getStructInfo().resortLevel = 2;
  own(6, 3, {Land, Villa, Building, Hotel});
  board().BOARD_CITY_DEED_PAPER_EFFECT(0, &game(), DeedKind::Change, 1, 3, 4);
  board().BOARD_CITY_DEED_PAPER_EFFECT(0, &game(), DeedKind::Change, 3, 1, 6);
  sleep(1400);
  shot("board/deed_exchange");
  EXPECT_EQ(overlay("Change_B_to_D")->getControl("<_layer>resort")->getChildrenCount(), 2);
}

TEST_F(BoardEffectsTest, ABalloonReplacesTheSpeakersLastOne) {
  openBoard();
  board().BOARD_ALARM_CHAT(0, &game(), 0, "First");
  board().BOARD_ALARM_CHAT(20, &game(), 0, std::string("That toll was daylight robbery, and you know it!"));
  board().BOARD_ALARM_CHAT(0, &game(), 1, "Hi");
  board().BOARD_ALARM_CHAT(0, &game(), 2, "Good luck, everybody. You will need it.");
  board().BOARD_ALARM_CHAT(0, &game(), 3, "Ouch!");
  // Text without an emoticon must leave seat 1's "Hi" standing, and the chat from no seat must not
  // disturb the four balloons.
  board().BOARD_ALARM_EMOTICON(0, &game(), 1, "not an emoticon");
  board().BOARD_ALARM_CHAT(0, &game(), kNoSeat, "Nobody");
  sleep(600);
  shot("board/balloons");
  for (int seat = 0; seat < kMaxSeats; ++seat) ASSERT_NE(balloon(seat), nullptr);
  EXPECT_THAT(balloon(0)->getText("<text>body"), testing::StartsWith("That toll"));
  EXPECT_EQ(balloon(1)->getText("<text>body"), "Hi");
  board().BOARD_ALARM_CHAT(0, &game(), 3, std::string(255, 'W'));
  sleep(600);
  shot("board/balloon_longest");
  EXPECT_LE(balloon(3)->getLayoutBounds().size.height, 130);
  sleep(5500);
  EXPECT_FALSE(balloon(0)->getUIRoot()->getIsVisible());
}

TEST_F(BoardEffectsTest, EmoticonsLineUpAndUnknownOnesAreLeftOut) {
  patchFile("spr/pop_imoticon.vxspr", R"({"version": 1, "density": 1, "pages": [], "sheets": [], "multiScenes": [],
    "scenes": [{"name": "imoticon_3_1", "time": 0, "layers": [{"name": "<bound>", "box": [-20, -15, 40, 30]}]},
               {"name": "imoticon_3_2", "time": 0, "layers": [{"name": "<bound>", "box": [0, 0, 50, 44]}]}]})");
  openBoard();
  // The row holds two pictures, since 99,99 has no scene and (4) has no second number. The second
  // starts at 40 + 2 = 42, and each picture is followed by a gap of 2, so the width is 40 + 2 + 50
  // + 2 = 94. The height is that of the taller one, 44.
  board().BOARD_ALARM_EMOTICON(0, &game(), 1, "(3,1)(99,99)(3,2)(4)");
  const Node* row = balloon(1)->getBodyFont();
  ASSERT_EQ(row->getChildrenCount(), 2);
  EXPECT_EQ(row->getChildren()[1]->boundingBox(), Rect(42, 0, 50, 44));
  EXPECT_EQ(row->getContentSize(), Size(94, 44));
}

TEST_F(BoardEffectsTest, ARecommendationOffTheBoardIsIgnored) {
  openBoard();
  const auto nodeCount = [] {
    int count = 0;
    board().forEachInTree([&](Node&) { ++count; });
    return count;
  };
  const int before = nodeCount();
  // The first number is the square, so 40 and -1 lie off the board; the other two texts lack the
  // second number or the brackets. Counting all nodes under the board catches a mark wherever it
  // is hung.
  for (const char* text : {"<40><3>", "<-1><3>", "<12>", "12,3"}) board().BOARD_ALARM_BLOCK_RECOME(0, &game(), 1, text);
  EXPECT_EQ(nodeCount(), before);
  board().BOARD_ALARM_BLOCK_RECOME(0, &game(), 1, "<12><3>");
  EXPECT_GT(nodeCount(), before);
}

}  // namespace
}  // namespace quenza
