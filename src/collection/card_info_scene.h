// The face of one character card, as every screen shows it.
#pragma once

#include "state/item_records.h"
#include "ui/ui_layer.h"

namespace quenza {

struct _FIRST_CREATE_CARD_INFO;
struct stCHARINFO;

class cCardInfoScene : public CCVxLayer {
 public:
  QZ_NODE(cCardInfoScene)

  // With a handler the card is a button.
  void InitCardInfo(cQuenzaItem* /*card*/, CCVxUILayer::CommandHandler /*onCommand*/ = {}) {}  // TODO(collection)
  void InitCardInfo(const _FIRST_CREATE_CARD_INFO* /*starter*/) {}                             // TODO(collection)
  bool InitCardInfo(const stCHARINFO* /*card*/) { return false; }                              // TODO(collection)
  void UpdateSize(Size /*size*/) {}                                                            // TODO(collection)
  void UpdateScale(float /*scale*/) {}                                                         // TODO(collection)
  CCVxUILayer* getCardBack() const { return nullptr; }                                         // TODO(collection)
  // The owned card that is shown, or null.
  cQuenzaItem* getItem() const { return nullptr; }  // TODO(collection)
};

}  // namespace quenza
