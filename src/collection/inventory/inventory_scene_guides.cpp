// The inventory's two guides: offering them, and starting their scripts.
#include "collection/compose/inventory_compose.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/guides.h"
#include "collection/inventory/inventory_scene.h"
#include "script/script_system.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/option.h"

namespace quenza {
namespace {

// A guide gives a card, so it is not offered to a player with this many.
constexpr int kTooManyCardsForGuide = 200;
constexpr int kGuideLayerDepth = 3;

bool mayOffer(std::string_view dailyGate) {
  return mayOfferGuide(dailyGate) && std::ssize(inventory().GetHaveItemList(
                                         ItemType::CharacterCard, ItemOrder::HighestGrade)) < kTooManyCardsForGuide;
}

}  // namespace

void cInventoryScene::offerGuide() {
  const USERINFO& me = myUser();
  if (me.enchantGuideStep == 0) {
    if (mayOffer(store_key::kEnchantGate)) cMessageBox::ShowMessageBoxTutorialCardEnchant();
  } else if (me.enchantGuideStep == kGuideStepDone && me.composeGuideStep != kGuideStepDone) {
    if (mayOffer(store_key::kComposeGate)) cMessageBox::ShowMessageBoxTutorialCardCompose();
  }
}

void cInventoryScene::StartTutorialGuide(InventoryPage page) {
  EndToolTip();  // the tips of a first visit would cover the guide's messages
  EndBarToolTip();
  prepareGuide(*getRoot(), kGuideLayerDepth);
  if (page == InventoryPage::Enchant) {
    enchant_->setGuideCard(nullptr);
    scriptSystem().SetInventoryEnchant(enchant_);
    startGuide(OutGameGuide::CardEnchant, *getRoot());
  } else if (page == InventoryPage::Compose) {
    compose_->setGuideCard(nullptr);
    scriptSystem().setComposeSelectCount(0);
    startGuide(OutGameGuide::CardCompose, *getRoot());
  }
}

}  // namespace quenza
