// A popup that grows to fit its "<text>body" and "<text>title". It stretches "<scene>resize" and moves every other
// control outward by the side of the body that it lies on. Unnamed decoration stays where it is.
#pragma once

#include "ui/popup.h"

namespace quenza {

class CCVxResizablePopup : public CCVxPopup {
 public:
  QZ_CREATOR(CCVxResizablePopup, simplePopup, initWithMultiSceneOfFile)
  bool initWithMultiSceneOfFile(std::string_view file, SpriteItem multiScene, bool dim = true,
                                ePopupOpenActionType openAction = ePopupOpenActionType::Default);

  // Takes texts, not string ids. Every resize starts from the size that the layout has.
  void resizeWithText(std::string_view body, std::optional<std::string_view> title = std::nullopt);
  void resizeByBodyTextContentSize(Size size);
  void resizePopup(Size size);
  // The width at which the body wraps rather than widening the popup, half the screen at first, and the height from
  // which on a text is drawn smaller.
  void setMaxPopupSize(Size size);

  float getRequiredTitleTextWidth(std::string_view text) const;
  Size getRequiredBodyTextSize(float wrapWidth, std::string_view text) const;
  CCVxFont* getBodyFont() const { return body_.font; }

  bool m_bWideMultiLineBody = false;  // A body of several lines takes the whole wrap width.

 private:
  struct TextSlot {
    const ControlProperty* property = nullptr;
    CCVxFont* font = nullptr;
  };

  // How a control follows the growth of the popup; each member is a factor for each axis.
  struct Follower {
    Node* node = nullptr;
    const ControlProperty* property = nullptr;
    Vec2 side;     // -1 left of or below the body, 1 right of or above it.
    Vec2 stretch;  // 1 where it grows too.
  };

  TextSlot findText(std::string_view plainName, std::string_view childName) const;
  void prepareVariableControl();
  Vec2 stretchBackground(Vec2 growth);
  void arrangeControls(Vec2 shift);

  Rect baseBounds_;
  Size maxSize_;
  TextSlot body_;
  TextSlot title_;
  std::vector<Follower> followers_;
};

}  // namespace quenza
