// The roll that reveals a composed card.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cCardCompositeHighScene : public Layer {
 public:
  QZ_NODE(cCardCompositeHighScene)
  void InitCardComposite(cQuenzaItem*, int /*highestGrade*/, bool /*lucky*/) {}  // TODO(enchant)
};

}  // namespace quenza
