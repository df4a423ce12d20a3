// A layout shown as a window in the middle of the screen: it may dim what lies behind, opens and closes with an
// animation, and decides by its switches which touches it claims. Without a command target, "<btn>ok" and
// "<btn>cancel" close it.
#pragma once

#include <optional>

#include "render/image.h"
#include "ui/ui_layer.h"

namespace quenza {

enum class ePopupOpenActionType { None, Default, Elastic, UnfoldVertically, UnfoldHorizontally, Fade, Spin };
enum class ePopupCloseActionType { None, Default, Shrink, FoldVertically, FoldHorizontally, Fade, Spin };

class CCVxPopup : public CCVxUILayer {
 public:
  QZ_CREATOR(CCVxPopup, simplePopup, initWithMultiSceneOfFile)
  bool initWithMultiSceneOfFile(std::string_view file, SpriteItem multiScene, bool dim = true,
                                ePopupOpenActionType openAction = ePopupOpenActionType::Default);

  // Acts once: tells the on-close target, runs `action` or else the close action, then destroys the UI.
  virtual void closePopup(Action* action = nullptr);
  // For command tables and timers.
  void close() { closePopup(); }
  bool isClosing() const { return closing_; }
  // Replaces onClosePopup.
  void setOnClosePopupTarget(Handler<Node*> handler) { onClose_ = std::move(handler); }
  template <class T, class Method>
  void setOnClosePopupTarget(T* target, Method method) {
    setOnClosePopupTarget({target, method});
  }

  ColorLayer* getBackColorLayer() const { return dimLayer_; }
  // Shows the popup fully open at once.
  void skipOpenAction();
  // Spare: a picture of the window, in the middle of an image of that size. 0 means the window's own.
  std::optional<Image> createPopupCaptureImage(int width = 0, int height = 0);

  static void setDefaultPopupOpenActionType(ePopupOpenActionType type) { s_defaultPopupOpenActionType = type; }
  static void setDefaultPopupCloseActionType(ePopupCloseActionType type) { s_defaultPopupCloseActionType = type; }

  void onCommand(Node* sender, const std::string& command) override;
  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchMoved(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;
  void ccTouchCancelled(const Touch& touch) override;
  bool isModal() const override;

  bool m_bClaimOutsideTouch = false;  // Modal: nothing behind it gets a touch.
  bool m_bDraggable = false;
  // A closing touch that the popup claims closes it when lifted; any other closes it at once and passes on.
  bool m_bCloseOnInsideTouch = false;
  bool m_bCloseOnOutsideTouch = false;
  ePopupOpenActionType m_eOpenActionType = ePopupOpenActionType::Default;
  ePopupCloseActionType m_eCloseActionType = ePopupCloseActionType::Default;

 protected:
  // Makes the built layout a popup. A dim opacity of 0 adds no dim layer.
  void open(uint8_t dimOpacity);
  // Also puts the root into the pose that the action starts from.
  virtual Action* createPopupOpenAction();
  virtual Action* createPopupCloseAction();
  virtual void onClosePopup() {}

 private:
  bool closesOnTouch(bool inside) const { return inside ? m_bCloseOnInsideTouch : m_bCloseOnOutsideTouch; }

  static inline ePopupOpenActionType s_defaultPopupOpenActionType = ePopupOpenActionType::Elastic;
  static inline ePopupCloseActionType s_defaultPopupCloseActionType = ePopupCloseActionType::Shrink;

  RefPtr<ColorLayer> dimLayer_;
  Handler<Node*> onClose_;
  bool dragging_ = false;
  bool closing_ = false;
};

}  // namespace quenza
