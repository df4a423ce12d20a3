// The inventory's tab for enchanting cards.
#pragma once

#include "collection/inventory/inventory_tab.h"

namespace quenza {

class cInventoryEnchant : public CardListTab {
 public:
  QZ_NODE(cInventoryEnchant)
  void UpdateInventoryEnchant() {}                        // TODO(enchant)
  void ClearInventoryEnchant() {}                         // TODO(enchant)
  void UpdateInventoryCardList() {}                       // TODO(enchant)
  void ShowSelectEquip(cQuenzaItem*) {}                   // TODO(enchant)
  void SetClassEnchantEffect(cQuenzaItem*) {}             // TODO(enchant)
  cQuenzaItem* getSelectItem() const { return nullptr; }  // TODO(enchant)
  CCVxUILayer* GetEnchantInfoLayer() { return nullptr; }  // TODO(enchant)
};

}  // namespace quenza
