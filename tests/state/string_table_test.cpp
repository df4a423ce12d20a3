/*
 * Checks the binary text table from reading its records to looking up words, fonts and colours by
 * id. Helpers build the records byte by byte, and the fixture writes them to a file and loads it
 * into the shared table. Lookups then go through the table or the short helpers around it.
 */
#include <gmock/gmock.h>

#include "base/files.h"
#include "state/util.h"
#include "tests/support/log_capture.h"
#include "tests/support/state_fixture.h"
#include "ui/font.h"

namespace quenza {
namespace {

using namespace std::string_literals;

// A field is a four-byte length, lowest byte first, and its bytes. Only the lowest byte is filled,
// so a text may have at most 255 bytes.
std::string field(const std::string& text) { return std::string{static_cast<char>(text.size()), 0, 0, 0} + text; }

std::string record(const std::string& id, const std::string& text, const std::string& color = "") {
  // The suffix s keeps the zero bytes of the font size, which is hexadecimal 14, or 20. R and B
  // align right and bottom.
  return field(id) + field(text) + field("msyh.ttf") + "\x14\0\0\0"s + field("R") + field("B") + field(color) +
         field("") + field("");
}

class StringTable : public StateFixture {
 protected:
  bool load(const std::string& bytes) {
    writeFileAtomically(home.path() + "table", bytes);
    return table.load(home.path() + "table");
  }

  cStringTable& table = *cStringTable::sharedClass();
};

TEST_F(StringTable, ReadsRecordsAndKeepsTheFirstOfAnId) {
  ASSERT_TRUE(load(record("s1", "One\0hidden"s, "10,20") + record("s1", "Again") + record("s2", "%d of %s")));
  // The text ends at its first zero byte, and the second "s1" is ignored.
  EXPECT_EQ(tr("s1"), "One");
  EXPECT_EQ(trf("s2", 3, "us"), "3 of us");
  EXPECT_EQ(table.getTableData("s1")->font, "font/msyh.ttf");
  // Parts missing from a colour are 0 and alpha is full; no colour at all means white.
  EXPECT_EQ(table.getFontColor("s1"), (VxColorB{10, 20, 0, 255}));
  EXPECT_EQ(table.getFontColor("s2"), (VxColorB{255, 255, 255, 255}));

  const CCVxFont* font = table.getFont("s1", Size{100, 40});
  ASSERT_TRUE(font);
  EXPECT_EQ(font->getText(), "One");
  EXPECT_EQ(font->getFontSize(), 20);
  EXPECT_EQ(font->getTextAlignment(), CCVxFont::TextAlignment::Right);
  EXPECT_EQ(font->getVerticalAlignment(), CCVxFont::VertAlignment::Bottom);
}

TEST_F(StringTable, AVariantHasTheWordsOfItsIdInAStyleOfItsOwn) {
  // The variant stands before its base, so its empty text cannot be filled in from records already
  // read.
  ASSERT_TRUE(load(record("s1@red", "", "255") + record("s1", "One", "0,0,255") + record("s1@short", "1")));
  EXPECT_EQ(tr("s1@red"), "One");
  EXPECT_EQ(trColor("s1@red"), (VxColorB{255, 0, 0, 255}));
  EXPECT_EQ(tr("s1@short"), "1");
  EXPECT_EQ(table.getTableData("s1@absent"), table.getTableData("s1"));
}

TEST_F(StringTable, StopsAtADamagedRecord) {
  const LogCapture quiet;
  const std::string second = record("s2", "Two");
  // Cuts the second record at each possible length. Loading still succeeds and keeps what came
  // before the damage.
  for (size_t kept = 0; kept < second.size(); ++kept) {
    ASSERT_TRUE(load(record("s1", "One") + second.substr(0, kept)));
    EXPECT_TRUE(table.getTableData("s1"));
    EXPECT_FALSE(table.getTableData("s2")) << kept;
  }
  // A length far beyond the file must end the reading, not be followed.
  ASSERT_TRUE(load("\xff\xff\xff\xff"s + second));
  EXPECT_FALSE(table.getTableData("s2"));

  EXPECT_FALSE(table.load("Data/none"));
  // A failed load also discards the earlier texts.
  EXPECT_EQ(table.getText("s1"), "Not initialized!");
}

TEST_F(StringTable, LogsUnknownIdsButNotReadyTexts) {
  const LogCapture log;
  EXPECT_EQ(table.getText("Level 5"), "Level 5");
  EXPECT_THAT(log.lines, testing::IsEmpty());
  EXPECT_EQ(table.getText("s99999"), "s99999");
  EXPECT_EQ(tr("s99999"), "s99999");
  EXPECT_EQ(tr("no_such_name"), "no_such_name");
  // Two lookups of the unknown number and one of the unknown name make three lines.
  EXPECT_EQ(log.lines.size(), 3u);
}

TEST_F(StringTable, EveryResultCodeHasAText) {
  for (int code = 0; code <= 1000; ++code) {
    const std::string id = cUtil::GetStringForResultCode(code);
    // Codes without a text of their own share the general error; the others must name an id that
    // the table holds.
    EXPECT_TRUE(id == "Result error" || table.getTableData(id)) << code;
  }
}

}  // namespace
}  // namespace quenza
