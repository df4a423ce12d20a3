// The two guides of the lucky-item screen: offering them, and starting their scripts.
#include "collection/lucky/lucky_item_scene.h"

#include "collection/guides.h"
#include "rules/skill_records.h"
#include "script/script_system.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/option.h"

namespace quenza {
namespace {

// Passed by StartScript to runGuide as the overlay depth. The enchant guide uses 20 instead.
constexpr int kItemGuideDepth = 10;
constexpr int kEnhanceGuideDepth = 20;

}  // namespace

// A guide hands out an item, so a full bag gets no offer.
void cLuckyItemScene::greet() {
  const auto owned = std::ssize(inventory().getSkillItemList());
  // The offer is tried only while the bag has room, and the empty-bag popup comes only when no
  // guide was offered. With a capacity of 20, 20 items bring nothing, 5 may bring an offer, and 0
  // bring the popup if there was no offer.
  if (owned < myUser().luckyItemCapacity && !offerGuide() && owned == 0) showNoneLuckyItemPopup();
}

bool cLuckyItemScene::offerGuide() {
  const USERINFO& me = myUser();
  if (me.luckyItemGuideStep == 0) {
    // Returning here keeps the second guide back while the first is at step 0, even if the first
    // can't be offered now.
    return mayOfferGuide(store_key::kLuckyItemGate) && cMessageBox::ShowMessageBoxTutorialLuckItem();
  }
  return isFeatureOn(eLOCALIZE_FUNCID::LuckyItemEnchant) && me.luckyItemGuideStep == kGuideStepDone &&
         me.luckyEnhanceGuideStep == 0 && mayOfferGuide(store_key::kLuckyItemEnchantGate) &&
         cMessageBox::ShowMessageBoxTutorialLuckItemEnchant();
}

void cLuckyItemScene::StartScript() { runGuide(OutGameGuide::LuckyItem, kItemGuideDepth); }

void cLuckyItemScene::StartScriptEnchant() {
  if (!runGuide(OutGameGuide::LuckyItemEnchant, kEnhanceGuideDepth)) return;
  int64_t uid = 0;
  // The guide's items get the uids 1, 2 and so on and share one skill. They are made only once the
  // guide has started.
  for (auto& item : guideItems_) item = create<cSkillItem>(OWNED_SKILL_INFO{++uid, kGuideSkillUid});
}

bool cLuckyItemScene::runGuide(OutGameGuide guide, int overlayDepth) {
  CloseOtherPopup();
  prepareGuide(*this, overlayDepth);
  const bool started = startGuide(guide, *this);
  // Drawn after the start, since showEquipSlot asks whether a guide is running and then leaves
  // slot 0 unlocked.
  UpdateEquipSkillItem();
  UpdateSkillItemList();
  return started;
}

}  // namespace quenza
