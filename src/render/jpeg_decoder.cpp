/*
 * Decodes a JPEG in memory with libjpeg, whose errors are turned into an empty result. The library
 * reports a fatal error through a callback that must not return, so fail jumps back to the setjmp
 * in read. The picture is built in a member, which the decoder's destructor frees even after a
 * jump.
 */
#include <cstdio>  // the library's header needs it

#include <jpeglib.h>

#include <algorithm>
#include <csetjmp>

#include "render/decoders.h"

namespace quenza {
namespace {

// A progressive picture has about ten. Each costs time for the whole picture, however few bytes it has.
constexpr int kMostScans = 100;

class JpegDecoder {
 public:
  JpegDecoder() {
    info_.err = jpeg_std_error(&errors_);
    errors_.error_exit = &JpegDecoder::fail;
    // Warnings are dropped, so damage that the library can work around still yields a picture.
    errors_.emit_message = [](j_common_ptr, int) {};
    info_.client_data = this;
  }
  ~JpegDecoder() { jpeg_destroy_decompress(&info_); }
  JpegDecoder(const JpegDecoder&) = delete;
  JpegDecoder& operator=(const JpegDecoder&) = delete;

  std::optional<Image> decode(std::string_view file, int maxSide) {
    if (!read(file, maxSide)) return std::nullopt;
    return std::move(image_);
  }

 private:
  // An error jumps back to here, so nothing on the way may need a destructor.
  bool read(std::string_view file, int maxSide) {
    if (setjmp(failure_) != 0) return false;
    jpeg_create_decompress(&info_);
    // Set after creation, because creating the decompressor clears the struct except for its error
    // handler and client data.
    progress_.progress_monitor = &JpegDecoder::countScans;
    info_.progress = &progress_;
    jpeg_mem_src(&info_, reinterpret_cast<const unsigned char*>(file.data()), file.size());
    jpeg_read_header(&info_, TRUE);
    // Checked between the header and the allocation, so an oversized picture costs no pixel
    // memory.
    if (std::max(info_.image_width, info_.image_height) > static_cast<JDIMENSION>(maxSide)) return false;

    info_.out_color_space = JCS_EXT_RGBA;
    image_ = Image(static_cast<int>(info_.image_width), static_cast<int>(info_.image_height));
    jpeg_start_decompress(&info_);
    while (info_.output_scanline < info_.output_height) {
      // Rows are written straight into the image, which relies on VxColorB being four bytes in r,
      // g, b, a order.
      auto* row = reinterpret_cast<JSAMPROW>(&image_.at(0, static_cast<int>(info_.output_scanline)));
      jpeg_read_scanlines(&info_, &row, 1);
    }
    return true;
  }

  static void fail(j_common_ptr info) { longjmp(static_cast<JpegDecoder*>(info->client_data)->failure_, 1); }
  static void countScans(j_common_ptr info) {
    // The library calls this as it works, so scan 101 stops the decoding midway.
    if (reinterpret_cast<j_decompress_ptr>(info)->input_scan_number > kMostScans) fail(info);
  }

  jpeg_decompress_struct info_{};
  jpeg_error_mgr errors_{};
  jpeg_progress_mgr progress_{};
  jmp_buf failure_{};
  Image image_;
};

}  // namespace

std::optional<Image> decodeJpeg(std::string_view file, int maxSide) { return JpegDecoder().decode(file, maxSide); }

}  // namespace quenza
