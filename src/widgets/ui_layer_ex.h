// The game's screens, panels and list rows: layouts whose text controls come from the string table.
#pragma once

#include "ui/ui_layer.h"

namespace quenza {

// For a text control whose script is a string id: that text in the table's style, not yet placed. Otherwise null.
CCVxFont* createStringTableText(const CCVxUILayer::ControlProperty& property);

// Gives a layout class its texts from the string table.
template <class Base>
class WithStringTable : public Base {
 protected:
  Node* createDefaultControl(const CCVxUILayer::ControlProperty& property) override {
    CCVxFont* text = createStringTableText(property);
    return text ? Base::placeText(text, property) : Base::createDefaultControl(property);
  }
};

class CCVxUILayerEx : public WithStringTable<CCVxUILayer> {
 public:
  QZ_CREATOR(CCVxUILayerEx, simpleUI, initWithMultiSceneOfFile)

  // Only while this is on does hiding or showing the layer switch the touch handling of the layers inside it.
  QZ_PROPERTY(bool, RecursiveTouchEnabled, false);
  void setIsVisible(bool visible) override;
};

}  // namespace quenza
