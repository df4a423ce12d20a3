#include "tools/gallery/layout_text.h"

#include "render/vx_font.h"

namespace quenza::gallery {

void drawLayoutText(std::string_view trackName, const XScript& script) {
  const std::string_view text = script.text.empty() ? trackName.substr(trackName.find('>') + 1) : script.text;
  VxTextStyle style{script.style.size.value_or(18), script.style.color.value_or(VxColorB{})};
  if (script.style.outline) style.outline = {*script.style.outline, script.style.outlineWidth};
  const auto font = VxFont::Font(kFontFile, static_cast<int>(style.size));
  if (!font) return;
  const Rect rect = script.rect.toRect();
  const char align = script.style.align.value_or('c');
  const VxTextBox box{rect.size.width, align == 'l'   ? VxTextAlign::Left
                                       : align == 'r' ? VxTextAlign::Right
                                                      : VxTextAlign::Center};
  font->RenderLayout({rect.minX(), rect.center().y - font->GetLayoutBound(text, box).center().y}, text, box, style);
}

}  // namespace quenza::gallery
