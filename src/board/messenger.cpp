/*
 * Delivers commands between state machines after a delay, on a clock that stands still while
 * paused. setCommTel() fills in a record with its delay, sendMessage1() turns that into a due time
 * and queues it, and a scheduled tick hands over the records that are due. Among those, the one
 * queued first goes first, not the one due earliest.
 */
#include "board/messenger.h"

#include <algorithm>

#include "base/clock.h"
#include "board/in_game_data.h"
#include "board/state_machine.h"
#include "game/scene_game.h"

namespace quenza {
namespace {

CMessenger* instance = nullptr;

bool gameRunsUnseen() {
  const CSceneGame* scene = inGame().getSceneGame();
  return scene && scene->getInVisibleProcess();
}

}  // namespace

CMessenger* CMessenger::sharedClass() {
  if (!instance) {
    instance = new CMessenger;
    instance->init();
  }
  return instance;
}

void CMessenger::purgeSharedClass() {
  if (!instance) return;
  instance->clear();
  instance->removeFromParent();
  std::exchange(instance, nullptr)->release();
}

bool CMessenger::init() {
  schedule(&CMessenger::dispatchDelayedMessage, CStateMachine::kTickSeconds);
  return true;
}

void CMessenger::setCommTel(defaulTel* record, int delay, CStateMachine* sender, CStateMachine* receiver, Command id) {
  if (!record) return;
  record->sender = sender;
  record->receiver = receiver;
  record->id = id;
  record->due = std::max(delay, 0);
}

void CMessenger::sendMessage1(std::unique_ptr<defaulTel> record) {
  if (!record || !record->receiver) return;
  // While the game runs unseen, only commands that survive the background are queued; the rest are
  // dropped, not put off.
  if (!survivesBackground(record->id) && gameRunsUnseen()) return;
  record->due += currentTime();
  queue_.push_back(std::move(record));
}

void CMessenger::dispatchDelayedMessage() {
  const int64_t now = currentTime();
  // A handler may add records, which cannot be due yet, or clear the queue: so each record leaves it before delivery.
  while (!pausedAt_) {
    // Strictly later, so a record that a handler sends with delay 0 waits for a later tick.
    const auto next = std::ranges::find_if(queue_, [now](const auto& record) { return now > record->due; });
    if (next == queue_.end()) return;
    const std::unique_ptr<defaulTel> record = std::move(*next);
    queue_.erase(next);
    // The strong reference keeps the receiver alive until its handler returns.
    if (const RefPtr<CStateMachine> receiver = record->receiver.get()) receiver->OnMessage(record.get());
  }
}

void CMessenger::clear() { queue_.clear(); }

void CMessenger::dropQuestions() {
  std::erase_if(queue_, [](const auto& record) { return asksPlayer(record->id); });
}

// After a pause from 1000 to 1500, a clock of 1600 reads as 1100, so delays do not run down
// meanwhile.
int64_t CMessenger::currentTime() const { return pausedAt_.value_or(Clock::nowMs()) - timePaused_; }

void CMessenger::pause() {
  if (!pausedAt_) pausedAt_ = Clock::nowMs();
}

void CMessenger::resume() {
  if (pausedAt_) timePaused_ += Clock::nowMs() - *pausedAt_;
  pausedAt_.reset();
}

}  // namespace quenza
