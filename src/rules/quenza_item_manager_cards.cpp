/*
 * Works out the level, abilities and enchanting of character cards from their row, grade and
 * experience. A card is found by grade and 1-based row, it names a table of experience thresholds,
 * and the level found there drives the abilities. Enchanting starts from items instead:
 * characterRowOf turns an item id into a row, and the gain is capped at the experience of the
 * card's top level. Missing data passes through the chain as null, an empty span or -1, so the
 * early steps need no checks of their own.
 */
#include "rules/quenza_item_manager.h"
#include "rules/table_file.h"

namespace quenza {
namespace {

constexpr int kSameCharacterRate = 0;

// Interpolates in a straight line and cuts the fraction off: from 10 to 20 over 4 levels, level 3
// gives 10 + 6 = 16. The top level is tested first, which returns `high` without rounding and
// keeps a card with a single level away from a division by zero. A pair that falls gives 0.
int abilityAtLevel(int low, int high, int level, int maxLevel) {
  if (high < low) return 0;
  if (level == maxLevel) return high;
  if (level <= 1) return low;
  const float step = static_cast<float>(high - low) / static_cast<float>(maxLevel - 1);
  return low + static_cast<int>(step * static_cast<float>(level - 1));
}

// The pointer to member lets the getters below share one answer for a missing card.
int numberOf(const _CARD_ABILITY_INFO* card, int32_t _CARD_ABILITY_INFO::*field) { return card ? card->*field : -1; }

std::string_view textOf(const _CARD_ABILITY_INFO* card, FixedText<16> _CARD_ABILITY_INFO::*field) {
  return card ? (card->*field).view() : std::string_view();
}

}  // namespace

const _CARD_ABILITY_INFO* QuenzaItemManager::cardInfo(int row, int grade) const {
  const auto* cards = rowAt(cards_, grade);
  // Widening before the subtraction keeps even the lowest int from overflowing.
  return cards ? rowAt(*cards, int64_t{row} - 1) : nullptr;
}

std::span<const int32_t> QuenzaItemManager::expTable(int row, int grade) const {
  const auto* card = cardInfo(row, grade);
  return card ? findRows(expTables_, card->expTable) : std::span<const int32_t>();
}

int QuenzaItemManager::GetCharacterCardLevel(int row, int grade, int exp) const {
  const auto thresholds = expTable(row, grade);
  const int maxLevel = GetCharacterTypeMaxLevel(grade, row);
  // There has to be one threshold per level. Loading compares only the last card of a grade with
  // its table, so a card that disagrees is caught here. An unknown card has no thresholds and ends
  // here as well.
  if (thresholds.empty() || std::ssize(thresholds) != maxLevel) return -1;
  return levelAt(thresholds, exp);
}

int QuenzaItemManager::GetCharacterCardLevelToExp(int row, int grade, int level) const {
  return valueAt(expTable(row, grade), int64_t{level} - 1);
}

// With thresholds 0, 100 and 250, an experience of 120 is level 2, with 20 gained inside it and
// 250 as the next threshold. Both outputs stay untouched when the level is below 1.
int QuenzaItemManager::GetCharacterCardLevelToExp(int row, int grade, int exp, int& inLevel, int& nextThreshold) const {
  const int level = GetCharacterCardLevel(row, grade, exp);
  if (level < 1) return level;
  const auto thresholds = expTable(row, grade);
  inLevel = exp - thresholds[level - 1];
  nextThreshold = level < std::ssize(thresholds) ? thresholds[level] : 0;
  return level;
}

std::optional<AbilityValues> QuenzaItemManager::GetCharacterTypeAbilityInfo(int row, int grade, int exp) const {
  const int level = GetCharacterCardLevel(row, grade, exp);
  if (level < 0) return std::nullopt;
  // The card exists here, since a level that is not negative needs its thresholds, and these are
  // reached through the card.
  const auto& card = *cardInfo(row, grade);
  AbilityValues values{};
  for (int i = 0; i < kAbilityCount; ++i) {
    values[i] = abilityAtLevel(card.atFirstLevel[i], card.atMaxLevel[i], level, card.maxLevel);
  }
  return values;
}

int QuenzaItemManager::GetCharacterTypePropertyInfo(int row, int grade) const {
  return numberOf(cardInfo(row, grade), &_CARD_ABILITY_INFO::propertyKind);
}

std::string_view QuenzaItemManager::GetCardBackSprite(int row, int grade) const {
  return textOf(cardInfo(row, grade), &_CARD_ABILITY_INFO::backSprite);
}

std::string_view QuenzaItemManager::GetCardHologramFront(int row, int grade) const {
  return textOf(cardInfo(row, grade), &_CARD_ABILITY_INFO::hologramFront);
}

std::string_view QuenzaItemManager::GetCardHologramBack(int row, int grade) const {
  return textOf(cardInfo(row, grade), &_CARD_ABILITY_INFO::hologramBack);
}

int QuenzaItemManager::GetCharacterTypeMaxLevel(int grade, int row) const {
  return numberOf(cardInfo(row, grade), &_CARD_ABILITY_INFO::maxLevel);
}

int QuenzaItemManager::GetCharacterTypeMaxLevelExp(int grade, int row) const {
  // The arguments change places: this method takes the grade first, the one it calls takes the row
  // first.
  return GetCharacterCardLevelToExp(row, grade, GetCharacterTypeMaxLevel(grade, row));
}

int QuenzaItemManager::GetCorrectAbility(Ability ability, int value) const {
  const double* factor = rowAt(abilityCorrect_.factor, static_cast<int>(ability));
  // The fraction is cut off: a value of 20 with a factor of 0.5 gives 100.
  return factor ? static_cast<int>(value * *factor * 10.0) : 0;
}

int QuenzaItemManager::GetCharacterEnchatDifferentCharacterLimitLevel(int grade, int row) const {
  return numberOf(cardInfo(row, grade), &_CARD_ABILITY_INFO::otherCharacterLimitLevel);
}

int QuenzaItemManager::GetCharacterEnchatDifferentCharacterProbabilityTableIndex(int grade, int row) const {
  return numberOf(cardInfo(row, grade), &_CARD_ABILITY_INFO::otherCharacterRateType);
}

// -1 for an item that is no character card.
int QuenzaItemManager::characterRowOf(const CardProgress& card) const {
  // The type check also proves that the item exists, so its pointer can be used without another
  // test.
  return isItemOfType(card.itemInfoId, ItemType::CharacterCard) ? GetItemInfo(card.itemInfoId)->characterRow : -1;
}

int QuenzaItemManager::GetCharacterCardEnchantExp(const CardProgress& card, const CardProgress& material,
                                                  int rateType) const {
  const int cap = GetCharacterTypeMaxLevelExp(card.grade, characterRowOf(card));
  // These look-ups come before the ratio is read because they test `rateType`, which then indexes
  // the ratios directly.
  const auto* baseExps = rowAt(enchantBaseExp_, rateType);
  const auto* baseExp = baseExps ? rowAt(*baseExps, material.grade) : nullptr;
  if (cap == -1 || baseExp == nullptr || characterRowOf(material) == -1) return -1;

  const auto ratio = static_cast<float>(enchantExpPerMille_[rateType][material.grade]) / 1000.0;
  // Material with 500 experience and a base of 100 at a ratio of 1500 gives 600 * 1.5 = 900. If
  // the card has 300 of at most 1000, the next line leaves 700 of it.
  const auto gain = static_cast<int64_t>(static_cast<float>(int64_t{material.exp} + *baseExp) * ratio);
  return static_cast<int>(std::min(gain, int64_t{cap} - card.exp));
}

int64_t QuenzaItemManager::GetCharacterCardEnchantPrice(int grade, int exp) const {
  const auto* price = rowAt(enchantPrices_, grade);
  // The price is per point of experience. The product is made in 64 bits, as 3000 points at
  // 1000000 already exceed an int.
  return price ? int64_t{exp} * *price : -1;
}

int QuenzaItemManager::enchantExpGain(CardProgress card, int maxLevel, std::span<const CardProgress> materials) const {
  const int row = characterRowOf(card);
  // A card without experience counts as level 1 without a look at the thresholds.
  const int level = card.exp == 0 ? 1 : GetCharacterCardLevel(row, card.grade, card.exp);
  if (level >= maxLevel) return 0;

  const int expBefore = card.exp;
  for (const auto& material : materials) {
    const int materialRow = characterRowOf(material);
    // The rate for another character is named by the material's card, not by the card that is
    // enchanted. Material that is no card gets -1 here, which the next call refuses.
    const int rateType = materialRow == row
                             ? kSameCharacterRate
                             : GetCharacterEnchatDifferentCharacterProbabilityTableIndex(material.grade, materialRow);
    const int gain = GetCharacterCardEnchantExp(card, material, rateType);
    if (gain == -1) return 0;
    if (gain == 0) break;
    // `card` is a copy, so the caller's card does not change, while the next material sees less
    // room. At 900 of 1000, two materials worth 80 each add 80 and then 20.
    card.exp += gain;
  }
  return card.exp - expBefore;
}

bool QuenzaItemManager::isAtEnchantLimit(const CardProgress& card) const {
  const int row = characterRowOf(card);
  const auto* info = cardInfo(row, card.grade);
  return info != nullptr && GetCharacterCardLevel(row, card.grade, card.exp) == info->otherCharacterLimitLevel;
}

}  // namespace quenza
