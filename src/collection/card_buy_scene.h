// The opening of a card pack.
#pragma once

#include "engine/layer.h"

namespace quenza {

struct stQUENZA_ITEM;
enum class CardPackKind : int32_t;

class cCardBuyScene : public Layer {
 public:
  QZ_NODE(cCardBuyScene)
  bool init() { return false; }                                      // TODO(collection)
  void InitCardBuy(std::span<const stQUENZA_ITEM>, CardPackKind) {}  // TODO(collection)
};

}  // namespace quenza
