// The book of all lucky items, best first, which marks those that the player owns.
#pragma once

#include "widgets/popup_ex.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {

struct _SKILL_UID_INFO;

class cLuckyItemIllustratedSlot : public CCVxUILayerEx {
 public:
  QZ_CREATOR(cLuckyItemIllustratedSlot, node, InitLuckyItemIllustratedSlot)
  bool InitLuckyItemIllustratedSlot(const _SKILL_UID_INFO& info);
};

class cLuckyItemIllustratedPopup : public CCVxPopupEx {
 public:
  QZ_CREATOR(cLuckyItemIllustratedPopup, create, init)
  bool init();

 private:
  void createScrollLayer();
  void OnCommand();
};

}  // namespace quenza
