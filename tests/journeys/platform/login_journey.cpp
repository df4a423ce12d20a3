/*
 * Checks the platform login from the player's tap to the friend list, with the practice server's
 * web service behind it and the bare lobby counting what the bridge asks for. Manager's platform,
 * tokens and chosen login are static, so they carry over from one step of a test to the next.
 * Several tests rely on that and go through logins, renewals and logouts in a fixed order.
 * Failures are made by changing settings, stored logins or the web service's files and limits.
 */
#include "base/http.h"
#include "base/settings.h"
#include "net/net.h"
#include "server/web/web_service.h"
#include "server/world.h"
#include "tests/journeys/platform/bridge_journey.h"

namespace quenza {
namespace {

using PlatformLogin = BridgeJourney;

TEST_F(PlatformLogin, BringsProfileAndFriendsFromEitherPlatformAndLogsNoSecret) {
  // Quotes, a multi-byte character, an emoji and an ampersand would each come back changed if any
  // step on the way escaped or encoded the name wrongly.
  options.user = "Zoë \"🎲\" & co";
  for (const eSNSTYPE platform : {eSNSTYPE::Messenger, eSNSTYPE::ChatApp}) {
    logIn(platform);
    EXPECT_EQ(global().getSNSNickName(), options.user);
    EXPECT_EQ(global().getLoginType(), static_cast<int>(platform));
    EXPECT_THAT(Manager::accessToken(), testing::HasSubstr("-access."));

    snsBridge().GetFriendList();
    ASSERT_EQ(global().getFriendData().size(), service().friends.size());
    for (const auto& [id, pal] : global().getFriendData()) {
      // The picture is really fetched, and the body must begin with the PNG signature. The hex
      // escape ends before the P, which is not a hex digit.
      EXPECT_THAT(httpFetch({pal->getPicture()}).body, testing::StartsWith("\x89PNG")) << id;
    }
    EXPECT_TRUE(server().world().findAccount(global().GetFriendInfo("friend:Mabel")->getUID()));

    Manager::Logout();
    EXPECT_NE(Manager::m_pfKey, "");
    // Logging out does not clear the global state, so it is reset here; otherwise the second
    // platform could pass with the first one's friends.
    global().Init();
  }
  for (const char* secret : {"-access.", "-refresh.", "-pay.", "desktop-pf", "desktop:"}) EXPECT_FALSE(logged(secret));
}

TEST_F(PlatformLogin, IsResumedFromTheDeviceUnlessThePlayerChoseAnother) {
  server();
  platform_apps::storeLogin(_ePlatform::ChatApp);
  reachLobby();
  EXPECT_EQ(Manager::m_platform, eSNSTYPE::ChatApp);
  EXPECT_TRUE(global().getCheckFacebookLogin());

  Manager::m_GuestLogin = eSNSTYPE::Messenger;
  // A platform the player chose wins over the stored login, and the choice is used up: it is None
  // afterwards.
  Manager::CheckLogin();
  EXPECT_EQ(Manager::m_platform, eSNSTYPE::Messenger);
  EXPECT_EQ(Manager::m_GuestLogin, eSNSTYPE::None);

  Manager::Logout();
  Manager::CheckLogin();
  EXPECT_FALSE(global().getCheckFacebookLogin());
}

TEST_F(PlatformLogin, EndsAsTheSdksResultSays) {
  struct Case {
    int flag;
    const char* desc;
    bool logsOut;
    int rebuilds;
    SCENE scene;
  };
  // Flag 1 is decided by its text: an expired access token logs out and leads to the intro,
  // anything else changes nothing. An unknown flag changes nothing either, even if its text says
  // "success".
  const Case kCases[] = {{1001, "", true, 1, SCENE::Lobby},
                         {2004, "", true, 1, SCENE::Lobby},
                         {1007, "", true, 0, SCENE::Intro},
                         {1, "the brisel access token expired", true, 0, SCENE::Intro},
                         {1, "something else", false, 0, SCENE::Lobby},
                         {4242, "success", false, 0, SCENE::Lobby}};
  for (const Case& test : kCases) {
    SCOPED_TRACE(fmt::format("{} {}", test.flag, test.desc));
    // The case before may have ended in the intro, so each one returns to the lobby and counts
    // rebuilds from zero.
    reachLobby();
    lobby().rebuilds = 0;
    Manager::m_platform = eSNSTYPE::Messenger;
    Manager::SuccessLogin({.flag = static_cast<LoginFlag>(test.flag), .desc = test.desc});
    EXPECT_EQ(Manager::m_platform == eSNSTYPE::None, test.logsOut);
    EXPECT_EQ(lobby().rebuilds, test.rebuilds);
    EXPECT_EQ(currentSceneId(), test.scene);
  }
}

TEST_F(PlatformLogin, IsAnsweredOnTheNextFrameAndNotOnTheSdksThread) {
  reachLobby();
  platform_apps::answerLoginsWith(LoginFlag::MessengerCancelled);
  startLogin(eSNSTYPE::Messenger);
  // The answer is already under way but must wait for the next frame, so nothing may have been
  // rebuilt yet.
  EXPECT_EQ(lobby().rebuilds, 0);
  step();
  EXPECT_EQ(lobby().rebuilds, 1);
}

TEST_F(PlatformLogin, RenewsExpiredChatTokensWhileItCan) {
  reachLobby();
  platform_apps::storeLogin(_ePlatform::ChatApp, LoginFlag::ChatTokenExpired);
  logIn(eSNSTYPE::ChatApp);
  EXPECT_EQ(Manager::m_tkAccessToken, "tk-access.1.desktop:Player") << "by the SDK";

  // The token in use is number 1, now older than the web service accepts, so the check has to
  // fetch number 7. Once the refresh token is too old as well, no renewal is left and the player
  // is logged out.
  service().oldestAccessToken = 7;
  EXPECT_TRUE(Manager::TkTokenCheck());
  EXPECT_EQ(Manager::m_tkAccessToken, "tk-access.7.desktop:Player") << "by the web service";

  service().oldestRefreshToken = 7;
  EXPECT_FALSE(Manager::TkTokenCheck());
  EXPECT_EQ(Manager::m_platform, eSNSTYPE::None);
  waitScene(SCENE::Intro);
}

TEST_F(PlatformLogin, ReturnsToTheIntroWhenTheWebServiceFails) {
  reachLobby();
  const Settings sound = settings();
  // The order matters: settings are restored after each round, but a file put on the web service
  // stays. Faults in files therefore come last, or they would also cause the failures meant for
  // the settings.
  const std::function<void()> kFaults[] = {
      [] { settings().m_jvAppKey = "another key"; },
      [] { settings().platformTestHost = "http://127.0.0.1:1"; },
      [&] { server().web().putFile("/relation/jvprofile/", "{\"ret\""); },
      [&] { server().web().putFile("/relation/jvprofile/", R"({"ret":3})"); },
  };
  for (const auto& breakService : kFaults) {
    reachLobby();
    breakService();
    startLogin(eSNSTYPE::Messenger);
    waitScene(SCENE::Intro);
    EXPECT_EQ(lobby().logins, 0);
    EXPECT_EQ(Manager::m_platform, eSNSTYPE::None);
    settings() = sound;
  }
}

TEST_F(PlatformLogin, GoesOnWithoutFriendsWhenTheirListFails) {
  server().web().putFile("/relation/jvfriends/", "", 503);
  logIn(eSNSTYPE::Messenger);
  snsBridge().SNSLogin();
  EXPECT_TRUE(cNet::sharedClass()->checkMasterScoket());
  snsBridge().GetFriendList();
  sleep(5000);
  EXPECT_EQ(lobby().connectsEnded, 0) << "the game server is not connected yet";
  // Sets only the flag, without a connection behind it. The login must not be reported as finished
  // until the real connection is made below, and then exactly once, although the friend list
  // failed.
  global().setServerConnect(true);
  sleep(5000);
  EXPECT_EQ(lobby().connectsEnded, 0) << "nor after it was lost";
  cNet::sharedClass()->connectToGameServer(server::kLoopbackHost, server().world().ports().game);
  sleep(5000);
  EXPECT_EQ(lobby().connectsEnded, 1);
}

}  // namespace
}  // namespace quenza
