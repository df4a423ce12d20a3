/*
 * Tests the text helpers: cutting, replacing and formatting in VxString, formatText, UTF-8
 * counting, encoding conversion and the script tokenizers.
 */
#include "base/text.h"

#include <gmock/gmock.h>

#include "base/tokenizer.h"
#include "base/vx_string.h"
#include "tests/support/log_capture.h"

namespace quenza {
namespace {

using testing::ElementsAre;

TEST(VxString, MidTestsTheCountBeforeTheStart) {
  const VxString text = "abc";
  EXPECT_EQ(text.Mid(1, 100), "bc");
  EXPECT_EQ(text.Mid(3, 1), "");
  EXPECT_EQ(text.Mid(1, -2), "");
  // A start past the end is accepted when the count is zero, but throws with a count of 1. A start
  // equal to the length is still in range.
  EXPECT_EQ(text.Mid(10, 0), "");
  EXPECT_THROW(text.Mid(4, 1), std::out_of_range);
}

TEST(VxString, ReplaceNeverSearchesWhatItInserted) {
  // In "aaa" the first two letters become "b" and the search goes on behind it, which leaves "ba".
  // An empty pattern replaces nothing.
  const struct {
    const char *text, *pattern, *replacement, *result;
    int count;
  } cases[] = {
      {"aaa", "aa", "b", "ba", 1}, {"axbx", "x", "", "ab", 2}, {"a", "a", "aa", "aa", 1}, {"a", "", "b", "a", 0}};
  for (const auto& c : cases) {
    VxString text = c.text;
    EXPECT_EQ(text.Replace(c.pattern, c.replacement), c.count);
    EXPECT_EQ(text, c.result);
  }
}

TEST(VxString, EachFormatCallIsLimitedAndKeepsCharactersWhole) {
  VxString text;
  EXPECT_EQ(text.Format("%s", std::string(600, 'x')).size(), 510u);
  // The limit holds for the added part alone. The last character's three bytes would bring 509 to
  // 512, so it is dropped whole: 510 + 509 = 1019.
  EXPECT_EQ(text.AppendFormat("%s万", std::string(509, 'x')).size(), 1019u);
}

TEST(FormatText, FormatsLikePrintf) {
  EXPECT_EQ(formatText("%s has %02d%%, %.1f %c", VxString("Bao"), 7, 2.5f, 'x'), "Bao has 07%, 2.5 x");
  // The argument's own type counts, not the length in the format, so a 64-bit value prints in full
  // under %d.
  EXPECT_EQ(formatText("%d %lld", int64_t{1} << 40, -1, "spare"), "1099511627776 -1");
  EXPECT_EQ(formatText("%d%% %'d %'d %'d %%'d", 1000, 999, -123'456, int64_t{1'234'567}),
            "1000% 999 -123,456 1,234,567 %'d");
  EXPECT_EQ(formatText("%2$'d to %1$d, %3$s", 1000, 2000, "once"), "2,000 to 1000, once");
}

TEST(FormatText, ShowsAnUnfitFormatAsItStands) {
  for (const char* format : {"%d", "%s %s", "%n", "%999999999s", "%*s", "100%", "%'d"}) {
    LogCapture log;
    EXPECT_EQ(formatText(format, "text"), format);
    EXPECT_EQ(log.lines.size(), 1u) << format;
  }
}

TEST(Utf8, CountsAndCutsWholeCharacters) {
  const std::string text = "aé万🎲";
  EXPECT_EQ(vxUTF8CharNum(text), 4u);
  EXPECT_EQ(utf8Left(text, 3), "aé万");
  // The first two characters take 1 + 2 bytes; the third would reach 6, so it goes entirely.
  EXPECT_EQ(utf8CutBytes(text, 5), "aé");
  EXPECT_EQ(utf8Encode(utf8Decode(text)), text);
  EXPECT_TRUE(utf8Decode("\xE4\xB8") == U"\uFFFD\uFFFD");
}

TEST(VxStringConvert, ConvertsOrRefuses) {
  EXPECT_EQ(VxStringConvert::MbsToUtf8("euc-kr", "\xC7\xD1"), "한");
  EXPECT_EQ(VxStringConvert::MbsToUtf8("euc-kr", "\xC7"), std::nullopt);
  EXPECT_EQ(VxStringConvert::Utf16ToUtf8(*VxStringConvert::Utf8ToUtf16("a🎲")), "a🎲");
}

TEST(Tokenizer, SplitsTrimsAndPads) {
  // Behind "TEXT=" commas and blanks stay as they are, while the size values are split and
  // trimmed.
  EXPECT_THAT(scriptParser("size=( 1,2)\nTEXT= a,b \nend"), ElementsAre("size", "1", "2", "TEXT", " a,b ", "end"));
  EXPECT_THAT(scriptParser("idle,0\nrun", true), ElementsAre("idle", "", "", "", "run"));
  EXPECT_THAT(scriptParserBySEPARATOR("a,, b\n-c", ",\n"), ElementsAre("a", "", "b", "c"));
}

}  // namespace
}  // namespace quenza
