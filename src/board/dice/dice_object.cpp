/*
 * Turns a known result into a flying die with the looks and sounds of its item and level.
 * rollDice() converts the face into a resting pose and leaves the flight to ThrownModel, which
 * calls back at each landing for the mark and the bounce sound. With no catalogue row in effects_
 * the die still flies, but without sounds, marks or tails.
 */
#include "board/dice/dice_object.h"

#include <algorithm>
#include "base/random.h"
#include "board/board_sprites.h"
#include "engine/actions.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/sound_manager.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr std::string_view kDefaultModel = "model/Dice_Default.ASE";

// The turns about x and z that bring each face to the top.
constexpr std::array<Vec3, cDiceObject::kFaces> kFaceUp{
    {{-kPi / 2, 0, 0}, {0, 0, -kPi / 2}, {kPi, 0, 0}, {0, 0, 0}, {0, 0, kPi / 2}, {kPi / 2, 0, -kPi}}};

// One scale for each landing that leaves a mark; the third has none, and createLandEffect()
// returns early there.
constexpr std::array kLandingMarkScales{1.1f, 1.4f};

constexpr int kFirstLevelWithTails = 4;
constexpr int kLevelWithOwnSounds = 5;
constexpr float kTailRate = 20;
constexpr float kTopLevelTailRate = 30;

constexpr float kAmbientLight = 0.27f;
constexpr Vec3 kShadowLamp{150, 500, -100};

std::string modelFile(int item) {
  const _ITEM_INFO* info = global().GetItemInfo(item);
  return info ? "model/" + info->spriteFile.str() : std::string(kDefaultModel);
}

}  // namespace

bool cDiceObject::init(int item, int level, int maxLevel) {
  effects_ = itemCatalogue().GetDiceEnchantInfo(item);
  level_ = level;
  maxLevel_ = maxLevel;
  return initThrownModel(modelFile(item), kAmbientLight, kShadowLamp);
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

void cDiceObject::rollDice(Vec2 target, float delay, int face, const cDiceObject* partner, bool sound) {
  if (!isFace(face)) return;
  Vec3 restAngles = kFaceUp[face - 1];
  // The face depends on x and z alone, so the turn about y is free to vary from throw to throw.
  restAngles.y = randomAngle(15, 74);
  roll(act::delay(delay), target, restAngles, partner);
  // The board asks for sound on just one die of the pair, so the throw is heard once.
  if (effects_ && sound) cSoundManager::sharedClass()->PlaySE(effects_->throwSound.view());
}

void cDiceObject::update(float dt) {
  ThrownModel::update(dt);
  tails_.generateTailEffect(*this, {}, getElapsed(), getRollDuration());
}

void cDiceObject::diceBoundce(int landing) {
  if (!effects_) return;
  if (level_ >= maxLevel_) createLandEffect(landing);
  playBounceSound();
}

// Each third of the levels adds one more of the set's sounds to choose from.
void cDiceObject::playBounceSound() const {
  // Level 5 is tested first, so its own set wins even where 5 is the highest level.
  const DiceRow::BounceSounds& sounds = level_ == kLevelWithOwnSounds ? effects_->levelFiveBounceSounds
                                        : level_ == maxLevel_         ? effects_->maxLevelBounceSounds
                                                                      : effects_->bounceSounds;
  const float third = static_cast<float>(maxLevel_ > 0 ? maxLevel_ : 10) / 3;
  // With a highest level of 10 a third is 3.33: level 0 gives 1 choice, level 3 gives 2, level 6
  // gives 3 and level 10 gives 4.
  const int choices = static_cast<int>((static_cast<float>(level_) + 1) / third) + 1;
  // A pick past the end of the set falls on its last sound.
  const size_t index = std::min<size_t>(clientRandom().below(choices), sounds.size() - 1);
  cSoundManager::sharedClass()->PlaySE(sounds[index].view());
}

void cDiceObject::createLandEffect(int landing) {
  if (!getParent() || landing >= std::ssize(kLandingMarkScales)) return;
  CCVxSpriteACT* mark = playOnce(effects_->effectFile.view(), "land");
  if (!mark) return;
  mark->setScale(kLandingMarkScales[landing]);
  mark->setOpacity(static_cast<uint8_t>(effects_->landingMarkOpacity[landing]));
  mark->setPosition(getLanding(landing));
  // The mark is a sibling one step below the die, so it stays on the table while the die moves on.
  getParent()->addChild(mark, getZOrder() - 1);
}

void cDiceObject::addDiceEffect() {
  if (!effects_ || level_ < kFirstLevelWithTails) return;
  for (const char* scene : {"air01", "air02"}) {
    tails_.addTailEffect(effects_->effectFile.view(), scene, level_ < maxLevel_ ? kTailRate : kTopLevelTailRate);
  }
}

}  // namespace quenza
