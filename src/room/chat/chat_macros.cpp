// The quick phrases that the player writes, which are kept in the key-value store.
#include "engine/key_value_store.h"
#include "room/chat/room_chat_popup.h"
#include "room/waiting/room_common.h"
#include "rules/bad_filter.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/option.h"
#include "state/string_table.h"

namespace quenza {
namespace {

constexpr auto kBannedWordText = "s1974";
constexpr auto kDeleteQuestion = "s2176";
constexpr auto kFirstMacroTip = "s2231";
constexpr auto kEditMacroTip = "s2237";
constexpr float kRowPitch = 47;
constexpr float kTipSeconds = 3;
constexpr int kTipDepth = 4;

// Phrases count from 1 on the controls and from 0 in the store, so phrase 1 is stored under the
// key made with 0 and phrase 6 under the one made with 5.
std::string storeKey(int number) { return formatText(store_key::kChatMacroFormat, number - 1); }

std::string textControl(int number) { return formatText("<text>content%d", number); }

}  // namespace

// The store is the source here: each phrase is read from it into userMacros_ and then shown in its
// row, so both agree afterwards.
void cRoomChatPopup::clearUserMacro() {
  for (int number = 1; std::string & macro : userMacros_) {
    macro = KeyValueStore::shared().getString(storeKey(number));
    m_MacroEdit->setText(textControl(number++), macro);
  }
}

// An empty text is how a phrase gets deleted. Reading everything back after the flush refreshes
// the array and the rows in one go.
void cRoomChatPopup::saveMacro(int number, const std::string& text) {
  KeyValueStore::shared().setString(storeKey(number), text);
  KeyValueStore::shared().flush();
  clearUserMacro();
}

void cRoomChatPopup::beginEditingMacros() {
  switchMultiScene(roomChatMode::EditMacros);
  showUserMacroTips();
}

void cRoomChatPopup::endEditingMacros() {
  closeKeyboard();
  switchMultiScene(roomChatMode::Chat);
  ClearInput();
  UpdateChat();
}

// Numbers outside 1 to 6 make at() throw. The input line has to be shown again first, because
// switching to EditMacros hid it.
void cRoomChatPopup::editMacro(int number) {
  m_CurrentEditField = number;
  m_ChatInput->setIsVisible(true);
  m_TextField->onClickTrackMode(true);
  setInput(userMacros_.at(number - 1));
}

bool cRoomChatPopup::addMacro() {
  // The text is taken before ClearInput empties the field. The switch to EditMacros then hides the
  // input line and closes the keyboard whatever the verdict is, and only a banned word makes the
  // result false.
  const std::string text = m_TextField->getContext();
  ClearInput();
  switchMultiScene(roomChatMode::EditMacros);
  const BadChat verdict = global().getBadFilter()->CheckBadChat(text, false);
  if (verdict == BadChat::Clean && m_CurrentEditField) saveMacro(*m_CurrentEditField, text);
  if (verdict == BadChat::HasBannedWord) cMessageBox::ShowMessageBox(BoxType::Ok, kBannedWordText);
  return verdict != BadChat::HasBannedWord;
}

// Keeps what is still in the input line.
void cRoomChatPopup::completeMacros() {
  // A visible input line means that a phrase is being written. If addMacro refuses it, the editor
  // stays open, so the player can try again.
  const bool writing = m_ChatInput->getIsVisible() && !m_TextField->getContext().empty();
  if (!writing || addMacro()) endEditingMacros();
}

void cRoomChatPopup::deleteMacro(int number) {
  // The question can outlive the popup, hence the weak reference that is tested before saving.
  cMessageBox::Ask(kDeleteQuestion, {}, [popup = WeakRef<cRoomChatPopup>(this), number] {
    if (popup) popup->saveMacro(number, "");
  })->SetBtnText(kYesCaption, kNoCaption);
}

// Points at the last phrase, or at the first row when there is none.
void cRoomChatPopup::showUserMacroTips() {
  std::optional<int> last;
  // With phrases 1 and 3 filled, last ends as 2 and the tip sits at -94. With none filled it stays
  // unset, which gives position 0 and the first-phrase text; phrase 1 alone also gives position 0,
  // but with the editing text.
  for (int index = 0; index < kUserMacroCount; ++index) {
    if (!userMacros_[index].empty()) last = index;
  }
  auto* tip = createRoomTip("Qchat_alert", tr(last ? kEditMacroTip : kFirstMacroTip));
  if (!tip) return;
  tip->setPositionY(-kRowPitch * static_cast<float>(last.value_or(0)));
  tip->timeToSayGoodbye(kTipSeconds);
  m_MacroEdit->addChild(tip, kTipDepth);
}

}  // namespace quenza
