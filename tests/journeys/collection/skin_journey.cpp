/*
 * Plays the skin page of the inventory against the practice server: buying a look, wearing it,
 * taking it off, and being turned down. openFoxSkins() brings up the fox's looks and tapLook()
 * picks one by position. The same buy button buys a look that is not owned and puts on one that
 * is, so the first test presses it twice.
 */
#include "collection/inventory/inventory_scene.h"
#include "collection/skins/inventory_skin.h"
#include "protocol/requests/item_requests.h"
#include "shell/scene_manager.h"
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
    waitText("Coming soon");
    sleep(2200);
    shot("collection/skins_fixed");
    touch({290, 100});
    waitText("Limited");
  }

  static bool showsFoxInSkin() {
    const _SkinInfo& look = sceneManager().current<cInventoryScene>()->getSkin()->getSeleteCardInfo()->getSkinInfo();
    // plainLook is tested first, so the record is not read for the card's own look.
    return !look.plainLook && look.record->itemInfoId == kMagician;
  }

  // The character's own look is 0.
  void tapLook(int position) {
    sleep(500);
    // Looks lie 130 apart: position 1 is touched at x = 365, position 3 at 625.
    touch({235 + 130 * static_cast<float>(position), 310});
  }
};

TEST_F(SkinJourney, BuysASkinWearsItAndTakesItOff) {
  const int64_t coins = player().user.coins();
  openFoxSkins();
  tapLook(1);
  tap("<btn>buy");
  waitText("The skin is yours");
  EXPECT_EQ(+server().lastRequest<CCS_BUY_QUENZA_ITEM>()->itemId, kMagician);
  sleep(800);
  shot("collection/skin_bought");
  tap("<btn>okBtn");
  EXPECT_EQ(player().user.coins(), coins - 60);
  expectInventoryInStep();
  // Buying alone does not dress the card.
  EXPECT_FALSE(showsFoxInSkin());

  tapLook(1);
  tap("<btn>buy");
  waitText("Looking good");
  tap("<btn>okBtn");
  sleep(500);
  EXPECT_EQ(+player().user.character.skinItemId, kMagician);
  expectInventoryInStep();
  EXPECT_TRUE(showsFoxInSkin());
  shot("collection/skin_worn");
  // A fox granted later must come with the skin that the worn fox has.
  const stQUENZA_ITEM& laterFox = player().grantItem(kFox);
  EXPECT_EQ(+laterFox.skinUid, +player().findItem(player().user.character.cardUid)->skinUid);

  tapLook(0);
  tap("<btn>yesBtn");
  tap("<btn>okBtn");
  EXPECT_NE(+player().user.character.skinItemId, kMagician);
  EXPECT_FALSE(showsFoxInSkin());
  expectInventoryInStep();
}

TEST_F(SkinJourney, SellsNeitherLimitedSkinsNorOnCredit) {
  // One coin short of the price of 60, so the client must refuse without sending a request.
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
  waitText("You need more diamonds");
  EXPECT_EQ(server().requestCount(CCS_BUY_QUENZA_ITEM::kId), 0);
  expectInventoryInStep();
}

}  // namespace
}  // namespace quenza
