// Follows the soft keyboard for one text node: taps open and close it, and the layer's parent moves out of its way.
#pragma once

#include <functional>
#include <string>

#include "engine/layer.h"
#include "widgets/text_field_ttf_ext.h"

namespace quenza {

// The string id of what an empty, idle input shows.
inline constexpr auto kInputPromptText = "s1668";

struct KeyboardInfo {
  bool shown = false;
  float height = 0;  // points
};

class KeyboardNotificationLayer : public Layer {
 public:
  KeyboardNotificationLayer();

  // The platform has measured the keyboard, in surface pixels.
  static void onKeyboardMeasured(int height);

  // True opens the keyboard, false closes it.
  virtual void onClickTrackMode(bool inside) = 0;
  // `height` is in surface pixels, and counts only until the platform has measured the keyboard.
  void keyboardWillShow(float height);
  void keyboardWillHide();

  CTextFieldTTFExt* getTrackNode() const { return trackNode_; }
  bool getShowKeyboard() const { return showKeyboard_; }
  float getKeyboardHeight() const { return keyboardHeight_; }
  // Runs in the frame after the keyboard shows or hides.
  void setResizeChatAreaCallback(std::function<void(KeyboardInfo)> callback) { resizeChatArea_ = std::move(callback); }

  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;
  void onEnter() override;
  void onExit() override;

 protected:
  RefPtr<CTextFieldTTFExt> trackNode_;

 private:
  void showIdle();
  void moveParent(Action* move);
  void reportKeyboard(KeyboardInfo info);
  void measureKeyboardOnce();

  bool showKeyboard_ = false;
  float keyboardHeight_ = 0;
  Vec2 restPosition_;
  std::function<void(KeyboardInfo)> resizeChatArea_;
};

}  // namespace quenza
