// The inventory's two guides: offering them, and starting their scripts.
#include "collection/compose/inventory_compose.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/inventory_scene.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/option.h"

namespace quenza {
namespace {

// A guide gives a card, so it is not offered to a player with this many.
constexpr int kTooManyCardsForGuide = 200;
constexpr int kGuideLayerDepth = 3;

// The quick tests come first, so the card list is built only if they pass. With 199 cards the
// guide is offered, with 200 it is not.
bool mayOffer(std::string_view dailyGate) {
  return !global().getIsRoomMove() && cGlobal::CheckOpenTime(dailyGate) &&
         std::ssize(inventory().GetHaveItemList(ItemType::CharacterCard, ItemOrder::HighestGrade)) <
             kTooManyCardsForGuide;
}

}  // namespace

// The compose guide waits until the enchant guide is done. An enchant step between 0 and done
// offers neither.
void cInventoryScene::offerGuide() {
  const USERINFO& me = myUser();
  if (me.enchantGuideStep == 0) {
    if (mayOffer(store_key::kEnchantGate)) cMessageBox::ShowMessageBoxTutorialCardEnchant();
  } else if (me.enchantGuideStep == kGuideStepDone && me.composeGuideStep != kGuideStepDone) {
    if (mayOffer(store_key::kComposeGate)) cMessageBox::ShowMessageBoxTutorialCardCompose();
  }
}

// Puts a fresh script layer over the tabs, tells the script system which guide is running, and
// then loads that guide's script.
void cInventoryScene::StartTutorialGuide(InventoryPage page) {
  EndToolTip();  // the tips of a first visit would cover the guide's messages
  EndBarToolTip();
  // The layer of an earlier guide is released before a new one is fetched and added under the same
  // tag.
  scriptSystem().ReleaseOutGameLayer();
  scriptMgr().SetUseOutGameScript(true);
  Node* overlay = scriptSystem().getOutGameScriptLayer();
  if (!overlay) return;
  getRoot()->addChild(overlay, kGuideLayerDepth, kGuideLayerTag);

  std::string_view script;
  if (page == InventoryPage::Enchant) {
    script = "Script/Guide/CardGuide.lua";
    scriptSystem().SetCheckOutGameKind(OutGameGuide::CardEnchant);
    // The sample card of an earlier run must not show up in this one.
    enchant_->setGuideCard(nullptr);
    scriptSystem().SetInventoryEnchant(enchant_);
  } else if (page == InventoryPage::Compose) {
    script = "Script/Guide/CardGuide2.lua";
    scriptSystem().SetCheckOutGameKind(OutGameGuide::CardCompose);
    compose_->setGuideCard(nullptr);
    scriptSystem().setComposeSelectCount(0);
  }
  // If the script does not load, the layer goes again, so the player is not left under an overlay
  // that nothing drives.
  if (!scriptMgr().LoadScript(script)) return removeGuideLayer();
  scriptMgr().CallFn("Load", 1);
}

// Undoes both halves of the start: the switch for these scripts and the layer on the root. The
// switch is touched only if it is on.
void cInventoryScene::removeGuideLayer() {
  if (scriptMgr().GetUseOutGameScript()) scriptMgr().SetUseOutGameScript(false);
  getRoot()->removeChildByTag(kGuideLayerTag);
}

}  // namespace quenza
