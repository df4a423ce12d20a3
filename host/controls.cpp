/*
 * Flattens the running scene into a list of its visible nodes, and answers questions about names,
 * buttons, texts and places from that list. Each query walks the scene afresh and keeps nothing
 * between calls, so the pointers it returns are only as good as the scene they came from. Parents
 * come before their children, which gives the bottom-first order that callers rely on.
 */
#include "host/controls.h"

#include <fmt/format.h>

#include "base/text.h"
#include "engine/director.h"
#include "shell/scene_base.h"

namespace quenza::host {
namespace {

// A hidden node ends the walk there, so its children are left out even if their own flags say
// visible. A null root, as before the first scene, adds nothing.
void collectVisible(Node* node, std::vector<Node*>& found) {
  if (!node || !node->getIsVisible()) return;
  found.push_back(node);
  for (const auto& child : node->getChildren()) collectVisible(child, found);
}

std::string describe(Node* node) {
  const Rect rect = screenRectOf(node);
  std::string line =
      fmt::format("{:<28} {:4.0f} {:4.0f} {:4.0f} {:4.0f}", node->getName().empty() ? "-" : node->getName(),
                  rect.minX(), rect.minY(), rect.size.width, rect.size.height);
  if (const MenuItem* button = buttonOf(node); button && !button->getIsEnabled()) line += " disabled";
  if (const std::string text = node->displayedText(); !text.empty()) line += fmt::format(" {:?}", text);
  return line;
}

}  // namespace

std::vector<Node*> visibleNodes() {
  std::vector<Node*> nodes;
  collectVisible(Director::shared().getRunningScene(), nodes);
  return nodes;
}

std::vector<Node*> findControls(std::string_view name) {
  const size_t hash = name.rfind('#');
  // The suffix counts only if it is a number: "<btn>buy#2" becomes the name "<btn>buy" and index
  // 2, while any other '#' stays part of the name.
  const auto index = hash == std::string_view::npos ? std::nullopt : parseInteger(name.substr(hash + 1));
  if (index) name = name.substr(0, hash);

  std::vector<Node*> found = visibleNodes();
  std::erase_if(found, [name](Node* node) { return name.empty() || !equalsIgnoringCase(node->getName(), name); });
  if (!index) return found;
  if (*index < 0 || *index >= std::ssize(found)) return {};
  return {found[*index]};
}

// A menu with several children is ambiguous and gives null. A null control does too, since the
// casts pass null through.
MenuItem* buttonOf(Node* control) {
  const bool wrapsOne = dynamic_cast<Menu*>(control) && control->getChildrenCount() == 1;
  return dynamic_cast<MenuItem*>(wrapsOne ? control->getChildren().front().get() : control);
}

// Measures the button rather than the menu around it, so that the centre of the box lies on what
// takes the touch. The control must not be null.
Rect screenRectOf(Node* control) {
  const MenuItem* button = buttonOf(control);
  return (button ? button : control)->worldBoundingBox();
}

std::vector<std::string> visibleTexts() {
  std::vector<std::string> texts;
  for (const Node* node : visibleNodes()) {
    if (std::string text = node->displayedText(); !text.empty()) texts.push_back(std::move(text));
  }
  return texts;
}

int shownSceneId() {
  const Director& director = Director::shared();
  if (!director.getRunningScene() || director.isChangingScene()) return 0;
  // The cast is unchecked: it relies on this tag being used only for a cSceneBase layer.
  const auto* screen = static_cast<cSceneBase*>(director.getRunningScene()->getChildByTag(cSceneBase::kLayerTag));
  return screen ? static_cast<int>(screen->getSceneID()) : 0;
}

std::string describeScreen() {
  std::string text = fmt::format("scene {}\n", shownSceneId());
  for (Node* node : visibleNodes()) {
    if (!node->getName().empty() || !node->displayedText().empty()) text += describe(node) + '\n';
  }
  return text;
}

}  // namespace quenza::host
