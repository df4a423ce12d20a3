#include "lobby/creation/name_input_popup.h"

#include "base/text.h"
#include "lobby/creation/name_input_confirm_popup.h"
#include "lobby/lobby_tags.h"
#include "rules/bad_filter.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "widgets/text_field_ttf_ext.h"

namespace quenza {
namespace {

constexpr auto kPlaceholderText = "s1668";
constexpr auto kWrongLengthText = "s1948";
constexpr auto kBannedNameText = "s1974";
constexpr auto kInputStyle = "in1246";
constexpr auto kInput = "<text>idinput";
constexpr auto kCancelButton = "<btn>noBtn";
constexpr size_t kShortestName = 2;
constexpr size_t kLongestName = 8;
constexpr int kConfirmDepth = 2;

}  // namespace

bool cNameInputPopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "Id_inpup")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cNameInputPopup::OnCommand);
  return true;
}

void cNameInputPopup::InitNameInput(bool isNameChange, int userNum, int itemInfoUID) {
  setIsNameChange(isNameChange);
  setUserNum(userNum);
  setItemInfoUID(itemInfoUID);

  setTextColor(kInput, trColor(kInputStyle));
  setTextField(CTextField::replacing(label(kInput), kLongestName));
  if (!getTextField()) return;
  getTextField()->getTrackNode()->setPlaceHolder(tr(kPlaceholderText));
  getTextField()->setCancelButton(button(kCancelButton));
  getTextField()->setCustomIMEDelegate(this);
}

void cNameInputPopup::OnCommand(Node*, const std::string& command) {
  playEffect(Sound::Click);
  if (command != kCancelButton) return;
  if (getTextField()) getTextField()->cancelInput();
  close();
}

void cNameInputPopup::TextFieldDetachWithIME() {
  const std::string name = getTextField()->getContext();
  const size_t length = utf8Length(name);
  if (length == 0 || isClosing()) return;
  if (length < kShortestName || length > kLongestName) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kWrongLengthText);
    return;
  }
  switch (global().getBadFilter()->CheckBadChat(name, false)) {
    case BadChat::Clean: return askToConfirm(name);
    case BadChat::HasSpace:
    case BadChat::HasBannedWord: return refuseBannedName();
    case BadChat::NotConvertible: return;
  }
}

void cNameInputPopup::askToConfirm(const std::string& name) {
  getParent()->addChild(cNameInputConfirmPopup::node(getIsNameChange(), name, getUserNum(), getItemInfoUID()),
                        std::max(kConfirmDepth, getZOrder()));
  close();
}

void cNameInputPopup::refuseBannedName() {
  getTextField()->setTitle("");
  setErrorPopup(cMessageBox::ShowMessageBox(BoxType::Ok, kBannedNameText, {}, {this, &cNameInputPopup::OnRetry}));
}

void cNameInputPopup::OnRetry() {
  if (getErrorPopup()) getErrorPopup()->destroyUI();
  setErrorPopup(nullptr);
}

}  // namespace quenza
