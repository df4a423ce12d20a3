// Item icons, and the hearts that fly when a clover is sent.
#include <algorithm>

#include "engine/actions.h"
#include "state/sprite_files.h"
#include "state/util.h"
#include "ui/sprite.h"

namespace quenza {
namespace {

constexpr float kHeartLingerSeconds = 0.2f;
constexpr float kBeatSeconds = 0.075f;

// Sources may give an icon as either kind of animation.
CCVxSprite* createIcon(std::string_view name) {
  // A multi scene is preferred, and a single scene is used only when no multi scene has the name.
  // With neither, the multi scene call is still made, so callers test the result for null.
  if (CCVxSprite::fileHasScene(kGoodsFile, name) && !CCVxSprite::fileHasMultiScene(kGoodsFile, name)) {
    return CCVxSprite::spriteSceneWithFile(kGoodsFile, name);
  }
  return CCVxSprite::spriteMultiSceneWithFile(kGoodsFile, name);
}

// Takes the smaller ratio: an icon of 50 by 100 in a box of 100 by 100 keeps scale 1. Empty bounds
// leave the scale alone, which avoids a division by zero.
void scaleToFit(CCVxSprite& icon, Size box) {
  const Size bounds = icon.aniGetBoundingRect().size;
  if (bounds.width > 0 && bounds.height > 0) {
    icon.setScale(std::min(box.width / bounds.width, box.height / bounds.height));
  }
}

// Returns the length of the animation.
float playHeart(Node& parent, std::string_view name, Vec2 position, int zOrder) {
  auto* heart = CCVxSprite::spriteMultiSceneWithFile(kHeartFile, name);
  // A length of 0 lets the caller's target beat at once instead of waiting for a heart that is not
  // there.
  if (!heart) return 0;
  heart->setPosition(position);
  heart->playAnimation();
  heart->runAction(act::sequence(act::delay(heart->aniGetLength() + kHeartLingerSeconds), act::removeSelf()));
  parent.addChild(heart, zOrder);
  return heart->aniGetLength();
}

}  // namespace

void cUtil::AddItemIcon(Node* holder, std::string_view iconScene, int tag, bool gift) {
  if (!holder) return;
  const std::string giftScene = std::string(iconScene) + "_gift";
  // A gift without a "_gift" multi scene of its own falls back to the plain icon, which then stays
  // unscaled like other gifts.
  CCVxSprite* icon = createIcon(gift && CCVxSprite::fileHasMultiScene(kGoodsFile, giftScene) ? giftScene : iconScene);
  if (!icon) return;

  if (!gift) scaleToFit(*icon, holder->getContentSize());
  icon->aniMakeContentToCenter();
  icon->setPosition(holder->contentRect().center());
  icon->playLooping();
  holder->addChild(icon, 0, tag);
}

void cUtil::AddSocialPointEffectLobby(Node* parent, Node* target, bool second) {
  if (!parent) return;
  const float flight =
      playHeart(*parent, second ? "robby_heart_move02" : "robby_heart_move01", parent->contentRect().center(), 0);
  if (!target) return;
  // A second heart may arrive in the middle of a beat. The scales below are absolute, so the
  // target still ends at 1.
  target->stopAllActions();
  target->runAction(act::sequence(act::delay(flight), act::scaleTo(kBeatSeconds, 1.2f),
                                  act::scaleTo(kBeatSeconds, 0.8f), act::scaleTo(kBeatSeconds, 1)));
}

void cUtil::AddSocialPointEffect(Node* parent, Vec2 position) {
  if (parent) playHeart(*parent, "robby_heart_click01", position, 1);
}

}  // namespace quenza
