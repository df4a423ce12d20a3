// The enchant tab's materials, their price and the request.
#include "collection/enchant/enchant_common.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/enchant/select_enchant_card_popup.h"
#include "net/net.h"
#include "script/script_system.h"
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

void showLivelyButton(CCVxUILayer& panel, std::string_view name, bool visible) {
  panel.setControlVisible(name, visible);
  if (const CCVxMenuItemSprite* button = panel.button(name); button && visible)
    button->getNormalSprite()->playLooping();
}

}  // namespace

void cInventoryEnchant::AddSelectEnchantInfo(CardSelection materials) {
  materials_ = std::move(materials);
  UpdateSelectEnchantInfo();
}

void cInventoryEnchant::UpdateSelectEnchantInfo() {
  const bool ready = target_ && !materials_.empty();
  const bool atMax = target_ && hasMaxExperience(*target_);
  showLivelyButton(*selectEnchantInfo_, "<btn>cardselect", !ready && !atMax);
  showLivelyButton(*selectEnchantInfo_, "<btn>enchant", ready && !atMax);
  selectEnchantInfo_->setControlVisible("<text>cardselect", !ready);
  selectEnchantInfo_->setControlVisible("<text>levelinfo", atMax);
  selectEnchantInfo_->setControlVisible("<scene>icon_coin", ready && !atMax);
  if (ready && !atMax) {
    startEffect(arrowSprite_, true);
  } else {
    endEffect(arrowSprite_);
  }
  listMaterials();
  UpdateEnchantCost(ready);
}

void cInventoryEnchant::listMaterials() {
  std::vector<cCardInfoScene*> faces;
  for (cQuenzaItem* card : materials_) {
    faces.push_back(makeCardFace(card, {this, &cInventoryEnchant::OnSelectEnchantCommand}));
    faces.back()->SetClose(true);
  }
  const Rect view{{}, selectEnchantInfo_->getControlSize(kCardSlotLayer)};
  selectEnchantInfo_->setControlChild(kCardSlotLayer, makeCardStrip(faces, view, kMaterialStrip), kCardHolderTag);
}

void cInventoryEnchant::RemoveSelectEnchantCardList() {
  selectEnchantInfo_->setControlChild(kCardSlotLayer, nullptr, kCardHolderTag);
  if (scriptSystem().getIsOutGameLayer()) UpdateInventoryCardList();
}

int64_t cInventoryEnchant::getCost() const { return cUtil::CalcCardEnchantCost(target_, cardsOf(materials_)); }

void cInventoryEnchant::UpdateEnchantCost(bool show) {
  selectEnchantInfo_->setControlVisible("<text>enchant", show);
  if (show) selectEnchantInfo_->setText("<text>enchant", cUtil::NumToMoney(getCost()));
}

void cInventoryEnchant::OnSelectEnchantCommand(Node* sender, const std::string& command) {
  static const CommandTable<cInventoryEnchant> kCommands{
      {kCardButton, &cInventoryEnchant::RemoveSelectCard},
      {"<btn>cardselect", &cInventoryEnchant::chooseMaterials},
      {"<btn>enchant", &cInventoryEnchant::askToEnchant},
  };
  playEffect(Sound::Click);
  if (!passToGuide(sender, command) && target_) kCommands.dispatch(this, sender, command);
}

// The strip is kept, so that it stays scrolled to where the player is.
void cInventoryEnchant::RemoveSelectCard(Node* pressed) {
  const auto* card = pressed->getUserData<cQuenzaItem>();
  const Node* slot = selectEnchantInfo_->getControl(kCardSlotLayer);
  if (!card || !slot) return;
  const int64_t uid = card->uid();
  std::erase_if(materials_, [uid](const auto& material) { return material->uid() == uid; });
  if (materials_.empty()) return UpdateSelectEnchantInfo();
  cUtil::RemoveCardInfo(slot->getChildByTag<cClippingScrollLayer>(kCardHolderTag), uid);
  UpdateEnchantCost(true);
}

void cInventoryEnchant::chooseMaterials() {
  if (!isMaterialCard(target_->characterRow(), target_->grade())) return openSelection(EnchantPopup::Materials);
  cMessageBox::ShowMessageBox(BoxType::YesNo, kTrainingTargetQuestion, {},
                              {this, &cInventoryEnchant::callBackEnchantOk}, this)
      ->SetBtnText(kGoOnCaption, kGoBackCaption)
      ->setTag(kPopupTag);
}

void cInventoryEnchant::callBackEnchantOk(Node*, const std::string& command) {
  playEffect(Sound::Click);
  closeChildPopup(kPopupTag);
  if (command == cMessageBox::kYesButton) openSelection(EnchantPopup::ConfirmedMaterials);
}

void cInventoryEnchant::openSelection(EnchantPopup tag) {
  auto* popup = cSelectEnchantCardPopup::node();
  if (popup->InitSelectEnchantCardPopup(this, target_)) getParent()->addChild(popup, kSelectionDepth, tag);
}

void cInventoryEnchant::openGuideSelection() {
  auto* popup = cSelectEnchantCardPopup::node();
  if (popup->MakeScriptEnchantCard(this, getGuideCard()))
    getParent()->addChild(popup, kSelectionDepth, EnchantPopup::GuideMaterials);
}

cSelectEnchantCardPopup* cInventoryEnchant::getGuideSelection() const {
  return getParent()->getChildByTag<cSelectEnchantCardPopup>(EnchantPopup::GuideMaterials);
}

void cInventoryEnchant::closeSelections() {
  using enum EnchantPopup;
  for (const EnchantPopup tag : {Materials, ConfirmedMaterials, GuideMaterials}) getParent()->removeChildByTag(tag);
}

void cInventoryEnchant::askToEnchant() {
  const bool outranked =
      std::ranges::any_of(materials_, [this](const auto& material) { return material->grade() > target_->grade(); });
  cMessageBox::ShowMessageBox(BoxType::TitledYesNo, outranked ? kHigherGradeQuestion : kEnchantQuestion, kEnchantTitle,
                              {this, &cInventoryEnchant::OnCommandEnchant}, this)
      ->SetBtnText(kEnchantCaption, kCancelCaption)
      ->setTag(kPopupTag);
}

void cInventoryEnchant::OnCommandEnchant(Node*, const std::string& command) {
  playEffect(Sound::Click);
  closeChildPopup(kPopupTag);
  if (command != cMessageBox::kYesButton || !target_) return;
  if (myUser().money < getCost()) return sceneManager().BuildGotoShop(ShopNeed::Money);
  cNet::sharedClass()->SendCS_QUENZA_ITEM_CARD_ENCHANT(target_->uid(), cardsOf(materials_));
}

}  // namespace quenza
