/*
 * Fills the notice with one page at a time and carries out what the page's buttons ask.
 * showPopup() swaps the page and routes its commands to OnCommand(). A recommendation is picked by
 * the loss reason, or by a drawn kind of advice when there is none. That kind is kept in RandType,
 * because advice() reads it twice: for the layout, and later for what the ok button does.
 */
#include "social/events/event_popup.h"

#include "base/log.h"
#include "base/random.h"
#include "net/net.h"
#include "rules/recommend_item_manager.h"
#include "shell/dialogs/present_at_once.h"
#include "shell/playing.h"
#include "shell/scene_manager.h"
#include "shell/shop_state.h"
#include "social/events/dice_psy_test_popup.h"
#include "social/events/dice_psy_test_result_popup.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/sales.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

using Advice = cEventPopup::Advice;

constexpr float kGoodsScale = 0.9f;
constexpr auto kDiscountText = "s2215";
constexpr auto kStreakTitle = "s2334";

constexpr std::pair<const char*, const char*> kEventDice[]{{"<layer>goods", "Dice_Yellow"},
                                                           {"<layer>goods2", "Dice_Star"},
                                                           {"<layer>goods3", "Dice_Rainbow"},
                                                           {"<layer>goods4", "Dice_Heart"}};

// The last kind of advice is to get lucky items.
Advice anyAdvice() {
  // LuckyItems has the highest value of the enum, so lowering the upper bound from 3 to 2 is
  // enough to keep it out of the draw.
  const bool luckyItems = isFeatureOn(eLOCALIZE_FUNCID::LuckyItem);
  return Advice{clientRandom().between(1, static_cast<int>(luckyItems ? Advice::LuckyItems : Advice::Dice))};
}

const char* layoutFor(Advice advice) {
  if (advice != Advice::Dice) return "ecentpop_3";
  return isFeatureOn(eLOCALIZE_FUNCID::ConsecutiveShop) ? "ecentpop_3_2" : "ecentpop_3_3";
}

void recommendDice() {
  const RecommendItemManager* tables = global().getRecommendItemMgr();
  // Groups are numbered from 1, so an empty table would leave the draw below without a valid
  // range.
  if (!tables || tables->PsyTestGroupSize() == 0) return;
  cDicePsyTestResultPopup::show(clientRandom().between(1, tables->PsyTestGroupSize()), true);
}

}  // namespace

void cEventPopup::showPopup(eventType page) {
  removeChild(getUILayer());
  setPopupType(page);
  // A page type without a builder, such as DiamondDiscount, gives null, and the popup then stays
  // empty.
  setUILayer(page == eventType::DiceEvent         ? makeDiceEventPage()
             : page == eventType::RecommendedItem ? makeRecommendation()
                                                  : nullptr);
  if (!getUILayer()) return;
  presentAtOnce(*getUILayer());
  getUILayer()->changeTouchPriority(touch_priority::kEventPopup);
  getUILayer()->setCommandTarget(this, &cEventPopup::OnCommand);
  addChild(getUILayer());
}

CCVxPopupEx* cEventPopup::makeDiceEventPage() {
  auto* page = CCVxPopupEx::simplePopup(kLobbyNoticeFile, "eventpop_2");
  if (!page) return nullptr;
  for (const auto& [layer, icon] : kEventDice) cUtil::AddItemIcon(page->getControl(layer), icon, kNoTag, false);
  const _EVENT_STORE_INFO* sale = runningSale(item_id::kEventDice);
  // The discount line needs both a running sale and the item's record; otherwise the layout's own
  // text stays. The unary plus promotes a narrow integer to int before it is formatted.
  if (sale && global().GetItemInfo(item_id::kEventDice)) {
    page->setText("<text>infor_4", trf(kDiscountText, +sale->salePercent));
  }
  return page;
}

CCVxPopupEx* cEventPopup::makeRecommendation() {
  // Cleared before anything can fail, so a missing layout does not leave the request standing.
  global().setShowLosingStreakPopup(false);
  const _stRecommenditem* tip = nullptr;
  if (const RecommendItemManager* tables = global().getRecommendItemMgr()) {
    const int reason = static_cast<int>(global().getLossReason());
    // A known reason is the key of the first table, a drawn kind that of the second. With reason 0
    // and a draw of 2, GetRecommendItem2(2) is asked, and a tip with key 2 sets RandType to Dice.
    tip = reason > 0 ? tables->GetRecommendItem1(reason) : tables->GetRecommendItem2(static_cast<int>(anyAdvice()));
    if (tip && reason == 0) setRandType(Advice{tip->key});
  }

  // Has to follow the lookup above, since advice() reads the RandType set there.
  auto* page = CCVxPopupEx::simplePopup(kLobbyNoticeFile, layoutFor(advice()));
  if (!page) {
    logWarning("m_pUILayer is NULL.");
    return nullptr;
  }
  page->setText("<text>title",
                trf(kStreakTitle, global().GetOptionData(global().getSelectSeedType(), OptionId::LosingStreakLength)));
  Node* goods = page->getControl("<layer>goods");
  if (goods) goods->setScale(kGoodsScale);
  // Without a tip the page still opens, with its title alone.
  if (!tip) return page;
  cUtil::AddItemIcon(goods, tip->iconScene, kNoTag, false);
  page->setText("<text>subtitle", tr(tip->subtitleId));
  page->setText("<text>info", tr(tip->infoId));
  return page;
}

// Folds the detailed reasons into the few kinds the popup can act on. The switch lists its cases
// without a default, and the last return catches a value outside them.
Advice cEventPopup::advice() const {
  switch (global().getLossReason()) {
    case LossReason::None: return getRandType();
    case LossReason::CardGrade:
    case LossReason::CardLevel: return Advice::Cards;
    case LossReason::DiceKind:
    case LossReason::DiceLevel: return Advice::Dice;
    case LossReason::LuckyItemGrade:
    case LossReason::LuckyItemLevel:
    case LossReason::LuckyItemCount: return Advice::LuckyItems;
  }
  return Advice::None;
}

void cEventPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cEventPopup> kCommands{
      {"<btn>close", [](cEventPopup&) {}},
      {"<btn>ok", &cEventPopup::followAdvice},
      {"<btn>SinglePlay", &cEventPopup::playComputer},
      {"<btn>gotest", &cEventPopup::startDiceTest},
  };
  playEffect(SE::Click);
  // Closing comes after the handler, as closePopup() takes this popup off its parent, which
  // startDiceTest() still needs. The close button has an empty handler just so that its command
  // counts as known.
  if (kCommands.dispatch(this, sender, command)) closePopup();
}

void cEventPopup::roomMove() {
  // Call this before changing the scene, because it records whichever scene is current.
  if (currentSceneId() == SCENE::Room) global().setIsRoomMove(true);
  global().AddPrevScene(currentSceneId());
}

void cEventPopup::followAdvice() {
  if (getPopupType() == eventType::DiceEvent) {
    roomMove();
    return changeScene(SCENE::InventoryDice);
  }
  switch (advice()) {
    case Advice::Cards: roomMove(); return openShop(ShopState::CardPacks);
    // Opens over the current screen, so there is no way back to record as in the other two cases.
    case Advice::Dice: return recommendDice();
    case Advice::LuckyItems: roomMove(); return changeScene(SCENE::LuckyItem);
    case Advice::None: return;
  }
}

void cEventPopup::playComputer() {
  cNet::sharedClass()->SendCS_ASK_OUTROOM();
  global().setMasterPlayerUID(kNoMaster);
  changeScene(SCENE::AiMatch);
}

void cEventPopup::startDiceTest() {
  // The test is hung on the parent, not on this popup, which is removed right after this handler
  // and would take its children along.
  if (Node* screen = getParent()) screen->addChild(cDicePsyTestStartPopup::node(), kDiceTestDepth, kDiceTestStartTag);
}

}  // namespace quenza
