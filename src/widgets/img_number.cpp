/*
 * Draws a text as a row of sprites, one for each character that has a glyph. Each sprite holds the
 * complete glyph scene, with the other named entries hidden. A new text rebuilds the row in
 * layOut: the old sprites go, scale and position are reset, addGlyph appends at the measured
 * width, and alignIn squeezes and shifts the result into the box. The animated forms are scheduled
 * ticks on top of SetText, one starting the glyphs' animations and the other counting an amount.
 */
#include "widgets/img_number.h"

#include <algorithm>

#include "base/log.h"
#include "base/text.h"
#include "state/util.h"
#include "ui/node_helpers.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr int kMoneyDecimals = 4;

// Hides every named entry but the glyph's, and returns that one.
template <class Entry, class Hide>
const Entry* isolateGlyph(const std::vector<Entry>& entries, char character, Hide hide) {
  const Entry* glyph = nullptr;
  for (int index = 0; index < std::ssize(entries); ++index) {
    if (equalsIgnoringCase(entries[index].name, {&character, 1})) {
      // Case is ignored, so "a" and "A" share a glyph. If several entries match, they all stay
      // visible and the last one gives the size. Entries without a name also stay visible, with
      // whatever glyph is shown.
      glyph = &entries[index];
    } else if (!entries[index].name.empty()) {
      hide(index);
    }
  }
  return glyph;
}

// No value means that the character has no glyph and is left out. A glyph whose scene lacks a
// layer has a size of zero instead: its sprite is kept, and the row advances by the spacing alone.
std::optional<Size> showTrackGlyph(CCVxSprite& sprite, char character) {
  const XMSceneData* glyphs = sprite.getMultiScene(sprite.getIndex());
  if (!glyphs) return std::nullopt;
  const XTrackData* track =
      isolateGlyph(glyphs->tracks, character, [&](int other) { sprite.aniGetOverrideTrackInfo(other)->hidden = true; });
  const XSceneRef* reference = track ? track->GetDataAsScene() : nullptr;
  if (!reference) return std::nullopt;
  const XLayerData* firstLayer = sprite.getLayer(reference->scene, 0);
  return firstLayer ? firstLayer->GetBoundingRect(0).size : Size();
}

std::optional<Size> showLayerGlyph(CCVxSprite& sprite, char character) {
  const XSceneData* glyphs = sprite.getScene(sprite.getIndex());
  if (!glyphs) return std::nullopt;
  const XLayerData* layer =
      isolateGlyph(glyphs->layers, character, [&](int other) { sprite.aniGetOverrideLayerInfo(other)->hidden = true; });
  if (!layer) return std::nullopt;
  return layer->GetBoundingRect(0).size;
}

// The share of the free space that lies before the row.
Vec2 leadingShare(cImgNumber::TextAlignment horizontal, cImgNumber::VertAlignment vertical) {
  // Left and Bottom keep a share of 0. The y axis points up, so Top puts all the free space below
  // the row.
  Vec2 share;
  if (horizontal == cImgNumber::TextAlignment::Center) share.x = 0.5f;
  if (horizontal == cImgNumber::TextAlignment::Right) share.x = 1;
  if (vertical == cImgNumber::VertAlignment::Center) share.y = 0.5f;
  if (vertical == cImgNumber::VertAlignment::Top) share.y = 1;
  return share;
}

}  // namespace

cImgNumber* cImgNumber::ImgNumberWithFile(std::string_view file, std::string_view glyphs) {
  // The multi-scene is tried first and wins when the file has both under that name.
  auto* number = createWith<cImgNumber>(
      [&](auto* made) { return made->initWithFile(file, glyphs, true) || made->initWithFile(file, glyphs, false); });
  if (!number) logMissing("No glyphs \"{}\" in {}", glyphs, file);
  return number;
}

// Checks before it sets anything, so a failed call keeps the earlier glyphs. The sprites already
// in the row stay until the next layout.
bool cImgNumber::initWithFile(std::string_view file, std::string_view glyphs, bool multiScene) {
  const std::string path = CCVxSpriteACT::fileHolding(file, glyphs);
  if (!(multiScene ? CCVxSprite::fileHasMultiScene(path, glyphs) : CCVxSprite::fileHasScene(path, glyphs))) {
    return false;
  }
  setDefaultSprName(std::string(file));
  setMultiSceneName(std::string(glyphs));
  setisMultiScene(multiScene);
  return true;
}

void cImgNumber::setPosition(Vec2 position) {
  // Remembers where the caller put the node, because alignIn moves it away from there. Without
  // this, the offsets would add up with each new text.
  basePosition_ = position;
  CCVxNode::setPosition(position);
}

bool cImgNumber::SetNumber(std::string_view text, float spacing, bool fit, TextAlignment horizontal,
                           VertAlignment vertical, std::optional<Size> box, bool play) {
  text_ = text;
  spacing_ = spacing;
  fits_ = fit;
  horizontal_ = horizontal;
  vertical_ = vertical;
  // An empty box counts as none. This layout is then not aligned, while box_ keeps the box of an
  // earlier call for SetText.
  if (box == Size()) box.reset();
  if (box) box_ = box;
  layOut(box, play);
  return true;
}

void cImgNumber::SetText(std::string_view text, bool play) {
  text_ = text;
  layOut(box_, play);
}

void cImgNumber::showText(std::string_view text) {
  // A count that is still running would replace this text at its next tick.
  unschedule(&cImgNumber::countOn);
  SetText(text);
}

void cImgNumber::layOut(const std::optional<Size>& box, bool play) {
  removeAllChildren();
  // Undoes what alignIn did to the previous row, so that the new one is measured and aligned from
  // its natural size and place.
  setScale(1);
  CCVxNode::setPosition(basePosition_);
  // The height is kept, so that a row of small glyphs stays on the line of the row before it.
  measured_.width = 0;
  revealed_ = 0;
  for (const char character : text_) addGlyph(character, play);
  if (box) alignIn(*box);
  // The sprites are new and have to take over the opacity that the node already has.
  ccvxRecursiveSetOpacity(this, getOpacity(), false, true);
}

void cImgNumber::addGlyph(char character, bool play) {
  CCVxSprite* sprite = getisMultiScene()
                           ? CCVxSpriteACT::spriteMultiSceneWithFile(getDefaultSprName(), getMultiSceneName())
                           : CCVxSpriteACT::spriteSceneWithFile(getDefaultSprName(), getMultiSceneName());
  if (!sprite) return;
  const auto size = getisMultiScene() ? showTrackGlyph(*sprite, character) : showLayerGlyph(*sprite, character);
  if (!size) return;
  if (play) sprite->playAnimation();
  sprite->setPosition(measured_.width, 0);
  // The spacing follows the last glyph too: two glyphs of 10 with a spacing of 2 measure 24.
  measured_ = {measured_.width + size->width + spacing_, std::max(measured_.height, size->height)};
  // The tag is the number of children before this one, so tags run 0, 1, 2 without gaps even when
  // characters are left out. revealNextGlyph relies on that.
  addChild(sprite, 0, getChildrenCount());
}

void cImgNumber::alignIn(Size box) {
  // A row of 80 in a box of 50 is scaled by 0.625, and its measured width becomes 50, which leaves
  // no free space on that axis.
  if (fits_ && box.width < measured_.width) setScaleX(box.width / std::exchange(measured_.width, box.width));
  if (fits_ && box.height < measured_.height) setScaleY(box.height / std::exchange(measured_.height, box.height));
  // A row of 60 in a box of 100 has 40 free: Center shifts it by 20, Right by 40. Without fitting,
  // the free space may be negative, and a centred row then sticks out on both sides.
  const Vec2 free{box.width - measured_.width, box.height - measured_.height};
  CCVxNode::setPosition(basePosition_ + free.scaledBy(leadingShare(horizontal_, vertical_)));
}

void cImgNumber::SetAnimateNumber1(std::string_view text, float interval) {
  // Laying out also sets revealed_ back to 0, so the ticks begin at the last glyph.
  SetText(text, false);
  schedule(&cImgNumber::revealNextGlyph, interval);
}

void cImgNumber::revealNextGlyph() {
  // With three glyphs, the ticks ask for tags 2, 1 and 0, and the third one ends the schedule.
  if (auto* glyph = getChildByTag<CCVxSprite>(getChildrenCount() - ++revealed_)) glyph->playAnimation();
  if (revealed_ >= getChildrenCount()) unschedule(&cImgNumber::revealNextGlyph);
}

void cImgNumber::SetAnimateNumber(int64_t from, int64_t to, float interval, int steps, bool moneyUnits) {
  // The division drops the remainder: 0 to 100 in 7 steps moves by 14, reaches 98 after 7 ticks
  // and needs an eighth for the last 2. A difference smaller than the number of steps gives a step
  // of 0, and the target is shown at once.
  const int64_t step = (to - from) / std::max(steps, 1);
  count_ = {step == 0 ? to : from, to, step, moneyUnits};
  showCount();
  unschedule(&cImgNumber::countOn);
  if (step != 0) schedule(&cImgNumber::countOn, interval);
}

void cImgNumber::countOn() {
  const int64_t left = count_.target - count_.value;
  // Clamps the last step to what is left, in either direction. Counting down with a step of -14
  // and -2 left, the larger value, -2, is taken.
  count_.value += count_.step > 0 ? std::min(count_.step, left) : std::max(count_.step, left);
  if (count_.value == count_.target) unschedule(&cImgNumber::countOn);
  showCount();
}

void cImgNumber::showCount() {
  // Goes through SetText because showText would stop the count.
  SetText(count_.moneyUnits ? cUtil::NumToKorAccountMoney(count_.value, kMoneyDecimals, true)
                            : cUtil::NumToMoney(count_.value));
}

}  // namespace quenza
