#include "base/files.h"
#include "engine/director.h"
#include "protocol/requests/account_requests.h"
#include "server/practice_server.h"
#include "server/world.h"
#include "state/global.h"
#include "state/option.h"
#include "tests/support/journey.h"

namespace quenza {
namespace {

class Session : public Journey {
 protected:
  void openSettings() {
    tap("<btn>menu");
    tap("<btn>menu4");
    waitFor("<btn>bgmOff");
    sleep(600);
  }

  void scrollSettingsDown() {
    drag({300, 80}, {300, 360});
    sleep(1500);
  }

  std::string picture() {
    saveScreenshot(home.path() + "now.png");
    return VxFileUtils::GetFileData(home.path() + "now.png").value();
  }
};

TEST_F(Session, SettingsTakeEffectAndAreStored) {
  logIn();
  openSettings();
  tap("<btn>bgmOff");
  tap("<btn>letterbox");
  tap("<btn>sleepOn");
  sleep(400);
  shot("shell/settings");
  EXPECT_DOUBLE_EQ(Director::shared().getAnimationInterval(), 1.0 / 30);
  EXPECT_EQ(Director::shared().getDisplayMode(), DisplayMode::Letterbox);

  const cOption stored;
  EXPECT_FALSE(stored.getBGMOn());
  EXPECT_TRUE(stored.getSleepMode());
  EXPECT_EQ(stored.getScreenMode(), 1);
}

TEST_F(Session, OneAccountOptionDoesNotUndoAnother) {
  logIn();
  openSettings();
  scrollSettingsDown();
  shot("shell/settings_account");
  tap("<btn>contactOn");
  sleep(2000);
  tap("<btn>contactbmOn");
  sleep(500);
  const USER_OPTION& options = server().player().user.options;
  EXPECT_TRUE(options.refusesContact);
  EXPECT_TRUE(options.refusesBookmarkContact);
}

TEST_F(Session, LoggingOutLeadsBackToTheLoginButtons) {
  logIn();
  openSettings();
  scrollSettingsDown();
  tap("<btn>logout_jv");
  tap("<btn>yesBtn");
  waitScene(SCENE::Intro);
  waitFor("<btn>brisel1");
}

TEST_F(Session, TheMenuFoldsAtATouchOutsideAndOpensAgain) {
  logIn();
  tap("<btn>menu");
  waitFor("<btn>menu3");
  shot("shell/menu");
  touch({400, 430});
  waitGone("<btn>menu3");
  tap("<btn>menu");
  tap("<btn>menu3");
  tap("<btn>tutorial");
  waitFor("<btn>yesBtn");
}

TEST_F(Session, ThePictureGuideIsReadToItsEndAndRewarded) {
  server().player().user.guideDone = false;
  logIn();
  tap("<btn>okBtn");
  for (int page = 1; page <= 4; ++page) {
    waitText(fmt::format("{}/4", page));
    waitFor("<text>Taptoheart");
    EXPECT_FALSE(enabled("<btn>next"));
    if (page == 1) shot("shell/guide");
    for (int word = 0; !enabled("<btn>next"); ++word) tap(fmt::format("<btn>word{}", word));
    sleep(1000);
    if (page == 1) shot("shell/guide_done");
    tap("<btn>next");
  }
  waitUntil([&] { return myUser().guideDone; });
  EXPECT_TRUE(server().player().user.guideDone);
  EXPECT_EQ(+myUser().money, +server().player().user.money);
}

TEST_F(Session, TheScreenSurvivesTheBackgroundAndALostContext) {
  logIn();
  background();
  const std::string before = picture();
  loseContext();
  EXPECT_TRUE(picture() == before);
  foreground();
  openSettings();
}

TEST_F(Session, ReconnectingReturnsToTheScreenThatWasLeft) {
  logIn();
  tap("<btn>start");
  waitScene(SCENE::MatchMode);
  server().dropConnections();
  waitFor("<text>notice1");
  sleep(500);
  shot("shell/connection_lost");
  touch({400, 240});
  waitScene(SCENE::Reconnect);
  sleep(260);
  shot("shell/reconnect");
  waitScene(SCENE::MatchMode);
  tap("<btn>lobbyBack");
  waitScene(SCENE::Lobby);
  sleep(2000);
  openSettings();
}

}  // namespace
}  // namespace quenza
