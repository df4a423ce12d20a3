/*
 * Keeps up to two chosen card uids in slots_ and redraws the popup from them. A press on a card,
 * in the list or in a slot, toggles its uid, then UpdateSelectInfo redraws the slots, price and
 * preview, and UpdateCardList offers the cards that still fit. That order matters, because the
 * list's filter reads slots that the first step has just purged. The send method only issues the
 * request; the result arrives through SetClassEnchantEffect, which plays the effects and ends by
 * refreshing the enchant tab and closing the popup.
 */
#include "collection/enchant/class_enchant_popup.h"

#include "collection/enchant/enchant_common.h"
#include "collection/enchant/inventory_enchant.h"
#include "net/net.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kPreviewLayer = "<layer>card3";
constexpr StripStyle kStrip{.scale = 0.5f, .gap = 10};
constexpr int kPurpleGrade = 3;
constexpr float kRevealSeconds = 2.8f;
// The result card, at 11, lies over the back effect and under the front one.
enum class Depth { BackEffect = 10, Card = 11, FrontEffect = 12 };

// True when one row of the upgrade table matches both grade and level; a row of the right grade
// but another level doesn't count.
bool canBeRaised(const cQuenzaItem& card) {
  return std::ranges::any_of(itemCatalogue().cardUpgrades(), [&](const _CARD_UPGRADE_INFO& step) {
    return step.grade == card.grade() && step.level == card.cardLevel();
  });
}

}  // namespace

bool cClassEnchantPopup::InitClassEnchantPopup(cInventoryEnchant* tab) {
  if (!initWithMultiSceneOfFile(kEnchantFile, "compose_pop")) return false;
  m_ParentView = tab;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cClassEnchantPopup::OnCommand);
  setControlCosts("<btn>compose");
  return true;
}

void cClassEnchantPopup::onEnter() {
  CCVxPopupEx::onEnter();
  UpdateSelectInfo();
  UpdateCardList();
}

bool cClassEnchantPopup::mayAdd(const cQuenzaItem& card) const {
  const auto emptySlots = std::ranges::count(slots_, kEmpty);
  // Nothing fits once both slots are taken, and the card that the enchant tab marks as equipped is
  // never offered.
  if (emptySlots == 0 || card.uid() == myUser().character.cardUid) return false;
  if (emptySlots == std::ssize(slots_)) return canBeRaised(card);
  // Exactly one slot is taken here: if slot 0 is empty the chosen card is in slot 1, otherwise in
  // slot 0. The partner must have its grade and level and be another card.
  const cQuenzaItem* chosen = cardIn(slots_[0] == kEmpty ? 1 : 0);
  return chosen && chosen != &card && chosen->grade() == card.grade() && chosen->cardLevel() == card.cardLevel();
}

void cClassEnchantPopup::UpdateCardList() {
  std::vector<cCardInfoScene*> faces;
  for (cQuenzaItem* card : inventory().GetHaveItemList(ItemType::CharacterCard, m_SortType)) {
    if (mayAdd(*card)) faces.push_back(makeListedCard(card, {this, &cClassEnchantPopup::OnCommand}));
  }
  setControlChild(kCardSlotLayer, makeCardStrip(faces, {{}, getControlSize(kCardSlotLayer)}, kStrip), kCardHolderTag);
  setControlVisible("<text>nocard", faces.empty() && !hasPair());
  // Each button stands for the order now in use, and pressing it asks for the opposite one: sortup
  // shows under HighestGrade and switches to LowestGrade.
  setControlVisible("<btn>sortup", m_SortType == ItemOrder::HighestGrade);
  setControlVisible("<btn>sortdown", m_SortType == ItemOrder::LowestGrade);
}

void cClassEnchantPopup::UpdateSelectInfo() {
  for (size_t slot = 0; slot < slots_.size(); ++slot) {
    // A chosen card may have left the inventory since, so a uid that no longer resolves frees its
    // slot before anything is drawn.
    if (!cardIn(slot)) slots_[slot] = kEmpty;
    showRemovableCard(*this, formatText("<layer>card%d", slot + 1), cardIn(slot),
                      {this, &cClassEnchantPopup::OnCommand});
    setControlVisible(formatText("<text>cardinfo%d", slot + 1), !cardIn(slot));
  }
  const bool ready = hasPair();
  if (ready) BuildCompositeInfo();
  setControlVisible("<scene>+", cardIn(0) || cardIn(1));
  setControlsVisible({"<scene>=", "<_scene>icon_coin"}, ready);
  setControlVisible("<text>cardinfo3", !ready);
  setControlEnabled("<btn>compose", ready);
  setText("<_text>composecost", ready ? std::to_string(m_CurrencyValue) : "");
  setControlChild(kPreviewLayer, ready ? makePreview() : nullptr, kCardHolderTag);
}

void cClassEnchantPopup::BuildCompositeInfo() {
  for (const _CARD_UPGRADE_INFO& step : itemCatalogue().cardUpgrades()) {
    if (step.grade != cardIn(0)->grade()) continue;
    m_CurrencyValue = step.price;
    m_ResultGrade = step.resultGrade;
  }
}

Node* cClassEnchantPopup::makePreview() const {
  if (m_ResultGrade != kPurpleGrade && m_ResultGrade != kTopCardGrade) return nullptr;
  auto* preview = CCVxSprite::spriteSceneWithFile(kCardFaceFile,
                                                  m_ResultGrade == kPurpleGrade ? "compose_cardA+" : "compose_cardS");
  if (!preview) return nullptr;
  const Size room = getControlSize(kPreviewLayer);
  // Width and height scale separately to fill the layer: a layer half as wide as a card gives 0.5
  // across, whatever the height needs.
  preview->setScale(room.width / kCardSize.width, room.height / kCardSize.height);
  preview->playLooping();
  return preview;
}

void cClassEnchantPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cClassEnchantPopup> kCommands{
      {"<btn>compose", &cClassEnchantPopup::send},
      {"<btn>close", &cClassEnchantPopup::close},
      {"<btn>sortup", &cClassEnchantPopup::sort, ItemOrder::LowestGrade},
      {"<btn>sortdown", &cClassEnchantPopup::sort, ItemOrder::HighestGrade},
      {kCardButton, &cClassEnchantPopup::SelectComposeCard},
  };
  // Once a result is stored the popup takes no more commands, not even close; it then closes
  // itself through EndEffectforAndroid.
  if (m_ResultItem) return;
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

void cClassEnchantPopup::SelectComposeCard(Node* pressed) {
  const auto* card = pressed->getUserData<cQuenzaItem>();
  if (!card) return;
  // A held card is taken out and leaves its slot empty without moving the other one. A new card
  // goes into the first empty slot; with both taken, nothing changes.
  if (const auto held = std::ranges::find(slots_, card->uid()); held != slots_.end()) {
    *held = kEmpty;
  } else if (const auto free = std::ranges::find(slots_, kEmpty); free != slots_.end()) {
    *free = card->uid();
  }
  UpdateSelectInfo();
  UpdateCardList();
}

void cClassEnchantPopup::sort(ItemOrder order) {
  m_SortType = order;
  UpdateCardList();
}

void cClassEnchantPopup::send() {
  if (!hasPair()) return;
  if (myUser().money < m_CurrencyValue) return sceneManager().BuildGotoShop(Currency::Money);
  // The request takes five uids; the pair fills the first two and the rest are sent as kEmpty.
  const int64_t uids[] = {slots_[0], slots_[1], kEmpty, kEmpty, kEmpty};
  cNet::sharedClass()->SendCS_QUENZA_ITEM_CARD_MIX(myUser().userNumber, false, uids, true);
}

void cClassEnchantPopup::SetClassEnchantEffect(cQuenzaItem* result) {
  m_ResultItem = result;
  auto* stage = CCVxPopupEx::simplePopup(kEnchantEffectFile, "BackGround", false, ePopupOpenActionType::None);
  // Without the stage there is no effect whose end could close the popup, so the closing steps run
  // at once.
  if (!stage) return EndEffectforAndroid();
  getUIRoot()->addChild(stage, Depth::BackEffect);

  const std::string tint = result->grade() == kPurpleGrade ? "_purple" : "";
  CCVxSprite* back = addEffect(*stage->getUIRoot(), kEnchantEffectFile, "compose_effect_back" + tint);
  // The end of the back effect closes the popup, while the card's appearance hangs on a separate
  // timer of 2.8 seconds.
  back->playEndTarget(this, &cClassEnchantPopup::EndEffectforAndroid);
  startEffect(back);
  // This one goes into the popup's own root, not into the stage, so that its depth counts against
  // that of the result card.
  startEffect(addEffect(*getUIRoot(), kEnchantEffectFile, "compose_effect_front" + tint, Depth::FrontEffect));
  scheduleOnce(&cClassEnchantPopup::ShowResultCard, kRevealSeconds);
}

void cClassEnchantPopup::ShowResultCard() {
  auto* holder = CCVxUILayerEx::simpleUI(kEnchantEffectFile, "compose_Scard");
  if (!holder) return;
  showCardIn(*holder, "<layer>scard", m_ResultItem);
  getUIRoot()->addChild(holder, Depth::Card);
}

void cClassEnchantPopup::EndEffectforAndroid() {
  if (m_ParentView) {
    m_ParentView->UpdateInventoryCardList();
    m_ParentView->ShowCardInfo(m_ResultItem);
  }
  m_eCloseActionType = ePopupCloseActionType::None;
  close();
}

}  // namespace quenza
