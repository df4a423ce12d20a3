// What the two animations of a compose share, and the simpler of them: the shuffle for cards of the lowest grade.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

class ComposeResultPopup : public CCVxPopupEx {
 protected:
  static constexpr float kStartDelay = 0.2f;

  bool build(std::string_view layout, cQuenzaItem* result);
  // Not yet playing.
  CCVxSprite* addSprite(std::string_view name, Tag zOrder);
  cQuenzaItem* getItem() const { return m_Item; }
  // Refreshes the compose tab, and gives way to the new card's popup.
  void CloseComposite();

 private:
  RefPtr<cQuenzaItem> m_Item;
};

class cCardCompositeScene : public ComposeResultPopup {
 public:
  QZ_NODE(cCardCompositeScene)
  void InitCardComposite(cQuenzaItem* result);

  QZ_PROPERTY(CCVxSprite*, CardShuffle);
  QZ_PROPERTY(CCVxSprite*, CardEffect);
  QZ_PROPERTY(Node*, CardInfo);

 private:
  void StartComposite();
  void ShowResultCard();
};

}  // namespace quenza
