// The element of the scene graph: a transform, children drawn by z-order and then by insertion (negative z behind the
// node itself), timers and actions. The world is 800 x 480 with y up; rotation is in degrees, clockwise.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/color.h"
#include "engine/ref.h"
#include "engine/scheduler.h"
#include "render/math.h"

namespace quenza {

class Action;

inline constexpr Size kWorldSize{800, 480};
inline constexpr Vec2 kWorldCenter{400, 240};
inline constexpr Vec2 kAnchorCenter{0.5f, 0.5f};
inline constexpr int kNoTag = -1;

// A tag or z-order: an int or any enumerator.
struct Tag {
  constexpr Tag(int number) : value(number) {}
  template <class Enum>
    requires std::is_enum_v<Enum>
  constexpr Tag(Enum name) : value(static_cast<int>(name)) {}
  constexpr operator int() const { return value; }

  int value;
};

class Node : public Ref {
 public:
  QZ_NODE(Node)
  ~Node() override;

  // Placement. A subclass that overrides setPosition adds `using Node::setPosition`.
  virtual void setPosition(Vec2 position) { position_ = position; }
  void setPosition(float x, float y) { setPosition(Vec2{x, y}); }
  void setPositionX(float x) { setPosition(x, position_.y); }
  void setPositionY(float y) { setPosition(position_.x, y); }
  Vec2 getPosition() const { return position_; }
  virtual void setContentSize(Size size) { contentSize_ = size; }
  Size getContentSize() const { return contentSize_; }
  void setAnchorPoint(Vec2 anchor) { anchor_ = anchor; }
  Vec2 getAnchorPoint() const { return anchor_; }
  Vec2 getAnchorPointInPoints() const;
  // When ignored, the position is the lower-left corner; the anchor is still the pivot of scaling and rotation.
  void setIgnoreAnchor(bool ignore) { ignoresAnchor_ = ignore; }
  bool getIgnoreAnchor() const { return ignoresAnchor_; }
  void setScale(float scale) { scale_ = {scale, scale}; }
  void setScale(float x, float y) { scale_ = {x, y}; }
  void setScaleX(float x) { scale_.x = x; }
  void setScaleY(float y) { scale_.y = y; }
  float getScale() const { return scale_.x; }
  float getScaleX() const { return scale_.x; }
  float getScaleY() const { return scale_.y; }
  void setRotation(float degrees) { rotation_ = degrees; }
  float getRotation() const { return rotation_; }
  void setSkew(Vec2 degrees) { skew_ = degrees; }
  Vec2 getSkew() const { return skew_; }

  // Looks. Colour and opacity are the node's own: they do not pass to its children.
  virtual void setIsVisible(bool visible) { visible_ = visible; }
  bool getIsVisible() const { return visible_; }
  bool isVisibleInTree() const;
  virtual void setColor(Color3 color) { color_ = color; }
  Color3 getColor() const { return color_; }
  virtual void setOpacity(uint8_t opacity) { opacity_ = opacity; }
  uint8_t getOpacity() const { return opacity_; }
  VxColorB getColorWithOpacity() const { return {color_.r, color_.g, color_.b, opacity_}; }

  // Identity. Tags may repeat among siblings.
  void setTag(Tag tag) { tag_ = tag; }
  int getTag() const { return tag_; }
  void setUserData(Ref* data) { userData_ = data; }
  template <class T = Ref>
  T* getUserData() const {
    return dynamic_cast<T*>(userData_.get());
  }
  // A node with a name is a control: scripts and journeys find it by that name ("<btn>ok") and read its text.
  void setName(std::string_view name) { name_ = name; }
  const std::string& getName() const { return name_; }
  virtual std::string displayedText() const { return {}; }

  // Tree. Null children are ignored; a child that has a parent is taken from it, keeping its timers and actions.
  void addChild(Node* child);
  void addChild(Node* child, Tag zOrder);
  void addChild(Node* child, Tag zOrder, Tag tag);
  // Clean-up ends the timers and actions of the subtree. A removed node lives until the end of the frame.
  void removeChild(Node* child, bool cleanup = true);
  void removeChildByTag(Tag tag, bool cleanup = true);
  void removeAllChildren(bool cleanup = true);
  void removeFromParent(bool cleanup = true);
  void reorderChild(Node* child, Tag zOrder);
  int getZOrder() const { return zOrder_; }
  Node* getParent() const { return parent_; }
  // In drawing order. Loop over a copy when the loop may add or remove children.
  const std::vector<RefPtr<Node>>& getChildren() const { return children_; }
  int getChildrenCount() const { return static_cast<int>(children_.size()); }
  Node* getChildByTag(Tag tag) const;
  // Null when the child is missing or of another class.
  template <class T>
  T* getChildByTag(Tag tag) const {
    return dynamic_cast<T*>(getChildByTag(tag));
  }
  // Calls `visitor` for this node and every descendant, parents first.
  void forEachInTree(const std::function<void(Node&)>& visitor);

  // Spaces. The "AR" conversions count from the anchor instead of the lower-left corner.
  Mat3 nodeToParentTransform() const;
  Mat3 nodeToWorldTransform() const;
  Vec2 convertToWorldSpace(Vec2 point) const;
  Vec2 convertToNodeSpace(Vec2 worldPoint) const;
  Vec2 convertToNodeSpaceAR(Vec2 worldPoint) const;
  Rect contentRect() const { return {0, 0, contentSize_.width, contentSize_.height}; }
  Rect boundingBox() const;  // In the parent's space.
  Rect worldBoundingBox() const;

  // Life on stage. Overrides call the base.
  virtual void onEnter();
  virtual void onEnterTransitionDidFinish();
  virtual void onExit();
  virtual void cleanup();
  bool getIsRunning() const { return running_; }

  // Drawing. The renderer's transform is the parent's space on entry to `visit`, and the node's own during `draw`.
  virtual void visit();
  virtual void draw() {}

  // Actions (engine/actions.h) and timers advance only while the node is in the running scene.
  Action* runAction(Action* action);
  Action* runAction(Action* action, Tag tag);
  void stopAction(Action* action);
  void stopActionByTag(Tag tag);
  void stopAllActions();
  Action* getActionByTag(Tag tag) const;
  int numberOfRunningActions() const { return static_cast<int>(actions_.size()); }

  // schedule(&MyLayer::tick, 0.5f), where `tick` takes the elapsed seconds or nothing. 0 means every frame.
  template <class T, class Signature>
  void schedule(Signature T::*method, float interval = 0) {
    Scheduler::shared().add(this, {method, bindTimer(static_cast<T*>(this), method), interval, false, this});
  }
  template <class T, class Signature>
  void scheduleOnce(Signature T::*method, float delay) {
    Scheduler::shared().add(this, {method, bindTimer(static_cast<T*>(this), method), delay, true, this});
  }
  void runAfter(float delay, std::function<void()> callback);
  void unschedule(TimerKey method);
  void unscheduleAll();
  bool isScheduled(TimerKey method) const;

 private:
  friend class ActionManager;

  void insertByZOrder(Node* child);
  void forEachChild(void (Node::*event)(), bool whenRunning);

  Vec2 position_;
  Vec2 anchor_;
  Vec2 scale_{1, 1};
  Vec2 skew_;
  Size contentSize_;
  float rotation_ = 0;
  int zOrder_ = 0;
  int tag_ = kNoTag;
  Color3 color_;
  uint8_t opacity_ = kOpaque;
  bool visible_ = true;
  bool ignoresAnchor_ = false;
  bool running_ = false;
  bool knownToActionManager_ = false;
  Node* parent_ = nullptr;
  std::string name_;
  RefPtr<Ref> userData_;
  std::vector<RefPtr<Node>> children_;
  std::vector<RefPtr<Action>> actions_;
};

}  // namespace quenza
