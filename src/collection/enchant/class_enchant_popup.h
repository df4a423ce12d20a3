// The class enchant: two cards of one grade and level become one of a higher grade. The popup takes the pair, sends
// the request and plays the result.
#pragma once

#include <array>

#include "shell/stays_open.h"
#include "state/inventory.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cInventoryEnchant;

class cClassEnchantPopup : public CCVxPopupEx, public StaysOpen {
 public:
  QZ_NODE(cClassEnchantPopup)
  bool InitClassEnchantPopup(cInventoryEnchant* tab);
  // The cards may have changed while the player was away.
  void onEnter() override;

  void SetClassEnchantEffect(cQuenzaItem* result);

  QZ_PROPERTY(WeakRef<cInventoryEnchant>, ParentView);
  QZ_PROPERTY(ItemOrder, SortType, ItemOrder::HighestGrade);
  QZ_PROPERTY(int64_t, CurrencyValue);
  QZ_PROPERTY(int, ResultGrade);
  QZ_PROPERTY(RefPtr<cQuenzaItem>, ResultItem);

 private:
  static constexpr int64_t kEmpty = -1;

  cQuenzaItem* cardIn(size_t slot) const { return inventory().GetItem(slots_[slot]); }
  bool hasPair() const { return cardIn(0) && cardIn(1); }
  bool mayAdd(const cQuenzaItem& card) const;
  void UpdateCardList();
  void UpdateSelectInfo();
  void BuildCompositeInfo();
  Node* makePreview() const;

  void OnCommand(Node* sender, const std::string& command);
  void SelectComposeCard(Node* pressed);
  void sort(ItemOrder order);
  void send();

  void ShowResultCard();
  void EndEffectforAndroid();

  std::array<int64_t, 2> slots_{kEmpty, kEmpty};
};

}  // namespace quenza
