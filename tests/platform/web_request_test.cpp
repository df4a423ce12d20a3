// What goes over the wire to the platform's web service, against literal text.
#include <gmock/gmock.h>

#include "base/clock.h"
#include "base/md5.h"
#include "base/settings.h"
#include "platform/signed_request.h"
#include "platform/zantorq_manager.h"
#include "server/web/web_service.h"
#include "shell/scene_manager.h"
#include "tests/support/log_capture.h"
#include "tests/support/state_fixture.h"

namespace quenza {
namespace {

using Manager = cZantorqManager;
using testing::Pair;

// The settings and the manager's static fields are filled so that both platforms have credentials.
// The quote in one token and the ampersand in the login id show which characters each part of a
// request escapes.
class WebRequests : public StateFixture {
 protected:
  WebRequests() {
    settings().platformHost = web.url();
    settings().m_jvAppid = "77";
    settings().m_jvAppKey = "jvkey";
    settings().m_tkAppid = "tk7";
    settings().m_tkAppKey = "tkkey";
    Manager::m_platform = eSNSTYPE::Messenger;
    Manager::m_gameTag = GameTag::HeartSend;
    Manager::m_jvAccessToken = "J\"V";
    Manager::m_tkAccessToken = "TK";
    global().setloginUUID("me&you");
  }
  // The settings and the server kind outlive the fixture, so what a test changed in them would
  // reach the next one. The platform and the tokens need no reset here, since the constructor sets
  // them anew.
  ~WebRequests() override {
    settings() = {};
    Manager::m_ServerKind = Manager::ServerKind::Live;
    cSceneManager::purgeSharedClass();
  }

  void answer(const std::string& path, const std::string& reply = R"({"ret":0})") {
    // The reply is captured by value because the handler outlives this call.
    web.route(path, [this, reply](const server::WebRequest& request) {
      last = request;
      return server::WebResponse{reply};
    });
  }

  // Members are destroyed in reverse order, so the service goes before the request that its
  // handlers write to.
  server::WebRequest last;
  server::WebService web{0};
};

TEST_F(WebRequests, AreSignedAndEscaped) {
  Clock::useStepped(1'000'032'400);
  answer("/auth/verify_login/");
  EXPECT_TRUE(Manager::VerifyLogin());
  EXPECT_EQ(last.method, "POST");
  EXPECT_EQ(last.body, R"({"appid":77,"openid":"me&you","openkey":"J\"V","userip":"127.0.0.1"})");
  // The timestamp expected is the clock's value less 32,400. Matching a superset leaves room for
  // further parameters such as sig.
  EXPECT_THAT(last.parameters, testing::IsSupersetOf({Pair("timestamp", "1000000000"), Pair("appid", "77"),
                                                      Pair("openid", "me&you"), Pair("encode", "1")}));
  // The signature is the MD5 of the application key with the timestamp right behind it, without a
  // separator.
  EXPECT_EQ(last.parameters["sig"], md5Hex("jvkey1000000000"));
}

TEST_F(WebRequests, SucceedOnlyWithAResultOfZero) {
  const LogCapture log;
  // Success takes the number 0 under ret. Another number, a missing ret, the text "0", an array,
  // an empty reply and a page that is not JSON each count as failure.
  for (const char* reply : {R"({"ret":1})", R"({"msg":"x"})", R"({"ret":"0"})", "[0]", "", "<html>"}) {
    answer("/auth/verify_login/", reply);
    EXPECT_FALSE(Manager::VerifyLogin()) << reply;
  }
  answer("/relation/jvprofile/", "<html>");
  EXPECT_FALSE(Manager::QueryProfile());
  EXPECT_THAT(log.lines,
              testing::Contains(testing::HasSubstr("refused the request /auth/verify_login/ with result 1")));
}

TEST_F(WebRequests, AreJudgedByTheReplyWhateverItsStatus) {
  web.route("/auth/verify_login/", [](const server::WebRequest&) { return server::WebResponse{R"({"ret":0})", 500}; });
  EXPECT_TRUE(Manager::VerifyLogin());
}

TEST_F(WebRequests, AreNotSentWhenTooLongOrMeantForAnotherHost) {
  answer("/auth/verify_login/");
  Manager::m_ServerKind = Manager::ServerKind::Test;
  settings().platformTestHost = "http://127.0.0.1:1";
  // The route would answer with success, so a false result here and below, with no hits at the
  // end, shows that neither try reached this service.
  EXPECT_FALSE(Manager::VerifyLogin());

  Manager::m_ServerKind = Manager::ServerKind::Live;
  Manager::m_jvAccessToken.assign(4096, 'x');
  EXPECT_FALSE(Manager::VerifyLogin());
  EXPECT_EQ(web.hits("/auth/verify_login/"), 0);
}

TEST_F(WebRequests, GiveUpOnAServiceThatNeverAnswers) {
  answer("/auth/verify_login/");
  const auto stalled = web.holdRoutes();
  EXPECT_FALSE(Manager::VerifyLogin());
}

TEST_F(WebRequests, ShareInEachPlatformsForm) {
  settings().shareImage = "image";
  settings().shareLandingPage = "page";
  answer("/share/jv/");
  answer("/share/tk/");
  // The full stop and the two line breaks after Hello come out as two spaces, while the last line
  // break stays and is escaped. The extra text "Room=5" has no place in this form; the other
  // platform gets it as extinfo.
  EXPECT_TRUE(Manager::Share("pal", "Hello.\n\nBye\n", "Room=5"));
  EXPECT_EQ(last.body,
            R"({"act":0,"oauth_consumer_key":"77","dst":1001,"flag":1,"image_url":"image","openid":"me&you",)"
            R"("access_token":"J\"V","appid":77,"src":0,"summary":"Hello  Bye\u000a","target_url":"page",)"
            R"("title":"A message from Pelix Quenza","fopenids":[{"openid":"pal","type":0}],)"
            R"("previewText":"Hello  Bye\u000a","game_tag":"MSG_HEART_SEND"})");

  Manager::m_platform = eSNSTYPE::ChatApp;
  EXPECT_TRUE(Manager::Share("pal", "Hi", "Room=5"));
  EXPECT_EQ(last.parameters["appid"], "tk7");
  EXPECT_EQ(last.body, R"({"openid":"me&you","fopenid":"pal","access_token":"TK","extinfo":"Room=5",)"
                       R"("title":"A message from Pelix Quenza","description":"Hi",)"
                       R"("media_tag_name":"MSG_HEART_SEND","thumb_media_id":""})");
}

TEST(UrlEncoding, FollowsTheFormRules) {
  // Encoding goes byte by byte, so the lone first byte of a longer UTF-8 character still becomes
  // %C3.
  EXPECT_EQ(vxURL_Encode("a b~-._@[\xC3"), "a+b%7E-._%40%5B%C3");
  // Hex digits of either case are decoded; a percent sign without two hex digits behind it stays
  // as it is.
  EXPECT_EQ(vxURL_Decode("a+b%7e%7E%zz%4"), "a b~~%zz%4");
}

}  // namespace
}  // namespace quenza
