/*
 * Plans a whole throw at its start and then plays it out. roll() picks the three landings and the
 * starting spin, and startJumps() runs two parallel paths through them: jumps for the model, and
 * flat slides for the ground_ node. update() turns the spin into the resting pose, while draw()
 * uses the difference in height between the two paths to place the shadow. The model has to stand
 * at its starting point before roll() is called.
 */
#include "board/dice/thrown_model.h"
#include <algorithm>
#include "base/random.h"
#include "board/tail_effects.h"
#include "engine/actions.h"

namespace quenza {
namespace {

constexpr float kViewTilt = kPi / 4;
constexpr float kPartnerDistance = 80;
constexpr int kRollAction = 1;

struct Jump {
  float seconds;
  int lowest;
  int highest;
};
constexpr std::array<Jump, ThrownModel::kLandingCount> kJumps{{{0.4f, 110, 149}, {0.4f, 35, 49}, {0.1f, 5, 9}}};

float eitherWay(float angle) { return clientRandom().percent(50) ? angle : -angle; }

}  // namespace

bool ThrownModel::initThrownModel(std::string_view file, float ambientLight, Vec3 shadowLamp) {
  shadowLamp_ = shadowLamp;
  setView(makeRotation({kViewTilt, 0, 0}));
  setLight(VxLight{.direction = {300, 500, 50}, .ambient = ambientLight});
  return initWithFile(file);
}

float ThrownModel::randomAngle(int leastDegrees, int mostDegrees) {
  return static_cast<float>(clientRandom().between(leastDegrees, mostDegrees)) * kPi / 180;
}

void ThrownModel::onEnter() {
  CCVxModel::onEnter();
  // Entering the scene again must not schedule a second update.
  if (!isScheduled(&ThrownModel::update)) schedule(&ThrownModel::update);
}

void ThrownModel::roll(Action* leadIn, Vec2 target, Vec3 restAngles, const ThrownModel* partner) {
  restAngles_ = restAngles;
  spinAngles_ = {eitherWay(randomAngle(180, 449)), eitherWay(randomAngle(90, 269)), eitherWay(randomAngle(180, 449))};
  // The scatter gives new points on each try. The partner must have rolled already, since its
  // planned final point is compared, not where it is now.
  do {
    landings_ = generateJumpPosition(target);
  } while (partner && getFinalPoint().distanceTo(partner->getFinalPoint()) < kPartnerDistance);
  startJumps(leadIn);
}

// The first landing falls short on the line of flight; the second is anywhere around the target, and the last beside
// it.
ThrownModel::Landings ThrownModel::generateJumpPosition(Vec2 target) const {
  // A target at the current position gives no direction, so a diagonal one stands in.
  const Vec2 heading = (target == getPosition() ? Vec2{1, 1} : target - getPosition()).normalized();
  // A flight from (0, 0) to (200, 0) first lands at (130, 0).
  const Vec2 first = target - heading * 70;
  const Vec2 second = target + scatter(80, 30) + heading * 15;
  return {first, second, second + scatter(5, 5) + (second - first).normalized() * 3};
}

void ThrownModel::startJumps(Action* leadIn) {
  std::vector<Action*> jumps{leadIn};
  std::vector<Action*> slides{act::delay(leadIn->getDuration())};
  for (int i = 0; i < kLandingCount; ++i) {
    const Jump& jump = kJumps[i];
    const auto height = static_cast<float>(clientRandom().between(jump.lowest, jump.highest));
    jumps.push_back(act::jumpTo(jump.seconds, landings_[i], height));
    jumps.push_back(act::call(this, &ThrownModel::onLanding, i));
    // The same times and points as the jumps, so the two paths differ only in height.
    slides.push_back(act::moveTo(jump.seconds, landings_[i]));
  }
  elapsed_ = 0;
  stopActionByTag(kRollAction);
  rollDuration_ = runAction(act::sequence(jumps), kRollAction)->getDuration();

  removeChild(ground_);
  ground_ = Node::node();
  ground_->setPosition(getPosition());
  ground_->runAction(act::sequence(slides));
  addChild(ground_);
}

void ThrownModel::update(float dt) {
  elapsed_ += dt;
  // Capped at 1, so the pose ends on restAngles_ and stays there.
  const float progress = std::min(elapsed_ / rollDuration_, 1.0f);
  const float halfHeight = (getModel()->boundsMax().y - getModel()->boundsMin().y) / 2;
  setTransform(makeTranslation({0, halfHeight, 0}) *
               makeRotation(spinAngles_ + progress * (restAngles_ - spinAngles_)));
}

void ThrownModel::draw() {
  const float height = ground_ ? getPosition().y - ground_->getPosition().y : 0;
  Mat4 scale(shadowScale());
  // The constructor scales the last element too, and the division by w would then cancel the
  // scale.
  scale[3][3] = 1;
  drawShadow(scale * vxGenPlaneShadowMatrix({0, -height, 0}, {0, 1, 0}, shadowLamp_));
  CCVxModel::draw();
}

}  // namespace quenza
