#include <png.h>

#include <csetjmp>

#include "render/decoders.h"

namespace quenza {
namespace {

// The library hands over what it has read as it goes, and stops unpacking after the last row. Its other ways of reading
// unpack all that a file holds.
class PngDecoder {
 public:
  explicit PngDecoder(int maxSide)
      : png_(png_create_read_struct(PNG_LIBPNG_VER_STRING, nullptr, &PngDecoder::fail, &PngDecoder::ignore)),
        info_(png_create_info_struct(png_)) {
    png_set_user_limits(png_, maxSide, maxSide);
    png_set_keep_unknown_chunks(png_, PNG_HANDLE_CHUNK_NEVER, nullptr, -1);
    png_set_progressive_read_fn(png_, this, &PngDecoder::start, &PngDecoder::addRow, &PngDecoder::finish);
  }
  ~PngDecoder() { png_destroy_read_struct(&png_, &info_, nullptr); }
  PngDecoder(const PngDecoder&) = delete;
  PngDecoder& operator=(const PngDecoder&) = delete;

  std::optional<Image> decode(std::string_view file) {
    if (!read(file) || !finished_) return std::nullopt;
    return std::move(image_);
  }

 private:
  // An error jumps back to here, so nothing on the way may need a destructor.
  bool read(std::string_view file) {
    if (setjmp(png_jmpbuf(png_)) != 0) return false;
    png_process_data(png_, info_, reinterpret_cast<png_bytep>(const_cast<char*>(file.data())), file.size());
    return true;
  }

  static PngDecoder& of(png_structp png) { return *static_cast<PngDecoder*>(png_get_progressive_ptr(png)); }
  static void fail(png_structp png, png_const_charp) { png_longjmp(png, 1); }
  static void ignore(png_structp, png_const_charp) {}

  static void start(png_structp png, png_infop info) {
    png_set_expand(png);
    png_set_strip_16(png);
    png_set_gray_to_rgb(png);
    png_set_add_alpha(png, 255, PNG_FILLER_AFTER);
    png_set_interlace_handling(png);
    png_read_update_info(png, info);
    const auto width = png_get_image_width(png, info);
    if (png_get_rowbytes(png, info) != width * sizeof(VxColorB)) png_error(png, "not RGBA");
    of(png).image_ = Image(static_cast<int>(width), static_cast<int>(png_get_image_height(png, info)));
  }
  static void addRow(png_structp png, png_bytep pixels, png_uint_32 row, int /*pass*/) {
    auto* to = reinterpret_cast<png_bytep>(&of(png).image_.at(0, static_cast<int>(row)));
    png_progressive_combine_row(png, to, pixels);
  }
  static void finish(png_structp png, png_infop) { of(png).finished_ = true; }

  png_structp png_;
  png_infop info_;
  Image image_;
  bool finished_ = false;
};

}  // namespace

std::optional<Image> decodePng(std::string_view file, int maxSide) { return PngDecoder(maxSide).decode(file); }

}  // namespace quenza
