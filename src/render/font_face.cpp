/*
 * Finds glyphs for characters and turns them into pictures with FreeType. glyphFor picks the face
 * and index and measures in multiples of the font size, so one entry serves every pixel size;
 * rasterize then has to be called on the face that the glyph names. A FreeType face has a single
 * glyph slot, which each load overwrites, so metrics and bitmaps are used or copied right after
 * loading. Coloured faces have pictures of fixed sizes and take a path of their own, in measuring
 * as in drawing.
 */
#include "render/font_face.h"

#include <freetype/freetype.h>
#include <freetype/ftglyph.h>
#include <freetype/ftoutln.h>
#include <freetype/ftstroke.h>

#include <algorithm>
#include <cmath>

#include "base/files.h"
#include "base/log.h"
#include "render/file_cache.h"

namespace quenza {
namespace {

constexpr std::string_view kCjkFile = "font/fallback.ttc";
constexpr std::string_view kEmojiFile = "font/emoji.ttf";
constexpr char32_t kFirstPictograph = 0x1F000;
constexpr char32_t kLastPictograph = 0x1FAFF;
// FreeType gives scaled lengths in 64ths of a pixel.
constexpr int kUnitsPerPixel = 64;

// Lives as long as the process: faces may be released during its exit.
FT_Library library() {
  static const FT_Library instance = [] {
    FT_Library made = nullptr;
    return FT_Init_FreeType(&made) == 0 ? made : nullptr;
  }();
  return instance;
}

FileCache<FontFace>& cache() {
  static FileCache<FontFace> files;
  return files;
}

int nextFaceId() {
  static int count = 0;
  return ++count;
}

// The parser for the cache. A null result is stored like a face.
std::shared_ptr<FontFace> openFile(const std::string& path) {
  FT_Face face = nullptr;
  if (!VxFileUtils::IsFileExist(path)) {
    logMissing("font {}", path);
  } else if (FT_New_Face(library(), path.c_str(), 0, &face) != 0) {
    logError("The font file {} is malformed", path);
  } else {
    // The FontFace owns the FreeType face from here on and releases it in its destructor.
    return std::make_shared<FontFace>(face);
  }
  return nullptr;
}

// The game's texts are bold, and the CJK face comes in one light weight only.
void makeBold(FT_Face face, int pixelSize) {
  constexpr float kExtraWeight = 0.04f;
  if ((face->style_flags & FT_STYLE_FLAG_BOLD) != 0) return;
  // At 50 pixels this adds 0.04 * 50 * 64 = 128 units, or 2 pixels. The advance in Glyph is
  // measured elsewhere and does not grow with it.
  FT_Outline_Embolden(&face->glyph->outline,
                      std::lround(kExtraWeight * static_cast<float>(pixelSize * kUnitsPerPixel)));
}

// The text face gives the 4 twice the side space of other digits, and numbers with one would fall apart.
Glyph withEvenSpace(Glyph digit, const FT_Glyph_Metrics& metrics, float size) {
  constexpr float kWidestSpace = 0.05f;
  const auto before = static_cast<float>(metrics.horiBearingX) / size;
  const float after = digit.advance - before - static_cast<float>(metrics.width) / size;
  // Only space above the limit is taken away. With an advance of 0.6, 0.12 before and 0.08 after a
  // digit 0.4 wide, the shift is -0.07 and the advance becomes 0.5.
  digit.shift = std::min(kWidestSpace - before, 0.0f);
  digit.advance += digit.shift + std::min(kWidestSpace - after, 0.0f);
  return digit;
}

void widen(FT_Glyph& glyph, int radius) {
  FT_Stroker stroker = nullptr;
  // Without a stroker the glyph simply stays as wide as it was.
  if (FT_Stroker_New(library(), &stroker) != 0) return;
  FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
  // Replaces the glyph by its outer border, and frees the old one.
  FT_Glyph_StrokeBorder(&glyph, stroker, /*inside=*/false, /*destroy=*/true);
  FT_Stroker_Done(stroker);
}

// Steps by the pitch, since rows may be padded beyond their visible width.
const unsigned char* rowOf(const FT_Bitmap& bitmap, int y) { return bitmap.buffer + std::ptrdiff_t{y} * bitmap.pitch; }

Image coverageOf(const FT_Bitmap& bitmap) {
  Image image(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
  for (int y = 0; y < image.height(); ++y) {
    for (int x = 0; x < image.width(); ++x) image.at(x, y) = VxColorB{}.withAlpha(rowOf(bitmap, y)[x]);
  }
  return image;
}

// The mean of the premultiplied BGRA pixels in [x0, x1) by [y0, y1), as a straight colour.
VxColorB meanColor(const FT_Bitmap& bitmap, int x0, int x1, int y0, int y1) {
  std::array<int, 4> sums{};
  for (int y = y0; y < y1; ++y) {
    // Starts at a multiple of four, so the remainder is the channel.
    for (int byte = x0 * 4; byte < x1 * 4; ++byte) sums[byte % 4] += rowOf(bitmap, y)[byte];
  }
  const auto [blue, green, red, alpha] = sums;
  // Fully transparent areas have no colour to recover, and would divide by zero.
  if (alpha == 0) return {0, 0, 0, 0};
  // Dividing by the summed alpha undoes the premultiplication and weights pixels by their
  // coverage: a sum of 64 with an alpha of 128 gives 127.
  const auto straight = [a = alpha](int sum) { return static_cast<std::uint8_t>(std::min(sum * 255 / a, 255)); };
  return {straight(red), straight(green), straight(blue), static_cast<std::uint8_t>(alpha / ((x1 - x0) * (y1 - y0)))};
}

int scaled(float length, float factor) { return static_cast<int>(std::lround(length * factor)); }

Image resampled(const FT_Bitmap& bitmap, float factor) {
  const auto width = static_cast<int>(bitmap.width);
  const auto height = static_cast<int>(bitmap.rows);
  Image image(scaled(width, factor), scaled(height, factor));
  for (int y = 0; y < image.height(); ++y) {
    const int y0 = y * height / image.height();
    // Each target row averages the source rows it covers: from 10 rows to 4, row 1 takes rows 2 to
    // 4. When enlarging, the range could be empty, so it holds at least one row.
    const int y1 = std::max(y0 + 1, (y + 1) * height / image.height());
    for (int x = 0; x < image.width(); ++x) {
      const int x0 = x * width / image.width();
      image.at(x, y) = meanColor(bitmap, x0, std::max(x0 + 1, (x + 1) * width / image.width()), y0, y1);
    }
  }
  return image;
}

}  // namespace

bool FontFace::initLibrary() { return library() != nullptr; }

std::shared_ptr<FontFace> FontFace::open(std::string_view file) { return cache().get(file, openFile); }

void FontFace::purgeCache() { cache().clear(); }

FontFace::FontFace(FT_FaceRec_* face) : face_(face), id_(nextFaceId()) {
  // Such a face has no size until one is selected, and measuring and scaling both read it.
  if (isColored()) FT_Select_Size(face_, 0);
}

FontFace::~FontFace() { FT_Done_Face(face_); }

bool FontFace::isColored() const { return FT_HAS_COLOR(face_) && FT_HAS_FIXED_SIZES(face_); }

const Glyph& FontFace::glyphFor(char32_t character) {
  // Characters that no face has are kept too, so the search runs once for each. References into an
  // unordered_map survive later insertions, so callers may hold on to the result.
  const auto [entry, added] = glyphs_.try_emplace(character);
  Glyph& glyph = entry->second;
  if (!added) return glyph;

  const bool pictograph = character >= kFirstPictograph && character <= kLastPictograph;
  glyph = ownGlyph(character);
  if (glyph.index == 0 && !pictograph) glyph = fallbackGlyph(cjk_, kCjkFile, character);
  // A pictograph gets here even if this face has it; its own glyph then serves only when the emoji
  // face has none.
  if (glyph.index == 0 || pictograph) glyph = fallbackGlyph(emoji_, kEmojiFile, character);
  return glyph;
}

Glyph FontFace::ownGlyph(char32_t character) {
  const unsigned index = FT_Get_Char_Index(face_, character);
  const bool colored = isColored();
  // The advance comes in 64ths of a pixel for a coloured face and in font units for an outline:
  // 1100 of 2000 units make 0.55.
  const float size = colored ? face_->size->metrics.y_ppem * kUnitsPerPixel : face_->units_per_EM;
  if (size <= 0 || FT_Load_Glyph(face_, index, colored ? FT_LOAD_COLOR : FT_LOAD_NO_SCALE) != 0)
    return {this, index, 0};
  const Glyph glyph{this, index, static_cast<float>(face_->glyph->advance.x) / size};
  const bool digit = character >= U'0' && character <= U'9';
  return digit && !colored ? withEvenSpace(glyph, face_->glyph->metrics, size) : glyph;
}

Glyph FontFace::fallbackGlyph(std::shared_ptr<FontFace>& fallback, std::string_view file, char32_t character) {
  if (!fallback) fallback = open(file);
  // The cache may hand back this very face. Keeping it would make the face own itself, and it
  // would not be freed.
  if (fallback.get() == this) fallback.reset();
  const Glyph found = fallback ? fallback->ownGlyph(character) : Glyph{};
  return found.index != 0 ? found : ownGlyph(character);
}

GlyphPicture FontFace::rasterize(unsigned index, const GlyphRaster& raster) {
  return isColored() ? rasterizeColored(index, raster.pixelSize) : rasterizeOutline(index, raster);
}

GlyphPicture FontFace::rasterizeOutline(unsigned index, const GlyphRaster& raster) {
  if (FT_Set_Pixel_Sizes(face_, 0, raster.pixelSize) != 0) return {};
  if (FT_Load_Glyph(face_, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return {};
  // Has to come before FT_Get_Glyph, which copies the outline out of the slot.
  makeBold(face_, raster.pixelSize);
  FT_Glyph glyph = nullptr;
  if (FT_Get_Glyph(face_->glyph, &glyph) != 0) return {};
  // Six steps are 6 * 64 / 4 = 96 units, or 1.5 pixels.
  if (raster.strokeSteps > 0) widen(glyph, raster.strokeSteps * kUnitsPerPixel / GlyphRaster::kStrokeStepsPerPixel);

  GlyphPicture picture;
  FT_Vector shift{raster.phase * kUnitsPerPixel / GlyphRaster::kPhases, 0};
  // Success replaces the glyph by its bitmap and frees the outline; failure leaves the outline in
  // place. Either way one glyph remains to be released below.
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &shift, /*destroy=*/true) == 0) {
    const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
    picture = {coverageOf(drawn->bitmap), drawn->left, drawn->top};
  }
  FT_Done_Glyph(glyph);
  return picture;
}

GlyphPicture FontFace::rasterizeColored(unsigned index, int pixelSize) {
  if (FT_Load_Glyph(face_, index, FT_LOAD_COLOR) != 0) return {};
  const FT_GlyphSlot slot = face_->glyph;
  const int drawnSize = face_->size->metrics.y_ppem;
  if (slot->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA || drawnSize == 0) return {};
  const float factor = static_cast<float>(pixelSize) / static_cast<float>(drawnSize);
  // The offsets shrink with the picture, so that it keeps its place relative to the pen.
  return {resampled(slot->bitmap, factor), scaled(slot->bitmap_left, factor), scaled(slot->bitmap_top, factor)};
}

}  // namespace quenza
