/*
 * Hosts the dice content in a screen and connects it to the server's replies. Starting the scene
 * builds the list and may ask for changed prices, and ending it clears the list again. An upgrade
 * reply goes into the inventory first, and then, if this screen is the current one, into the panel
 * and a notice. Selection stays in the content object, so methods that rebuild the list have to
 * take care of it.
 */
#include "collection/dice/inventory_dice_scene.h"

#include "collection/dice/dice_throw_popup.h"
#include "collection/dice/dice_upgrade_popup.h"
#include "collection/dice/inventory_dice.h"
#include "collection/screen_parts.h"
#include "lobby/lobby_scene.h"
#include "net/net.h"
#include "protocol/message_table.h"
#include "protocol/replies/lucky_replies.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

enum class Child { Upgrade = 1, Preview = 2 };

constexpr int kNoticeDepth = 10;

void askForChangedPrices() {
  // Asks only while the event check succeeds and the change flag is not yet set, so entering the
  // screen again with the flag set sends no second request.
  if (!global().CheckSPointEvent(EventKind::ItemOverride) || global().getIsSPointItemChange()) return;
  cNet::sharedClass()->SendCS_CHAGE_ITEMMODIFYINFO();
  if (auto* lobby = sceneManager().find<cLobbyScene>(SCENE::Lobby)) lobby->setWillShowSPointTag(AwaitedPopup::None);
}

}  // namespace

bool cInventoryDiceScene::init() {
  if (!cSceneBase::init()) return false;
  BuildBaseUI("lobbyBg_6", "myInforBg", {this, &cInventoryDiceScene::OnCommand});
  m_Dice = cInventoryDice::node(this);
  if (!getBG() || !m_Dice) return false;
  // This is the dice screen already, so its own button in the background is switched off.
  getBG()->setControlEnabled("<btn>Dice", false);
  getRoot()->addChild(m_Dice);
  return true;
}

void cInventoryDiceScene::StartScene() {
  getBG()->setControlVisible("<btn>lobbyBack", global().getIsRoomMove());
  UpdateBaseUI();
  UpdateDiceScene();
}

void cInventoryDiceScene::EndScene() {
  global().setShowLosingStreakPopup(false);
  global().setLossReason(LossReason::None);
  // The rows go when the screen is left; StartScene builds them anew with the ownership and prices
  // of that moment.
  m_Dice->ClearInventoryDice();
}

void cInventoryDiceScene::UpdateDiceScene() {
  m_Dice->UpdateInventoryDice();
  askForChangedPrices();
}

void cInventoryDiceScene::updatePrices() {
  // The rebuild resets the selection to the equipped dice, so it is saved before and put back
  // after, and the panel is then drawn a second time for it.
  const int shown = m_Dice->getSelectItemInfoUID();
  m_Dice->UpdateInventoryDice();
  m_Dice->setSelectItemInfoUID(shown);
  m_Dice->UpdateEquipDice(false);
}

void cInventoryDiceScene::UpdateEquipDice(bool animate) {
  m_Dice->setSelectItemInfoUID(cInventoryDice::kEquipped);
  m_Dice->UpdateEquipDice(animate);
}

void cInventoryDiceScene::showPreview(int itemInfoId) {
  auto* preview = cDiceThrowPopup::node();
  if (!preview) return;
  preview->RunThrowDice(itemInfoId);
  // The throw is started before the popup is added; a negative id is passed on as it is and means
  // the equipped dice.
  addChild(preview, 0, Child::Preview);
}

void cInventoryDiceScene::keyBackClicked() { getBG()->sendCommand("<btn>lobbyExit"); }

// Both of the background's buttons lead out.
void cInventoryDiceScene::OnCommand() {
  playEffect(SE::Click);
  leaveCollection();
}

void cInventoryDiceScene::OnReceive(Packet& packet) {
  static const MessageTable<cInventoryDiceScene> kMessages{&cInventoryDiceScene::onUpgraded};
  kMessages.dispatch(*this, packet);
}

void cInventoryDiceScene::onUpgraded(const DiceUpgradedReply& reply) {
  // Comes before the test of the current screen, so the inventory is right even if the player has
  // left in the meantime.
  const cQuenzaItem* dice = inventory().AddItem(reply.dice);
  if (currentSceneId() != SCENE::InventoryDice) return;
  // Upgrades are requested for the equipped dice, so the panel returns to it, even if another kind
  // was selected while the reply was on its way.
  UpdateEquipDice(true);
  // Removes the notice of an earlier upgrade, so that quick upgrades do not pile up notices.
  removeChildByTag(Child::Upgrade);
  addChild(makeDiceUpgradeNotice(reply.dice.level, dice ? dice->getItemInfo() : nullptr), kNoticeDepth, Child::Upgrade);
}

}  // namespace quenza
