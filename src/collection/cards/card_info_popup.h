// Shows one card large, with its abilities.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

struct stCHARINFO;

class cCardInfoPopup : public CCVxPopupEx {
 public:
  QZ_NODE(cCardInfoPopup)
  bool init();

  void InitCardInfoPopup(cQuenzaItem* card);
  // Another player's card.
  void InitCardInfoPopup(const stCHARINFO* card);
  cQuenzaItem* getItem() const { return m_Item; }

 private:
  void explainMaterial(int itemId, int grade);
  void OnCommand(Node* sender, const std::string& command);

  RefPtr<cQuenzaItem> m_Item;
};

}  // namespace quenza
