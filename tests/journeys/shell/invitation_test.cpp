/*
 * Pushes a friend's invitation from the practice server in different situations and checks the
 * answer that the client sends back and what the player sees. In the lobby, the shop or over an
 * open window the question stays up and no answer goes out until the player gives one. While
 * loading, in a game, in a guide or on the way to a room the client answers by itself, with or
 * without a toast. Most tests go through answerToAnInvitation(), which tells these two outcomes
 * apart.
 */
#include "host/controls.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/friend_replies.h"
#include "protocol/requests/room_requests.h"
#include "script/script_mgr.h"
#include "server/practice_server.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "tests/support/match_journey.h"

namespace quenza {
namespace {

constexpr auto kQuestion = "saved you a seat";
constexpr auto kBusyNotice = "you were busy";

class InvitationRouting : public MatchJourney {
 protected:
  // Nothing while the invitation is unanswered.
  std::optional<InviteAnswer> answerToAnInvitation() {
    // The count from before the push separates a new answer from an earlier one. The pause and the
    // round trip give an automatic answer time to arrive, so an unchanged count means that the
    // question is waiting for the player.
    const int before = server().requestCount(CCS_RESPONSE_INVITE::kId);
    server().push(CSC_INVITE_FRIEND{.inviterUid = global().GetFriendInfo("friend:Mabel")->getUserUID()});
    sleep(500);
    waitRoundTrip();
    if (server().requestCount(CCS_RESPONSE_INVITE::kId) == before) return std::nullopt;
    return InviteAnswer{server().lastRequest<CCS_RESPONSE_INVITE>()->answer};
  }
};

TEST_F(InvitationRouting, AnUnansweredQuestionFollowsThePlayer) {
  logIn();
  EXPECT_EQ(answerToAnInvitation(), std::nullopt);
  EXPECT_TRUE(shows(kQuestion));
  tap("<btn>Shop");
  waitScene(SCENE::Shop);
  sleep(500);
  EXPECT_TRUE(shows(kQuestion));
}

TEST_F(InvitationRouting, ComesDownOverAnOpenWindowAndTakesNoTapThatWasMeantForIt) {
  logIn();
  tap("<btn>menu");
  tap("<btn>menu2");
  waitText("Added me");
  sleep(1000);
  // The position is taken before the invitation arrives, while the window's own close button is
  // still the thing to be tapped.
  const Vec2 cross = centerOf("<btn>close#1");
  server().push(CSC_INVITE_FRIEND{.inviterUid = global().GetFriendInfo("friend:Mabel")->getUserUID()});
  waitText(kQuestion);
  quickTap(cross, 300);
  // Shows that the tap really landed where the invitation has its accept button. Without this
  // overlap the test would pass without proving that a tap meant for the window does not accept.
  ASSERT_TRUE(host::screenRectOf(find("<btn>okBtn")).contains(cross)) << "the journey has to touch both";
  sleep(500);
  shot("shell/invited_over_a_window");
  EXPECT_TRUE(shows(kQuestion));
  tap("<btn>closeBtn");
  waitGone("<btn>okBtn");
  waitRoundTrip();
  EXPECT_EQ(InviteAnswer{server().lastRequest<CCS_RESPONSE_INVITE>()->answer}, InviteAnswer::Declined);
  // With the invitation gone, the same spot belongs to the window again and closes it.
  quickTap(cross, 500);
  waitUntil([this] { return !shows("Added me"); }, "the window to close", 1000);
}

TEST_F(InvitationRouting, CanBeAnsweredOverTheGreetingsOfTheLogin) {
  logIn();
  server().push(SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ{1000, 200, {.uid = 77, .itemId = 40001}, 20});
  waitText("Flip it");
  EXPECT_EQ(answerToAnInvitation(), std::nullopt);
  sleep(500);
  shot("shell/invited_over_a_greeting");
  tap("<btn>closeBtn", 2000);
  waitGone("<btn>okBtn");
  // Closing the invitation must not take the greeting underneath with it.
  EXPECT_TRUE(shows("Flip it"));
}

TEST_F(InvitationRouting, AwayFromARoomOrInAGuideItIsTurnedDown) {
  logIn();
  scriptMgr().SetUseOutGameScript(true);
  EXPECT_EQ(answerToAnInvitation(), InviteAnswer::InGame);
  EXPECT_FALSE(shows(kQuestion) || shows(kBusyNotice));
  // The guide has to be switched off before the second case, which expects a different answer and,
  // unlike the guide, a notice on the screen.
  scriptMgr().SetUseOutGameScript(false);

  global().setIsRoomMove(true);
  EXPECT_EQ(answerToAnInvitation(), InviteAnswer::InRoom);
  EXPECT_TRUE(shows(kBusyNotice));
}

TEST_F(InvitationRouting, WhileLoadingItIsTurnedDownSilently) {
  logIn();
  changeScene(SCENE::InGameLoading);
  EXPECT_EQ(answerToAnInvitation(), InviteAnswer::Loading);
  EXPECT_FALSE(shows(kQuestion) || shows(kBusyNotice));
}

// The answer is the same InGame as during a guide, but here the player is told who invited them.
TEST_F(InvitationRouting, InAGameItIsTurnedDownWithAToast) {
  startGame();
  EXPECT_EQ(answerToAnInvitation(), InviteAnswer::InGame);
  shot("shell/invited_in_game");
  EXPECT_TRUE(shows("Mabel invited you"));
  EXPECT_FALSE(shows(kQuestion));
}

}  // namespace
}  // namespace quenza
