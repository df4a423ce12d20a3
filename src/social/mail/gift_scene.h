// The gift box: the clovers that friends have sent on one tab, and mail on the other. The lobby keeps both lists, and
// calls UpdateList() when they change.
#pragma once

#include "widgets/clipping_scroll_layer.h"
#include "widgets/popup_ex.h"

namespace quenza {

enum class GiftTab { Clovers = 0, Mail = 1 };

class cGiftScene : public CCVxPopupEx, public cClippingScrollLayerDelegate {
 public:
  QZ_NODE(cGiftScene)
  bool init();

  void InitGift() { UpdateInfo(GiftTab::Clovers); }
  // A server without social points has only the mail tab.
  void UpdateInfo(GiftTab tab);
  void UpdateList();
  void OnCommand(Node* sender, const std::string& command);
  void scrollLayerScrolling(bool top, bool bottom) override;

  QZ_PROPERTY(GiftTab, State, GiftTab::Clovers);

 private:
  bool showsMail() const { return getState() == GiftTab::Mail; }
  void showTabs();
};

}  // namespace quenza
