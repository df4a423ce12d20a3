// The base of everything that changes a node over time, for code that defines actions of its own. The ready-made ones
// are in engine/actions.h.
#pragma once

#include "engine/node.h"

namespace quenza {

// Runs on one node at a time. With a duration of 0 it is instant: it starts and gets a single update(1).
class Action : public Ref {
 public:
  explicit Action(float duration = 0) { setDuration(duration); }

  float getDuration() const { return duration_; }
  void setDuration(float seconds) { duration_ = seconds > 0 ? seconds : 0; }
  int getTag() const { return tag_; }
  void setTag(Tag tag) { tag_ = tag; }
  Node* getTarget() const { return target_; }

  // Overrides call the base, then read their start values from the target.
  virtual void startWithTarget(Node* target);
  // Progress runs from 0 to 1; an easing may overshoot either end.
  virtual void update(float /*progress*/) {}

  virtual void step(float dt);
  virtual bool isDone() const { return done_; }

 private:
  Node* target_ = nullptr;
  float duration_ = 0;
  float elapsed_ = 0;
  int tag_ = kNoTag;
  bool done_ = false;
};

// Subclasses override apply() to send the value elsewhere than to the target alone.
class FadeTo : public Action {
 public:
  bool init(float seconds, uint8_t opacity);
  void startWithTarget(Node* target) override;
  void update(float progress) override;

 protected:
  virtual void apply(uint8_t opacity) { getTarget()->setOpacity(opacity); }

 private:
  uint8_t from_ = 0;
  uint8_t to_ = 0;
};

class TintTo : public Action {
 public:
  bool init(float seconds, Color3 color);
  void startWithTarget(Node* target) override;
  void update(float progress) override;

 protected:
  virtual void apply(Color3 color) { getTarget()->setColor(color); }

 private:
  Color3 from_;
  Color3 to_;
};

// Steps the actions of every running node once a frame.
class ActionManager {
 public:
  static ActionManager& shared();

  void watch(Node* node);
  void tick(float dt);

 private:
  static void stepActionsOf(Node& node, float dt);

  std::vector<WeakRef<Node>> nodes_;
};

}  // namespace quenza
