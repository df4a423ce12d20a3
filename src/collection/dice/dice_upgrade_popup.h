// What the player is told after a dice upgrade.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

struct _ITEM_INFO;

// For the levels that bring something new.
class cDiceUpgradePopup : public CCVxPopupEx {
 public:
  QZ_NODE(cDiceUpgradePopup)
  bool init();
  void InitDiceUpgradePopup(int level, const _ITEM_INFO* dice);

 private:
  void OnCommand();
};

// That popup, or for the other levels a line that goes by itself. Levels count from 0.
Node* makeDiceUpgradeNotice(int level, const _ITEM_INFO* dice);

}  // namespace quenza
