/*
 * Puts on cards, dice and skins. Both handlers look the item up among the account's own items
 * first and answer with a result code if it does not fit. A skin is stored on the cards, not on
 * the character, so one request may change several cards.
 */
#include "server/collection/equipment_service.h"

#include "protocol/replies/card_replies.h"
#include "rules/rule_book.h"
#include "server/world.h"

namespace quenza::server {

EquipmentService::EquipmentService(World& world) : Service(world) {
  handle(&EquipmentService::onEquip);
  handle(&EquipmentService::onEquipSkin);
}

void EquipmentService::onEquip(Account& account, const CCS_EQUIP_QUENZA_ITEM& request) {
  const stQUENZA_ITEM* item = account.findItem(request.itemUid);
  // Material cards are refused before equip is tried, since they serve to enchant others.
  if (!item || isMaterial(*item) || !account.equip(item->uid)) return account.sendResult(ResultCode::CannotEquip);
  account.sendUserInfo();
}

// A skin dresses all the player's cards of its character.
void EquipmentService::onEquipSkin(Account& account, const CCS_EQUIPSKIN_QUENZA_ITEM& request) {
  const stQUENZA_ITEM* owned = account.findItem(request.skinUid);
  const _SKIN_INTEGRATION_INFO* skin = owned ? world().rules().items.GetSkinIntegrationInfo(owned->itemId) : nullptr;
  CSC_QUENZA_EQUIPSKIN_ITEM reply;
  for (auto& [uid, card] : account.items) {
    // Without a valid skin every card is passed over, so the reply stays empty and the request is
    // refused below.
    if (!skin || card.itemId != skin->characterId) continue;
    // A skinUid of 0 undresses the card.
    card.skinUid = request.equip ? request.skinUid : 0;
    reply.cards.push_back(card);
  }
  // Also reached when the player owns the skin but no card of its character.
  if (reply.cards.empty()) return account.sendResult(ResultCode::ItemNotOwned);
  account.refreshCharacter();
  account.send(reply);
  account.sendUserInfo();
}

bool EquipmentService::isMaterial(const stQUENZA_ITEM& item) const {
  const QuenzaItemManager& catalogue = world().rules().items;
  const _ITEM_INFO* info = catalogue.GetItemInfo(item.itemId);
  return info && info->type == ItemType::CharacterCard &&
         catalogue.GetCharacterTypePropertyInfo(info->characterRow, item.grade) == kMaterialCardProperty;
}

}  // namespace quenza::server
