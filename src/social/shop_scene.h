// The shop.
#pragma once

#include "shell/scene_base.h"

namespace quenza {

// A declaration is enough, since the item is only passed by pointer and never looked into here.
struct _ITEM_INFO;

enum class ShopPopupType { Error = 6 };

class cShopScene : public cSceneBase {
 public:
  int getState() const { return 0; }                   // TODO(social)
  void UpdateState(int) {}                             // TODO(social)
  void ShowPopUp(ShopPopupType, const _ITEM_INFO*) {}  // TODO(social)
};

}  // namespace quenza
