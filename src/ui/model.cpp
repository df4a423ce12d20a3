/*
 * Draws a model at the point of its animation that the application's clock gives, so models with
 * the same timing move in step, and a shadow matches its model's pose.
 */
#include "ui/model.h"

#include <cmath>

#include "base/clock.h"

namespace quenza {
namespace {

// The animation loops with the application's clock, whatever the age of the node.
unsigned currentTick(const VxModelTiming& timing) {
  const float ticksPerSecond = std::trunc(static_cast<float>(timing.ticksPerFrame) * timing.frameRate);
  // At 160 ticks a frame and 30 frames a second, 1100 ms give tick 5280; with 10 frames, 1600
  // ticks long, that wraps to 480. A length of 0 is not wrapped, which avoids a division by zero.
  const auto tick = static_cast<int64_t>(static_cast<double>(vxAppTimeTick()) * (ticksPerSecond / 1000));
  const int length = timing.ticksPerFrame * (timing.lastFrame - timing.firstFrame);
  return static_cast<unsigned>(length > 0 ? tick % length : tick);
}

}  // namespace

bool CCVxModel::initWithFile(std::string_view file) {
  if (model_) return false;
  model_ = VxModel::Model(file);
  return model_ != nullptr;
}

void CCVxModel::draw() {
  if (!model_) return;
  onBeforeDraw();
  params_.color = getColorWithOpacity();
  model_->DrawAnimateMesh(params_, currentTick(model_->timing()));
  onAfterDraw();
}

void CCVxModel::drawShadow(const Mat4& projection) const {
  constexpr VxColorB kShadow{0, 0, 0, 80};
  if (!model_) return;
  model_->DrawAnimateMesh({.view = params_.view,
                           .transform = projection * params_.transform,
                           .color = kShadow * getColorWithOpacity(),
                           .silhouette = true},
                          currentTick(model_->timing()));
}

}  // namespace quenza
