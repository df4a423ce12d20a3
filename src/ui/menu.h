// The menu that wraps each button of a layout.
#pragma once

#include <initializer_list>

#include "engine/menu.h"

namespace quenza {

class CCVxMenu : public Menu {
 public:
  QZ_NODE(CCVxMenu)
  // Null items are left out.
  static CCVxMenu* menuWithItems(std::initializer_list<MenuItem*> items);
  static CCVxMenu* menuWithItem(MenuItem* item) { return menuWithItems({item}); }

  bool ccTouchBegan(const Touch& touch) override;
};

}  // namespace quenza
