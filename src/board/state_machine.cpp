/*
 * Gives an actor its tick, its state changes, its delayed commands and its lookup of children by
 * tag. A deferred command leaves through post, addressed to this actor, and returns through
 * OnMessage, which runs the replay stored in it.
 */
#include "board/state_machine.h"

#include <algorithm>

#include "ui/ui_layer.h"

namespace quenza {

CStateMachine::CStateMachine() {
  setIsKeypadEnabled(true);
  startSchedule();
}

void CStateMachine::startSchedule() { schedule(&CStateMachine::UpdateScene, kTickSeconds); }

// Exit still sees the old state and Enter the new one. The counter is reset before both, so a
// value that Enter gives it stays.
void CStateMachine::changeState(Tag state) {
  frameCounter_ = -1;
  Exit();
  state_ = state;
  Enter();
}

void CStateMachine::OnMessage(defaulTel* message) {
  if (message->replay) message->replay(*message);
}

void CStateMachine::post(Command id, int delay, CStateMachine* sender, std::any call,
                         std::function<void(const defaulTel&)> replay) {
  auto message = std::make_unique<defaulTel>();
  CMessenger::setCommTel(message.get(), delay, sender, this, id);
  message->call = std::move(call);
  message->replay = std::move(replay);
  CMessenger::sharedClass()->sendMessage1(std::move(message));
}

void CStateMachine::removeChildWithTag(Tag tag) {
  while (Node* child = getChildByTag(tag)) removeChild(child);
}

Node* CStateMachine::getChildByFrontBitTag(Tag mask) const {
  // Negative tags are left out because their high bits are set: -1 would match any mask but zero.
  const auto found = std::ranges::find_if(
      getChildren(), [mask](const Node* child) { return child->getTag() >= 0 && (child->getTag() & mask) != 0; });
  return found == getChildren().end() ? nullptr : found->get();
}

void CStateMachine::removeChildByFrontBitTag(Tag mask) {
  while (Node* child = getChildByFrontBitTag(mask)) removeChild(child);
}

std::string CStateMachine::trim(std::string& text, std::string_view chars) {
  // If the text holds nothing but `chars`, npos + 1 wraps to 0 and all of it is erased. The min
  // below then keeps substr within the empty text.
  text.erase(text.find_last_not_of(chars) + 1);
  return text.substr(std::min(text.find_first_not_of(chars), text.size()));
}

std::string_view CStateMachine::typeTokenFromString(std::string_view text) {
  return CCVxUILayer::typeTokenFromString(text);
}

std::string_view CStateMachine::nameTokenFromString(std::string_view text) {
  return CCVxUILayer::nameTokenFromString(text);
}

}  // namespace quenza
