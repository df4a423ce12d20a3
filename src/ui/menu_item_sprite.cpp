/*
 * Builds buttons from up to three sprites and animates their press. The factories turn sheet
 * numbers or scene names into looks and end in initWithSprite(), where autoInitByToolRelated()
 * takes the button's place and size from the normal look and centres all looks on it. A press goes
 * through selected(), which remembers the resting pose in rest_, and then unselected(), which
 * moves back to it, or activate(), which restores it at once and clears it. Both animations run
 * under one tag, so that each can find and stop the other.
 */
#include "ui/menu_item_sprite.h"

#include "engine/actions.h"
#include "ui/audio_helper.h"
#include "ui/node_helpers.h"

namespace quenza {
namespace {

using DrawingType = CCVxSprite::DrawingType;

constexpr int kPressActionTag = static_cast<int>(0xc0c05003);
constexpr Color3 kDisabledGrey{190, 190, 190};
constexpr float kPressScale = 1.05f;
constexpr float kPressSeconds = 0.6f;
constexpr float kReleaseSeconds = 0.1f;

CCVxSprite* sheetLook(std::string_view file, int sheet) {
  return sheet < 0 ? nullptr : CCVxSprite::spriteSheetWithFile(file, sheet);
}

// Makes looks from the scenes, or from the multi-scenes, of one file.
struct LookSource {
  std::string_view file;
  DrawingType type;

  bool has(std::string_view name) const {
    if (name.empty()) return false;
    return type == DrawingType::Scene ? CCVxSprite::fileHasScene(file, name)
                                      : CCVxSprite::fileHasMultiScene(file, name);
  }

  CCVxSprite* look(std::string_view name) const {
    if (name.empty()) return nullptr;
    CCVxSprite* sprite = type == DrawingType::Scene ? CCVxSprite::spriteSceneWithFile(file, name)
                                                    : CCVxSprite::spriteMultiSceneWithFile(file, name);
    if (sprite) sprite->playAnimation();
    return sprite;
  }

  // For looks that a button can do without: a name that the file lacks gives null instead of an
  // attempt to load it.
  CCVxSprite* optionalLook(std::string_view name) const { return has(name) ? look(name) : nullptr; }

  CCVxMenuItemSprite* item(std::string_view normal, std::string selected, std::string disabled,
                           CCVxMenuItemSprite::OnPress onPress) const {
    // For the normal look "ok", this asks for "ok_s" and "ok_d".
    if (has(normal)) {
      selected = std::string(normal) + "_s";
      disabled = std::string(normal) + "_d";
    }
    return CCVxMenuItemSprite::itemWithSprite(look(normal), optionalLook(selected), optionalLook(disabled),
                                              std::move(onPress));
  }
};

}  // namespace

CCVxMenuItemSprite* CCVxMenuItemSprite::itemWithSprite(CCVxSprite* normal, CCVxSprite* selected, CCVxSprite* disabled,
                                                       OnPress onPress) {
  return createWith<CCVxMenuItemSprite>(
      [&](auto* item) { return item->initWithSprite(normal, selected, disabled, std::move(onPress)); });
}

CCVxMenuItemSprite* CCVxMenuItemSprite::itemWithSheetOfFile(std::string_view file, int normal, int selected,
                                                            int disabled, OnPress onPress) {
  return itemWithSprite(sheetLook(file, normal), sheetLook(file, selected), sheetLook(file, disabled),
                        std::move(onPress));
}

CCVxMenuItemSprite* CCVxMenuItemSprite::itemWithSceneOfFile(std::string_view file, std::string_view normal,
                                                            std::string_view selected, std::string_view disabled,
                                                            OnPress onPress) {
  return LookSource{file, DrawingType::Scene}.item(normal, std::string(selected), std::string(disabled),
                                                   std::move(onPress));
}

CCVxMenuItemSprite* CCVxMenuItemSprite::itemWithMultiSceneOfFile(std::string_view file, std::string_view normal,
                                                                 std::string_view selected, std::string_view disabled,
                                                                 OnPress onPress) {
  return LookSource{file, DrawingType::MultiScene}.item(normal, std::string(selected), std::string(disabled),
                                                        std::move(onPress));
}

bool CCVxMenuItemSprite::initWithSprite(CCVxSprite* normal, CCVxSprite* selected, CCVxSprite* disabled,
                                        OnPress onPress) {
  if (!normal || !ImageMenuItem::init(normal, selected, disabled, std::move(onPress))) return false;
  // Without a picture of its own for the disabled state, the button shows it by this tint, which
  // setIsEnabled() applies.
  if (!disabled) disabledColor_ = kDisabledGrey;
  return autoInitByToolRelated();
}

bool CCVxMenuItemSprite::autoInitByToolRelated() {
  CCVxSprite* normal = getNormalSprite();
  if (!normal) return false;
  // Has to come before measuring, so that an offset left by an earlier centring does not shift the
  // bounds.
  normal->setContentOffset({});
  const Rect bounds = normal->getBoundingRect(normal->getDrawingType(), normal->getIndex());
  // The button's position is the middle of the artwork: bounds that start at (100, 40) and measure
  // 60 by 20 put it at (130, 50). The size must be set before the loop, because centerLook() reads
  // it.
  setPosition(bounds.center());
  setContentSize(bounds.size);

  for (CCVxSprite* look : {normal, getSelectedSprite(), getDisabledSprite()}) {
    if (!look) continue;
    centerLook(look);
    // The selected look does not loop; selected() starts it again at each press.
    look->m_bLoop = look != getSelectedSprite();
    look->playAnimation();
  }
  return true;
}

void CCVxMenuItemSprite::centerLook(CCVxSprite* sprite) const {
  if (!sprite) return;
  if (nativeScale_ != Vec2{1, 1}) sprite->setNativeScale(nativeScale_);
  sprite->makeContentToCenter(0);
  sprite->setAnchorPoint({0, 0});
  // With the anchor at the corner, the position is half the difference of the sizes: a look of 40
  // by 10 on a button of 60 by 20 goes to (10, 5). The sprite's size is read last, after the steps
  // that can change it.
  sprite->setPosition(getContentSize().center() - sprite->getContentSize().center());
}

void CCVxMenuItemSprite::setNativeScale(Vec2 scale) {
  nativeScale_ = scale;
  for (CCVxSprite* look : {getNormalSprite(), getSelectedSprite(), getDisabledSprite()}) {
    if (look) look->setNativeScale(scale);
  }
  // Measures again only after the looks are scaled, since place and size come from the scaled
  // normal look.
  autoInitByToolRelated();
}

void CCVxMenuItemSprite::setNormalSprite(CCVxSprite* sprite) {
  setNormalImage(sprite);
  centerLook(sprite);
}

void CCVxMenuItemSprite::setSelectedSprite(CCVxSprite* sprite) {
  setSelectedImage(sprite);
  centerLook(sprite);
}

void CCVxMenuItemSprite::setDisabledSprite(CCVxSprite* sprite) {
  setDisabledImage(sprite);
  centerLook(sprite);
}

void CCVxMenuItemSprite::setLooks(CCVxSprite* normal, CCVxSprite* selected, CCVxSprite* disabled) {
  setNormalSprite(normal);
  setSelectedSprite(selected);
  setDisabledSprite(disabled);
}

void CCVxMenuItemSprite::setSheetOfFile(std::string_view file, int normal, int selected, int disabled) {
  setLooks(sheetLook(file, normal), sheetLook(file, selected), sheetLook(file, disabled));
}

void CCVxMenuItemSprite::setSceneOfFile(std::string_view file, std::string_view normal, std::string_view selected,
                                        std::string_view disabled) {
  const LookSource source{file, DrawingType::Scene};
  // Names are used as given here; unlike in the factories, no "_s" or "_d" name is derived from
  // the normal one.
  setLooks(source.look(normal), source.look(selected), source.look(disabled));
}

void CCVxMenuItemSprite::setMultiSceneOfFile(std::string_view file, std::string_view normal, std::string_view selected,
                                             std::string_view disabled) {
  const LookSource source{file, DrawingType::MultiScene};
  setLooks(source.look(normal), source.look(selected), source.look(disabled));
}

void CCVxMenuItemSprite::setSelectedAction(Action* action) {
  stopActionByTag(kPressActionTag);
  selectedAction_ = action;
}

void CCVxMenuItemSprite::setIsEnabled(bool enabled) {
  // Without this return, disabling twice could store the disabled colour as the one to restore,
  // and enabling an enabled button could paint it with a colour that was never stored.
  if (enabled == getIsEnabled()) return;
  if (!enabled) enabledColor_ = getColor();
  ccvxRecursiveSetColor(this, enabled ? enabledColor_ : disabledColor_, false, true);
  ImageMenuItem::setIsEnabled(enabled);
}

void CCVxMenuItemSprite::selected() {
  if (!getIsEnabled()) return;
  ImageMenuItem::selected();
  if (CCVxSprite* look = getSelectedSprite()) look->replayAnimation();

  // A tagged action that still runs means that the button is between poses. The old rest_ is then
  // kept: storing a scale of 1.03 on the way back to 1 would make the button grow with quick taps.
  if (getActionByTag(kPressActionTag)) {
    stopActionByTag(kPressActionTag);
  } else {
    rest_ = Pose{{getScaleX(), getScaleY()}, getRotation()};
  }
  if (!animatesPress()) return;
  // The default swell is relative to the current scale, so a button resting at 2 grows towards
  // 2.1.
  runAction(selectedAction_ ? selectedAction_.get() : act::easeElasticOut(act::scaleBy(kPressSeconds, kPressScale)),
            kPressActionTag);
}

// Also while disabled: a button that is disabled under the finger must not stay pressed.
void CCVxMenuItemSprite::unselected() {
  ImageMenuItem::unselected();
  if (CCVxSprite* look = getSelectedSprite()) look->stopAnimation();
  // rest_ is empty before the first press and after activate(), so there is no pose to go back to.
  if (!animatesPress() || !rest_) return;
  stopActionByTag(kPressActionTag);
  // The targets are absolute, so the button returns to its exact pose wherever the press was
  // interrupted.
  runAction(act::spawn(act::scaleTo(kReleaseSeconds, rest_->scale.x, rest_->scale.y),
                       act::rotateTo(kReleaseSeconds, rest_->rotation)),
            kPressActionTag);
}

void CCVxMenuItemSprite::activate() {
  if (!getIsEnabled()) return;
  stopAllActions();
  // Taking the pose out of rest_ also keeps a later unselected() from animating towards it. It is
  // restored only after the actions stop, or they could change it again.
  if (const auto rest = std::exchange(rest_, std::nullopt)) {
    setScale(rest->scale.x, rest->scale.y);
    setRotation(rest->rotation);
  }
  if (!getClickSound().empty()) CCVxAudioHelper::sharedHelper()->playEffect(getClickSound(), false);
  ImageMenuItem::activate();
}

}  // namespace quenza
