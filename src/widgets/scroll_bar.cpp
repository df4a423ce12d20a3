/*
 * Draws a scroll thumb along one edge of a view, from where the content lies at the moment of
 * drawing. Each draw compares the content's position with the last one seen, which sets the
 * opacity, and then maps the hidden parts of the content to the ends of the thumb. Without
 * content, or once faded, it draws nothing.
 */
#include "widgets/scroll_bar.h"

#include <algorithm>

#include "base/clock.h"
#include "render/renderer.h"

namespace quenza {
namespace {

constexpr float kFadeMs = 1000;

}  // namespace

bool cScrollBar::init(const Node* view, Node* content, bool horizontal) {
  if (!view) return false;
  rect_ = view->contentRect();
  horizontal_ = horizontal;
  setContent(content);
  return true;
}

void cScrollBar::setContent(Node* content) {
  content_ = content;
  // Taken over here so that the exchange of content does not itself count as a movement.
  if (content) lastPosition_ = content->getPosition();
}

float cScrollBar::updateStrength() {
  if (content_->getPosition() != lastPosition_) {
    lastPosition_ = content_->getPosition();
    lastMoveMs_ = Clock::nowMs();
  }
  // 250 ms after the last movement this gives 0.75. Before any movement it is 0, so a new bar
  // starts hidden.
  return lastMoveMs_ ? std::max(0.0f, 1 - static_cast<float>(Clock::nowMs() - *lastMoveMs_) / kFadeMs) : 0;
}

std::pair<float, float> cScrollBar::thumbSpan(float viewStart, float viewLength, float contentStart,
                                              float contentLength) const {
  const float ratio = viewLength / contentLength;
  const float hiddenBefore = viewStart - contentStart;
  // A view from 0 to 100 over content from -50 to 150 has a ratio of 0.5 and 50 hidden at either
  // end, so the thumb runs from 25 to 75.
  const float hiddenAfter = std::max(contentLength - hiddenBefore - viewLength, 0.0f);
  const auto place = [&](float offset) {
    return viewStart + std::max(thickness_ / 2, std::min(offset, viewLength - thickness_ / 2));
  };
  return {place(ratio * hiddenBefore), place(viewLength - ratio * hiddenAfter)};
}

void cScrollBar::draw() {
  if (!content_) return;
  const float strength = updateStrength();
  if (strength <= 0) return;
  VxColorB color = thumbColor_ * getColorWithOpacity();
  color.a = static_cast<uint8_t>(color.a * strength);

  const Rect box = content_->boundingBox();
  if (horizontal_ && box.size.width > 0 && box.size.width >= rect_.size.width) {
    const auto [left, right] = thumbSpan(rect_.minX(), rect_.size.width, box.minX(), box.size.width);
    const float y = rect_.minY() + thickness_ / 2;
    Renderer::shared().drawStroke({left, y}, {right, y}, thickness_, color);
  } else if (!horizontal_ && box.size.height > 0) {
    const auto [bottom, top] = thumbSpan(rect_.minY(), rect_.size.height, box.minY(), box.size.height);
    const float x = rect_.maxX() - thickness_;
    Renderer::shared().drawStroke({x, bottom}, {x, top}, thickness_, color);
  }
}

}  // namespace quenza
