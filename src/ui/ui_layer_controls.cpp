// CCVxUILayer: finding controls, and the shorthands for filling them.
#include "base/text.h"
#include "ui/ui_layer.h"

namespace quenza {
namespace {

// Of records with the same name the last wins, and an exact name wins over one that differs in case.
template <class Record, class NameOf>
const Record* findByName(const std::vector<Record>& records, std::string_view name, NameOf nameOf) {
  const Record* otherCase = nullptr;
  // Walking backwards makes the first match the latest record. With "<btn>OK", "<btn>ok" and
  // "<btn>Ok" added in that order, "<btn>OK" finds the first, and "<btn>oK", which matches none
  // exactly, finds the last.
  for (auto record = records.rbegin(); record != records.rend(); ++record) {
    const std::string& candidate = nameOf(*record);
    if (candidate == name) return &*record;
    if (!otherCase && equalsIgnoringCase(candidate, name)) otherCase = &*record;
  }
  return otherCase;
}

}  // namespace

Node* CCVxUILayer::getControl(std::string_view name) const {
  const Control* found = findByName(controls_, name, std::mem_fn(&Control::name));
  return found ? found->node.get() : nullptr;
}

std::string CCVxUILayer::getLayoutText(std::string_view name) const {
  const Control* found = findByName(controls_, name, std::mem_fn(&Control::name));
  return found ? found->layoutText : std::string();
}

const CCVxUILayer::ControlProperty* CCVxUILayer::getControlProperty(std::string_view name) const {
  // Properties and nodes are separate lists. A control whose node could not be made still has a
  // property, while one added by calling addControl directly has none.
  const auto* found = findByName(properties_, name, std::mem_fn(&ControlProperty::name));
  return found ? found->get() : nullptr;
}

const CCVxUILayer::ControlProperty* CCVxUILayer::getControlProperty(const Node* node) const {
  // Goes by way of the registered name. A node that is not registered has none, and since
  // properties_ holds only names with a type, the answer is null.
  return getControlProperty(getCommand(node));
}

std::string CCVxUILayer::getCommand(const Node* node) const {
  for (const Control& entry : controls_) {
    // Compares the pointer, not the node's own name, so renaming a node does not change its
    // command. Null and unregistered nodes give an empty command.
    if (entry.node.get() == node) return entry.name;
  }
  return {};
}

void CCVxUILayer::setText(std::string_view name, std::string_view text) {
  Node* node = getControl(name);
  // An absent control is null and fails both casts. The second cast goes sideways: TextControl is
  // not a Node, so a custom control inherits from both.
  if (auto* font = dynamic_cast<CCVxFont*>(node)) {
    font->setText(text);
  } else if (auto* other = dynamic_cast<TextControl*>(node)) {
    other->showText(text);
  }
}

void CCVxUILayer::setTextFitted(std::string_view name, std::string_view text) {
  // Works on fonts only; a TextControl is left as it is. The width is read at the time of the
  // call, so a later resize does not fit the text again.
  if (CCVxFont* font = label(name)) font->setTextCanonical(text, font->getContentSize().width, "...");
}

void CCVxUILayer::setTextColor(std::string_view name, VxColorB color) {
  if (CCVxFont* font = label(name)) font->m_textColor = color;
}

std::string CCVxUILayer::getText(std::string_view name) const {
  const Node* node = getControl(name);
  return node ? node->displayedText() : std::string();
}

void CCVxUILayer::setControlVisible(std::string_view name, bool visible) {
  if (Node* node = getControl(name)) node->setIsVisible(visible);
}

void CCVxUILayer::setControlsVisible(std::initializer_list<std::string_view> names, bool visible) {
  for (const std::string_view name : names) setControlVisible(name, visible);
}

bool CCVxUILayer::isControlVisible(std::string_view name) const {
  const Node* node = getControl(name);
  return node && node->getIsVisible();
}

void CCVxUILayer::setControlEnabled(std::string_view name, bool enabled) {
  // Only menu items can be enabled. For other kinds this does nothing, and isControlEnabled
  // answers false.
  if (auto* item = control<MenuItem>(name)) item->setIsEnabled(enabled);
}

bool CCVxUILayer::isControlEnabled(std::string_view name) const {
  const auto* item = control<MenuItem>(name);
  return item && item->getIsEnabled();
}

void CCVxUILayer::setControlCosts(std::string_view name, bool costs) {
  if (auto* item = control<MenuItem>(name)) item->setCosts(costs);
}

CCVxSprite* CCVxUILayer::setControlScene(std::string_view name, std::string_view scene, bool loop) {
  CCVxSprite* target = sprite(name);
  if (!target) return nullptr;
  // Set before the scene changes, so that the new scene starts with the right loop setting.
  // Visibility is left alone here, unlike in playControl.
  target->m_bLoop = loop;
  target->setSceneWithName(scene, true);
  return target;
}

CCVxSprite* CCVxUILayer::playControl(std::string_view name, bool loop) {
  CCVxSprite* target = sprite(name);
  if (!target) return nullptr;
  target->setIsVisible(true);
  target->m_bLoop = loop;
  target->replayAnimation();
  return target;
}

void CCVxUILayer::setControlChild(std::string_view name, Node* child, Tag tag) {
  Node* holder = getControl(name);
  if (!holder) return;
  // The old child goes first; removing by tag after the add could hit the new one.
  holder->removeChildByTag(tag);
  if (child) holder->addChild(child, child->getZOrder(), tag);
}

Size CCVxUILayer::getControlSize(std::string_view name) const {
  const Node* node = getControl(name);
  return node ? node->getContentSize() : Size();
}

}  // namespace quenza
