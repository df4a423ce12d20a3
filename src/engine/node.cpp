/*
 * Keeps the tree of nodes and carries entering, leaving, drawing and clean-up down it. A parent
 * holds counted references to its children, while a child points back with a plain pointer that is
 * set and cleared here. Handlers may change the tree while it is being walked, so the event walks
 * go over a copy of the child list, and a removed child is kept alive until the autorelease pool
 * is drained.
 */
#include "engine/node.h"

#include <algorithm>

#include "engine/action.h"
#include "render/renderer.h"

namespace quenza {

Node::~Node() {
  // A child may outlive its parent through another reference, and must not be left with a dangling
  // pointer.
  for (const auto& child : children_) child->parent_ = nullptr;
}

bool Node::isVisibleInTree() const { return visible_ && (!parent_ || parent_->isVisibleInTree()); }

void Node::addChild(Node* child) {
  if (child) addChild(child, child->zOrder_, child->tag_);
}

void Node::addChild(Node* child, Tag zOrder) {
  if (child) addChild(child, zOrder, child->tag_);
}

void Node::addChild(Node* child, Tag zOrder, Tag tag) {
  if (!child) return;
  // Without clean-up, so that timers and actions survive the move. The removal also keeps the
  // child alive until the new list holds it.
  child->removeFromParent(false);
  child->zOrder_ = zOrder;
  child->tag_ = tag;
  child->parent_ = this;
  insertByZOrder(child);
  if (!running_) return;
  child->onEnter();
  // The child's onEnter() may have taken it off the stage again.
  if (child->running_) child->onEnterTransitionDidFinish();
}

void Node::removeChild(Node* child, bool cleanup) {
  if (!child || child->parent_ != this) return;
  child->keepAliveThisFrame();
  // The child keeps its parent while it exits, but is out of the list so that it cannot be made to exit twice.
  if (std::erase_if(children_, [child](const auto& each) { return each.get() == child; }) == 0) return;
  if (child->running_) child->onExit();
  if (cleanup) child->cleanup();
  child->parent_ = nullptr;
}

void Node::removeChildByTag(Tag tag, bool cleanup) { removeChild(getChildByTag(tag), cleanup); }

void Node::removeAllChildren(bool cleanup) {
  for (const auto& child : std::vector(children_)) removeChild(child, cleanup);
}

void Node::removeFromParent(bool cleanup) {
  if (parent_) parent_->removeChild(this, cleanup);
}

void Node::reorderChild(Node* child, Tag zOrder) {
  // The list may hold the last reference, which erasing would drop.
  const RefPtr<Node> keepAlive = child;
  if (std::erase_if(children_, [child](const auto& each) { return each.get() == child; }) == 0) return;
  child->zOrder_ = zOrder;
  insertByZOrder(child);
}

void Node::insertByZOrder(Node* child) {
  // The child goes after siblings of equal z-order: with 0, 0, 5 in the list, a new 0 goes in at
  // index 2, before the 5.
  const auto place = std::upper_bound(children_.begin(), children_.end(), child->zOrder_,
                                      [](int zOrder, const auto& sibling) { return zOrder < sibling->zOrder_; });
  children_.emplace(place, child);
}

Node* Node::getChildByTag(Tag tag) const {
  for (const auto& child : children_) {
    if (child->tag_ == tag) return child;
  }
  return nullptr;
}

void Node::forEachInTree(const std::function<void(Node&)>& visitor) {
  visitor(*this);
  for (const auto& child : std::vector(children_)) child->forEachInTree(visitor);
}

// An earlier child's handler may have removed a later child, or taken this whole node off the stage.
void Node::forEachChild(void (Node::*event)(), bool whenRunning) {
  const bool running = running_;
  for (const auto& child : std::vector(children_)) {
    if (running_ == running && child->parent_ == this && child->running_ == whenRunning) (child.get()->*event)();
  }
}

void Node::onEnter() {
  // Set before the children enter, so that a child added by one of their handlers enters at once
  // through addChild().
  running_ = true;
  forEachChild(&Node::onEnter, false);
}

void Node::onEnterTransitionDidFinish() { forEachChild(&Node::onEnterTransitionDidFinish, true); }

void Node::onExit() {
  // Cleared first, so that a child added during the exit does not enter.
  running_ = false;
  forEachChild(&Node::onExit, true);
}

void Node::cleanup() {
  stopAllActions();
  unscheduleAll();
  for (const auto& child : std::vector(children_)) child->cleanup();
}

void Node::visit() {
  if (!visible_) return;
  const ScopedTransform transform(nodeToParentTransform());
  // By index: a child may remove itself or a sibling while it is visited.
  size_t next = 0;
  const auto visitNext = [&] {
    Node* child = children_[next];
    child->visit();
    // If the child removed itself, its next sibling has moved into this index: with A, B, C, when
    // A goes, index 0 holds B, which is visited next.
    if (next < children_.size() && children_[next].get() == child) ++next;
  };
  while (next < children_.size() && children_[next]->zOrder_ < 0) visitNext();
  draw();
  while (next < children_.size()) visitNext();
}

Action* Node::runAction(Action* action) {
  if (!action) return nullptr;
  // An action that already runs on this node is taken out and started afresh, so it is not listed
  // twice.
  stopAction(action);
  actions_.emplace_back(action);
  ActionManager::shared().watch(this);
  action->startWithTarget(this);
  return action;
}

Action* Node::runAction(Action* action, Tag tag) {
  if (action) action->setTag(tag);
  return runAction(action);
}

void Node::stopAction(Action* action) {
  const auto found = std::ranges::find(actions_, action, &RefPtr<Action>::get);
  if (found == actions_.end()) return;
  // An action may be stopped from within its own step, so it must outlive this call.
  action->keepAliveThisFrame();
  actions_.erase(found);
}

void Node::stopActionByTag(Tag tag) { stopAction(getActionByTag(tag)); }

void Node::stopAllActions() {
  while (!actions_.empty()) stopAction(actions_.back());
}

Action* Node::getActionByTag(Tag tag) const {
  for (const auto& action : actions_) {
    if (action->getTag() == tag) return action;
  }
  return nullptr;
}

void Node::runAfter(float delay, std::function<void()> callback) {
  Scheduler::shared().runAfter(this, delay, std::move(callback), this);
}

void Node::unschedule(TimerKey method) { Scheduler::shared().unschedule(this, method); }

void Node::unscheduleAll() { Scheduler::shared().unscheduleAll(this); }

bool Node::isScheduled(TimerKey method) const { return Scheduler::shared().isScheduled(this, method); }

}  // namespace quenza
