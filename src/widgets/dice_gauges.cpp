// The status list of a kind of dice: its abilities, each with its present and its highest value.
#include "state/inventory.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/ui_layer.h"
#include "widgets/gauge.h"

namespace quenza {
namespace {

constexpr int kSlotCount = 6;
constexpr int kFirstValueTag = 1000;
constexpr int kFirstMaximumTag = 1100;
constexpr int kFirstLabelColorText = 1281;
constexpr float kFullValue = 30;
constexpr float kRatioOfMaximum = 0.0333f;
constexpr auto kUnusedSlotText = "s1731";

// Indexed by ability number, so the order is binding: s1859 stands before s1858 on purpose of the
// index and must not be sorted. A missing entry would still compile and leave an empty name at the
// end.
constexpr std::array<std::string_view, kAbilityCount> kAbilityTexts{
    "s1851", "s1852", "s1853", "s1854", "s1855", "s1856", "s1857", "s1859", "s1858", "s1863", "s2356", "s2388"};

// Relies on the enum keeping every percentage ability between these two.
bool isPercentage(Ability ability) { return ability >= Ability::GoldBonus && ability <= Ability::ExpBonus; }

class StatusSlot {
 public:
  StatusSlot(CCVxUILayer& layer, int index) : layer_(layer), index_(index) {}

  // `keepValue` leaves the hidden bar's progress alone, so that a following fill moves on from the
  // old value and not from 0.
  void clear(bool keepValue) {
    setTexts("", tr(kUnusedSlotText), trColor(kUnusedSlotText));
    if (CCVxSprite* bar = maximumBar()) bar->setIsVisible(false);
    if (CCVxSprite* bar = valueBar()) {
      bar->setIsVisible(false);
      if (!keepValue) bar->aniSetProgressRatio(0);
    }
  }

  void fill(int ability, int value, int maximum) {
    setTexts(formatText(isPercentage(Ability{ability}) ? "%d/%d%%" : "%d/%dp", value, maximum),
             tr(kAbilityTexts[ability]), trColor(formatText("in%d", kFirstLabelColorText + index_)));
    show(maximumBar(), static_cast<float>(maximum) * kRatioOfMaximum);
    // Counts from 1: a value of 1 gives an empty bar and 16 gives 15 / 30, or 0.5.
    show(valueBar(), static_cast<float>(value - 1) / kFullValue);
  }

 private:
  // Controls are numbered from 1 and slots from 0, so slot 0 uses gauge_1.
  std::string name(std::string_view format) const { return formatText(format, index_ + 1); }
  Node* holder() const { return layer_.getControl(name("<layer>gauge_%d")); }
  CCVxSprite* maximumBar() const { return gaugeIn(holder(), "gauge_13bg", kFirstMaximumTag + index_); }
  CCVxSprite* valueBar() const { return gaugeIn(holder(), "gauge_13", kFirstValueTag + index_); }

  void setTexts(std::string_view numbers, std::string_view label, VxColorB labelColor) {
    layer_.setText(name("<text>gageNum_%d"), numbers);
    layer_.setText(name("<text>status_%d"), label);
    layer_.setTextColor(name("<text>status_%d"), labelColor);
  }

  // Without a holder the bar is null too, and UpdateGauge returns early on either.
  void show(CCVxSprite* bar, float ratio) {
    if (bar) bar->setIsVisible(true);
    cUtil::UpdateGauge(holder(), bar, ratio);
  }

  CCVxUILayer& layer_;
  int index_;
};

void showDice(CCVxUILayer& layer, int itemId, int level, bool keep) {
  // Every slot is cleared first, because the dice may fill fewer than the last ones did, and
  // missing data must leave none of the old numbers.
  for (int slot = 0; slot < kSlotCount; ++slot) StatusSlot(layer, slot).clear(keep);
  const auto values = itemCatalogue().GetDiceAbilityInfo(itemId, level);
  const auto maxima = itemCatalogue().GetDiceMaxAbilityInfo(itemId);
  if (!values || !maxima) return;

  for (int ability = 0, slot = 0; ability < kAbilityCount && slot < kSlotCount; ++ability) {
    // Slots advance only for abilities above zero, which closes the gaps: abilities 2 and 5 alone
    // land in slots 0 and 1. Once six slots are full, the rest are not shown.
    if ((*values)[ability] > 0) StatusSlot(layer, slot++).fill(ability, (*values)[ability], (*maxima)[ability]);
  }
}

}  // namespace

// Null dice still go through showDice, with id -1, so that the slots get cleared.
void cUtil::UpdateAbilityDiceGauge(CCVxUILayer* layer, const stQUENZA_ITEM* dice, bool keep) {
  if (layer) showDice(*layer, dice ? dice->itemId : -1, dice ? +dice->level : 0, keep);
}

// No level is taken from this type, so the values are those of level 0.
void cUtil::UpdateAbilityDiceGauge(CCVxUILayer* layer, const _ITEM_INFO* dice, bool keep) {
  if (layer) showDice(*layer, dice ? dice->id : -1, 0, keep);
}

}  // namespace quenza
