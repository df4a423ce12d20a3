/*
 * Builds the board's sprites and layouts from a file and a multi-scene name, then adjusts how they
 * play, loop, fade or end. The makers return null for missing art and the modifiers pass null
 * along, so calls can be nested without tests between them, as playOnce does.
 */
#include "board/board_sprites.h"

#include <algorithm>

#include "ui/sprite_actions.h"

namespace quenza {
namespace {

CCVxPopupX* letTouchesThrough(CCVxPopupX& layout) {
  layout.adjustUINodeToPivot();
  layout.setIsTouchEnabled(false);
  return &layout;
}

}  // namespace

Rect readableRect(std::string_view file, SpriteItem multiScene, std::string_view script) {
  const CCVxSpriteACT* sprite = CCVxSpriteACT::spriteMultiSceneWithFile(file, multiScene);
  return sprite ? sprite->getScriptRect(multiScene, script) : Rect();
}

// The y axis points up. A body that fits between the turn tabs sideways may reach the top of that
// gap; a wider one must stay below its bottom. With a limit of 600 and a body reaching 80 above
// its origin, y is at most 520, and a lower point stays where it is.
Vec2 belowPanels(Vec2 point, std::string_view file, SpriteItem multiScene) {
  const Rect body = readableRect(file, multiScene);
  const Rect between = readableRect(kBoardFile, "camera_rest", "BetweenTurnTabs");
  const bool fits = point.x + body.minX() >= between.minX() && point.x + body.maxX() <= between.maxX();
  return {point.x, std::min(point.y, (fits ? between.maxY() : between.minY()) - body.maxY())};
}

CCVxSpriteACT* playingSprite(std::string_view file, SpriteItem multiScene, Vec2 position) {
  CCVxSpriteACT* sprite = CCVxSpriteACT::spriteMultiSceneWithFile(file, multiScene);
  // A sprite can exist without the requested multi-scene; a negative index tells that case.
  if (!sprite || sprite->getIndex() < 0) return nullptr;
  sprite->setPosition(position);
  sprite->playAnimation();
  return sprite;
}

CCVxSpriteACT* playOnce(std::string_view file, SpriteItem multiScene, Vec2 position) {
  return oneShot(playingSprite(file, multiScene, position));
}

CCVxPopupX* overlay(std::string_view file, SpriteItem multiScene) {
  CCVxPopupX* layout = CCVxPopupX::simplePopup(file, multiScene);
  if (!layout) return nullptr;
  layout->skipOpenAction();
  return letTouchesThrough(*layout);
}

CCVxPopupX* passivePopup(std::string_view file, std::string_view multiScene, Vec2 position) {
  CCVxPopupX* popup = CCVxPopupX::simplePopup(file, multiScene);
  if (!popup) return nullptr;
  letTouchesThrough(*popup)->setPosition(position);
  return popup;
}

CCVxSpriteACT* oneShot(CCVxSpriteACT* sprite) {
  if (sprite) sprite->setVolatilize(true);
  return sprite;
}

CCVxSpriteACT* looping(CCVxSpriteACT* sprite) {
  if (sprite) sprite->m_bLoop = true;
  return sprite;
}

CCVxSpriteACT* chained(CCVxSpriteACT* first, CCVxSpriteACT* kept) {
  looping(kept);
  // Without an opening sprite the looping one is returned at once, so missing art only costs the
  // introduction.
  if (!first) return kept;
  first->addNextSpr(kept);
  return oneShot(first);
}

CCVxSpriteACT* fadingIn(CCVxSpriteACT* sprite, float seconds) {
  if (!sprite) return nullptr;
  // Made transparent first, so the sprite does not show at full strength before the action's first
  // step.
  sprite->setOpacity(0);
  sprite->runAction(act::fadeIn(seconds));
  return sprite;
}

void fadeAway(Node* node, float seconds) {
  constexpr float kLinger = 0.1f;
  if (!node) return;
  // The steps run in order, so the node leaves its parent only after the fade and the short delay.
  node->runAction(
      act::sequence(CCVxRecurseFadeTo::actionWithDuration(seconds, 0), act::delay(kLinger), act::removeSelf()));
}

void stopActionsTagged(Node& node, int tag) {
  while (Action* action = node.getActionByTag(tag)) node.stopAction(action);
}

}  // namespace quenza
