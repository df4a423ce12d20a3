/*
 * Runs the item bar: it ticks boosters, prices them against the player's money, and offers the
 * magic card. The ticks live in boosters_, and SetCheck is the one place here that changes them,
 * so that the check marks and the displayed balance follow. UpdateGoldCard ends by setting up the
 * boosters again, which makes it the full refresh of the bar's prices. The equipped card and dice
 * are drawn separately by UpdateEquip.
 */
#include "room/waiting/room_item_scene.h"

#include "collection/cards/card_info_scene.h"
#include "room/waiting/magic_item_popups.h"
#include "room/waiting/room_common.h"
#include "room/waiting/room_scene.h"
#include "rules/item_info.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "state/util.h"
#include "ui/command_table.h"
#include "widgets/resizable_popup_ex.h"

namespace quenza {
namespace {

constexpr auto kShortOfMoney = "<scene>goldlack";
constexpr int kToolTipTag = 1;
constexpr int kToolTipDepth = 2;
constexpr int kPictureTag = 0;

}  // namespace

bool cRoomItemScene::init() {
  // The alert layer comes first because SetReady and SetUnCheckMessage use it without a test, and
  // both run before init returns.
  m_Alert = CCVxUILayerEx::simpleUI(kLobbyPopupFile, "alert");
  if (!m_Alert || !initWithMultiSceneOfFile(kLobbyPopupFile, "match_item")) return false;
  setCommandTarget(this, &cRoomItemScene::OnCommand);
  addChild(m_Alert);
  SetReady(false);
  UpdateGoldCard();
  return true;
}

void cRoomItemScene::InitItemCheck() {
  boosters_.load(currentRoom().stake);
  boosters_.showPrices(*this);
  // The notice is cleared before the earlier choices are restored, so that one showing after the
  // loop comes from a tick that was refused just now.
  SetUnCheckMessage(false);
  for (int position = 0; position < BoosterChoice::kCount; ++position) {
    SetCheck(position, BoosterChoice::wasChosen(position));
  }
  EndToolTip();
}

// The mark is drawn from what boosters_ holds and not from the wish, so a refused tick leaves no
// mark. The notice appears only if there is a booster at that position. Positions count from 0 and
// controls from 1: position 0 is check1.
void cRoomItemScene::SetCheck(int position, bool on) {
  if (!boosters_.set(position, on) && boosters_.item(position)) SetUnCheckMessage(true);
  setControlVisible(formatText("<scene>check%d", position + 1), boosters_.isChecked(position));
  UpdateRoomMoney();
}

// Only the display changes; the user's money is not touched. With 10000 in hand and boosters for
// 1500 ticked, the screen shows 8500.
void cRoomItemScene::UpdateRoomMoney() {
  if (cSceneBase* screen = sceneManager().getCurScene()) screen->UpdateRoomMoney(myUser().money - GetCheckCost());
}

// The ticked boosters are paid for first. With 5000 in hand, 1200 in boosters and a draw at 4000,
// the 3800 left is too little, although the whole sum would do.
bool cRoomItemScene::canDrawMagicCard() const {
  const _ITEM_INFO* draw = nextMagicCardDraw();
  return draw && myUser().money - GetCheckCost() >= draw->wholePrice();
}

void cRoomItemScene::ShowToolTip(int position) {
  // The old bubble goes before the new one is looked for, so a position without a booster still
  // closes it.
  EndToolTip();
  const _ITEM_INFO* booster = boosters_.item(position);
  auto* tip = booster ? createRoomTip("iteminfo", tr(booster->descriptionId.view())) : nullptr;
  if (!tip) return;
  for (int arrow = 0; arrow < BoosterChoice::kCount; ++arrow) {
    tip->setControlVisible(formatText("<scene>iteminfo_arrow%d", arrow + 1), arrow == position);
  }
  tip->m_bCloseOnOutsideTouch = true;
  addChild(tip, kToolTipDepth, kToolTipTag);
}

void cRoomItemScene::EndToolTip() { removeChildByTag(kToolTipTag); }

void cRoomItemScene::SetUnCheckMessage(bool show) { showShortageNotice(m_Alert->getControl(kShortOfMoney), show); }

// Locking leaves the ticks as they are, and unlocking lets the player go on from the same choice.
void cRoomItemScene::SetReady(bool ready) {
  m_Alert->setControlsVisible({"<scene>itemalert", "<scene>itemalert2"}, ready);
  SetUnCheckMessage(false);
  for (const auto* name : {"<btn>item1", "<btn>item2", "<btn>item3", "<btn>item4", "<btn>idchange", "<btn>change"}) {
    setControlEnabled(name, !ready);
  }
}

// Without a next draw the price and card texts are left alone, but the boosters are still set up
// again.
void cRoomItemScene::UpdateGoldCard() {
  if (const _ITEM_INFO* draw = nextMagicCardDraw()) {
    const MagicCardLook card = ownedMagicCard();
    setText("<text>itemcost4", cUtil::NumToMoney(draw->wholePrice()));
    showPriceIcon(*this, "<scene>icon4", *draw);
    if (!card.nameId.empty()) setText("<text>card", tr(card.nameId));
    showItemIcon(*this, "<layer>chancecard", card.picture);
  }
  InitItemCheck();
}

void cRoomItemScene::UpdateEquip() {
  cQuenzaItem* card = inventory().GetItem(myUser().character.cardUid);
  cQuenzaItem* dice = inventory().GetItem(myUser().character.diceUid);
  if (auto* face = card ? cCardInfoScene::node() : nullptr) {
    face->InitCardInfo(card);
    face->UpdateSize(getControlSize("<layer>card"));
    setControlChild("<layer>card", face, kPictureTag);
    cUtil::UpdateAbilityGauge(this, card->GetHaveItem(), dice ? dice->GetHaveItem() : nullptr);
  }
  const _ITEM_INFO* diceInfo = dice ? dice->getItemInfo() : nullptr;
  showItemIcon(*this, "<layer>dice", diceInfo ? diceInfo->iconScene.view() : "");
}

void cRoomItemScene::OnCommand(Node* sender, const std::string& command) {
  // The fourth button has its own entry because it is the magic card and not a booster.
  static const CommandTable<cRoomItemScene> kCommands{
      {"<btn>item4", &cRoomItemScene::offerMagicCard},
      {"<btn>item%d", &cRoomItemScene::toggleBooster},
      {"<btn>idchange", &cRoomItemScene::goToInventory, SCENE::Inventory},
      {"<btn>change", &cRoomItemScene::goToInventory, SCENE::InventoryDice},
  };
  playEffect(SE::Click);
  kCommands.dispatch(this, sender, command);
}

// Buttons count from 1 and boosters from 0, so item2 toggles position 1. The bubble appears
// whether the tick was set, removed or refused.
void cRoomItemScene::toggleBooster(int number) {
  const int position = number - 1;
  SetCheck(position, !boosters_.isChecked(position));
  ShowToolTip(position);
}

void cRoomItemScene::offerMagicCard() {
  // The price is tested before anything else, so even a player who already holds a card gets the
  // notice instead of the popup when the next draw is too dear.
  if (!canDrawMagicCard()) return showMagicCardTooDear();
  auto* room = sceneManager().current<cRoomScene>();
  if (!room) return;
  if (myUser().magicCard == kNoMagicCard) return room->showMagicCardPopup(cMagicItemPopup::node());
  room->showMagicCardPopup(cMagicItemResultPopup::node(false));
}

// The player stays in the room on the server.
void cRoomItemScene::goToInventory(SCENE inventory) {
  global().setIsRoomMove(true);
  // This screen is recorded before the change, so that the inventory has it as the previous one.
  global().AddPrevScene(currentSceneId());
  changeScene(inventory);
}

}  // namespace quenza
