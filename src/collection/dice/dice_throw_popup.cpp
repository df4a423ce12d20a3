#include "collection/dice/dice_throw_popup.h"

#include "base/random.h"
#include "board/dice/dice_object.h"
#include "collection/dice/inventory_dice_info.h"
#include "engine/actions.h"
#include "rules/quenza_item_manager.h"
#include "state/global.h"
#include "state/sound_manager.h"
#include "state/string_table.h"
#include "widgets/clipping_layer.h"

namespace quenza {
namespace {

constexpr auto kTableLayer = "<layer>diceef";
constexpr int kThrowTag = 10;
constexpr int kThrowDepth = 1000;
constexpr float kShrink = 1.5f;
constexpr Vec2 kBeyondCorner{30, -20};
constexpr Vec2 kAim{25, -20};
constexpr float kSecondDieDelay = 0.15f;
constexpr float kPauseSeconds = 2;

Vec2 scattered(Vec2 point) {
  return point +
         Vec2{static_cast<float>(clientRandom().between(-25, 24)), static_cast<float>(clientRandom().between(-10, 9))};
}

// The first die, which has no partner, makes the sound.
cDiceObject* throwDie(int itemInfoId, Vec2 start, Vec2 target, const cDiceObject* partner) {
  auto* die = cDiceObject::newDice(itemInfoId, kMaxDiceLevel, kMaxDiceLevel);
  if (!die) return nullptr;
  die->setPosition(start);
  die->addDiceEffect();
  die->rollDice(target, partner ? kSecondDieDelay : 0, clientRandom().between(1, cDiceObject::kFaces), partner,
                !partner);
  return die;
}

}  // namespace

bool cDiceThrowPopup::init() {
  if (!initWithMultiSceneOfFile(kDiceLayoutFile, "preview_pop")) return false;
  m_bClaimOutsideTouch = true;
  setCommandTarget(this, &cDiceThrowPopup::OnCommand);
  clippingLayer_ = cClippingLayer::node();
  clippingLayer_->InitClippingRect({{}, getControlSize(kTableLayer)});
  clippingLayer_->setIsPassUpdateChildVisible(true);
  setControlChild(kTableLayer, clippingLayer_);
  return clippingLayer_->getParent() != nullptr;
}

void cDiceThrowPopup::RunThrowDice(int itemInfoId) {
  itemInfoId_ = itemInfoId < 0 ? myUser().character.diceItemId : itemInfoId;
  if (const _ITEM_INFO* dice = global().GetItemInfo(itemInfoId_)) setText("<text>name", tr(dice->nameId.view()));
  throwAgain();
}

void cDiceThrowPopup::throwAgain() {
  clippingLayer_->removeChildByTag(kThrowTag);
  const Rect view = clippingLayer_->getClippingRect();
  const Size size{view.size.width * kShrink, view.size.height * kShrink};
  const Vec2 start = Vec2{size.width / 2, -size.height / 2} + kBeyondCorner;
  const Vec2 target = scattered(kAim);
  cDiceObject* first = throwDie(itemInfoId_, start, target, nullptr);
  cDiceObject* second = first ? throwDie(itemInfoId_, start, scattered(target), first) : nullptr;
  if (!second) return;

  auto* ground = Layer::node();
  ground->setAnchorPoint({0, 0});
  ground->setContentSize(size);
  ground->setScale(1 / kShrink);
  ground->setPosition(view.center());
  const bool firstIsBehind = first->getFinalPoint().y >= second->getFinalPoint().y;
  ground->addChild(firstIsBehind ? first : second);
  ground->addChild(firstIsBehind ? second : first);
  clippingLayer_->addChild(ground, kThrowDepth, kThrowTag);
  ground->runAction(act::sequence(act::delay(second->getRollDuration() + kPauseSeconds),
                                  act::call(this, &cDiceThrowPopup::throwAgain)));
}

void cDiceThrowPopup::OnCommand() {
  playEffect(Sound::Click);
  close();
}

void cDiceThrowPopup::onClosePopup() { clippingLayer_->removeChildByTag(kThrowTag); }

}  // namespace quenza
