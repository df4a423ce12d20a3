// Text entry: the field that is attached to the input method receives what the soft keyboard types.
#pragma once

#include "engine/node.h"

namespace quenza {

class TextField;

inline constexpr std::string_view kNotificationKeyboardWillShow = "KeyboardWillShow";

// Returning true refuses the event.
class TextFieldDelegate {
 public:
  virtual ~TextFieldDelegate() = default;
  virtual bool onTextFieldAttachWithIME(TextField*) { return false; }
  virtual bool onTextFieldDetachWithIME(TextField*) { return false; }
  virtual bool onTextFieldInsertText(TextField*, std::string_view /*text*/) { return false; }
  // The back key while the field has the keyboard, which it closes.
  virtual void keyBackClicked();
};

// Holds and edits UTF-8 text. A subclass draws it, and is told of every change through onTextChanged().
class TextField : public Node {
 public:
  QZ_NODE(TextField)

  // The field that has the keyboard, or null.
  static TextField* attached();

  // Attaching shows the keyboard and takes it from any other field; leaving the stage detaches without a veto.
  bool attachWithIME();
  bool detachWithIME();
  // A '\n' at the end is Enter: unless the delegate refuses it, the field detaches. Others, which come from pasting,
  // become spaces.
  virtual void insertText(std::string_view text);
  virtual void deleteBackward();
  void keyBackClicked();

  virtual void setString(std::string_view text);
  const std::string& getString() const { return text_; }
  void setPlaceHolder(std::string_view text);
  const std::string& getPlaceHolder() const { return placeHolder_; }
  // The delegate must outlive the field's time on stage, or be reset.
  void setDelegate(TextFieldDelegate* delegate) { delegate_ = delegate; }

  std::string displayedText() const override { return text_.empty() ? placeHolder_ : text_; }
  void onExit() override;

 protected:
  virtual void onTextChanged() {}

 private:
  void changeText(std::string text);

  std::string text_;
  std::string placeHolder_;
  TextFieldDelegate* delegate_ = nullptr;
};

// Detaches whichever field has the keyboard.
void vxHideSoftKeyboard();

}  // namespace quenza
