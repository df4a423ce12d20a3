// The enchant tab's list and its target.
#include "collection/enchant/inventory_enchant.h"

#include "collection/cards/card_info_popup.h"
#include "collection/enchant/class_enchant_popup.h"
#include "collection/enchant/enchant_common.h"
#include "collection/guides.h"
#include "collection/help/card_help_popups.h"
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

// This counts the pressable sample too, so five plain copies follow it.
constexpr int kGuideSampleCount = 6;
constexpr int64_t kNoCard = -1;
enum class Depth { Help = 2, ClassEnchant = 3, CardInfo = 10 };

}  // namespace

bool cInventoryEnchant::init() {
  m_EnchantInfo = addPanel(kEnchantFile, isFeatureOn(eLOCALIZE_FUNCID::ClassEnchant) ? "equipCard" : "equipCard_off",
                           kResting.left, {this, &cInventoryEnchant::OnCommand});
  m_SelectEnchantInfo =
      addPanel(kEnchantFile, "selectCard", kResting.right, {this, &cInventoryEnchant::OnSelectEnchantCommand});
  if (!m_EnchantInfo || !m_SelectEnchantInfo || !buildMenu(kEnchantFile, {this, &cInventoryEnchant::OnCommand}))
    return false;
  m_ArrowSprite = addEffect(*this, kEnchantFile, "arrow");
  // The arrow starts out ended; UpdateSelectEnchantInfo starts it once there is a target with
  // materials that can still gain experience.
  endEffect(m_ArrowSprite);
  return true;
}

// Rebuilds the whole tab. If the panels are in, the target and its materials are dropped first,
// which also happens when the sort order changes, since onOrderChanged leads here.
// UpdateSelectCard comes last because it marks the target on the faces that the new list has just
// created.
void cInventoryEnchant::UpdateInventoryEnchant() {
  if (m_IsSelectShow) RestoreSelectEquip();
  if (isGuideRunning()) {
    Script_UpdateInventoryCardList();
  } else {
    UpdateInventoryCardList();
  }
  UpdateSelectCard(m_SelectItem);
}

void cInventoryEnchant::forgetUsedCards() {
  // Without a target that is still owned there is nothing to keep, so the whole tab is rebuilt.
  if (!m_SelectItem || !inventory().GetItem(m_SelectItem->uid())) return UpdateInventoryEnchant();
  UpdateInventoryCardList();
  // The list's faces are new and carry no mark yet.
  markTarget();
  // The list is passed by value, so handing the member its own content is fine; the call drops the
  // materials that are no longer owned.
  AddSelectEnchantInfo(m_SelectCardList);
}

void cInventoryEnchant::UpdateInventoryCardList() { listCards({}, getSortType()); }

void cInventoryEnchant::Script_UpdateInventoryCardList() {
  setGuideCard(makeGuideCard());
  // Only the first sample answers a press, and it reports to OnScriptCommand, because OnCommand
  // ignores everything while a guide runs.
  std::vector samples{makeCardFace(getGuideCard(), {this, &cInventoryEnchant::OnScriptCommand})};
  while (std::ssize(samples) < kGuideSampleCount) samples.push_back(makeCardFace(getGuideCard()));
  listCards(std::move(samples), ItemOrder::Newest);
}

// The owned cards follow the faces that are given.
void cInventoryEnchant::listCards(std::vector<cCardInfoScene*> faces, ItemOrder order) {
  // The old strip has to go before a new one is added, as later lookups find the list by its tag.
  ClearInventoryEnchant();
  const OwnedItems cards = inventory().GetHaveItemList(ItemType::CharacterCard, order);
  for (cQuenzaItem* card : cards) {
    faces.push_back(makeListedCard(card, {this, &cInventoryEnchant::OnCommand}));
    if (card->uid() == myUser().character.cardUid) faces.back()->SetEquip(true);
  }
  addChild(makeCardStrip(faces, kListView, {kListScale, kListGap}));
  // The count covers the owned cards only, not the guide's samples in front of them.
  showCardCount(static_cast<int>(cards.size()));
  showSortMarks();
}

void cInventoryEnchant::markTarget() {
  for (cCardInfoScene* face : facesOf(getChildByTag<cClippingScrollLayer>(kListTag))) {
    face->SetSelect(m_SelectItem ? m_SelectItem->uid() : kNoCard);
    if (isGuideRunning()) break;  // The samples are all one card.
  }
}

// The target is set before the materials are emptied, because the materials' panel reads it to
// decide which buttons to show. Choosing another target while the panels are in doesn't slide them
// again.
void cInventoryEnchant::ShowSelectEquip(cQuenzaItem* card) {
  UpdateSelectCard(card);
  AddSelectEnchantInfo({});
  if (!m_IsSelectShow) slidePanels(true);
}

// Drops the target and the materials but doesn't redraw the target's panel, so each caller pairs
// it with UpdateSelectCard.
void cInventoryEnchant::RestoreSelectEquip() {
  m_SelectItem = nullptr;
  m_SelectCardList.clear();
  slidePanels(false);
  endEffect(m_ArrowSprite);
}

void cInventoryEnchant::slidePanels(bool in) {
  m_IsSelectShow = in;
  slide(*m_EnchantInfo, *m_SelectEnchantInfo, in ? kWorking : kResting, in);
}

// Sets the target and redraws its panel; null empties it, bringing back the hint and its effect
// and hiding the level, the gauge and the max sign. The materials are left alone, so a caller that
// changes the target has to deal with them itself.
void cInventoryEnchant::UpdateSelectCard(cQuenzaItem* card) {
  m_SelectItem = card;
  CCVxUILayer& panel = *m_EnchantInfo;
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
  cUtil::UpdateAbilityGauge(m_EnchantInfo, card.GetHaveItem(), nullptr);
  showLevel(*m_EnchantInfo, card);
  showGauge(m_EnchantInfo->getControl(kExpGaugeLayer), "gauge_7", levelProgress(card));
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
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// The first call empties the target's panel, the second clears the materials and slides both
// panels back.
void cInventoryEnchant::OnSelectOutCommand() {
  if (isGuideRunning()) return;
  playEffect(SE::Click);
  UpdateSelectCard(nullptr);
  RestoreSelectEquip();
}

// The click sounds only if the guide has accepted the press.
void cInventoryEnchant::OnScriptCommand(Node* sender, const std::string& command) {
  if (passToGuide(sender, command)) playEffect(SE::Click);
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
  // The popup is added only if its scene could be loaded. The tag is how getClassEnchantPopup
  // finds it again when the result arrives.
  if (popup->InitClassEnchantPopup(this)) getParent()->addChild(popup, Depth::ClassEnchant, EnchantPopup::ClassEnchant);
}

cClassEnchantPopup* cInventoryEnchant::getClassEnchantPopup() const {
  return getParent()->getChildByTag<cClassEnchantPopup>(EnchantPopup::ClassEnchant);
}

void cInventoryEnchant::SetClassEnchantEffect(cQuenzaItem* result) {
  cClassEnchantPopup* popup = getClassEnchantPopup();
  // Who has closed it may have chosen other cards since.
  if (!popup || popup->isClosing()) return forgetUsedCards();
  // The target and the materials may be among the cards that were used up.
  if (m_IsSelectShow) RestoreSelectEquip();
  // Needed even after the call above, which forgets the target without emptying its panel.
  UpdateSelectCard(nullptr);
  // The card list still shows the used cards for now; the popup has it rebuilt when its effect
  // ends, and then opens the result's card info.
  popup->SetClassEnchantEffect(result);
}

void cInventoryEnchant::ShowCardInfo(cQuenzaItem* card) {
  // Removing the previous one first keeps a single card info popup under this tag.
  getParent()->removeChildByTag(EnchantPopup::CardInfo);
  auto* popup = cCardInfoPopup::node();
  if (!popup) return;
  popup->InitCardInfoPopup(card);
  getParent()->addChild(popup, Depth::CardInfo, EnchantPopup::CardInfo);
}

}  // namespace quenza
