/*
 * Builds the book of lucky items from the global dictionary, joined with the skill catalogue and
 * compared with the inventory. The popup collects the entries, sorts them by grade, writes the
 * owned count and puts one slot per item into a vertical scroll layer. Each slot draws its own
 * icon, description and owned mark once, when it is made, so later changes to the inventory don't
 * show in an open book.
 */
#include "collection/lucky/lucky_item_illustrated_popup.h"

#include "collection/lucky/lucky_items.h"
#include "rules/skill_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "widgets/clipping_scroll_layer.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

constexpr auto kListLayer = "<layer>itembookslot";
constexpr int kListTag = 1;

// Compares skill ids and not the uids of single items, so one copy at any level is enough.
bool isOwned(const _SKILL_UID_INFO* info) {
  return findRecordIf(inventory().getSkillItemList(),
                      [info](const cSkillItem& item) { return item.getSkillItem().skillId == info->uid; });
}

}  // namespace

bool cLuckyItemIllustratedSlot::InitLuckyItemIllustratedSlot(const _SKILL_UID_INFO& info) {
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, "itembook_slot")) return false;
  cUtil::AddSkillIcon(getControl(lucky::kItemLayer), info.uid, kNoTag);
  // If describe finds no entry, the text for how to obtain the item is left as the layout has it.
  if (const auto* entry = lucky::describe(*this, info, info.topValue)) {
    setText("<text>condition", tr(entry->obtainId.view()));
  }
  setControlVisible("<scene>income", isOwned(&info));
  return true;
}

bool cLuckyItemIllustratedPopup::init() {
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, "itembook_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cLuckyItemIllustratedPopup::OnCommand);
  createScrollLayer();
  return true;
}

// The total counts each entry marked for the book, even one the catalogue doesn't know, while only
// known ones become rows. With 40 marked, 38 known and 12 of those owned, the text is 12/40 above
// 38 rows.
void cLuckyItemIllustratedPopup::createScrollLayer() {
  int total = 0;
  std::vector<const _SKILL_UID_INFO*> listed;
  for (const auto& [uid, entry] : global().getLuckItemDictionary()) {
    if (entry.inBook != 1) continue;
    ++total;
    if (const auto* info = skillCatalogue().GetSkillUIDInfo(uid)) listed.push_back(info);
  }
  // Items of equal grade keep the order of the dictionary.
  std::ranges::stable_sort(listed, [](const auto* left, const auto* right) { return left->grade > right->grade; });
  setText("<text>itemnum", formatText("%d/%d", std::ranges::count_if(listed, isOwned), total));

  std::vector<Node*> rows;
  Size rowSize;
  for (const _SKILL_UID_INFO* info : listed) {
    auto* row = cLuckyItemIllustratedSlot::node(*info);
    // All rows use the same layout, so the size of whichever was made last serves for every cell.
    if (row) rowSize = row->getLayoutBounds().size;
    rows.push_back(row);
  }
  const Rect view{{}, getControlSize(kListLayer)};
  Node* content = createListContent(rows, {.cell = rowSize});
  setControlChild(kListLayer,
                  cClippingScrollLayer::CreateClippingScrollLayer(kListTag, ScrollType::Vertical, view, content),
                  kListTag);
}

// Takes no sender, as every command of this layout just closes the book.
void cLuckyItemIllustratedPopup::OnCommand() {
  playEffect(SE::Click);
  close();
}

}  // namespace quenza
