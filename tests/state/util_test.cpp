/*
 * Drives the checks on paying and rebuying, and the wording of money amounts. Each test puts the
 * shared state, such as the player's money or the server time, on the edge of a rule and asks
 * cUtil on both sides of it.
 */
#include "state/util.h"

#include <gtest/gtest.h>

#include "rules/global_data_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"

namespace quenza {
namespace {

class AccountChecks : public testing::Test {
 protected:
  void SetUp() override { ASSERT_TRUE(inventory().Init()); }
  void TearDown() override {
    cGlobal::purgeSharedClass();
    cStringTable::purgeSharedClass();
  }
};

// checkMoney answers true when the money falls short: with exactly the price in hand it is false,
// and with one less it is true.
TEST_F(AccountChecks, AnItemIsAffordableAtItsPriceOrItsSalePrice) {
  const auto* dice = inventory().GetItemInfo(item_id::kEventDice);
  myUser().money = dice->wholePrice();
  EXPECT_FALSE(cUtil::checkMoney(dice, false));
  --myUser().money;
  EXPECT_TRUE(cUtil::checkMoney(dice, false));

  EXPECT_TRUE(cUtil::checkMoney(dice, true));
  const int64_t now = global().getServerTime();
  for (const int64_t start : {now + 100, now - 10, now - 100}) {
    inventory().DelEventStoreInfo(dice->id);
    inventory().AddEventStoreInfo({.itemId = dice->id, .price = 0, .startTime = start, .endTime = start + 50});
    // The sale lasts 50 from its start. Only the one begun at now - 10 is running, and its price
    // of 0 is within reach; the others end at now + 150 and now - 50.
    EXPECT_EQ(cUtil::checkMoney(dice, true), start != now - 10) << "a sale counts only while it runs";
  }
}

TEST_F(AccountChecks, TheRebuyWaitDoesNotOverflow) {
  const _OPTION_DATA wait[] = {{static_cast<int>(OptionId::RebuyDays), 30'000}};
  inventory().getGlobalDataManager()->SetForceOptionData(wait);
  // 30,000 days are 2,592,000,000 seconds, more than a 32-bit int holds. The wait is over one
  // second after that, not on it.
  global().setServerTime(int64_t{30'000} * 86'400);
  EXPECT_FALSE(cUtil::checkRebuyDate());
  global().setServerTime(global().getServerTime() + 1);
  EXPECT_TRUE(cUtil::checkRebuyDate());
}

TEST_F(AccountChecks, UnitWordsComeFromTheStringTable) {
  ASSERT_TRUE(cStringTable::sharedClass()->load());
  EXPECT_EQ(cUtil::NumToKorAccountMoney(12'345'678, 2, false), "1234万56");
  EXPECT_EQ(cUtil::NumToKorAccountMoney(12'345'678, 2, true), "1234K56");
}

}  // namespace
}  // namespace quenza
