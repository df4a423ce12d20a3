/*
 * Tests the lookup of shipped and patched files, using real files in temporary folders, and the
 * check that a path stays inside its folder. The search folders are static state, so both lookup
 * tests set them first.
 */
#include "base/files.h"

#include <gtest/gtest.h>

#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

TEST(Files, APatchedFileWinsOnceTheSearchIsCleared) {
  const TempFolder resources, patches;
  ASSERT_TRUE(writeFileAtomically(resources.path() + "spr/Lobby.vxspr", "shipped"));
  VxFileUtils::SetResourcePath(resources.path());
  VxFileUtils::SetDownloadedCachePath(patches.path());
  EXPECT_EQ(VxFileUtils::GetFileData("SPR/lobby.vxspr"), "shipped");

  ASSERT_TRUE(writeFileAtomically(patches.path() + "spr/Lobby.vxspr", "patched"));
  // The patch was written after the first lookup, so the search is cleared before the patch is
  // expected to win.
  VxFileUtils::ClearSearchPath();
  EXPECT_EQ(VxFileUtils::GetFileData("SPR/lobby.vxspr"), "patched");
  // A name found nowhere comes back unchanged, and a folder has no data.
  EXPECT_EQ(VxFileUtils::FindFileBySearchPath("spr/none"), "spr/none");
  EXPECT_EQ(VxFileUtils::GetFileData("spr"), std::nullopt);
}

TEST(Files, NeighboursAreFoundWhicheverOfThemWasPatched) {
  const TempFolder resources, patches;
  for (const char* name : {"spr/kept", "spr/changed"}) writeFileAtomically(resources.path() + name, "shipped");
  writeFileAtomically(patches.path() + "spr/changed", "patched");
  VxFileUtils::SetResourcePath(resources.path());
  VxFileUtils::SetDownloadedCachePath(patches.path());
  const std::string kept = resources.path() + "spr/kept", changed = patches.path() + "spr/changed";
  EXPECT_EQ(VxFileUtils::findBeside(kept, "changed"), changed);
  EXPECT_EQ(VxFileUtils::findBeside(changed, "kept"), kept);
}

TEST(Files, OnlyPathsThatStayInsideAreConfined) {
  // Two dots within a name, as in "a/b..c", are allowed; as a whole part they are refused with
  // either slash.
  for (const char* path : {"a", "a/b..c", "a\\b/"}) EXPECT_TRUE(isConfinedPath(path)) << path;
  for (const char* path : {"", "/a", "\\a", "../x", "a/../../x", "a\\..\\x"})
    EXPECT_FALSE(isConfinedPath(path)) << path;
}

}  // namespace
}  // namespace quenza
