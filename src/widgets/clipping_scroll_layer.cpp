/*
 * Places and moves a list's content along one axis, and draws the soft edges and arrows. Positions
 * come from the view's two edges and the content's position and length; a column starts with its
 * upper edge at viewMax, a row with its left edge at viewMin. placeContent jumps and moveContent
 * glides, and both keep the items' visibility in step. CheckScroll settles the list at an end and
 * reports to the delegate. A marquee is a single glide whose ending callback starts the next.
 */
#include "widgets/clipping_scroll_layer.h"

#include <algorithm>

#include "engine/actions.h"
#include "render/renderer.h"

namespace quenza {
namespace {

constexpr float kSettleSeconds = 0.075f;
constexpr float kMiddleRowGap = 5;
constexpr int kMoveActionTag = 0x6d6f7665;
constexpr VxColorB kThumbColor{255, 255, 255, 100};
constexpr int kBarZOrder = 1;
constexpr float kFadeLength = 10;
// Less than this beyond an edge is only a margin.
constexpr float kWorthAnArrow = 14;
// The strip along an edge that is kept clear for its arrow.
constexpr float kArrowStrip = 14;
// Where a list ends at the side of the screen, the last pixels are continued to the side of the window.
constexpr float kArrowMargin = 2;
constexpr auto kArrowFile = "spr/list.vxspr";

// A marquee and a list closed to touch get no arrows, since the user cannot scroll them.
bool showsArrow(const cClippingScrollLayer& list, float hidden) {
  return hidden >= kWorthAnArrow && list.getTouchEnable() && list.getAutoScrollSpeed() <= 0;
}

}  // namespace

cClippingScrollLayer* cClippingScrollLayer::CreateClippingScrollLayer(Tag tag, ScrollType type, const Rect& rect,
                                                                      Node* content,
                                                                      cClippingScrollLayerDelegate* delegate, int gap) {
  cClippingScrollLayer* list = node();
  list->setTag(tag);
  // Type, rectangle, gap and delegate must be set before SetScroll, which places the content by
  // them at once and already reports the items' visibility.
  list->setScrollType(type);
  list->InitClippingRect(rect);
  list->setGapOffSet(gap);
  list->setDelegate(delegate);
  list->SetScroll(content);

  list->bar_ = cScrollBar::createScrollBar(list, content, type == ScrollType::Horizontal);
  list->bar_->setScrollRect(rect);
  list->bar_->setThumbColor(kThumbColor);
  list->addChild(list->bar_, kBarZOrder);
  list->arrow_ = CCVxSprite::spriteSceneWithFile(kArrowFile, "more");
  return list;
}

void cClippingScrollLayer::SetScroll(Node* content) {
  if (content_ && content_ != content) content_->removeFromParent();
  content_ = content;
  addChild(content);
  UpdateScrollLock();
  if (bar_) bar_->setContent(content);
}

// Needs existing content, whose extent must be read before SetScroll jumps to the start. The
// origin is the lower end, so keeping the old rows still means lowering it by the added length.
// With a view of 0 to 100, length 300 and position -150, adding 50 gives -200, and the upper edge
// stays at 150. The limit is the new start, here -250.
void cClippingScrollLayer::AppendScroll(Node* content, float addedLength) {
  const Extent before = extent();
  SetScroll(content);
  if (before.position >= before.viewMin) return EndScroll();
  const float atStart = before.viewMax - extent().length;
  placeContent(contentPositionAt(std::max(before.position - addedLength, atStart)));
}

void cClippingScrollLayer::UpdateScrollLock() {
  if (!content_) return;
  const Extent now = extent();
  setIsScrollLock(now.length < now.viewMax - now.viewMin);
  StartScroll();
}

void cClippingScrollLayer::UpdateClippingRect(const Rect& rect) {
  InitClippingRect(rect);
  if (bar_) bar_->setScrollRect(rect);
  // This jumps to the start, so EndScroll has to come after it to decide the final position.
  UpdateScrollLock();
  EndScroll();
}

void cClippingScrollLayer::setChildVisible(Node* item, bool visible) {
  if (getDelegate()) getDelegate()->scrollOnChangeVisible(item, visible);
  cClippingLayer::setChildVisible(item, visible);
}

cClippingScrollLayer::Extent cClippingScrollLayer::extent() const {
  const Rect& view = getClippingRect();
  const Size size = content_->getContentSize();
  return {alongAxis(view.origin), alongAxis({view.maxX(), view.maxY()}), alongAxis(content_->getPosition()),
          alongAxis({size.width, size.height})};
}

// `hidden` is negative where the content stops short of the edge. For a view of 0 to 100, position
// -150 and length 300, it is 150 at the low end and 50 at the high end.
std::array<cClippingScrollLayer::End, 2> cClippingScrollLayer::ends() const {
  const Extent now = extent();
  const Vec2 axis = isVertical() ? Vec2{0, 1} : Vec2{1, 0};
  const Vec2 centre = getClippingRect().center();
  const Vec2 half = axis * ((now.viewMax - now.viewMin) / 2);
  return {{{centre - half, -axis, now.viewMin - now.position},
           {centre + half, axis, now.position + now.length - now.viewMax}}};
}

void cClippingScrollLayer::fadeEdges() const {
  if (!content_) return;
  const ScopedTransform ownSpace(nodeToParentTransform());
  for (const End& end : ends()) {
    if (end.hidden <= 0) continue;
    // The content is wholly gone at this point. With an arrow at an edge of 100 that is 86, and
    // the fade runs from 76; with only 6 hidden there is no arrow, and it runs from 94 to 100.
    // Tying the fade to the hidden length makes it grow gradually as content passes the edge.
    const Vec2 gone = end.middle - end.outwards * (showsArrow(*this, end.hidden) ? kArrowStrip : 0);
    Renderer::shared().fadeClip(gone - end.outwards * std::min(end.hidden, kFadeLength), gone);
  }
}

void cClippingScrollLayer::visit() {
  cClippingLayer::visit();
  if (!getIsVisible() || !content_ || !arrow_) return;
  const ScopedTransform ownSpace(nodeToParentTransform());
  for (const End& end : ends()) {
    if (!showsArrow(*this, end.hidden)) continue;
    arrow_->setPosition(end.middle - end.outwards * (kArrowStrip / 2 + kArrowMargin));
    // Gives 0 at the top, 180 at the bottom, 90 at the right and -90 at the left.
    arrow_->setRotation(isVertical() ? 90 - 90 * end.outwards.y : 90 * end.outwards.x);
    arrow_->visit();
  }
}

Vec2 cClippingScrollLayer::contentPositionAt(float position) const {
  const Vec2 now = content_->getPosition();
  return isVertical() ? Vec2{now.x, position} : Vec2{position, now.y};
}

// Where the content stands when the first `distance` of it has passed out of the view.
Vec2 cClippingScrollLayer::positionScrolledBy(float distance) const {
  const Rect& view = getClippingRect();
  if (isVertical()) return {view.minX(), view.maxY() - content_->getContentSize().height + distance};
  return {view.minX() - distance, view.minY()};
}

// Stops running actions first, or a glide in progress would overwrite the new position on its next
// step.
void cClippingScrollLayer::placeContent(Vec2 position) {
  content_->stopAllActions();
  content_->setPosition(position);
  UpdateChildVisible();
}

// The tween lasts as long as the move and refreshes the items' visibility on the way; `then` runs
// after both. The actions belong to the content, which may outlive the list, hence the weak
// reference. It also guards `then`, whose callers capture a plain `this`.
void cClippingScrollLayer::moveContent(Action* move, std::function<void()> then) {
  const WeakRef<cClippingScrollLayer> list = this;
  Action* follow = act::tween(move->getDuration(), [list](float) {
    if (list) list->UpdateChildVisible();
  });
  Action* finish = act::call([list, then = std::move(then)] {
    if (list && then) then();
  });
  content_->stopActionByTag(kMoveActionTag);
  content_->runAction(act::sequence(act::spawn(move, follow), finish), kMoveActionTag);
}

// The sign is turned for a row because positionScrolledBy subtracts there. Either way the content
// shifts by +gap along its axis.
void cClippingScrollLayer::StartScroll() {
  const auto gap = static_cast<float>(getGapOffSet());
  if (content_) placeContent(positionScrolledBy(isVertical() ? gap : -gap));
}

// The origin is the end of a column but the start of a row.
void cClippingScrollLayer::EndScroll() {
  if (content_) placeContent(getClippingRect().origin);
}

int cClippingScrollLayer::indexOf(const Node* item) const {
  if (!content_) return -1;
  const auto& items = content_->getChildren();
  const auto found = std::find_if(items.begin(), items.end(), [&](const Node* other) { return other == item; });
  return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

// Assumes that all items share one pitch and stand in child order: index 3 at a pitch of 40
// scrolls by 120. An item that is not in the content moves nothing.
void cClippingScrollLayer::scrollToItem(const Node* item, float pitch) {
  const int index = indexOf(item);
  if (index >= 0) moveContent(act::moveTo(kSettleSeconds, positionScrolledBy(static_cast<float>(index) * pitch)));
}

void cClippingScrollLayer::SetScrollTop(const Node* item, int gap) {
  setTouchEnable(false);
  if (!item) return;
  const Size size = item->getContentSize();
  scrollToItem(item, isVertical() ? size.height + static_cast<float>(gap) : size.width);
}

void cClippingScrollLayer::SetScrollSize(const Node* item, int itemSize, bool touchEnable, int gap) {
  setTouchEnable(touchEnable);
  scrollToItem(item, static_cast<float>(itemSize + gap));
}

void cClippingScrollLayer::SetScrollMiddle(const Node* item) {
  const int index = indexOf(item);
  if (index < 0) return;
  const Size size = item->getContentSize();
  const float pitch = isVertical() ? size.height + kMiddleRowGap : size.width;
  // One item is left above: index 4 with rows of 40 has a pitch of 45 and scrolls by 135. Index 0
  // has none before it and stays first. CheckScroll then pulls the content back if this went past
  // an end.
  placeContent(positionScrolledBy(static_cast<float>(std::max(index - 1, 0)) * pitch));
  CheckScroll();
}

void cClippingScrollLayer::CheckScroll() {
  if (!content_) return;
  const Extent now = extent();
  // Both are true when the content fits in the view, and neither in the middle of a long list,
  // where no move is started.
  const bool top = now.position + now.length <= now.viewMax;
  const bool bottom = now.position >= now.viewMin;
  if (top || bottom) {
    const auto gap = static_cast<float>(getGapOffSet());
    const float atTop = now.viewMax - now.length - (isVertical() ? gap : 0);
    const float atBottom = now.viewMin + gap;
    // Short content rests at its start, which is the top of a column but the "bottom" of a row.
    const bool restsAtTop = getIsScrollLock() ? isVertical() : !bottom;
    moveContent(act::moveTo(kSettleSeconds, contentPositionAt(restsAtTop ? atTop : atBottom)));
  }

  // The report goes out as the bounce begins, not when it finishes. Without a delegate the two
  // flags are not updated.
  if (!getDelegate() || (top == getIsTop() && bottom == getIsBottom())) return;
  setIsTop(top);
  setIsBottom(bottom);
  getDelegate()->scrollLayerScrolling(top, bottom);
}

// With a view of 0 to 100 and a content height of 300, an upward pass runs from -200 to 0, first
// item to last. As an advertisement it runs from -300 to 100, so the content enters and leaves
// completely.
std::pair<Vec2, Vec2> cClippingScrollLayer::autoScrollPass() const {
  const Rect& view = getClippingRect();
  const Size size = content_->getContentSize();
  const float x = view.minX();
  const float y = view.minY();
  const bool upward = getAutoScrollType() == ScrollType::Vertical;
  if (getAutoScrollAdvertisement()) {
    if (upward) return {{x, y - size.height}, {x, view.maxY()}};
    return {{view.maxX(), y}, {x - size.width, y}};
  }
  if (upward) return {{x, view.maxY() - size.height}, view.origin};
  return {view.origin, {view.maxX() - size.width, y}};
}

void cClippingScrollLayer::AutoScroll(float seconds, ScrollType type) {
  if (!content_) return;
  // Holds the seconds of a full pass. Being above zero is what marks the list as a marquee, so
  // StopAutoScroll leaves it alone and merely pauses.
  setAutoScrollSpeed(seconds);
  setAutoScrollType(type);
  placeContent(autoScrollPass().first);
  PlayAutoScroll();
}

void cClippingScrollLayer::PlayAutoScroll() {
  if (!content_ || !isAutoScrolling()) return;
  setAutoScrollStop(false);
  const auto [start, end] = autoScrollPass();
  // A pass without length would divide by zero below.
  if (start == end) return;
  // Resuming takes only the remaining share of the time, which keeps the pace: at -50 on a pass
  // from -200 to 0 in 10 seconds, 0.25 is left, or 2.5 seconds.
  const float remaining = content_->getPosition().distanceTo(end) / start.distanceTo(end);
  moveContent(act::moveTo(getAutoScrollSpeed() * remaining, end),
              [this] { AutoScroll(getAutoScrollSpeed(), getAutoScrollType()); });
}

void cClippingScrollLayer::StopAutoScroll() {
  if (!content_) return;
  setAutoScrollStop(true);
  content_->stopAllActions();
}

}  // namespace quenza
