/*
 * Lets the player type a new profile greeting and sends a changed one to the server. Half a second
 * after the popup has appeared, the keyboard opens on the current greeting. The typed text reaches
 * submit(), passes the word filter and goes on to commit(). InitGreetingInput() has to come first,
 * since without an owner commit() just closes.
 */
#include "lobby/popups/greeting_input_popup.h"

#include "base/text.h"
#include "lobby/popups/friend_detail.h"
#include "net/net.h"
#include "rules/bad_filter.h"
#include "rules/fixed_limits.h"
#include "state/global.h"

namespace quenza {
namespace {

constexpr auto kFont = "in1352";
constexpr float kKeyboardDelay = 0.5f;

}  // namespace

bool cGreetingInputPopup::init() { return build("greeting_pop", "<text>input", kLongestGreeting, kFont); }

void cGreetingInputPopup::InitGreetingInput(bool isChange, int userNum, cFriendDetail* owner) {
  setIsChange(isChange);
  setUserNum(userNum);
  owner_ = owner;
}

void cGreetingInputPopup::onEnterTransitionDidFinish() {
  CCVxPopupEx::onEnterTransitionDidFinish();
  if (!getTextField()) return;
  getTextField()->setTitle(myUser().greeting);
  scheduleOnce(&cGreetingInputPopup::onScheduleKeyboardOpen, kKeyboardDelay);
}

void cGreetingInputPopup::onScheduleKeyboardOpen() {
  // The popup may have started to close during the delay.
  if (!isClosing()) getTextField()->onClickTrackMode(true);
}

void cGreetingInputPopup::submit(const std::string& text) {
  switch (global().getBadFilter()->CheckBadChat(text, false)) {
    case BadChat::Clean: return commit(utf8Left(text, kLongestGreeting));
    case BadChat::HasBannedWord: return refuseBannedText();
    case BadChat::HasSpace:
    // These two results leave the popup open and show no message.
    case BadChat::NotConvertible: return;
  }
}

void cGreetingInputPopup::commit(std::string_view greeting) {
  // An unchanged greeting, or an owner that is gone, sends nothing.
  if (owner_ && greeting != myUser().greeting.view()) {
    myUser().greeting = greeting;
    cNet::sharedClass()->SendCS_CHANGE_GREETING(greeting);
    owner_->setLastChangeGreetingTime(global().getServerTime());
    owner_->UpdateGreeting(true);
  }
  close();
}

}  // namespace quenza
