// Lucky items: boxes, equip slots, resale, enhancement, the size of the bag, and what the two guides give.
#pragma once

#include "protocol/requests/account_requests.h"
#include "protocol/requests/item_requests.h"
#include "server/service.h"

namespace quenza {
struct _SKILL_UID_INFO;
}

namespace quenza::server {

class LuckyItemService : public Service {
 public:
  explicit LuckyItemService(World& world);

 private:
  void onBuyBox(Account& account, const CCS_BUY_SKILL_BOX_ZANTORQ& request);
  void onSell(Account& account, const CCS_SELL_SKILL_ITEM& request);
  void onEquip(Account& account, const CCS_EQUIP_SKILL_SLOT& request);
  void onEnhance(Account& account, const CCS_SKILL_ITEM_ENHANCE& request);
  void onExtend(Account& account, const CCS_QUENZA_ITEM_SKILL_INVENTORY_ZANTORQ& request);
  void onEnhanceGuideFinished(Account& account, const CCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT& request);

  const _SKILL_UID_INFO* infoOf(const OWNED_SKILL_INFO* item) const;
};

}  // namespace quenza::server
