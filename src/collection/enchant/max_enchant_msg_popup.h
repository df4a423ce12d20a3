// Tells the reward for a card at its top level.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cMaxEnchantMsgPopup : public Layer {
 public:
  QZ_NODE(cMaxEnchantMsgPopup)
  void initMaxEnchantMsgPopup() {}  // TODO(enchant)
};

}  // namespace quenza
