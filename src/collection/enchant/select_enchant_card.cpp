// One row of the material selection.
#include "collection/enchant/enchant_common.h"
#include "collection/enchant/select_enchant_card_popup.h"
#include "collection/inventory/inventory_tab.h"
#include "script/script_system.h"
#include "state/sound_manager.h"

namespace quenza {

bool cSelectEnchantCard::init() { return initWithMultiSceneOfFile(kEnchantFile, "card_select"); }

void cSelectEnchantCard::InitSelectEnchantCard(cSelectEnchantCardPopup* popup, cQuenzaItem* card, bool selected) {
  popup_ = popup;
  card_ = card;
  cCardInfoScene* face = makeCardFace(card, {this, &cSelectEnchantCard::OnCommand});
  face->UpdateSize(getControlSize("<layer>card"));
  setControlChild("<layer>card", face, kCardHolderTag);
  UpdateSelect(selected);
}

void cSelectEnchantCard::UpdateSelect(bool selected) {
  selected_ = selected;
  setControlsVisible({"<scene>cardselect", "<scene>check"}, selected);
}

void cSelectEnchantCard::OnCommand(Node* sender, const std::string& command) {
  playEffect(Sound::Click);
  if (passToGuide(sender, command)) {
    scriptSystem().ScriptFunctionCall("EnchantCardClick", getTag());
    return;
  }
  UpdateSelect(!selected_);
  popup_->SelectItem(card_);
}

}  // namespace quenza
