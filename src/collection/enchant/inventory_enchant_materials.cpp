// The enchant tab's materials, their price and the request.
#include "collection/enchant/enchant_common.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/enchant/select_enchant_card_popup.h"
#include "collection/guides.h"
#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kEnchantTitle = "s1830";
constexpr auto kEnchantQuestion = "s1831";
constexpr auto kHigherGradeQuestion = "s1832";
constexpr auto kEnchantCaption = "s1833";
constexpr auto kCancelCaption = "s1834";
constexpr auto kTrainingTargetQuestion = "s2359";
constexpr auto kGoOnCaption = "s2360";
constexpr auto kGoBackCaption = "s2361";

constexpr StripStyle kMaterialStrip{.scale = 0.45f, .gap = 2};
constexpr int kSelectionDepth = 1;

// The looping animation is started again whenever the button is shown, and a panel without such a
// button is left as it is.
void showLivelyButton(CCVxUILayer& panel, std::string_view name, bool visible) {
  panel.setControlVisible(name, visible);
  if (const CCVxMenuItemSprite* button = panel.button(name); button && visible)
    button->getNormalSprite()->playLooping();
}

}  // namespace

void cInventoryEnchant::AddSelectEnchantInfo(CardSelection materials) {
  m_SelectCardList = std::move(materials);
  // They may have been used up since they were chosen. A guide's samples are nobody's.
  if (!isGuideRunning()) {
    // Cards are matched by uid, so one that has left the inventory drops out of the selection even
    // though the list still refers to it.
    std::erase_if(m_SelectCardList, [](const auto& card) { return !inventory().GetItem(card->uid()); });
  }
  UpdateSelectEnchantInfo();
}

// Without materials the panel offers to choose some; with a target and materials it offers to
// enchant. A target that has the maximum experience gets neither button, only the level text. The
// strip is rebuilt each time, which loses its scroll position.
void cInventoryEnchant::UpdateSelectEnchantInfo() {
  const bool ready = m_SelectItem && !m_SelectCardList.empty();
  const bool atMax = m_SelectItem && hasMaxExperience(*m_SelectItem);
  showLivelyButton(*m_SelectEnchantInfo, "<btn>cardselect", !ready && !atMax);
  showLivelyButton(*m_SelectEnchantInfo, "<btn>enchant", ready && !atMax);
  m_SelectEnchantInfo->setControlVisible("<text>cardselect", !ready);
  m_SelectEnchantInfo->setControlVisible("<text>levelinfo", atMax);
  m_SelectEnchantInfo->setControlVisible("<scene>icon_coin", ready && !atMax);
  if (ready && !atMax) {
    startEffect(m_ArrowSprite, true);
  } else {
    endEffect(m_ArrowSprite);
  }
  listMaterials();
  UpdateEnchantCost(ready);
}

void cInventoryEnchant::listMaterials() {
  std::vector<cCardInfoScene*> faces;
  for (cQuenzaItem* card : m_SelectCardList) {
    faces.push_back(makeCardFace(card, {this, &cInventoryEnchant::OnSelectEnchantCommand}));
    faces.back()->SetClose(true);
  }
  const Rect view{{}, m_SelectEnchantInfo->getControlSize(kCardSlotLayer)};
  m_SelectEnchantInfo->setControlChild(kCardSlotLayer, makeCardStrip(faces, view, kMaterialStrip), kCardHolderTag);
}

// Clears the faces only; m_SelectCardList keeps the materials. In a guide the sample list gives
// way to the owned cards as well.
void cInventoryEnchant::RemoveSelectEnchantCardList() {
  m_SelectEnchantInfo->setControlChild(kCardSlotLayer, nullptr, kCardHolderTag);
  if (isGuideRunning()) UpdateInventoryCardList();
}

int64_t cInventoryEnchant::getCost() const {
  if (isGuideRunning()) return 0;  // its cards are the coach's
  return cUtil::CalcCardEnchantCost(m_SelectItem, cardsOf(m_SelectCardList));
}

// The cost is worked out only when it is shown, so there is always a target for it by then.
void cInventoryEnchant::UpdateEnchantCost(bool show) {
  m_SelectEnchantInfo->setControlVisible("<text>enchant", show);
  if (show) m_SelectEnchantInfo->setText("<text>enchant", cUtil::NumToMoney(getCost()));
}

void cInventoryEnchant::OnSelectEnchantCommand(Node* sender, const std::string& command) {
  static const CommandTable<cInventoryEnchant> kCommands{
      {kCardButton, &cInventoryEnchant::RemoveSelectCard},
      {"<btn>cardselect", &cInventoryEnchant::chooseMaterials},
      {"<btn>enchant", &cInventoryEnchant::askToEnchant},
  };
  playEffect(SE::Click);
  // The guide has the first say, and a press that it takes goes no further. Otherwise a target is
  // required, because chooseMaterials and getCheckOverEnchant use m_SelectItem without checking
  // it.
  if (!passToGuide(sender, command) && m_SelectItem) kCommands.dispatch(this, sender, command);
}

// The strip is kept, so that it stays scrolled to where the player is.
void cInventoryEnchant::RemoveSelectCard(Node* pressed) {
  const auto* card = pressed->getUserData<cQuenzaItem>();
  const Node* slot = m_SelectEnchantInfo->getControl(kCardSlotLayer);
  if (!card || !slot) return;
  const int64_t uid = card->uid();
  std::erase_if(m_SelectCardList, [uid](const auto& material) { return material->uid() == uid; });
  // Losing the last material changes the buttons, the arrow and the texts, so the whole panel is
  // redrawn. With some left, only the one face and the cost change.
  if (m_SelectCardList.empty()) return UpdateSelectEnchantInfo();
  cUtil::RemoveCardInfo(slot->getChildByTag<cClippingScrollLayer>(kCardHolderTag), uid);
  UpdateEnchantCost(true);
}

void cInventoryEnchant::chooseMaterials() {
  // A target that is itself a material card needs a confirmation first; any other opens the
  // selection directly.
  if (!isMaterialCard(m_SelectItem->characterRow(), m_SelectItem->grade()))
    return openSelection(EnchantPopup::Materials);
  cMessageBox::ShowMessageBox(BoxType::YesNo, kTrainingTargetQuestion, {},
                              {this, &cInventoryEnchant::callBackEnchantOk}, this)
      ->SetBtnText(kGoOnCaption, kGoBackCaption)
      ->setTag(kPopupTag);
}

void cInventoryEnchant::callBackEnchantOk(Node*, const std::string& command) {
  playEffect(SE::Click);
  closeChildPopup(kPopupTag);
  // The selection opened after the question has a tag of its own, which tells it from one opened
  // without asking.
  if (command == cMessageBox::kYesButton) openSelection(EnchantPopup::ConfirmedMaterials);
}

void cInventoryEnchant::openSelection(EnchantPopup tag) {
  auto* popup = cSelectEnchantCardPopup::node();
  if (popup->InitSelectEnchantCardPopup(this, m_SelectItem)) getParent()->addChild(popup, kSelectionDepth, tag);
}

void cInventoryEnchant::openGuideSelection() {
  auto* popup = cSelectEnchantCardPopup::node();
  // The guide's sample card takes the place of the target here, so this works without one being
  // chosen.
  if (popup->MakeScriptEnchantCard(this, getGuideCard()))
    getParent()->addChild(popup, kSelectionDepth, EnchantPopup::GuideMaterials);
}

cSelectEnchantCardPopup* cInventoryEnchant::getGuideSelection() const {
  return getParent()->getChildByTag<cSelectEnchantCardPopup>(EnchantPopup::GuideMaterials);
}

void cInventoryEnchant::closeSelections() {
  using enum EnchantPopup;
  // Each way of opening the selection uses its own tag, so all three have to be tried. A new tag
  // for it must be added here too.
  for (const EnchantPopup tag : {Materials, ConfirmedMaterials, GuideMaterials}) getParent()->removeChildByTag(tag);
}

// One material above the target's grade is enough: for a target of grade 2, materials of 1, 2 and
// 3 give true, while 1 and 2 give false. It needs a target.
bool cInventoryEnchant::getCheckOverEnchant() const {
  return std::ranges::any_of(m_SelectCardList,
                             [this](const auto& material) { return material->grade() > m_SelectItem->grade(); });
}

// Only the question differs for a higher grade; both lead to the same answer handler.
void cInventoryEnchant::askToEnchant() {
  const auto* question = getCheckOverEnchant() ? kHigherGradeQuestion : kEnchantQuestion;
  cMessageBox::ShowMessageBox(BoxType::TitledYesNo, question, kEnchantTitle,
                              {this, &cInventoryEnchant::OnCommandEnchant}, this)
      ->SetBtnText(kEnchantCaption, kCancelCaption)
      ->setTag(kPopupTag);
}

void cInventoryEnchant::OnCommandEnchant(Node*, const std::string& command) {
  playEffect(SE::Click);
  closeChildPopup(kPopupTag);
  // The target is checked again, since it may have been cleared between the question and the
  // answer.
  if (command != cMessageBox::kYesButton || !m_SelectItem) return;
  // The cost is worked out anew from the present materials. A player who has too little is led to
  // the shop and no request is sent, while the selection stays as it is.
  if (myUser().money < getCost()) return sceneManager().BuildGotoShop(Currency::Money);
  cNet::sharedClass()->SendCS_QUENZA_ITEM_CARD_ENCHANT(m_SelectItem->uid(), cardsOf(m_SelectCardList));
}

}  // namespace quenza
