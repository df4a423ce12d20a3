// A text input: opens and closes the keyboard for its text node, limits the text's length and keeps its owner told.
//
//   field_ = CTextField::replacing(control<CCVxFont>("<text>chat"), 20);
//   field_->getTrackNode()->setSendChatCallback([this] { send(field_->getContext()); });
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/property.h"
#include "widgets/keyboard_notification_layer.h"

namespace quenza {

class CustomIMEDelegate {
 public:
  virtual ~CustomIMEDelegate() = default;
  virtual void TextFieldAttachWithIME() {}
  virtual void TextFieldDetachWithIME() {}
};

class CTextField : public KeyboardNotificationLayer, public TextFieldDelegate {
 public:
  QZ_NODE(CTextField)
  // Empties a layout's text control and puts an input, with its box and alignment, beside it in its parent. Font, size
  // and colour are those of a string id, or else the control's. The text node takes over the control's name. Null
  // without a control.
  static CTextField* replacing(CCVxFont* control, int maxCharacters, std::string_view styleId = {});
  ~CTextField() override;

  // Also becomes the node's delegate. Null is ignored.
  void setTrackNode(CTextFieldTTFExt* node);
  void setTitle(std::string_view text);
  // What was typed; empty without a text node.
  std::string getContext() const;
  // Text beyond this many characters is cut off.
  QZ_PROPERTY(int, InputLimit, 10);
  void UpdateInputLimit(int characters) { setInputLimit(characters); }
  // Also shows or hides the text node.
  void setIsEnabled(bool enabled);

  // The delegate must outlive this layer's time on stage.
  void setCustomIMEDelegate(CustomIMEDelegate* delegate) { imeDelegate_ = delegate; }
  // Runs when the keyboard closes.
  void setAddMacroCallback(std::function<void()> callback) { addMacro_ = std::move(callback); }
  // Runs in the frame after each insertion.
  void setRefreshButton(std::function<void()> callback) { refreshButton_ = std::move(callback); }

  void onClickTrackMode(bool inside) override;
  // Closes the keyboard without telling the delegate, so that nothing is committed. The back key does this.
  void cancelInput();
  // A tap beside the text closes the keyboard and commits, before any button hears of it. A tap on this one does not.
  void setCancelButton(Node* button) { cancelButton_ = button; }
  void ccTouchEnded(const Touch& touch) override;
  void keyBackClicked() override { cancelInput(); }

  bool onTextFieldAttachWithIME(TextField*) override;
  bool onTextFieldDetachWithIME(TextField*) override;
  bool onTextFieldInsertText(TextField* field, std::string_view text) override;

 private:
  bool enabled_ = true;
  CustomIMEDelegate* imeDelegate_ = nullptr;
  WeakRef<Node> cancelButton_;
  std::function<void()> addMacro_;
  std::function<void()> refreshButton_;
};

}  // namespace quenza
