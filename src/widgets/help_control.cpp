/*
 * Builds a page of help text from the elements that parseHelpText returns, walking them with a
 * running x that starts again on each new line. A plain run becomes a label. A bracketed word
 * becomes a button and a label over the same area, and showPlainLabels decides which of the two is
 * visible. The two font styles are shared by all controls and read while one is built, so they
 * must be set before create. A press finds its word again through the button's tag, which is its
 * index in words_.
 */
#include "widgets/help_control.h"

#include "state/sprite_files.h"
#include "ui/font.h"
#include "ui/menu.h"
#include "ui/menu_item_sprite.h"
#include "widgets/touch_priority.h"

namespace quenza {
namespace {

constexpr auto kButtonScene = "Heart_ani";
constexpr auto kTouchHintScene = "touch";
constexpr float kGapAfterText = 0.25f;  // of the font size

struct FontStyle {
  std::string file;
  float size = 0;
  VxColorB color{0, 0, 0, 0};
};

FontStyle textStyle;
FontStyle buttonStyle;

CCVxFont* addLabel(Node& parent, const FontStyle& style, std::string_view text, Vec2 position) {
  CCVxFont* label = CCVxFont::fontWithFile(style.file, style.size);
  if (!label) return nullptr;
  label->setText(text);
  label->m_textColor = style.color;
  label->setPosition(position);
  parent.addChild(label);
  return label;
}

Size sizeOf(const CCVxFont* label) { return label ? label->getTextBounding().size : Size{}; }

// Both brackets lie within the word's area, which is centred on the button. With a button 40 wide
// and a word 60 wide, start.x is 20 - 30 = -10, and a closing bracket 5 wide goes to -10 + 60 - 5
// = 45.
void addBrackets(Node& button, Size word) {
  const Vec2 start = button.getContentSize().center() - word.center();
  addLabel(button, buttonStyle, "[", start);
  if (CCVxFont* closing = addLabel(button, buttonStyle, "]", start)) {
    closing->setPositionX(start.x + word.width - sizeOf(closing).width);
  }
}

void addTouchHint(Node& button, Size word) {
  CCVxSprite* hint = CCVxSprite::spriteMultiSceneWithFile(kGuideFile, kTouchHintScene);
  if (!hint) return;
  hint->setPosition(word.width / 2, word.height);
  hint->playLooping();
  button.addChild(hint);
}

}  // namespace

void cHelpControl::setSpTextFontStyle(std::string_view file, float size, VxColorB color) {
  textStyle = {std::string(file), size, color};
}

void cHelpControl::setSpButtonFontStyle(std::string_view file, float size, VxColorB color) {
  buttonStyle = {std::string(file), size, color};
}

cHelpControl* cHelpControl::create(std::string_view text, const Options& options) {
  return createWith<cHelpControl>([&](cHelpControl* control) { return control->initWithString(text, options); });
}

bool cHelpControl::initWithString(std::string_view text, const Options& options) {
  options_ = options;
  setContentSize(options.size);
  makeChildControls(text);
  return true;
}

const HelpElement* cHelpControl::getElement(int index) const {
  // The cast turns a negative index into a huge one, so one comparison covers both ends of the
  // range.
  return static_cast<std::size_t>(index) < elements_.size() ? &elements_[index] : nullptr;
}

CCVxMenuItemSprite* cHelpControl::getSpButton(int index) const {
  return static_cast<std::size_t>(index) < words_.size() ? words_[index].button.get() : nullptr;
}

CCVxFont* cHelpControl::getSpText(int index) const {
  return static_cast<std::size_t>(index) < words_.size() ? words_[index].label.get() : nullptr;
}

int cHelpControl::getButtonCount() const { return static_cast<int>(words_.size()); }

float cHelpControl::getOutputHeight() const {
  return elements_.empty() ? 0 : static_cast<float>(elements_.back().line + 1) * options_.lineHeight;
}

void cHelpControl::makeChildControls(std::string_view text) {
  setHelpString(text);
  const float height = options_.size.height;
  // With a height of 100 and 60 of text, top is 80: 20 stay free above and below. Text that is too
  // high sticks out equally at both ends.
  const float top = options_.centerVertically ? (height + getOutputHeight()) / 2 : height;
  int line = 0;
  float x = 0;
  for (const HelpElement& element : elements_) {
    // The exchange yields the line of the previous element, so x restarts at the first element of
    // a new line. Blank lines still take up height, because y comes from the line number.
    if (std::exchange(line, element.line) != element.line) x = 0;
    const Vec2 position{x, top - static_cast<float>(line + 1) * options_.lineHeight};
    x += element.isButton ? addWord(element.text, position) : addText(element.text, position);
  }
}

// Trailing blanks are cut and replaced by the gap. For a run of blanks alone, npos + 1 wraps to 0
// and the shown text is empty.
float cHelpControl::addText(const std::string& text, Vec2 position) {
  // The gap stands for the blank before a word.
  const std::string_view shown = std::string_view(text).substr(0, text.find_last_not_of(' ') + 1);
  return sizeOf(addLabel(*this, textStyle, shown, position)).width + textStyle.size * kGapAfterText;
}

float cHelpControl::addWord(const std::string& bracketed, Vec2 position) {
  // The parser hands over at least "[]", so the length cannot drop below zero. The label is made
  // in both modes, since its measured size is also the button's area and the advance of the line.
  CCVxFont* label = addLabel(*this, buttonStyle, bracketed.substr(1, bracketed.size() - 2), position);
  if (label) label->setIsVisible(options_.showPlainLabels);
  const Rect area{position, sizeOf(label)};
  // The entry is added even when the button is null, which keeps the indices in step with the
  // words of the text.
  words_.push_back({addButton(area), label});
  return area.size.width;
}

CCVxMenuItemSprite* cHelpControl::addButton(const Rect& area) {
  auto* button = CCVxMenuItemSprite::itemWithMultiSceneOfFile(kGuideFile, kButtonScene, {}, {},
                                                              {this, &cHelpControl::onSpButtonCallback});
  if (!button) return nullptr;
  // The word is not in words_ yet, so the count is the index it is about to get.
  const int index = getButtonCount();
  button->setTag(index);
  button->setName("<btn>word" + std::to_string(index));
  button->setPosition(area.center());
  button->setIsVisible(!options_.showPlainLabels);
  addBrackets(*button, area.size);
  if (options_.touchHint && index == 0) addTouchHint(*button, area.size);

  CCVxMenu* menu = CCVxMenu::menuWithItem(button);
  menu->setContentSize(options_.size);
  menu->setTouchPriority(touch_priority::kHelpButton);
  addChild(menu);
  return button;
}

void cHelpControl::onSpButtonCallback(Node* sender) {
  if (sender && getSpButton(sender->getTag())) onPress_(sender, sender->getTag());
}

}  // namespace quenza
