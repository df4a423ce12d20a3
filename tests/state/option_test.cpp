/*
 * Checks that options and small timed records survive a restart, and that a damaged store falls
 * back to defaults. Persistence tests write through the options object, restart and read back from
 * disk. Time limits are tested by moving the server time or the device clock by hand, to the
 * second on either side of the limit.
 */
#include "state/option.h"

#include "base/clock.h"
#include "base/files.h"
#include "engine/key_value_store.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

namespace fs = std::filesystem;

class Options : public StateFixture {
 protected:
  // Takes the first entry of the home folder, so the store must have been saved and must be the
  // one file there.
  fs::path storeFile() const { return fs::directory_iterator(home.path())->path(); }

  // Starts from a copy of the store's file in another folder, so that nothing can come from memory.
  void restartWith(const std::string& bytes) {
    writeFileAtomically(otherHome.path() + storeFile().filename().string(), bytes);
    VxFileUtils::SetWritablePath(otherHome.path());
    // The purge follows the change of path, so the object made at the next use reads the copy.
    cGlobal::purgeSharedClass();
  }
  void restart() { restartWith(*VxFileUtils::GetFileData(storeFile().string())); }

  TempFolder otherHome;
};

TEST_F(Options, SurviveARestartInAPrivateFile) {
  EXPECT_TRUE(userOptions().getVideoGuide());
  userOptions().setGuestUUID("guest-1");
  userOptions().setBGMOn(false);
  userOptions().setSEVolum(0.75f);
  userOptions().setAppRuncount(2);
  userOptions().setLobbyLuckyItemMaxEnhanceAlertCount(5);
  userOptions().SaveData();
  // The file may be read and written by its owner and by nobody else.
  EXPECT_EQ(fs::status(storeFile()).permissions(), fs::perms::owner_read | fs::perms::owner_write);

  restart();
  EXPECT_EQ(userOptions().getGuestUUID(), "guest-1");
  EXPECT_FALSE(userOptions().getBGMOn());
  EXPECT_EQ(userOptions().getSEVolum(), 0.75f);
  EXPECT_FALSE(userOptions().getVideoGuide());
  // A stored count of 5 silences the lobby alert, while the inventory alert has a count of its own
  // and stays on.
  EXPECT_FALSE(userOptions().getLobbyLuckyItemMaxEnhanceAlert());
  EXPECT_TRUE(userOptions().getInvenLuckyItemMaxEnhanceAlert());
}

// A store rewritten in place would change under the link too, and could be left half written.
TEST_F(Options, SavingReplacesTheFileWhole) {
  userOptions().SaveData();
  const std::string link = otherHome.path() + "link";
  fs::create_hard_link(storeFile(), link);
  // The link keeps naming the old file's data when a new file takes over the store's name.
  const auto before = VxFileUtils::GetFileData(link);

  userOptions().setBGMOn(false);
  userOptions().SaveData();
  EXPECT_EQ(VxFileUtils::GetFileData(link), before);
  EXPECT_NE(VxFileUtils::GetFileData(storeFile().string()), before);
}

TEST_F(Options, ACorruptStoreGivesTheDefaults) {
  userOptions().setBGMOn(false);
  userOptions().SaveData();
  restartWith("{\"bgm\": fal");
  EXPECT_TRUE(userOptions().getBGMOn());
  EXPECT_EQ(userOptions().getBGMVolum(), 0.5f);
}

TEST_F(Options, ACountStopsAtAThousandAndIsStoredAlone) {
  userOptions().setAppRuncount(999);
  userOptions().setSleepMode(true);
  // Adding a run stores the count at once, but not the sleep mode set before it, which is lost
  // without SaveData. From 999 the first call reaches 1000 and the second changes nothing.
  userOptions().AddAppRunCount();
  userOptions().AddAppRunCount();
  restart();
  EXPECT_EQ(userOptions().getAppRuncount(), 1000);
  EXPECT_FALSE(userOptions().getSleepMode());
}

TEST_F(Options, AFriendIsNudgedOnceADay) {
  global().setServerTime(5);
  userOptions().AddPesterFriend("b");
  global().setServerTime(7);
  userOptions().AddPesterFriend("a");
  userOptions().AddPesterFriend("b");
  // The second nudge of b at 7 does not renew its time of 5.
  EXPECT_EQ(KeyValueStore::shared().getString("PesterFriendInfo"), "a,7,b,5");

  restart();
  userOptions().LoadPesterFriend();
  int64_t remaining = 0;
  // For a, 86,399 seconds have passed and one remains. For b it is 86,401, so the check frees it
  // and takes it off the list.
  global().setServerTime(7 + 86'399);
  EXPECT_TRUE(userOptions().CheckPesterFriend("a", remaining));
  EXPECT_EQ(remaining, 1);
  EXPECT_FALSE(userOptions().CheckPesterFriend("b", remaining));
  EXPECT_EQ(userOptions().getPesterFriendList().size(), 1u);
}

TEST_F(Options, ADailyGateOpensASecondAfterADay) {
  EXPECT_TRUE(cGlobal::CheckOpenTime(store_key::kEnchantGate));
  cGlobal::SaveCheckTime(store_key::kEnchantGate);
  Clock::advance(86'400'000);
  // Exactly one day is still too early; the gate needs a second more. Opening it also erases the
  // stored time.
  EXPECT_FALSE(cGlobal::CheckOpenTime(store_key::kEnchantGate));
  Clock::advance(1000);
  EXPECT_TRUE(cGlobal::CheckOpenTime(store_key::kEnchantGate));
  EXPECT_EQ(KeyValueStore::shared().getString(store_key::kEnchantGate), "");

  cGlobal::SaveCheckTime(store_key::kEnchantGate);
  // The saved time now lies 30 days ahead of the server's. The gate opens at once, where a plain
  // comparison would keep it shut for a month.
  global().setServerTime(Clock::epochSeconds() - 30 * 86'400);
  EXPECT_TRUE(cGlobal::CheckOpenTime(store_key::kEnchantGate)) << "the device's clock was ahead";
}

}  // namespace
}  // namespace quenza
