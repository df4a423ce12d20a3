#include "app/wiring.h"
#include "shell/shell_hooks.h"
#include "social/shop/goto_shop_pop_up.h"
#include "social/shop/shop_scene.h"

namespace quenza {

namespace {

Node* makeGotoShopPopup(ShopNeed need) {
  auto* popup = cGotoShopPopUp::node();
  if (popup) popup->InitGotoShopPopUp(static_cast<Currency>(need));
  return popup;
}

}  // namespace

void wireSocial() {
  shellHooks().sceneFactories[SCENE::Shop] = cShopScene::scene;
  shellHooks().social.makeGotoShopPopup = makeGotoShopPopup;
  // TODO(social)
}

}  // namespace quenza
