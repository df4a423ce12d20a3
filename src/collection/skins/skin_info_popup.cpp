/*
 * Presents one skin with its picture, name, texts and price, and lets a single button either buy
 * it or put it on. InitSkinInfoPopup fills controls of the scene that init loads, so it has to
 * come after init. It keeps the item id and the state it is given, and the button's look and
 * effect follow from these two. The state isn't worked out again at the press, and the popup
 * closes without waiting for an answer to its request.
 */
#include "collection/skins/skin_info_popup.h"

#include "collection/inventory/inventory_scene.h"
#include "net/net.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"

namespace quenza {
namespace {

// One button serves both buying and wearing; m_SkinState decides which.
constexpr auto kActionButton = "<btn>buy";
// By SkinState.
constexpr std::array kActionScenes{"btn_buy", "btn_limited", "btn_have", "btn_nocard", "btn_equip", "btn_nocard"};

bool skinTabIsShowing() {
  const auto* screen = sceneManager().current<cInventoryScene>();
  return screen && screen->isShowing(InventoryPage::Skin);
}

}  // namespace

bool cSkinInfoPopup::init() {
  if (!initWithMultiSceneOfFile(kSkinFile, "skinbook_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cSkinInfoPopup::OnCommand);
  return true;
}

void cSkinInfoPopup::InitSkinInfoPopup(const _SKIN_INTEGRATION_INFO& skin, SkinState state) {
  m_SeleteSkinInfoUID = skin.itemInfoId;
  m_SkinState = state;
  setControlVisible("<scene>class", skin.limited == 1);
  setControlChild("<layer>cardskin", CCVxUILayerEx::simpleUI("spr/" + skin.popupSpriteFile.str(), "skin_pop"));
  if (const _ITEM_INFO* item = inventory().GetItemInfo(m_SeleteSkinInfoUID)) {
    setControlChild("<layer>cardname", CCVxUILayerEx::simpleUI("spr/" + item->spriteFile.str(), "nameClass"));
  }
  setText("<text>stat1", tr(skin.descriptionIds[0].str()));
  setText("<text>stat2", tr(skin.descriptionIds[1].str()));
  showOffer();
}

void cSkinInfoPopup::showOffer() {
  setText("<text>cardprice", std::to_string(GetMoney(m_SeleteSkinInfoUID)));
  setControlVisible("<text>cardprice", m_SkinState == SkinState::ForSale);
  setControlCosts(kActionButton, m_SkinState == SkinState::ForSale);
  CCVxMenuItemSprite* action = button(kActionButton);
  // Unknown is -1 and would index in front of the array, so the button then keeps the look it has.
  if (!action || m_SkinState == SkinState::Unknown) return;
  const std::string scene = kActionScenes[static_cast<int>(m_SkinState)];
  // Owned, for example, is 4 and gives "btn_equip", with "btn_equip_s" and "btn_equip_d" for the
  // other two looks.
  action->setSceneOfFile(kSkinFile, scene, scene + "_s", scene + "_d");
  action->setIsEnabled(m_SkinState == SkinState::ForSale || m_SkinState == SkinState::Owned);
}

int64_t cSkinInfoPopup::GetMoney(int skinId) {
  const _ITEM_INFO* item = inventory().GetItemInfo(skinId);
  // An unknown item costs 0, which CheckMoney would accept from a player with no coins, so buy
  // looks up the item before it asks.
  return item ? item->wholePrice() : 0;
}

bool cSkinInfoPopup::CheckMoney(int skinId) { return myPlayer().GetHaveCoin() >= GetMoney(skinId); }

void cSkinInfoPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>close") return closePopup();
  if (command != kActionButton || !skinTabIsShowing()) return;
  // Neither call changes m_SkinState, so at most one of the two runs.
  if (m_SkinState == SkinState::ForSale) buy();
  if (m_SkinState == SkinState::Owned) wear();
  closePopup();
}

void cSkinInfoPopup::buy() {
  const _ITEM_INFO* item = inventory().GetItemInfo(m_SeleteSkinInfoUID);
  if (!item) return;
  if (!CheckMoney(m_SeleteSkinInfoUID)) return sceneManager().BuildGotoShop(item->priceKind);
  global().setSelectItemInfoUID(m_SeleteSkinInfoUID);
  cNet::sharedClass()->SendCS_BUY_QUENZA_ITEM(myUser().userNumber, m_SeleteSkinInfoUID, 1, false, false);
}

void cSkinInfoPopup::wear() {
  // The request names the owned copy by its uid, while the popup holds only the item info id.
  const cQuenzaItem* skin = inventory().GetItemForItemInfoUID(m_SeleteSkinInfoUID);
  if (skin) cNet::sharedClass()->SendCS_EQUIPSKIN_QUENZA_ITEM(myUser().userNumber, true, skin->uid());
}

}  // namespace quenza
