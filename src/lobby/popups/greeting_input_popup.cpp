#include "lobby/popups/greeting_input_popup.h"

#include "base/text.h"
#include "lobby/lobby_tags.h"
#include "lobby/popups/friend_detail.h"
#include "net/net.h"
#include "rules/bad_filter.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "widgets/text_field_ttf_ext.h"

namespace quenza {
namespace {

constexpr auto kPlaceholderText = "s1668";
constexpr auto kBannedWordText = "s1974";
constexpr auto kInputStyle = "in1246";
constexpr auto kInput = "<text>input";
constexpr auto kCancelButton = "<btn>noBtn";
constexpr int kLongestGreeting = 20;
constexpr float kKeyboardDelay = 0.5f;

}  // namespace

bool cGreetingInputPopup::init() {
  if (!initWithMultiSceneOfFile(kLobbyPopupFile, "greeting_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cGreetingInputPopup::OnCommand);
  return true;
}

void cGreetingInputPopup::InitGreetingInput(bool isChange, int userNum, cFriendDetail* owner) {
  setIsChange(isChange);
  setUserNum(userNum);
  owner_ = owner;

  setTextColor(kInput, trColor(kInputStyle));
  CTextField* field = CTextField::replacing(label(kInput), kLongestGreeting);
  if (!field) return;
  setTextField(field);
  field->getTrackNode()->setPlaceHolder(tr(kPlaceholderText));
  field->setCancelButton(button(kCancelButton));
  field->setCustomIMEDelegate(this);
}

void cGreetingInputPopup::onEnterTransitionDidFinish() {
  CCVxPopupEx::onEnterTransitionDidFinish();
  if (!getTextField()) return;
  getTextField()->setTitle(myUser().greeting);
  scheduleOnce(&cGreetingInputPopup::onScheduleKeyboardOpen, kKeyboardDelay);
}

void cGreetingInputPopup::onScheduleKeyboardOpen() {
  if (!isClosing()) getTextField()->onClickTrackMode(true);
}

void cGreetingInputPopup::OnCommand(Node*, const std::string& command) {
  playEffect(Sound::Click);
  if (command != kCancelButton) return;
  if (getTextField()) getTextField()->cancelInput();
  close();
}

void cGreetingInputPopup::TextFieldDetachWithIME() {
  const std::string text = getTextField()->getContext();
  if (text.empty() || isClosing()) return;
  switch (global().getBadFilter()->CheckBadChat(text, false)) {
    case BadChat::Clean: return commit(utf8Left(text, kLongestGreeting));
    case BadChat::HasBannedWord: return refuseBannedWord();
    case BadChat::HasSpace:
    case BadChat::NotConvertible: return;
  }
}

void cGreetingInputPopup::commit(std::string_view greeting) {
  if (owner_ && greeting != myUser().greeting.view()) {
    myUser().greeting = greeting;
    cNet::sharedClass()->SendCS_CHANGE_GREETING(greeting);
    owner_->setLastChangeGreetingTime(global().getServerTime());
    owner_->UpdateGreeting(true);
  }
  close();
}

void cGreetingInputPopup::refuseBannedWord() {
  getTextField()->setTitle("");
  setErrorPopup(cMessageBox::ShowMessageBox(BoxType::Ok, kBannedWordText));
}

}  // namespace quenza
