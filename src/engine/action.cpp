/*
 * Drives actions frame by frame: the manager's tick steps the actions of each running node, and a
 * step turns elapsed time into progress for update. Callbacks may add, stop or restart actions
 * during a pass, so the loops work on a fixed count and on copies.
 */
#include "engine/action.h"

#include <algorithm>

namespace quenza {
namespace {

uint8_t blend(uint8_t from, uint8_t to, float progress) {
  // An overshooting ease can leave the range: 200 to 255 at progress 1.1 gives 260.5, which
  // doesn't fit a byte, so it is clamped to 255.
  return static_cast<uint8_t>(std::clamp(from + (to - from) * progress, 0.0f, 255.0f));
}

}  // namespace

void Action::startWithTarget(Node* target) {
  target_ = target;
  elapsed_ = 0;
  done_ = false;
}

void Action::step(float dt) {
  elapsed_ += dt;
  done_ = elapsed_ + kTimeTolerance >= duration_;
  // The last update gets exactly 1. done_ is set before the call, so an update that restarts this
  // action leaves it false and the action goes on. With a duration of 0 the division is never
  // reached.
  update(done_ ? 1 : elapsed_ / duration_);
}

bool FadeTo::init(float seconds, uint8_t opacity) {
  setDuration(seconds);
  to_ = opacity;
  return true;
}

void FadeTo::startWithTarget(Node* target) {
  Action::startWithTarget(target);
  from_ = target->getOpacity();
}

void FadeTo::update(float progress) { apply(blend(from_, to_, progress)); }

bool TintTo::init(float seconds, Color3 color) {
  setDuration(seconds);
  to_ = color;
  return true;
}

void TintTo::startWithTarget(Node* target) {
  Action::startWithTarget(target);
  from_ = target->getColor();
}

void TintTo::update(float progress) {
  apply({blend(from_.r, to_.r, progress), blend(from_.g, to_.g, progress), blend(from_.b, to_.b, progress)});
}

ActionManager& ActionManager::shared() {
  static ActionManager manager;
  return manager;
}

void ActionManager::watch(Node* node) {
  // The flag on the node keeps it from being listed twice without a search.
  if (!std::exchange(node->knownToActionManager_, true)) nodes_.emplace_back(node);
}

void ActionManager::tick(float dt) {
  // Nodes that get their first action during the pass wait for the next one.
  const size_t count = nodes_.size();
  for (size_t i = 0; i < count; ++i) {
    // Holds the node through its step, since an action may remove it from its parent.
    const RefPtr<Node> node = nodes_[i].get();
    if (node && node->getIsRunning()) stepActionsOf(*node, dt);
  }
  std::erase_if(nodes_, [](const WeakRef<Node>& node) {
    // Clearing the flag lets watch list the node again when it gets its next action.
    if (node) node->knownToActionManager_ = !node->actions_.empty();
    return !node || node->actions_.empty();
  });
}

void ActionManager::stepActionsOf(Node& node, float dt) {
  for (const auto& action : std::vector(node.actions_)) {
    // An earlier action in this pass may have stopped this one, which then must not run again.
    const bool stopped = std::ranges::find(node.actions_, action.get(), &RefPtr<Action>::get) == node.actions_.end();
    if (stopped || !node.getIsRunning()) continue;
    action->step(dt);
    if (action->isDone()) node.stopAction(action);
  }
}

}  // namespace quenza
