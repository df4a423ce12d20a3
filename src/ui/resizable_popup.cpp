/*
 * Resizes a popup from the measurements that its layout was made with. prepareVariableControl()
 * records once how each control follows the growth. A resize by text measures the text with the
 * real font, turns the result into a growth over the layout's size and calls resizePopup(), which
 * stretches the background, sets the new bounds and then places the controls. The recorded
 * properties stay untouched, so repeated resizes do not add up.
 */
#include "ui/resizable_popup.h"

#include <algorithm>

namespace quenza {
namespace {

constexpr std::string_view kBackground = "<scene>resize";
constexpr float kUnlimited = 10240;
// Shares of the font size.
constexpr float kWidthAllowance = 0.15f;
constexpr float kSingleLineLimit = 1.5f;

Size largerOf(Size a, Size b) { return {std::max(a.width, b.width), std::max(a.height, b.height)}; }
Size grown(Size size, Vec2 growth) { return {size.width + growth.x, size.height + growth.y}; }
Vec2 growthFrom(Size from, Size to) { return {to.width - from.width, to.height - from.height}; }

// Compares edges, not centres: a control that sticks out of the body even a little counts as lying
// on that side, and one that sticks out at both ends counts as below or left. With a body from x
// 20 to 300, a button from 40 to 100 gets 0 and one from 250 to 320 gets 1.
Vec2 sideOf(const Rect& control, const Rect& body) {
  Vec2 side;
  if (control.minY() < body.minY()) {
    side.y = -1;
  } else if (control.maxY() > body.maxY()) {
    side.y = 1;
  }
  if (control.minX() < body.minX()) {
    side.x = -1;
  } else if (control.maxX() > body.maxX()) {
    side.x = 1;
  }
  return side;
}

void setBox(CCVxFont& font, Size size) {
  font.setLayoutContent(size, font.getTextAlignment(), font.getVerticalAlignment(), font.getLineSpacing());
}

// Borrows the font itself for the measurement and then gives it back its box and text, so the
// caller still has to set the new text. A font size of 20 adds 3 to the width.
Size measure(CCVxFont& font, float wrapWidth, std::string_view text) {
  const Size box = font.getContentSize();
  const std::string shown = font.displayedText();
  setBox(font, {wrapWidth, kUnlimited});
  font.setText(text);
  const Size size = font.getTextBounding().size;
  setBox(font, box);
  font.setText(shown);
  return {size.width + font.getFontSize() * kWidthAllowance, size.height};
}

}  // namespace

bool CCVxResizablePopup::initWithMultiSceneOfFile(std::string_view file, SpriteItem multiScene, bool dim,
                                                  ePopupOpenActionType openAction) {
  if (!CCVxPopup::initWithMultiSceneOfFile(file, multiScene, dim, openAction)) return false;
  m_eCloseActionType = ePopupCloseActionType::FoldVertically;
  prepareVariableControl();
  return true;
}

CCVxResizablePopup::TextSlot CCVxResizablePopup::findText(std::string_view plainName,
                                                          std::string_view childName) const {
  const std::string_view name = getControlProperty(plainName) ? plainName : childName;
  return {getControlProperty(name), label(name)};
}

void CCVxResizablePopup::prepareVariableControl() {
  // Taken before setMaxPopupSize(), which never goes below this size.
  baseBounds_ = getLayoutBounds();
  setMaxPopupSize({kWorldSize.width / 2, kWorldSize.height});
  body_ = findText("<text>body", "<_text>body");
  if (!body_.font) return;
  title_ = findText("<text>title", "<_text>title");

  const Node* background = getControl(kBackground);
  for (const Control& entry : getControls()) {
    Follower follower{entry.node, getControlProperty(entry.name), {}, {}};
    if (!follower.property) continue;
    const Node* parent = follower.property->parent;
    const bool isOwnText = follower.node == body_.font || follower.node == title_.font;
    // A child moves along with its parent, so placing it as well would move it twice. The body and
    // title directly on the background are the exception, because their boxes have to grow.
    if (parent && !(isOwnText && parent == background)) continue;

    if (follower.node == body_.font) {
      follower.stretch = {1, 1};
    } else if (follower.node == title_.font) {
      follower.side = {0, 1};
      follower.stretch = {1, 0};
    } else if (follower.node != background) {
      follower.side = sideOf(follower.property->layoutRect, body_.property->layoutRect);
      follower.stretch = {dynamic_cast<CCVxFont*>(follower.node) ? 1 : 0, 0};
    }
    followers_.push_back(follower);
  }
}

void CCVxResizablePopup::setMaxPopupSize(Size size) { maxSize_ = largerOf(size, baseBounds_.size); }

float CCVxResizablePopup::getRequiredTitleTextWidth(std::string_view text) const {
  return title_.font ? measure(*title_.font, kUnlimited, text).width : 0;
}

Size CCVxResizablePopup::getRequiredBodyTextSize(float wrapWidth, std::string_view text) const {
  if (!body_.font) return {};
  Size size = measure(*body_.font, wrapWidth, text);
  // Taller than one and a half font sizes means more than one line: at size 20 the limit is 30.
  if (m_bWideMultiLineBody && size.height > body_.font->getFontSize() * kSingleLineLimit) size.width = wrapWidth;
  return size;
}

void CCVxResizablePopup::resizeWithText(std::string_view body, std::optional<std::string_view> title) {
  if (!body_.font) return;
  const Size box = body_.property->rect.size;
  // The widest popup less what surrounds the body's box. With a maximum of 600, a layout 400 wide
  // and a box of 300, the text wraps at 500.
  const float wrapWidth = maxSize_.width - baseBounds_.size.width + box.width;
  Vec2 growth = growthFrom(box, getRequiredBodyTextSize(wrapWidth, body));
  if (title && title_.font) {
    // Only the height is capped below, so a long title can widen the popup beyond the maximum.
    growth.x = std::max(growth.x, getRequiredTitleTextWidth(*title) - title_.property->rect.size.width);
    title_.font->setText(*title);
  }
  const Size size = grown(baseBounds_.size, growth);
  resizePopup({size.width, std::min(size.height, maxSize_.height)});
  body_.font->setText(body);
}

void CCVxResizablePopup::resizeByBodyTextContentSize(Size size) {
  if (body_.font) resizePopup(grown(baseBounds_.size, growthFrom(body_.property->rect.size, size)));
}

void CCVxResizablePopup::resizePopup(Size size) {
  if (!body_.font || !sprite(kBackground)) return;
  const Size target = largerOf(size, baseBounds_.size);
  // Raises the maximum to a larger size asked for, which also widens the wrap of later texts.
  setMaxPopupSize(largerOf(maxSize_, target));
  const Vec2 shift = stretchBackground(growthFrom(baseBounds_.size, target));
  // Keeps the old centre, apart from the shift. A layout centred at (200, 100) that grows to 550
  // by 240 starts at (-75, -20) when the shift is 0. arrangeControls() reads these bounds, so they
  // are set first.
  setLayoutBounds({baseBounds_.center() - target.center() + shift, target});
  arrangeControls(shift);
  adjustUINodeAgain(true);
}

// Returns how far the centre of the artwork moves, since it is stretched about its own origin.
Vec2 CCVxResizablePopup::stretchBackground(Vec2 growth) {
  CCVxSprite* background = sprite(kBackground);
  const ControlProperty* property = getControlProperty(kBackground);
  const Size base = property->rect.size;
  if (base.empty()) return {};
  const Vec2 stretch{1 + growth.x / base.width, 1 + growth.y / base.height};
  background->setNativeScale(property->scale.scaledBy(stretch));
  background->setSliceStretch(stretch);
  // The artwork is measured without its offset, which makeContentToCenter() sets anew afterwards.
  background->setContentOffset({});
  Vec2 center = background->getBoundingRect(background->getDrawingType(), background->getIndex()).center();
  if (const XSceneRef* reference = property->track->GetDataAsScene()) center += reference->position;
  background->makeContentToCenter(0);
  return center - property->center();
}

// A control without a parent moves by half the growth, as the popup grows to both sides of its
// centre: 150 more in width moves a button on the right by 75. A title on the background moves up
// by the whole growth in height, because there the lower edge stays in place.
void CCVxResizablePopup::arrangeControls(Vec2 shift) {
  const Vec2 growth = growthFrom(baseBounds_.size, getLayoutBounds().size);
  for (const auto& [node, property, side, stretch] : followers_) {
    const Size size = grown(property->rect.size, growth.scaledBy(stretch));
    // The children of the background count from its lower-left corner, which takes no part in the growth.
    const Vec2 center = property->parent ? property->rect.origin + size.center() + growth.scaledBy(side)
                                         : property->center() + shift + growth.scaledBy(side) / 2;
    // A node that ignores its anchor is placed by its lower-left corner.
    node->setPosition(node->getIgnoreAnchor() ? center - size.center() : center);
    if (auto* font = dynamic_cast<CCVxFont*>(node)) setBox(*font, size);
  }
}

}  // namespace quenza
