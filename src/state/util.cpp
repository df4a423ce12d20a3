/*
 * Gathers the present values of the game's shared state, such as the user's money, the server
 * time, the options and the rankings, and hands them to the rules and the item catalogue, or
 * compares them directly. Nothing is kept between calls, so a result holds only for the state at
 * that moment. The number functions just pass their arguments on to the money formatters.
 */
#include "state/util.h"

#include <algorithm>
#include <iterator>

#include "rules/money_text.h"
#include "rules/result_code_text.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sales.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr int64_t kSecondsPerDay = 86'400;
// The order counts: each text goes to the same position in MoneyUnits.
constexpr const char* kUnitWordTexts[] = {"s1761", "s1762", "s1763", "s1764", "s1765"};

// Looks the words up on each call, so they follow the string table when it is loaded again.
MoneyUnits unitWords() {
  MoneyUnits words;
  std::transform(std::begin(kUnitWordTexts), std::end(kUnitWordTexts), words.begin(),
                 [](const char* id) { return cStringTable::sharedClass()->getText(id); });
  return words;
}

CardProgress progressOf(const cQuenzaItem* card) { return card ? card->progress() : CardProgress{}; }

}  // namespace

VxString cUtil::NumToString(int64_t value, int minWidth, std::string_view pad) {
  return paddedNumber(value, minWidth, pad);
}

VxString cUtil::NumToMoney(int64_t value, int minWidth, std::string_view pad) {
  return groupedNumber(value, minWidth, pad);
}

VxString cUtil::NumToAccountMoney(int64_t value, int groupDigits) { return shortMoney(value, groupDigits); }

VxString cUtil::NumToKorAccountMoney(int64_t value, int decimals, bool letters) {
  return myriadMoney(value, decimals, letters ? unitLetters() : unitWords());
}

VxString cUtil::GetStringForResultCode(int code) { return resultCodeTextId(code); }

int cUtil::CalcCardEnchantAddExp(const cQuenzaItem* card, std::span<cQuenzaItem* const> materials) {
  // Without a card there is no gain. A null material is still passed on, as a default
  // CardProgress.
  if (card == nullptr) return 0;
  std::vector<CardProgress> fed;
  std::transform(materials.begin(), materials.end(), std::back_inserter(fed), progressOf);
  return itemCatalogue().enchantExpGain(progressOf(card), card->getHaveItem().maxLevel, fed);
}

int64_t cUtil::CalcCardEnchantCost(const cQuenzaItem* card, std::span<cQuenzaItem* const> materials) {
  // The price depends on the card's grade and on the experience that these same materials would
  // give.
  return itemCatalogue().GetCharacterCardEnchantPrice(progressOf(card).grade, CalcCardEnchantAddExp(card, materials));
}

bool cUtil::isMaxEnchantCard(const cQuenzaItem* card) { return itemCatalogue().isAtEnchantLimit(progressOf(card)); }

// True means that the item cannot be paid for: at a price of 500, 499 gives true and 500 gives
// false. A missing item counts as unaffordable.
bool cUtil::checkMoney(const _ITEM_INFO* item, bool coins) {
  if (item == nullptr) return true;
  if (!coins) return myUser().money < item->wholePrice();
  return myPlayer().GetHaveCoin() < coinPriceOf(*item);
}

bool cUtil::checkRebuyDate() {
  const int64_t days = global().GetOptionData(global().getSelectSeedType(), OptionId::RebuyDays);
  // The wait must be exceeded, not just reached: with 7 days, 604,800 seconds still give false and
  // 604,801 give true.
  return global().getServerTime() - myUser().lastBuyTime > days * kSecondsPerDay;
}

bool cUtil::checkNewDice(int itemInfoId) {
  return itemInfoId == global().getClientOption(ClientOption::FirstNewDice) ||
         itemInfoId == global().getClientOption(ClientOption::SecondNewDice);
}

// The rank and the number of users must come from the same week, so both are chosen together.
const _ALLRANK_REWARD_INFO* cUtil::GetAllRankReward(bool currentWeek) {
  const cGlobal& state = global();
  if (currentWeek)
    return itemCatalogue().allRankRewardFor(state.getMyCurrentAllRank(), state.getMyCurrentAllRankTotalUser());
  return itemCatalogue().allRankRewardFor(state.getMyLastWeekAllRank(), state.getMyLastWeekAllRankTotalUser());
}

}  // namespace quenza
