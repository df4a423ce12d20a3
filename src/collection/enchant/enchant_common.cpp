/*
 * Works out how much of its current level a card has filled: 30 gained and 70 missing give 0.3,
 * and nothing missing gives 1.
 */
#include "collection/enchant/enchant_common.h"

#include "state/inventory.h"

namespace quenza {

float levelProgress(const cQuenzaItem& card) {
  const int exp = card.progress().exp;
  int gained = 0;
  int nextLevelAt = 0;
  itemCatalogue().GetCharacterCardLevelToExp(card.characterRow(), card.grade(), exp, gained, nextLevelAt);
  const int missing = nextLevelAt - exp;
  return missing > 0 ? static_cast<float>(gained) / static_cast<float>(gained + missing) : 1;
}

}  // namespace quenza
