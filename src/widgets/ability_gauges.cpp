// The twelve ability gauges of a card layout, and the arrows that compare two cards.
#include "protocol/user_info.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/ui_layer.h"
#include "widgets/gauge.h"

namespace quenza {
namespace {

constexpr auto kFirstAbilityText = "s1531";
constexpr auto kTopGradeAbilityText = "s2388";
constexpr auto kPlainNumberText = "in1134";
constexpr auto kTopGradeBackground = "<scene>SclassBG";
constexpr auto kWithDiceBar = "gauge_9";
constexpr VxColorB kBetterColor{255, 90, 231, 255};
constexpr VxColorB kWorseColor{13, 193, 214, 255};
constexpr int kHighValue = 50;
constexpr float kFullValue = 100;
constexpr int kBehindCardBar = -1;

// The three bars are children of one gauge holder and are told apart by these tags, so one can be
// hidden while another shows.
enum class BarTag { Low = 0, High = 1, WithDice = 2 };

struct BarStyle {
  std::string_view low;
  std::string_view high;
  // The value at which the bar is empty. It is taken off before dividing by kFullValue: 41 fills
  // 0.41 of a panel bar but 0.40 of a card-back bar.
  int emptyValue;
};
constexpr BarStyle kPanelBars{"gauge_3", "gauge_4", 0};
constexpr BarStyle kCardBackBars{"gauge_1", "gauge_2", 1};

// Abilities count from 0 and the layout's names from 1, so ability 0 belongs to "<text>gageNum_1".
std::string slotName(std::string_view format, int ability) { return formatText(format, ability + 1); }

// The top grade has an ability of its own, which takes the first gauge.
AbilityValues shownAtGrade(std::optional<AbilityValues> abilities, int grade) {
  // Missing abilities become zeros, which the gauges show as blank. At the top grade the last
  // value is copied over the first and also stays in its own place.
  AbilityValues values = abilities.value_or(AbilityValues{});
  if (grade == kTopCardGrade) values.front() = values.back();
  return values;
}

std::optional<AbilityValues> cardAbilities(int itemId, int grade, int experience) {
  const _ITEM_INFO* card = itemCatalogue().GetItemInfo(itemId);
  // An item that the catalogue does not know gives no abilities instead of failing.
  return card ? itemCatalogue().GetCharacterTypeAbilityInfo(card->characterRow, grade, experience) : std::nullopt;
}

AbilityValues shownAbilities(const CardProgress& card) {
  return shownAtGrade(cardAbilities(card.itemInfoId, card.grade, card.exp), card.grade);
}

CardProgress progressOf(const stQUENZA_ITEM& card) { return {card.itemId, card.grade, card.experience}; }

void hideBar(Node& holder, BarTag tag, bool rewind) {
  auto* bar = holder.getChildByTag<CCVxSprite>(tag);
  if (!bar) return;
  bar->setIsVisible(false);
  // Ends whatever action is still running on the bar, so it does not go on while hidden. Without
  // rewind the bar keeps the ratio it had.
  bar->stopAllActions();
  if (rewind) bar->aniSetProgressRatio(0);
}

void showCardValue(CCVxUILayer& layer, int ability, int value, const BarStyle& style) {
  layer.setText(slotName("<text>gageNum_%d", ability), value > 0 ? std::to_string(value) : "");
  Node* holder = layer.getControl(slotName("<layer>gage_%d", ability));
  if (!holder) return;
  // Both bars are hidden before one is chosen. Otherwise a value that rises from 45 to 55 on a
  // reused layer would leave the low bar beside the high one.
  hideBar(*holder, BarTag::Low, value <= 0);
  hideBar(*holder, BarTag::High, value <= 0);
  if (value <= 0) return;

  const bool high = value >= kHighValue;
  // On a panel, 62 uses the high bar at 0.62 and 49 the low bar at 0.49; exactly 50 already counts
  // as high.
  showGauge(holder, high ? style.high : style.low, static_cast<float>(value - style.emptyValue) / kFullValue,
            high ? BarTag::High : BarTag::Low);
}

// The bar of the total lies behind the card's own, so that only the dice's share shows.
void showDiceValue(CCVxUILayer& layer, int ability, int diceValue, int total) {
  layer.setText(slotName("<text>diceNum_%d", ability), diceValue > 0 ? formatText("+%d", diceValue) : "");
  Node* holder = layer.getControl(slotName("<layer>gage_%d", ability));
  if (!holder) return;
  if (total <= 0) return hideBar(*holder, BarTag::WithDice, true);
  // With 40 from the card and 15 from the dice, this bar reaches 0.55 and the card's own 0.40, so
  // 0.15 sticks out. Without a dice value both have the same length and this one is covered.
  showGauge(holder, kWithDiceBar, static_cast<float>(total) / kFullValue, BarTag::WithDice, kBehindCardBar);
}

void showCard(CCVxUILayer& layer, const AbilityValues& values, const BarStyle& style = kPanelBars) {
  for (int ability = 0; ability < kAbilityCount; ++ability) {
    showCardValue(layer, ability, values[ability], style);
  }
}

void showNoDice(CCVxUILayer& layer) {
  // A total of 0 hides the combined bar and clears the number, so nothing is left from dice shown
  // earlier.
  for (int ability = 0; ability < kAbilityCount; ++ability) showDiceValue(layer, ability, 0, 0);
}

// Labels the first gauge to match shownAtGrade, which puts another ability there at the top grade.
void showGradeLabel(CCVxUILayer& layer, int grade) {
  const auto* label = grade == kTopCardGrade ? kTopGradeAbilityText : kFirstAbilityText;
  layer.setText("<text>gageInfoText_1", tr(label));
  layer.setTextColor("<text>gageInfoText_1", trColor(label));
  layer.setControlVisible(kTopGradeBackground, grade == kTopCardGrade);
}

void showCardWithDice(CCVxUILayer& layer, const CardProgress& card, int diceItemId, int diceLevel) {
  const AbilityValues values = shownAbilities(card);
  showCard(layer, values);
  showGradeLabel(layer, card.grade);

  const auto dice = itemCatalogue().GetDiceAbilityInfo(diceItemId, diceLevel);
  if (!dice) return showNoDice(layer);
  // The dice get the same swap as the card; otherwise the first gauge of a top-grade card would
  // add up two different abilities.
  const AbilityValues added = shownAtGrade(dice, card.grade);
  for (int ability = 0; ability < kAbilityCount; ++ability) {
    showDiceValue(layer, ability, added[ability], values[ability] + added[ability]);
  }
}

void showChange(CCVxUILayer& layer, int ability, int change) {
  const std::string arrow = slotName("<scene>statarrow%d", ability);
  const std::string number = slotName("<text>gageNum_%d", ability);
  layer.setControlVisible(arrow, change != 0);
  // The colour is put back as well, since the layer may still carry that of an earlier comparison.
  if (change == 0) return layer.setTextColor(number, trColor(kPlainNumberText));
  layer.setControlScene(arrow, change > 0 ? "statarrow" : "statdown", true);
  layer.setTextColor(number, change > 0 ? kBetterColor : kWorseColor);
}

}  // namespace

void cUtil::UpdateAbilityGauge(CCVxUILayer* layer) {
  if (!layer) return;
  showCard(*layer, {});
  showNoDice(*layer);
}

void cUtil::UpdateAbilityGauge(CCVxUILayer* layer, const _ITEM_INFO* card, int grade) {
  if (!layer || !card) return;
  // There is no owned card here, so the experience is the catalogue's maximum for this grade.
  const int topExperience = itemCatalogue().GetCharacterTypeMaxLevelExp(grade, card->characterRow);
  showCard(*layer, shownAbilities({card->id, grade, topExperience}));
}

void cUtil::UpdateAbilityGauge(CCVxUILayer* layer, const _FIRST_CREATE_CARD_INFO* card) {
  // Starts from experience 0. An unknown card gives zeros, which blank the gauges.
  if (layer && card) showCard(*layer, cardAbilities(card->itemInfoId, card->grade, 0).value_or(AbilityValues{}));
}

void cUtil::UpdateAbilityGauge(CCVxUILayer* layer, const stCHARINFO* card, int diceItemId, int diceLevel) {
  if (layer && card) showCardWithDice(*layer, {card->cardItemId, card->grade, card->experience}, diceItemId, diceLevel);
}

void cUtil::UpdateAbilityGauge(CCVxUILayer* layer, const stQUENZA_ITEM* card, const stQUENZA_ITEM* dice) {
  if (layer && card) showCardWithDice(*layer, progressOf(*card), dice ? dice->itemId : -1, dice ? +dice->level : 0);
}

void cUtil::UpdateAbilityGaugeForCardBack(CCVxUILayer* layer, const stQUENZA_ITEM* card) {
  if (!layer || !card) return;
  // The card back gets no dice values and no grade label, so the top-grade background is switched
  // here instead of in showGradeLabel.
  showCard(*layer, shownAbilities(progressOf(*card)), kCardBackBars);
  layer->setControlVisible(kTopGradeBackground, card->grade == kTopCardGrade);
}

// The dice add the same to both cards, so they do not change which is better.
void cUtil::UpdateCompareAbility(CCVxUILayer* layer, const stQUENZA_ITEM* before, const stQUENZA_ITEM* after,
                                 const stQUENZA_ITEM* /*dice*/) {
  if (!layer || !before || !after) return;
  const AbilityValues from = shownAbilities(progressOf(*before));
  const AbilityValues to = shownAbilities(progressOf(*after));
  for (int ability = 0; ability < kAbilityCount; ++ability) {
    // An ability that the new card lacks counts as unchanged: 30 to 0 gives 0 and no arrow, while
    // 30 to 45 gives 15 and 45 to 30 gives -15.
    showChange(*layer, ability, to[ability] > 0 ? to[ability] - from[ability] : 0);
  }

  // When just one card has the top grade, the first gauge stands for a different ability on each,
  // so the difference means nothing.
  const bool firstAbilitiesDiffer = (before->grade == kTopCardGrade) != (after->grade == kTopCardGrade);
  if (!firstAbilitiesDiffer) return;
  // Must follow the loop, which may have set an arrow and a colour for this gauge. The texts below
  // replace its numbers, so filling the gauges of the same layer afterwards would overwrite the
  // "-".
  showChange(*layer, 0, 0);
  layer->setText("<text>gageNum_1", "-");
  layer->setText("<text>diceNum_1", "");
}

}  // namespace quenza
