/*
 * Runs the built program as a child process and judges it by its exit status, its printed output
 * and the pictures it saves. Each test goes through run, which puts the script in a temporary
 * folder, starts the program there through the shell and loads the captured output for the checks
 * that follow. Because output is replaced on each call, it has to be examined before the next run.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sys/wait.h>

#include "base/files.h"
#include "render/image.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

using testing::HasSubstr;

class Program : public testing::Test {
 protected:
  // Runs the program in the temporary folder with the script on its standard input, and returns its exit status.
  int run(const std::string& flags, const std::string& script = "") {
    // The folder path has to end in a slash: file names are simply appended to it here, while the
    // shell reaches the same files by relative name after cd.
    writeFileAtomically(folder.path() + "steps", script);
    // Both output streams go into one file, so messages and errors can be searched together.
    // Relative paths in a script or in the flags start from the temporary folder.
    const int status =
        std::system(fmt::format("cd '{}' && XDG_DATA_HOME=data '{}quenza' --headless {} <steps >output 2>&1",
                                folder.path(), installedIn, flags)
                        .c_str());
    output = VxFileUtils::GetFileData(folder.path() + "output").value_or("");
    // A program ended by a signal has no exit status and gives -1, which fails the checks for 0
    // and 1 as well as the one for more than 0.
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
  }

  TempFolder folder;
  std::string installedIn = programFolder();
  std::string output;
};

TEST_F(Program, RunsAScriptAndLeavesAScreenshot) {
  ASSERT_EQ(run("--size 400x240 --seed 5 --script -", "sleep 100\ntouch 5 5\ndump\nshot a b.png\n"), 0) << output;
  EXPECT_THAT(output, HasSubstr("scene "));
  EXPECT_THAT(output, testing::Not(HasSubstr("info: ")));
  EXPECT_EQ(Image::load(folder.path() + "a b.png").value_or(Image()).width(), 400);
}

TEST_F(Program, TheDemoPlaysAFirstGame) {
  const std::string demo = VxFileUtils::GetFileData(programFolder() + "../host/demo.script").value_or("");
  ASSERT_EQ(run("--script -", demo), 0) << output;
  EXPECT_THAT(output, HasSubstr("The first roll\n"));
  EXPECT_EQ(Image::load(folder.path() + "build/demo/6_later.png").value_or(Image()).width(), 800);
}

TEST_F(Program, HeadlessItHasTheSizeOfTheWorldAndTalksWhenAsked) {
  ASSERT_EQ(run("--verbose --script -", "tap <btn>brisel1\nwait Loading_touch\nshot a.png\n"), 0) << output;
  EXPECT_THAT(output, HasSubstr("info: "));
  EXPECT_EQ(Image::load(folder.path() + "a.png").value_or(Image()).width(), 800);
}

TEST_F(Program, AFailedStepEndsItWithTheLineNumber) {
  EXPECT_EQ(run("--script -", "sleep 20\nshot steps/below-a-file.png\n"), 1);
  EXPECT_THAT(output, HasSubstr("line 2: cannot write"));
}

TEST_F(Program, WithoutItsAssetsItNamesWhatIsMissing) {
  // From here run starts the copy made below, which has the program and its library beside it but
  // no assets. The download address is a local port where normally nothing listens.
  installedIn = folder.path();
  std::filesystem::copy(programFolder() + "quenza", installedIn);
  std::filesystem::create_symlink(programFolder() + "libquenza.so", installedIn + "libquenza.so");
  EXPECT_EQ(run("--cdn http://127.0.0.1:1 --script -"), 1);
  EXPECT_THAT(output, HasSubstr("assets/Data/"));
}

TEST_F(Program, RefusesBadFlags) {
  // Each pair holds the flags and a piece of the complaint they must cause.
  const std::vector<std::pair<std::string, std::string>> cases{{"--fly", "--fly"},
                                                               {"--size 800", "--size"},
                                                               {"--seed many", "--seed"},
                                                               {"--script absent", "cannot read the script"},
                                                               {"--home " + programFolder(), "apart from the assets"}};
  for (const auto& [flags, complaint] : cases) {
    EXPECT_GT(run(flags), 0) << flags;
    EXPECT_THAT(output, HasSubstr(complaint));
  }
}

}  // namespace
}  // namespace quenza
