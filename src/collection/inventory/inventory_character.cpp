#include "collection/inventory/inventory_character.h"

#include "collection/card_info_scene.h"
#include "collection/card_status_info_popup.h"
#include "collection/lucky_item_info_scene.h"
#include "collection/lucky_item_tool_tip_popup.h"
#include "net/net.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

constexpr auto kFile = "spr/lobby_card_character.vxspr";
constexpr auto kCardLayer = "<layer>card";

constexpr PanelPlaces kResting{{155, 183}, {800, 183}};
constexpr PanelPlaces kComparing{{-167, 183}, {406, 183}};

constexpr int kFaceTag = 1;
constexpr int kMaterialNoteTag = 1;
constexpr int kLuckySlotTag = 1;
constexpr int kToolTipTag = 2;
constexpr int kNoLock = -1;
enum class Depth { MaterialNote = 1, ToolTip = 2, Help = 2 };

const stQUENZA_ITEM* ownedRecord(int64_t uid) {
  const cQuenzaItem* item = inventory().GetItem(uid);
  return item ? &item->getHaveItem() : nullptr;
}

std::string luckyLayer(int slot) { return formatText("<layer>Luckyitem%d", slot + 1); }

cSkillItem* luckyItemIn(int slot) { return inventory().GetSkillItem(myUser().luckyItems[slot].uid); }

}  // namespace

bool cInventoryCharacter::init() {
  const CCVxUILayer::CommandHandler onCommand{this, &cInventoryCharacter::OnCommand};
  equipInfo_ = addPanel(kFile, "equipCard", kResting.left, onCommand);
  selectEquipInfo_ = addPanel(kFile, "selectCard", kResting.right, onCommand);
  return equipInfo_ && selectEquipInfo_ && buildMenu(kFile, onCommand);
}

void cInventoryCharacter::UpdateInventoryCharacter() {
  ClearInventoryCharacter();
  if (selected_) HideSelectEquip();

  OwnedItems cards = inventory().GetHaveItemList(ItemType::CharacterCard, getSortType());
  std::erase(cards, inventory().GetItem(myUser().character.cardUid));
  if (!cards.empty()) listCards(cards);
  showCardCount(static_cast<int>(cards.size()) + 1);
  showSortMarks();
  UpdateEquipCard();
}

void cInventoryCharacter::ClearInventoryCharacter() { removeChildByTag(kListTag); }

// The list holds an empty cell for each card, so that hundreds open at once. A cell gets its face on coming into view.
void cInventoryCharacter::listCards(const OwnedItems& cards) {
  std::vector<Node*> cells;
  for (cQuenzaItem* card : cards) {
    cells.push_back(Node::node());
    cells.back()->setUserData(card);
  }
  const ListGrid grid{.type = ScrollType::Horizontal,
                      .cell = {kCardSize.width * kListScale, kCardSize.height * kListScale},
                      .spacing = kListGap * kListScale};
  auto* list = cClippingScrollLayer::CreateClippingScrollLayer(kListTag, grid.type, kListView,
                                                               createListContent(cells, grid), this);
  addChild(list);
  list->UpdateChildVisible();
}

void cInventoryCharacter::scrollOnChangeVisible(Node* cell, bool visible) {
  if (!visible || cell->getChildByTag(kFaceTag)) return;
  auto* face = cCardInfoScene::node();
  face->InitCardInfo(cell->getUserData<cQuenzaItem>(), {this, &cInventoryCharacter::OnCommand});
  face->UpdateScale(kListScale);
  face->SetSelect(face->getItem() == selected_);
  cell->addChild(face, 0, kFaceTag);
}

void cInventoryCharacter::markSelection() {
  const auto* list = getChildByTag<cClippingScrollLayer>(kListTag);
  if (!list) return;
  for (const Node* cell : list->getScrollNode()->getChildren()) {
    if (auto* face = cell->getChildByTag<cCardInfoScene>(kFaceTag)) face->SetSelect(face->getItem() == selected_);
  }
}

void cInventoryCharacter::UpdateEquipCard() {
  if (cQuenzaItem* card = inventory().GetItem(myUser().character.cardUid)) showEquipped(*card);
  equipInfo_->setControlVisible("<scene>slotTray", isFeatureOn(Feature::LuckyItem));
  for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot) showLuckySlot(slot);
}

void cInventoryCharacter::showEquipped(cQuenzaItem& card) {
  showCardIn(*equipInfo_, kCardLayer, &card);
  cUtil::UpdateAbilityGauge(equipInfo_, card.GetHaveItem(), ownedRecord(myUser().character.diceUid));
  showLevel(*equipInfo_, card);
  nameFirstAbility(*equipInfo_, card.grade() == kTopCardGrade);
}

void cInventoryCharacter::showLuckySlot(int slot) {
  const bool offered = isFeatureOn(Feature::LuckyItem);
  const OWNED_SKILL_INFO& worn = myUser().luckyItems[slot];
  equipInfo_->setControlVisible(formatText("<scene>slotline%d", slot + 1), offered && !worn.empty());
  if (!offered) return;

  auto* widget = cLuckyItemInfoScene::node();
  widget->InitLuckyItemInfo(luckyItemIn(slot), [this, slot](Node* sender, const std::string& command) {
    playEffect(Sound::Click);
    if (!passToGuide(sender, command)) ShowLuckyItemToolTip(slot);
  });
  if (!worn.empty()) widget->SetEnhanceMode(true, worn.level);
  const Size size = equipInfo_->getControlSize(luckyLayer(slot));
  widget->UpdateSize(size.width, size.height);
  widget->SetLock(inventory().CheckSkillSlotEnable(slot, myUser().character.grade) ? kNoLock : slot + 1);
  equipInfo_->setControlChild(luckyLayer(slot), widget, kLuckySlotTag);
}

void cInventoryCharacter::ShowLuckyItemToolTip(int slot) {
  ClearLuckyItemToolTip();
  auto* tip = cLuckyItemToolTipPopup::node();
  if (!tip) return;
  if (const cSkillItem* item = luckyItemIn(slot)) {
    tip->InitLuckyItemToolTipPopup(slot, item->getSkillInfo(), {}, myUser().luckyItems[slot].level);
  } else {
    tip->InitLuckyItemToolTipPopup(slot);
  }
  equipInfo_->addChild(tip, Depth::ToolTip, kToolTipTag);
}

void cInventoryCharacter::ClearLuckyItemToolTip() { equipInfo_->removeChildByTag(kToolTipTag); }

void cInventoryCharacter::ShowSelectEquip(Node* pressedCard) {
  auto* card = pressedCard->getUserData<cQuenzaItem>();
  if (!card || card == selected_) return;
  if (!selected_) slidePanels(true);
  selected_ = card;
  UpdateSelectEquip(*card);
  markSelection();
}

void cInventoryCharacter::UpdateSelectEquip(cQuenzaItem& card) {
  showCardIn(*selectEquipInfo_, kCardLayer, &card);
  const bool material = isMaterialCard(card.characterRow(), card.grade());
  selectEquipInfo_->setControlVisible("<scene>Fcardinfobg", material);
  selectEquipInfo_->setControlVisible("<btn>equipCard", !material);
  selectEquipInfo_->removeChildByTag(kMaterialNoteTag);
  if (material) {
    selectEquipInfo_->addChild(CCVxUILayerEx::simpleUI(kFile, "SpecialCardinfo"), Depth::MaterialNote,
                               kMaterialNoteTag);
  }

  const stQUENZA_ITEM* dice = ownedRecord(myUser().character.diceUid);
  cUtil::UpdateAbilityGauge(selectEquipInfo_, card.GetHaveItem(), dice);
  cUtil::UpdateCompareAbility(selectEquipInfo_, ownedRecord(myUser().character.cardUid), card.GetHaveItem(), dice);
}

void cInventoryCharacter::HideSelectEquip() {
  selected_ = nullptr;
  markSelection();
  slidePanels(false);
}

void cInventoryCharacter::slidePanels(bool selectionIn) {
  slide(*equipInfo_, *selectEquipInfo_, selectionIn ? kComparing : kResting);
  // The slots end up under the selection panel, and would take its touches.
  for (int slot = 0; slot < kEquippedLuckyItemCount; ++slot)
    equipInfo_->setControlVisible(luckyLayer(slot), !selectionIn);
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
  playEffect(Sound::Click);
  if (!passToGuide(sender, command)) kCommands.dispatch(this, sender, command);
}

void cInventoryCharacter::equipSelected() {
  if (!selected_) return;
  cNet::sharedClass()->SendCS_EQUIP_QUENZA_ITEM(myUser().userNumber, static_cast<int>(ItemType::CharacterCard),
                                                selected_->uid());
  HideSelectEquip();
}

void cInventoryCharacter::explainCards() {
  auto* help = cCardStatusInfoPopup::node();
  if (!help) return;
  help->InitCardStatusInfo(HelpTab::First);
  getParent()->addChild(help, Depth::Help);
}

}  // namespace quenza
