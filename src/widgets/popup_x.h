// The popup that the board and the result screens make straight from a layout. It prefers the present map's variant of
// the file, dims less, and knows two more things: "<_imgNum>" digit images, and button groups, in which the texts
// between a "<_btn>" track and the next "<_btnEnd>" become children of that button.
#pragma once

#include "widgets/popup_ex.h"

namespace quenza {

class CCVxPopupX : public CCVxPopupEx {
 public:
  QZ_CREATOR(CCVxPopupX, simplePopup, initWithMultiSceneOfFile)
  bool initWithMultiSceneOfFile(std::string_view file, SpriteItem multiScene, bool dim = false);

  // Registers a node that is already in place as a control.
  bool addControlX(Node* node, std::string_view name) { return registerControl(node, name); }

 protected:
  Node* createDefaultControl(const ControlProperty& property) override;

 private:
  Node* createGroupButton(const ControlProperty& property);
  void addToGroup(Node* text, const ControlProperty& property);

  CCVxMenuItemSprite* groupButton_ = nullptr;  // Only while building.
};

}  // namespace quenza
