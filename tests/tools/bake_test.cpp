/*
 * Runs the bake program as a process of its own on small Lua sources, and checks what it leaves in
 * a fresh folder. bake() writes the source as assets/main.lua and runs the program there; read()
 * then fetches the output, the stamp, the dependency list or the complaints. Runs within one test
 * share the folder: `errors` starts empty each time, but other files stay from one run to the next
 * unless something replaces them.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "base/files.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

using namespace std::string_literals;
using testing::AllOf;
using testing::HasSubstr;

class BakeTest : public testing::Test {
 protected:
  void write(const std::string& name, const std::string& text) {
    std::filesystem::create_directories(std::filesystem::path(path(name)).parent_path());
    std::ofstream(path(name)) << text;
  }

  // A file that does not exist reads as an empty string.
  std::string read(const std::string& name) {
    std::ifstream file(path(name), std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
  }

  // True if the program exits with 0. `notes` is a further argument before the source. The program
  // starts inside the folder, so its complaints name assets/main.lua by that relative path.
  bool bake(const std::string& source, const std::string& notes = "") {
    write("assets/main.lua", source);
    const std::string command = "cd '" + path("") + "' && '" + programFolder() + "bake' assets out stamp " + notes +
                                " assets/main.lua 2>errors";
    return std::system(command.c_str()) == 0;
  }

  std::string path(const std::string& name) const { return folder.path() + name; }

  TempFolder folder;
};

TEST_F(BakeTest, PacksLittleEndianFields) {
  ASSERT_TRUE(
      bake(R"(bake.write("Data/t", bake.pack("i16 u8*2 s3 x1 str f32 i64", -2, 255, true, "ab", "c", 1.5, 2^40)))"));
  // In order: -2 is fe ff, 255 and true are one byte each, "ab" is filled up to three bytes and x1
  // adds a zero. "c" follows its length in four bytes, 1.5 is 00 00 c0 3f, and 2^40 sets the sixth
  // of eight bytes. The literal is split after \x01 because "ab" would otherwise be read as more
  // hexadecimal digits, and the suffix s keeps the zeros.
  EXPECT_EQ(read("out/Data/t"),
            "\xfe\xff\xff\x01"
            "ab\0\0\x01\0\0\0"
            "c\0\0\xc0\x3f\0\0\0\0\0\x01\0\0"s);
}

TEST_F(BakeTest, TellsTheBuildWhatWasReadAndWrittenAndNothingElse) {
  write("assets/kit/used.lua", "return bake.read('strings/a.tsv') .. bake.list('strings')[1]");
  write("assets/kit/unused.lua", "");
  write("assets/strings/a.tsv", "text ");
  ASSERT_TRUE(bake("bake.write('x', require 'kit.used')"));

  EXPECT_EQ(read("out/x"), "text a.tsv");
  EXPECT_EQ(read("stamp"), "x\n");
  // The listed folder counts as read, beside the file in it, so a file added there can be noticed.
  // unused.lua was never required and is absent.
  EXPECT_EQ(read("stamp.d"), "stamp: " + path("assets/kit/used.lua ") + path("assets/main.lua ") +
                                 path("assets/strings ") + path("assets/strings/a.tsv\n"));
}

TEST_F(BakeTest, AMistakeNamesItsLineAndLeavesNoStamp) {
  // Several cases stand just past a limit: 256 is one more than a u8 holds, and 'abc' is one byte
  // longer than s2.
  const std::pair<const char*, const char*> cases[] = {
      {"local = 1", "expected"},
      {"bake.pack('u8', 256)", "cannot hold"},
      {"bake.pack('s2', 'abc')", "cannot hold"},
      {"bake.pack('i32 i32', 1)", "should be a number"},
      {"bake.pack('i32', 1, 2)", "more values"},
      {"bake.write('../escape', '')", "not inside"},
      {"bake.read('absent')", "cannot read"},
      {"require 'kit.absent'", "kit/absent.lua"},
      {"bake.draw('<svg', 4, 4)", "bad SVG"},
      {"bake.emoji('ab', 1)", "not a single emoji"},
      {"bake.sox('a.wav', {'absent.wav', '$out'})", "sox failed"},
  };
  for (const auto& [source, complaint] : cases) {
    SCOPED_TRACE(source);
    EXPECT_FALSE(bake("\n"s + source));
    EXPECT_THAT(read("errors"), AllOf(HasSubstr("assets/main.lua:2:"), HasSubstr(complaint)));
    EXPECT_FALSE(std::filesystem::exists(path("stamp")));
  }
}

TEST_F(BakeTest, ALayoutsStyleGoesIntoTheStringTableAndAnIdHasOnlyOne) {
  const std::string sources = std::filesystem::path(QZ_SOURCE_DIR) / "assets";
  // The kit and table.lua are the real ones, but the world's texts are an empty table.
  write("assets/world/texts.lua", "return {}");
  write("assets/strings/a.tsv", "ok\tFine\n");
  std::filesystem::copy(sources + "/strings/table.lua", path("assets/strings"));
  std::filesystem::create_directory_symlink(sources + "/kit", path("assets/kit"));
  const auto bakeBeside = [&](const std::string& id) {
    return bake(
               "require 'kit' file('a'):layout('box', function(ui)\nui:text(screen, 'ok', {size = 20})\n"
               "ui:button('<btn>b', screen, {text = '" +
               id + "', style = {color = '#010203'}}) end)") &&
           bake("require 'strings.table'", "stamp.notes");
  };

  ASSERT_TRUE(bakeBeside("ok@button")) << read("errors");
  // \x14 is 20, the size that the layout gives to ok. The button's colour #010203 becomes 1,2,3
  // with full opacity.
  EXPECT_THAT(read("out/Data/ADD_ALL"), AllOf(HasSubstr("msyh.ttf\x14"), HasSubstr("1,2,3,255")));
  // Now the text and the button share the id ok but ask for different styles.
  EXPECT_FALSE(bakeBeside("ok"));
  EXPECT_THAT(read("errors"), AllOf(HasSubstr("two styles"), HasSubstr("main.lua:2"), HasSubstr("main.lua:3")));
  EXPECT_FALSE(bakeBeside("lost@button"));
  EXPECT_THAT(read("errors"), HasSubstr("main.lua:3 (box): there is no text lost@button"));
}

TEST_F(BakeTest, ATextTooSmallToReadIsAMistake) {
  // Creates the assets folder, which the link needs; bake() fills in the source later.
  write("assets/main.lua", "");
  std::filesystem::create_directory_symlink(std::filesystem::path(QZ_SOURCE_DIR) / "assets/kit", path("assets/kit"));
  const auto bakeText = [&](const std::string& size) {
    return bake("require 'kit' file('a'):layout('box', function(ui) ui:text(screen, {size = " + size + "}) end)");
  };
  EXPECT_TRUE(bakeText("12")) << read("errors");
  EXPECT_FALSE(bakeText("11"));
  EXPECT_THAT(read("errors"), AllOf(HasSubstr("too small"), HasSubstr("main.lua:1")));
}

TEST_F(BakeTest, APictureThatReachesBeyondItsSquareIsMadeToFit) {
  write("assets/main.lua", "");
  std::filesystem::create_directory_symlink(std::filesystem::path(QZ_SOURCE_DIR) / "assets/kit", path("assets/kit"));
  // Lua's require returns what package.loaded already holds, so the kit draws these two goods in
  // place of its own.
  ASSERT_TRUE(bake(R"(
    local parts = require "kit.things.parts"
    package.loaded["kit.things.goods"] = {
      wide = {parts.solid(parts.box(-10, 30, 110, 20), "red")}, low = {parts.disc(50, 90, 20, 20, "red")},
    }
    for _, name in ipairs {"wide", "low"} do
      local svg = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 200 200">%s</svg>'
      local picture = bake.draw(svg:format(require "kit.things".markup(name)), 200, 200)
      bake.write(name, table.concat({bake.ink(picture)}, " "))
    end)"))
      << read("errors");
  // The view begins at -50 and has one pixel to a unit, so the square from 0 to 100 covers pixels
  // 50 to 150, with room around it where ink that sticks out would show. `wide` now fills the
  // square exactly from side to side. `low` touches its lower edge at 150 and stays centred on
  // 100.
  EXPECT_EQ(read("out/wide"), "50 75 150 99");
  EXPECT_EQ(read("out/low"), "77 105 123 150");
}

TEST_F(BakeTest, WordsAreDrawnByTheirId) {
  write("assets/strings/a.tsv", "# Prizes\nwon\tYou win %'d of %2$s!\nhost\tHost\n");
  std::filesystem::create_directory_symlink(std::filesystem::path(QZ_SOURCE_DIR) / "assets/kit", path("assets/kit"));
  const auto drawn = [&](const std::string& what) {
    return bake("\nbake.write('drawn', require 'kit.wording'.drawn(" + what + "))\nrequire 'kit'.draw.label(" + what +
                ", {})");
  };
  // %'d groups the thousands and %2$s takes the second argument. 'x2', 'A+' and 12 have no id here
  // and pass as they are, as does whatever is given as `words`.
  const std::pair<const char*, const char*> texts[] = {
      {"{'won', 1234567, 'gold'}", "You win 1,234,567 of gold!"},
      {"'x2'", "x2"},
      {"'A+'", "A+"},
      {"12", "12"},
      {"{words = 'Biscuit'}", "Biscuit"},
      {"'host'", "Host"},
  };
  for (const auto& [what, words] : texts) {
    ASSERT_TRUE(drawn(what)) << read("errors");
    EXPECT_EQ(read("out/drawn"), words);
  }
  // Ties a picture to the text table, so that changed words can have it baked again.
  EXPECT_THAT(read("stamp.d"), HasSubstr("strings/a.tsv"));

  // Plain words without an id, an id that the table lacks, and a text short of its second
  // argument.
  for (const char* what : {"'You win!'", "'s9999'", "{'won', 5}"}) {
    SCOPED_TRACE(what);
    EXPECT_FALSE(drawn(what));
    EXPECT_THAT(read("errors"), HasSubstr("assets/main.lua:2: "));
  }
}

TEST_F(BakeTest, ATextTooLongForItsBoxIsAMistake) {
  write("assets/strings/a.tsv",
        "word\tUnpronounceable\naccents\tÜnprönöunceable\ntwo\tTwo words\nzh\t很长很长很长很长很长很长\n");
  std::filesystem::create_directory_symlink(std::filesystem::path(QZ_SOURCE_DIR) / "assets/kit", path("assets/kit"));
  // Boxes are width and height. A single word is not broken, so 40 by 60 is too narrow for it
  // however high, and accented letters offer no break either. "Two words" breaks at its blank and
  // needs the height of two lines: 20 is enough, 10 is not. The Chinese text has no blanks, yet it
  // may break too.
  const struct {
    const char* id;
    const char* box;
    bool fits;
  } cases[] = {{"word", "80, 16", true}, {"word", "40, 60", false}, {"accents", "40, 60", false},
               {"two", "40, 20", true},  {"two", "40, 10", false},  {"zh", "50, 20", true},
               {"zh", "50, 10", false}};
  for (const auto& [id, box, fits] : cases) {
    const std::string area = "rect(0, 0, "s + box + ")";
    EXPECT_EQ(bake("require 'kit' file('a'):layout('box', function(ui) ui:text(" + area + ", '" + id + "') end)"), fits)
        << id << " in " << box << read("errors");
    if (!fits) EXPECT_THAT(read("errors"), HasSubstr("main.lua:1: "s + id + " is too long for its box"));
  }

  // Lettering drawn into a picture is held to its width in the same way.
  const auto bakeLettering = [&](const std::string& width) {
    return bake("\nrequire 'kit' draw.label('accents', rect(0, 0, " + width + ", 20), {size = 20})");
  };
  EXPECT_TRUE(bakeLettering("80")) << read("errors");
  EXPECT_FALSE(bakeLettering("40"));
  EXPECT_THAT(read("errors"), HasSubstr("main.lua:2: accents is too long for its place"));
}

TEST_F(BakeTest, AnAtlasSpillsOntoFurtherPages) {
  ASSERT_TRUE(bake(R"(
    local big = bake.draw('<svg xmlns="http://www.w3.org/2000/svg"/>', 1500, 1500)
    local pages, places = bake.atlas("spr/a", {big, big})
    bake.write("result", table.concat(pages, " ") .. " " .. places[1][1] .. places[2][1]))"));
  // The two pictures do not fit on one page together. The digits are the pages of the first and
  // the second, counted from 0.
  EXPECT_EQ(read("out/result"), "a.0.png a.1.png 01");
}

TEST_F(BakeTest, ATallAndAWideStripDoNotMakeOneEmptyPage) {
  ASSERT_TRUE(bake(R"(
    local svg = '<svg xmlns="http://www.w3.org/2000/svg"/>'
    local pages = bake.atlas("spr/a", {bake.draw(svg, 8, 1000), bake.draw(svg, 1000, 8), bake.draw(svg, 50, 50)})
    bake.write("result", table.concat(pages, " ")))"));
  // Together the strips would span about 1000 by 1000 pixels, nearly all of them blank. They get a
  // page each, and the small square fits on one of those without a third.
  EXPECT_EQ(read("out/result"), "a.0.png a.1.png");
}

}  // namespace
}  // namespace quenza
