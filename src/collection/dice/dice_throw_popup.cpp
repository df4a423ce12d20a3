/*
 * Plays a repeating roll of two dice inside a clipped part of a popup. The call that takes an id
 * settles which dice to show and sets the name, then hands over to the private overload, which
 * builds one throw on a ground layer. An action on that ground starts the next throw, so the loop
 * lives as long as the ground does. Taking the ground out by its tag is how a throw is replaced
 * and how closing the popup ends the loop.
 */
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
constexpr int kScatterX = 25;
constexpr int kScatterY = 10;
constexpr float kSecondDieDelay = 0.15f;
constexpr float kPauseSeconds = 2;

// The upper end is one short of the reach, so a reach of 25 asks for a value between -25 and 24.
float stray(int reach) { return static_cast<float>(clientRandom().between(-reach, reach - 1)); }

Vec2 scattered(Vec2 point) { return point + Vec2{stray(kScatterX), stray(kScatterY)}; }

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
  m_ClippingLayer = cClippingLayer::node();
  m_ClippingLayer->InitClippingRect({{}, getControlSize(kTableLayer)});
  m_ClippingLayer->setIsPassUpdateChildVisible(true);
  setControlChild(kTableLayer, m_ClippingLayer);
  // The clipping layer gets a parent if the layout really has the table control; otherwise init
  // fails, and the throws can rely on the layer being in place.
  return m_ClippingLayer->getParent() != nullptr;
}

void cDiceThrowPopup::RunThrowDice(int itemInfoId) {
  // The equipped kind is looked up here, once, so the repeats keep throwing the same kind. An
  // unknown id leaves the name text as it was.
  m_ItemInfoUID = itemInfoId < 0 ? myUser().character.diceItemId : itemInfoId;
  if (const _ITEM_INFO* dice = global().GetItemInfo(m_ItemInfoUID)) setText("<text>name", tr(dice->nameId.view()));
  RunThrowDice();
}

void cDiceThrowPopup::RunThrowDice() {
  m_ClippingLayer->removeChildByTag(kThrowTag);
  const Rect view = m_ClippingLayer->getClippingRect();
  // The ground is 1.5 times the view and is drawn at 1/1.5 of its size, so it covers the view
  // exactly while the dice look smaller. A view 300 wide gives a ground of 450, scaled back to
  // 300.
  const Size size{view.size.width * kShrink, view.size.height * kShrink};
  // The ground's origin lies at the centre of the view, so half the size reaches its edge. For a
  // ground of 450 by 300 the dice start at (255, -170), outside the corner and therefore out of
  // sight.
  const Vec2 start = Vec2{size.width / 2, -size.height / 2} + kBeyondCorner;
  const Vec2 target = scattered(kAim);
  cDiceObject* first = throwDie(m_ItemInfoUID, start, target, nullptr);
  // The second die strays from the first one's target, not from kAim, so the two land near each
  // other. Its x can differ from kAim's by up to twice the reach.
  cDiceObject* second = first ? throwDie(m_ItemInfoUID, start, scattered(target), first) : nullptr;
  if (!second) return;

  auto* ground = Layer::node();
  ground->setAnchorPoint({0, 0});
  ground->setContentSize(size);
  ground->setScale(1 / kShrink);
  ground->setPosition(view.center());
  // Both dice share a depth, so the order of adding decides which is drawn on top. The one that
  // stops at the larger y goes in first and is covered by the other; on a tie that is the first
  // die.
  const bool firstIsBehind = first->getFinalPoint().y >= second->getFinalPoint().y;
  ground->addChild(firstIsBehind ? first : second);
  ground->addChild(firstIsBehind ? second : first);
  m_ClippingLayer->addChild(ground, kThrowDepth, kThrowTag);
  ground->runAction(
      act::sequence(act::delay(second->getRollDuration() + kPauseSeconds), act::call([this] { RunThrowDice(); })));
}

void cDiceThrowPopup::OnCommand() {
  playEffect(SE::Click);
  close();
}

// The pending repeat calls back into this popup, so it has to go together with the ground that
// runs it.
void cDiceThrowPopup::onClosePopup() { m_ClippingLayer->removeChildByTag(kThrowTag); }

}  // namespace quenza
