/*
 * Fills a popup with the face, the ability gauge and, for a material card, a note about one card.
 * The card is either an owned item or another player's record, and each has its own
 * InitCardInfoPopup that ends in explainMaterial. The layout loaded by init must be there before
 * either is called, since the face is placed in one of its layers.
 */
#include "collection/cards/card_info_popup.h"

#include "collection/cards/card_info_scene.h"
#include "protocol/user_info.h"
#include "script/script_system.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

constexpr auto kCardLayer = "<layer>card";
constexpr int kNoDice = -1;

}  // namespace

bool cCardInfoPopup::init() {
  if (!initWithMultiSceneOfFile(kNoticeFile, "popCardinfo")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cCardInfoPopup::OnCommand);
  return true;
}

void cCardInfoPopup::InitCardInfoPopup(cQuenzaItem* card) {
  m_Item = card;
  if (!card) return;
  showCardIn(*this, kCardLayer, card);
  cUtil::UpdateAbilityGauge(this, card->GetHaveItem(), nullptr);
  explainMaterial(card->getHaveItem().itemId, card->grade());
}

void cCardInfoPopup::InitCardInfoPopup(const stCHARINFO* card) {
  auto* face = cCardInfoScene::node();
  // A null record or one with no known item stops here, before the record is read below. m_Item
  // stays unset on this path.
  if (!face->InitCardInfo(card)) return;
  face->placeIn(*this, kCardLayer);
  cUtil::UpdateAbilityGauge(this, card, kNoDice, kNoDice);
  explainMaterial(card->cardItemId, card->grade);
}

void cCardInfoPopup::explainMaterial(int itemId, int grade) {
  const _ITEM_INFO* card = inventory().GetItemInfo(itemId);
  // An item the catalogue does not know gets no note.
  if (!card || !isMaterialCard(card->characterRow, grade)) return;
  getUIRoot()->addChild(CCVxUILayerEx::simpleUI(kNoticeFile, "SpecialCardinfo"), kMaterialNoteDepth);
}

void cCardInfoPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command == "<btn>close" || command == "<btn>ok") closePopup();
  // This check follows every command, including one that has just closed the popup.
  if (scriptSystem().GetCheckOutGameKind(OutGameGuide::CardCompose)) {
    scriptSystem().ScriptFunctionCall("GetComposeCard", 1);
  }
}

}  // namespace quenza
