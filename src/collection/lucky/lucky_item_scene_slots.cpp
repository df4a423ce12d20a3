// The equip slots and the bag of the lucky-item screen.
#include "collection/lucky/lucky_item_scene.h"

#include "collection/guides.h"
#include "collection/lucky/lucky_item_info_scene.h"
#include "collection/screen_parts.h"
#include "rules/lucky_capacity.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/list_content.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kSlotInfoText = "s2426";
constexpr std::array<std::string_view, kEquippedLuckyItemCount> kClosedSlotTexts{"s2714", "s2713", "s2712", "s2711"};
constexpr int kColumns = 5;
constexpr float kGap = 16;
constexpr int kAlertDepth = 2;

// Slots count from 0 in the code and from 1 in the layout, so slot 0 is "<layer>Epuipitem1".
// Placing and finding a widget both go by this name, so its spelling must stay as the layout has
// it.
std::string equipLayer(int slot) { return formatText("<layer>Epuipitem%d", slot + 1); }

}  // namespace

void cLuckyItemScene::UpdateEquipCardInfo() {
  const cQuenzaItem* card = inventory().GetItem(myUser().character.cardUid);
  if (!card) return;
  // The clamp keeps the scene name within the known range. Scenes count from 1, so grade 0 plays
  // "Equip_class_1", while the text below gets the grade itself.
  const int grade = std::clamp(card->grade(), 0, kTopCardGrade);
  m_UILayer->setControlScene("<scene>Equip_Class", formatText("Equip_class_%d", grade + 1));
  m_UILayer->setText("<_text>slotinfo", trf(kSlotInfoText, grade));
}

void cLuckyItemScene::UpdateEquipSkillItem() {
  if (!m_UILayer) return;
  UpdateEquipCardInfo();
  for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot) showEquipSlot(slot);
  // The slots have just been given new widgets, so the selection marks must be set again.
  SetEquipSkillItemSelect(getIsSelectEquipMode());
}

void cLuckyItemScene::showEquipSlot(int slot) {
  const OWNED_SKILL_INFO& worn = myUser().luckyItems[slot];
  cSkillItem* item = inventory().GetSkillItem(worn.uid);
  // A worn record whose item is not in the bag has nothing to draw, so the old widget is removed
  // and none takes its place. An empty record passes this test and gets a widget below.
  if (!worn.empty() && !item) {
    if (auto* stale = cLuckyItemInfoScene::placedIn(*m_UILayer, equipLayer(slot))) stale->removeFromParent();
    return;
  }

  const bool guided = isGuideRunning();
  auto* widget = cLuckyItemInfoScene::withLevel(item, {this, &cLuckyItemScene::OnCommand});
  if (!widget->getSlot()) return;
  widget->getSlot()->setTag(slot);
  // A closed slot shows its lock by number from 1, so slot 2 gets lock 3. During a guide slot 0 is
  // shown without a lock whatever the card's grade.
  widget->SetLock(lucky::isSlotOpen(slot) || (guided && slot == 0) ? cLuckyItemInfoScene::kNoLock : slot + 1);
  if (guided) widget->SetScriptNum(slot);
  widget->placeIn(*m_UILayer, equipLayer(slot));
}

void cLuckyItemScene::SetEquipSkillItemSelect(bool selected) {
  // The layout is tested in the loop condition, so without one the loop does nothing. A closed
  // slot is never marked, even in equip mode.
  for (int slot = 0; m_UILayer && slot < kEquippedLuckyItemCount; ++slot) {
    auto* widget = cLuckyItemInfoScene::placedIn(*m_UILayer, equipLayer(slot));
    if (widget) widget->SetSelect(selected && lucky::isSlotOpen(slot));
  }
}

void cLuckyItemScene::UpdateSkillItemList() {
  // Clearing comes before the check of the layout, so the old list goes even when no new one can
  // be made.
  ClearSkillItemList();
  const auto* area = m_UILayer ? m_UILayer->getControlProperty("<layer>itemslot") : nullptr;
  if (!area) return;

  std::vector<Node*> cells;
  for (const auto& [uid, item] : inventory().getSkillItemList()) {
    auto* widget = cLuckyItemInfoScene::withLevel(item, {this, &cLuckyItemScene::OnCommandLuckyItem});
    widget->SetNewItem(item->getIsNew());
    // The mark is handed to the widget first and then cleared, so an item shows as new in one
    // listing only.
    item->setIsNew(false);
    cells.push_back(widget);
  }
  const int capacity = myUser().luckyItemCapacity;
  // The count is taken before blank cells are added. With 12 items and a capacity of 20 the text
  // is "12/20", then 8 blanks fill the grid to 20 cells, or four rows of five. Items beyond the
  // capacity still get their cells.
  m_UILayer->setText("<text>item_num", formatText("%d/%d", cells.size(), capacity));
  m_UILayer->setControlEnabled("<btn>invenextend", capacity < maxLuckyCapacity(global().limits()));
  // The capacity is the server's word; a wild one must not keep the game making cells.
  const int cellCount = std::min(capacity, maxLuckyCapacity(global().limits()));
  while (std::ssize(cells) < cellCount) cells.push_back(cLuckyItemInfoScene::withLevel(nullptr));
  // The grid takes its cell size from the first cell, so there must be one.
  if (cells.empty()) return;

  Node* grid = createListContent(cells, {.cell = cells.front()->getContentSize(), .spacing = kGap, .lanes = kColumns});
  getRoot()->addChild(
      cClippingScrollLayer::CreateClippingScrollLayer(LuckyChild::List, ScrollType::Vertical, area->layoutRect, grid));
  // This finds the list by its tag, so it can run only after the list has been added.
  UpdateSkillItemState();
}

void cLuckyItemScene::UpdateSkillItemState() {
  const auto* list = getRoot()->getChildByTag<cClippingScrollLayer>(LuckyChild::List);
  if (!list) return;
  for (Node* cell : list->getScrollNode()->getChildren()) {
    // The cast holds because UpdateSkillItemList fills the list with nothing but widgets made by
    // withLevel. Another kind of node in the list would break it.
    auto* widget = static_cast<cLuckyItemInfoScene*>(cell);
    widget->SetEquip();
    widget->SetSelect(getSelectOwnedSkillUID());
  }
}

void cLuckyItemScene::CheckEquipSlotToolTip(int slot) {
  // The bubble explains why a slot is closed, so an open slot gets none.
  if (lucky::isSlotOpen(slot)) return;
  getRoot()->addChild(makeBubble(lucky::kLayoutFile, formatText("Alert%d", slot + 1), tr(kClosedSlotTexts[slot])),
                      kAlertDepth);
}

}  // namespace quenza
