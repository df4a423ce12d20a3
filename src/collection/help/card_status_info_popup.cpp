/*
 * Builds the help page on character cards from the catalogue: explaining sections first, then a
 * row per character with its face, ability gauge and texts. showCharacters splits the characters
 * by whether they can reach the top grade, and each group gets rows at a grade of its own. The
 * catalogue's mix data decides both the grades and which sections appear. The finished list goes
 * to showPage, which does the layout.
 */
#include "collection/help/card_status_info_popup.h"

#include <algorithm>

#include "collection/cards/card_info_scene.h"
#include "collection/screen_parts.h"
#include "state/inventory.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr auto kTopGradeAbilityText = "s2388";
constexpr int kDescriptionIdBase = 1036;
constexpr int kTitleIdBase = 999;
constexpr int kGradeA = 2;
constexpr int kGradeAPlus = 3;

bool comparecard(const _ITEM_INFO* left, const _ITEM_INFO* right) { return left->displayOrder < right->displayOrder; }

// The characters that packs give as well as composing, in the order of the page.
CatalogueItems ordinaryCharacters() {
  CatalogueItems cards = inventory().GetItemTypeItemList(ItemType::CharacterCard);
  // Any create type other than 0 takes a character off the page, not just the compose-only one.
  std::erase_if(cards, [](auto* card) { return itemCatalogue().GetCardSkinMixCreateType(card->characterRow) != 0; });
  // Sorting through reverse iterators turns the ascending comparison into a descending result:
  // display orders 1, 3, 2 come out as 3, 2, 1.
  std::sort(cards.rbegin(), cards.rend(), comparecard);
  return cards;
}

bool reaches(const _ITEM_INFO* card, int grade) {
  return itemCatalogue().GetCardSkinMixCheck(card->characterRow, grade);
}

CCVxUILayerEx* makeRow(const _ITEM_INFO& card, int grade) {
  auto* row = cCardStatusInfo::node();
  row->InitInfo(card, grade);
  return row;
}

}  // namespace

void cCardStatusInfo::InitInfo(const _ITEM_INFO& card, int grade) {
  // If the layout does not load, the row stays empty, but makeRow still returns it and it joins
  // the page.
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "character_i_card")) return;
  auto* face = cCardInfoScene::node();
  face->InitCardInfo(&card, grade, true);
  face->placeIn(*this, "<layer>card");

  cUtil::UpdateAbilityGauge(this, &card, grade);
  // The text ids are the character's row plus a fixed base: row 4 reads its description from c1040
  // and its title from ct1003.
  setText("<text>InfoText", tr(formatText("c%d", card.characterRow + kDescriptionIdBase)));
  setText("<text>InfoTitle", tr(formatText("ct%d", card.characterRow + kTitleIdBase)));
  setControlVisible("<scene>SclassBG", grade == kTopCardGrade);
  if (grade != kTopCardGrade) return;
  setColoredText(*this, "<text>gageInfoText_1", tr(kTopGradeAbilityText), kTopGradeAbilityText);
}

void cCardStatusInfoPopup::InitCardStatusInfo(HelpTab tab) {
  markTab(tab);
  if (tab == HelpTab::First) return showCharacters();
  showPage({section("character_i_dice")});
}

void cCardStatusInfoPopup::showCharacters() {
  CatalogueItems others = ordinaryCharacters();
  CatalogueItems best;
  const auto reachesTop = [](auto* card) { return reaches(card, kTopCardGrade); };
  // The top group is copied out before the erase below removes it. Both steps keep the display
  // order.
  std::ranges::copy_if(others, std::back_inserter(best), reachesTop);
  std::erase_if(others, reachesTop);
  // Looks at what is left after the erase, so a character that goes on to the top grade does not
  // bring up this section.
  const bool anyEndsAtAPlus = std::ranges::any_of(others, [](auto* card) { return reaches(card, kGradeAPlus); });

  std::vector<CCVxUILayerEx*> page{
      section("character_i_info"),
      best.empty() ? nullptr : section("character_i_info_2"),
      anyEndsAtAPlus ? section("character_i_info_1") : nullptr,
      CheckMixCard() ? section("character_i_info_3") : nullptr,
      section("character_i_info_4"),
  };
  for (const _ITEM_INFO* card : best) page.push_back(makeRow(*card, kTopCardGrade));
  for (const _ITEM_INFO* card : others) {
    // A character that cannot reach this grade gets no row at all.
    if (reaches(card, kGradeA)) page.push_back(makeRow(*card, kGradeA));
  }
  showPage(std::move(page));
}

// The weights are running sums, so a row that equals the one before it is never drawn.
bool cCardStatusInfoPopup::CheckMixCard() {
  const auto rows = itemCatalogue().cardSkinMix();
  // Compares each row with the one before it. With running sums 100, 100, 130, the second row has
  // a share of 0 and does not count, while the third has 30 and counts if its type is
  // compose-only.
  return std::ranges::adjacent_find(rows, [](const auto& before, const auto& row) {
           return row.createType == kComposeOnlyCreateType && row.weight != before.weight;
         }) != rows.end();
}

}  // namespace quenza
