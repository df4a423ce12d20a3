/*
 * Writes settings through one store and reads them back through another on the same path, then
 * opens a damaged file and flushes to an impossible path.
 */
#include "engine/key_value_store.h"

#include <gtest/gtest.h>

#include "base/files.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

TEST(KeyValueStore, KeepsFlushedValuesForTheNextRun) {
  const TempFolder home;
  KeyValueStore first(home.path() + "store");
  first.setBool("on", false);
  first.setInt("count", -7);
  first.setFloat("volume", 0.3f);
  first.setString("macro", "\"你好\"\n");
  first.setString("wild", "nan");
  ASSERT_TRUE(first.flush());

  const KeyValueStore second(home.path() + "store");
  EXPECT_FALSE(second.getBool("on", true));
  EXPECT_EQ(second.getInt("count"), -7);
  EXPECT_EQ(second.getFloat("volume"), 0.3f);
  EXPECT_EQ(second.getString("macro"), "\"你好\"\n");
  // Text that is no number gives the caller's fallback, and so does "nan" below, though float
  // parsers commonly accept that word.
  EXPECT_EQ(second.getInt("macro", 5), 5);
  EXPECT_EQ(second.getFloat("wild", 0.5f), 0.5f);
  EXPECT_EQ(second.getString("absent", "default"), "default");
}

TEST(KeyValueStore, ReportsADamagedFileAndAFailedWrite) {
  const TempFolder home;
  const LogCapture log;
  writeFileAtomically(home.path() + "store", R"({"count": "3)");
  EXPECT_EQ(KeyValueStore(home.path() + "store").getInt("count", 1), 1);

  // Needs the file written above: nothing can be created below a regular file, so the flush must
  // fail.
  KeyValueStore unwritable(home.path() + "store/below-a-file");
  unwritable.setInt("count", 1);
  EXPECT_FALSE(unwritable.flush());
  EXPECT_GE(log.lines.size(), 2u);
}

}  // namespace
}  // namespace quenza
