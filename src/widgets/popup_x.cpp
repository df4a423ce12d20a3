/*
 * Extends the controls a popup can take from its layout with image numbers and group buttons. A
 * "<_btn>" control opens a group, and the text controls that follow become children of that button
 * until a "btnEnd" control closes it. groupButton_ carries the open group from one
 * createDefaultControl call to the next, so the order of the tracks in the layout matters.
 */
#include "widgets/popup_x.h"

#include "base/text.h"
#include "base/tokenizer.h"
#include "widgets/img_number.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr uint8_t kDimOpacity = 110;

// The tokens of an "<_imgNum>" script: "file, glyphs, text=initial text\nspacing, l|c|r, t|c|b".
enum class NumberField : size_t { File, Glyphs, Keyword, Text, Spacing, Horizontal, Vertical, Count };

// A missing or unknown letter falls back to Left here, and to Center for the vertical alignment.
cImgNumber::TextAlignment horizontalAlignmentOf(std::string_view letter) {
  using enum cImgNumber::TextAlignment;
  return letter == "c" ? Center : letter == "r" ? Right : Left;
}

cImgNumber::VertAlignment verticalAlignmentOf(std::string_view letter) {
  using enum cImgNumber::VertAlignment;
  return letter == "t" ? Top : letter == "b" ? Bottom : Center;
}

cImgNumber* createImgNumber(const CCVxUILayer::ControlProperty& property) {
  using enum NumberField;
  const XScript* script = property.track->GetDataAsScript();
  if (!script) return nullptr;
  auto tokens = scriptParser(script->text);
  // Fills up missing tokens with empty strings, so that field can read each position of even a
  // short script.
  tokens.resize(static_cast<size_t>(Count));
  const auto field = [&](NumberField which) -> const std::string& { return tokens[static_cast<size_t>(which)]; };

  cImgNumber* number = cImgNumber::ImgNumberWithFile("spr/" + field(File) + ".vxspr", field(Glyphs));
  if (!number) return nullptr;
  // Comes before SetNumber, which shifts the row from this position to align it. Set afterwards,
  // it would wipe out that shift.
  number->setPosition(property.rect.origin);
  number->SetNumber(field(Text), static_cast<float>(leadingInt(field(Spacing))), true,
                    horizontalAlignmentOf(field(Horizontal)), verticalAlignmentOf(field(Vertical)), property.rect.size);
  return number;
}

}  // namespace

bool CCVxPopupX::initWithMultiSceneOfFile(std::string_view file, SpriteItem multiScene, bool dim) {
  if (!CCVxUILayer::initWithMultiSceneOfFile(CCVxSpriteACT::fileHolding(file, multiScene), multiScene)) return false;
  // Ends a group that the layout left open, so it cannot take in texts created later.
  groupButton_ = nullptr;
  open(dim ? kDimOpacity : 0);
  return true;
}

Node* CCVxPopupX::createDefaultControl(const ControlProperty& property) {
  if (property.isType("imgNum")) return createImgNumber(property);
  if (property.isType("btnEnd")) {
    // The marker itself makes no node.
    groupButton_ = nullptr;
    return nullptr;
  }
  if (equalsIgnoringCase(typeTokenFromString(property.name), "<_btn>")) {
    // When no group button can be made, the control falls through to the base class.
    if (Node* item = createGroupButton(property)) return item;
  }
  Node* node = CCVxPopupEx::createDefaultControl(property);
  // Other kinds of control inside a group are returned as usual and stay outside the button.
  if (!node || !groupButton_ || !property.isType("text")) return node;
  addToGroup(node, property);
  // The text already has the button as its parent, so it must not be handed back as a control to
  // add.
  return nullptr;
}

// Unlike a plain button it takes neither the scale nor the motion of its track.
Node* CCVxPopupX::createGroupButton(const ControlProperty& property) {
  const XSceneRef* reference = property.track->GetDataAsScene();
  if (!reference) return nullptr;
  auto* item =
      CCVxMenuItemSprite::itemWithSceneOfFile(getLayoutFile(), getLayoutSprite()->getSceneName(reference->scene));
  if (!item) return nullptr;
  item->setPosition(property.center());
  // Also opens the group, in place of one that is still open.
  return groupButton_ = item;
}

void CCVxPopupX::addToGroup(Node* text, const ControlProperty& property) {
  // The text's place is given in layout coordinates, but as a child of the button it needs them
  // relative to the button. It then moves along with it.
  text->setPosition(convertLayoutToNodeSpace(property.layoutRect.center(), groupButton_));
  if (property.track->hidden) text->setIsVisible(false);
  groupButton_->addChild(text);
  addControlX(text, property.name);
}

}  // namespace quenza
