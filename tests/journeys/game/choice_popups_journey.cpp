// The play order, the chance cards and the corners.
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "game/popups/decision_turn_pop_up.h"
#include "tests/journeys/game/popup_journey.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;
using ChoicePopups = PopupJourney;

// The tests bring the player to a question, look at its popup, answer by a button or by touching
// the board, and read the outcome from the server's state. draw() and stopOn() load the cards and
// dice that lead there. answerWith() and answerBy() return once the server's question has changed,
// so the checks that follow see the answer taken. The two tests of the play order use enterGame()
// instead, as their cards come up before the first throw.
TEST_F(ChoicePopups, DrawsForThePlayOrder) {
  enterGame({.players = 4});
  auto* table = static_cast<CDecisionTurnPopUp*>(waitPopup(PopupType::PlayOrder));
  sleep(500);
  shot("popups/order");
  // Rivals may have picked already, so the first card that is still enabled is taken.
  int picked = 0;
  while (!table->getCard(picked)->getIsEnabled()) ++picked;
  const WeakRef<CCVxMenuItemSprite> card = table->getCard(picked);
  tap(card.get());
  waitRoundTrip();
  // A picked card is disabled, and that is how the test knows the pick was accepted.
  waitUntil([&] { return !card->getIsEnabled(); }, "my card to be marked", 1000);
  // Remembered before the card turns over, to show later that it has moved to the right.
  const Vec2 place = card->getPosition();
  waitUntil([&] { return card->getDisabledSprite()->getDrawingType() == CCVxSprite::DrawingType::MultiScene; },
            "my card to turn over");
  sleep(900);
  shot("popups/order_decided");
  sleep(1100);
  EXPECT_GT(card->getPosition().x, place.x);
  EXPECT_NEAR(card->worldBoundingBox().center().y, 0, 1);
}

TEST_F(ChoicePopups, TakesTheLastOrderCardUnasked) {
  enterGame({.players = 3});
  auto* table = static_cast<CDecisionTurnPopUp*>(waitPopup(PopupType::PlayOrder));
  const auto freeCards = [&] {
    return std::ranges::count_if(std::array{0, 1, 2}, [&](int card) { return table->getCard(card)->getIsEnabled(); });
  };
  // Two rivals leave one of the three cards. The test allows for none as well, since the last card
  // may go between two looks. Nothing is tapped, so it has to be assigned unasked.
  waitUntil([&] { return freeCards() <= 1; }, "the rivals' picks");
  waitUntil([&] { return freeCards() == 0; }, "the last card", 500);
}

TEST_F(ChoicePopups, AnswersChanceCards) {
  // SellOut at the end of the test needs a city of the rival's to aim at.
  start([](server::Game& game) { game.giveSquare(kRival, kRivalCity, Hotel); });
  draw(ChanceCard::Shield);
  shot("popups/card_keep");
  EXPECT_EQ(textOf("<text>Subject"), "Shield");
  answerWith("<btn>get");
  EXPECT_EQ(me().heldCard, ChanceCard::Shield);

  draw(ChanceCard::Angel);
  // Passing on Angel must leave the Shield from the first draw in the player's hand.
  answerWith("<btn>pass");
  EXPECT_EQ(me().heldCard, ChanceCard::Shield);

  draw(ChanceCard::RipOff);
  shot("popups/card_penalty");
  answerWith("<btn>ok");
  EXPECT_TRUE(me().buffs.ripOffPrice);

  draw(ChanceCard::SellOut);
  shot("popups/card_attack");
  answerWith("<btn>use");
  // Using the card doesn't settle the question yet: the server waits for a target, so the tap on
  // the city is the actual answer.
  see(PopupType::ChanceSelectNotice, "pick_target");
  answerBy([&] { tapSquare(kRivalCity); });
  waitUntil([&] { return !state().board[kRivalCity].owned; }, "the forced sale");
}

TEST_F(ChoicePopups, ALuckyCardAppearsAfterItsEffect) {
  start();
  // The popup is opened on the board directly, without a question from the server. That is why the
  // test ends with a plain tap, as answerWith() would find no question about this card.
  inGame().getObjectBoard()->BOARD_POP_CHANCECARD_OPEN(0, nullptr, static_cast<int>(ChanceCard::Angel), false, true);
  sleep(600);
  // The card is up after 600 ms but its button is still hidden, and must follow within another
  // second.
  EXPECT_FALSE(visible("<btn>get"));
  waitFor("<btn>get", 1000);
  see(PopupType::ChanceCard, "card_lucky");
  tap("<btn>get");
}

TEST_F(ChoicePopups, SwapsAndGivesCities) {
  start([](server::Game& game) {
    game.giveSquare(kMe, kCity);
    game.giveSquare(kRival, kRivalCity);
  });
  const auto heightOf = [](int square) { return inGame().getObjectBlock(square)->getPosition().y; };
  // The heights are taken before a card can lift a city, so that raised means higher than at rest.
  std::map<int, float> atRest{{kCity, heightOf(kCity)}, {kRivalCity, heightOf(kRivalCity)}};
  const auto isRaised = [&](int square) { return heightOf(square) > atRest[square]; };
  draw(ChanceCard::CityExchange);
  answerWith("<btn>use");
  see(PopupType::Exchange);
  answerWith("<btn>Cancel");

  draw(ChanceCard::CityExchange);
  // Checked only after the next draw, so a swap that went through late in spite of the cancel
  // would show as well.
  EXPECT_TRUE(state().owns(kMe, kCity));
  answerWith("<btn>use");
  see(PopupType::Exchange);
  // The check mark belongs to the player's own choice, so it must be absent until a city has been
  // tapped.
  EXPECT_FALSE(visible("<scene>check1"));
  tapSquare(kCity);
  see(PopupType::Exchange, "exchange");
  EXPECT_TRUE(visible("<scene>check1"));
  EXPECT_TRUE(isRaised(kCity));
  tapSquare(kRivalCity);
  waitUntil([&] { return state().owns(kMe, kRivalCity) && state().owns(kRival, kCity); }, "the swap");

  draw(ChanceCard::CityTransfer);
  answerWith("<btn>ok");
  see(PopupType::Transfer);
  // After the swap this city is the player's, so it is the one to give away. The panel tapped next
  // chooses who gets it.
  tapSquare(kRivalCity);
  see(PopupType::Transfer, "transfer");
  EXPECT_TRUE(isRaised(kRivalCity));
  answerBy([&] { tapPanel(kRival); });
  waitUntil([&] { return state().owns(kRival, kRivalCity); }, "the gift");
  sleep(500);
  // Neither city may stay lifted once the choice is over.
  EXPECT_FALSE(isRaised(kRivalCity) || isRaised(kCity));
}

TEST_F(ChoicePopups, HostsTheGamesAndTravels) {
  start([](server::Game& game) { game.giveSquare(kMe, kCity); });
  stopOn(kGames);
  see(PopupType::Olympic, "olympic");
  // The first visit declines, so that the second still offers a doubled toll and not a higher one.
  answerWith("<btn>taxOk");
  EXPECT_EQ(state().olympicsHeld, 0);

  // Read before the games are held, as the later check needs the plain toll to double.
  const int64_t toll = state().board.toll(kCity);
  stopOn(kGames);
  see(PopupType::Olympic);
  EXPECT_TRUE(shows("toll by 2"));
  answerBy([&] { tapSquare(kCity); });
  EXPECT_EQ(state().board.toll(kCity), 2 * toll);

  stopOn(kAirport);
  see(PopupType::Tour, "travel");
  const auto* timeBar = popup(PopupType::Tour)->getLayout()->sprite("<scene>timeBar");
  ASSERT_TRUE(timeBar);
  EXPECT_TRUE(timeBar->isVisibleInTree());
  EXPECT_GT(timeBar->aniGetProgressRatio(), 0);
  // Declining the trip leaves the piece where it is, and the same stop is then repeated to accept
  // it.
  answerWith("<btn>taxOk");
  EXPECT_EQ(me().square, kAirport);

  stopOn(kAirport);
  see(PopupType::Tour);
  answerBy([&] { tapSquare(kOtherCity); });
  // The city has no owner, so arriving there asks about a purchase. By then the piece must have
  // landed.
  see(PopupType::Purchase);
  EXPECT_EQ(me().square, kOtherCity);
}

TEST_F(ChoicePopups, LeavesTheIsland) {
  start();
  stopOn(kIsland);
  see(PopupType::EscapeIsland, "island");
  // The third button plays an escape card, and the player holds none yet.
  EXPECT_FALSE(enabled("<btn>btn_3"));
  answerWith("<btn>btn_1");
  // 1 and 2 don't make a double, so the player stays on the island and is asked again next turn.
  throwDice(1, 2);
  EXPECT_GT(me().islandTurns, 0);

  see(PopupType::EscapeIsland);
  // The price has to be read while the popup is still there.
  const int64_t left = me().cash - amount("<_text>escCost");
  const Vec2 pay = centerOf("<btn>btn_2");
  answerWith("<btn>btn_2");
  EXPECT_EQ(me().islandTurns, 0);
  EXPECT_EQ(me().cash, left);
  // The roll button appears where the pay button was. Tapping on at that spot must throw the dice,
  // so the server may no longer be waiting for a throw.
  for (int tap = 0; tap < 8; ++tap) quickTap(pay, 400);
  EXPECT_NE(me().question, TurnState::Throw) << "ROLL comes up there";

  playUntilMyThrow();
  serverGame().giveCard(kMe, ChanceCard::Escape);
  // With 10 in cash the price is out of reach, which leaves the card as the way out besides the
  // dice.
  serverGame().setCash(kMe, 10);
  stopOn(kIsland);
  see(PopupType::EscapeIsland);
  EXPECT_FALSE(enabled("<btn>btn_2"));
  answerWith("<btn>btn_3");
  EXPECT_EQ(me().islandTurns, 0);
  EXPECT_EQ(me().heldCard, ChanceCard::None);
}

TEST_F(ChoicePopups, HidesNoQuestionBehindTheWarningThatComesWithIt) {
  start();
  stopOn(kIsland);
  see(PopupType::EscapeIsland);
  answerWith("<btn>btn_1");
  throwDice(1, 2);
  // Set while the player is stuck, so that the warning of the final turns falls due together with
  // the next island question.
  serverGame().setTurnsLeft(4);
  waitPopup(PopupType::EscapeIsland);
  // Looks at a hundred frames one by one, since a warning that only flashed up would slip past a
  // single look. The first bad frame is reported by its number.
  for (int frame = 0; frame < 100; ++frame, step()) ASSERT_FALSE(visible("EndWarning_2")) << frame;
  shot("popups/island_in_the_final_turns");
  answerWith("<btn>btn_2");
  // The warning was held back, not dropped: it has to come once the question is answered.
  waitFor("EndWarning_2");
  sleep(700);
  shot("popups/final_turns");
  waitGone("EndWarning_2");
  throwDice(1, 2);
}

TEST_F(ChoicePopups, OpensABlackHole) {
  start({}, {.mapKind = 1});
  stopOn(kIsland);
  see(PopupType::BlackHole, "black_hole");
  EXPECT_FALSE(popup(PopupType::Notice)) << "the island's notice covers the choice";
  answerWith("<btn>taxOk");
  EXPECT_FALSE(state().blackHole);

  stopOn(kIsland);
  see(PopupType::BlackHole);
  // The notice lies over the squares, so a tap made too early wouldn't reach the city.
  waitUntil([&] { return !popup(PopupType::Notice); }, "the notice over the squares to close");
  answerBy([&] { tapSquare(kCity); });
  // Stops the test here if there is no black hole, as the next line reads its entrance.
  ASSERT_TRUE(state().blackHole);
  EXPECT_EQ(state().blackHole->entrance, kCity);
}

}  // namespace
}  // namespace quenza
