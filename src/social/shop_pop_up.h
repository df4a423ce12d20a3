// The shop's questions and notices about one item.
#pragma once

#include "engine/layer.h"

namespace quenza {

struct _ITEM_INFO;

class cShopPopUp : public Layer {
 public:
  QZ_NODE(cShopPopUp)
  void InitShopPopUp(Node* /*owner*/, int /*kind*/, const _ITEM_INFO* /*item*/, bool /*flag*/) {}  // TODO(social)
};

}  // namespace quenza
