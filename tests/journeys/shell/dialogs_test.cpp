/*
 * Opens the game's message boxes, toasts and popups in a logged-in session and checks their texts,
 * their buttons and what an answer leaves behind. Each test logs in first, then shows a dialog by
 * calling its static function, by a helper such as BuildIndicator() or through the back key, and
 * presses its buttons by node name. The outcome is read from the screen, from the stored options
 * or from what the practice server received. The time limits are checked from both sides, with one
 * look just before a dialog should go and one just after.
 */
#include "base/clock.h"
#include "protocol/requests/social_requests.h"
#include "server/practice_server.h"
#include "server/web/platform_service.h"
#include "server/world.h"
#include "shell/dialogs/blocked_user_popup.h"
#include "shell/dialogs/message_box.h"
#include "shell/dialogs/notice_box.h"
#include "shell/dialogs/notice_popup.h"
#include "shell/dialogs/policy_popup.h"
#include "shell/dialogs/web_view_popup.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"
#include "tests/support/journey.h"
#include "tests/support/platform_apps.h"

namespace quenza {
namespace {

using Dialogs = Journey;
using testing::HasSubstr;

TEST_F(Dialogs, EveryTypeOfBoxShowsItsTextAndReportsItsButton) {
  logIn();
  const std::pair<BoxType, std::string> cases[] = {
      {BoxType::TitledOk, "<btn>okBtn"}, {BoxType::TitledYesNo, "<btn>yesBtn"},    {BoxType::PlainYesNo, "<btn>noBtn"},
      {BoxType::YesNo, "<btn>yesBtn"},   {BoxType::YesNoCancel, "<btn>cancelBtn"}, {BoxType::Notice, "<btn>okBtn"},
      {BoxType::Ok, "<btn>okBtn"},       {BoxType::TutorialStart, "<btn>okBtn"},
  };
  // The callback writes to a local of this round through a reference, so the box must be off the
  // screen before the round ends. The counted pointer keeps the box alive after the tap, because
  // removeFromParent() is still called on it.
  for (const auto& [type, button] : cases) {
    std::string pressed;
    const RefPtr<cMessageBox> box = cMessageBox::ShowMessageBox(
        type, "Is this readable?", "A title", [&](Node*, const std::string& command) { pressed = command; });
    waitText("Is this readable?");
    EXPECT_FALSE(tryTap("<btn>start")) << "the box is modal";
    tap(button);
    EXPECT_EQ(pressed, button);
    box->removeFromParent();
  }
}

TEST_F(Dialogs, TheReadyMadeBoxesHaveTheirTextsAndClose) {
  logIn();
  // The functions are stored as plain pointers, so a box that needs arguments does not fit in this
  // table. The text is a fragment of the message, and the button is the one that must close the
  // box.
  const std::tuple<cMessageBox* (*)(), const char*, const char*> cases[] = {
      {cMessageBox::ShowMessageWithDrawal2, "has been closed", "<btn>okBtn"},
      {cMessageBox::ShowMoveInventory, "is full", "<btn>noBtn"},
      {cMessageBox::ShowMessageBoxTutorialSkip, "leave the tutorial", "<btn>noBtn"},
      {cMessageBox::ShowMessageBoxTutorialCardEnchant, "Spare cards", "<btn>noBtn"},
      {cMessageBox::ShowMessageBoxTutorialCardCompose, "combine spare cards", "<btn>noBtn"},
      {cMessageBox::ShowMessageBoxTutorialLuckItem, "an edge", "<btn>noBtn"},
      {cMessageBox::ShowMessageBoxTutorialLuckItemEnchant, "enhanced", "<btn>noBtn"},
      {cMessageBox::ShowMessageBoxTutorialComplete, "Well done", "<btn>okBtn"},
  };
  for (const auto& [show, text, button] : cases) {
    SCOPED_TRACE(text);
    // A counted reference is needed here: the tap takes the box off its parent, and getParent() is
    // asked afterwards.
    const RefPtr<cMessageBox> box = show();
    sleep(400);
    EXPECT_TRUE(shows(text));
    tap(button);
    EXPECT_EQ(box->getParent(), nullptr);
  }
  waitScene(SCENE::MatchMode);
  EXPECT_FALSE(cGlobal::CheckOpenTime(store_key::kLuckyItemGate)) << "a refused guide stays away for a day";
}

TEST_F(Dialogs, AFriendIsNudgedOnlyAfterAYesAndNeverWhenTheyBlockMessages) {
  logIn();
  // This is a reference into the friend data, so setMessageBlocked() below changes the very friend
  // that the box looks up by id.
  const auto& [id, pal] = *global().getFriendData().begin();
  // Opens the question for this friend, presses the given button and tells whether the friend is
  // now in the stored list of nudged friends. The awaited text differs with the flag, so a box of
  // the wrong kind fails here before its button is tried.
  const auto nudge = [&](int blocked, const char* button) {
    pal->setMessageBlocked(blocked);
    cMessageBox::ShowMirtoSendMessageBox(FriendMessage::Nudge, id);
    waitText(blocked ? "doesn't accept" : "Ask " + pal->getName());
    tap(button);
    return userOptions().getPesterFriendList().contains(id);
  };
  EXPECT_EQ(cMessageBox::ShowMirtoSendMessageBox(FriendMessage::Nudge, "a stranger"), nullptr);
  // The yes has to come last. Once the id is in the list, contains() would answer true after a
  // refusal as well.
  EXPECT_FALSE(nudge(1, "<btn>okBtn"));
  EXPECT_FALSE(nudge(0, "<btn>noBtn"));
  EXPECT_TRUE(nudge(0, "<btn>yesBtn"));
}

TEST_F(Dialogs, BoastsAndAppInvitationsReachTheServerAndPromisePointsOnlyWhereThereAreAny) {
  logIn();
  // A copy stays valid whatever the replies do to the friend data.
  const std::string id = global().getFriendData().begin()->first;
  const std::pair<FriendMessage, MessageId> cases[] = {{FriendMessage::Boast, CCS_RANKING_BOAST::kId},
                                                       {FriendMessage::AppInvitation, CCS_SNS_INVITE_FRIEND::kId}};
  for (const auto& [kind, request] : cases) {
    server().ignore(request);
    // Points are switched off for the invitation and on for the boast, so the body must mention
    // the 5 gift points in the first round and not in the second.
    global().getGameServerInfo()->socialPointsOff = kind == FriendMessage::AppInvitation;
    const cMessageBox* box = cMessageBox::ShowMirtoSendMessageBox(kind, id, 12'345);
    EXPECT_EQ(box->getText("<text>body").find("5 gift points") != std::string::npos, kind == FriendMessage::Boast);
    tap("<btn>yesBtn");
    sleep(200);
    waitRoundTrip();
    EXPECT_EQ(server().requestCount(request), 1);
  }
  // Two requests went out, yet one platform message is expected. The score 12'345 that was handed
  // to the box must appear in it with a thousands separator.
  const auto& messages = server().world().service<server::PlatformService>().messages;
  ASSERT_EQ(messages.size(), 1u);
  EXPECT_THAT(messages[0].text, HasSubstr("12,345"));
}

TEST_F(Dialogs, TheBusyIndicatorSwallowsTouchesFor17SecondsFromItsFirstShowing) {
  logIn();
  sceneManager().BuildIndicator(true);
  sleep(16'000);
  // The second call comes 16 seconds after the first and must not restart the 17 seconds. The tap
  // after another 1.5 seconds, at 17.5, succeeds because the first call counts; a restarted limit
  // would still block it.
  sceneManager().BuildIndicator(true);
  shot("shell/busy");
  EXPECT_FALSE(tryTap("<btn>start"));
  sleep(1500);
  EXPECT_TRUE(tryTap("<btn>start"));
}

TEST_F(Dialogs, TheQuitQuestionIsAskedOnceAtATime) {
  logIn();
  back();
  waitFor("<btn>noBtn");
  sleep(500);
  shot("shell/quit");
  // The question opened by the back key is still up, so a second one is refused with null. After
  // the no it can be asked again.
  EXPECT_EQ(cMessageBox::ShowMessageBoxTerminate(), nullptr);
  tap("<btn>noBtn");
  EXPECT_NE(cMessageBox::ShowMessageBoxTerminate(), nullptr);
}

TEST_F(Dialogs, ToastsReplaceTheirPredecessorAndLeaveByThemselves) {
  logIn();
  cNoticeBox::ShowNoticeBox("First alert");
  cNoticeBox::ShowNoticeBox("Second alert");
  sleep(500);
  shot("shell/alert");
  EXPECT_FALSE(shows("First alert"));
  // The second toast is still there after 0.5 + 9 = 9.5 seconds and gone after 10.5, so its life
  // has to end between the two.
  sleep(9000);
  EXPECT_TRUE(shows("Second alert"));
  sleep(1000);
  EXPECT_FALSE(shows("Second alert"));

  // These two kinds do not replace each other, so they are timed together: both are up after 2.5
  // seconds and gone after 3.5.
  cBookMarkNoticeBox::ShowNoticeBox("Mina added you to her favourites!");
  sceneManager().getCurScene()->addChild(cKickAlretPop::ShowKickAlretPop());
  sleep(2500);
  shot("shell/short_toasts");
  EXPECT_TRUE(shows("Mina added") && shows("removed from the match"));
  sleep(1000);
  EXPECT_FALSE(shows("Mina added") || shows("removed from the match"));

  cRollNoticeBox::ShowNoticeBox("A weekend of double salaries starts on Friday. See you there!", true);
  sleep(3000);
  shot("shell/rolling_notice");
  EXPECT_TRUE(shows("double salaries"));
  sleep(5000);
  EXPECT_FALSE(shows("double salaries"));
}

TEST_F(Dialogs, ABlockedPlayerLearnsForHowLongAndCanWriteToSupport) {
  logIn();
  // The ampersand is there to be escaped. Left as it is in the support link, it would end the
  // parameter and cut the id down to "a".
  myUser().loginId = "a&b";
  // An end 3 × 86,400 seconds ahead has to be worded as 3 days.
  cBlockedUserPopup::ShowBlockedUserPopup(Clock::epochSeconds() + 3 * 86'400, static_cast<ResultCode>(63));
  EXPECT_THAT(textOf("<text>index"), HasSubstr("chat"));
  EXPECT_THAT(textOf("<text>index2"), HasSubstr("3 days"));
  sleep(400);
  shot("shell/blocked");
  tap("<btn>notice1");
  EXPECT_THAT(platform_apps::lastLink(), testing::EndsWith("&cn=a%26b"));
  waitScene(SCENE::Intro);
}

TEST_F(Dialogs, TheTermsNeedBothTicks) {
  logIn();
  // Starting from the shop gives the last wait its meaning, since it is the ok button that has to
  // lead to the lobby.
  tap("<btn>Shop");
  waitScene(SCENE::Shop);
  auto* terms = cPolicyPopup::createPolicyPopup();
  sceneManager().getCurScene()->addChild(terms);
  ASSERT_TRUE(terms->StartWebView(AfterConsent::EnterLobby));
  tap("<btn>check1");
  EXPECT_FALSE(enabled("<btn>ok"));
  tap("<btn>check2");
  EXPECT_TRUE(enabled("<btn>ok"));
  // A ticked box is tapped through a node of its own, check_ok1. This takes the first tick back,
  // and ok must be disabled again although the second tick still stands.
  tap("<btn>check_ok1");
  EXPECT_FALSE(enabled("<btn>ok"));
  tap("<btn>check1");
  shot("shell/terms");
  tap("<btn>ok");
  waitScene(SCENE::Lobby);
}

TEST_F(Dialogs, ADailyNoticeThatWasPutOffStaysAwayForADay) {
  logIn();
  // Returns null while the notice is put off, which makes the same call serve for showing it and
  // for asking whether it would be shown.
  const auto open = [] {
    return cNoticePopup::createNoticePopup("https://news.example", "News", NoticeKind::BeforeLobbyDaily);
  };
  sceneManager().getCurScene()->addChild(open());
  tap("<_btn>check1");
  shot("shell/daily_notice");
  tap("<btn>close");
  EXPECT_EQ(open(), nullptr);
  // One second more than a day, in milliseconds: 86,400 + 1 seconds.
  Clock::advance(86'401'000);
  step();
  EXPECT_NE(open(), nullptr);
}

TEST_F(Dialogs, AWebPageOpensInItsFrameAndCloses) {
  logIn();
  cWebViewPopup::ShowWebViewPopup(WebPage::GameGuide);
  // The page is recognised by the start of its address on the screen, and the same text must be
  // gone after closing.
  waitText("https://support.");
  shot("shell/web_page");
  tap("<btn>close");
  sleep(500);
  EXPECT_FALSE(shows("https://support."));
}

}  // namespace
}  // namespace quenza
