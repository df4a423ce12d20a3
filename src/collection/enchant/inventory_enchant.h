// The inventory's tab for enchanting: the player picks a target from the list, then the cards to feed it, and pays.
// With a target, the two panels slide in over the tab buttons.
#pragma once

#include "collection/cards/card_widgets.h"
#include "collection/inventory/inventory_tab.h"

namespace quenza {

class cClassEnchantPopup;
class cSelectEnchantCardPopup;
enum class EnchantPopup;

class cInventoryEnchant : public CardListTab {
 public:
  QZ_NODE(cInventoryEnchant)
  bool init();

  void UpdateInventoryEnchant();
  void UpdateInventoryCardList();
  // After others than the chosen cards were used up. What is still there stays chosen.
  void forgetUsedCards();
  void ClearInventoryEnchant() { removeChildByTag(kListTag); }

  // The target. The setter redraws nothing.
  cQuenzaItem* getSelectItem() const { return m_SelectItem; }
  void setSelectItem(cQuenzaItem* card) { m_SelectItem = card; }
  // Makes the card the target, with no materials.
  void ShowSelectEquip(cQuenzaItem* card);
  // The target's panel, and that of the materials.
  CCVxUILayerEx* GetEnchantInfoLayer() const { return m_EnchantInfo; }
  CCVxUILayerEx* getSelectEnchantInfo() const { return m_SelectEnchantInfo; }

  // Replaces the materials.
  void AddSelectEnchantInfo(CardSelection materials);
  // Takes the materials' faces away, as the animation draws them into the target.
  void RemoveSelectEnchantCardList();
  // The selection as the guide shows it, filled with sample cards.
  void openGuideSelection();
  // Null unless that is open.
  cSelectEnchantCardPopup* getGuideSelection() const;
  void closeSelections();

  // Null unless it is open.
  cClassEnchantPopup* getClassEnchantPopup() const;
  void SetClassEnchantEffect(cQuenzaItem* result);
  void ShowCardInfo(cQuenzaItem* card);

  QZ_PROPERTY(CCVxUILayerEx*, EnchantInfo);
  QZ_PROPERTY(CCVxSprite*, ArrowSprite);
  QZ_PROPERTY(CardSelection, SelectCardList);
  QZ_PROPERTY(bool, IsSelectShow);

 private:
  void Script_UpdateInventoryCardList();
  void listCards(std::vector<cCardInfoScene*> faces, ItemOrder order);
  void markTarget();

  void RestoreSelectEquip();
  void slidePanels(bool in);
  void UpdateSelectCard(cQuenzaItem* card);
  void showTarget(cQuenzaItem& card);

  void OnCommand(Node* sender, const std::string& command);
  void OnSelectOutCommand();
  void OnScriptCommand(Node* sender, const std::string& command);
  void selectPressedCard(Node* pressed);
  void onOrderChanged() override { UpdateInventoryEnchant(); }
  void showHelp();
  void openClassEnchant();

  void UpdateSelectEnchantInfo();
  void listMaterials();
  void UpdateEnchantCost(bool show);
  int64_t getCost() const;
  void OnSelectEnchantCommand(Node* sender, const std::string& command);
  void RemoveSelectCard(Node* pressed);
  void chooseMaterials();
  void callBackEnchantOk(Node* sender, const std::string& command);
  void openSelection(EnchantPopup tag);
  // Whether a material is of a higher grade than the target.
  bool getCheckOverEnchant() const;
  void askToEnchant();
  void OnCommandEnchant(Node* sender, const std::string& command);

  CCVxUILayerEx* m_SelectEnchantInfo = nullptr;
  RefPtr<cQuenzaItem> m_SelectItem;
};

}  // namespace quenza
