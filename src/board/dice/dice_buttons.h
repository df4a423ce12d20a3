// The roll button, and beside it the two buttons that spend an item on asking for an odd or an even sum.
#pragma once

#include <functional>

#include "protocol/requests/game_requests.h"
#include "ui/menu.h"

namespace quenza {

class CCVxMenuItemSprite;

// 1 to 100: it rises over the first half of the gauge's cycle and falls over the second.
int throwPower(float gaugeProgress);

class DiceButtons : public CCVxMenu {
 public:
  QZ_NODE(DiceButtons)
  // Starts hidden. `onThrow` is called when the roll button is let go. Fails when a button's artwork is missing.
  bool init(std::function<void(ThrowMode)> onThrow);

  void show();
  void hide();
  bool isRollHeld() const;
  void releaseRoll();

  bool ccTouchBegan(const Touch& touch) override;

 private:
  CCVxMenuItemSprite* addButton(std::string_view look, Vec2 position, void (DiceButtons::*onPress)());
  void pressDiceButton();
  void pressOddButton();
  void pressEvenButton();
  void choose(ThrowMode mode);
  void UseDiceOddEvenProcess(bool use);
  void disable();
  void explainItems();
  void showChoice();
  void showRollLook();
  void highlightSquares() const;

  std::function<void(ThrowMode)> onThrow_;
  RefPtr<CCVxMenuItemSprite> roll_;
  RefPtr<CCVxMenuItemSprite> odd_;
  RefPtr<CCVxMenuItemSprite> even_;
  ThrowMode mode_ = ThrowMode::Plain;
  bool itemHeld_ = false;  // taken from the player's count, for a throw that has not been sent yet
};

}  // namespace quenza
