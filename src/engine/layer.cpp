/*
 * Ties a layer's place in the touch dispatcher to its life: it is registered on entering and
 * removed on exit and on destruction. Changes to the touch settings reach the dispatcher at once
 * only while the layer runs; otherwise they wait for onEnter(). Layers and scenes both start out
 * as large as the world.
 */
#include "engine/layer.h"

#include "engine/touch_dispatcher.h"
#include "render/renderer.h"

namespace quenza {
namespace {

void coverWorld(Node& node) {
  node.setAnchorPoint(kAnchorCenter);
  node.setIgnoreAnchor(true);
  node.setContentSize(kWorldSize);
}

}  // namespace

Layer::Layer() { coverWorld(*this); }

// The dispatcher was given the bare pointer, which must not outlast the layer.
Layer::~Layer() { TouchDispatcher::shared().remove(this); }

void Layer::setIsTouchEnabled(bool enabled) {
  if (std::exchange(touchEnabled_, enabled) == enabled || !getIsRunning()) return;
  if (enabled) {
    registerWithTouchDispatcher();
  } else {
    TouchDispatcher::shared().remove(this);
  }
}

void Layer::setTouchMode(TouchMode mode, int priority) {
  touchMode_ = mode;
  touchPriority_ = priority;
  // Registers again, so that the dispatcher learns the new mode and priority.
  if (touchEnabled_ && getIsRunning()) registerWithTouchDispatcher();
}

void Layer::registerWithTouchDispatcher() { TouchDispatcher::shared().add(this, touchMode_, touchPriority_); }

void Layer::onEnter() {
  // Before the children, so that at equal priority a popup's buttons are asked before the popup.
  if (touchEnabled_) registerWithTouchDispatcher();
  Node::onEnter();
}

void Layer::onExit() {
  TouchDispatcher::shared().remove(this);
  Node::onExit();
}

bool ColorLayer::init(VxColorB color, Size size) {
  setColor({color.r, color.g, color.b});
  setOpacity(color.a);
  setContentSize(size);
  return true;
}

void ColorLayer::draw() {
  if (getOpacity() > 0) Renderer::shared().fillRect(contentRect(), getColorWithOpacity());
}

Scene::Scene() { coverWorld(*this); }

}  // namespace quenza
