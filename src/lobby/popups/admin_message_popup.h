// The operator's notices, one under the other in a list.
#pragma once

#include "shell/stays_open.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/plain_popup.h"

namespace quenza {

// One notice, as high as its text.
class cAdminMessageSlot : public CCVxUILayerEx {
 public:
  QZ_CREATOR(cAdminMessageSlot, node, InitAdminMessageSlot)
  bool InitAdminMessageSlot(std::string_view text);
  int GetWidth() const { return static_cast<int>(textSize().width); }
  int GetHeight() const { return static_cast<int>(textSize().height); }

 private:
  Size textSize() const;
};

// A login can lead straight to another screen, and the notices are read on the way back.
class cAdminMessagePopup : public AcknowledgedPopup, public StaysOpen {
 public:
  QZ_NODE(cAdminMessagePopup)
  bool init();
  void pushMessage(std::string_view text) { texts_.emplace_back(text); }
  const std::vector<std::string>& messages() const { return texts_; }
  // Shows what has been pushed.
  void createNotice();

  QZ_PROPERTY(WeakRef<cClippingScrollLayer>, TargetScrollLayer);

 private:
  std::vector<std::string> texts_;
};

}  // namespace quenza
