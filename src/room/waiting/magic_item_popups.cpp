/*
 * Sells the magic card and shows the one the player owns. Both popups take their price from the
 * catalogue and send the purchase through buy(), one for the first draw and the other for a
 * redraw. What a card looks like comes from ownedMagicCard, which reads the player's card and, for
 * the escape card, the room's map. The result popup can hide its controls behind an effect and
 * reveal them when that has played for a moment.
 */
#include "room/waiting/magic_item_popups.h"

#include "net/net.h"
#include "protocol/chance_card.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_item_scene.h"
#include "room/waiting/room_scene.h"
#include "rules/item_info.h"
#include "rules/map_kinds.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr auto kTooDearText = "s2080";
constexpr auto kDrawnCardText = "s1871";
constexpr auto kBuyButton = "<btn>okBtn";
constexpr auto kPicture = "<layer>itemIcon";
constexpr auto kCardBack = "ChanceCard_0";
constexpr int kEffectDepth = 1;
constexpr float kRevealSeconds = 0.8f;

// Each board has its own way off the island.
MagicCardLook escapeCard(int mapKind) {
  if (mapKind == kSpaceMap) return {"s2230", "ChanceCard_5"};
  if (mapKind == kParkMap) return {"ko_s2231", "ChanceCard_6"};
  return {"s1891", "ChanceCard_1"};
}

void buy(int itemId) {
  // The item is noted in cGlobal before the request for one piece of it goes out.
  global().setSelectItemInfoUID(itemId);
  cNet::sharedClass()->SendCS_BUY_QUENZA_ITEM_GOLD_CARD(myUser().userNumber, itemId, 1);
}

}  // namespace

// Having no card still gives a name, with the card's back as picture. A card of unknown number
// also shows the back, but its name is empty, and callers must allow for that.
MagicCardLook ownedMagicCard() {
  if (myUser().magicCard == kNoMagicCard) return {"s1868", kCardBack};
  switch (static_cast<ChanceCard>(myUser().magicCard)) {
    case ChanceCard::Escape: return escapeCard(currentRoom().mapKind);
    case ChanceCard::Shield: return {"s1892", "ChanceCard_2"};
    case ChanceCard::Angel: return {"s1893", "ChanceCard_3"};
    case ChanceCard::HalfToll: return {"s1894", "ChanceCard_4"};
    default: return {"", kCardBack};
  }
}

const _ITEM_INFO* nextMagicCardDraw() {
  return global().GetItemInfo(myUser().magicCard == kNoMagicCard ? item_id::kMagicCard : item_id::kMagicCardRedraw);
}

void showMagicCardTooDear() { cMessageBox::ShowMessageBox(BoxType::Ok, kTooDearText); }

bool cMagicItemPopup::InitMagicItemPopup() {
  const _ITEM_INFO* item = global().GetItemInfo(item_id::kMagicCard);
  // The item is tested before the popup is built, because its price and description are read below
  // without a further check.
  if (!item || !initWithMultiSceneOfFile(kLobbyPopupFile, "itempopup")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cMagicItemPopup::OnCommand);
  showButtonPrice(*this, *item);
  setText("<text>popitemInfor", tr(item->descriptionId.view()));
  showItemIcon(*this, kPicture, kCardBack);
  return true;
}

void cMagicItemPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  // Any command closes the popup, but only this button buys.
  if (command == kBuyButton) buy(item_id::kMagicCard);
  close();
}

bool cMagicItemResultPopup::InitMagicItemResultPopup(bool withEffect) {
  const _ITEM_INFO* redraw = global().GetItemInfo(item_id::kMagicCardRedraw);
  if (!redraw || !initWithMultiSceneOfFile(kLobbyPopupFile, "itempopup_2")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cMagicItemResultPopup::OnCommand);

  const MagicCardLook card = ownedMagicCard();
  // An empty id is not looked up; title and sentence then simply carry an empty name.
  const std::string name = card.nameId.empty() ? "" : tr(card.nameId);
  showButtonPrice(*this, *redraw);
  setText("<text>popTitle", name);
  setText("<text>popInfor1", trf(kDrawnCardText, name));
  showItemIcon(*this, kPicture, card.picture);
  if (withEffect) SetEffect();
  return true;
}

void cMagicItemResultPopup::SetEffect() {
  const ControlProperty* place = getControlProperty(kPicture);
  auto* effect = CCVxSpriteACT::spriteMultiSceneWithFile("spr/lobby_itemeffect_chance.vxspr", "Item_ChanceCard");
  // Returns before anything is hidden, so without the effect the card is readable at once. Past
  // this point ShowInfo has to bring the controls back.
  if (!place || !effect) return;
  effect->setPosition(place->center());
  effect->setVolatilize(true);
  effect->playAnimation();
  getUIRoot()->addChild(effect, kEffectDepth);
  VisibleControl(false);
  scheduleOnce(&cMagicItemResultPopup::ShowInfo, kRevealSeconds);
}

void cMagicItemResultPopup::VisibleControl(bool visible) {
  // Hiding and revealing share this one list, so a control added to the popup must be named here
  // to take part in both.
  setControlsVisible({"<text>popBtnText", "<text>popTitle", "<text>popInfor1", "<text>popInfor2", "<text>popInfor3",
                      kPicture, "<btn>cardselect", kBuyButton},
                     visible);
}

void cMagicItemResultPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  close();
  // The popup can outlast the room's screen, so the room is looked up now; without it or its item
  // bar nothing is bought. Nothing after close() uses the popup's own fields.
  auto* room = sceneManager().current<cRoomScene>();
  if (!room || !room->getRoomItemScene()) return;
  if (command == kBuyButton) {
    // The item bar decides whether a redraw is possible. A purchase returns here, while a refusal
    // or merely keeping the card goes on to refresh the bar's card display.
    if (room->getRoomItemScene()->canDrawMagicCard()) return buy(item_id::kMagicCardRedraw);
    showMagicCardTooDear();
  }
  room->UpdateGoldCardInfo();
}

}  // namespace quenza
