/*
 * Turns entries of the random-box table into prizes that a popup can name and draw, and picks the
 * contents shown in the boxes that were not chosen. Everything goes through BoxPrize::resolve,
 * which yields the empty prize, with id -1, for whatever the catalogues lack, so callers need no
 * error path.
 */
#include "social/gift_boxes/box_prize.h"

#include <vector>

#include "engine/node.h"
#include "rules/random_value.h"
#include "rules/skill_manager.h"
#include "social/mail/mail_texts.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

// Places in the table of random boxes.
constexpr int kNormalContents = 0;
constexpr int kSpecialContents = 1;

// The coin toss matters just when an entry has both an item and a skill. With item 5 and skill 0,
// a 1 gives 5 > 0 and a 0 gives 0 <= 0, so both choose the item.
BoxPrize prizeOf(const _RANDOM_BOX_INFO& content) {
  const bool asItem = GetRandomValue(0, 1) == 1 ? content.itemInfoId > 0 : content.skillStoreId <= 0;
  return BoxPrize::resolve(asItem ? content.itemInfoId : content.skillStoreId, asItem);
}

}  // namespace

const _ITEM_INFO* boxOnSale(eFreeRandomBox type) {
  return inventory().GetItemInfo(isNormalBox(type) ? item_id::kNormalGiftBox : item_id::kSpecialGiftBox);
}

BoxPrize BoxPrize::resolve(int id, bool isItem) {
  if (isItem) {
    const _ITEM_INFO* item = inventory().GetItemInfo(id);
    return item ? BoxPrize{id, true, tr(item->nameId.view())} : BoxPrize{};
  }
  // A skill comes in by its store entry but is kept by its skillUid. The id of a resolved skill
  // prize must therefore not be passed to resolve again.
  const _SKILL_STORE_INFO* entry = skillCatalogue().GetSkillStoreInfo(id);
  if (!entry || !skillCatalogue().GetSkillUIDInfo(entry->skillUid)) return {};
  return {entry->skillUid, false, luckyItemName(entry->skillUid)};
}

void BoxPrize::addIconTo(Node* holder) const {
  if (!isItem && id > 0) cUtil::AddSkillIcon(holder, id, kNoTag);
  const _ITEM_INFO* item = isItem ? inventory().GetItemInfo(id) : nullptr;
  if (item) cUtil::AddItemIcon(holder, item->iconScene.view(), kNoTag, true);
}

std::array<BoxPrize, 2> drawDecoys(eFreeRandomBox type, int wonId, bool wonItem) {
  std::vector<_RANDOM_BOX_INFO> others;
  for (const _RANDOM_BOX_INFO& content :
       itemCatalogue().randomBox(isNormalBox(type) ? kNormalContents : kSpecialContents)) {
    // Compares table ids, so wonId has to be the id as the server sent it, not the one in a
    // resolved prize.
    if ((wonItem ? content.itemInfoId : content.skillStoreId) != wonId) others.push_back(content);
  }
  std::array<BoxPrize, 2> decoys;
  for (BoxPrize& decoy : decoys) {
    if (others.empty()) break;
    const auto drawn = others.begin() + GetRandomValue(0, static_cast<int>(others.size()) - 1);
    decoy = prizeOf(*drawn);
    // Taking the drawn entry out keeps the second decoy from being the same entry.
    others.erase(drawn);
  }
  return decoys;
}

}  // namespace quenza
