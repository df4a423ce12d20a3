// What the enhancement popup shows beside itself: hints, the effect, the results and its notices.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"
#include "widgets/resizable_popup_ex.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

// Says what to pick next.
class CLuckyItemEnhanceTooltip : public CCVxUILayerEx {
 public:
  enum class Step { Done, Target, Material };

  QZ_NODE(CLuckyItemEnhanceTooltip)
  bool init();
  void SetStep(Step step);
};

// Beside the target: how far it can go.
class CLuckyItemEnhanceTooltip1 : public CCVxUILayerEx {
 public:
  QZ_NODE(CLuckyItemEnhanceTooltip1)
  bool init();
  void SetLevel(const cSkillItem* item);
};

// Beside the material: that it will be used up.
class CLuckyItemEnhanceTooltip2 : public CCVxUILayerEx {
 public:
  QZ_NODE(CLuckyItemEnhanceTooltip2)
  bool init();
};

// These two take the target as it was before.
class CLuckyItemEnhanceEffect : public CCVxPopupEx {
 public:
  QZ_NODE(CLuckyItemEnhanceEffect)
  bool init(cSkillItem& target, bool success);
};

class CLuckyItemEnhanceSuccessedPopup : public CCVxPopupEx {
 public:
  QZ_NODE(CLuckyItemEnhanceSuccessedPopup)
  bool init(cSkillItem& target);
};

class CLuckyItemEnhanceFailedPopup : public CCVxPopupEx {
 public:
  QZ_NODE(CLuckyItemEnhanceFailedPopup)
  bool init(int consolation);
};

enum class EnhanceNotice { TargetAtTop = 0, MaterialEquipped = 1 };

// Goes by itself.
class CLuckItemEnhnaceNotice : public CCVxResizablePopupEx {
 public:
  QZ_NODE(CLuckItemEnhnaceNotice)
  bool init(EnhanceNotice notice);
};

}  // namespace quenza
