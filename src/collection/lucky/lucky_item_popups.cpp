/*
 * Builds the small popups of the lucky-item screen and turns their buttons into calls on the scene
 * or requests to the server. The information popup leads to the next step: an owned item goes on
 * to the choice of a slot, a worn one is taken off, and a sale opens as a child of the popup
 * itself. The picked item and the slot-choosing mode live in the scene, so a popup that ends a
 * step must reset them through its own closing method and not by a bare close().
 */
#include "collection/lucky/lucky_item_popups.h"

#include "collection/guides.h"
#include "collection/lucky/lucky_item_info_scene.h"
#include "net/net.h"
#include "rules/lucky_capacity.h"
#include "rules/skill_records.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"

namespace quenza {
namespace {

constexpr auto kTopStatText = "s3049";
constexpr auto kCannotSellText = "s2709";
constexpr auto kCannotSellCaption = "s2710";
constexpr auto kSellQuestionText = "s2605";
constexpr auto kExtensionText = "s2915";
constexpr int kResellTag = 11;
constexpr int kResellDepth = 5;

// Gives the item's book entry, if it has one.
const _LuckyItemDictionary* showItem(CCVxUILayer& layout, cSkillItem& item) {
  // The slot is filled first, so an item without a record still shows its widget while the texts
  // stay as the layout has them.
  cLuckyItemInfoScene::withLevel(&item)->placeIn(layout, lucky::kItemLayer);
  const _SKILL_UID_INFO* info = item.getSkillInfo();
  return info ? lucky::describe(layout, *info, lucky::statAt(*info, item.getSkillItem().level)) : nullptr;
}

// Worked out afresh from the current capacity on each call, so the price shown and the item bought
// follow the same rule.
LuckyExtension nextExtension() { return luckyExtensionFor(myUser().luckyItemCapacity, itemCatalogue()); }

void buyExtension() {
  const LuckyExtension extension = nextExtension();
  // The exact price is enough: at a price of 100, 100 coins buy and 99 lead to the shop.
  if (myPlayer().GetHaveCoin() < extension.coinPrice) return sceneManager().BuildGotoShop(Currency::Coins);
  cNet::sharedClass()->SendCS_QUENZA_ITEM_SKILLINVEN_MAXCOUNT(extension.itemId);
}

}  // namespace

bool cLuckyItemEquipInfoPopup::InitLuckyItemPopup(cLuckyItemScene* scene, LuckyInfoKind kind, cSkillItem* item) {
  const auto* layout = kind == LuckyInfoKind::Owned ? "iteminfo_pop" : "itemcancel_pop";
  if (!item || !initWithMultiSceneOfFile(lucky::kLayoutFile, layout)) return false;
  m_LuckyItemScene = scene;
  m_Type = kind;
  // The reference keeps the item alive while the popup is open, since confirm and the sale read it
  // later.
  m_Item = item;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cLuckyItemEquipInfoPopup::OnCommand);
  // An entry comes back only when the item has its skill record, so the record can be dereferenced
  // here.
  if (const _LuckyItemDictionary* entry = showItem(*this, *item)) {
    const _SKILL_UID_INFO& info = *item->getSkillInfo();
    setText("<text>itemlv", trf(entry->rangeFormatId.view(), lucky::topStat(info), +info.baseValue));
  }
  return true;
}

void cLuckyItemEquipInfoPopup::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<cLuckyItemEquipInfoPopup> kCommands{
      {"<btn>close", &cLuckyItemEquipInfoPopup::CloseLuckyItemInfoPopup},
      {"<btn>ok", &cLuckyItemEquipInfoPopup::confirm},
      {"<btn>sell", &cLuckyItemEquipInfoPopup::offerSale},
  };
  playEffect(SE::Click);
  if (!passToGuide(sender, command)) kCommands.dispatch(this, sender, command);
}

void cLuckyItemEquipInfoPopup::confirm() {
  if (m_Type == LuckyInfoKind::Owned) {
    // Closes without CloseLuckyItemInfoPopup, which would clear the selected uid. The coming press
    // on a slot needs that uid to find the item.
    m_LuckyItemScene->ShowSelectPopup(m_Item);
    return close();
  }
  m_LuckyItemScene->UnEquipLuckyItem(m_Item->getSkillItem().uid);
  CloseLuckyItemInfoPopup();
}

void cLuckyItemEquipInfoPopup::offerSale() {
  // A worn item cannot be sold. It has to be taken off first.
  if (lucky::slotOf(m_Item->getSkillItem().uid)) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kCannotSellText)->SetBtnText(kCannotSellCaption);
  } else {
    addChild(CLuckyItemResellPopup::node(this), kResellDepth, kResellTag);
  }
}

// Clears the selection before the refresh, so the bag is updated with nothing picked. The resale
// popup is a child and is removed here too.
void cLuckyItemEquipInfoPopup::CloseLuckyItemInfoPopup() {
  m_LuckyItemScene->setSelectOwnedSkillUID(lucky::kNoItem);
  m_LuckyItemScene->UpdateSkillItemState();
  removeChildByTag(kResellTag);
  close();
}

bool cLuckyItemEquipSelectPopup::InitLuckySelectPopup(cLuckyItemScene* scene, cSkillItem* item) {
  if (!item || !initWithMultiSceneOfFile(lucky::kLayoutFile, "ItemSelect_pop", false, ePopupOpenActionType::Fade)) {
    return false;
  }
  m_LuckyItemScene = scene;
  m_eCloseActionType = ePopupCloseActionType::Fade;
  adjustUINodeToPivot();
  setCommandTarget(this, &cLuckyItemEquipSelectPopup::OnCommand);
  // An entry again implies a skill record, so the dereference depends on this test.
  if (showItem(*this, *item)) setText("<text>itemlv", trf(kTopStatText, lucky::topStat(*item->getSkillInfo())));
  playControl("<scene>arrow", true);
  return true;
}

void cLuckyItemEquipSelectPopup::OnCommand() {
  // During a guide a tap does not cancel the choice. It then ends when EquipLuckyItem closes this
  // popup.
  if (isGuideRunning()) return;
  playEffect(SE::Click);
  CloseLuckyItemSelectPopup();
}

// Undoes what ShowSelectPopup switched on, the slot mode and the marks on the slots, and drops the
// picked item. Equipping and opening the enhancement end the choice through here as well.
void cLuckyItemEquipSelectPopup::CloseLuckyItemSelectPopup() {
  m_LuckyItemScene->setSelectOwnedSkillUID(lucky::kNoItem);
  m_LuckyItemScene->setIsSelectEquipMode(false);
  m_LuckyItemScene->UpdateSkillItemState();
  m_LuckyItemScene->SetEquipSkillItemSelect(false);
  close();
}

bool CLuckyItemResellPopup::InitLuckyItemResellPopup(cLuckyItemEquipInfoPopup* owner) {
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, "itemsell_pop")) return false;
  m_EquipInfoPopup = owner;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &CLuckyItemResellPopup::OnCommandResell);
  setControlCosts("<btn>ok");
  // The owner must be non-null and hold an item. Its own setup refuses a null one.
  cSkillItem& item = *owner->getItem();
  // The price needs only the skill record, so it is shown even when the item has no book entry.
  if (const _SKILL_UID_INFO* info = item.getSkillInfo()) setText("<text>costnum", cUtil::NumToMoney(info->sellPrice));
  if (const _LuckyItemDictionary* entry = showItem(*this, item)) {
    setText("<text>itemsell", trf(kSellQuestionText, tr(entry->nameId.view())));
  }
  return true;
}

void CLuckyItemResellPopup::OnCommandResell(Node*, const std::string& command) {
  playEffect(SE::Click);
  // Only the ok button sells, but every command closes both popups. The uid is read through the
  // owner, so the request goes out before the owner closes.
  if (command == "<btn>ok")
    cNet::sharedClass()->SendCS_SELL_SKILL_ITEM(m_EquipInfoPopup->getItem()->getSkillItem().uid);
  // This also removes the present popup, a child of the owner, so no member may be used after the
  // call.
  m_EquipInfoPopup->CloseLuckyItemInfoPopup();
}

bool CLuckyItemInvenExtendPopup::InitLuckyItemInvenExtendPopup() {
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, "invenextend_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &CLuckyItemInvenExtendPopup::OnCommand);
  setControlCosts("<btn>ok");
  const int capacity = myUser().luckyItemCapacity;
  setText("<_text>cost", cUtil::NumToMoney(nextExtension().coinPrice));
  setText("<text>info", trf(kExtensionText, capacity, capacity + kLuckyCapacityStep));
  return true;
}

void CLuckyItemInvenExtendPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  // The popup closes whether the purchase was sent or the player was led to the shop.
  if (command == "<btn>ok") buyExtension();
  close();
}

bool cNoneLuckyItemPopup::initNoneLuckyItemPopup(cLuckyItemScene* scene) {
  if (!initWithMultiSceneOfFile(lucky::kLayoutFile, "ItemgAlert_pop", false)) return false;
  m_LuckyItemScene = scene;
  m_bClaimOutsideTouch = true;
  adjustUINodeToPivot();
  return true;
}

// Overrides the base handler, which is why the setup sets no command target as the other popups
// do.
void cNoneLuckyItemPopup::onCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>gacha") m_LuckyItemScene->openBox();
  close();
}

}  // namespace quenza
