// Tells what the lucky item in an equip slot does, or why the slot is empty. Any touch closes it.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

struct _SKILL_UID_INFO;

class cLuckyItemToolTipPopup : public CCVxPopupEx {
 public:
  // The layout kinds: beside the inventory's equipped card, and on any player's card.
  static constexpr int kInInventory = 0;
  static constexpr int kInGame = 1;
  // As a level: that of the local player's own slot.
  static constexpr int kOwnLevel = -1;

  QZ_NODE(cLuckyItemToolTipPopup)

  void InitLuckyItemToolTipPopup(int slot, const _SKILL_UID_INFO* info, int layoutKind, int level);
  void InitLuckyItemToolTipPopup(int emptySlot);

 private:
  bool build(int slot, int layoutKind);
  void OnCommand(Node* sender, const std::string& command);
};

}  // namespace quenza
