/*
 * Raises one die by one level per request. Ownership and the level cap are checked before the
 * price is taken, and the client then gets the die, its user info and its balances.
 */
#include "server/collection/dice_service.h"

#include "protocol/replies/lucky_replies.h"
#include "rules/rule_book.h"
#include "server/world.h"

namespace quenza::server {

void DiceService::onUpgrade(Account& account, const CCS_QUENZA_ITEM_DICE_ENCHANT& request) {
  const QuenzaItemManager& catalogue = world().rules().items;
  stQUENZA_ITEM* dice = account.findItem(request.diceUid);
  if (!dice || !catalogue.GetDiceEnchantInfo(dice->itemId)) return account.sendResult(ResultCode::ItemNotOwned);
  if (dice->level >= dice->maxLevel) return account.sendResult(ResultCode::NotForSale);
  // The price is looked up by the current level, so it must be taken before the increase.
  if (!account.spendMoney(catalogue.GetDiceEnchantPrice(dice->itemId, dice->level))) {
    return account.sendResult(ResultCode::NotEnoughMoney);
  }
  dice->level += 1;
  account.refreshCharacter();
  account.send(DiceUpgradedReply{*dice});
  account.sendUserInfo();
  account.sendBalances();
}

}  // namespace quenza::server
