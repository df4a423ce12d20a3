/*
 * Draws SVG documents into premultiplied pixels and enlarges, measures or encodes such pixels.
 * Colour stays premultiplied throughout and is divided by alpha only on the way into a PNG. A
 * bitmap turned into a data address can be embedded in another SVG and drawn again by renderSvg().
 * Failures of librsvg and libpng are thrown as std::runtime_error.
 */
#include "bitmap.h"

#include <librsvg/rsvg.h>
#include <png.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <stdexcept>

namespace quenza::bake {
namespace {

// A unique_ptr doesn't call its deleter on null, so a result can be wrapped before it is checked.
template <typename T, typename Release>
std::unique_ptr<T, Release> own(T* object, Release release) {
  return {object, release};
}

// Takes over the error. Its text is copied into the exception before `owned` frees it.
[[noreturn]] void throwSvgError(GError* error) {
  const auto owned = own(error, g_error_free);
  throw std::runtime_error(std::string("bad SVG: ") + (error ? error->message : "cannot be drawn"));
}

std::vector<uint8_t> toStraightRgba(const Bitmap& bitmap) {
  std::vector<uint8_t> rgba(bitmap.pixels.size() * 4);
  uint8_t* out = rgba.data();
  for (const uint32_t pixel : bitmap.pixels) {
    // Transparent pixels keep the zeros of the new vector, which also avoids dividing by 0.
    // Otherwise the division rounds to nearest: value 64 at alpha 128 gives (16320 + 64) / 128 =
    // 128.
    if (const uint32_t alpha = pixel >> 24; alpha != 0) {
      for (int channel = 0; channel < 3; ++channel) {
        const uint32_t value = (pixel >> (16 - 8 * channel)) & 0xff;
        out[channel] = static_cast<uint8_t>(alpha == 255 ? value : std::min(255u, (value * 255 + alpha / 2) / alpha));
      }
      out[3] = static_cast<uint8_t>(alpha);
    }
    out += 4;
  }
  return rgba;
}

// The weights of four pixels in a row, for a point `t` of the way from the second to the third.
std::array<float, 4> cubicWeights(float t) {
  // The weights add up to 1. At t = 0 they are 0, 1, 0, 0, which is the second pixel itself; at t
  // = 0.5 they are -0.0625, 0.5625, 0.5625, -0.0625.
  const float u = 1 - t;
  return {-0.5f * t * u * u, 1 + t * t * (1.5f * t - 2.5f), 1 + u * u * (1.5f * u - 2.5f), -0.5f * u * t * t};
}

// One channel between pixels. It is drawn towards the nearer of the extremes around it, which steepens an edge
// without giving it a halo.
float sharpSample(const Bitmap& bitmap, float x, float y, int shift) {
  constexpr float kSteepness = 1.9f;
  // Rounds down, not towards zero, as x can be slightly negative: -0.25 has to give -1 and a
  // weight position of 0.75.
  const int left = static_cast<int>(std::floor(x));
  const int top = static_cast<int>(std::floor(y));
  const auto across = cubicWeights(x - static_cast<float>(left));
  const auto down = cubicWeights(y - static_cast<float>(top));
  float smooth = 0, low = 255, high = 0;
  for (int row = 0; row < 4; ++row) {
    for (int column = 0; column < 4; ++column) {
      const uint32_t pixel = bitmap.at(std::clamp(left + column - 1, 0, bitmap.width - 1),
                                       std::clamp(top + row - 1, 0, bitmap.height - 1));
      const auto value = static_cast<float>((pixel >> shift) & 0xff);
      smooth += value * across[column] * down[row];
      low = std::min(low, value);
      high = std::max(high, value);
    }
  }
  // A factor above 1 pushes the value away from the middle of the range. Between 0 and 255, a
  // smooth 191 becomes about 248, and 230 would become 322 and is cut to 255. A flat area stays as
  // it is.
  return std::clamp(std::lerp((low + high) / 2, smooth, kSteepness), low, high);
}

}  // namespace

Bitmap enlargeSharply(const Bitmap& bitmap, int zoom) {
  Bitmap large(bitmap.width * zoom, bitmap.height * zoom);
  // Maps pixel centres to pixel centres. At zoom 2, pixels 0 and 1 fall at -0.25 and 0.25, evenly
  // around source pixel 0.
  const auto source = [&](int pixel) { return (static_cast<float>(pixel) + 0.5f) / static_cast<float>(zoom) - 0.5f; };
  for (int y = 0; y < large.height; ++y) {
    for (int x = 0; x < large.width; ++x) {
      const auto channel = [&](int shift) {
        return static_cast<uint32_t>(std::lround(sharpSample(bitmap, source(x), source(y), shift)));
      };
      const uint32_t alpha = channel(24);
      large.at(x, y) = alpha << 24;
      // Channels are sharpened separately, so a colour could end up above its alpha, which
      // premultiplied pixels do not allow.
      for (int shift = 0; alpha != 0 && shift < 24; shift += 8)
        large.at(x, y) |= std::min(channel(shift), alpha) << shift;
    }
  }
  return large;
}

Bitmap renderSvg(std::string_view document, int width, int height) {
  GError* error = nullptr;
  const auto* bytes = reinterpret_cast<const guint8*>(document.data());
  const auto svg = own(rsvg_handle_new_from_data(bytes, document.size(), &error), g_object_unref);
  if (!svg) throwSvgError(error);

  Bitmap bitmap(width, height);
  auto* target = reinterpret_cast<unsigned char*>(bitmap.pixels.data());
  // Cairo draws straight into the bitmap's own memory, which starts out transparent. The bitmap is
  // declared first so that it outlives the surface.
  const auto surface = own(cairo_image_surface_create_for_data(target, CAIRO_FORMAT_ARGB32, width, height, width * 4),
                           cairo_surface_destroy);
  const auto context = own(cairo_create(surface.get()), cairo_destroy);
  const RsvgRectangle viewport{0, 0, static_cast<double>(width), static_cast<double>(height)};
  if (!rsvg_handle_render_document(svg.get(), context.get(), &viewport, &error)) throwSvgError(error);
  // Completes pending drawing and ends cairo's use of the pixels before the bitmap is handed out.
  cairo_surface_finish(surface.get());
  return bitmap;
}

std::array<int, 4> visibleBox(const Bitmap& bitmap) {
  constexpr uint32_t kFaintestAlpha = 40;
  int left = bitmap.width, top = bitmap.height, right = 0, bottom = 0;
  for (int y = 0; y < bitmap.height; ++y) {
    for (int x = 0; x < bitmap.width; ++x) {
      if (bitmap.at(x, y) >> 24 < kFaintestAlpha) continue;
      // Right and bottom are exclusive: a single visible pixel at (3, 5) gives 3, 5, 4, 6. Rows
      // come in rising order, so bottom needs no maximum.
      left = std::min(left, x), right = std::max(right, x + 1);
      top = std::min(top, y), bottom = y + 1;
    }
  }
  return right > 0 ? std::array{left, top, right, bottom} : std::array<int, 4>{};
}

std::string encodePng(const Bitmap& bitmap) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(bitmap.width);
  image.height = static_cast<png_uint_32>(bitmap.height);
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;

  // An upper bound for the buffer. The write replaces it with the true length, to which the string
  // is then cut.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string png(size, '\0');
  if (!png_image_write_to_memory(&image, png.data(), &size, 0, toStraightRgba(bitmap).data(), 0, nullptr)) {
    throw std::runtime_error(std::string("cannot encode a PNG: ") + image.message);
  }
  png.resize(size);
  return png;
}

std::string toDataUri(const Bitmap& bitmap) {
  const std::string png = encodePng(bitmap);
  const auto base64 = own(g_base64_encode(reinterpret_cast<const guchar*>(png.data()), png.size()), g_free);
  return std::string("data:image/png;base64,") + base64.get();
}

}  // namespace quenza::bake
