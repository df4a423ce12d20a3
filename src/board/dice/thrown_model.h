// A 3D model that is thrown onto the table: it spins, bounces three times over its shadow, and comes to rest in a pose
// that is known beforehand.
#pragma once

#include <array>
#include "ui/model.h"

namespace quenza {

class ThrownModel : public CCVxModel {
 public:
  static constexpr int kLandingCount = 3;

  // Seconds, the lead-in included.
  float getRollDuration() const { return rollDuration_; }
  Vec2 getFinalPoint() const { return landings_.back(); }

  void onEnter() override;
  virtual void update(float dt);
  void draw() override;

 protected:
  bool initThrownModel(std::string_view file, float ambientLight, Vec3 shadowLamp);
  // Runs `leadIn`, then bounces to rest near `target` and clear of `partner`, which may be null. Angles are radians.
  void roll(Action* leadIn, Vec2 target, Vec3 restAngles, const ThrownModel* partner);
  virtual void onLanding(int landing) = 0;
  virtual float shadowScale() const { return 1; }

  Vec2 getLanding(int landing) const { return landings_.at(landing); }
  float getElapsed() const { return elapsed_; }
  static float randomAngle(int leastDegrees, int mostDegrees);

 private:
  using Landings = std::array<Vec2, kLandingCount>;

  Landings generateJumpPosition(Vec2 target) const;
  void startJumps(Action* leadIn);

  float rollDuration_ = 1;
  float elapsed_ = 0;
  Vec3 spinAngles_{0};
  Vec3 restAngles_{0};
  Vec3 shadowLamp_{0};
  WeakRef<Node> ground_;  // follows the model's path without its jumps
  Landings landings_{};
};

}  // namespace quenza
