// The list: scrolls its content along one axis by touch, with a fling and an elastic edge, or by itself as a marquee.
// An edge with more content behind it is soft and shows an arrow.
// The content's size tells how far it scrolls; createListContent (widgets/list_content.h) makes one from rows.
#pragma once

#include <array>
#include <cstdint>

#include "ui/sprite.h"
#include "widgets/clipping_layer.h"
#include "widgets/scroll_bar.h"

namespace quenza {

enum class ScrollType : uint8_t { Vertical, Horizontal };

class cClippingScrollLayerDelegate {
 public:
  virtual ~cClippingScrollLayerDelegate() = default;
  // The ends at which the list has come to rest. In a horizontal list `top` is the far end and `bottom` the start.
  virtual void scrollLayerScrolling(bool /*top*/, bool /*bottom*/) {}
  // For every item on every pass, before its visibility is set: `visible && !item->getIsVisible()` means it appears.
  virtual void scrollOnChangeVisible(Node* /*item*/, bool /*visible*/) {}
};

class cClippingScrollLayer : public cClippingLayer {
 public:
  cClippingScrollLayer();
  QZ_NODE(cClippingScrollLayer)
  // The delegate must outlive the list, as an ancestor does. `gap` shifts the resting places at the ends.
  static cClippingScrollLayer* CreateClippingScrollLayer(Tag tag, ScrollType type, const Rect& rect, Node* content,
                                                         cClippingScrollLayerDelegate* delegate = nullptr, int gap = 0);
  // While `isBlocked` answers true no list takes a touch. The guides use it to keep their targets in place.
  static void setTouchBlocker(std::function<bool()> isBlocked);

  // Replaces the content and shows its start.
  void SetScroll(Node* content);
  // Replaces the content of a vertical list by one with that much more at its end. The view follows only if it stood at
  // the end.
  void AppendScroll(Node* content, float addedLength);
  Node* getScrollNode() const { return content_; }
  cScrollBar* getScrollBar() const { return bar_; }
  // Call it after changing the content's size. It shows the start.
  void UpdateScrollLock();
  // Leaves the content at the rectangle's origin, as EndScroll does.
  void UpdateClippingRect(const Rect& rect);

  void StartScroll();
  // Shows the last items of a vertical list.
  void EndScroll();
  // Brings the item to the start of the view, and switches touch scrolling off.
  void SetScrollTop(const Node* item, int gap = 0);
  void SetScrollSize(const Node* item, int itemSize, bool touchEnable, int gap = 0);
  // Shows the item second, at once.
  void SetScrollMiddle(const Node* item);
  // Bounces back from beyond an end, and tells the delegate when the ends reached have changed.
  void CheckScroll();

  // Repeats a pass of that duration for ever. A finger pauses it.
  void AutoScroll(float seconds, ScrollType type);
  void PlayAutoScroll();
  void StopAutoScroll();
  // The pass runs from wholly before the view to wholly behind it.
  QZ_PROPERTY(bool, AutoScrollAdvertisement, false);
  QZ_PROPERTY(ScrollType, AutoScrollType, ScrollType::Vertical);
  QZ_PROPERTY(float, AutoScrollSpeed, 0);
  QZ_PROPERTY(bool, AutoScrollStop, false);

  QZ_PROPERTY(ScrollType, ScrollType, ScrollType::Vertical);
  QZ_PROPERTY(int, GapOffSet, 0);
  QZ_PROPERTY(bool, TouchEnable, true);
  QZ_PROPERTY(cClippingScrollLayerDelegate*, Delegate, nullptr);
  // The content is shorter than the view.
  QZ_PROPERTY(bool, IsScrollLock, false);
  QZ_PROPERTY(bool, IsTop, false);
  QZ_PROPERTY(bool, IsBottom, false);
  bool getIsDragging() const { return gesture_ == Gesture::Dragging; }

  // Registers for touches anew, ahead of everything else of its priority.
  void RestoreClippingTouch();
  void onEnter() override;
  void visit() override;
  bool isFollowingTouch() const override { return gesture_ != Gesture::None; }
  bool ccTouchBegan(const Touch& touch) override;
  void ccTouchMoved(const Touch& touch) override;
  void ccTouchEnded(const Touch& touch) override;
  void ccTouchCancelled(const Touch& touch) override;

 protected:
  Node* getContent() const override { return content_; }
  void setChildVisible(Node* item, bool visible) override;
  void fadeEdges() const override;
  void registerWithTouchDispatcher() override;

 private:
  enum class Gesture { None, Touched, Dragging };

  // Along the scroll axis, in the list's space.
  struct Extent {
    float viewMin, viewMax, position, length;
  };

  // One end of the view: its middle, the direction out of it, and how much content lies beyond.
  struct End {
    Vec2 middle;
    Vec2 outwards;
    float hidden;
  };

  struct Sample {
    float point;
    int64_t timeMs;
  };

  bool isVertical() const { return getScrollType() == ScrollType::Vertical; }
  bool isAutoScrolling() const { return getAutoScrollSpeed() > 0; }
  float alongAxis(Vec2 point) const { return isVertical() ? point.y : point.x; }
  Vec2 contentPositionAt(float position) const;
  Extent extent() const;
  std::array<End, 2> ends() const;
  int indexOf(const Node* item) const;
  Vec2 positionScrolledBy(float distance) const;
  void placeContent(Vec2 position);
  void moveContent(Action* move, std::function<void()> then = {});
  void scrollToItem(const Node* item, float pitch);
  std::pair<Vec2, Vec2> autoScrollPass() const;

  void drag(float point);
  bool CheckSliding(float point);
  void EndSliding() { CheckScroll(); }
  void finishGesture(std::optional<float> releasePoint);

  RefPtr<Node> content_;
  RefPtr<cScrollBar> bar_;
  RefPtr<CCVxSprite> arrow_;  // No child: it is drawn at either end, outside the clip.
  Gesture gesture_ = Gesture::None;
  float prevPoint_ = 0;
  std::vector<Sample> history_;
  bool interruptedMove_ = false;
  bool isSlidingCancel_ = false;  // The last step of the drag was held back by an edge.
};

}  // namespace quenza
