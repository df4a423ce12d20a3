// The enchant tab's list and its target.
#include "collection/enchant/inventory_enchant.h"

#include "collection/card_info_popup.h"
#include "collection/enchant/class_enchant_popup.h"
#include "collection/enchant/enchant_common.h"
#include "collection/help/card_help_popups.h"
#include "script/script_system.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/gauge.h"

namespace quenza {
namespace {

constexpr PanelPlaces kResting{{268, 183}, {800, 183}};
constexpr PanelPlaces kWorking{{2, 183}, {460, 183}};

constexpr int kGuideSampleCount = 6;
constexpr int64_t kNoCard = -1;
enum class Depth { Help = 2, ClassEnchant = 3, CardInfo = 10 };

bool isGuideRunning() { return scriptSystem().getIsOutGameLayer(); }

}  // namespace

bool cInventoryEnchant::init() {
  enchantInfo_ = addPanel(kEnchantFile, isFeatureOn(Feature::ClassEnchant) ? "equipCard" : "equipCard_off",
                          kResting.left, {this, &cInventoryEnchant::OnCommand});
  selectEnchantInfo_ =
      addPanel(kEnchantFile, "selectCard", kResting.right, {this, &cInventoryEnchant::OnSelectEnchantCommand});
  if (!enchantInfo_ || !selectEnchantInfo_ || !buildMenu(kEnchantFile, {this, &cInventoryEnchant::OnCommand}))
    return false;
  arrowSprite_ = addEffect(*this, kEnchantFile, "arrow");
  endEffect(arrowSprite_);
  return true;
}

void cInventoryEnchant::UpdateInventoryEnchant() {
  if (isSelectShow_) RestoreSelectEquip();
  if (isGuideRunning()) {
    Script_UpdateInventoryCardList();
  } else {
    UpdateInventoryCardList();
  }
  UpdateSelectCard(target_);
}

void cInventoryEnchant::UpdateInventoryCardList() { listCards({}, getSortType()); }

void cInventoryEnchant::Script_UpdateInventoryCardList() {
  setGuideCard(makeGuideCard());
  std::vector samples{makeCardFace(getGuideCard(), {this, &cInventoryEnchant::OnScriptCommand})};
  while (std::ssize(samples) < kGuideSampleCount) samples.push_back(makeCardFace(getGuideCard()));
  listCards(std::move(samples), ItemOrder::Newest);
}

// The owned cards follow the faces that are given.
void cInventoryEnchant::listCards(std::vector<cCardInfoScene*> faces, ItemOrder order) {
  ClearInventoryEnchant();
  const OwnedItems cards = inventory().GetHaveItemList(ItemType::CharacterCard, order);
  for (cQuenzaItem* card : cards) {
    faces.push_back(makeCardFace(card, {this, &cInventoryEnchant::OnCommand}));
    if (card->uid() == myUser().character.cardUid) faces.back()->SetEquip(true);
  }
  addChild(makeCardStrip(faces, kListView, {kListScale, kListGap}));
  showCardCount(static_cast<int>(cards.size()));
  showSortMarks();
}

void cInventoryEnchant::markTarget() {
  for (cCardInfoScene* face : facesOf(getChildByTag<cClippingScrollLayer>(kListTag))) {
    face->SetSelect(target_ ? target_->uid() : kNoCard);
    if (isGuideRunning()) break;  // The samples are all one card.
  }
}

void cInventoryEnchant::ShowSelectEquip(cQuenzaItem* card) {
  UpdateSelectCard(card);
  AddSelectEnchantInfo({});
  if (!isSelectShow_) slidePanels(true);
}

void cInventoryEnchant::RestoreSelectEquip() {
  target_ = nullptr;
  materials_.clear();
  slidePanels(false);
  endEffect(arrowSprite_);
}

void cInventoryEnchant::slidePanels(bool in) {
  isSelectShow_ = in;
  slide(*enchantInfo_, *selectEnchantInfo_, in ? kWorking : kResting);
}

void cInventoryEnchant::UpdateSelectCard(cQuenzaItem* card) {
  target_ = card;
  CCVxUILayer& panel = *enchantInfo_;
  showRemovableCard(panel, "<layer>card", card, {this, &cInventoryEnchant::OnSelectOutCommand});
  panel.playControl("<scene>cardselectef", true);
  panel.setControlsVisible({"<text>card", "<scene>cardselectef"}, !card);
  panel.setControlsVisible({kLevelLabel, kExpGaugeLayer, "<scene>max"}, card != nullptr);
  if (card) {
    showTarget(*card);
  } else {
    cUtil::UpdateAbilityGauge(&panel);
  }
  nameFirstAbility(panel, card && card->grade() == kTopCardGrade);
  markTarget();
}

void cInventoryEnchant::showTarget(cQuenzaItem& card) {
  cUtil::UpdateAbilityGauge(enchantInfo_, card.GetHaveItem(), nullptr);
  showLevel(*enchantInfo_, card);
  showGauge(enchantInfo_->getControl(kExpGaugeLayer), "gauge_7", levelProgress(card));
}

void cInventoryEnchant::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cInventoryEnchant> kCommands{
      {"<btn>help", &cInventoryEnchant::showHelp},
      {"<btn>shop", [](cInventoryEnchant&) { goToShop(InventoryPage::Enchant); }},
      {"<btn>Rating", &cInventoryEnchant::toggleGradeOrder},
      {"<btn>Latest", &cInventoryEnchant::toggleAgeOrder},
      {kCardButton, &cInventoryEnchant::selectPressedCard},
      {"<btn>compose", &cInventoryEnchant::openClassEnchant},
  };
  if (isGuideRunning()) return;
  playEffect(Sound::Click);
  kCommands.dispatch(this, sender, command);
}

void cInventoryEnchant::OnSelectOutCommand() {
  if (isGuideRunning()) return;
  playEffect(Sound::Click);
  UpdateSelectCard(nullptr);
  RestoreSelectEquip();
}

void cInventoryEnchant::OnScriptCommand(Node* sender, const std::string& command) {
  if (passToGuide(sender, command)) playEffect(Sound::Click);
}

void cInventoryEnchant::selectPressedCard(Node* pressed) {
  if (auto* card = pressed->getUserData<cQuenzaItem>()) ShowSelectEquip(card);
}

void cInventoryEnchant::showHelp() {
  auto* help = cCardEnchantHelpPopup::node();
  if (!help) return;
  help->InitCardEnchantHelp(HelpTab::First);
  getParent()->addChild(help, Depth::Help);
}

void cInventoryEnchant::openClassEnchant() {
  auto* popup = cClassEnchantPopup::node();
  if (popup->InitClassEnchantPopup(this)) getParent()->addChild(popup, Depth::ClassEnchant, EnchantPopup::ClassEnchant);
}

cClassEnchantPopup* cInventoryEnchant::getClassEnchantPopup() const {
  return getParent()->getChildByTag<cClassEnchantPopup>(EnchantPopup::ClassEnchant);
}

void cInventoryEnchant::SetClassEnchantEffect(cQuenzaItem* result) {
  // The target and the materials may be among the cards that were used up.
  if (isSelectShow_) RestoreSelectEquip();
  UpdateSelectCard(nullptr);
  if (cClassEnchantPopup* popup = getClassEnchantPopup()) return popup->SetClassEnchantEffect(result);
  UpdateInventoryCardList();
}

void cInventoryEnchant::ShowCardInfo(cQuenzaItem* card) {
  getParent()->removeChildByTag(EnchantPopup::CardInfo);
  auto* popup = cCardInfoPopup::node();
  if (!popup) return;
  popup->InitCardInfoPopup(card);
  getParent()->addChild(popup, Depth::CardInfo, EnchantPopup::CardInfo);
}

}  // namespace quenza
