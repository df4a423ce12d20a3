#include "board/dice/dice_object.h"

#include <algorithm>
#include <numbers>

#include "base/random.h"
#include "engine/actions.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr float kPi = std::numbers::pi_v<float>;
constexpr std::string_view kDefaultModel = "model/Dice_Default.ASE";

// The turns about x and z that bring each face to the top.
constexpr std::array<Vec3, cDiceObject::kFaces> kFaceUp{
    {{-kPi / 2, 0, 0}, {0, 0, -kPi / 2}, {kPi, 0, 0}, {0, 0, 0}, {0, 0, kPi / 2}, {kPi / 2, 0, -kPi}}};

struct Jump {
  float seconds;
  int lowest;
  int highest;
};
constexpr std::array<Jump, 3> kJumps{{{0.4f, 110, 149}, {0.4f, 35, 49}, {0.1f, 5, 9}}};
constexpr std::array kLandingMarkScales{1.1f, 1.4f};
constexpr float kPartnerDistance = 80;

constexpr int kFirstLevelWithTails = 4;
constexpr int kLevelWithOwnSounds = 5;
constexpr float kTailRate = 20;
constexpr float kTopLevelTailRate = 30;

constexpr float kViewTilt = kPi / 4;
constexpr VxLight kLight{.direction = {300, 500, 50}, .ambient = 0.27f};
constexpr Vec3 kShadowLamp{150, 500, -100};

std::string modelFile(int item) {
  const _ITEM_INFO* info = global().GetItemInfo(item);
  return info ? "model/" + info->spriteFile.str() : std::string(kDefaultModel);
}

float randomAngle(int leastDegrees, int mostDegrees) {
  return static_cast<float>(clientRandom().between(leastDegrees, mostDegrees)) * kPi / 180;
}

float eitherWay(float angle) { return clientRandom().percent(50) ? angle : -angle; }

}  // namespace

bool cDiceObject::init(int item, int level, int maxLevel) {
  effects_ = itemCatalogue().GetDiceEnchantInfo(item);
  level_ = level;
  maxLevel_ = maxLevel;
  setView(makeRotation({kViewTilt, 0, 0}));
  setLight(kLight);
  return initWithFile(modelFile(item));
}

CCVxModel* cDiceObject::PreLoad(int item) {
  CCVxModel* model = CCVxModel::modelWithFile(modelFile(item));
  if (!model) return nullptr;
  model->setIsVisible(false);
  if (const auto* effects = itemCatalogue().GetDiceEnchantInfo(item)) {
    model->addChild(CCVxSpriteACT::spriteWithFile(effects->effectFile.view()));
  }
  return model;
}

void cDiceObject::onEnter() {
  CCVxModel::onEnter();
  if (!isScheduled(&cDiceObject::update)) schedule(&cDiceObject::update);
}

void cDiceObject::rollDice(Vec2 target, float delay, int face, const cDiceObject* partner, bool sound) {
  if (!isFace(face)) return;
  faceAngles_ = kFaceUp[face - 1];
  faceAngles_.y = randomAngle(15, 74);
  spinAngles_ = {eitherWay(randomAngle(180, 449)), eitherWay(randomAngle(90, 269)), eitherWay(randomAngle(180, 449))};
  do {
    landings_ = generateJumpPosition(target);
  } while (partner && getFinalPoint().distanceTo(partner->getFinalPoint()) < kPartnerDistance);

  if (effects_ && sound) cSoundManager::sharedClass()->PlaySE(effects_->throwSound.view());
  startJumps(delay);
}

// The first landing falls short on the line of flight; the second is anywhere around the target, and the last beside
// it.
cDiceObject::Landings cDiceObject::generateJumpPosition(Vec2 target) const {
  const Vec2 heading = (target - getPosition()).normalized();
  const Vec2 first = target - heading * 70;
  const Vec2 second = target + scatter(80, 30) + heading * 15;
  return {first, second, second + scatter(5, 5) + (second - first).normalized() * 3};
}

void cDiceObject::startJumps(float delay) {
  std::vector<Action*> jumps{act::delay(delay)};
  std::vector<Action*> slides{act::delay(delay)};
  for (size_t i = 0; i < kJumps.size(); ++i) {
    const Jump& jump = kJumps[i];
    const auto height = static_cast<float>(clientRandom().between(jump.lowest, jump.highest));
    jumps.push_back(act::jumpTo(jump.seconds, landings_[i], height));
    jumps.push_back(act::call(this, &cDiceObject::diceBoundce));
    slides.push_back(act::moveTo(jump.seconds, landings_[i]));
  }
  bounces_ = 0;
  rollDuration_ = runAction(act::sequence(jumps))->getDuration();

  ground_ = Node::node();
  ground_->setPosition(getPosition());
  ground_->runAction(act::sequence(slides));
  addChild(ground_);
}

void cDiceObject::update(float dt) {
  elapsed_ += dt;
  const float progress = std::min(elapsed_ / rollDuration_, 1.0f);
  const float halfHeight = (getModel()->boundsMax().y - getModel()->boundsMin().y) / 2;
  setTransform(makeTranslation({0, halfHeight, 0}) *
               makeRotation(spinAngles_ + progress * (faceAngles_ - spinAngles_)));
  tails_.generateTailEffect(*this, {}, elapsed_, rollDuration_);
}

void cDiceObject::draw() {
  const float height = ground_ ? getPosition().y - ground_->getPosition().y : 0;
  drawShadow(vxGenPlaneShadowMatrix({0, -height, 0}, {0, 1, 0}, kShadowLamp));
  CCVxModel::draw();
}

void cDiceObject::diceBoundce() {
  const int landing = bounces_++;
  if (!effects_) return;
  if (level_ >= maxLevel_) createLandEffect(landing);
  playBounceSound();
}

// Each third of the levels adds one more of the set's sounds to choose from.
void cDiceObject::playBounceSound() const {
  const DiceRow::BounceSounds& sounds = level_ == kLevelWithOwnSounds ? effects_->levelFiveBounceSounds
                                        : level_ == maxLevel_         ? effects_->maxLevelBounceSounds
                                                                      : effects_->bounceSounds;
  const float third = static_cast<float>(maxLevel_ > 0 ? maxLevel_ : 10) / 3;
  const int choices = static_cast<int>((static_cast<float>(level_) + 1) / third) + 1;
  const size_t index = std::min<size_t>(clientRandom().below(choices), sounds.size() - 1);
  cSoundManager::sharedClass()->PlaySE(sounds[index].view());
}

void cDiceObject::createLandEffect(int landing) {
  if (!getParent() || landing >= std::ssize(kLandingMarkScales)) return;
  CCVxSpriteACT* mark = playOnce(effects_->effectFile.view(), "land");
  if (!mark) return;
  mark->setScale(kLandingMarkScales[landing]);
  mark->setOpacity(static_cast<uint8_t>(effects_->landingMarkOpacity[landing]));
  mark->setPosition(landings_[landing]);
  getParent()->addChild(mark, getZOrder() - 1);
}

void cDiceObject::addDiceEffect() {
  if (!effects_ || level_ < kFirstLevelWithTails) return;
  for (const char* scene : {"air01", "air02"}) {
    tails_.addTailEffect(effects_->effectFile.view(), scene, level_ < maxLevel_ ? kTailRate : kTopLevelTailRate);
  }
}

}  // namespace quenza
