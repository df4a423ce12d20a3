/*
 * Puts an input field in place of a text control and passes what was typed to the derived class.
 * The field reports the end of input to TextFieldDetachWithIME(), which calls submit(). A derived
 * class can turn the text down with refuseBannedText(), which empties the field and shows a
 * message.
 */
#include "lobby/popups/text_input_popup.h"

#include "shell/dialogs/message_box.h"
#include "state/sound_manager.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "widgets/text_field_ttf_ext.h"

namespace quenza {
namespace {

constexpr auto kPlaceholderText = "s1668";
constexpr auto kBannedText = "s1974";
constexpr auto kInputColor = "in1246";
constexpr auto kCancelButton = "<btn>noBtn";

}  // namespace

bool TextInputPopup::build(std::string_view layout, std::string_view input, int limit, std::string_view fontId) {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, layout)) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &TextInputPopup::OnCommand);

  CTextField* field = CTextField::replacing(label(input), limit, fontId);
  // The popup still opens without a field, so users of getTextField() outside the input callbacks
  // have to check for null.
  if (!field) return true;
  setTextField(field);
  field->getTrackNode()->setColor(cStringTable::sharedClass()->getFontColor3B(kInputColor));
  field->getTrackNode()->setPlaceHolder(tr(kPlaceholderText));
  field->setCancelButton(button(kCancelButton));
  field->setCustomIMEDelegate(this);
  return true;
}

void TextInputPopup::OnCommand(Node*, const std::string& command) {
  playEffect(SE::Click);
  if (command != kCancelButton) return;
  // Cancelling comes before closing, so that the text is not submitted as the keyboard goes away.
  if (getTextField()) getTextField()->cancelInput();
  close();
}

void TextInputPopup::TextFieldDetachWithIME() {
  const std::string text = getTextField()->getContext();
  // A keyboard that goes down while the popup is closing submits nothing.
  if (!text.empty() && !isClosing()) submit(text);
}

void TextInputPopup::refuseBannedText() {
  getTextField()->setTitle("");
  setErrorPopup(cMessageBox::ShowMessageBox(BoxType::Ok, kBannedText, {}, {this, &TextInputPopup::OnRetry}));
}

void TextInputPopup::OnRetry() {
  if (getErrorPopup()) getErrorPopup()->destroyUI();
  setErrorPopup(nullptr);
}

}  // namespace quenza
