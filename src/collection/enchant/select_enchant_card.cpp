// One row of the material selection.
#include "collection/enchant/enchant_common.h"
#include "collection/enchant/select_enchant_card_popup.h"
#include "collection/guides.h"
#include "script/script_system.h"
#include "state/sound_manager.h"

namespace quenza {

// The fields are set before fillWith, because the callback reads them when the row is filled,
// which may be later than this call.
void cSelectEnchantCard::InitSelectEnchantCard(cSelectEnchantCardPopup* popup, cQuenzaItem* card, bool selected) {
  m_ParentPopup = popup;
  m_Item = card;
  m_IsSelect = selected;
  fillWith([this] {
    if (!initWithMultiSceneOfFile(kEnchantFile, "card_select")) return;
    makeCardFace(m_Item, {this, &cSelectEnchantCard::OnCommand})->placeIn(*this, "<layer>card");
    UpdateSelect(m_IsSelect);
  });
}

void cSelectEnchantCard::UpdateSelect(bool selected) {
  m_IsSelect = selected;
  setControlsVisible({"<scene>cardselect", "<scene>check"}, selected);
}

void cSelectEnchantCard::OnCommand(Node* sender, const std::string& command) {
  playEffect(SE::Click);
  // A guide gets the press with the row's tag, and the row leaves its own mark and the selection
  // alone.
  if (passToGuide(sender, command)) {
    scriptSystem().ScriptFunctionCall("EnchantCardClick", getTag());
    return;
  }
  // The row flips its mark and the popup separately flips the card's membership, so both must
  // start out equal, as makeRow sees to.
  UpdateSelect(!m_IsSelect);
  m_ParentPopup->SelectItem(m_Item);
}

}  // namespace quenza
