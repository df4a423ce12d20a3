/*
 * Decodes the first frame of a GIF held in memory through giflib. The library pulls its bytes from
 * a string_view that shrinks as it is read, records are walked up to the first image descriptor,
 * and the rows are then taken in stored order. Pixels left unpainted keep the image's transparent
 * fill. An error in a row drops the whole picture, not just the rest of it.
 */
#include <gif_lib.h>

#include <algorithm>
#include <cstring>
#include <memory>

#include "render/decoders.h"

namespace quenza {
namespace {

using Gif = std::unique_ptr<GifFileType, decltype([](GifFileType* gif) { DGifCloseFile(gif, nullptr); })>;

// UserData is the view that decodeGif hands to DGifOpen, so reading uses up that view. At its end
// the count falls short, which giflib takes as a read error.
int readBytes(GifFileType* gif, GifByteType* to, int count) {
  auto& rest = *static_cast<std::string_view*>(gif->UserData);
  const auto available = std::min(rest.size(), static_cast<std::size_t>(count));
  std::memcpy(to, rest.data(), available);
  rest.remove_prefix(available);
  return static_cast<int>(available);
}

// Reads up to the first frame. Its transparent colour, if it has one, stands in an extension before it.
bool findFrame(GifFileType* gif, int& transparentColor) {
  GifRecordType kind = UNDEFINED_RECORD_TYPE;
  while (DGifGetRecordType(gif, &kind) == GIF_OK && kind == EXTENSION_RECORD_TYPE) {
    int extension = 0;
    GifByteType* block = nullptr;
    if (DGifGetExtension(gif, &extension, &block) != GIF_OK) return false;
    GraphicsControlBlock control{};
    if (block && extension == GRAPHICS_EXT_FUNC_CODE && DGifExtensionToGCB(block[0], block + 1, &control) == GIF_OK) {
      transparentColor = control.TransparentColor;
    }
    // The remaining sub-blocks must be read up to the closing null, or the next record type would
    // come from inside this extension.
    while (block) {
      if (DGifGetExtensionNext(gif, &block) != GIF_OK) return false;
    }
  }
  return kind == IMAGE_DESC_RECORD_TYPE && DGifGetImageDesc(gif) == GIF_OK;
}

struct Pass {
  int firstRow;
  int step;
};
// Interlaced rows are stored in four passes: for a height of 10 they come as 0, 8, then 4, then 2,
// 6, then 1, 3, 5, 7, 9.
constexpr Pass kInterlaced[] = {{0, 8}, {4, 8}, {2, 4}, {1, 2}};
constexpr Pass kPlain[] = {{0, 1}};

}  // namespace

std::optional<Image> decodeGif(std::string_view file, int maxSide) {
  const Gif gif(DGifOpen(&file, &readBytes, nullptr));
  int transparentColor = NO_TRANSPARENT_COLOR;
  if (!gif || !findFrame(gif.get(), transparentColor)) return std::nullopt;

  const GifImageDesc& frame = gif->Image;
  const ColorMapObject* palette = frame.ColorMap ? frame.ColorMap : gif->SColorMap;
  if (!palette || std::min(frame.Width, frame.Height) < 1 || std::max(frame.Width, frame.Height) > maxSide) {
    return std::nullopt;
  }
  Image image(frame.Width, frame.Height);
  std::vector<GifPixelType> row(frame.Width);
  for (const Pass pass : frame.Interlace ? std::span<const Pass>(kInterlaced) : kPlain) {
    for (int y = pass.firstRow; y < frame.Height; y += pass.step) {
      if (DGifGetLine(gif.get(), row.data(), frame.Width) != GIF_OK) return std::nullopt;
      for (int x = 0; x < frame.Width; ++x) {
        // An index past the palette's end is left transparent, as its colour would lie outside the
        // array.
        if (row[x] == transparentColor || row[x] >= palette->ColorCount) continue;
        const GifColorType color = palette->Colors[row[x]];
        image.at(x, y) = {color.Red, color.Green, color.Blue, 255};
      }
    }
  }
  return image;
}

}  // namespace quenza
