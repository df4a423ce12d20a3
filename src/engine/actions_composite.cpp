// The actions made of other actions.
#include <algorithm>

#include "engine/actions.h"

namespace quenza::act {
namespace {

using Parts = std::vector<RefPtr<Action>>;

Parts retained(const std::vector<Action*>& actions) {
  Parts parts;
  for (Action* action : actions) {
    if (action) parts.emplace_back(action);
  }
  return parts;
}

// However long a frame is, every part that it passes is started and brought to its end, in order.
class Sequence : public Action {
 public:
  bool init(Parts parts) {
    parts_ = std::move(parts);
    for (const auto& part : parts_) setDuration(getDuration() + part->getDuration());
    return true;
  }

  void startWithTarget(Node* target) override {
    Action::startWithTarget(target);
    ++run_;
    current_ = 0;
    currentStart_ = 0;
    currentStarted_ = false;
  }

  void update(float progress) override {
    const float time = progress * getDuration();
    const int run = run_;
    // A callback may restart this very sequence; the new run then begins with the next frame.
    while (run == run_ && current_ < parts_.size()) {
      Action& part = *parts_[current_];
      if (!std::exchange(currentStarted_, true)) part.startWithTarget(getTarget());
      const float length = part.getDuration();
      // An overshooting ease comes back, so only a progress of exactly 1 ends the last part.
      const bool last = current_ + 1 == parts_.size();
      const bool over = progress == 1 || length == 0 || (!last && time + kTimeTolerance >= currentStart_ + length);
      if (!over) return part.update((time - currentStart_) / length);
      ++current_;
      currentStart_ += length;
      currentStarted_ = false;
      part.update(1);
    }
  }

 private:
  Parts parts_;
  size_t current_ = 0;
  float currentStart_ = 0;
  bool currentStarted_ = false;
  int run_ = 0;
};

class Spawn : public Action {
 public:
  bool init(Parts parts) {
    parts_ = std::move(parts);
    for (const auto& part : parts_) setDuration(std::max(getDuration(), part->getDuration()));
    // Shorter parts wait for the longest, so that each reaches its end once.
    for (auto& part : parts_) {
      const float rest = getDuration() - part->getDuration();
      if (rest > 0) part = sequence(part.get(), delay(rest));
    }
    return true;
  }

  void startWithTarget(Node* target) override {
    Action::startWithTarget(target);
    for (const auto& part : parts_) part->startWithTarget(target);
  }

  void update(float progress) override {
    for (const auto& part : parts_) part->update(progress);
  }

 private:
  Parts parts_;
};

class Forever : public Action {
 public:
  bool init(Action* body) {
    body_ = body;
    return body != nullptr;
  }

  void startWithTarget(Node* target) override {
    Action::startWithTarget(target);
    body_->startWithTarget(target);
    elapsed_ = 0;
  }

  // Only an enclosing action calls this, and that one is going to end.
  void update(float) override { getTarget()->runAction(this); }

  void step(float dt) override {
    elapsed_ += dt;
    const float length = body_->getDuration();
    if (elapsed_ + kTimeTolerance < length) return body_->update(elapsed_ / length);
    elapsed_ = std::clamp(elapsed_ - length, 0.0f, length);
    body_->update(1);
    body_->startWithTarget(getTarget());
  }

 private:
  RefPtr<Action> body_;
  float elapsed_ = 0;
};

class Ease : public Action {
 public:
  bool init(Action* body, std::function<float(float)> curve) {
    if (!body) return false;
    body_ = body;
    curve_ = std::move(curve);
    setDuration(body->getDuration());
    return true;
  }

  void startWithTarget(Node* target) override {
    Action::startWithTarget(target);
    body_->startWithTarget(target);
  }

  void update(float progress) override { body_->update(progress == 1 ? 1 : curve_(std::clamp(progress, 0.0f, 1.0f))); }

 private:
  RefPtr<Action> body_;
  std::function<float(float)> curve_;
};

}  // namespace

Action* sequence(const std::vector<Action*>& parts) { return create<Sequence>(retained(parts)); }

Action* spawn(const std::vector<Action*>& parts) { return create<Spawn>(retained(parts)); }

Action* repeat(Action* action, int times) { return sequence(std::vector<Action*>(std::max(times, 0), action)); }

Action* forever(Action* action) { return create<Forever>(action); }

Action* ease(Action* action, std::function<float(float)> curve) { return create<Ease>(action, std::move(curve)); }

}  // namespace quenza::act
