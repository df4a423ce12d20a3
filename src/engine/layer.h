// Layers are the nodes that take touches and the back key; a scene is the root that the director shows.
#pragma once

#include "engine/node.h"

namespace quenza {

// The finger, in world co-ordinates.
struct Touch {
  Vec2 location;
  Vec2 previousLocation;

  Vec2 locationIn(const Node* node) const { return node->convertToNodeSpace(location); }
};

enum class TouchPhase { Began, Moved, Ended, Cancelled };

// Lower priorities are asked first; among equals, the layer that registered last.
inline constexpr int kMenuTouchPriority = -128;

enum class TouchMode {
  Swallowing,  // A touch that it claims goes to no later layer.
  Sharing,     // Follows the touches that it claims, and lets later layers have them too.
  Standard,    // Asked after all the others; follows every touch that nobody swallowed, claimed or not.
};

// As large as the world, and positioned by its lower-left corner.
class Layer : public Node {
 public:
  QZ_NODE(Layer)
  Layer();
  ~Layer() override;

  // The layer is registered while it is enabled and running, visible or not.
  void setIsTouchEnabled(bool enabled);
  bool getIsTouchEnabled() const { return touchEnabled_; }
  // How the layer registers from now on (priority 0 and swallowing by default).
  void setTouchMode(TouchMode mode, int priority);
  void setTouchPriority(int priority) { setTouchMode(touchMode_, priority); }
  int getTouchPriority() const { return touchPriority_; }

  // Returns whether the layer claims the touch, and so hears the rest of it.
  virtual bool ccTouchBegan(const Touch&) { return false; }
  virtual void ccTouchMoved(const Touch&) {}
  virtual void ccTouchEnded(const Touch&) {}
  virtual void ccTouchCancelled(const Touch&) {}
  // Whether nothing behind the layer may be touched now, wherever the finger is.
  virtual bool isModal() const { return false; }

  // Every running layer that enables the keypad hears the back key.
  void setIsKeypadEnabled(bool enabled) { keypadEnabled_ = enabled; }
  bool getIsKeypadEnabled() const { return keypadEnabled_; }
  virtual void keyBackClicked() {}

  void onEnter() override;
  void onExit() override;

 protected:
  // Runs whenever the layer starts to take touches. The default uses the touch mode and priority.
  virtual void registerWithTouchDispatcher();

 private:
  TouchMode touchMode_ = TouchMode::Swallowing;
  int touchPriority_ = 0;
  bool touchEnabled_ = false;
  bool keypadEnabled_ = false;
};

// Fills its content size with its colour and opacity.
class ColorLayer : public Layer {
 public:
  static ColorLayer* node(VxColorB color, Size size = kWorldSize) { return create<ColorLayer>(color, size); }
  bool init(VxColorB color, Size size = kWorldSize);
  void draw() override;
};

class Scene : public Node {
 public:
  QZ_NODE(Scene)
  Scene();
};

}  // namespace quenza
