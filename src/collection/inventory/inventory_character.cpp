/*
 * Shows the equipped character card with its lucky item slots, a strip of the other owned cards,
 * and a second panel that slides in to compare a chosen card with the equipped one.
 * UpdateInventoryCharacter redraws from the inventory and the user's data, starting from the
 * resting state. A press on a listed card leads to ShowSelectEquip, and closing or equipping leads
 * to HideSelectEquip. m_SelectItem tells the two states apart: it is null at rest and set while
 * comparing, so it has to change together with slidePanels. init must have succeeded first, as the
 * other methods use both panels without a check.
 */
#include "collection/inventory/inventory_character.h"

#include "collection/cards/card_widgets.h"
#include "collection/guides.h"
#include "collection/help/card_status_info_popup.h"
#include "collection/lucky/lucky_item_info_scene.h"
#include "collection/lucky/lucky_item_tool_tip_popup.h"
#include "collection/lucky/lucky_items.h"
#include "net/net.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kCardLayer = "<layer>card";

constexpr PanelPlaces kResting{{155, 183}, {800, 183}};
// Comparing moves both panels to the left, the equipped one from 155 to -167 and the selection
// from 800 to 406.
constexpr PanelPlaces kComparing{{-167, 183}, {406, 183}};

constexpr int kMaterialNoteTag = 1;
constexpr int kToolTipTag = 2;
enum class Depth { ToolTip = 2, Help = 2 };

const stQUENZA_ITEM* ownedRecord(int64_t uid) {
  const cQuenzaItem* item = inventory().GetItem(uid);
  // Null when no owned item has this uid. Callers pass that on to the ability functions unchecked.
  return item ? &item->getHaveItem() : nullptr;
}

// Slots count from 0 in the code and from 1 in the layout, so slot 0 is Luckyitem1.
std::string luckyLayer(int slot) { return formatText("<layer>Luckyitem%d", slot + 1); }

cSkillItem* luckyItemIn(int slot) { return inventory().GetSkillItem(myUser().luckyItems[slot].uid); }

}  // namespace

bool cInventoryCharacter::init() {
  const CCVxUILayer::CommandHandler onCommand{this, &cInventoryCharacter::OnCommand};
  m_EquipInfo = addPanel(kCharacterTabFile, "equipCard", kResting.left, onCommand);
  m_SelectEquipInfo = addPanel(kCharacterTabFile, "selectCard", kResting.right, onCommand);
  // The menu is built only once both panels exist; any failure makes init false.
  return m_EquipInfo && m_SelectEquipInfo && buildMenu(kCharacterTabFile, onCommand);
}

void cInventoryCharacter::UpdateInventoryCharacter() {
  ClearInventoryCharacter();
  // The selection is dropped before the new strip is made, because its card may be the one now
  // equipped, which the strip leaves out.
  if (m_SelectItem) HideSelectEquip();

  OwnedItems cards = inventory().GetHaveItemList(ItemType::CharacterCard, getSortType());
  // The equipped card has its own panel, so it is taken out of the strip and added back for the
  // count: of 5 owned cards 4 are listed and the count says 5.
  std::erase(cards, inventory().GetItem(myUser().character.cardUid));
  // Without other cards there is no strip, and the old one is already gone.
  if (!cards.empty()) listCards(cards);
  showCardCount(static_cast<int>(cards.size()) + 1);
  showSortMarks();
  UpdateEquipCard();
}

void cInventoryCharacter::ClearInventoryCharacter() { removeChildByTag(kListTag); }

void cInventoryCharacter::listCards(const OwnedItems& cards) {
  std::vector<cCardInfoScene*> faces;
  for (cQuenzaItem* card : cards) faces.push_back(makeListedCard(card, {this, &cInventoryCharacter::OnCommand}));
  addChild(makeCardStrip(faces, kListView, {kListScale, kListGap}));
}

void cInventoryCharacter::markSelection() {
  for (cCardInfoScene* face : facesOf(getChildByTag<cClippingScrollLayer>(kListTag))) {
    // With m_SelectItem null no listed card matches, so the same loop also clears the marks.
    face->SetSelect(face->getItem() == m_SelectItem);
  }
}

void cInventoryCharacter::UpdateEquipCard() {
  // If the equipped card is not found, the panel keeps what it showed before, but the slots are
  // still refreshed.
  if (cQuenzaItem* card = inventory().GetItem(myUser().character.cardUid)) showEquipped(*card);
  m_EquipInfo->setControlVisible("<_scene>slotTray", isFeatureOn(eLOCALIZE_FUNCID::LuckyItem));
  for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot) showLuckySlot(slot);
}

void cInventoryCharacter::showEquipped(cQuenzaItem& card) {
  showCardIn(*m_EquipInfo, kCardLayer, &card);
  cUtil::UpdateAbilityGauge(m_EquipInfo, card.GetHaveItem(), ownedRecord(myUser().character.diceUid));
  showLevel(*m_EquipInfo, card);
  nameFirstAbility(*m_EquipInfo, card.grade() == kTopCardGrade);
}

void cInventoryCharacter::showLuckySlot(int slot) {
  const bool offered = isFeatureOn(eLOCALIZE_FUNCID::LuckyItem);
  const OWNED_SKILL_INFO& worn = myUser().luckyItems[slot];
  // Set before the early return below, so that the line is also hidden when lucky items are not
  // offered.
  m_EquipInfo->setControlVisible(formatText("<scene>slotline%d", slot + 1), offered && !worn.empty());
  if (!offered) return;

  auto* widget = cLuckyItemInfoScene::node();
  // The slot is captured by value, as the press comes long after the loop in UpdateEquipCard has
  // ended. Empty slots get a widget too and answer a press with a tool tip.
  widget->InitLuckyItemInfo(luckyItemIn(slot), [this, slot](Node* sender, const std::string& command) {
    playEffect(SE::Click);
    if (!passToGuide(sender, command)) ShowLuckyItemToolTip(slot);
  });
  if (!worn.empty()) widget->SetEnhanceMode(true, worn.level);
  // A closed slot is passed its number counted from 1: slot 2 gets lock value 3.
  widget->SetLock(lucky::isSlotOpen(slot) ? cLuckyItemInfoScene::kNoLock : slot + 1);
  widget->placeIn(*m_EquipInfo, luckyLayer(slot));
}

void cInventoryCharacter::ShowLuckyItemToolTip(int slot) {
  // Removes the previous tip first, so pressing several slots in turn leaves one tip open.
  ClearLuckyItemToolTip();
  auto* tip = cLuckyItemToolTipPopup::node();
  if (!tip) return;
  // A slot whose item is not in the inventory gets the form of the tip that knows just the slot.
  if (const cSkillItem* item = luckyItemIn(slot)) {
    tip->InitLuckyItemToolTipPopup(slot, item->getSkillInfo(), cLuckyItemToolTipPopup::kInInventory,
                                   myUser().luckyItems[slot].level);
  } else {
    tip->InitLuckyItemToolTipPopup(slot);
  }
  m_EquipInfo->addChild(tip, Depth::ToolTip, kToolTipTag);
}

void cInventoryCharacter::ClearLuckyItemToolTip() { m_EquipInfo->removeChildByTag(kToolTipTag); }

void cInventoryCharacter::ShowSelectEquip(Node* pressedCard) {
  auto* card = pressedCard->getUserData<cQuenzaItem>();
  // Pressing the card that is already selected changes nothing, so the panel is not redrawn.
  if (!card || card == m_SelectItem) return;
  // Must be tested before m_SelectItem is assigned, or the panels would not slide in. Going from
  // one selected card to another leaves them where they are.
  if (!m_SelectItem) slidePanels(true);
  m_SelectItem = card;
  UpdateSelectEquip(*card);
  markSelection();
}

void cInventoryCharacter::UpdateSelectEquip(cQuenzaItem& card) {
  showCardIn(*m_SelectEquipInfo, kCardLayer, &card);
  const bool material = isMaterialCard(card.characterRow(), card.grade());
  m_SelectEquipInfo->setControlVisible("<scene>Fcardinfobg", material);
  // A material card has its equip button hidden and gets a note instead.
  m_SelectEquipInfo->setControlVisible("<btn>equipCard", !material);
  // The old note goes first, whatever the new card is; otherwise two material cards in a row would
  // stack two notes, and an ordinary card would keep the last one.
  m_SelectEquipInfo->removeChildByTag(kMaterialNoteTag);
  if (material) {
    m_SelectEquipInfo->addChild(CCVxUILayerEx::simpleUI(kCharacterTabFile, "SpecialCardinfo"), kMaterialNoteDepth,
                                kMaterialNoteTag);
  }

  const stQUENZA_ITEM* dice = ownedRecord(myUser().character.diceUid);
  cUtil::UpdateAbilityGauge(m_SelectEquipInfo, card.GetHaveItem(), dice);
  // The equipped and the chosen card are compared with the same dice, so the difference comes from
  // the cards alone.
  cUtil::UpdateCompareAbility(m_SelectEquipInfo, ownedRecord(myUser().character.cardUid), card.GetHaveItem(), dice);
}

void cInventoryCharacter::HideSelectEquip() {
  // Cleared before markSelection, which reads it to decide what to unmark.
  m_SelectItem = nullptr;
  markSelection();
  slidePanels(false);
}

void cInventoryCharacter::slidePanels(bool selectionIn) {
  // The same flag chooses the places of the panels here and, reversed, whether the slots are
  // visible.
  slide(*m_EquipInfo, *m_SelectEquipInfo, selectionIn ? kComparing : kResting, selectionIn);
  // The slots end up under the selection panel, and would take its touches.
  for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot)
    m_EquipInfo->setControlVisible(luckyLayer(slot), !selectionIn);
}

void cInventoryCharacter::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cInventoryCharacter> kCommands{
      {"<btn>i", &cInventoryCharacter::explainCards},
      {"<btn>shop", [](cInventoryCharacter&) { goToShop(InventoryPage::Character); }},
      {"<btn>Rating", &cInventoryCharacter::toggleGradeOrder},
      {"<btn>Latest", &cInventoryCharacter::toggleAgeOrder},
      {"<btn>equipCard", &cInventoryCharacter::equipSelected},
      {kCardButton, &cInventoryCharacter::ShowSelectEquip},
      {"<btn>close", &cInventoryCharacter::HideSelectEquip},
  };
  playEffect(SE::Click);
  // A running guide takes the command, so none of the handlers above runs during it.
  if (!passToGuide(sender, command)) kCommands.dispatch(this, sender, command);
}

void cInventoryCharacter::OnCommandLuckyInventory(Node*, const std::string& command) {
  // Any answer closes the question; only yes goes on to the lucky item scene.
  if (auto* question = getChildByTag<CCVxPopup>(kPopupTag)) question->closePopup();
  if (command != "<btn>yesBtn") return;
  // This page is recorded as the previous scene before the change, while it is still the one being
  // left.
  global().AddPrevScene(SCENE::Inventory, static_cast<int>(InventoryPage::Character));
  changeScene(SCENE::LuckyItem);
}

void cInventoryCharacter::equipSelected() {
  // Nothing is sent without a selection.
  if (!m_SelectItem) return;
  cNet::sharedClass()->SendCS_EQUIP_QUENZA_ITEM(myUser().userNumber, static_cast<int>(ItemType::CharacterCard),
                                                m_SelectItem->uid());
  // Hiding must come after the send, since it sets m_SelectItem to null and the uid is read from
  // it. The equipped panel is not redrawn here: it keeps showing the old card until
  // UpdateEquipCard runs again.
  HideSelectEquip();
}

void cInventoryCharacter::explainCards() {
  auto* help = cCardStatusInfoPopup::node();
  if (!help) return;
  help->InitCardStatusInfo(HelpTab::First);
  // Added to the parent, so the popup is not a child of this tab and does not share its draw
  // order.
  getParent()->addChild(help, Depth::Help);
}

}  // namespace quenza
