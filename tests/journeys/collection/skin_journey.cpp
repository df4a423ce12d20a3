#include "protocol/requests/item_requests.h"
#include "tests/journeys/collection/inventory_journey.h"

namespace quenza {
namespace {

constexpr int kMagician = 45001;

class SkinJourney : public InventoryJourney {
 protected:
  // The panda has a new skin, so it is listed before the fox.
  void openFoxSkins() {
    openInventory();
    tap("<btn>skin");
    waitText("More to come");
    sleep(2200);
    shot("collection/skins_fixed");
    touch({290, 100});
    waitText("Limited");
  }

  // The character's own look is 0.
  void tapLook(int position) {
    sleep(500);
    touch({235 + 130 * static_cast<float>(position), 310});
  }
};

TEST_F(SkinJourney, WearsASkinAndTakesItOff) {
  player().grantItem(kMagician);
  openFoxSkins();
  tapLook(1);
  tap("<btn>buy");
  waitText("Looking good");
  tap("<btn>okBtn");
  sleep(500);
  EXPECT_EQ(+player().user.character.skinItemId, kMagician);
  expectInventoryInStep();
  shot("collection/skin_worn");

  tapLook(0);
  tap("<btn>yesBtn");
  tap("<btn>okBtn");
  EXPECT_NE(+player().user.character.skinItemId, kMagician);
  expectInventoryInStep();
}

TEST_F(SkinJourney, BuysASkin) {
  const int64_t coins = player().user.coins();
  openFoxSkins();
  tapLook(1);
  tap("<btn>buy");
  waitText("The skin is yours");
  sleep(800);
  shot("collection/skin_bought");
  tap("<btn>okBtn");
  EXPECT_EQ(player().user.coins(), coins - 60);
  expectInventoryInStep();
  EXPECT_EQ(+server().lastRequest<CCS_BUY_QUENZA_ITEM>()->itemId, kMagician);
}

TEST_F(SkinJourney, SellsNeitherLimitedSkinsNorOnCredit) {
  player().user.freeCoins = 59;
  openFoxSkins();
  tapLook(3);
  waitFor("<btn>buy");
  EXPECT_FALSE(enabled("<btn>buy"));
  sleep(800);
  shot("collection/skin_limited");
  tap("<btn>close");

  tapLook(1);
  EXPECT_EQ(textOf("<text>cardprice"), "60");
  sleep(800);
  shot("collection/skin_offer");
  tap("<btn>buy");
  sleep(500);
  EXPECT_EQ(server().requestCount(CCS_BUY_QUENZA_ITEM::kId), 0);
  expectInventoryInStep();
}

}  // namespace
}  // namespace quenza
