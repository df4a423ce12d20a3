/*
 * Turns text into SVG path data and single emoji into bitmaps with FreeType. For text, each
 * character is loaded in font units from the first face that has it, adjusted in spacing and
 * weight, and then scaled and appended by PathWriter at the current width. All of this works on
 * the face's one glyph slot, so a glyph has to be written out before the next is loaded. Emoji
 * take a separate path and are copied from the font's embedded colour bitmaps.
 */
#include "fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <glib.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <initializer_list>
#include <stdexcept>

namespace quenza::bake {
namespace {

// Dropped while decoding, so an emoji followed by it still counts as one character and text needs
// no glyph for it.
constexpr char32_t kEmojiPresentationSelector = 0xfe0f;

// Faces are opened on first use and live as long as the process.
FT_Face openFace(const char* path) {
  static FT_Library library = nullptr;
  FT_Face face = nullptr;
  if ((!library && FT_Init_FreeType(&library) != 0) || FT_New_Face(library, path, 0, &face) != 0) {
    throw std::runtime_error(std::string("cannot open the font ") + path);
  }
  return face;
}

// Glyph index 0 means that a face lacks the character. The fallback is opened when the text face
// first lacks one, and null means that neither has it.
FT_Face faceFor(char32_t character) {
  static const FT_Face text = openFace(QZ_TEXT_FONT);
  if (FT_Get_Char_Index(text, character) != 0) return text;
  static const FT_Face fallback = openFace(QZ_CJK_FONT);
  return FT_Get_Char_Index(fallback, character) != 0 ? fallback : nullptr;
}

std::u32string decodeUtf8(std::string_view utf8) {
  // The GLib calls below expect valid UTF-8 and do no checking of their own.
  if (!g_utf8_validate(utf8.data(), static_cast<gssize>(utf8.size()), nullptr)) {
    throw std::runtime_error("the text is not UTF-8");
  }
  std::u32string characters;
  for (const char* p = utf8.data(); p < utf8.data() + utf8.size(); p = g_utf8_next_char(p)) {
    if (const char32_t c = g_utf8_get_char(p); c != kEmojiPresentationSelector) characters += c;
  }
  return characters;
}

// The game's texts are bold, and the CJK face comes in one light weight only.
void makeBold(FT_Face face) {
  constexpr double kExtraWeight = 0.04;
  if ((face->style_flags & FT_STYLE_FLAG_BOLD) != 0) return;
  // Measured in font units, so it needs an unscaled glyph: 40 units for a face with 1000 per em.
  // The advance stays as it was.
  FT_Outline_Embolden(&face->glyph->outline, std::lround(kExtraWeight * face->units_per_EM));
}

// The text face gives the 4 twice the side space of other digits, and numbers with one would fall apart.
void evenSpace(FT_Face face) {
  // Trims the space on either side to at most 0.05 em and leaves narrower space alone. With 1000
  // units per em, a bearing of 120, a width of 400 and an advance of 640, it cuts 70 from both
  // sides, leaving 50 + 400 + 50 = 500.
  const FT_Pos widest = std::lround(0.05 * face->units_per_EM);
  FT_GlyphSlot glyph = face->glyph;
  const FT_Pos before = std::max<FT_Pos>(glyph->metrics.horiBearingX - widest, 0);
  const FT_Pos end = glyph->metrics.horiBearingX + glyph->metrics.width;
  const FT_Pos after = std::max<FT_Pos>(glyph->advance.x - end - widest, 0);
  FT_Outline_Translate(&glyph->outline, -before, 0);
  glyph->advance.x -= before + after;
}

class PathWriter {
 public:
  void addGlyph(FT_Face face, double size) {
    scale_ = size / face->units_per_EM;
    using Point = const FT_Vector*;
    const FT_Outline_Funcs steps{[](Point to, void* self) { return add(self, 'M', {to}); },
                                 [](Point to, void* self) { return add(self, 'L', {to}); },
                                 [](Point control, Point to, void* self) {
                                   return add(self, 'Q', {control, to});
                                 },
                                 [](Point first, Point second, Point to, void* self) {
                                   return add(self, 'C', {first, second, to});
                                 },
                                 0,
                                 0};
    // Passes the contours to add(), which places them at the width so far. That is why the advance
    // is added only afterwards.
    FT_Outline_Decompose(&face->glyph->outline, &steps, this);
    outline_.width += static_cast<double>(face->glyph->advance.x) * scale_;
  }

  const TextOutline& outline() const { return outline_; }

 private:
  static int add(void* self, char command, std::initializer_list<const FT_Vector*> points) {
    auto& writer = *static_cast<PathWriter*>(self);
    writer.outline_.path += command;
    for (const FT_Vector* point : points) {
      char pair[48];
      // Font coordinates point up and SVG coordinates point down, hence the negated y. The
      // trailing space separates this pair from the next number.
      std::snprintf(pair, sizeof pair, "%.2f %.2f ",
                    writer.outline_.width + static_cast<double>(point->x) * writer.scale_,
                    static_cast<double>(-point->y) * writer.scale_);
      writer.outline_.path += pair;
    }
    // Any other value would make FreeType stop the outline here.
    return 0;
  }

  TextOutline outline_;
  double scale_ = 1;
};

}  // namespace

TextOutline outlineText(std::string_view utf8, double size) {
  PathWriter writer;
  for (const char32_t character : decodeUtf8(utf8)) {
    const FT_Face face = faceFor(character);
    // Without scaling, outline and metrics stay in the font units that evenSpace(), makeBold() and
    // PathWriter calculate with.
    if (!face || FT_Load_Char(face, character, FT_LOAD_NO_SCALE) != 0) {
      throw std::runtime_error("the text fonts lack a character of '" + std::string(utf8) + "'");
    }
    if (character >= U'0' && character <= U'9') evenSpace(face);
    makeBold(face);
    writer.addGlyph(face, size);
  }
  return writer.outline();
}

Bitmap emojiBitmap(std::string_view utf8) {
  static const FT_Face face = openFace(QZ_EMOJI_FONT);
  const std::u32string characters = decodeUtf8(utf8);
  // Anything but exactly one character becomes glyph 0 and is refused below together with
  // characters the font lacks.
  const FT_UInt glyph = characters.size() == 1 ? FT_Get_Char_Index(face, characters[0]) : 0;
  if (glyph == 0 || FT_Select_Size(face, 0) != 0 || FT_Load_Glyph(face, glyph, FT_LOAD_COLOR) != 0 ||
      face->glyph->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA) {
    throw std::runtime_error("'" + std::string(utf8) + "' is not a single emoji (flags and joined ones are not drawn)");
  }
  const FT_Bitmap& source = face->glyph->bitmap;
  Bitmap bitmap(static_cast<int>(source.width), static_cast<int>(source.rows));
  for (int y = 0; y < bitmap.height; ++y) {
    // Copied row by row, since the source's pitch may be longer than its visible pixels.
    std::memcpy(&bitmap.at(0, y), source.buffer + y * source.pitch, source.width * sizeof(uint32_t));
  }
  return bitmap;
}

}  // namespace quenza::bake
