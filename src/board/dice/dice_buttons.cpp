/*
 * Runs the player's choice of throw from the moment the buttons appear until a throw is handed
 * over. An accepted press on odd or even goes through choose(), which moves an item between the
 * player's count and itemHeld_, then redraws the buttons and lights up the squares. Pressing roll
 * passes the chosen mode to the callback and lets go of the held item. show() and hide() both
 * return to a plain throw, which puts an unspent item back into the count.
 */
#include "board/dice/dice_buttons.h"

#include <algorithm>

#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/object_board.h"
#include "board/pieces/object_player.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/sprite_actions.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr Vec2 kEvenOffset{132, 62};
constexpr int kCountBalloonTag = 100;
constexpr int kExplanationTag = 101;
constexpr float kExplanationSeconds = 3;
constexpr int kHighestSum = 12;
constexpr float kShowSeconds = 0.4f;
constexpr float kHideSeconds = 0.2f;

bool isOn(ScriptCtrl control) { return scriptSystem().GetCtrl(control) == 1; }

// Without a script layer the roll is free. With one up and its dice flag set, both controls must
// be exactly 1.
bool scriptAllowsRoll() {
  const cScriptSystem& script = scriptSystem();
  return !script.IsScriptLayer() || !script.getDiceFlag() || (isOn(ScriptCtrl::Roll) && isOn(ScriptCtrl::RollRelease));
}

bool scriptAllowsEven() {
  const cScriptSystem& script = scriptSystem();
  return !script.IsScriptLayer() ||
         (script.getDiceFlag() && !isOn(ScriptCtrl::Roll) && script.GetCtrl(ScriptCtrl::OddEven) != 0);
}

// A chosen button stays pressed in, under a balloon that counts the items.
void showChosen(CCVxMenuItemSprite& button, bool chosen, std::string_view balloonName, std::string_view countText) {
  // Taken off first, so that repeated calls neither stack balloons nor leave one on a button no
  // longer chosen.
  button.removeChildByTag(kCountBalloonTag);
  if (!chosen) return button.unselected();
  button.selected();
  CCVxUILayerEx* balloon = CCVxUILayerEx::simpleUI(kDiceButtonsFile, balloonName);
  if (!balloon) return;
  balloon->formatControlText(countText, int{myPlayer().state.oddEvenUses}, myPlayer().oddEvenUsesAtStart);
  button.addChild(balloon, 0, kCountBalloonTag);
}

void highlight(CObjectBlock* square, bool on) {
  if (square) square->BLOCK_EFFECT_ODD_EVEN(0, inGame().getObjectBoard(), on);
}

}  // namespace

// A progress of 0.25 gives 50, 0.5 gives 100, and 0.75 comes down to 50 again. Both 0 and 1 work
// out as 0, which is raised to 1.
int throwPower(float gaugeProgress) {
  const int percent = static_cast<int>(gaugeProgress * 100) % 100;
  return std::max(1, 2 * std::min(percent, 100 - percent));
}

bool DiceButtons::init(std::function<void(ThrowMode)> onThrow) {
  onThrow_ = std::move(onThrow);
  roll_ = addButton("Roll", {}, &DiceButtons::pressDiceButton);
  odd_ = addButton("Odd", {-kEvenOffset.x, kEvenOffset.y}, &DiceButtons::pressOddButton);
  even_ = addButton("Even", kEvenOffset, &DiceButtons::pressEvenButton);
  if (!roll_ || !odd_ || !even_) return false;
  roll_->setName("<btn>roll");
  odd_->setName("<btn>odd");
  even_->setName("<btn>even");
  disable();
  setOpacity(0);
  return true;
}

CCVxMenuItemSprite* DiceButtons::addButton(std::string_view look, Vec2 position, void (DiceButtons::*onPress)()) {
  auto* button = CCVxMenuItemSprite::itemWithMultiSceneOfFile(kDiceButtonsFile, look, {}, {}, {this, onPress});
  if (button) button->setPosition(position);
  addChild(button);
  return button;
}

void DiceButtons::show() {
  // Comes before the count is read, since it gives back an item still held: with the last one
  // held, the count would read 0 and both buttons would be disabled.
  choose(ThrowMode::Plain);
  const bool hasItems = myPlayer().state.oddEvenUses > 0;
  odd_->setIsEnabled(hasItems);
  even_->setIsEnabled(hasItems);
  roll_->setIsEnabled(true);
  roll_->setAwaited();
  stopAllActions();
  runAction(CCVxRecurseFadeTo::actionWithDuration(kShowSeconds, kOpaque));
}

void DiceButtons::hide() {
  removeChildByTag(kExplanationTag);
  releaseRoll();
  // Returns an item chosen for a throw that never went out. After a throw itemHeld_ is already
  // false, and the count stays as it is.
  choose(ThrowMode::Plain);
  disable();
  stopAllActions();
  runAction(CCVxRecurseFadeTo::actionWithDuration(kHideSeconds, 0));
}

void DiceButtons::disable() {
  for (CCVxMenuItemSprite* button : {roll_.get(), odd_.get(), even_.get()}) button->setIsEnabled(false);
}

bool DiceButtons::isRollHeld() const { return roll_->getIsSelected(); }

void DiceButtons::releaseRoll() { roll_->unselected(); }

// A player without the item learns what the two grey buttons are for.
bool DiceButtons::ccTouchBegan(const Touch& touch) {
  if (CCVxMenu::ccTouchBegan(touch)) return true;
  const auto isUnder = [&touch](const Node* button) {
    return button->contentRect().contains(touch.locationIn(button));
  };
  // An enabled roll button means that the throw is still open; once it has been made, touches on
  // odd and even get no explanation.
  if (!roll_->getIsEnabled() || !(isUnder(odd_) || isUnder(even_))) return false;
  explainItems();
  return true;
}

void DiceButtons::explainItems() {
  CCVxUILayerEx* balloon = CCVxUILayerEx::simpleUI(kDiceButtonsFile, "NoItems");
  if (!balloon) return;
  balloon->timeToSayGoodbye(kExplanationSeconds);
  removeChildByTag(kExplanationTag);
  addChild(balloon, 0, kExplanationTag);
}

void DiceButtons::pressDiceButton() {
  if (!scriptAllowsRoll()) return;
  // Disabled before the callback, so that a second press cannot send another throw.
  disable();
  // The item now counts as spent: the choose() in hide() finds nothing held and does not add it
  // back.
  itemHeld_ = false;
  onThrow_(mode_);
}

void DiceButtons::pressOddButton() {
  if (scriptSystem().IsScriptLayer()) return explainItems();
  choose(mode_ == ThrowMode::Odd ? ThrowMode::Plain : ThrowMode::Odd);
}

void DiceButtons::pressEvenButton() {
  // The touch has let the button out, even if the script refuses the press.
  if (!scriptAllowsEven()) {
    showChoice();
    return explainItems();
  }
  choose(mode_ == ThrowMode::Even ? ThrowMode::Plain : ThrowMode::Even);
}

void DiceButtons::choose(ThrowMode mode) {
  mode_ = mode;
  // The count has to change before showChoice(), which prints it in the balloon.
  UseDiceOddEvenProcess(mode != ThrowMode::Plain);
  showChoice();
  highlightSquares();
}

// With 3 items, choosing odd leaves 2, switching to even keeps 2 because one is already held, and
// going back to plain gives 3. The check for zero keeps the unsigned count from wrapping to 255.
void DiceButtons::UseDiceOddEvenProcess(bool use) {
  uint8_t& itemsLeft = myPlayer().state.oddEvenUses;
  if (use == itemHeld_ || (use && itemsLeft == 0)) return;
  itemHeld_ = use;
  use ? --itemsLeft : ++itemsLeft;
}

void DiceButtons::showChoice() {
  showChosen(*odd_, mode_ == ThrowMode::Odd, "Odd_Count", "<text>odd_count");
  showChosen(*even_, mode_ == ThrowMode::Even, "Even_Count", "<text>even_count");
  showRollLook();
}

void DiceButtons::showRollLook() {
  const std::string look = mode_ == ThrowMode::Odd           ? "odd_roll"
                           : mode_ == ThrowMode::Even        ? "even_roll"
                           : myPlayer().diceBoosterCount > 0 ? "booster_roll"
                                                             : "Roll";
  roll_->setMultiSceneOfFile(kDiceButtonsFile, look, look + "_s", look + "_d");
  if (CCVxSprite* normal = roll_->getNormalSprite()) normal->playLooping();
  roll_->setOpacity(getOpacity());  // new looks start opaque
}

void DiceButtons::highlightSquares() const {
  for (CObjectBlock* square : inGame().squares()) highlight(square, false);
  const CObjectPlayer* piece = inGame().getObjectPlayer(kMySeat);
  if (mode_ == ThrowMode::Plain || !piece) return;
  for (int sum = mode_ == ThrowMode::Odd ? 1 : 2; sum <= kHighestSum; sum += 2) {
    // The remainder carries the highlight past the start: with 32 squares, a piece on 28 and a sum
    // of 6 light up square 2.
    highlight(inGame().getObjectBlock((piece->m_curPos + sum) % inGame().getObjectBlockCount()), true);
  }
}

}  // namespace quenza
