/*
 * Decodes PNG, JPEG and GIF pictures from memory and looks at single pixels of the result. The
 * same call enforces a greatest side and turns broken input into an empty result with one log line
 * that carries the caller's name for the picture. The broken inputs range from no bytes at all to
 * files that are well formed but unreasonable.
 */
#include "render/image.h"

#include <gmock/gmock.h>

#include "base/files.h"
#include "tests/support/log_capture.h"
#include "tests/support/pictures.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

using namespace std::string_literals;

std::string redPng(int side) {
  const TempFolder folder;
  Image(side, side, {255, 0, 0}).savePng(folder.path() + "red.png");
  // The bytes are read into the result before the temporary folder is destroyed.
  return VxFileUtils::GetFileData(folder.path() + "red.png").value();
}

TEST(Image, DecodesEachFormatUpToTheGreatestSide) {
  const std::pair<std::string, int> pictures[] = {{redPng(20), 20}, {kRedJpeg, 20}, {kRedGif, 1}};
  for (const auto& [bytes, side] : pictures) {
    const auto image = Image::decode(bytes, "photo", side);
    ASSERT_TRUE(image) << bytes.substr(0, 4);
    EXPECT_EQ(image->width(), side);
    // The thresholds leave room for JPEG, which does not keep colours exactly.
    EXPECT_GT(image->at(side - 1, side - 1).r, 250);
    EXPECT_LT(image->at(side - 1, side - 1).g, 5);
    EXPECT_EQ(image->at(side - 1, side - 1).a, 255);
    // The limit is inclusive: a side of 20 passes at 20 and is refused at 19.
    EXPECT_FALSE(Image::decode(bytes, "photo", side - 1));
  }
}

TEST(Image, AGifIsItsFirstFrame) {
  // One wide and four high, on a screen of 1 x 1. Rows come in the order 0, 2, 1, 3, and the third colour is
  // transparent.
  const std::string palette = "\xff\0\0\0\xff\0\0\0\0\0\0\0"s;
  // The s suffix keeps the zero bytes, at which a plain literal would end. The frame is larger
  // than the screen and decides the size, and what follows it is ignored.
  const std::string gif = "GIF89a\1\0\1\0\x81\0\0"s + palette + "!\xf9\4\1\0\0\2\0"s +
                          ",\0\0\0\0\1\0\4\0\x40\2\4\x04\x45\x30\x05\0,another"s;
  const auto image = Image::decode(gif, "photo");
  ASSERT_TRUE(image);
  EXPECT_EQ(image->height(), 4);
  EXPECT_EQ(image->at(0, 0), (VxColorB{255, 0, 0}));
  // The pixels are stored as red, transparent, red, green; undoing the row order puts the second
  // red in row 1 and the transparent one in row 2.
  EXPECT_EQ(image->at(0, 1), (VxColorB{255, 0, 0}));
  EXPECT_EQ(image->at(0, 2).a, 0);
  EXPECT_EQ(image->at(0, 3), (VxColorB{0, 255, 0}));
}

TEST(Image, BrokenPicturesFailWithOneLine) {
  const std::string scan = kRedJpeg.substr(kJpegLastScanAt, kRedJpeg.size() - 2 - kJpegLastScanAt);
  std::string manyScans = kRedJpeg;
  // Repeats the last scan 1,000 times before the two closing bytes. Each scan is valid, but
  // decoding them all would take far too long for one picture.
  for (int i = 0; i < 1'000; ++i) manyScans.insert(kJpegLastScanAt, scan);

  const std::string pictures[] = {
      "",
      "\xFF\xD8\xFF",
      redPng(20).substr(0, 50),
      manyScans,
      "GIF89a\xff\xff\xff\xff\0\0\0;"s,
      "GIF89a\1\0\1\0\0\0\0;"s,
      // No rows, though the screen and the frame claim some.
      "GIF89a(\0\x1e\0\x80\0\0\0\0\0\xff-\xff!\xf9\4\0\0\0\0\0,\0\0\0\0(\0\x1e\0\0\2\2\1\xb7\1\0;"s,
  };
  for (const std::string& bytes : pictures) {
    // A fresh capture for each picture, so one line is required of each and not of all together.
    const LogCapture log;
    EXPECT_FALSE(Image::decode(bytes, "photo"));
    EXPECT_THAT(log.lines, testing::ElementsAre(testing::HasSubstr("photo")));
  }
}

}  // namespace
}  // namespace quenza
