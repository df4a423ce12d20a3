/*
 * Puts two questions about an account to the player at login and checks what each answer sends to
 * the server. One comes when the account is already connected elsewhere, the other when its
 * deletion is pending. The fixture makes the practice server raise the question, and the tests
 * then read the last request to see which answer arrived.
 */
#include "server/account/account.h"
#include "net/net.h"
#include "protocol/requests/login_requests.h"
#include "server/account/login_service.h"
#include "server/practice_server.h"
#include "server/world.h"
#include "state/global.h"
#include "state/scene_id.h"
#include "tests/support/journey.h"

namespace quenza {
namespace {

constexpr auto kLogInButton = "<btn>brisel1";

class AccountQuestions : public Journey {
 protected:
  // A reference into the running service, so assigning to it changes how the next login is
  // answered.
  MasterResult& masterResult() { return server().world().service<server::LoginService>().masterResult; }

  void logInWhilePlayingElsewhere() {
    masterResult() = MasterResult::AlreadyConnected;
    tap(kLogInButton);
    waitText("another device");
    // Set back once the question is on the screen, so that a second attempt is let in.
    masterResult() = MasterResult::Ok;
  }

  void logInWithWithdrawalPending() {
    logIn();
    server().player().sendResult(ResultCode::WithdrawalPending);
    waitText("scheduled for deletion");
  }

  WithdrawalAnswer withdrawalAnswer() { return server().lastRequest<ASK_LOGININFO_ZANTORQ>()->withdrawalAnswer; }
};

TEST_F(AccountQuestions, YesEndsTheOtherLoginAndGoesOn) {
  logInWhilePlayingElsewhere();
  sleep(400);
  shot("shell/double_login");
  EXPECT_EQ(+server().lastRequest<CCM_ASK_DESTSERVERINFO>()->flag, 0);
  tap("<btn>yesBtn");
  waitUntil([] { return global().getIsLogin(); }, "the login");
  EXPECT_EQ(+server().lastRequest<CCM_ASK_DESTSERVERINFO>()->flag, 1);
}

TEST_F(AccountQuestions, NoLeavesTheOtherLoginAloneAndLogsOut) {
  logInWhilePlayingElsewhere();
  tap("<btn>noBtn");
  waitScene(SCENE::Intro);
  waitFor(kLogInButton);
  sleep(3000);
  // Still the one request from the first attempt: after No, three seconds pass without another.
  EXPECT_EQ(server().requestCount(MessageId::AskGameServer), 1);
}

TEST_F(AccountQuestions, AnAccountThatIsKeptLogsInAgain) {
  logInWithWithdrawalPending();
  sleep(400);
  shot("shell/withdrawal");
  tap("<btn>yesBtn");
  waitText("just as you left it");
  EXPECT_EQ(withdrawalAnswer(), WithdrawalAnswer::KeepAccount);
}

TEST_F(AccountQuestions, AnAccountThatIsGivenUpSaysSoBeforeTheConnectionCloses) {
  logInWithWithdrawalPending();
  tap("<btn>noBtn");
  waitScene(SCENE::Intro);
  // Leaves time for the answer to arrive before the connection is found closed.
  sleep(200);
  waitRoundTrip();
  EXPECT_EQ(withdrawalAnswer(), WithdrawalAnswer::Withdraw);
  EXPECT_FALSE(cNet::sharedClass()->checkServerScoket());
  waitFor(kLogInButton);
}

}  // namespace
}  // namespace quenza
