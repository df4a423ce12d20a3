/*
 * Checks a typed nickname step by step and passes it to the confirming popup once nothing objects.
 * The length comes first, then whether the letters can be shown, then the word filter.
 */
#include "lobby/creation/name_input_popup.h"

#include "base/text.h"
#include "lobby/creation/name_input_confirm_popup.h"
#include "rules/bad_filter.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/string_table.h"
#include "ui/font.h"

namespace quenza {
namespace {

constexpr auto kFont = "in1246";
constexpr auto kWrongLengthText = "s1948";
constexpr size_t kShortestName = 2;
constexpr size_t kLongestName = 8;
constexpr int kConfirmDepth = 2;

// Other players have to be able to tell the name by its letters.
bool isLegible(const std::string& name) {
  // The text id serves only to find a font that can judge the letters. Without a font, just the
  // comparison with readableLine decides.
  CCVxFont* font = cStringTable::sharedClass()->getFont(kWrongLengthText);
  if (font) font->setText(name);
  return readableLine(name) == name && (!font || font->isValidText());
}

}  // namespace

bool cNameInputPopup::init() { return build("Id_inpup", "<text>idinput", kLongestName, kFont); }

void cNameInputPopup::InitNameInput(bool isNameChange, int userNum, int itemInfoUID) {
  setIsNameChange(isNameChange);
  setUserNum(userNum);
  setItemInfoUID(itemInfoUID);
}

void cNameInputPopup::submit(const std::string& name) {
  // Counts characters, not bytes: eight letters of three bytes each make 24 bytes and still pass.
  const size_t length = vxUTF8CharNum(name);
  if (length < kShortestName || length > kLongestName) {
    cMessageBox::ShowMessageBox(BoxType::Ok, kWrongLengthText);
    return;
  }
  if (!isLegible(name)) return refuseBannedText();
  switch (global().getBadFilter()->CheckBadChat(name, false)) {
    case BadChat::Clean: return askToConfirm(name);
    case BadChat::HasSpace:
    case BadChat::HasBannedWord: return refuseBannedText();
    case BadChat::NotConvertible: return;
  }
}

void cNameInputPopup::askToConfirm(const std::string& name) {
  // Goes to the parent because this popup closes right after. The depth is at least 2 and never
  // below this popup's own: 0 gives 2, and 5 gives 5.
  getParent()->addChild(cNameInputConfirmPopup::node(getIsNameChange(), name, getUserNum(), getItemInfoUID()),
                        std::max(kConfirmDepth, getZOrder()));
  close();
}

}  // namespace quenza
