// The visible line of a text input: the typed text or a pale placeholder, and a cursor that blinks while it is active.
// It is anchored at its centre and drawn in the node's colour; text too long for its box is drawn smaller.
#pragma once

#include <functional>
#include <string_view>

#include "engine/text_field.h"
#include "render/vx_font.h"

namespace quenza {

class CCVxFont;

class CTextFieldTTFExt : public TextField {
 public:
  // The node is as large as its text.
  static CTextFieldTTFExt* textFieldWithPlaceHolder(std::string_view placeHolder, std::string_view font, float size);
  static CTextFieldTTFExt* textFieldWithPlaceHolder(std::string_view placeHolder, Size box, VxTextAlign alignment,
                                                    std::string_view font, float size);
  bool init(std::string_view placeHolder, Size box, VxTextAlign alignment, std::string_view font, float size);

  // Runs after Enter has closed the keyboard.
  void setSendChatCallback(std::function<void()> callback) { sendChat_ = std::move(callback); }

  bool getIsActive() const { return active_; }
  void setIsActive(bool active);
  bool isCursorShown() const { return active_ && cursorOn_ && getPlaceHolder().empty(); }

  void insertText(std::string_view text) override;
  void onEnter() override;
  void onExit() override;
  void draw() override;

 protected:
  void onTextChanged() override;

 private:
  void blink();

  RefPtr<CCVxFont> label_;
  Size box_;
  VxTextAlign alignment_ = VxTextAlign::Left;
  Rect cursor_;
  bool active_ = false;
  bool cursorOn_ = true;
  bool justChanged_ = false;
  std::function<void()> sendChat_;
};

}  // namespace quenza
