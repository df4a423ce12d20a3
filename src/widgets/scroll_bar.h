// The thin line that tells how far a list has scrolled. It shows while the content moves, and fades in the second
// after.
#pragma once

#include <cstdint>
#include <optional>

#include "ui/node.h"

namespace quenza {

class cScrollBar : public CCVxNode {
 public:
  // The bar and the content must both be children of `view`.
  QZ_CREATOR(cScrollBar, createScrollBar, init)
  bool init(const Node* view, Node* content, bool horizontal);

  void setContent(Node* content);
  void setScrollRect(const Rect& rect) { rect_ = rect; }
  void setThick(float thickness) { thickness_ = thickness; }
  void setThumbColor(VxColorB color) { thumbColor_ = color; }

  void draw() override;

 private:
  // 1 while the content moves, falling to 0.
  float updateStrength();
  std::pair<float, float> thumbSpan(float viewStart, float viewLength, float contentStart, float contentLength) const;

  WeakRef<Node> content_;
  bool horizontal_ = false;
  Rect rect_;
  float thickness_ = 5;
  VxColorB thumbColor_{255, 255, 255, 180};
  Vec2 lastPosition_;
  std::optional<int64_t> lastMoveMs_;
};

}  // namespace quenza
