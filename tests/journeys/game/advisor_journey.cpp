// The advisor of easy mode: the squares and buttons that it recommends, and its tips.
#include "board/object_block.h"
#include "board/object_board.h"
#include "game/popups/easy_mode_info_popup.h"
#include "game/scene_game.h"
#include "host/controls.h"
#include "rules/map_kinds.h"
#include "rules/room_rules.h"
#include "shell/scene_manager.h"
#include "state/string_table.h"
#include "tests/journeys/game/popup_journey.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;

class AdvisorJourney : public PopupJourney {
 protected:
  static constexpr GameTable kEasyTable{.mapKind = kEasyMap, .stake = kEasyStake};

  static bool showTip(GUIDETYPE tip) { return cEasyModeInfoPopup::ShowEasyModeInfoPopup(tip) != nullptr; }
  // The scene holds each tip under a tag equal to the tip's value, so looking up the tag tells
  // whether it is up.
  static bool showsTip(GUIDETYPE tip) { return sceneGame().getChildByTag(tip) != nullptr; }

  static int markedSquare() {
    const Node* mark = inGame().getObjectBoard()->getChildByTag(BoardTag::EasyRecommendation);
    // A mark that exists but is hidden counts as no mark, which the checks for kNoSquare rely on.
    if (!mark || !mark->isVisibleInTree()) return kNoSquare;
    const auto distance = [&](CObjectBlock* square) {
      return square->getBlockOriginByBoard().distanceTo(mark->getPosition());
    };
    return std::ranges::min(inGame().squares(), {}, distance)->getIndex();
  }

  // The buttons that the tip on show covers, but for its own.
  std::vector<std::string> buttonsUnder(GUIDETYPE tip) {
    Node* slide = sceneGame().getChildByTag(tip);
    // Only the rectangle of the guide text counts as covered, not the whole area of the popup.
    const Rect covered = host::screenRectOf(waitFor("<_text>guide"));
    std::vector<std::string> names;
    for (Node* node : host::visibleNodes()) {
      if (!host::buttonOf(node) || !host::screenRectOf(node).intersects(covered)) continue;
      // Climbs from the button towards the root. Meeting the tip on the way means that the button
      // is the tip's own; running out of parents means that it belongs to something else and is
      // reported.
      const Node* root = node;
      while (root && root != slide) root = root->getParent();
      if (!root) names.push_back(node->getName());
    }
    return names;
  }

  // The buttons of the must-sell popup that glow: 1 the suggestion, 2 the loan, 3 bankruptcy.
  std::vector<int> glowingButtons() {
    std::vector<int> numbers;
    for (const int number : {1, 2, 3}) {
      // The three layers are there in any case; one glows when it has been given a child.
      if (waitFor(fmt::format("<layer>recom_tax{}", number))->getChildrenCount() > 0) numbers.push_back(number);
    }
    return numbers;
  }
};

TEST_F(AdvisorJourney, ExplainsTheAirportAndMarksTheResortThatWins) {
  constexpr int kLastResort = 14;
  startGame(kEasyTable, [](server::Game& game) {
    // Four resorts are held, so square 14 is the one that wins. Starting three squares short of
    // the airport lets 1 + 2 land on it.
    for (const int resort : {4, 9, 18, 25}) game.giveSquare(kMe, resort);
    game.placePiece(kMe, kAirport - 3);
  });
  throwDice(1, 2);
  waitText(tr("s3303"));
  waitPopup(PopupType::Notice);
  // The next dice are queued before waiting, so the turn that follows the airport is fixed too.
  serverGame().rigging().dice.push_back({1, 2});
  waitUntil([] { return showsTip(GUIDETYPE::Recommendation); }, "the advice", kTurnPatienceMs);
  sleep(1000);
  shot("game/advisor");
  EXPECT_EQ(markedSquare(), kLastResort);
}

TEST_F(AdvisorJourney, MarksWhereToHostToBuildAndToAttack) {
  constexpr int kCheapCity = 5;
  start(
      [](server::Game& game) {
        // Each question has a wrong answer at hand: a villa beside a landmark of my own, and for
        // the rival a bare city and a landmark beside the hotel. The hosting advice picks my
        // landmark, the building advice my villa, and the attack the rival's hotel.
        game.giveSquare(kMe, kCity, Villa);
        game.giveSquare(kMe, kOtherCity, Landmark);
        game.giveSquare(kRival, kCheapCity);
        game.giveSquare(kRival, kRivalCity, Hotel);
        game.giveSquare(kRival, kAirport - 1, Landmark);
      },
      kEasyTable);
  stopOn(kGames);
  see(PopupType::Olympic);
  EXPECT_EQ(markedSquare(), kOtherCity);
  answerWith("<btn>taxOk");

  stopOn(kStart);
  see(PopupType::FreeBuild);
  EXPECT_EQ(markedSquare(), kCity);
  answerWith("<btn>Cancel");

  draw(ChanceCard::SellOut);
  // The card alone marks nothing; the mark comes once the card is used and a square has to be
  // chosen.
  EXPECT_EQ(markedSquare(), kNoSquare);
  answerWith("<btn>use");
  see(PopupType::ChanceSelectNotice);
  EXPECT_EQ(markedSquare(), kRivalCity);
  answerBy([&] { tapSquare(kRivalCity); });

  // The sell-out card has just been used on this city, so it is given back to the rival for the
  // exchange.
  serverGame().giveSquare(kRival, kRivalCity, Hotel);
  draw(ChanceCard::CityExchange);
  answerWith("<btn>use");
  see(PopupType::Exchange);
  EXPECT_EQ(markedSquare(), kNoSquare) << "one of my own cities comes first";
  // Choosing my own city is the first half of the exchange, and only then does the mark move to
  // the rival's.
  tapSquare(kCity);
  sleep(500);
  EXPECT_EQ(markedSquare(), kRivalCity);
}

TEST_F(AdvisorJourney, NoTipCoversAnAnswer) {
  using enum GUIDETYPE;
  constexpr int kCoinToss = 2;
  start([](server::Game& game) { game.giveSquare(kMe, kCity, Hotel); }, kEasyTable);
  const struct {
    int square;
    GUIDETYPE tip;
    const char* answer;
  } stops[] = {{kCoinToss, BonusGame, "<btn>BtnHigh"},
               {kChance, GUIDETYPE::ChanceCard, "<btn>pass"},
               {kOtherCity, BuyLand, "<btn>cancel"}};
  for (const auto& stop : stops) {
    stopOn(stop.square);
    // Waits for the answer as well as the tip, since the two need not be ready together.
    waitUntil([&] { return showsTip(stop.tip) && enabled(stop.answer); }, "the tip", kTurnPatienceMs);
    // The tip needs time to reach its place before its rectangle is measured.
    sleep(600);
    shot(fmt::format("game/tip_on_{}", stop.square));
    EXPECT_EQ(buttonsUnder(stop.tip), std::vector<std::string>{});
    tap(stop.answer);
  }
}

TEST_F(AdvisorJourney, AdvisesALoanThenASaleWhileThereIsHope) {
  start(
      [](server::Game& game) {
        game.giveSquare(kRival, kCity, Building);
        game.setCash(kRival, 100);
        // Two hotels of my own leave something to sell, and the rival's 100 keeps the game open.
        // That is the hope which separates this case from the bankruptcy below.
        for (const int city : {kOtherCity, kRivalCity}) game.giveSquare(kMe, city, Hotel);
        game.setCash(kMe, 20);
      },
      kEasyTable);
  stopOn(kCity);
  see(PopupType::MustSell, "advised_loan");
  EXPECT_EQ(glowingButtons(), std::vector{2});
  EXPECT_TRUE(showsTip(GUIDETYPE::Loan));
  tap("<btn>Tax_2");
  answerWith("<btn>ok");

  // The same debt on the same square, but with the loan already taken, so the advice moves from
  // button 2 to button 1.
  stopOn(kCity);
  see(PopupType::MustSell);
  EXPECT_EQ(glowingButtons(), std::vector{1});
  EXPECT_TRUE(showsTip(GUIDETYPE::Sale));
}

TEST_F(AdvisorJourney, AdvisesBankruptcyWhenFarBehind) {
  start(
      [](server::Game& game) {
        game.giveSquare(kRival, kCity, Building);
        game.setCash(kMe, 20);
      },
      kEasyTable);
  stopOn(kCity);
  see(PopupType::MustSell);
  EXPECT_EQ(glowingButtons(), std::vector{3});
  EXPECT_TRUE(showsTip(GUIDETYPE::Bankruptcy));
}

TEST_F(AdvisorJourney, TipsComeOneAtATimeAndOnlySoOften) {
  using enum GUIDETYPE;
  startGame(kEasyTable);
  EXPECT_TRUE(showTip(Start));
  // Refused because Start is still up. The touch at the edge does not close it, whereas Landmark
  // does close at the same touch.
  EXPECT_FALSE(showTip(Start));
  sleep(800);
  EXPECT_FALSE(showsTip(Throw));
  touch({100, 40});
  sleep(800);
  EXPECT_TRUE(showsTip(Start));

  EXPECT_TRUE(showTip(Landmark));
  sleep(800);
  touch({100, 40});
  sleep(800);
  EXPECT_FALSE(showsTip(Landmark));

  EXPECT_TRUE(showTip(Olympic));
  sleep(800);
  // The stop button silences this one tip for good, while Start may still come a second time.
  tap("<_btn>stop");
  EXPECT_FALSE(showTip(Olympic));

  EXPECT_TRUE(showTip(Start));
  sleep(7000);
  EXPECT_FALSE(showsTip(Start));
  // Start has now been shown twice, which is its limit until Reset, and Reset also lifts the stop
  // on Olympic.
  EXPECT_FALSE(showTip(Start));
  cEasyModeInfoPopup::ShowEasyModeInfoPopup(None, EasyTipMode::Reset);
  EXPECT_TRUE(showTip(Start) && showTip(Olympic));
}

}  // namespace

}  // namespace quenza
