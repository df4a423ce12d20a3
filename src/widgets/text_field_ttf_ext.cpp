/*
 * Lays out and draws one line of input with its cursor. An edit measures the text, shrinks it to
 * the box if need be and stores the cursor's rectangle; drawing then only applies the colour and
 * paints both. A timer that runs while the node is on stage toggles the cursor.
 */
#include "widgets/text_field_ttf_ext.h"

#include <algorithm>

#include "engine/actions.h"
#include "render/renderer.h"
#include "ui/font.h"

namespace quenza {
namespace {

constexpr float kBlinkSeconds = 0.5f;
constexpr float kCursorWidth = 2;
constexpr std::uint8_t kPlaceHolderAlpha = 128;

float indentOf(VxTextAlign alignment, float spare) {
  // With 40 to spare, the text starts at 0, 20 or 40 for left, centre and right.
  return alignment == VxTextAlign::Left ? 0 : alignment == VxTextAlign::Center ? spare / 2 : spare;
}

}  // namespace

CTextFieldTTFExt* CTextFieldTTFExt::textFieldWithPlaceHolder(std::string_view placeHolder, std::string_view font,
                                                             float size) {
  return textFieldWithPlaceHolder(placeHolder, {}, VxTextAlign::Left, font, size);
}

CTextFieldTTFExt* CTextFieldTTFExt::textFieldWithPlaceHolder(std::string_view placeHolder, Size box,
                                                             VxTextAlign alignment, std::string_view font, float size) {
  return create<CTextFieldTTFExt>(placeHolder, box, alignment, font, size);
}

bool CTextFieldTTFExt::init(std::string_view placeHolder, Size box, VxTextAlign alignment, std::string_view font,
                            float size) {
  label_ = CCVxFont::fontWithFile(font, size);
  if (!label_) return false;
  box_ = box;
  alignment_ = alignment;
  setAnchorPoint(kAnchorCenter);
  // The label must exist by now, because onTextChanged() uses it unchecked.
  setPlaceHolder(placeHolder);
  onTextChanged();
  return true;
}

void CTextFieldTTFExt::setIsActive(bool active) {
  active_ = active;
  cursorOn_ = true;
}

void CTextFieldTTFExt::insertText(std::string_view text) {
  TextField::insertText(text);
  if (!text.ends_with('\n')) return;
  detachWithIME();
  if (sendChat_) runAction(act::call(sendChat_));
}

void CTextFieldTTFExt::onEnter() {
  TextField::onEnter();
  schedule(&CTextFieldTTFExt::blink, kBlinkSeconds);
}

void CTextFieldTTFExt::onExit() {
  // Stops the blink timer, which onEnter() starts anew; otherwise a second entry could add
  // another.
  unscheduleAll();
  TextField::onExit();
}

// The cursor rests for one tick after each edit.
void CTextFieldTTFExt::blink() {
  if (!std::exchange(justChanged_, false)) cursorOn_ = !cursorOn_;
}

void CTextFieldTTFExt::onTextChanged() {
  // The next tick only clears this flag and the one after shows the cursor, so it stays hidden for
  // between half a second and a second after an edit.
  justChanged_ = true;
  cursorOn_ = false;

  // The layout of the previous text is switched off first, so that the width measured is that of
  // the unwrapped line.
  label_->enableLayout(false);
  label_->setText(displayedText());
  const float size = label_->getFontSize();
  const float naturalWidth = label_->getTextBounding().size.width;
  const Size area = box_.empty() ? Size{naturalWidth + kCursorWidth, size} : box_;
  // Room for the cursor is kept free. In a box 102 wide, text of 200 is drawn at scale 0.5 with
  // the cursor at 100; centred text of 40 keeps its scale, starts at 30 and has the cursor at 70.
  const float width = std::clamp(area.width - kCursorWidth, 0.0f, naturalWidth);
  // Empty text has no width, and the test avoids a division by zero.
  const float scale = naturalWidth > 0 ? width / naturalWidth : 1;
  const float left = indentOf(alignment_, area.width - kCursorWidth - width);

  // A box one point wider than the text keeps it on one line and centres that line vertically.
  label_->setLayoutContent({naturalWidth + 1, 2 * size}, VxTextAlign::Left, CCVxFont::VertAlignment::Center);
  label_->setAnchorPoint({0, 0.5f});
  label_->setPosition(left, area.height / 2);
  label_->setScale(scale);
  cursor_ = {left + width, (area.height - size) / 2, kCursorWidth, size};
  setContentSize(area);
}

// The label is not a child, so that fades and tints of a whole tree reach it once, through this node.
void CTextFieldTTFExt::draw() {
  const VxColorB color = getColorWithOpacity();
  // Set on each draw, since the label does not inherit this node's colour or opacity. The
  // placeholder gets about half the alpha.
  label_->m_textColor = getString().empty() ? color * VxColorB{}.withAlpha(kPlaceHolderAlpha) : color;
  label_->visit();
  if (isCursorShown()) Renderer::shared().fillRect(cursor_, color);
}

}  // namespace quenza
