// A page of help text whose [bracketed] words are blanks to tap, or coloured words once the page is done.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "ui/handler.h"
#include "ui/node.h"
#include "widgets/help_text.h"

namespace quenza {

class CCVxFont;
class CCVxMenuItemSprite;

class cHelpControl : public CCVxNode {
 public:
  struct Options {
    Size size;
    float lineHeight = 20;
    bool showPlainLabels = false;  // the words in place of their buttons
    bool touchHint = false;        // on the first button
    bool centerVertically = true;
  };

  // The styles of every control made from now on.
  static void setSpTextFontStyle(std::string_view file, float size, VxColorB color);
  static void setSpButtonFontStyle(std::string_view file, float size, VxColorB color);

  static cHelpControl* create(std::string_view text, const Options& options);
  bool initWithString(std::string_view text, const Options& options);

  // Gets the pressed button and its index.
  void setCommandTarget(Handler<Node*, int> handler) { onPress_ = std::move(handler); }

  // Null outside the range.
  const HelpElement* getElement(int index) const;
  CCVxMenuItemSprite* getSpButton(int index) const;
  CCVxFont* getSpText(int index) const;
  int getButtonCount() const;
  float getOutputHeight() const;

 private:
  struct Word {
    RefPtr<CCVxMenuItemSprite> button;
    RefPtr<CCVxFont> label;
  };

  void setHelpString(std::string_view text) { elements_ = parseHelpText(text); }
  void makeChildControls(std::string_view text);
  // Both return how far the line advances.
  float addText(const std::string& text, Vec2 position);
  float addWord(const std::string& bracketed, Vec2 position);
  CCVxMenuItemSprite* addButton(const Rect& area);
  void onSpButtonCallback(Node* sender);

  Options options_;
  std::vector<HelpElement> elements_;
  std::vector<Word> words_;
  Handler<Node*, int> onPress_;
};

}  // namespace quenza
