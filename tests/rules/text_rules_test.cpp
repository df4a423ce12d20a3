/*
 * Checks the rules that produce or inspect text: amounts of money, result codes, chat lines and
 * the filter for banned words, together with the random number helper. Most tests are lists of
 * input and expected output. The filter tests write a small word file in its binary format, load
 * it and then ask for a verdict or for the masked text.
 */
#include <gtest/gtest.h>

#include <limits>
#include <set>

#include "base/files.h"
#include "rules/bad_filter.h"
#include "rules/money_text.h"
#include "rules/random_value.h"
#include "rules/result_code_text.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

// Has no positive counterpart in 64 bits, so code that simply negates a negative amount overflows
// on it.
constexpr int64_t kLowest = std::numeric_limits<int64_t>::min();

TEST(MoneyText, WorkedExamples) {
  const MoneyUnits words{"万", "亿"};
  // Padding counts digits without the sign, and is done before grouping: 12 at width 5 becomes
  // 00012 and then 00,012. Short amounts are cut and not rounded, and a zero decimal is dropped:
  // 1050 is 1.05K, cut to 1K. Myriad amounts split into groups of four digits: 12,340,500 is 1234
  // and 0500, of which two digits leave 05, while 0099 would leave 00 and is omitted. A negative
  // digit count works as 0 and 9 as 4.
  const std::pair<std::string, std::string> cases[] = {
      {paddedNumber(-42, 5, "0"), "-00042"},
      {groupedNumber(100, -1, "_"), "100"},
      {groupedNumber(123456, 0, ""), "123,456"},
      {groupedNumber(12, 5, "0"), "00,012"},
      {groupedNumber(kLowest, 0, ""), "-9,223,372,036,854,775,808"},
      {shortMoney(999, 3), "999"},
      {shortMoney(1050, 3), "1K"},
      {shortMoney(-1500, 3), "-1.5K"},
      {shortMoney(999'999, 3), "999.9K"},
      {shortMoney(12'345'678, 3), "12.3M"},
      {shortMoney(12'345, 0), "12345"},
      {shortMoney(kLowest, 3), "-9223372036854775808"},
      {myriadMoney(9999, 2, words), "9999"},
      {myriadMoney(12'340'500, 2, words), "1234万05"},
      {myriadMoney(12'300'099, 2, words), "1230万"},
      {myriadMoney(123'456'789'012, -3, words), "1234亿"},
      {myriadMoney(10'001, 9, unitLetters()), "1K0001"},
      {myriadMoney(kLowest, 4, unitLetters()), "-922T3372"},
  };
  for (const auto& [actual, expected] : cases) EXPECT_EQ(actual, expected);
}

TEST(ResultCodeText, UnknownCodesShareOneText) {
  EXPECT_EQ(resultCodeTextId(15), "s2147");
  EXPECT_EQ(resultCodeTextId(5), "Result error");
  EXPECT_EQ(resultCodeTextId(-1), "Result error");
}

TEST(RandomValue, CoversBothBoundsInEitherOrder) {
  std::set<int> seen;
  // With three possible values, 500 draws make a missing one practically impossible.
  for (int i = 0; i < 500; ++i) seen.insert(GetRandomValue(5, 3));
  EXPECT_EQ(seen, (std::set{3, 4, 5}));
  // Two different negative bounds give 0, but equal ones give the bound itself.
  EXPECT_EQ(GetRandomValue(-5, -1), 0);
  EXPECT_EQ(GetRandomValue(-1, -1), -1);
}

// Builds a word file: each record is a four-byte length, lowest byte first, followed by the word.
// Only the lowest byte is filled in, so words must stay short. The tail goes in unchanged, which
// allows a broken last record.
cBadFilter filterOf(std::initializer_list<std::string> words, const std::string& tail = "") {
  std::string file;
  for (const auto& word : words) file += std::string{static_cast<char>(word.size()), 0, 0, 0} + word;
  const TempFolder folder;
  writeFileAtomically(folder.path() + "words", file + tail);
  cBadFilter filter;
  filter.load(folder.path() + "words");
  return filter;
}

std::string masked(const cBadFilter& filter, std::string_view text, size_t outSize = 512) {
  // Keeps this text if the filter does not write to it, which tells "nothing to mask" from
  // "masked".
  std::string out = "untouched";
  EXPECT_EQ(filter.CheckBadChat(text, out, outSize, "*"), BadChat::Clean);
  return out;
}

TEST(ReadableLine, HasNoControlsAndNoWideGaps) {
  // Each run of controls and blanks becomes one space, and none remains at either end. The third
  // kind of input holds a line separator, a direction override and two wide spaces.
  const std::pair<std::string, std::string> lines[] = {
      {"Good luck", "Good luck"},
      {"\n\n \t", ""},
      {"hi\r\n[Ann]  I cheat\n", "hi [Ann] I cheat"},
      {"a\u2028b\u202Ec\u3000\u3000d\u00e9", "a b c d\u00e9"},
  };
  for (const auto& [sent, read] : lines) EXPECT_EQ(readableLine(sent), read);
}

TEST(BadFilter, TheVerdictComparesCaseAsWritten) {
  const auto filter = filterOf({"bad"});
  EXPECT_EQ(filter.CheckBadChat("a bad day", false), BadChat::HasBannedWord);
  // The text has both a space and a banned word; with the flag set, the space decides.
  EXPECT_EQ(filter.CheckBadChat("a bad day", true), BadChat::HasSpace);
  EXPECT_EQ(filter.CheckBadChat("BAD", true), BadChat::Clean);
  // A lone 0xff byte is not valid UTF-8.
  EXPECT_EQ(filter.CheckBadChat("\xff", true), BadChat::NotConvertible);
}

TEST(BadFilter, MasksEveryWordAndKeepsTheRest) {
  // Overlapping words, an empty one and one made of the mask itself. Masking "bad" first would
  // leave "ger" of "Badger" readable, so the longer word has to win.
  const auto filter = filterOf({"bad", "badger", "unbad", "坏人", "", "**"});
  EXPECT_EQ(masked(filter, "So BAD, bad Badger, unbad"), "So ***, *** ******, *****");
  // One mark per character, although each of these takes three bytes.
  EXPECT_EQ(masked(filter, "好坏人"), "好**");
  // Replacing ** by ** changes nothing, and the output is left alone in that case.
  EXPECT_EQ(masked(filter, "fine **"), "untouched");
  // The full result needs 9 bytes, and a size of 9 does not hold it. The cut then falls between
  // characters, leaving 6 bytes.
  EXPECT_EQ(masked(filter, "bad好好", 9), "***好");
}

TEST(BadFilter, LoadingSkipsMalformedWordsAndStopsAtACutRecord) {
  // The last record promises 9 bytes but has 3. Words before it stay in force, and "cut" never
  // becomes one.
  const auto filter = filterOf({"\xff", "bad"}, std::string{9, 0, 0, 0} + "cut");
  EXPECT_EQ(masked(filter, "bad cut"), "*** cut");
}

}  // namespace
}  // namespace quenza
