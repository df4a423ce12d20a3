// Lets players choose their card and their dice, and dress their characters in skins.
#pragma once

#include "protocol/requests/item_requests.h"
#include "server/service.h"

namespace quenza::server {

class EquipmentService : public Service {
 public:
  explicit EquipmentService(World& world);

 private:
  void onEquip(Account& account, const CCS_EQUIP_QUENZA_ITEM& request);
  void onEquipSkin(Account& account, const CCS_EQUIPSKIN_QUENZA_ITEM& request);
  bool isMaterial(const stQUENZA_ITEM& item) const;
};

}  // namespace quenza::server
