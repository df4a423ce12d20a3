// The three dice of one personality, on offer at a lower price. Closing it after a real test claims the test's reward.
#pragma once

#include <optional>

#include "rules/recommend_item_manager.h"
#include "social/events/dice_psy_test_popup.h"

namespace quenza {

struct _ITEM_INFO;

inline constexpr int kDiceTestResultTag = 51;

class cDicePsyTestResultPopup : public DiceTestPage {
 public:
  QZ_NODE(cDicePsyTestResultPopup)
  bool init() { return initPage("Test_result"); }
  // Opens it over the current screen's root. A `random` group is a recommendation, and earns no reward.
  static void show(int group, bool random);

  void setDiceGroupNumberAndLoadDiceGroup(int group, bool random);
  // After a dice was bought.
  void checkBuyDice();
  void onCommand(Node* sender, const std::string& command) override;

 private:
  static constexpr int kSlots = 3;
  static constexpr int kNoSlot = 0;

  // Slots count from 1, as their controls do.
  const _ITEM_INFO* diceIn(int slot) const;
  void fillSlot(int slot);
  // Marks the dice that are owned, and selects the last other one on the way round from the zero-based `start`.
  void checkHaveDiceAndBtn(int start);
  void select(int slot);
  void buy();
  void askToClose();
  void finish();

  std::optional<_stPsyDiceGroup> group_;  // a copy, as the popup may outlive the tables
  int selected_ = kNoSlot;
  bool bought_ = false;
  bool random_ = false;
};

}  // namespace quenza
