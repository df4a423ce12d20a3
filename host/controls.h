// Finds what is on the screen by control name, for the driver.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/menu.h"

namespace quenza::host {

// Every visible node of the running scene, bottom one first.
std::vector<Node*> visibleNodes();

// The visible controls of that name in the running scene, bottom one first. Case does not matter; "<btn>buy#2" picks
// the third of them alone.
std::vector<Node*> findControls(std::string_view name);

// The button that a control is or wraps; null for any other control.
MenuItem* buttonOf(Node* control);
Rect screenRectOf(Node* control);

// Every visible text, bottom one first.
std::vector<std::string> visibleTexts();

// The id of the scene on show; 0 before the first one and during a change.
int shownSceneId();

// The scene id, then a line for each visible control or text.
std::string describeScreen();

}  // namespace quenza::host
