/*
 * Tells the player which currency is short and, on the OK button, leaves the current screen for
 * the shop page that sells it. InitGotoShopPopUp() stores the currency that goShopping() later
 * turns into a page.
 */
#include "social/shop/goto_shop_pop_up.h"

#include "room/waiting/room_scene.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "social/shop/shop_pop_up.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"

namespace quenza {

bool cGotoShopPopUp::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "shopGoStore")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cGotoShopPopUp::OnCommand);
  return true;
}

void cGotoShopPopUp::InitGotoShopPopUp(Currency lacking) {
  setCurrencyType(lacking);
  showShortage(*this, lacking);
}

void cGotoShopPopUp::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>okBtn") goShopping();
  if (command == "<btn>closeBtn") closePopup();
}

void cGotoShopPopUp::goShopping() {
  // A room is left and not recorded as a screen to return to; another screen is recorded together
  // with its return state.
  if (auto* room = sceneManager().current<cRoomScene>()) {
    room->OnOutRoom();
    global().setMasterPlayerUID(kNoMaster);
  } else if (const cSceneBase* screen = sceneManager().getCurScene()) {
    global().AddPrevScene(currentSceneId(), screen->returnState());
  }
  destroyUI();
  openShop(shopStateSelling(getCurrencyType()));
}

}  // namespace quenza
