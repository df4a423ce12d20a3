// The server's answers about lucky items.
#include "collection/lucky/lucky_item_scene.h"

#include "collection/guides.h"
#include "collection/lucky/enhance_popup.h"
#include "collection/lucky/gotcha_popup.h"
#include "collection/lucky/lucky_item_popup.h"
#include "lobby/lobby_scene.h"
#include "protocol/message_table.h"
#include "protocol/replies/lucky_replies.h"
#include "rules/skill_manager.h"
#include "script/script_system.h"
#include "shell/dialogs/message_box.h"
#include "shell/lobby_tags.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kReceivedText = "s2700";
constexpr auto kGoThereCaption = "s2702";
constexpr auto kLaterCaption = "s2701";
constexpr auto kSoldText = "s2602";
constexpr auto kExtendedText = "s2912";
constexpr int kOfferTag = 8;
// What the guide's "SlotEquip" answers when the item is on at last.
constexpr int kGuideEquipStep = 9;

void moveSkillItemMail() { changeScene(SCENE::LuckyItem); }

void closeLobbyGiftBox() {
  auto* lobby = sceneManager().current<cLobbyScene>();
  if (lobby && lobby->GetGiftBox()) lobby->getRoot()->removeChildByTag(LobbyChild::GiftBox);
}

// An equipped item has its level in two places, the bag's record and the copy in the user's
// luckyItems, and both must agree. The bag is raised first and then copied to the slot, so level 3
// becomes 4 in both. A uid that is not in the bag changes nothing.
void raiseLevel(int64_t uid) {
  cSkillItem* item = inventory().GetSkillItem(uid);
  if (!item) return;
  item->GetSkillItem()->level += 1;
  if (const auto slot = lucky::slotOf(uid)) myUser().luckyItems[*slot] = item->getSkillItem();
}

}  // namespace

void cLuckyItemScene::OnReceive(Packet& packet) {
  // Built on the first call and shared by every instance, which is why the scene itself is handed
  // to dispatch.
  static const MessageTable<cLuckyItemScene> kMessages{
      &cLuckyItemScene::onBoxBought, &cLuckyItemScene::onSold,     &cLuckyItemScene::onEquipped,
      &cLuckyItemScene::onEnhanced,  &cLuckyItemScene::onExtended,
  };
  kMessages.dispatch(*this, packet);
}

void cLuckyItemScene::onBoxBought(const CSC_BUY_SKILL_BOX& reply) {
  const _SKILL_STORE_INFO* box = skillCatalogue().GetSkillStoreInfo(reply.boxKind);
  // The code below reads the first item, so a reply without items, or for a box that the catalogue
  // lacks, is dropped whole.
  if (!box || reply.items.empty()) return;
  inventory().AddSkillItem(reply.items.front());

  // The item is in the bag by now, whichever branch follows. A box with a negative grade only asks
  // whether to go to the lucky-item screen, but during a guide that question is skipped. The
  // enchant guide just records its step as done, and the remaining cases show the result.
  if (!isGuideRunning() && box->boxGrade < 0) {
    cMessageBox::Ask(kReceivedText, {}, [] { moveSkillItemMail(); })
        ->SetBtnText(kGoThereCaption, kLaterCaption)
        ->setTag(kOfferTag);
  } else if (scriptSystem().GetCheckOutGameKind(OutGameGuide::LuckyItemEnchant)) {
    myUser().luckyEnhanceGuideStep = kGuideStepDone;
  } else {
    closeLobbyGiftBox();
    showGotchaResult(reply.boxKind, reply.items.front());
  }
}

void cLuckyItemScene::showGotchaResult(int kind, const OWNED_SKILL_INFO& record) {
  cLuckyItemPopup::show({.Itemtype = kind, .SkillUID = record.skillId});
  // The machine lists the bag anew when it closes, and may have closed before the capsule came.
  const auto* machine = findPopup<cGotchaPopup>(LuckyChild::Box);
  const bool isMachineOpen = machine && !machine->isClosing();
  // With the machine open and no guide running, the list is left for the machine's closing to
  // refresh.
  if (isGuideRunning() || (currentSceneId() == SCENE::LuckyItem && !isMachineOpen)) UpdateSkillItemList();
}

void cLuckyItemScene::onSold(const LuckyItemSoldReply& reply) {
  if (reply.uid == lucky::kNoItem) return;
  // The item must leave the inventory before the two updates, because both draw from it.
  inventory().DelSkillItem(reply.uid);
  UpdateEquipSkillItem();
  UpdateSkillItemList();
  ShowSkillItemResellConfirmPopup();
}

void cLuckyItemScene::onEquipped(const LuckyItemEquippedReply& reply) {
  // The slot comes from the reply and is used as an index into luckyItems, so a number out of
  // range ends here.
  if (reply.slot < 0 || reply.slot >= kEquippedLuckyItemCount) return;
  // No item means that the slot was emptied. A uid that the bag doesn't hold leaves the slot as it
  // was.
  if (reply.uid == lucky::kNoItem) {
    myUser().luckyItems[reply.slot] = {};
  } else if (const cSkillItem* item = inventory().GetSkillItem(reply.uid)) {
    myUser().luckyItems[reply.slot] = item->getSkillItem();
    CheckEquipSlotToolTip(reply.slot);
  }
  // The answer may come after the player has left the screen. The user's record is changed in
  // either case, the widgets only here.
  if (currentSceneId() == SCENE::LuckyItem) {
    UpdateEquipSkillItem();
    UpdateSkillItemState();
  }
  // The script is asked only while the first guide is the one checked, since the && stops before
  // the call otherwise. An answer other than 9 leaves the guide step alone.
  if (scriptSystem().GetCheckOutGameKind(OutGameGuide::LuckyItem) &&
      scriptSystem().ScriptFunctionCall("SlotEquip", 1) == kGuideEquipStep) {
    myUser().luckyItemGuideStep = kGuideStepDone;
  }
}

// The inventory changes at once, since the popup may be gone. The popup plays the result on its own copies.
void cLuckyItemScene::onEnhanced(const CSC_ENCHANT_SKILL_ITEM& reply) {
  auto* popup = findPopup<CLuckyItemEnhancePopup>(LuckyChild::Enhance);
  // A popup on its way out counts as gone, so the result goes to the lists below instead.
  if (popup && popup->isClosing()) popup = nullptr;
  // Reading and clearing in one step keeps a later reply from using the same material uid again.
  const std::optional<int64_t> sent = std::exchange(sentMaterialUid_, std::nullopt);
  // Without a remembered uid the material can only come from the popup's second choice. This check
  // therefore also guarantees that popup is not null where getSelected2 is called.
  if (!sent && (!popup || popup->getIsEnhance())) return;

  const int64_t uid = reply.target.uid;
  if (reply.success) raiseLevel(uid);
  // The material is used up whether the enhancement succeeded or failed. It is read before the
  // popup is told the result.
  inventory().DelSkillItem(sent ? *sent : popup->getSelected2());
  if (popup) return reply.success ? popup->SuccessedLuckyItemEnhance(uid) : popup->FailedLuckyItemEnhance(uid);
  if (currentSceneId() != SCENE::LuckyItem) return;
  UpdateEquipSkillItem();
  UpdateSkillItemList();
}

void cLuckyItemScene::onExtended(const LuckyInventoryExtendedReply& reply) {
  if (reply.capacity < 1) return;
  // Kept before the new value overwrites it, because the confirmation names both, such as 20 and
  // 25.
  const int oldCapacity = myUser().luckyItemCapacity;
  myUser().luckyItemCapacity = reply.capacity;
  UpdateSkillItemList();
  ShowMaxSkillInventoryConfirmPopup(oldCapacity, reply.capacity);
}

void cLuckyItemScene::ShowSkillItemResellConfirmPopup() { showConfirmation(kSoldText); }

void cLuckyItemScene::ShowMaxSkillInventoryConfirmPopup(int oldCapacity, int newCapacity) {
  showConfirmation(trf(kExtendedText, oldCapacity, newCapacity));
}

void cLuckyItemScene::showConfirmation(std::string_view text) {
  // Takes down the previous confirmation first, so that two answers in a row don't pile up their
  // boxes.
  removeChild(confirmation_);
  confirmation_ = cMessageBox::ShowMessageBox(BoxType::Ok, text, {}, {}, this);
}

}  // namespace quenza
