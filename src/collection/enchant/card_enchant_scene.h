// The animation of an enchant's result.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cCardEnchantScene : public Layer {
 public:
  QZ_NODE(cCardEnchantScene)
  void InitCardEnchant(int /*steps*/, cQuenzaItem*, int /*previousExp*/, CCVxUILayer* /*info*/) {}  // TODO(enchant)
};

}  // namespace quenza
