/*
 * Drives a board's dice by touches and checks the requests that reach the server socket, the
 * controls on show and the faces on top. A throw by hand starts with offerThrow, then holdRoll and
 * releaseRoll work the button, and the time between them sets the power. Other tests roll dice
 * directly or have the board play a given throw.
 */
#include "board/dice/dice_buttons.h"
#include "board/dice/dice_object.h"
#include "tests/board/connected_board.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr int kFirstDieTag = 10;
constexpr int kSecondDieTag = 11;
constexpr int kNumberTag = 2000;

class Dice : public ConnectedBoard {
 protected:
  void offerThrow() {
    board().BOARD_VISIBLE_DICE_BTN(0, nullptr);
    sleep(500);
  }

  // Needs offerThrow first: shown returns null for a button that is not visible, and the result is
  // dereferenced here. The touch stays down until releaseRoll.
  void holdRoll(int milliseconds) {
    touch(TouchPhase::Began, shown(board(), "<btn>roll")->worldBoundingBox().center());
    sleep(milliseconds);
  }
  void releaseRoll() { touch(TouchPhase::Ended, shown(board(), "<btn>roll")->worldBoundingBox().center()); }

  // The models carry the numbers 1 to 6 on these sides.
  static int faceOnTop(const cDiceObject& die) {
    // The w of 0 leaves out the die's position, so only its rotation counts. The side whose y then
    // exceeds 0.999 points up; a tilted die gives 0, which matches no face.
    const Vec3 sides[] = {{0, 0, 1}, {-1, 0, 0}, {0, -1, 0}, {0, 1, 0}, {1, 0, 0}, {0, 0, -1}};
    for (int face = 1; face <= cDiceObject::kFaces; ++face) {
      if ((die.getTransform() * glm::vec4(sides[face - 1], 0)).y > 0.999f) return face;
    }
    return 0;
  }

  static std::string numberShown() {
    const auto* number = board().getChildByTag<CCVxSprite>(kNumberTag);
    return number ? number->getMultiSceneName(number->getIndex()) : "";
  }
};

TEST(ThrowPower, RisesAndFallsOverTheGaugesCycle) {
  // The gauge peaks at 0.5 and starts over at 1, so 0.25, 0.75 and 1.25 give the same 50. At 0 the
  // power is 1, not 0.
  const std::pair<float, int> cases[] = {{0, 1}, {0.25f, 50}, {0.5f, 100}, {0.75f, 50}, {0.995f, 2}, {1.25f, 50}};
  for (const auto& [progress, power] : cases) EXPECT_EQ(throwPower(progress), power) << progress;
}

TEST_F(Dice, HoldingTheButtonSetsThePower) {
  openBoard();
  // A hold of 600 milliseconds reaches the peak and 1200 make a full cycle, so 1500 equals 300.
  const std::pair<int, float> cases[] = {{300, 0.5f}, {0, 0.01f}, {600, 1}, {900, 0.5f}, {1500, 0.5f}};
  for (const auto& [heldMs, power] : cases) {
    offerThrow();
    holdRoll(heldMs);
    releaseRoll();
    // Another tap after the release must not send a second request.
    tap(shown(board(), "<btn>roll"));
    const auto throws = sent<CCS_DONE_THROW_DICE>();
    ASSERT_EQ(throws.size(), 1u) << heldMs;
    EXPECT_NEAR(throws[0].power, power, 0.07) << heldMs;
  }
}

TEST_F(Dice, OddAndEvenShareOneItem) {
  myPlayer().state.oddEvenUses = myPlayer().oddEvenUsesAtStart = 3;
  openBoard();
  offerThrow();
  tap(shown(board(), "<btn>odd"));
  EXPECT_EQ(shown(board(), "<text>odd_count")->displayedText(), "2/3");
  EXPECT_EQ(childrenTagged(board(), BoardTag::OddEvenHighlight), 6);
  // Tapping the chosen button again takes the choice back and returns the use.
  tap(shown(board(), "<btn>odd"));
  EXPECT_EQ(myPlayer().state.oddEvenUses, 3);
  EXPECT_EQ(childrenTagged(board(), BoardTag::OddEvenHighlight), 0);

  tap(shown(board(), "<btn>odd"));
  // Changing from odd to even moves the one use along, so the throw leaves 2 of 3 and not 1.
  tap(shown(board(), "<btn>even"));
  EXPECT_FALSE(shown(board(), "<text>odd_count"));
  holdRoll(440);
  shot("dice/even");
  releaseRoll();
  EXPECT_EQ(sent<CCS_DONE_THROW_DICE>().at(0).mode, ThrowMode::Even);
  board().BOARD_INVISIBLE_DICE_BTN(0, nullptr);
  EXPECT_EQ(myPlayer().state.oddEvenUses, 2);

  // The turn runs out before the throw.
  offerThrow();
  tap(shown(board(), "<btn>even"));
  board().BOARD_INVISIBLE_DICE_BTN(0, nullptr);
  EXPECT_EQ(myPlayer().state.oddEvenUses, 2);
  EXPECT_EQ(childrenTagged(board(), BoardTag::OddEvenHighlight), 0);

  // A highlight that no button has made goes too.
  square(3).BLOCK_EFFECT_ODD_EVEN(0, nullptr, true);
  board().BOARD_INVISIBLE_DICE_BTN(0, nullptr);
  EXPECT_EQ(childrenTagged(board(), BoardTag::OddEvenHighlight), 0);
}

TEST_F(Dice, WithoutAnItemOddAndEvenSayWhatTheyNeed) {
  openBoard();
  offerThrow();
  tap(shown(board(), "<btn>odd"));
  EXPECT_TRUE(shown(board(), "<text>explanation"));
  shot("dice/no_item");
  board().BOARD_INVISIBLE_DICE_BTN(0, nullptr);
  EXPECT_FALSE(shown(board(), "<text>explanation"));
}

TEST_F(Dice, EveryPairComesToRestShowingItsValues) {
  for (int pair = 0; pair < 36; ++pair) {
    // Pair 8, for example, gives 8 / 6 + 1 = 2 and 8 % 6 + 1 = 3.
    const int faces[] = {pair / 6 + 1, pair % 6 + 1};
    cDiceObject* dice[2] = {};
    for (int i = 0; i < 2; ++i) {
      dice[i] = add(cDiceObject::newDice(cDiceObject::kDefaultDie, 0, 0));
      dice[i]->rollDice({400, 240}, 0.15f * i, faces[i], i == 0 ? nullptr : dice[0], false);
    }
    sleep(1100);
    EXPECT_EQ(faceOnTop(*dice[0]), faces[0]);
    EXPECT_EQ(faceOnTop(*dice[1]), faces[1]);
    EXPECT_GE(dice[0]->getPosition().distanceTo(dice[1]->getPosition()), 79.9f);
    for (cDiceObject* die : dice) die->removeFromParent();
  }
}

TEST_F(Dice, AThrowShowsItsNumberAndIsAcknowledgedOnceDespiteADrag) {
  player(1).user.character.diceUid = 1;
  player(1).user.character.diceItemId = item_id::kTutorialDice;
  player(1).user.character.diceLevel = kMaxDiceLevel;
  player(1).user.character.diceValue = kMaxDiceLevel;
  openBoard();
  // The last throw has 9 and 0, which are not both faces of a die: no number is shown, yet the
  // request is still expected.
  const std::tuple<int, int, int, bool, std::string> cases[] = {{0, 5, 6, false, "number_11"},
                                                                {1, 4, 4, false, "number_8_double"},
                                                                {2, 1, 2, true, "number_3_card"},
                                                                {3, 9, 0, false, ""}};
  for (const auto& [seat, die1, die2, byCard, number] : cases) {
    board().BOARD_DICE_THROW(0, nullptr, die1, die2, seat, byCard);
    if (seat == 2) drag({400, 300}, {460, 300});
    sleep(560);
    if (seat == 1) shot("dice/rolling");
    sleep(1140);
    EXPECT_EQ(numberShown(), number);
    if (seat < 2) shot("dice/" + number);
    // By now 1700 milliseconds have passed and the request must not have gone out; 1000 later
    // there is exactly one, and both dice are gone.
    EXPECT_TRUE(sent<CCS_DONE_THROW_DICE_EFFECT>().empty());
    sleep(1000);
    EXPECT_EQ(sent<CCS_DONE_THROW_DICE_EFFECT>().size(), 1u);
    EXPECT_FALSE(board().getChildByTag(kFirstDieTag) || board().getChildByTag(kSecondDieTag));
  }
}

}  // namespace
}  // namespace quenza
