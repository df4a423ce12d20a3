// The inventory's tab for composing cards.
#pragma once

#include "collection/inventory/inventory_tab.h"

namespace quenza {

class cInventoryCompose : public CardListTab {
 public:
  QZ_NODE(cInventoryCompose)
  void UpdateInventoryCompose() {}  // TODO(enchant)
  void ClearInventoryCompose() {}   // TODO(enchant)
  void CardLayerRemove() {}         // TODO(enchant)
};

}  // namespace quenza
