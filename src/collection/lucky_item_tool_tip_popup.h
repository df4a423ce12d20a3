// Tells what a lucky item does at its level.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

struct _SKILL_UID_INFO;

class cLuckyItemToolTipPopup : public CCVxPopupEx {
 public:
  // The layout kind for a player's card in a running game.
  static constexpr int kInGame = 1;

  QZ_NODE(cLuckyItemToolTipPopup)

  // TODO(collection)
  void InitLuckyItemToolTipPopup(int /*slot*/, const _SKILL_UID_INFO*, int /*layoutKind*/, int /*level*/) {}
  void InitLuckyItemToolTipPopup(int /*emptySlot*/) {}  // TODO(collection)
};

}  // namespace quenza
