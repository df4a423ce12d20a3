// A portrait's address comes from a stranger, so no picture may crash, freeze or fill the memory.
#include <zlib.h>

#include "base/log.h"
#include "render/image.h"
#include "tests/fuzz/damage.h"
#include "tests/support/pictures.h"

namespace quenza {
namespace {

// Handed to the decoder as its limit and checked again on what comes back.
constexpr int kMaxSide = 1024;

std::string bigEndian(uint32_t value) {
  std::string bytes;
  for (const int shift : {24, 16, 8, 0}) bytes += static_cast<char>(value >> shift);
  return bytes;
}

// The reader drops a damaged chunk, so damage has to come before the checksum.
std::string chunk(std::string kind, const std::string& content) {
  // A PNG checksum covers the kind and the content but not the length, so the two are joined
  // before it is taken.
  kind += content;
  const auto sum = crc32(0, reinterpret_cast<const Bytef*>(kind.data()), static_cast<uInt>(kind.size()));
  return bigEndian(static_cast<uint32_t>(content.size())) + kind + bigEndian(static_cast<uint32_t>(sum));
}

std::string packed(std::string content) {
  // compressBound is the worst case; compress then sets size to what was really written, and the
  // rest is cut off.
  std::string result(compressBound(content.size()), '\0');
  uLongf size = result.size();
  compress(reinterpret_cast<Bytef*>(result.data()), &size, reinterpret_cast<const Bytef*>(content.data()),
           content.size());
  return result.substr(0, size);
}

// Builds a file with valid checksums around odd contents, so that the input gets past the outer
// checks to the code behind them.
std::string png(FuzzedDataProvider& input) {
  // Sides start at 0 and may pass kMaxSide, as the wider range goes to 1100.
  const auto side = [&] { return bigEndian(input.ConsumeIntegralInRange(0, input.ConsumeBool() ? 40 : 1100)); };
  std::string header = side() + side();
  // The escapes are octal: '\10' is 8 and '\20' is 16.
  header += input.PickValueInArray({'\1', '\2', '\4', '\10', '\20', '\3'});  // bits
  header += input.PickValueInArray({'\0', '\2', '\3', '\4', '\6', '\1'});    // kind of colour
  // The two zeros need an explicit length, or the literal would end at the first. The last byte is
  // the interlacing, for which PNG defines 0 and 1 but not 2.
  header += std::string("\0\0", 2) + input.ConsumeIntegralInRange<char>(0, 2);

  std::string file = "\x89PNG\r\n\x1a\n" + chunk("IHDR", header);
  while (input.ConsumeBool() && input.remaining_bytes() > 0) {
    const char* kind = input.PickValueInArray({"PLTE", "tRNS", "zTXt", "iCCP", "gAMA", "sBIT", "bKGD", "IHDR", "fdAT"});
    file += chunk(kind, input.ConsumeRandomLengthString(800));
  }
  // Up to 4 MiB of zeros behind the input's own bytes, which pack into a tiny chunk: a small file
  // that unfolds into a lot.
  std::string rows(size_t{1} << input.ConsumeIntegralInRange(0, 22), '\0');
  const std::string start = input.ConsumeRandomLengthString();
  rows.replace(0, std::min(rows.size(), start.size()), start);
  return file + chunk("IDAT", packed(std::move(rows))) + chunk("IEND", "");
}

std::string jpeg(FuzzedDataProvider& input) {
  // Stops short of the two bytes of the end marker, so copies can be put in front of the last scan
  // and the file still ends properly.
  const std::string scan = kRedJpeg.substr(kJpegLastScanAt, kRedJpeg.size() - 2 - kJpegLastScanAt);
  std::string file = kRedJpeg;
  for (int i = input.ConsumeIntegralInRange(0, 3); i > 0; --i) file.insert(kJpegLastScanAt, scan);
  return file;
}

std::string anyPicture(FuzzedDataProvider& input) {
  switch (input.ConsumeIntegralInRange(0, 3)) {
    case 0: return png(input);
    case 1: return damagedFile(jpeg(input), input);
    case 2: return damagedFile(kRedGif, input);
    default:
      // Just a signature, enough to choose a format, followed by raw input.
      return input.PickValueInArray({"GIF89a", "\xFF\xD8\xFF", "\x89PNG\r\n\x1a\n"}) +
             input.ConsumeRemainingBytesAsString();
  }
}

void fuzz(FuzzedDataProvider input) {
  const auto image = Image::decode(anyPicture(input), "portrait", kMaxSide);
  // Refusing a picture is a fine result; only one that is returned with a side over the limit
  // counts as a failure.
  if (image && std::max(image->width(), image->height()) > kMaxSide) std::abort();
}

}  // namespace
}  // namespace quenza

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  quenza::setLogSink([](quenza::LogLevel, std::string_view) {});
  quenza::fuzz({data, size});
  return 0;
}
