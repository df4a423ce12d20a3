// The enhancement popup's list of items, and its orders.
#include "collection/lucky/enhance_popup.h"

#include "collection/lucky/lucky_item_info_scene.h"
#include "collection/screen_parts.h"
#include "rules/skill_records.h"
#include "script/script_system.h"
#include "state/inventory.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

using Order = CLuckyItemEnhancePopup::Order;

constexpr int kListTag = 0;
constexpr float kGap = 16;

bool isByGrade(Order order) { return order == Order::GradeAscending || order == Order::GradeDescending; }

bool isAscending(Order order) { return order == Order::GradeAscending || order == Order::LevelAscending; }

// Empty entries are skipped, since the guide's items may contain null.
cSkillItem* findItem(std::span<const RefPtr<cSkillItem>> items, int64_t uid) {
  const auto found = std::ranges::find_if(items, [uid](auto& item) { return item && item->getSkillItem().uid == uid; });
  return found == items.end() ? nullptr : found->get();
}

}  // namespace

// In the guide a sample hides an owned item with the same uid, unless the sample has no skill
// info. SetLuckyItemList leaves out owned items without info as well, so callers read
// getSkillInfo() of a found item unchecked.
cSkillItem* CLuckyItemEnhancePopup::GetSkillItem(int64_t uid) const {
  cSkillItem* sample = isGuided() ? findItem(m_LuckyItemScene->guideItems(), uid) : nullptr;
  return sample && sample->getSkillInfo() ? sample : findItem(m_VecLuckyItemList, uid);
}

// Replaces all copies with fresh ones, so item pointers taken earlier must not be used afterwards;
// the chosen uids stay meaningful. The closing call sorts the copies and draws them.
void CLuckyItemEnhancePopup::SetLuckyItemList() {
  m_VecLuckyItemList.clear();
  for (const auto& [uid, owned] : inventory().getSkillItemList()) {
    if (owned->getSkillInfo()) AddLuckyItemList(*owned);
  }
  SetLuckyItemOrder(m_SortType);
}

// The copy is built from the record alone, so the new mark is carried over separately.
void CLuckyItemEnhancePopup::AddLuckyItemList(const cSkillItem& owned) {
  m_VecLuckyItemList.emplace_back(create<cSkillItem>(owned.getSkillItem()))->setIsNew(owned.getIsNew());
}

// From LevelDescending, the level button gives LevelAscending; from either grade order it gives
// LevelDescending. Presses during a run are ignored.
void CLuckyItemEnhancePopup::toggleOrder(Order first, Order second) {
  if (!getIsEnhance()) SetLuckyItemOrder(m_SortType == first ? second : first);
}

void CLuckyItemEnhancePopup::SetLuckyItemOrder(Order order) {
  m_SortType = order;
  // Being stable, the sort keeps the earlier order among equals, so sorting by grade and then by
  // level leaves items of one level in grade order. Descending negates the key instead of
  // reversing the list, which keeps ties in place too: levels 3, 1, 3 give keys -3, -1, -3.
  std::ranges::stable_sort(m_VecLuckyItemList, {}, [order](const RefPtr<cSkillItem>& item) {
    const int key = isByGrade(order) ? item->getSkillInfo()->grade : +item->getSkillItem().level;
    return isAscending(order) ? key : -key;
  });
  UpdateSkillItems();
  UpdateLuckyItemOrderUI();
}

void CLuckyItemEnhancePopup::UpdateLuckyItemOrderUI() {
  const bool descending = !isAscending(m_SortType);
  showSortMark(*this, "<_scene>select_ef1", "<_scene>class_arrow", isByGrade(m_SortType), descending);
  showSortMark(*this, "<_scene>select_ef2", "<_scene>level_arrow", !isByGrade(m_SortType), descending);
}

// Throws the strip away and builds it anew. In the guide the samples stand before the owned items,
// provided the script answers 0.
void CLuckyItemEnhancePopup::UpdateSkillItems() {
  getUIRoot()->removeChildByTag(kListTag);
  std::vector<Node*> cells;
  if (isGuided() && scriptSystem().ScriptFunctionCall("GetListUpdate", 1) == 0) {
    for (cSkillItem* sample : m_LuckyItemScene->guideItems()) {
      // The script number is the position among the samples actually shown: with a null between
      // two samples, they get 0 and 1.
      if (sample) cells.push_back(makeListItem(*sample, static_cast<int>(cells.size())));
    }
  }
  for (cSkillItem* item : m_VecLuckyItemList) cells.push_back(makeListItem(*item, cLuckyItemInfoScene::kNoScriptNum));

  const ControlProperty* area = getControlProperty("<layer>itemslot");
  // The cell size is taken from the first cell, so there must be one. The old strip is already
  // gone, so an empty list shows nothing.
  if (!area || cells.empty()) return;
  Node* strip = createListContent(cells, {ScrollType::Horizontal, cells.front()->getContentSize(), kGap});
  getUIRoot()->addChild(
      cClippingScrollLayer::CreateClippingScrollLayer(kListTag, ScrollType::Horizontal, area->layoutRect, strip));
  // Fresh cells carry no role mark, so the current choice is marked again.
  UpdateAllItemInfo();
}

Node* CLuckyItemEnhancePopup::makeListItem(cSkillItem& item, int scriptNum) {
  auto* widget = cLuckyItemInfoScene::withLevel(&item, {this, &CLuckyItemEnhancePopup::OnCommandLuckyItem}, scriptNum);
  widget->SetEquip();
  widget->SetNewItem(item.getIsNew());
  // Cleared on the item drawn here, so the mark doesn't return when the same copies are sorted
  // again.
  item.setIsNew(false);
  return widget;
}

void CLuckyItemEnhancePopup::UpdateAllItemInfo() {
  const auto* list = getUIRoot()->getChildByTag<cClippingScrollLayer>(kListTag);
  if (!list) return;
  for (Node* cell : list->getScrollNode()->getChildren()) {
    using enum EnhanceRole;
    // The cast is unchecked: the strip may hold only widgets from makeListItem, each with its
    // item.
    auto* widget = static_cast<cLuckyItemInfoScene*>(cell);
    const int64_t uid = widget->getItem()->getSkillItem().uid;
    widget->SetEnhanceSelectedType(uid == targetUid_ ? Target : uid == materialUid_ ? Material : None);
  }
}

}  // namespace quenza
