/*
 * Answers which cards may be composed, at what points and price, and with what chances for each
 * grade. Mix points select a row of rates or a blend of two neighbouring rows. The skin mix holds
 * running sums over its rows, made at loading, so whether a character has a grade is read from the
 * difference to the row before.
 */
#include <numeric>

#include "rules/quenza_item_manager.h"
#include "rules/table_file.h"

namespace quenza {
namespace {

// A grade whose table entry is 0 counts as not set and gives -1, so callers have one value to test
// for.
int setValueAt(const ByCardGrade& values, int grade) {
  const int value = valueAt(values, grade);
  return value == 0 ? -1 : value;
}

// Halfway between rows at 100 and 200 points, rates of 1000 and 3000 give 2000. Each grade is cut
// to a whole number by itself. The two rows must differ in points, or the share divides by zero.
_CREATE_CARD_RATE interpolate(const _CREATE_CARD_RATE& below, const _CREATE_CARD_RATE& above, int mixPoints) {
  const float share =
      static_cast<float>(mixPoints - below.mixPoints) / static_cast<float>(above.mixPoints - below.mixPoints);
  _CREATE_CARD_RATE between{mixPoints, {}};
  for (int grade = 0; grade < kCardGradeCount; ++grade) {
    const auto low = static_cast<float>(below.rate[grade]);
    between.rate[grade] = static_cast<int>(share * (static_cast<float>(above.rate[grade]) - low) + low);
  }
  return between;
}

// Returns the iterator rather than the row because GetCardSkinMixCheck also needs the neighbour
// before it.
auto findCharacter(const std::vector<_CHARACTER_SKIN_RATE>& rates, int row) {
  return std::find_if(rates.begin(), rates.end(), [row](const auto& rate) { return rate.characterRow == row; });
}

}  // namespace

int _CREATE_CARD_RATE::total() const { return std::accumulate(rate.begin(), rate.end(), 0); }

bool QuenzaItemManager::CanUseMixCharacterMaterial(int grade, int row, bool lucky) const {
  const auto* card = cardInfo(row, grade);
  if (card == nullptr) return false;
  switch (card->mixRule) {
    case MixMaterialRule::LuckyOnly: return lucky;
    case MixMaterialRule::PlainOnly: return !lucky;
    case MixMaterialRule::Never: return false;
    // Cards with another rule serve both kinds of mix.
    default: return true;
  }
}

int QuenzaItemManager::GetCardGradeMixPoint(int grade) const { return setValueAt(mixPoints_, grade); }

int QuenzaItemManager::GetCardGradeMixLuckyPrice(int grade) const { return setValueAt(luckyMixPrices_, grade); }

std::optional<_CREATE_CARD_RATE> QuenzaItemManager::GetCharacterCardMixRate(bool lucky, int mixPoints) const {
  if (lucky) return std::nullopt;
  // The binary search needs the rows in ascending order of points. With rows at 100 and 200, 80
  // points find nothing, 150 are blended, and 250 take the row of 200 as it stands.
  const auto above = std::upper_bound(mixRates_.begin(), mixRates_.end(), mixPoints,
                                      [](int points, const auto& row) { return points < row.mixPoints; });
  if (above == mixRates_.begin()) return std::nullopt;
  const auto& below = *std::prev(above);
  return above == mixRates_.end() || below.mixPoints == mixPoints ? below : interpolate(below, *above, mixPoints);
}

int QuenzaItemManager::GetCardSkinMixCreateType(int row) const {
  const auto found = findCharacter(skinMix_, row);
  return found == skinMix_.end() ? 0 : found->createType;
}

// The weights are running sums, so a character has a grade where its sum differs from the one before.
bool QuenzaItemManager::GetCardSkinMixCheck(int row, int grade) const {
  const auto found = findCharacter(skinMix_, row);
  if (found == skinMix_.end() || grade < 0 || grade >= kCardGradeCount) return false;
  // A sum of 300 after 300 means no share in this grade, 450 after 300 means a share of 150. The
  // first row is compared with 0.
  return found->weight[grade] != (found == skinMix_.begin() ? 0 : std::prev(found)->weight[grade]);
}

const _CARD_PROBABILITY_RATE* QuenzaItemManager::packGrades(CardPackKind kind) const {
  const auto found =
      std::find_if(packGrades_.begin(), packGrades_.end(), [kind](const auto& row) { return row.key == kind; });
  // The pointer leads into packGrades_, whose weights are running sums over the grades.
  return found == packGrades_.end() ? nullptr : &*found;
}

std::span<const _CHARACTER_SKIN_RATE> QuenzaItemManager::packCharacters(CardPackKind kind) const {
  return findRows(packCharacters_, static_cast<int>(kind));
}

}  // namespace quenza
