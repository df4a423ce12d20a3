/*
 * Shows the skin tab: a strip of character cards and the looks of the chosen character.
 * UpdateInventorySkin clears both and builds the cards first, because that chooses the first card,
 * and the looks are drawn from m_SeleteCardInfo. Tapping a card moves the choice and redraws only
 * the looks. Tapping a look opens its popup, or for the plain look asks whether to take the skin
 * off, and a yes sends the request. UpdateSeleteCard later replaces the chosen card by the uid it
 * is given.
 */
#include "collection/skins/inventory_skin.h"

#include "collection/inventory/inventory_scene.h"
#include "collection/skins/skin_info_popup.h"
#include "net/net.h"
#include "shell/dialogs/message_box.h"
#include "shell/overlay_tags.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "widgets/clipping_scroll_layer.h"

namespace quenza {
namespace {

constexpr auto kTakeOffQuestion = "s3434";
constexpr auto kTakeOffCaption = "s3435";
constexpr auto kKeepCaption = "s3436";

constexpr int kLookListTag = 7;
constexpr Rect kCharacterView{128, 49, 667, 130};
constexpr float kCharacterScale = 0.5f;
constexpr float kCharacterGap = 50;
// The gap shrinks with the card, so 50 becomes 25 on the screen. A card 200 wide would give a
// pitch of (200 + 50) * 0.5 = 125.
constexpr float kCharacterPitch = (kCardSize.width + kCharacterGap) * kCharacterScale;
constexpr float kCharacterMargin = 20;
constexpr float kCharacterRise = 6;  // keeps the frame and the shadow clear of the view's edge
constexpr int kFixedSlots = 5;
constexpr size_t kMostFixedLooks = 3;
constexpr float kLookMargin = 15;
constexpr float kLookGap = 10;

std::vector<const _SKIN_INTEGRATION_INFO*> skinRecords(const std::vector<int>& ids) {
  std::vector<const _SKIN_INTEGRATION_INFO*> records;
  for (const int id : ids) {
    // An id without a record is left out, so the result holds no null but can be shorter than the
    // list of ids.
    if (const auto* record = inventory().GetSkinIntegrationInfo(id)) records.push_back(record);
  }
  return records;
}

std::vector<const _SKIN_INTEGRATION_INFO*> skinsOf(int characterId) {
  return skinRecords(inventory().GetCharacterSkinInfoUIDList(characterId));
}

// The player has agreed to take the skin off.
void OnCommandSkinEquipPopup(int characterId) {
  // The worn skin is looked up when the player answers, not when the question appears. If none is
  // worn by then, nothing is sent.
  const cQuenzaItem* skin = wornSkin(characterId);
  if (skin) cNet::sharedClass()->SendCS_EQUIPSKIN_QUENZA_ITEM(myUser().userNumber, false, skin->uid());
}

Node* fillSlots(CCVxUILayer* slots, const std::vector<Node*>& looks) {
  for (int slot = 0; slot < kFixedSlots; ++slot) {
    // Slots beyond the last look get an empty card, so three looks leave slots 4 and 5 as
    // background. Looks past the fifth would not be placed, but the caller comes here with three
    // at most.
    Node* look = slot < std::ssize(looks) ? looks[slot] : CCVxUILayerEx::simpleUI(kSkinFile, "skincard_bg");
    slots->setControlChild(formatText("<layer>card%d", slot + 1), look);
  }
  return slots;
}

Node* makeStrip(const std::vector<Node*>& items, float margin, Size cell, const Rect& view) {
  Node* content = Node::node();
  for (Node* item : items) {
    // The number of children serves as the item's index, so the position must be set before the
    // item is added. With a margin of 20 and a pitch of 125 the items stand at 20, 145 and 270.
    item->setPositionX(margin + cell.width * static_cast<float>(content->getChildrenCount()));
    content->addChild(item);
  }
  // The margin counts twice, once for each end. Three such items make a content width of 2 * 20 +
  // 3 * 125 = 415.
  content->setContentSize({2 * margin + cell.width * static_cast<float>(items.size()), cell.height});
  return cClippingScrollLayer::CreateClippingScrollLayer(kNoTag, ScrollType::Horizontal, view, content);
}

}  // namespace

void cInventorySkin::UpdateInventorySkin() {
  ClearInventorySkin();
  UpdateCardList();
  UpdateSkinList();
}

void cInventorySkin::ClearInventorySkin() {
  // A question still open concerns a character from the lists being cleared, so it goes with them.
  if (question_) question_->removeFromParent();
  ClearCardList();
  ClearSkinList();
}

void cInventorySkin::ClearCardList() {
  // The chosen card is a child of the strip, so the pointer is dropped before the strip is
  // removed. Otherwise the next select would reach for a card of the old list.
  m_SeleteCardInfo = nullptr;
  removeChildByTag(kListTag);
}

void cInventorySkin::ClearSkinList() { removeChildByTag(kLookListTag); }

void cInventorySkin::UpdateCardList() {
  std::vector<Node*> cards;
  for (const auto* skin : skinRecords(inventory().GetEquipedSkinInfoUIDList())) {
    cCardInfoScene* card = makeCharacterCard(*skin);
    card->setPositionY(kCharacterRise);
    // The first card becomes the choice. With no cards at all the choice stays null, and
    // UpdateSkinList then shows no looks.
    if (cards.empty()) select(card);
    cards.push_back(card);
  }
  const Size cell{kCharacterPitch, kCardSize.height * kCharacterScale};
  addChild(makeStrip(cards, kCharacterMargin, cell, kCharacterView), 0, kListTag);
}

cCardInfoScene* cInventorySkin::makeCharacterCard(const _SKIN_INTEGRATION_INFO& skin) {
  // The mark on a character's card stands for all the skins of that character, so one new skin is
  // enough even if another is worn.
  const auto isNew = [](const _SKIN_INTEGRATION_INFO* other) { return other->isNew == 1; };
  const _SkinInfo look{.record = &skin,
                       .equipped = true,
                       .plainLook = !wornSkin(skin.characterId),
                       .mayShowNew = std::ranges::any_of(skinsOf(skin.characterId), isNew),
                       .background = SkinBackground::Character};
  auto* card = cCardInfoScene::node();
  card->InitCardInfo(look, [this, card] {
    playEffect(SE::Click);
    // The choice must move before the looks are drawn, because UpdateSkinList reads the character
    // from it.
    select(card);
    UpdateSkinList();
  });
  card->UpdateScale(kCharacterScale);
  return card;
}

void cInventorySkin::select(cCardInfoScene* card) {
  if (m_SeleteCardInfo) m_SeleteCardInfo->SetSelect(false);
  m_SeleteCardInfo = card;
  card->SetSelect(true);
}

void cInventorySkin::UpdateSeleteCard(int64_t skinUid) {
  cCardInfoScene* old = m_SeleteCardInfo;
  if (!old) return;
  // A uid that the inventory doesn't hold gives no skin, and the old record is used below. The
  // card is still made anew, so its plain look and its new mark follow the present state.
  const cQuenzaItem* owned = inventory().GetItem(skinUid);
  const auto* skin = owned ? inventory().GetSkinIntegrationInfo(owned->getHaveItem().itemId) : nullptr;
  // The player may have chosen another character while the answer was on its way.
  if (!skin || skin->characterId != old->getSkinInfo().record->characterId) skin = old->getSkinInfo().record;

  cCardInfoScene* card = makeCharacterCard(*skin);
  // The position and the parent are taken from the old card while it is still attached, so the new
  // one appears in the same place.
  card->setPosition(old->getPosition());
  old->getParent()->addChild(card);
  old->removeFromParent();
  select(card);
}

void cInventorySkin::UpdateSkinList() {
  // The old looks go first, so none remain when no card is chosen or the layout can't be loaded.
  ClearSkinList();
  auto* slots = m_SeleteCardInfo ? CCVxUILayerEx::simpleUI(kSkinFile, "bg") : nullptr;
  if (!slots) return;
  const auto skins = skinsOf(m_SeleteCardInfo->getSkinInfo().record->characterId);
  if (skins.empty()) return;
  // The plain look leads the list. It has no record of its own and borrows the first skin's, from
  // which OnCommandSkin needs only the character's id.
  std::vector<Node*> looks{makeLook(*skins.front(), true)};
  for (const auto* skin : skins) looks.push_back(makeLook(*skin, false));

  // The plain look counts too. Two skins make three looks and fit the fixed slots, while three
  // skins make four and go into a scrolling strip. For the strip the layout only supplies the
  // rectangle of the view.
  if (looks.size() <= kMostFixedLooks) return addChild(fillSlots(slots, looks), 0, kLookListTag);
  const auto* view = slots->getControlProperty("<layer>skin");
  const Size look = looks.front()->getContentSize();
  if (view)
    addChild(makeStrip(looks, kLookMargin, {look.width + kLookGap, look.height}, view->layoutRect), 0, kLookListTag);
}

Node* cInventorySkin::makeLook(const _SKIN_INTEGRATION_INFO& skin, bool plainLook) {
  const _SkinInfo info{.record = &skin,
                       .equipped = skinStateOf(skin, plainLook) == SkinState::Worn,
                       .plainLook = plainLook,
                       .mayShowNew = false};
  auto* look = cSkinInfoScene::node();
  look->InitSkinInfo(info, SkinCardMode::Tab, [this, look] { OnCommandSkin(*look); });
  return look;
}

void cInventorySkin::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>shop") goToShop(InventoryPage::Skin);
}

void cInventorySkin::OnCommandSkin(const cSkinInfoScene& look) {
  playEffect(SE::Click);
  // Tapping the plain look means wearing no skin, so it leads to the question instead of the info
  // popup.
  if (look.getSkinInfo().plainLook) {
    const int characterId = look.getSkinInfo().record->characterId;
    // The handler keeps the character's id and not the look, since the looks may be rebuilt while
    // the question is open.
    question_ = cMessageBox::Show(BoxType::PlainYesNo, kTakeOffQuestion, {}, [characterId] {
                  OnCommandSkinEquipPopup(characterId);
                })->SetBtnText(kTakeOffCaption, kKeepCaption);
    return;
  }
  auto* popup = cSkinInfoPopup::node();
  if (!popup) return;
  popup->InitSkinInfoPopup(*look.getSkinInfo().record, look.getSkinState());
  // The popup is added to the whole inventory scene and not to this tab, so clearing the tab's
  // lists doesn't remove it.
  getInventoryScene()->addChild(popup, OverlayDepth::Popup, InventoryChild::Popup);
}

}  // namespace quenza
