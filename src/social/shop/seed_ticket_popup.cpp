/*
 * Offers the business or first class ticket for a stake and handles the purchase, a lack of money
 * and a refusal. InitSeedTicket() must come before any command, because buy() and decline() read
 * the stake and the room flag that it stores. The item is looked up from the stake at each use,
 * not kept.
 */
#include "social/shop/seed_ticket_popup.h"

#include "room/waiting/room_scene.h"
#include "rules/room_rules.h"
#include "shell/scene_manager.h"
#include "social/shop/offers.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kLeaveRoomCaption = "s1981";
// The layout's own texts are those of first class.
constexpr auto kBusinessTitle = "s1686";
constexpr auto kBusinessNeedText = "s1940";
constexpr auto kBusinessPerkText = "s1941";

}  // namespace

bool cSeedTicketPopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "come_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cSeedTicketPopup::OnCommand);
  setControlCosts("<btn>okBtn");
  return true;
}

const _ITEM_INFO* cSeedTicketPopup::getItemInfo() const {
  // A stake other than kBusinessStake counts as first class.
  return global().GetItemInfo(getType() == kBusinessStake ? item_id::kBusinessTicket : item_id::kFirstClassTicket);
}

void cSeedTicketPopup::InitSeedTicket(int stake, bool inRoom) {
  const bool business = stake == kBusinessStake;
  setType(stake);
  setIsRoom(inRoom);
  // Without a catalogue record there is no price to show and nothing to buy, so the button is
  // disabled and the layout's texts stay.
  if (!getItemInfo()) return setControlEnabled("<btn>okBtn", false);

  setText("<text>popBtnText", priceText(*getItemInfo()));
  if (inRoom) setText("<text>popBtnText2", tr(kLeaveRoomCaption));
  setControlScene("<scene>icon", business ? "icon_ticket1" : "icon_ticket2", true);
  if (!business) return;
  setText("<text>popTitle", tr(kBusinessTitle));
  setText("<text>popInfor_1", tr(kBusinessNeedText));
  setText("<text>popInfor_2", tr(kBusinessPerkText));
}

void cSeedTicketPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>okBtn") buy();
  if (command == "<btn>laterBtn" || command == "<btn>closeBtn") decline();
}

void cSeedTicketPopup::buy() {
  if (!getItemInfo()) return;
  // Money equal to the price is enough: 5000 buys a ticket at 5000, 4999 does not.
  if (getItemInfo()->price <= static_cast<double>(myUser().money)) {
    requestPurchase(*getItemInfo());
  } else if (getIsRoom()) {
    // In a room, a lack of money makes the player leave it instead of opening the way to the shop.
    // The reason is set before leaving starts.
    global().SetSelfkickUserDescription(KickReason::NoMoney);
    if (auto* room = sceneManager().current<cRoomScene>()) room->OnOutRoom();
  } else {
    sceneManager().BuildGotoShop(Currency::Money);
  }
  destroyUI();
}

void cSeedTicketPopup::decline() {
  if (!onRefusal_) return destroyUI();
  // The handler receives the popup as its sender, so it runs before the popup closes.
  onRefusal_(this, getType() == kBusinessStake ? ItemType::BusinessTicket : ItemType::FirstClassTicket);
  closePopup();
}

}  // namespace quenza
