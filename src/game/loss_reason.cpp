/*
 * Explains a defeat by turning both players into an Equipment of plain numbers and returning the
 * first point where the winner's is higher. findLossReason() gathers the numbers, and
 * compareEquipment() runs the comparisons of dice, cards and lucky items in an order that depends
 * on the dice owned. If none finds a lead, the answer is None.
 */
#include "game/loss_reason.h"

#include <algorithm>

#include "rules/skill_manager.h"
#include "state/inventory.h"
#include "state/localize_manager.h"

namespace quenza {
namespace {

int ownedCardLevel(const stCHARINFO& character) {
  const cQuenzaItem* card = inventory().GetItem(character.cardUid);
  return card ? card->cardLevel() : 0;
}

// Worked out from the character's own data and the catalogue, without looking for an owned card.
// The skin's item counts before the card's; with neither known the level is 0.
int shownCardLevel(const stCHARINFO& character) {
  const _ITEM_INFO* item = inventory().GetItemInfo(character.skinItemId);
  if (!item) item = inventory().GetItemInfo(character.cardItemId);
  return item ? itemCatalogue().GetCharacterCardLevel(item->characterRow, character.grade, character.experience) : 0;
}

// A die missing from the list ranks 0, the same as the first one.
int rankAmong(const CatalogueItems& dice, int itemId) {
  const auto found = std::ranges::find(dice, inventory().GetItemInfo(itemId));
  return found == dice.end() ? 0 : static_cast<int>(found - dice.begin());
}

// Neither the first nor the last of the list counts.
bool ownsOtherDice(const CatalogueItems& dice) {
  // The size check also keeps begin() + 1 and end() - 1 valid, which they would not be for an
  // empty list.
  return dice.size() > 2 && std::any_of(dice.begin() + 1, dice.end() - 1, [](const _ITEM_INFO* item) {
           return inventory().GetItemForItemInfoUID(item->id) != nullptr;
         });
}

Equipment equipmentOf(const USERINFO& user, int cardLevel, const CatalogueItems& dice) {
  Equipment equipment{.cardGrade = user.character.grade,
                      .cardLevel = cardLevel,
                      .diceRank = rankAmong(dice, user.character.diceItemId),
                      .diceLevel = user.character.diceLevel};
  if (!isFeatureOn(eLOCALIZE_FUNCID::LuckyItem)) return equipment;
  for (const OWNED_SKILL_INFO& slot : user.luckyItems) {
    const _SKILL_UID_INFO* skill = skillCatalogue().GetSkillUIDInfo(slot.skillId);
    if (!skill) continue;
    // The + 1 lets an item of grade 0 and level 0 still add 1 to each sum, more than an empty
    // slot.
    equipment.luckyGradeSum += skill->grade + 1;
    equipment.luckyLevelSum += std::clamp(int{slot.level}, 0, kMaxSkillLevel) + 1;
    ++equipment.luckyCount;
  }
  return equipment;
}

LossReason compareCards(const Equipment& mine, const Equipment& winners) {
  // A higher level counts only at equal grade: a winner with grade 2, level 9 against my grade 3,
  // level 1 gives None.
  if (winners.cardGrade > mine.cardGrade) return LossReason::CardGrade;
  if (winners.cardGrade == mine.cardGrade && winners.cardLevel > mine.cardLevel) return LossReason::CardLevel;
  return LossReason::None;
}

LossReason compareDice(const Equipment& mine, const Equipment& winners) {
  if (winners.diceRank > mine.diceRank) return LossReason::DiceKind;
  if (winners.diceRank == mine.diceRank && winners.diceLevel > mine.diceLevel) return LossReason::DiceLevel;
  return LossReason::None;
}

LossReason compareLuckyItems(const Equipment& mine, const Equipment& winners) {
  // Each sum is judged by itself: the winner's grades 4 and levels 7 against my 5 and 6 still give
  // LuckyItemLevel.
  if (winners.luckyGradeSum > mine.luckyGradeSum) return LossReason::LuckyItemGrade;
  if (winners.luckyLevelSum > mine.luckyLevelSum) return LossReason::LuckyItemLevel;
  if (winners.luckyCount > mine.luckyCount) return LossReason::LuckyItemCount;
  return LossReason::None;
}

}  // namespace

LossReason compareEquipment(const Equipment& mine, const Equipment& winners, bool ownsOtherDice) {
  std::array comparisons{compareDice, compareCards, compareLuckyItems};
  // Swapped, the order is cards, dice, lucky items.
  if (ownsOtherDice) std::swap(comparisons[0], comparisons[1]);
  for (const auto compare : comparisons) {
    if (const LossReason reason = compare(mine, winners); reason != LossReason::None) return reason;
  }
  return LossReason::None;
}

LossReason findLossReason(const USERINFO& me, const USERINFO& winner) {
  const CatalogueItems dice = inventory().GetItemTypeItemListDisplayOrder(ItemType::Dice);
  return compareEquipment(equipmentOf(me, ownedCardLevel(me.character), dice),
                          equipmentOf(winner, shownCardLevel(winner.character), dice), ownsOtherDice(dice));
}

}  // namespace quenza
