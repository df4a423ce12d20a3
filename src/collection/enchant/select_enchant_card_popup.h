// The popup in which the player ticks the cards to feed to an enchant's target, and one of its rows.
#pragma once

#include "collection/cards/card_widgets.h"
#include "state/inventory.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cInventoryEnchant;
class cSelectEnchantCardPopup;

class cSelectEnchantCard : public FilledWhenShown<CCVxUILayerEx> {
 public:
  QZ_NODE(cSelectEnchantCard)

  void InitSelectEnchantCard(cSelectEnchantCardPopup* popup, cQuenzaItem* card, bool selected);
  void UpdateSelect(bool selected);

  QZ_PROPERTY(cSelectEnchantCardPopup*, ParentPopup);
  QZ_PROPERTY(RefPtr<cQuenzaItem>, Item);
  QZ_PROPERTY(bool, IsSelect);

 private:
  void OnCommand(Node* sender, const std::string& command);
};

class cSelectEnchantCardPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cSelectEnchantCardPopup)

  // Both are false when there is nothing to show. The guide's form has six rows of the sample, tagged from 0.
  bool InitSelectEnchantCardPopup(cInventoryEnchant* tab, cQuenzaItem* target);
  bool MakeScriptEnchantCard(cInventoryEnchant* tab, cQuenzaItem* sample);

  // Adds the card to the selection or takes it out. In the guide it always adds.
  void SelectItem(cQuenzaItem* card);
  // What pressing the guide's row of that tag does, once the guide allows it.
  void selectGuideRow(int tag);
  // Hands the selection to the tab and closes.
  void confirm();

  QZ_PROPERTY(WeakRef<cInventoryEnchant>, ParentView);
  QZ_PROPERTY(RefPtr<cQuenzaItem>, SelectItem);
  QZ_PROPERTY(ItemOrder, SortType, ItemOrder::HighestGrade);
  QZ_PROPERTY(int, HaveCardCount);

 private:
  bool build(std::string_view layout, cInventoryEnchant* tab, cQuenzaItem* target);
  OwnedItems candidates() const;
  bool ExistSelectItem(const cQuenzaItem* card) const;
  void UpdateCardList();
  cSelectEnchantCard* makeRow(cQuenzaItem* card);
  void showRows(const std::vector<Node*>& rows);
  void UpdateButton();
  void UpdateInfo();
  void warnOfHigherLevel(std::span<cQuenzaItem* const> cards);

  void OnCommand(Node* sender, const std::string& command);
  void sort(ItemOrder order);
  void SelectALL(bool select);
  void toggleMaxedCards();
  void setCheck(bool includeMaxed);
  int getMaxEnchantCardCount() const;
  void showIncludeMaxEnchantCardNotice();
  void UncheckSelectCardList();

  CardSelection selection_;
  bool includeMaxed_ = false;  // other characters at their enchant limit
};

}  // namespace quenza
