// Buying, taking over, defending and looking at squares.
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "game/scene_game.h"
#include "tests/journeys/game/popup_journey.h"
#include "tests/support/reword.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;
using PropertyPopups = PopupJourney;

// The cash is set so that one building can be afforded but not both. The popup opens with land and
// villa chosen, 40 + 20 = 60. Adding the building would make 120, more than 105, so its button is
// disabled and darker. The hotel waits for another lap, whatever the cash.
TEST_F(PropertyPopups, BuildsWhatIsChosenAndAffordable) {
  start([](server::Game& game) { game.setCash(kMe, 105); });
  stopOn(kCity);  // land 40, villa 20, building 60
  see(PopupType::Purchase, "purchase");
  EXPECT_EQ(amount("<text>buildcostValue"), 40 + 20);
  EXPECT_TRUE(visible("<text>buildingdisable_money"));
  EXPECT_EQ(textOf("<text>hoteldisable_turn"), "Laps to go: 1");
  EXPECT_FALSE(enabled("<btn>building"));
  EXPECT_LT(find("<btn>building")->getColor().r, find("<btn>villa")->getColor().r);

  // This tap takes the villa out again, which brings the sum down to 40 and makes room for the
  // building: 40 + 60 = 100. Now the villa is the one that no longer fits, since 120 exceeds 105.
  // The order matters, as the building cannot be chosen before the villa is gone.
  tap("<btn>villa");
  tap("<btn>building");
  shot("popups/purchase_changed");
  EXPECT_FALSE(enabled("<btn>villa"));
  EXPECT_EQ(amount("<text>buildcostValue"), 40 + 60);
  // The figures must be read while the popup is open. The price comes from buyCost and not from
  // the sum of 100, because a discount can put it lower, as
  // AStartingCardsDiscountShowsOnTheCheapestCity expects.
  const int64_t price = amount("<_text>buyCost"), left = amount("<text>balanceValue");
  const int64_t toll = amount("<text>tollsValue");
  answerWith("<btn>ok");
  // The digits stand for land, villa, building, hotel and landmark in that order, so this is land
  // and building without a villa.
  EXPECT_EQ(builtOn(kCity), "10100");
  EXPECT_EQ(me().cash, 105 - price);
  EXPECT_EQ(me().cash, left);
  EXPECT_EQ(state().board.toll(kCity), toll);

  // At full price 105 - 100 = 5 is left, too little even for the villa at 20, so the second stop
  // brings a message instead of an offer.
  stopOn(kCity);
  waitText("enough cash");
  sleep(600);
  shot("popups/no_money");
  // Nothing is tapped here: the message has to leave by itself.
  waitGone("<btn>close", 3000);
}

// A city that already has its hotel brings the landmark offer instead of the ordinary one. Cash is
// compared once at the end, so it covers both refusals.
TEST_F(PropertyPopups, DeclinesACityAndALandmark) {
  start([](server::Game& game) { game.giveSquare(kMe, kOtherCity, Hotel); });
  const int64_t cash = me().cash;
  stopOn(kCity);
  see(PopupType::Purchase);
  answerWith("<btn>cancel");
  EXPECT_FALSE(state().board[kCity].owned);

  stopOn(kOtherCity);
  see(PopupType::PurchaseLandmark);
  answerWith("<btn>cancel");
  EXPECT_EQ(builtOn(kOtherCity), "11110");
  EXPECT_EQ(me().cash, cash);
}

// No cash or buildings are set up, so the difference between the two labels comes from the start
// of the game itself: buildcostValue is the full sum and buyCost what the player is charged.
TEST_F(PropertyPopups, AStartingCardsDiscountShowsOnTheCheapestCity) {
  constexpr int kCheapestCity = 1;
  start();
  stopOn(kCheapestCity);
  see(PopupType::Purchase);
  EXPECT_LT(amount("<_text>buyCost"), amount("<text>buildcostValue"));
}

TEST_F(PropertyPopups, AnOfferThatRanOutGivesWayToTheNext) {
  // The setup has to be changed before start(). Without auto play the server asks the player again
  // after the timeout, which the checks on timeouts and autoPlay below confirm.
  games().adjustSetup = [](server::GameSetup& setup) { setup.autoPlayAfterTimeout = false; };
  start();
  stopOn(kCity);
  see(PopupType::Purchase);
  // The weak reference does not keep the popup alive, so it turns empty once the popup is
  // destroyed. That is how the test tells the old offer from one that is merely covered.
  const WeakRef<CUIPopUp> stale = popup(PopupType::Purchase);
  serverGame().placePiece(kMe, kResort - 3);
  serverGame().rigging().dice = {{1, 2}};
  waitUntil([&] { return me().question == TurnState::Throw; }, "my next throw", kTurnPatienceMs);
  ASSERT_EQ(me().timeouts, 1);
  ASSERT_FALSE(me().autoPlay);

  // With the piece three squares short of the resort, 1 + 2 lands exactly on it.
  serverGame().rigging().dice = {{1, 2}};
  sceneGame().NET_DONE_THROW(0, nullptr, 1, ThrowMode::Plain);  // the old offer lies over the button
  see(PopupType::PurchaseTourist);
  EXPECT_FALSE(stale);
  answerWith("<btn>ok");
  EXPECT_TRUE(state().owns(kMe, kResort));
}

TEST_F(PropertyPopups, DeclinesThenBuysAResort) {
  start();
  stopOn(kResort);
  see(PopupType::PurchaseTourist, "purchase_resort");
  answerWith("<btn>cancel");
  EXPECT_FALSE(state().board[kResort].owned);

  stopOn(kResort);
  see(PopupType::PurchaseTourist);
  // The toll grows with the visits: the info popup in TellsAboutATappedSquare shows 70 for two,
  // and three cost double that.
  EXPECT_EQ(amount("<text>3visit"), 140);
  const int64_t left = amount("<text>balanceValue");
  answerWith("<btn>ok");
  EXPECT_TRUE(state().owns(kMe, kResort));
  EXPECT_EQ(me().cash, left);
}

// Stopping on the start lets the player choose one of their own squares to build on. Tapping the
// city with the hotel leads to the landmark offer, the same popup as after a stop on the city
// itself.
TEST_F(PropertyPopups, RaisesALandmarkFromTheStart) {
  start([](server::Game& game) { game.giveSquare(kMe, kCity, Hotel); });
  stopOn(kStart);
  see(PopupType::FreeBuild, "free_build");
  answerWith("<btn>Cancel");
  // The first popup must be gone before the next stop, or see() could be satisfied by the old one.
  waitGone("<btn>Cancel", 1000);

  stopOn(kStart);
  see(PopupType::FreeBuild);
  tapSquare(kCity);
  see(PopupType::PurchaseLandmark, "purchase_landmark");
  // The expected balance is worked out from the cash and the price on the button, before the
  // answer closes the popup.
  const int64_t left = me().cash - amount("<_text>okValue"), toll = amount("<text>tollsValue");
  answerWith("<btn>ok");
  EXPECT_EQ(builtOn(kCity), "11111");
  EXPECT_EQ(me().cash, left);
  EXPECT_EQ(state().board.toll(kCity), toll);
}

TEST_F(PropertyPopups, DeclinesThenTakesOver) {
  start([](server::Game& game) { game.giveSquare(kRival, kCity, Villa); });
  stopOn(kCity);
  see(PopupType::TakeOver, "takeover");
  EXPECT_TRUE(shows("Buy Azul"));
  answerWith("<btn>cancle");
  EXPECT_TRUE(state().owns(kRival, kCity));

  // The new text holds the placeholder twice, so the check below proves that the square's name is
  // put into both.
  reword("takeOverText", "%s? %s!");
  stopOn(kCity);
  see(PopupType::TakeOver);
  EXPECT_EQ(textOf("<text>popText_1"), "Azul? Azul!");
  // The list price is twice what was put into the square: land 40 and villa 20 make 60, hence 120.
  // The sum on the button is compared with the server's own price for this player, not with the
  // list price.
  EXPECT_EQ(amount("<text>takeovercostValue"), 2 * (40 + 20));
  EXPECT_EQ(amount("<_text>okCost"), state().takeoverPrice(kMe, kCity));
  const int64_t left = amount("<text>subNum_1");
  answerWith("<btn>ok");
  EXPECT_TRUE(state().owns(kMe, kCity));
  EXPECT_EQ(me().cash, left);

  // The same stop goes on with an offer to build. Land and villa came with the takeover, so the
  // sum holds just the building at 60.
  see(PopupType::Purchase, "purchase_more");
  EXPECT_TRUE(visible("<_text>villatext_b"));
  EXPECT_EQ(amount("<text>buildcostValue"), 60);
}

TEST_F(PropertyPopups, DefendsAgainstTolls) {
  start([](server::Game& game) {
    game.giveSquare(kRival, kCity, Landmark);
    game.giveCard(kMe, ChanceCard::HalfToll);
  });
  // Answers the popup and returns how much cash the player lost within the next four seconds.
  // Nothing else may move the player's cash in that time, or it would count as toll.
  const auto tollPaid = [&](std::string_view button) {
    const int64_t before = me().cash;
    answerWith(button);
    sleep(4000);
    return before - me().cash;
  };
  stopOn(kCity);
  see(PopupType::TollDefence, "defence_coupon");
  // Both texts are kept from the first popup. The threat is checked at once by declining; the
  // promise has to wait for the second stop, where the card is used. The toll must therefore be
  // the same at both stops.
  const std::string threat = textOf("<text>defence_text_1"), promise = textOf("<text>defence_text_3");
  EXPECT_EQ(threat, fmt::format("The toll here is {}.", tollPaid("<btn>cancle")));

  stopOn(kCity);
  see(PopupType::TollDefence);
  EXPECT_EQ(promise, fmt::format("With this card you pay only {}.", tollPaid("<btn>btnOk")));
  EXPECT_EQ(me().heldCard, ChanceCard::None);

  // The first card has been spent by now, as heldCard shows, so the player can be given another.
  // The angel card waives the toll entirely.
  playUntilMyThrow();
  serverGame().giveCard(kMe, ChanceCard::Angel);
  stopOn(kCity);
  see(PopupType::TollDefence, "defence_angel");
  EXPECT_EQ(tollPaid("<btn>btnOk"), 0);
}

TEST_F(PropertyPopups, DefendsAgainstAttacks) {
  start([](server::Game& game) {
    game.giveSquare(kMe, kCity, Hotel);
    game.giveSquare(kMe, kOtherCity, Landmark);
    game.giveCard(kMe, ChanceCard::Shield);
    // One earthquake is needed for each of the rival's two visits to the chance square, the first
    // endured and the second warded off.
    game.rigging().chanceCards = {ChanceCard::Earthquake, ChanceCard::Earthquake};
  });
  // The player stops on their own landmark while the rival draws the card.
  stopOn(kOtherCity, kChance);
  see(PopupType::ChanceCard, "card_of_a_rival");
  see(PopupType::AttackDefence, "defence_shield");
  EXPECT_EQ(textOf("<text>defence_text_1"), "Azul is about to be hit by an earthquake!");
  answerWith("<btn>cancle");
  playUntilMyThrow();
  // The damage is not fixed here, only that there is some. The state is kept because the shield
  // must later leave exactly this, not the intact hotel.
  const std::string shaken = builtOn(kCity);
  EXPECT_NE(shaken, "11110");

  stopOn(kOtherCity, kChance);
  see(PopupType::AttackDefence);
  answerWith("<btn>btnOk");
  playUntilMyThrow();
  EXPECT_EQ(builtOn(kCity), shaken);
  EXPECT_EQ(me().heldCard, ChanceCard::None);
}

TEST_F(PropertyPopups, TellsAboutATappedSquare) {
  start([](server::Game& game) { game.giveSquare(kMe, kCity, Villa); });
  const struct {
    int square;
    // The name goes into the screenshot's file name, and the control is the label whose text is
    // compared.
    const char *name, *control;
    std::string text;
  } kCases[] = {
      {kCity, "city", "<text>toll", std::to_string(state().board.toll(kCity))},
      {kRivalCity, "free_city", "<text>price", "0"},
      {kResort, "resort", "<text>2visits", "70"},
      {kGames, "games", "<text>blockName", "Games"},
      {kStart, "start", "<text>title_1", "Salary: 140"},
  };
  for (const auto& test : kCases) {
    tapSquare(test.square);
    see(PopupType::CityInfo, std::string("info_") + test.name);
    EXPECT_EQ(textOf(test.control), test.text);
    tap("<btn>close");
    waitGone("<btn>Recom");
  }

  tapSquare(kCity);
  tap("<btn>Recom");
  // The cast gives null for children that are not sprites, which the first condition catches.
  // Comparing the position with the centre of the tapped square rules out a mark on another one.
  const auto isMark = [](const auto& child) {
    const auto* sprite = dynamic_cast<const CCVxSprite*>(child.get());
    return sprite && sprite->getFileName().ends_with("Block_Recom.vxspr") &&
           sprite->getPosition() == inGame().getObjectBlock(kCity)->getBlockCenterByBoard();
  };
  waitUntil([&] { return std::ranges::any_of(inGame().getObjectBoard()->getChildren(), isMark); }, "the mark");
}

}  // namespace
}  // namespace quenza
