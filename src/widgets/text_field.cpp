/*
 * Joins a text node, which holds and draws the text, to the keyboard and to the owner's callbacks.
 * Taps open or close the keyboard; the text node reports back through its delegate, which is this
 * layer. Since that is a bare link between two nodes, it is undone whenever either is replaced or
 * destroyed.
 */
#include "widgets/text_field.h"

#include "base/text.h"
#include "engine/actions.h"
#include "engine/director.h"
#include "state/string_table.h"
#include "ui/font.h"
#include "widgets/keyboard_gateway.h"

namespace quenza {
namespace {

constexpr int kInputZOrder = 2;

CTextFieldTTFExt* textNodeLike(const CCVxFont& control, std::string_view styleId) {
  const _stringTableData* style = cStringTable::sharedClass()->getTableData(styleId);
  auto* text = CTextFieldTTFExt::textFieldWithPlaceHolder(
      tr(kInputPromptText), control.getContentSize(), control.getTextAlignment(),
      style ? style->font : control.getFontFile(), style ? static_cast<float>(style->size) : control.getFontSize());
  if (!text) return nullptr;
  const VxColorB color = style ? trColor(styleId) : control.m_textColor;
  text->setPosition(control.boundingBox().center());
  text->setColor({color.r, color.g, color.b});
  text->setName(control.getName());
  return text;
}

}  // namespace

CTextField* CTextField::replacing(CCVxFont* control, int maxCharacters, std::string_view styleId) {
  CTextFieldTTFExt* text = control && control->getParent() ? textNodeLike(*control, styleId) : nullptr;
  if (!text) return nullptr;
  // The control is changed only once the text node exists, so a failure leaves the layout as it
  // was. Clearing the name lets a search by name find the text node instead.
  control->setText("");
  control->setName("");

  CTextField* field = node();
  field->setTrackNode(text);
  field->UpdateInputLimit(maxCharacters);
  field->setPosition(control->getPosition());
  field->setContentSize(control->getContentSize());
  control->getParent()->addChild(text, kInputZOrder);
  control->getParent()->addChild(field, kInputZOrder);
  return field;
}

CTextField::~CTextField() {
  // The text node is a sibling and may outlive this layer, so it must not keep pointing here.
  if (trackNode_) trackNode_->setDelegate(nullptr);
}

void CTextField::setTrackNode(CTextFieldTTFExt* node) {
  if (!node) return;
  if (trackNode_) trackNode_->setDelegate(nullptr);
  trackNode_ = node;
  node->setDelegate(this);
}

void CTextField::setTitle(std::string_view text) {
  if (trackNode_) trackNode_->setString(text);
}

std::string CTextField::getContext() const { return trackNode_ ? trackNode_->getString() : ""; }

void CTextField::setIsEnabled(bool enabled) {
  enabled_ = enabled;
  if (trackNode_) trackNode_->setIsVisible(enabled);
}

void CTextField::onClickTrackMode(bool inside) {
  if (!enabled_ || !trackNode_) return;
  if (!inside) {
    keyboardWillHide();
    trackNode_->detachWithIME();
  } else if (!getShowKeyboard()) {
    keyboardWillShow(Director::shared().getViewport().size.height / 2);
    trackNode_->attachWithIME();
  }
}

void CTextField::ccTouchEnded(const Touch& touch) {
  // Left to the button, whose handler can then call cancelInput() before anything is committed.
  if (cancelButton_ && cancelButton_->worldBoundingBox().contains(touch.location)) return;
  KeyboardNotificationLayer::ccTouchEnded(touch);
}

void CTextField::cancelInput() {
  if (!trackNode_) return;
  keyboardWillHide();
  // With the delegate unset, detaching does not reach onTextFieldDetachWithIME(), which would run
  // the commit callback. That is why the keyboard is hidden by hand above.
  trackNode_->setDelegate(nullptr);
  trackNode_->detachWithIME();
  trackNode_->setDelegate(this);
}

bool CTextField::onTextFieldAttachWithIME(TextField*) {
  if (imeDelegate_) imeDelegate_->TextFieldAttachWithIME();
  return false;
}

bool CTextField::onTextFieldDetachWithIME(TextField*) {
  if (imeDelegate_) imeDelegate_->TextFieldDetachWithIME();
  keyboardWillHide();
  if (addMacro_) addMacro_();
  return false;
}

bool CTextField::onTextFieldInsertText(TextField* field, std::string_view text) {
  if (!field || text.ends_with('\n')) return false;
  if (refreshButton_) runAction(act::call(refreshButton_));

  // The field does not hold the new text yet, so the limit is tested on the joined string. With a
  // limit of 10, 8 characters plus 4 are cut to 10 and set here, and true is returned; text that
  // fits returns false and is left to the field.
  const std::string whole = field->getString() + std::string(text);
  const std::string kept(utf8Left(whole, getInputLimit()));
  // Comparing bytes is enough, as the kept text is a leading part of the whole.
  if (kept.size() == whole.size()) return false;
  field->setString(kept);
  JRefreshImeFocus(kept);
  return true;
}

}  // namespace quenza
