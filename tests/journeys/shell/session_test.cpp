/*
 * Follows a player through a session: settings, account options, the menu, the picture guide, the
 * trip to the background, lost connections and the clover bar. The fixture's helpers open the
 * settings, break the connection and answer the box, or take a picture of the screen. Effects are
 * checked where they must last, in freshly read options or in the server's copy of the user, as
 * well as on the screen. Server-side values that the client learns at login are set before
 * logIn().
 */
#include "base/files.h"
#include "engine/director.h"
#include "net/net.h"
#include "protocol/requests/account_requests.h"
#include "rules/game_limits.h"
#include "server/practice_server.h"
#include "server/world.h"
#include "shell/scene_manager.h"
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

  // Returns when the box is gone, which is before the connection is back. Callers wait for the
  // Reconnect scene or the socket themselves.
  void dropConnectionAndRetry() {
    loseConnection();
    shot("shell/connection_lost");
    touch({400, 240});
    waitGone("<text>notice1");
  }

  std::string picture() {
    // The same file is overwritten on each call, so the bytes are returned and can be compared
    // after a later picture has replaced it.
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

  // A new object shows what was really stored, not what the running game holds in memory.
  const cOption stored;
  EXPECT_FALSE(stored.getBGMOn());
  EXPECT_TRUE(stored.getSleepMode());
  EXPECT_EQ(stored.getScreenMode(), 1);
}

TEST_F(Session, OneAccountOptionDoesNotUndoAnother) {
  logIn();
  openSettings();
  shot("shell/settings_account");
  tap("<btn>contactOn");
  sleep(2000);
  tap("<btn>contactbmOn");
  sleep(500);
  waitRoundTrip();
  // Both flags live in one USER_OPTION. If the second change were sent from an outdated copy, it
  // would reset the first.
  const USER_OPTION& options = server().player().user.options;
  EXPECT_TRUE(options.refusesContact);
  EXPECT_TRUE(options.refusesBookmarkContact);
}

TEST_F(Session, LoggingOutLeadsBackToTheLoginButtons) {
  logIn();
  openSettings();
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
    // The number of words on a page is not fixed here: word0, word1 and so on are tapped until the
    // next button becomes enabled.
    for (int word = 0; !enabled("<btn>next"); ++word) tap(fmt::format("<btn>word{}", word));
    EXPECT_FALSE(visible("<text>Taptoheart"));
    if (page < 4) sleep(1000);
    if (page == 1) shot("shell/guide_done");
    tap("<btn>next");
  }
  waitUntil([&] { return myUser().guideDone; });
  sleep(2000);  // the last hearts still fly
  EXPECT_TRUE(server().player().user.guideDone);
  EXPECT_EQ(+myUser().money, +server().player().user.money);
}

TEST_F(Session, AGuidesHeartFliesToTheMoney) {
  server().player().user.guideDone = false;
  logIn();
  tap("<btn>okBtn");
  tap("<btn>word0");
  const RefPtr<Node> heart = waitFor("heart");
  // The page is kept as well, because the heart has left it by the time its last position is
  // converted. That position is relative to the page, so the page has to do the conversion to
  // world space.
  const RefPtr<Node> page = heart->getParent();
  waitGone("heart");
  EXPECT_TRUE(find("<text>quenzaMoney")->worldBoundingBox().contains(page->convertToWorldSpace(heart->getPosition())));
}

TEST_F(Session, TheScreenSurvivesTheBackgroundAndALostContext) {
  logIn();
  background();
  const std::string before = picture();
  loseContext();
  // Compared inside EXPECT_TRUE, as EXPECT_EQ would print two whole image files on a failure.
  EXPECT_TRUE(picture() == before);
  foreground();
  openSettings();
}

TEST_F(Session, ReconnectingReturnsToTheScreenThatWasLeft) {
  logIn();
  tap("<btn>start");
  waitScene(SCENE::MatchMode);
  dropConnectionAndRetry();
  waitScene(SCENE::Reconnect);
  sleep(260);
  shot("shell/reconnect");
  waitScene(SCENE::MatchMode);
  tap("<btn>lobbyBack");
  waitScene(SCENE::Lobby);
  sleep(2000);
  openSettings();
}

TEST_F(Session, ASecondLossWhileReconnectingStillLeadsBack) {
  logIn();
  tap("<btn>start");
  waitScene(SCENE::MatchMode);
  dropConnectionAndRetry();
  // The second loss must hit a connection that exists again while the player is still on the
  // Reconnect scene. The assertion stops the test if that moment was missed.
  waitUntil([] { return cNet::sharedClass()->checkServerScoket(); });
  ASSERT_EQ(sceneId(), static_cast<int>(SCENE::Reconnect));
  dropConnectionAndRetry();
  waitScene(SCENE::MatchMode);
}

TEST_F(Session, TheSmallSettingsSwitchTheSoundBeforeTheLogin) {
  waitFor("<btn>Setting");
  sleep(2000);
  shot("shell/login");
  tap("<btn>Setting");
  tap("<btn>optionBtn_1");
  shot("shell/small_settings");
  EXPECT_EQ(textOf("<text>popBtnText_1"), "OFF");
  // A temporary cOption reads the stored value, so the switch must have been saved before any
  // login.
  EXPECT_FALSE(cOption().getBGMOn());
  EXPECT_FALSE(enabled("<btn>optionBtn_3"));
  tap("<btn>closeBtn");
  waitGone("<btn>optionBtn_1");
}

TEST_F(Session, TheBarShowsSpareCloversOrTheTimeToTheNext) {
  logIn();
  // The value is written straight into the user, so the bar has to be told to refresh itself
  // before it is read.
  const auto holding = [&](int clovers) {
    myUser().clovers = clovers;
    sceneManager().getCurScene()->UpdateBaseUI();
    step();
  };
  // The bar draws five clovers and writes the rest as a number: 7 - 5 gives "+2".
  holding(7);
  EXPECT_EQ(textOf("<text>socialPoint"), "+2");
  EXPECT_TRUE(visible("<scene>clover5"));

  // The refill is set a whole day ahead, yet the label must show no more than one recharge
  // interval. It reads as minutes and seconds, so an interval of 90 would be "01:30".
  myUser().cloverRefillTime = global().getServerTime() + 86'400;
  holding(2);
  EXPECT_TRUE(visible("<scene>clover2"));
  EXPECT_FALSE(visible("<scene>clover3"));
  const int64_t interval = global().limits().SOCIAL_RECHARGE_TIME;
  EXPECT_EQ(textOf("<text>time"), fmt::format("{:02}:{:02}", interval / 60, interval % 60));
  tap("<btn>plus1");
  waitScene(SCENE::Shop);
}

}  // namespace
}  // namespace quenza
