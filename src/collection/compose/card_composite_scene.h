// The shuffle that reveals a composed card of the lowest grade.
#pragma once

#include "state/item_records.h"
#include "widgets/popup_ex.h"

namespace quenza {

class cCardCompositeScene : public Layer {
 public:
  QZ_NODE(cCardCompositeScene)
  void InitCardComposite(cQuenzaItem*) {}  // TODO(enchant)
};

}  // namespace quenza
