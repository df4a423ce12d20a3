// What the plainer popups of the menus have in common.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class cClippingScrollLayer;

// A modal popup whose one button closes it.
class AcknowledgedPopup : public CCVxPopupEx {
 public:
  bool init() { return true; }

 protected:
  bool build(std::string_view file, std::string_view layout, std::string_view closingButton = "<btn>ok");
};

// Lets `content` scroll up and down in a "<layer>" control, in place of the last list. Null without that control.
cClippingScrollLayer* showScrolling(CCVxUILayer& layout, std::string_view layer, Node* content);
// A list's content of parts that differ in height, the first on top. Each needs its content size.
Node* stackVertically(const std::vector<Node*>& parts, float spacing);
// Gives a layout, which is drawn from the origin, the size of its bounds. Null stays null.
CCVxUILayer* sizedToLayout(CCVxUILayer* layout);

// Makes a node, fills it through one of its Init functions, and gives it back. Null when it cannot be made.
template <class Popup, class... Parameters, class Result, class... Args>
Popup* makeFilled(Result (Popup::*fill)(Parameters...), Args&&... args) {
  Popup* popup = Popup::node();
  if (popup) (popup->*fill)(std::forward<Args>(args)...);
  return popup;
}

}  // namespace quenza
