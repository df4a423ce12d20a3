/*
 * Handles lucky items from purchase to sale. Owned items live in account.luckyItems, while the
 * slots in account.user.luckyItems hold copies of the worn ones, so a change to an owned item has
 * to be written to its slot too. Worn items can be neither sold nor used as material. Handlers
 * check ownership and limits before they take a price.
 */
#include "server/collection/lucky_item_service.h"

#include "protocol/replies/lucky_replies.h"
#include "rules/fixed_limits.h"
#include "rules/lucky_capacity.h"
#include "rules/rule_book.h"
#include "server/social/grants.h"
#include "server/world.h"

namespace quenza::server {
namespace {

using namespace skill_store_id;

// Used both ways: a client sends it to empty a slot, and a refused sale is answered with it.
constexpr std::int64_t kNoItem = -1;

// The guide is done once its item has been put on.
struct ItemGuide {
  // Set when the guide box is bought and read by onEquip, which finishes the guide.
  bool boxOpened = false;
};

// Gives the slot's own entry, so callers may write through it, or null if the item is not worn.
OWNED_SKILL_INFO* wornCopy(Account& account, std::int64_t uid) {
  for (OWNED_SKILL_INFO& worn : account.user.luckyItems) {
    if (worn.uid == uid) return &worn;
  }
  return nullptr;
}

bool isForSale(const Account& account, int kind) {
  // The guide box can be bought until its guide is finished.
  if (kind == kGuideBox) return account.user.luckyItemGuideStep != kGuideStepDone;
  return kind == kNormalBox || kind == kPremiumBox || kind == kNormalBoxAgain || kind == kPremiumBoxAgain;
}

}  // namespace

LuckyItemService::LuckyItemService(World& world) : Service(world) {
  handle(&LuckyItemService::onBuyBox);
  handle(&LuckyItemService::onSell);
  handle(&LuckyItemService::onEquip);
  handle(&LuckyItemService::onEnhance);
  handle(&LuckyItemService::onExtend);
  handle(&LuckyItemService::onEnhanceGuideFinished);
}

const _SKILL_UID_INFO* LuckyItemService::infoOf(const OWNED_SKILL_INFO* item) const {
  // Accepts null, so the result of a lookup can be passed straight in.
  return item ? world().rules().skills.GetSkillUIDInfo(item->skillId) : nullptr;
}

void LuckyItemService::onBuyBox(Account& account, const CCS_BUY_SKILL_BOX_ZANTORQ& request) {
  const _SKILL_STORE_INFO* box = world().rules().skills.GetSkillStoreInfo(request.boxKind);
  if (!box || !isForSale(account, box->id)) return account.sendResult(ResultCode::NotForSale);
  // Room is checked before payment, so a full inventory costs nothing.
  if (std::ssize(account.luckyItems) >= account.user.luckyItemCapacity) {
    return account.sendResult(ResultCode::LuckyInventoryFull);
  }
  const bool inCoins = box->currency == Currency::Coins;
  if (!(inCoins ? account.spendCoins(box->price) : account.spendMoney(box->price))) {
    return account.sendResult(inCoins ? ResultCode::NotEnoughCoins : ResultCode::NotEnoughMoney);
  }

  grantLuckyStoreItem(world(), account, box->id);
  if (box->id == kGuideBox) {
    account.data<ItemGuide>().boxOpened = true;
    // The guide box ends here, without gift points or the balance message that the other boxes
    // bring.
    return;
  }
  grantGiftPoints(world(), account, GiftPointWay::LuckyItem);
  account.sendBalances();
}

void LuckyItemService::onSell(Account& account, const CCS_SELL_SKILL_ITEM& request) {
  const std::int64_t uid = request.uid;
  const _SKILL_UID_INFO* info = infoOf(account.findLuckyItem(uid));
  if (!info || wornCopy(account, uid)) return account.send(LuckyItemSoldReply{kNoItem});
  account.luckyItems.erase(uid);
  account.send(LuckyItemSoldReply{uid});
  // info points into the rules, not the erased item, so the sale price can still be read.
  grantAmount(world(), account, Currency::Money, info->sellPrice);
}

// A closed slot takes an item too, which then has no effect.
void LuckyItemService::onEquip(Account& account, const CCS_EQUIP_SKILL_SLOT& request) {
  auto& slots = account.user.luckyItems;
  const OWNED_SKILL_INFO* item = account.findLuckyItem(request.uid);
  // The slot must exist, and the uid must be an owned item with a known skill or the value that
  // empties the slot.
  if (request.slot < 0 || request.slot >= std::ssize(slots) || (request.uid != kNoItem && !infoOf(item))) {
    return account.sendResult(ResultCode::CannotEquip);
  }
  for (int slot = 0; item && slot < std::ssize(slots); ++slot) {
    // Two slots may not hold the same item type. The requested slot is left out, since its item is
    // being replaced: a second item of that type may go into slot 0 if the first one sits there.
    const _SKILL_UID_INFO* rival = slot == request.slot ? nullptr : infoOf(&slots[slot]);
    if (rival && rival->itemType == infoOf(item)->itemType) return account.sendResult(ResultCode::CannotEquip);
  }
  slots[request.slot] = item ? *item : OWNED_SKILL_INFO{};
  if (item && account.data<ItemGuide>().boxOpened) account.user.luckyItemGuideStep = kGuideStepDone;
  account.send(LuckyItemEquippedReply{request.slot, request.uid});
}

void LuckyItemService::onEnhance(Account& account, const CCS_SKILL_ITEM_ENHANCE& request) {
  const SkillManager& rules = world().rules().skills;
  OWNED_SKILL_INFO* target = account.findLuckyItem(request.targetUid);
  const OWNED_SKILL_INFO* material = account.findLuckyItem(request.materialUid);
  // The target may be worn, but the material may not, as erasing it would leave its copy in a
  // slot.
  if (!infoOf(target) || !infoOf(material) || target == material || wornCopy(account, material->uid)) {
    return account.sendResult(ResultCode::ItemNotOwned);
  }
  if (target->level >= infoOf(target)->maxLevel) return account.sendResult(ResultCode::NotForSale);
  const int grade = infoOf(target)->grade;
  const int materialGrade = infoOf(material)->grade;
  // The price is that of the level to be reached: an item at level 3 pays for level 4.
  if (!account.spendMoney(rules.GetSkillEnchantPrice(grade, target->level + 1))) {
    return account.sendResult(ResultCode::NotEnoughMoney);
  }

  // Has to be worked out before the material is erased and the target's level rises, since it
  // depends on both levels.
  const int consolation = rules.GetFailedEnchantReward(grade, materialGrade, target->level, material->level);
  const bool success = world().random().below(kCertainRate) < rules.GetSkillEnchantRateValue(grade, materialGrade);
  // The material is used up whether or not the attempt succeeds.
  account.luckyItems.erase(+request.materialUid);
  if (success) target->level += 1;
  // Brings the worn copy in line with the raised level.
  if (OWNED_SKILL_INFO* worn = wornCopy(account, target->uid)) *worn = *target;
  account.send(CSC_ENCHANT_SKILL_ITEM{.target = *target, .success = success});
  // A failed attempt earns gift points in place of a level.
  if (!success) grantGiftPoints(world(), account, GiftPointWay::LuckyItem, consolation);
  account.sendBalances();
}

void LuckyItemService::onExtend(Account& account, const CCS_QUENZA_ITEM_SKILL_INVENTORY_ZANTORQ& request) {
  USERINFO& user = account.user;
  const LuckyExtension extension = luckyExtensionFor(user.luckyItemCapacity, world().rules().items);
  // The item on offer depends on the current capacity, so a request naming the item of another
  // step is refused, as is one at the maximum.
  if (request.itemId != extension.itemId ||
      user.luckyItemCapacity >= maxLuckyCapacity(world().rules().options.limits())) {
    return account.sendResult(ResultCode::NotForSale);
  }
  if (!account.spendCoins(extension.coinPrice)) return account.sendResult(ResultCode::NotEnoughCoins);
  user.luckyItemCapacity += kLuckyCapacityStep;
  account.send(LuckyInventoryExtendedReply{user.luckyItemCapacity});
  account.sendBalances();
}

void LuckyItemService::onEnhanceGuideFinished(Account& account, const CCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT&) {
  // The step is marked before the reward is granted, and a repeat is refused.
  if (account.user.luckyEnhanceGuideStep == kGuideStepDone) return account.sendResult(ResultCode::NotForSale);
  account.user.luckyEnhanceGuideStep = kGuideStepDone;
  grantLuckyStoreItem(world(), account, world().rules().skills.tutorialReward().storeId);
}

}  // namespace quenza::server
