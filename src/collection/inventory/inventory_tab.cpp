/*
 * Builds the parts that the inventory's tabs have in common and keeps the card lists' sort order
 * and labels. A tab calls buildMenu() first: it sets the menu to which the shop button, the sort
 * marks and the card counter belong, and without it those three do nothing. A press on a sort
 * button goes through one of the two toggles, which store the new order and leave the rebuilding
 * to the tab's onOrderChanged(). The two panels of a tab move together through slide(), which
 * takes their destinations from the tab.
 */
#include "collection/inventory/inventory_tab.h"

#include "collection/cards/card_widgets.h"
#include "collection/screen_parts.h"
#include "engine/actions.h"
#include "rules/option_id.h"
#include "shell/scene_manager.h"
#include "shell/shop_state.h"
#include "state/global.h"
#include "state/string_table.h"
#include "ui/popup.h"

namespace quenza {
namespace {

constexpr Vec2 kMenuPosition{1, 42};
constexpr float kSlideSeconds = 0.075f;
constexpr auto kCardCountText = "s1983";
constexpr auto kFirstAbilityText = "s1623";
constexpr auto kTopGradeAbilityText = "s2387";

}  // namespace

// On failure nothing is added and the menu stays null.
bool InventoryTab::buildMenu(std::string_view file, CCVxUILayer::CommandHandler onCommand) {
  m_Menu = CCVxUILayerEx::simpleUI(file, "listBtn");
  if (!m_Menu) return false;
  m_Menu->setPosition(kMenuPosition);
  m_Menu->setCommandTarget(std::move(onCommand));
  addChild(m_Menu);
  return true;
}

// Null if the layout cannot be built, so the caller has to check the result.
CCVxUILayerEx* InventoryTab::addPanel(std::string_view file, std::string_view layout, Vec2 position,
                                      CCVxUILayer::CommandHandler onCommand) {
  auto* panel = CCVxUILayerEx::simpleUI(file, layout);
  if (!panel) return nullptr;
  panel->setPosition(position);
  panel->setCommandTarget(std::move(onCommand));
  panel->setIsTouchEnabled(true);
  addChild(panel);
  return panel;
}

// It gives up its tag, so that the next question can take it while this one is still fading.
void InventoryTab::closeChildPopup(Tag tag) {
  auto* popup = getChildByTag<CCVxPopup>(tag);
  if (!popup) return;
  popup->setTag(kNoTag);
  popup->close();
}

// Starts the button's animation afresh and lets it loop; the scene calls this whenever it opens a
// tab.
void InventoryTab::ResetShopButton() {
  const CCVxMenuItemSprite* shop = m_Menu ? m_Menu->button("<btn>shop") : nullptr;
  if (!shop) return;
  shop->getNormalSprite()->m_bLoop = true;
  shop->getNormalSprite()->replayAnimation();
}

void InventoryTab::goToShop(InventoryPage page) {
  // Recorded before the shop opens, so that the way back leads to the same tab.
  global().AddPrevScene(SCENE::Inventory, static_cast<int>(page));
  openShop(ShopState::CardPacks);
}

// Coming from an order by age, the first press gives HighestGrade; further presses alternate
// between lowest and highest. toggleAgeOrder() does the same, starting with Newest.
void CardListTab::toggleGradeOrder() {
  setSortType(getSortType() == ItemOrder::HighestGrade ? ItemOrder::LowestGrade : ItemOrder::HighestGrade);
  onOrderChanged();
}

void CardListTab::toggleAgeOrder() {
  setSortType(getSortType() == ItemOrder::Newest ? ItemOrder::Oldest : ItemOrder::Newest);
  onOrderChanged();
}

// Splits the order into which button is active and which way its arrow points. Oldest, for
// example, gives `byGrade` false and `descending` false, so the second button is marked.
void CardListTab::showSortMarks() {
  if (!getMenu()) return;
  const ItemOrder order = getSortType();
  const bool byGrade = order == ItemOrder::HighestGrade || order == ItemOrder::LowestGrade;
  const bool descending = order == ItemOrder::HighestGrade || order == ItemOrder::Newest;
  showSortMark(*getMenu(), "<_scene>select_ef1", "<_scene>Rating_arrow", byGrade, descending);
  showSortMark(*getMenu(), "<_scene>select_ef2", "<_scene>Latest_arrow", !byGrade, descending);
}

void CardListTab::nameFirstAbility(CCVxUILayer& panel, bool topGrade) {
  const auto* textId = topGrade ? kTopGradeAbilityText : kFirstAbilityText;
  setColoredText(panel, "<text>status_1", tr(textId), textId);
  panel.setControlVisible("<scene>SclassBG", topGrade);
}

void CardListTab::showLevel(CCVxUILayer& panel, const cQuenzaItem& card) {
  const int level = card.cardLevel();
  // Below the maximum the text names both levels; from the maximum on it is a fixed word. The mark
  // depends on experience instead, so a card can reach its last level before the mark appears.
  panel.setText(kLevelLabel, level < maxLevelOf(card) ? levelText(level, maxLevelOf(card)) : tr(kLevelWordText));
  panel.playControl("<scene>max", true);
  panel.setControlVisible("<scene>max", hasMaxExperience(card));
}

void CardListTab::slide(CCVxUILayer& left, Node& right, const PanelPlaces& places, bool aside) {
  // Captures the panel itself, not the parameter, so the copy kept by the action below stays
  // usable after slide() returns.
  const auto showPartSheet = [&left](bool shown) {
    left.setControlVisible("<scene>wholeSheet", !shown);
    left.setControlVisible("<scene>partSheet", shown);
  };
  showPartSheet(false);
  // Without this, the end of an interrupted slide could still swap the sheets after the new one
  // has begun.
  left.stopAllActions();
  right.stopAllActions();
  // The wide sheet stays on during the movement, and the narrow one replaces it on arrival if the
  // panel ends up aside. The callback runs on the same panel whose sheets it changes.
  left.runAction(act::sequence(act::moveTo(kSlideSeconds, places.left), act::call([=] { showPartSheet(aside); })));
  right.runAction(act::moveTo(kSlideSeconds, places.right));
}

void CardListTab::showCardCount(int count) {
  if (!getMenu()) return;
  getMenu()->setText("<text>cardea", trf(kCardCountText, count, global().GetOptionData(0, OptionId::MaxCards)));
}

}  // namespace quenza
