/*
 * Answers what the screens ask about lucky items from the user's record, the inventory and the
 * dictionary, without any state of its own. Stats go through statAt, which needs the item's top
 * level besides the level asked for. The drawing helpers write into the layout that the caller
 * hands in.
 */
#include "collection/lucky/lucky_items.h"

#include "rules/skill_records.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "ui/ui_layer.h"

namespace quenza::lucky {
namespace {

int topLevel(const _SKILL_UID_INFO& info) {
  // The top level is asked of a temporary item that has only its skill id set, so the player need
  // not own one.
  return create<cSkillItem>(OWNED_SKILL_INFO{.skillId = info.uid})->GetMaxEnchant();
}

}  // namespace

std::optional<int> slotOf(int64_t uid) {
  for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot) {
    const OWNED_SKILL_INFO& worn = myUser().luckyItems[slot];
    // An empty slot is passed over before the uids are compared, so its leftover uid can't match.
    if (!worn.empty() && worn.uid == uid) return slot;
  }
  return std::nullopt;
}

bool isSlotOpen(int slot) { return inventory().CheckSkillSlotEnable(slot, myUser().character.grade); }

int statAt(const _SKILL_UID_INFO& info, int level) { return info.valueAt(level, topLevel(info)); }

int topStat(const _SKILL_UID_INFO& info) { return statAt(info, topLevel(info)); }

const _LuckyItemDictionary* describe(CCVxUILayer& layout, const _SKILL_UID_INFO& info, int stat) {
  const _LuckyItemDictionary* entry = global().GetLuckyItemDictionary(info.uid);
  if (!entry) return nullptr;
  layout.setText("<text>itemname", tr(entry->nameId.view()));
  layout.setText("<text>itemstat", trf(entry->statFormatId.view(), stat));
  layout.setText("<text>iteminfo", tr(entry->descriptionId.view()));
  return entry;
}

void playOnce(CCVxUILayer& layout, std::string_view animation, Handler<Node*> onEnd) {
  auto* sprite = CCVxSprite::spriteMultiSceneWithFile(kBoxFile, animation);
  // Without a sprite the handler is still called, with null, so a caller that waits for the end
  // can go on. The stage then keeps what it had.
  if (!sprite) return onEnd(nullptr);
  sprite->playEndTarget(std::move(onEnd));
  sprite->playAnimation();
  layout.setControlChild(kStageLayer, sprite);
}

}  // namespace quenza::lucky
