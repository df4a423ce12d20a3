// The server's answers about cards, and the animations that they start.
#include "collection/compose/card_composite_high_scene.h"
#include "collection/compose/card_composite_scene.h"
#include "collection/compose/inventory_compose.h"
#include "collection/enchant/card_enchant_scene.h"
#include "collection/enchant/inventory_enchant.h"
#include "collection/enchant/max_enchant_msg_popup.h"
#include "collection/guides.h"
#include "collection/inventory/inventory_character.h"
#include "collection/inventory/inventory_scene.h"
#include "collection/skins/inventory_skin.h"
#include "protocol/message_table.h"
#include "protocol/replies/card_replies.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr auto kSkinChangedText = "s3423";
// The animation has at most this many steps: 3 materials play 3, and 8 play 5.
constexpr int kMostEnchantSteps = 5;
constexpr float kMaxEnchantMessageDelay = 0.5f;

// The next page of mail is asked for from the cursor on, so moving it past pages that are not loaded would skip them.
void addRewardMail(const _MailBoxInfo& mail) {
  // Must be worked out before the total grows. With 10 of 10 loaded it is true, the total becomes
  // 11 and the cursor moves to the new mail; compared afterwards, 10 against 11 would look
  // unfinished. With 10 of 25 loaded the cursor stays.
  const bool allLoaded = global().GetMailBoxActiveCount() >= global().getTotalMailBoxCount();
  global().setTotalMailBoxCount(global().getTotalMailBoxCount() + 1);
  global().getMailBoxList().try_emplace(+mail.uid, create<cMailBoxInfo>(mail));
  if (allLoaded) global().setLastOwnedMailUid(mail.uid);
}

// Returns the highest grade among the cards that were owned.
int removeUsedCards(const CardsComposedReply& reply) {
  // Stays 0 if none of the cards is found, which onComposed() treats like cards of grade 0.
  int highestGrade = 0;
  for (int slot = 0; slot < CardsComposedReply::kSlots; ++slot) {
    const int64_t uid = reply.usedUids[slot];
    // The grade has to be read before DelItem() takes the card out. A slot whose uid is not in the
    // inventory adds nothing to the result.
    if (const cQuenzaItem* used = inventory().GetItem(uid)) highestGrade = std::max(highestGrade, used->grade());
    inventory().DelItem(uid);
  }
  return highestGrade;
}

}  // namespace

// The table is given handlers alone, so a further answer needs a handler that takes its type and
// an entry here.
void cInventoryScene::OnReceive(Packet& packet) {
  static const MessageTable<cInventoryScene> kMessages{
      &cInventoryScene::onComposed,
      &cInventoryScene::onEnchanted,
      &cInventoryScene::onSkinEquipped,
      &cInventoryScene::onEnchantGuideFinished,
      &cInventoryScene::onComposeGuideFinished,
  };
  kMessages.dispatch(*this, packet);
}

// Brings the inventory up to date before it asks whether the screen is current, so the used cards
// go and the new one arrives wherever the player is. Only then does it choose an animation.
void cInventoryScene::onComposed(const CardsComposedReply& reply) {
  const int highestGrade = removeUsedCards(reply);
  cQuenzaItem* card = inventory().AddItem(reply.card);
  if (!isCurrent() || !card) return;
  // Nothing holds the player on the tab while the answer is on its way, and the others list the used cards too.
  if (state_ != (reply.classEnchant ? InventoryPage::Enchant : InventoryPage::Compose)) forgetUsedCards();
  if (reply.classEnchant) return enchant_->SetClassEnchantEffect(card);
  // Any grade above 0, among the used cards or on the new one, gets the roll; the shuffle below is
  // for grade 0 throughout. Used grades 0 and 1 with a new card of grade 0 give a highest grade of
  // 1, hence the roll.
  if (highestGrade > 0 || card->grade() > 0) return playComposeRoll(card, highestGrade, reply.lucky);

  auto* shuffle = cCardCompositeScene::node();
  if (!shuffle) return;
  addChild(shuffle, 0, InventoryChild::ComposeResult);
  shuffle->InitCardComposite(card);
}

// The enchant and compose tabs have their own way to drop used cards; the other tabs are refreshed
// as a whole.
void cInventoryScene::forgetUsedCards() {
  switch (state_) {
    case InventoryPage::Enchant: return enchant_->forgetUsedCards();
    case InventoryPage::Compose: return compose_->forgetUsedCards();
    default: return refreshTab();
  }
}

void cInventoryScene::playComposeRoll(cQuenzaItem* card, int highestGrade, bool lucky) {
  auto* roll = cCardCompositeHighScene::node();
  if (!roll) return;
  addChild(roll, 0, InventoryChild::ComposeResult);
  roll->InitCardComposite(card, highestGrade, lucky);
}

// Like onComposed(), it updates the inventory first and animates only for a player who is still
// looking at the enchanted card.
void cInventoryScene::onEnchanted(const CSC_QUENZA_ITEM_CARD_ENCHANT& reply) {
  const cQuenzaItem* before = inventory().GetItem(reply.card.uid);
  // Read before AddItem() puts the new values in, because the animation needs the experience from
  // which it starts. It is 0 if the card was not in the inventory.
  const int previousExp = before ? +before->getHaveItem().experience : 0;
  inventory().AddItem(reply.card);
  for (const int64_t uid : reply.materialUids) inventory().DelItem(uid);
  if (isCurrent()) {
    // The player may have left meanwhile, and be busy with other cards.
    const cQuenzaItem* target = state_ == InventoryPage::Enchant ? enchant_->getSelectItem() : nullptr;
    // Another card may be the target by now; then the used materials are just dropped from the
    // tab, without an animation.
    if (target && target->uid() == reply.card.uid) {
      SetCardEnchant(static_cast<int>(reply.materialUids.size()), previousExp);
    } else {
      forgetUsedCards();
    }
  }

  global().setMaxEnchantReward(reply.luckyItem, reply.mail);
  // A reward that came by mail is entered in the mailbox and not in the inventory, or it would
  // count twice. Without a mail the lucky item goes straight to the inventory.
  if (reply.mail.uid > 0) {
    addRewardMail(reply.mail);
  } else if (!reply.luckyItem.empty()) {
    inventory().AddSkillItem(reply.luckyItem);
  }
}

// Does nothing without materials or without a target, and tests both before it creates the effect.
void cInventoryScene::SetCardEnchant(int count, int previousExp) {
  auto* effect = count > 0 && enchant_->getSelectItem() ? cCardEnchantScene::node() : nullptr;
  if (!effect) return;
  effect->InitCardEnchant(std::min(count, kMostEnchantSteps), enchant_->getSelectItem(), previousExp,
                          enchant_->GetEnchantInfoLayer());
  addChild(effect, 0, InventoryChild::EnchantResult);
}

// The delay runs on this scene, so EndScene() can cancel it.
void cInventoryScene::showMaxEnchantMessage() {
  scheduleOnce(&cInventoryScene::onScheduleEnchantMessage, kMaxEnchantMessageDelay);
}

void cInventoryScene::onScheduleEnchantMessage() {
  // The message goes on the screen that is current when the delay ends.
  Node* screen = sceneManager().getCurScene();
  auto* message = screen ? cMaxEnchantMsgPopup::node() : nullptr;
  if (!message) return;
  message->initMaxEnchantMsgPopup();
  screen->addChild(message, OverlayDepth::Top, InventoryChild::MaxEnchantMessage);
}

// The cards are stored before the early return, so they change even if the skin tab has no card
// selected.
void cInventoryScene::onSkinEquipped(const CSC_QUENZA_EQUIPSKIN_ITEM& reply) {
  for (const stQUENZA_ITEM& card : reply.cards) inventory().AddItem(card);
  if (reply.cards.empty() || !skin_->getSeleteCardInfo()) return;
  // The last card of the answer decides which skin the tab shows; the test for an empty list above
  // makes back() valid.
  skin_->UpdateSeleteCard(reply.cards.back().skinUid);
  skin_->UpdateSkinList();
  cMessageBox::ShowMessageBox(BoxType::Ok, kSkinChangedText);
}

void cInventoryScene::onEnchantGuideFinished(const EnchantGuideReply& reply) {
  inventory().AddItem(reply.card);
  // From here on offerGuide() moves on to the compose guide. The step is set even if another
  // screen is current.
  myUser().enchantGuideStep = kGuideStepDone;
  character_->setSortType(ItemOrder::Oldest);
  if (isCurrent()) UpdateState(InventoryPage::Character);
}

void cInventoryScene::onComposeGuideFinished(const ComposeGuideReply& reply) {
  cQuenzaItem* card = inventory().AddItem(reply.card);
  // No cards were used up here, so the card's own grade stands in for the highest grade among
  // them.
  if (isCurrent() && card) playComposeRoll(card, card->grade(), false);
  if (isGuideRunning()) compose_->CardLayerRemove();
}

}  // namespace quenza
