// One font file, shared by every text that uses it: which glyphs it has, how wide they are, and their pictures.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "render/image.h"

struct FT_FaceRec_;

namespace quenza {

class FontFace;

struct Glyph {
  FontFace* face = nullptr;
  unsigned index = 0;  // 0 is the face's mark for a character that it lacks
  float advance = 0;   // in sizes
  float shift = 0;     // of the picture from the pen, in sizes
};

// How a glyph is turned into pixels.
struct GlyphRaster {
  // A glyph can start at this many places within a pixel, which keeps small text evenly spaced.
  static constexpr int kPhases = 4;
  static constexpr int kStrokeStepsPerPixel = 4;

  int pixelSize = 0;
  int phase = 0;
  int strokeSteps = 0;  // by which the shape is widened on every side

  auto operator<=>(const GlyphRaster&) const = default;
};

// White with coverage as alpha, unless the face is coloured. The offset leads from the pen to the top left, y up.
struct GlyphPicture {
  Image image;
  int left = 0;
  int top = 0;
};

class FontFace {
 public:
  static bool initLibrary();
  // Null, with a log line, when the file is missing or malformed.
  static std::shared_ptr<FontFace> open(std::string_view file);
  static void purgeCache();

  explicit FontFace(FT_FaceRec_* face);
  FontFace(const FontFace&) = delete;
  FontFace& operator=(const FontFace&) = delete;
  ~FontFace();

  // Unique in the process, unlike the address.
  int id() const { return id_; }
  bool isColored() const;

  // From this face, else from the CJK face, else from the emoji face, which always serves pictographs.
  const Glyph& glyphFor(char32_t character);
  GlyphPicture rasterize(unsigned index, const GlyphRaster& raster);

 private:
  Glyph ownGlyph(char32_t character);
  Glyph fallbackGlyph(std::shared_ptr<FontFace>& fallback, std::string_view file, char32_t character);
  GlyphPicture rasterizeOutline(unsigned index, const GlyphRaster& raster);
  GlyphPicture rasterizeColored(unsigned index, int pixelSize);

  FT_FaceRec_* face_;
  int id_;
  std::unordered_map<char32_t, Glyph> glyphs_;
  std::shared_ptr<FontFace> cjk_;
  std::shared_ptr<FontFace> emoji_;
};

}  // namespace quenza
