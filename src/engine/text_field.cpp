/*
 * Keeps one field at a time connected to the soft keyboard and edits its text. attachedField is
 * the shared state: attaching first makes the previous field let go, then asks the delegate, then
 * shows the keyboard. Changes of the text or the placeholder call onTextChanged() once the new
 * value is stored.
 */
#include "engine/text_field.h"

#include <algorithm>

#include "base/text.h"
#include "engine/jni_helper.h"
#include "engine/notification_center.h"

namespace quenza {
namespace {

WeakRef<TextField> attachedField;

void setAttachedField(TextField* field) {
  attachedField = field;
  jni::callVoid(jni::kActivityClass, "setKeyboardShown", {field != nullptr});
}

}  // namespace

void TextFieldDelegate::keyBackClicked() { vxHideSoftKeyboard(); }

TextField* TextField::attached() { return attachedField; }

bool TextField::attachWithIME() {
  if (attached() == this) return true;
  if (attached() && !attached()->detachWithIME()) return false;
  if (delegate_ && delegate_->onTextFieldAttachWithIME(this)) return false;
  NotificationCenter::shared().postNotification(kNotificationKeyboardWillShow);
  setAttachedField(this);
  return true;
}

bool TextField::detachWithIME() {
  if (attached() != this) return false;
  // Detached before the delegate hears of it, since it may well ask for the same again.
  attachedField.reset();
  if (delegate_ && delegate_->onTextFieldDetachWithIME(this)) {
    attachedField = this;
    return false;
  }
  // The delegate may have attached another field meanwhile. Passing the present one keeps the
  // keyboard up for it; with none, null hides it.
  setAttachedField(attached());
  return true;
}

void TextField::insertText(std::string_view text) {
  const bool enter = text.ends_with('\n');
  // From "ab\ncd\n" the last break becomes Enter, and the line inserted is "ab cd".
  if (enter) text.remove_suffix(1);
  if (!text.empty()) {
    std::string line(text);
    std::ranges::replace(line, '\n', ' ');
    if (delegate_ && delegate_->onTextFieldInsertText(this, line)) return;
    changeText(text_ + line);
  }
  if (!enter) return;
  if (!delegate_ || !delegate_->onTextFieldInsertText(this, "\n")) detachWithIME();
}

void TextField::deleteBackward() {
  if (text_.empty()) return;
  // Cuts a whole UTF-8 character, not a byte. The check for empty text keeps the count from going
  // below zero.
  changeText(std::string(utf8Left(text_, vxUTF8CharNum(text_) - 1)));
}

void TextField::keyBackClicked() {
  if (delegate_) {
    delegate_->keyBackClicked();
  } else {
    detachWithIME();
  }
}

void TextField::setString(std::string_view text) { changeText(std::string(text)); }

void TextField::setPlaceHolder(std::string_view text) {
  placeHolder_ = text;
  onTextChanged();
}

void TextField::onExit() {
  if (attached() == this) setAttachedField(nullptr);
  Node::onExit();
}

void TextField::changeText(std::string text) {
  text_ = std::move(text);
  onTextChanged();
}

void vxHideSoftKeyboard() {
  // The reference keeps the field alive while its delegate is called.
  if (const RefPtr<TextField> field = TextField::attached()) field->detachWithIME();
}

}  // namespace quenza
