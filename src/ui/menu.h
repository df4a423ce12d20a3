// The menu that wraps each button of a layout.
#pragma once

#include <initializer_list>

#include "engine/menu.h"

namespace quenza {

class TouchWindow;

class CCVxMenu : public Menu {
 public:
  QZ_NODE(CCVxMenu)
  // Null items are left out.
  static CCVxMenu* menuWithItems(std::initializer_list<MenuItem*> items);
  static CCVxMenu* menuWithItem(MenuItem* item) { return menuWithItems({item}); }

  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchMoved(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;
  void ccTouchCancelled(const Touch& touch) override;

 private:
  // The list that this menu's swallowing would have kept the present touch from.
  WeakRef<TouchWindow> sharedWith_;
};

}  // namespace quenza
