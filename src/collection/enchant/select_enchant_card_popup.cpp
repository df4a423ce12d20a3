/*
 * Keeps a selection of material cards for one target card and works out the cost and the level
 * reached as it changes. Both ways of opening go through build; then either the inventory's
 * candidates or copies of the guide's sample become rows, which showRows puts into a scrolling
 * list. A press on a row comes back to SelectItem, while sorting, selecting all and the switch for
 * maxed cards build the rows anew. The selection outlives such a rebuild, as new rows are matched
 * to it by uid. It reaches the tab through confirm; closing by the other button drops it.
 */
#include "collection/enchant/select_enchant_card_popup.h"

#include "collection/enchant/enchant_common.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/guides.h"
#include "collection/screen_parts.h"
#include "shell/dialogs/message_box.h"
#include "shell/dialogs/notice_box.h"
#include "state/global.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/list_content.h"

namespace quenza {
namespace {

constexpr auto kReachedLevelText = "s1930";
constexpr auto kChosenCountText = "s1982";
constexpr auto kTooDearText = "s2068";
constexpr auto kHigherLevelText = "s2090";
constexpr auto kNoMaxedCardText = "s2812";

constexpr float kRowGap = 2;
constexpr int kGuideRowCount = 6;
constexpr Vec2 kNoticeOffset{-115, -20};
constexpr float kNoticeSeconds = 3;

int64_t equippedUid() { return myUser().character.cardUid; }

// Material cards do not count as maxed characters here, even when they are at their enchant limit.
bool isMaxedCharacter(const cQuenzaItem* card) {
  return cUtil::isMaxEnchantCard(card) && !isMaterialCard(card->characterRow(), card->grade());
}

}  // namespace

bool cSelectEnchantCardPopup::InitSelectEnchantCardPopup(cInventoryEnchant* tab, cQuenzaItem* target) {
  if (!build(isFeatureOn(eLOCALIZE_FUNCID::MaxLevelMaterialCard) ? "card_pop" : "card_pop_off", tab, target))
    return false;
  UpdateCardList();
  return true;
}

bool cSelectEnchantCardPopup::MakeScriptEnchantCard(cInventoryEnchant* tab, cQuenzaItem* sample) {
  if (!build("card_pop", tab, sample)) return false;
  std::vector<Node*> rows;
  for (int tag = 0; tag < kGuideRowCount; ++tag) {
    // The rows share one sample, so the tag, 0 to 5, is what tells them apart.
    rows.emplace_back(makeRow(sample))->setTag(tag);
  }
  m_HaveCardCount = kGuideRowCount;
  showRows(rows);
  return true;
}

bool cSelectEnchantCardPopup::build(std::string_view layout, cInventoryEnchant* tab, cQuenzaItem* target) {
  // A null target is turned away here because UpdateInfo, further down, reads the target without a
  // check. For the same reason m_SelectItem must be set before that call.
  if (!target || !initWithMultiSceneOfFile(kEnchantFile, layout)) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cSelectEnchantCardPopup::OnCommand);
  m_ParentView = tab;
  m_SelectItem = target;
  UpdateInfo();
  setCheck(false);
  return true;
}

OwnedItems cSelectEnchantCardPopup::candidates() const {
  return inventory().GetHaveItemListforEnchant(equippedUid(), m_SelectItem, m_SortType, includeMaxed_);
}

bool cSelectEnchantCardPopup::ExistSelectItem(const cQuenzaItem* card) const {
  // Compares uids, not pointers, so a card is still recognised if the inventory hands it out as
  // another object.
  return std::ranges::any_of(selection_, [card](const auto& chosen) { return chosen->uid() == card->uid(); });
}

void cSelectEnchantCardPopup::UpdateCardList() {
  const OwnedItems cards = candidates();
  const bool listsMaxed = isFeatureOn(eLOCALIZE_FUNCID::MaxLevelMaterialCard);
  std::vector<Node*> rows;
  for (cQuenzaItem* card : cards) {
    // With the feature off, a card at its top level gets no row: if the maximum is 10, a card at 9
    // is listed and one at 10 is not.
    if (listsMaxed || card->cardLevel() < card->getHaveItem().maxLevel) rows.push_back(makeRow(card));
  }
  m_HaveCardCount = static_cast<int>(cards.size());
  showRows(rows);
}

cSelectEnchantCard* cSelectEnchantCardPopup::makeRow(cQuenzaItem* card) {
  auto* row = cSelectEnchantCard::node();
  // The row is hidden before it is initialised, so that its filling can wait until it is shown.
  // ExistSelectItem then gives it the right mark, which is how ticks survive a rebuild.
  row->setIsVisible(false);
  row->InitSelectEnchantCard(this, card, ExistSelectItem(card));
  return row;
}

void cSelectEnchantCardPopup::showRows(const std::vector<Node*>& rows) {
  Node* list = nullptr;
  // The first row is shown early to be measured, and its size becomes the cell size for the whole
  // list. Without rows the list stays null, and the slot is handed null in place of a list.
  if (auto* first = rows.empty() ? nullptr : dynamic_cast<CCVxUILayer*>(rows.front())) {
    first->setIsVisible(true);  // It has no size before.
    const ListGrid grid{.type = ScrollType::Horizontal, .cell = first->getLayoutBounds().size, .spacing = kRowGap};
    list = cClippingScrollLayer::CreateClippingScrollLayer(
        kCardHolderTag, grid.type, {{}, getControlSize(kCardSlotLayer)}, createListContent(rows, grid));
  }
  setControlChild(kCardSlotLayer, list, kCardHolderTag);
  setControlVisible("<text>nocard", m_HaveCardCount == 0);
  UpdateButton();
}

void cSelectEnchantCardPopup::UpdateButton() {
  // The visible button stands for the order in use, and pressing it asks for the opposite one:
  // under HighestGrade the sortup button shows, and its command sorts by LowestGrade.
  setControlVisible("<btn>sortup", m_SortType == ItemOrder::HighestGrade);
  setControlVisible("<btn>sortdown", m_SortType == ItemOrder::LowestGrade);
  // With 3 of 5 cards chosen the button is enabled, with 5 of 5 it is not. An empty inventory
  // disables it too, since 0 is not below 0. The signed size keeps the comparison with an int
  // sound.
  setControlEnabled("<btn>cardall", std::ssize(selection_) < m_HaveCardCount);
}

void cSelectEnchantCardPopup::UpdateInfo() {
  const OwnedItems chosen = cardsOf(selection_);
  const int64_t cost = cUtil::CalcCardEnchantCost(m_SelectItem, chosen);
  setText("<text>cost", cUtil::NumToMoney(cost));
  // The hint comes up on each update that finds the cost above the player's money, so adding more
  // cards brings it again. A cost equal to the money raises none, and a guide suppresses it.
  if (myUser().money < cost && !isGuideRunning()) getUIRoot()->addChild(makeHint(kEnchantFile, "guide", kTooDearText));

  // The level shown is a preview and changes nothing on the card. The target's own exp and the
  // gain are added first and the sum is looked up: 40 on the card and 25 from the materials are
  // looked up as 65.
  const int exp = m_SelectItem->progress().exp + cUtil::CalcCardEnchantAddExp(m_SelectItem, chosen);
  const int level = itemCatalogue().GetCharacterCardLevel(m_SelectItem->characterRow(), m_SelectItem->grade(), exp);
  setText("<text>exp2", trf(kReachedLevelText, level));
  setText("<text>cardea", trf(kChosenCountText, static_cast<int>(chosen.size())));
}

void cSelectEnchantCardPopup::SelectItem(cQuenzaItem* card) {
  // The guide's rows all carry the same card, so an ordinary toggle would take out on the second
  // press what the first had put in. Adding regardless lets three presses count as three
  // materials, which means that the selection can hold one uid several times during a guide.
  if (ExistSelectItem(card) && !isGuideRunning()) {
    std::erase_if(selection_, [card](const auto& chosen) { return chosen->uid() == card->uid(); });
  } else {
    selection_.emplace_back(card);
    // Checks just the card that was added, so an earlier high-level choice does not repeat the
    // warning.
    warnOfHigherLevel({&card, 1});
  }
  UpdateButton();
  UpdateInfo();
}

void cSelectEnchantCardPopup::selectGuideRow(int tag) {
  const Node* slot = getControl(kCardSlotLayer);
  const auto* list = slot ? slot->getChildByTag<cClippingScrollLayer>(kCardHolderTag) : nullptr;
  // The row is looked up by tag through the scroll list. If the slot, the list or the row is
  // absent, nothing is marked and the selection stays as it was.
  auto* row = list ? list->getScrollNode()->getChildByTag<cSelectEnchantCard>(tag) : nullptr;
  if (!row) return;
  row->UpdateSelect(true);
  // The target doubles as the material here, because the guide's popup is built with its sample as
  // the target.
  SelectItem(m_SelectItem);
}

void cSelectEnchantCardPopup::warnOfHigherLevel(std::span<cQuenzaItem* const> cards) {
  // One hint covers however many cards are higher. A card at the target's own level does not raise
  // it.
  if (std::ranges::any_of(cards,
                          [this](const cQuenzaItem* card) { return card->cardLevel() > m_SelectItem->cardLevel(); }))
    addChild(makeHint(kLobbyBackgroundFile, "guide_1", kHigherLevelText));
}

void cSelectEnchantCardPopup::OnCommand(Node* sender, const std::string& command) {
  using Popup = cSelectEnchantCardPopup;
  static const CommandTable<Popup> kCommands{
      {"<btn>ok", &Popup::confirm},
      {"<btn>close", &Popup::close},
      {"<btn>sortup", &Popup::sort, ItemOrder::LowestGrade},
      {"<btn>sortdown", &Popup::sort, ItemOrder::HighestGrade},
      {"<btn>cardall", &Popup::SelectALL, true},
      {"<btn>check", &Popup::toggleMaxedCards},
      {"<btn>checked", &Popup::toggleMaxedCards},
  };
  playEffect(SE::Click);
  if (!passToGuide(sender, command)) kCommands.dispatch(this, sender, command);
}

void cSelectEnchantCardPopup::confirm() {
  // The tab is held weakly and may be gone by now; the popup closes either way.
  if (m_ParentView) m_ParentView->AddSelectEnchantInfo(selection_);
  close();
}

void cSelectEnchantCardPopup::sort(ItemOrder order) {
  m_SortType = order;
  // Only the order of the rows changes. The selection is kept, so neither the cost nor the level
  // needs an update.
  UpdateCardList();
}

void cSelectEnchantCardPopup::SelectALL(bool select) {
  const OwnedItems cards = select ? candidates() : OwnedItems{};
  // Replaces the selection instead of adding to it, so cards chosen before do not end up in it
  // twice. Passing false empties it.
  selection_.assign(cards.begin(), cards.end());
  UpdateCardList();
  UpdateInfo();
  // Runs over the whole new selection, unlike the check for a single card in SelectItem.
  warnOfHigherLevel(cards);
}

void cSelectEnchantCardPopup::toggleMaxedCards() {
  // Switching off is always allowed, while switching on needs a maxed card in the inventory. The
  // later steps run even after the refusal, and their order matters: the notice may switch the
  // option back off, and the clean-up of the selection and the new rows must see the final state.
  if (includeMaxed_ || inventory().checkHaveMaxEnchantCard(equippedUid(), m_SelectItem)) {
    setCheck(!includeMaxed_);
  } else {
    cMessageBox::ShowMessageBox(BoxType::Ok, kNoMaxedCardText);
  }
  showIncludeMaxEnchantCardNotice();
  UncheckSelectCardList();
  UpdateCardList();
  UpdateInfo();
}

void cSelectEnchantCardPopup::setCheck(bool includeMaxed) {
  includeMaxed_ = includeMaxed;
  setControlVisible("<btn>checked", includeMaxed);
}

int cSelectEnchantCardPopup::getMaxEnchantCardCount() const {
  const OwnedItems cards = inventory().GetHaveItemList(ItemType::CharacterCard, ItemOrder::HighestGrade);
  return static_cast<int>(std::ranges::count_if(cards, [this](const cQuenzaItem* card) {
    // The target and the equipped card are left out, so owning no other maxed card gives 0.
    return card->uid() != m_SelectItem->uid() && card->uid() != equippedUid() && isMaxedCharacter(card);
  }));
}

void cSelectEnchantCardPopup::showIncludeMaxEnchantCardNotice() {
  if (!includeMaxed_ || getMaxEnchantCardCount() > 0) return;
  // The option is switched off before the notice is created, so it is off even when there is no
  // notice to show.
  setCheck(false);
  cNoticeBox* notice = cNoticeBox::node(tr(kNoMaxedCardText));
  if (!notice) return;
  notice->m_bCloseOnOutsideTouch = true;
  notice->adjustUINodeToCenter();
  notice->setPosition(kNoticeOffset);
  notice->timeToSayGoodbye(kNoticeSeconds);
  getUIRoot()->addChild(notice, OverlayDepth::Top);
}

void cSelectEnchantCardPopup::UncheckSelectCardList() {
  if (includeMaxed_) return;
  std::erase_if(selection_, [this](const auto& card) {
    // Maxed cards of the target's own character stay chosen: with a target of characterRow 7, a
    // maxed card of row 7 is kept and one of row 9 is dropped. The rows are rebuilt afterwards,
    // which clears the marks of dropped cards.
    return isMaxedCharacter(card) && card->characterRow() != m_SelectItem->characterRow();
  });
}

}  // namespace quenza
