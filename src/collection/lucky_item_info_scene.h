// The slot of one lucky item, as every screen shows it.
#pragma once

#include "ui/ui_layer.h"

namespace quenza {

class cSkillItem;

class cLuckyItemInfoScene : public CCVxLayer {
 public:
  QZ_NODE(cLuckyItemInfoScene)

  // With a handler the slot is a button.
  void InitLuckyItemInfo(int /*skillUid*/, CCVxUILayer::CommandHandler /*onCommand*/ = {}) {}  // TODO(collection)
  void InitLuckyItemInfo(cSkillItem*, CCVxUILayer::CommandHandler = {}) {}                     // TODO(collection)
  void UpdateSize(float /*width*/, float /*height*/) {}                                        // TODO(collection)
  void SetEnhanceMode(bool /*on*/, int /*level*/) {}                                           // TODO(collection)
  // Covers it with the lock of that slot number, from 1; -1 for none.
  void SetLock(int /*number*/) {}  // TODO(collection)
};

}  // namespace quenza
