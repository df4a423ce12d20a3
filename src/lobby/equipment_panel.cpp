/*
 * Fills the hub's equipment panel from the inventory items that the player's character refers to.
 * showEquipment handles both sides in one pass: it switches the controls of each side and gives
 * the helpers null or false for what the current side lacks, so the same call clears what the
 * other side showed. Nothing is remembered here between calls; the layer's controls hold it all.
 */
#include "lobby/equipment_panel.h"

#include "collection/cards/card_info_scene.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"
#include "state/util.h"

namespace quenza {
namespace {

constexpr auto kFirstAbilityText = "s1531";
constexpr auto kTopGradeAbilityText = "s2388";
constexpr int kPictureTag = 1;

void addCardFace(Node* holder, cQuenzaItem& card, const CCVxUILayer::CommandHandler& onCommand) {
  // A face is built once for each holder and kept when the panel is turned. Another card's face
  // can go in only after the old child is gone.
  if (!holder || holder->getChildByTag(kPictureTag)) return;
  auto* face = cCardInfoScene::node();
  face->InitCardInfo(&card, onCommand);
  face->UpdateSize(holder->getContentSize());
  holder->addChild(face, 0, kPictureTag);
}

// Without a card the gauge is updated with no items, even if there are dice.
void showAbilities(CCVxUILayer& hub, cQuenzaItem* card, cQuenzaItem* dice, bool shown) {
  for (int slot = 1; slot <= kAbilityCount; ++slot) hub.setControlVisible(formatText("<text>status_%d", slot), shown);
  if (shown && card) {
    cUtil::UpdateAbilityGauge(&hub, card->GetHaveItem(), dice ? dice->GetHaveItem() : nullptr);
  } else {
    cUtil::UpdateAbilityGauge(&hub);
  }

  const bool topGrade = card && card->grade() == kTopCardGrade;
  // The same id gives both the wording and the colour, so the two always match.
  const auto* firstLabel = topGrade ? kTopGradeAbilityText : kFirstAbilityText;
  hub.setText("<text>status_1", tr(firstLabel));
  hub.setTextColor("<text>status_1", trColor(firstLabel));
  hub.setControlVisible("<scene>SclassBG", shown && topGrade);
}

void showDice(CCVxUILayer& hub, const _ITEM_INFO* dice) {
  // Takes out the old icon first, as the next line only adds one, and none at all without dice.
  hub.setControlChild("<_layer>dice", nullptr, kPictureTag);
  if (dice) cUtil::AddItemIcon(hub.getControl("<_layer>dice"), dice->iconScene, kPictureTag, false);
  hub.setText("<_text>dicelevel", "");
  hub.setText("<_text>Money", dice ? tr(dice->nameId) : "");
}

}  // namespace

void showEquipment(CCVxUILayer& hub, bool front, const CCVxUILayer::CommandHandler& onCommand) {
  cQuenzaItem* card = inventory().GetItem(myUser().character.cardUid);
  cQuenzaItem* dice = inventory().GetItem(myUser().character.diceUid);

  hub.setControlsVisible({"<scene>BG_Front", "<_layer>card"}, front);
  hub.setControlsVisible({"<scene>BG_Back", "<layer>card"}, !front);
  // Both holders get their face whichever side is up, since only their visibility changes on a
  // turn.
  if (card) {
    addCardFace(hub.getControl("<layer>card"), *card, onCommand);
    addCardFace(hub.getControl("<_layer>card"), *card, onCommand);
  }
  showAbilities(hub, card, dice, !front);
  showDice(hub, front && dice ? dice->getItemInfo() : nullptr);
  hub.setText("<_text>Name", front ? myUser().nickname.view() : "");
}

}  // namespace quenza
