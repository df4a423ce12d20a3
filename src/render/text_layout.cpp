/*
 * Breaks text into lines and places a glyph for each character that is not a blank. layOutText
 * feeds paragraphs to a Typesetter, which picks a line's length, indents it and moves a pen along
 * it while tracking the extents. finish() comes last and once, since it moves the layout out, and
 * it needs at least one line for the extents to mean anything.
 */
#include "render/text_layout.h"

#include <algorithm>
#include <limits>

#include "base/text.h"

namespace quenza {
namespace {

using Text = std::u32string_view;

constexpr char32_t kFirstWideCharacter = 0x2E80;
constexpr Text kNeverStartsLine = U",.!?:;)]%、。，．！？：；）」』】》";
// Lets a text fit a box of its own measured width, whatever the rounding.
constexpr float kSlack = 0.01f;

bool canBreakBetween(char32_t before, char32_t after) {
  // With no break before a blank, a run of blanks stays on the line it follows, where it gets
  // trimmed.
  if (after == U' ' || kNeverStartsLine.find(after) != Text::npos) return false;
  // A hyphen breaks only before 'A' and above, so "3-4" stays whole.
  return before == U' ' || before >= kFirstWideCharacter || after >= kFirstWideCharacter ||
         (before == U'-' && after >= U'A');
}

// For a line of blanks only, npos + 1 wraps to 0 and the line becomes empty.
Text withoutTrailingBlanks(Text line) { return line.substr(0, line.find_last_not_of(U' ') + 1); }

class Typesetter {
 public:
  Typesetter(FontFace& face, const std::optional<VxTextBox>& box) : face_(face), box_(box) {}

  void addParagraph(Text text) {
    // The body runs before the test, so an empty paragraph still gets a line.
    do {
      const std::size_t length = lengthOfLine(text);
      addLine(box_ ? withoutTrailingBlanks(text.substr(0, length)) : text);
      text.remove_prefix(length);
    } while (!text.empty());
  }

  TextLayout finish() {
    layout_.bounds = Rect::between({left_, baseline(lines_ - 1) - TextLayout::kDescent}, {right_, TextLayout::kAscent});
    return std::move(layout_);
  }

 private:
  float baseline(int line) const {
    return static_cast<float>(-line) * TextLayout::kLineHeight * (box_ ? box_->lineSpacing : 1);
  }

  // How much of the text goes on one line: at least a character.
  std::size_t lengthOfLine(Text text) {
    if (!box_ || box_->wrapWidth <= 0) return text.size();
    float width = 0;
    std::size_t lastBreak = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
      if (i > 0 && canBreakBetween(text[i - 1], text[i])) lastBreak = i;
      width += face_.glyphFor(text[i]).advance;
      // A blank may hang over the edge, as it is trimmed later. The first character is taken
      // whatever its width, or addParagraph would never end. With advances of 0.5 and a width of
      // 2, "ab cd" overflows at 'd' and breaks at index 3, before 'c'.
      if (i == 0 || text[i] == U' ' || width <= box_->wrapWidth + kSlack) continue;
      if (lastBreak == 0) layout_.splitsWord = true;
      return lastBreak != 0 ? lastBreak : i;
    }
    return text.size();
  }

  float indentOf(Text line) {
    if (!box_ || box_->align == VxTextAlign::Left) return 0;
    float spare = box_->wrapWidth;
    for (const char32_t character : line) spare -= face_.glyphFor(character).advance;
    return box_->align == VxTextAlign::Center ? spare / 2 : spare;
  }

  void addLine(Text line) {
    Vec2 pen{indentOf(line), baseline(lines_++)};
    left_ = std::min(left_, pen.x);
    for (const char32_t character : line) {
      const Glyph& glyph = face_.glyphFor(character);
      if (character != U' ') layout_.glyphs.push_back({glyph, pen + Vec2{glyph.shift, 0}});
      pen.x += glyph.advance;
    }
    right_ = std::max(right_, pen.x);
  }

  FontFace& face_;
  std::optional<VxTextBox> box_;
  TextLayout layout_;
  int lines_ = 0;
  float left_ = std::numeric_limits<float>::max();
  float right_ = std::numeric_limits<float>::lowest();
};

}  // namespace

bool isInvisibleCharacter(char32_t character) {
  constexpr Text kZeroWidth = U"\u200B\u200C\u200D\uFE0E\uFE0F\uFEFF";
  return character < U' ' || kZeroWidth.find(character) != Text::npos;
}

TextLayout layOutText(FontFace& face, std::string_view text, const std::optional<VxTextBox>& box) {
  Typesetter typesetter(face, box);
  for (const std::string_view paragraph : split(text, '\n')) {
    std::u32string characters = utf8Decode(paragraph);
    // Must follow the split, because a newline counts as invisible too.
    std::erase_if(characters, isInvisibleCharacter);
    typesetter.addParagraph(characters);
  }
  return typesetter.finish();
}

}  // namespace quenza
