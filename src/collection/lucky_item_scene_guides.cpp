// The two guides of the lucky-item screen: offering them, and starting their scripts.
#include "collection/lucky_item_scene.h"

#include "rules/skill_records.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/option.h"

namespace quenza {
namespace {

constexpr int kItemGuideDepth = 10;
constexpr int kEnhanceGuideDepth = 20;

// Both guides share this test: the gate must be open, and the player must not be in a room move.
bool mayOffer(std::string_view dailyGate) { return cGlobal::CheckOpenTime(dailyGate) && !global().getIsRoomMove(); }

}  // namespace

// A guide hands out an item, so a full bag gets no offer.
void cLuckyItemScene::greet() {
  const auto owned = std::ssize(inventory().getSkillItemList());
  // The && chain sets the order: a bag with no room stops it before any offer, and only a refused
  // offer with nothing owned reaches the popup.
  if (owned < myUser().luckyItemCapacity && !offerGuide() && owned == 0) showNoneLuckyItemPopup();
}

bool cLuckyItemScene::offerGuide() {
  const USERINFO& me = myUser();
  // At step 0 only the first guide is considered, and a closed gate does not pass the turn to the
  // second.
  if (me.luckyItemGuideStep == 0) {
    return mayOffer(store_key::kLuckyItemGate) && cMessageBox::ShowMessageBoxTutorialLuckItem();
  }
  // The message box comes last, since calling it puts it on the screen.
  return me.luckyItemGuideStep == kGuideStepDone && me.luckyEnhanceGuideStep == 0 &&
         mayOffer(store_key::kLuckyItemEnchantGate) && cMessageBox::ShowMessageBoxTutorialLuckItemEnchant();
}

void cLuckyItemScene::StartScript() {
  startGuide(OutGameGuide::LuckyItem, "Script/Guide/LuckGuide.lua", kItemGuideDepth);
}

void cLuckyItemScene::StartScriptEnchant() {
  // The items are made after a successful start only. On failure endGuide has already emptied
  // guideItems_, and it stays so.
  if (!startGuide(OutGameGuide::LuckyItemEnchant, "Script/Guide/LuckEnchantGuide.lua", kEnhanceGuideDepth)) return;
  int64_t uid = 0;
  for (auto& item : guideItems_) item = create<cSkillItem>(OWNED_SKILL_INFO{++uid, kGuideSkillUid});
}

bool cLuckyItemScene::startGuide(OutGameGuide guide, std::string_view script, int overlayDepth) {
  CloseOtherPopup();
  // The earlier script layer is released before the current one is asked for and added.
  scriptSystem().ReleaseOutGameLayer();
  scriptMgr().SetUseOutGameScript(true);
  addChild(scriptSystem().getOutGameScriptLayer(), overlayDepth, kGuideLayerTag);
  scriptSystem().SetCheckOutGameKind(guide);
  // The layer and the guide's kind are in place before the script loads, and "Load" is called only
  // if loading worked.
  const bool loaded = scriptMgr().LoadScript(script);
  if (loaded) {
    scriptMgr().CallFn("Load", 1);
  } else {
    // Takes back the script flag and the layer, so that a failed load leaves no overlay on the
    // screen.
    endGuide();
  }
  // Both are drawn again after success and failure alike, as the guide's state has changed by now.
  UpdateEquipSkillItem();
  UpdateSkillItemList();
  return loaded;
}

void cLuckyItemScene::endGuide() {
  guideItems_ = {};
  scriptMgr().SetUseOutGameScript(false);
  removeChildByTag(kGuideLayerTag);
}

}  // namespace quenza
