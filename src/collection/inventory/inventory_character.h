// The inventory's first tab: the equipped card with its lucky items, the list of all other cards, and a panel that
// slides in to compare a listed card with the equipped one.
#pragma once

#include "collection/inventory/inventory_tab.h"

namespace quenza {

class cInventoryCharacter : public CardListTab {
 public:
  QZ_NODE(cInventoryCharacter)
  bool init();

  void UpdateInventoryCharacter();
  void ClearInventoryCharacter();
  void ClearLuckyItemToolTip();
  cQuenzaItem* getSelectItem() const { return m_SelectItem; }

  // Answers a question about going to the lucky items, which no screen asks.
  void OnCommandLuckyInventory(Node* sender, const std::string& command);

  QZ_PROPERTY(CCVxUILayerEx*, EquipInfo);
  QZ_PROPERTY(CCVxUILayerEx*, SelectEquipInfo);

 private:
  void listCards(const OwnedItems& cards);
  void markSelection();

  void UpdateEquipCard();
  void showEquipped(cQuenzaItem& card);
  void showLuckySlot(int slot);
  void ShowLuckyItemToolTip(int slot);

  void ShowSelectEquip(Node* pressedCard);
  void UpdateSelectEquip(cQuenzaItem& card);
  void HideSelectEquip();
  void slidePanels(bool selectionIn);

  void OnCommand(Node* sender, const std::string& command);
  void onOrderChanged() override { UpdateInventoryCharacter(); }
  void equipSelected();
  void explainCards();

  RefPtr<cQuenzaItem> m_SelectItem;  // null while the selection panel is out
};

}  // namespace quenza
