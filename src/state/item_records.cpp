/*
 * Answers questions about an owned item by looking up the catalogue row from the id in its record
 * on each call, so this code never holds a pointer to a row.
 */
#include "state/item_records.h"

#include "rules/skill_manager.h"
#include "state/inventory.h"
#include "state/localize_manager.h"

namespace quenza {
namespace {

constexpr int kUsualMaxEnchant = 5;

}  // namespace

const _ITEM_INFO* cQuenzaItem::getItemInfo() const { return itemCatalogue().GetItemInfo(m_HaveItem.itemId); }

int cQuenzaItem::characterRow() const {
  const _ITEM_INFO* info = getItemInfo();
  return info ? info->characterRow : 0;
}

int cQuenzaItem::cardLevel() const {
  return itemCatalogue().GetCharacterCardLevel(characterRow(), grade(), m_HaveItem.experience);
}

CardProgress cQuenzaItem::progress() const { return {m_HaveItem.itemId, m_HaveItem.grade, m_HaveItem.experience}; }

const _SKILL_UID_INFO* cSkillItem::getSkillInfo() const {
  return skillCatalogue().GetSkillUIDInfo(m_SkillItem.skillId);
}

// Without a catalogue row, or while the feature is off, the limit is 5, whatever the row says.
int cSkillItem::GetMaxEnchant() const {
  const _SKILL_UID_INFO* info = getSkillInfo();
  return info && isFeatureOn(eLOCALIZE_FUNCID::LuckyItemEnchant67) ? info->maxLevel : kUsualMaxEnchant;
}

}  // namespace quenza
