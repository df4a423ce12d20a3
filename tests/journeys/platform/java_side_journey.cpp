/*
 * Crosses the border between the game and its Java side in both directions. Java's static methods
 * are called through the jni helpers, and the native functions Java would call are looked up by
 * symbol name and called directly. What reaches other apps is read back from platform_apps, which
 * keeps the last share and the last link as text. The lobby is the bare one, so notices show up as
 * counters and global state. Notices and invitations take effect on a later frame, which is why
 * the tests step or sleep before checking.
 */
#include <dlfcn.h>

#include "base/files.h"
#include "engine/text_field.h"
#include "platform/java_gateway.h"
#include "platform/java_records.h"
#include "tests/journeys/platform/bridge_journey.h"

namespace quenza {
namespace {

using JavaSide = BridgeJourney;

constexpr auto kGameClass = "com/zantorq/pelixquenza/PelixQuenza";

// Java cannot declare the Mirto class, whose name is that of a package.
template <class... Args>
void callMirto(const std::string& entry, Args... arguments) {
  // Finds the export among the symbols already loaded into the process, so it must be exported
  // under exactly this name.
  void* symbol = dlsym(RTLD_DEFAULT, ("Java_kr_co_k3vane_utils_" + entry).c_str());
  ASSERT_TRUE(symbol) << entry;
  // The function type is built from the arguments as passed, with no conversion to the export's
  // real parameters. Callers must therefore use the exact types, such as jlong for a 64-bit time.
  // The class is null, so this suits only exports that do not use it.
  reinterpret_cast<void (*)(JNIEnv*, jclass, Args...)>(symbol)(jni::environment(), nullptr, arguments...);
}

jstring javaText(const std::string& text) { return jni::newString(jni::environment(), text); }

TEST_F(JavaSide, ReachesTheSdkThroughEveryExport) {
  logIn(eSNSTYPE::Messenger);
  const JavaObject login = JavaObject::construct("com/zantorq/rilo/api/LoginRet");
  // The call fills the Java object it is given; the next check reads the token back out of that
  // same object.
  EXPECT_EQ(jni::callInt(kGameClass, "HxGetLoginRecord", {login.as("Lcom/zantorq/rilo/api/LoginRet;")}), 2);
  EXPECT_EQ(readLoginRet(login).tokenOf(TokenType::MessengerPay).value, "jv-pay.0.desktop:Player");
  for (const char* getter : {"HxGetPf", "HxGetPfKey", "HxGetVersion", "HxGetChannelId", "HxGetRegisterChannelId"}) {
    EXPECT_THAT(jni::callString(kGameClass, getter).value_or(""), testing::HasSubstr("desktop")) << getter;
  }
  // With the chat app gone, the questions for platform 1 must turn false while those for platform
  // 2 stay true.
  platform_apps::setChatAppInstalled(false);
  for (const char* question : {"HxIsPlatformInstalled", "HxIsPlatformSupportApi"}) {
    EXPECT_EQ(jni::callBool(kGameClass, question, {1}), false);
    EXPECT_EQ(jni::callBool(kGameClass, question, {2}), true);
  }
  EXPECT_EQ(jni::callBool(kGameClass, "HxCheckApiSupport", {99}), false);
  EXPECT_EQ(jni::callBool(kGameClass, "HxFeedBack", {"game", "text"}), false);

  const JavaObject best = JavaObject::construct("com/zantorq/rilo/schedule/SchedulingInfo");
  // A hundred equal entries leave only one possible answer, which must come back split into host
  // and port.
  const JavaObject hosts = JavaObject::ofTexts(std::vector<std::string>(100, "10.0.0.1:81"));
  const jni::Object hostList = hosts.as("Ljava/util/List;");
  jni::callInt(kGameClass, "HxGetBestSchedulingIp", {best.as("Lcom/zantorq/rilo/schedule/SchedulingInfo;"), hostList});
  EXPECT_EQ(readSchedulingInfo(best).ip, "10.0.0.1");
  EXPECT_EQ(readSchedulingInfo(best).port, 81);

  // These return nothing to compare, so the check is only that each can be called with these
  // arguments.
  const std::pair<const char*, jni::Arguments> kCalls[] = {{"HxTestSpeed", {hostList}},
                                                           {"HxSetPermisson", {3}},
                                                           {"HxEnableCrashReport", {true, false}},
                                                           {"HxReportEvent", {"name", "body", true}},
                                                           {"HxSendToJvWithPhoto", {1, "path"}},
                                                           {"HxRefreshTkToken", {}},
                                                           {"HxLogin", {2}},
                                                           {"throwExp", {}}};
  for (const auto& [entry, arguments] : kCalls) EXPECT_TRUE(jni::callVoid(kGameClass, entry, arguments)) << entry;
  EXPECT_EQ(jni::callBool(kGameClass, "HxLogout"), true);
}

TEST_F(JavaSide, IsNotTrustedForLengths) {
  launch();
  const JavaObject bytes = JavaObject::ofBytes("12345");
  // The length claimed is held against the array itself: 1 << 20 for five bytes is recorded as 5,
  // and the -1 further down as 0.
  jni::callVoid(kGameClass, "HxSendToTamrikWithPhoto", {1, "tag", bytes.as("[B"), 1 << 20});
  EXPECT_EQ(platform_apps::lastShare(), "CHAT_APP|1|tag|5");
  jni::callVoid(kGameClass, "HxSendToTamrik",
                {0, "a", "b", "c", jni::Object{nullptr, jni::kStringType}, bytes.as("[B"), -1});
  EXPECT_EQ(platform_apps::lastShare(), "CHAT_APP|0|a|b|c||0");
  jni::callVoid(kGameClass, "HxSendToJv", {2, "a", "b", "c", "image", 99});
  EXPECT_EQ(platform_apps::lastShare(), "MESSENGER|2|a|b|c|image");
}

TEST_F(JavaSide, MaySetTheObserverAndSendNoticesBeforeTheGameStarts) {
  server();
  // Both calls come before the launch, so the invitation has to be kept until the game is there to
  // read it. Its time is long past, but only the stored values are checked here, not whether it is
  // followed.
  platform_apps::openMessage("InviteTime=5&Room=9");
  jni::callVoid(kGameClass, "setObserver", {1});
  logIn(eSNSTYPE::Messenger);
  EXPECT_TRUE(global().getIsRunParamInvite());
  EXPECT_EQ(global().getFriendInviteRoomNum(), 9);
}

TEST_F(JavaSide, GetsSharesInEachPlatformsForm) {
  // The chat app is handed the picture's bytes, so its record ends in their number, while the
  // messenger's record holds a path.
  const std::string iconBytes = std::to_string(VxFileUtils::GetFileData("icon.png").value().size());
  logIn(eSNSTYPE::Messenger);
  Manager::HxSendMessage("", "Join me");
  EXPECT_THAT(platform_apps::lastShare(), testing::MatchesRegex(R"(MESSENGER\|2\|Pelix Quenza\|Join me\|.*share.png)"));
  Manager::PostStory("", "icon.png");
  EXPECT_EQ(platform_apps::lastShare(), "MESSENGER|1|icon.png");

  Manager::Logout();
  logIn(eSNSTYPE::ChatApp);
  Manager::HxSendMessage("", "Join me");
  EXPECT_THAT(platform_apps::lastShare(),
              testing::AllOf(testing::StartsWith("CHAT_APP|0|"), testing::EndsWith("|Join me|" + iconBytes)));
  Manager::PostStory("", "icon.png");
  // A missing picture must not be shared at all, so the last share is still that of the icon.
  Manager::PostStory("", "absent.png");
  EXPECT_EQ(platform_apps::lastShare(), "CHAT_APP|1|quenza|" + iconBytes);
}

TEST_F(JavaSide, WakesTheGameWithInvitationsThatAreFollowedWhileFresh) {
  logIn(eSNSTYPE::ChatApp);
  global().setServerConnect(true);
  // Every attempt starts from the same server time and without a room to join, so an earlier
  // invitation cannot make a later one look followed. Room 5 is the one each invitation names.
  const auto followed = [&](const std::function<void()>& invite) {
    global().setServerTime(11'000);
    global().setAutoJoinRoom({});
    invite();
    step();
    return global().getAutoJoinRoom().value_or(RoomAddress{}).number == 5;
  };
  const auto message = [](int time) {
    return
        [time] { platform_apps::openMessage(fmt::format("InviteTime={}&Group=1&Channel=2&RoomSeq=77&Room=5", time)); };
  };
  EXPECT_FALSE(followed(message(0)));
  // A message stays fresh for 1000 seconds inclusive: 11,000 - 10,000 = 1000 is followed, while
  // 9,999 is 1001 seconds old and is not.
  EXPECT_TRUE(followed(message(10'000)));
  EXPECT_FALSE(followed(message(9'999)));
  // Reading the parameter again must not revive an invitation that was already handled.
  EXPECT_FALSE(followed(Manager::GetRunParam)) << "nor at a later login";

  const auto launcher = [](int64_t time) {
    return [time] { jni::callVoid(kGameClass, "nativeRunParam", {time, 1, 2, int64_t{77}, 5}); };
  };
  // The launcher's limit is tighter by one second: an age of 999 is followed, an age of 1000 is
  // not.
  EXPECT_TRUE(followed(launcher(10'001)));
  EXPECT_FALSE(followed(launcher(10'000)));
  EXPECT_TRUE(followed([] { callMirto("nativeRunParam", jlong{11'000}, 1, 2, jlong{77}, 5); }));
  // Even an invitation sent this very second is not followed without a server connection.
  global().setServerConnect(false);
  EXPECT_FALSE(followed(launcher(11'000)));
}

TEST_F(JavaSide, DeliversMirtosNotices) {
  reachLobby();
  callMirto("nativeCheckLogin", 1);
  callMirto("nativeSetMyInfo", javaText(R"({"user_id":"m","nickname":"Mia"})"), 1);
  // The second argument is 0 here, so the profile must be ignored and the nickname stay "Mia".
  callMirto("nativeSetMyInfo", javaText(R"({"user_id":"x","nickname":"Unread"})"), 0);
  callMirto("nativeFriendInfo", javaText(R"({"app_friends_info":[{"user_id":"f"}]})"), 1);
  callMirto("nativeOnSendMessage", jobject{}, javaText(R"({"status":0,"message":""})"));
  callMirto("nativeMirtoError", 7);
  callMirto("nativeSetValidSession");
  callMirto("nativeEndPostStory");
  sleep(500);
  EXPECT_TRUE(global().getCheckFacebookLogin());
  EXPECT_EQ(global().getSNSNickName(), "Mia");
  EXPECT_TRUE(global().GetFriendInfo("f"));
  EXPECT_EQ(lobby().rebuilds, 1);
  EXPECT_FALSE(visible("<text>body"));

  // Status 0 above showed no message, whereas a failure shows one that goes away without a tap.
  callMirto("nativeOnSendMessage", jobject{}, javaText(R"({"status":-17,"message":""})"));
  sleep(1000);
  EXPECT_TRUE(visible("<text>body"));
  shot("platform/undelivered");
  waitGone("<text>body", 1000);
}

TEST_F(JavaSide, OpensOnlyWebLinks) {
  launch();
  // All refused links come before the accepted one, because the last link opened is remembered and
  // must still be empty for each of them. Apart from other schemes, a blank or a line break
  // anywhere is enough to be refused.
  for (const char* link :
       {"file:///etc/passwd", "--help", "javascript:1", " http://a", "http://a b", "http://a\n", ""}) {
    cUrlLink::UrlLink(link);
    EXPECT_EQ(platform_apps::lastLink(), "") << link;
  }
  cUrlLink::UrlLink("https://example.org/?a=1&b");
  EXPECT_EQ(platform_apps::lastLink(), "https://example.org/?a=1&b");
}

TEST_F(JavaSide, ShowsAWebViewForAsLongAsItsNodeIsVisible) {
  options.width = 1600;
  options.height = 960;
  reachLobby();
  Node* view = shellHooks().platform.makeWebView(&lobby(), {100, 50, 500, 300}, 1, "https://example.org/news");
  lobby().addChild(view);
  EXPECT_EQ(textOf("<text>address"), "https://example.org/news");
  // The view starts at x = 100 and is 500 wide, so its centre is 100 + 500 / 2 = 350 in world
  // units, whatever the size of the window.
  EXPECT_NEAR(find("<text>address")->worldBoundingBox().center().x, 350, 1);
  shot("platform/web_view");
  TextField* field = TextField::node();
  lobby().addChild(field);
  // Attaching succeeds at first; the field then has to lose the keyboard by itself while the page
  // is visible.
  ASSERT_TRUE(field->attachWithIME());
  sleep(100);
  EXPECT_FALSE(TextField::attached()) << "no keyboard comes up over a page";
  view->setIsVisible(false);
  waitGone("<text>address");
  view->setIsVisible(true);
  waitText("example.org/news");
  // Removing the node must close the page as well, or it would stay on top of the game.
  view->removeFromParent();
  waitGone("<text>address");

  JShowWebViewEX("https://example.org/" + std::string(200, 'w'));
  sleep(1000);
  shot("platform/full_screen_page");
  tap("<btn>ok");
  waitGone("<text>address");
}

}  // namespace
}  // namespace quenza
