// Shows its content, the first child, through a rectangle of its own space, and hides the content's children (the
// items) that lie outside it. An item's extent is its bounding box, so items need a content size.
#pragma once

#include "base/property.h"
#include "ui/touch_window.h"

namespace quenza {

class cClippingLayer : public TouchWindow {
 public:
  QZ_NODE(cClippingLayer)
  // The content gets tag 0.
  static cClippingLayer* CreateClippingLayer(Tag tag, const Rect& rect, Node* content, bool updateNow = true);

  QZ_PROPERTY(Rect, ClippingRect);
  // Also gives the layer the rectangle's size.
  void InitClippingRect(const Rect& rect);

  // Call it after changing the items.
  void UpdateChildVisible();
  // While set, items are left as they are.
  QZ_PROPERTY(bool, IsPassUpdateChildVisible, false);
  // The same, but setting it also shows every item.
  void SetPassChildVisible(bool pass);

  void visit() override;
  bool showsPoint(Vec2 worldPoint) const override;

 protected:
  virtual Node* getContent() const;
  virtual void setChildVisible(Node* item, bool visible);
  // Called with the clip in place, before the content is drawn.
  virtual void fadeEdges() const {}
};

}  // namespace quenza
