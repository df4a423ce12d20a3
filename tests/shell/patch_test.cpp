/*
 * Runs the patcher against a local web service that plays the download site, and looks at what
 * ends up in a temporary home folder. A test offers a list of versions with their files, puts the
 * files on the service, runs one round of patching and then reads the folder and the recorded
 * version. The cases cover resumed downloads, damaged or escaping archives, unpacking that breaks
 * off and the wiping of old downloads. A bad patch must leave existing files whole and remain due
 * for another try.
 */
#include <gmock/gmock.h>
#include <sys/resource.h>

#include <csignal>

#include "base/files.h"
#include "server/web/web_service.h"
#include "shell/boot/game_data.h"
#include "shell/boot/patch_archive.h"
#include "shell/boot/patch_manager.h"
#include "tests/support/temp_folder.h"
#include "tests/support/zip_archive.h"

namespace quenza {
namespace {

class Patching : public testing::Test {
 protected:
  // Publishes the list with versions ascending, as the map sorts them. The entry {501, p.zip}
  // becomes {"Version":501,"File":[{"FileName":"p.zip"}]}. The base address is read at this
  // moment, so a test that alters it must do so before.
  void offer(const std::map<int, std::string>& archives) {
    std::string list;
    for (const auto& [version, name] : archives) {
      list += fmt::format(R"({}{{"Version":{},"File":[{{"FileName":"{}"}}]}})", list.empty() ? "" : ",", version, name);
    }
    // Keys ignore case.
    cdn.putFile("/list",
                fmt::format(R"({{"ProgramName":"q","updateBaseUrl":"{}","UpdateFileList":[{}]}})", base, list));
  }

  // Uses a new manager each time, like a fresh start of the app, so that only the files in home
  // carry over between rounds. Both steps run on a worker, and the state means something only once
  // that has finished.
  PatchState patch() {
    PatchManager manager;
    manager.AddPatch(cdn.url("/list"), home);
    manager.GetPatchInfo();
    waitForWorker();
    if (manager.state() == PatchState::PatchesOffered) manager.PatchIt();
    waitForWorker();
    return manager.state();
  }

  static void waitForWorker() {
    while (VxThread::busyCount() > 0) std::this_thread::yield();
  }

  std::optional<std::string> read(const std::string& name) const { return VxFileUtils::GetFileData(home + name); }

  TempFolder outside;
  // Lies one level inside the temporary folder, so a file that escapes from home lands where
  // read("../x") finds it and is still cleaned up.
  std::string home = outside.path() + "home/";
  server::WebService cdn{0};
  std::string base = cdn.url("/files/");
};

// Makes every entry of this size claim to unpack to 768 MiB.
std::string withHugeEntries(std::string archive, char size) {
  // Two 32-bit little-endian sizes in a row, equal because the entries are stored without
  // compression. For a size of 5 the bytes are 5 0 0 0 5 0 0 0.
  const std::string sizes{size, 0, 0, 0, size, 0, 0, 0};  // packed and unpacked
  // Byte 7 is the top byte of the unpacked size, so 0x30 makes it 0x30000005, just above 768 MiB.
  // The changed bytes no longer match the pattern, which is what ends the loop.
  for (size_t at; (at = archive.find(sizes)) != archive.npos;) archive[at + 7] = 0x30;
  return archive;
}

TEST_F(Patching, InstallsOnlyWhatIsNewerAndRecordsIt) {
  writeInstalledVersion(home, 503);
  // No old.zip is ever put on the service, so fetching version 502 or 503 would make the round
  // fail.
  offer({{502, "old.zip"}, {503, "old.zip"}, {504, "new.zip"}});
  // A name ending in a slash stands for a folder, and the backslash must be taken as a folder
  // separator.
  cdn.putFile("/files/new.zip", zipArchive({{"empty/", ""}, {"Data\\table.dat", "fresh"}}));

  EXPECT_EQ(patch(), PatchState::Patched);
  EXPECT_EQ(read("Data/table.dat"), "fresh");
  EXPECT_TRUE(std::filesystem::is_directory(home + "empty"));
  EXPECT_EQ(read("VersionInfo.ini"), "504");
  EXPECT_EQ(read("new.zip"), std::nullopt);
  EXPECT_EQ(patch(), PatchState::UpToDate);
}

TEST_F(Patching, ResumesACutDownload) {
  const std::string archive = zipArchive({{"a", std::string(3000, 'a')}});
  // The first 1000 bytes lie in home under the archive's own name, as a broken download would
  // leave them.
  writeFileAtomically(home + "p.zip", archive.substr(0, 1000));
  offer({{501, "p.zip"}});
  // Only a resumed transfer gets a whole archive out of this.
  cdn.putFile("/files/p.zip", std::string(1000, '?') + archive.substr(1000));

  EXPECT_EQ(patch(), PatchState::Patched);
  EXPECT_EQ(read("a"), std::string(3000, 'a'));
}

TEST_F(Patching, ABadArchiveChangesNothingHoldsNobodyUpAndIsTriedAgain) {
  const std::string good = zipArchive({{"a", "first"}, {"b", "second"}});
  std::string damaged = good;
  // Changes one byte of the stored content but not the checksum recorded for it.
  damaged[damaged.find("second")] = 'S';
  const struct {
    const char* what;
    std::string name, bytes;
    int status = 200;
  } cases[] = {
      {"wrong checksum", "p.zip", damaged},
      {"cut at the source", "p.zip", good.substr(0, 50)},
      {"entry outside", "p.zip", zipArchive({{"a", "first"}, {"b/../../x", "out"}})},
      {"entry outside by backslash", "p.zip", zipArchive({{"..\\x", "out"}})},
      {"too much in all", "p.zip", withHugeEntries(zipArchive({{"a", "first"}, {"b", "other"}}), 5)},
      {"archive outside", "../x", good},
      {"error status", "p.zip", good, 503},
  };
  cdn.putFile("/files/next.zip", zipArchive({{"next", "whole"}}));
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    // Each case starts with nothing installed.
    std::filesystem::remove_all(home);
    offer({{501, c.name}, {502, "next.zip"}});
    cdn.putFile("/files/p.zip", c.bytes, c.status);
    // The archive named ../x is looked up beside /files, so it has to be available there for the
    // test to show that it is refused and not merely missing.
    cdn.putFile("/x", c.bytes);
    const bool received = c.status == 200;
    EXPECT_EQ(patch(), received ? PatchState::Patched : PatchState::Failed);
    EXPECT_EQ(read("next").has_value(), received);
    EXPECT_EQ(read("a"), std::nullopt);
    EXPECT_EQ(read("../x"), std::nullopt);
    // Version 502 was installed in most cases but must not be recorded, or the failed 501 would no
    // longer count as newer and would never be tried again.
    EXPECT_EQ(read("VersionInfo.ini"), std::nullopt);
  }
  // The list from the last case still stands, so a good p.zip is all that is needed for 501 and
  // 502 both to go in.
  cdn.putFile("/files/p.zip", good);
  EXPECT_EQ(patch(), PatchState::Patched);
  EXPECT_EQ(read("a"), "first");
  EXPECT_EQ(read("VersionInfo.ini"), "502");
}

// Unlike a zip archive, a plain file is the patch itself: it is kept after the download, and a
// later version replaces it.
TEST_F(Patching, AFileThatIsNoArchiveStaysWhereItIs) {
  for (const auto& [version, text] : {std::pair{501, "old"}, std::pair{502, "newer"}}) {
    offer({{version, "Data/notes.txt"}});
    cdn.putFile("/files/Data/notes.txt", text);
    EXPECT_EQ(patch(), PatchState::Patched);
    EXPECT_EQ(read("Data/notes.txt"), text);
    EXPECT_EQ(read("VersionInfo.ini"), std::to_string(version));
  }
}

TEST_F(Patching, ABaseAddressWithoutASchemeTakesTheCdns) {
  // The size of the literal includes its terminating zero, which makes 7 characters, the length of
  // the scheme with both slashes.
  base.erase(0, std::size("http:/"));
  offer({{501, "p.zip"}});
  cdn.putFile("/files/p.zip", zipArchive({{"a", "first"}}));
  EXPECT_EQ(patch(), PatchState::Patched);
}

TEST_F(Patching, UnpackingThatIsCutOffLeavesTheOldFilesWhole) {
  const std::string fresh(100'000, 'n');
  writeFileAtomically(home + "a", "old");
  writeFileAtomically(home + "b", "old");
  writeFileAtomically(home + "p.zip", zipArchive({{"a", "new"}, {"b", fresh}}));
  // A write beyond the limit ends the process, or fails as on a full disk when that signal is ignored.
  const auto unpackWithLittleRoom = [&](void (*onSignal)(int)) {
    // The limit lies between the two entries: the 3 bytes for a fit, the 100,000 for b do not. It
    // applies only to the child process in which EXPECT_EXIT runs this, so the test itself can
    // still write.
    const rlimit limit{50'000, 50'000}, none{};
    setrlimit(RLIMIT_FSIZE, &limit);
    setrlimit(RLIMIT_CORE, &none);
    std::signal(SIGXFSZ, onSignal);
    // The result becomes the exit code, so a failed unpacking ends with false, which is 0.
    _exit(ExtractFile(home + "p.zip", home));
  };
  cdn.stop();  // no threads across the fork

  EXPECT_EXIT(unpackWithLittleRoom(SIG_IGN), testing::ExitedWithCode(false), "");
  // The three are a, b and p.zip; a partly written file would be a fourth.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(home), {}), 3) << "the room is given back";
  EXPECT_EXIT(unpackWithLittleRoom(SIG_DFL), testing::KilledBySignal(SIGXFSZ), "");
  EXPECT_EQ(read("a"), "old");
  EXPECT_TRUE(read("b") == "old");

  // A full run after the killed one must succeed and leave three entries again, so nothing from
  // the interrupted attempt stays behind.
  EXPECT_TRUE(ExtractFile(home + "p.zip", home));
  EXPECT_TRUE(read("b") == fresh);
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(home), {}), 3);
}

TEST_F(Patching, DownloadsAreWipedUnlessNewerThanTheApp) {
  VxFileUtils::SetWritablePath(home);
  writeFileAtomically(outside.path() + "kept/file", "mine");
  // Version 501 is newer than the app and keeps its downloads, while 500 is not and loses them.
  for (const auto& [version, survives] : {std::pair{501, true}, std::pair{500, false}}) {
    writeInstalledVersion(home, version);
    writeFileAtomically(home + "spr/m1/a.vxspr", "patched");
    std::error_code exists;
    // In the second round the link is still there from the first; the error code absorbs that
    // instead of throwing. Wiping must remove the link without following it into the folder
    // outside.
    std::filesystem::create_directory_symlink(outside.path() + "kept", home + "spr/link", exists);
    VersionCheckData();
    EXPECT_EQ(read("spr/m1/a.vxspr").has_value(), survives);
  }
  EXPECT_EQ(read("../kept/file"), "mine");
}

TEST(PatchInfo, ValuesOfTheWrongTypeCountAsMissing) {
  CPatchInfo info("", "");
  EXPECT_FALSE(info.LoadJson("{"));
  // The text is valid JSON, so loading succeeds although each value has the wrong type: a number
  // where a string or list belongs, and a string for the port.
  ASSERT_TRUE(info.LoadJson(R"({"ProgramName":1,"UpdateFileList":7,"host":5,"port":"80"})"));
  EXPECT_EQ(info.GetParamString("host"), std::nullopt);
  EXPECT_EQ(info.GetParamInt("port"), std::nullopt);
  EXPECT_TRUE(info.entries().empty());
}

}  // namespace
}  // namespace quenza
