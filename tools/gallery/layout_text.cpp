/*
 * Draws the text of one script track inside the script's rectangle. drawLayoutText takes a font
 * from the string table when the table knows script.text, and otherwise has plainText build one in
 * the script's style; without a font it draws nothing.
 */
#include "tools/gallery/layout_text.h"

#include "state/string_table.h"
#include "ui/font.h"

namespace quenza::gallery {
namespace {

constexpr float kDefaultSize = 18;

CCVxFont* plainText(std::string_view text, Size box, const XTextStyle& style) {
  CCVxFont* font = CCVxFont::fontWithFile(kFontFile, kDefaultSize);
  if (!font) return nullptr;
  font->setLayoutContent(box, CCVxFont::TextAlignment::Left, CCVxFont::VertAlignment::Center);
  font->setText(text);
  font->applyStyle(style);
  return font;
}

}  // namespace

void drawLayoutText(std::string_view trackName, const XScript& script) {
  const cStringTable& table = *cStringTable::sharedClass();
  const Rect box = script.rect.toRect();
  // For text the table lacks: '<text>title' gives 'title', and a name without '>' stays whole,
  // since npos + 1 is 0.
  const std::string_view standIn = script.text.empty() ? trackName.substr(trackName.find('>') + 1) : script.text;
  CCVxFont* font = table.getTableData(script.text) ? table.getFont(script.text, box.size)
                                                   : plainText(standIn, box.size, script.style);
  if (!font) return;
  font->setPosition(box.origin);
  font->visit();
}

}  // namespace quenza::gallery
