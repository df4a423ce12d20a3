/*
 * Covers the way from the login buttons through the master server and the game server to the hub,
 * with its refusals, blocks, guests and lost connections. The lobby scene is built anew when the
 * player touches to start, so several tests give it a reward or notice before that touch and look
 * for it in the new scene afterwards. Messages during a stalled login are handed straight to the
 * lobby; after the login they travel through the server.
 */
#include "base/clock.h"
#include "engine/audio.h"
#include "net/net.h"
#include "platform/zantorq_manager.h"
#include "protocol/replies/login_replies.h"
#include "protocol/replies/notice_replies.h"
#include "protocol/requests/login_requests.h"
#include "server/account/login_service.h"
#include "social/events/daily_scene.h"
#include "state/option.h"
#include "state/string_table.h"
#include "tests/journeys/lobby/lobby_journey.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

class LoginJourney : public LobbyJourney {
 protected:
  // Leaves the client connected to a server that has stopped answering.
  void stallAt(MessageId request) {
    // The request has to be ignored before the tap, or its answer could already be on the way.
    // Waiting for the count then makes sure the client has got as far as asking.
    server().ignore(request);
    tap("<btn>brisel1");
    waitUntil([&] { return server().requestCount(request) > 0; });
  }

  // Hands the message to the lobby without server or connection, so it works while the login is
  // stalled. deliver() would not do there, as it needs the client to take a coin balance from the
  // server.
  void receive(const Message& message) {
    Packet packet = message.packet();
    lobby().OnReceive(packet);
  }
};

TEST_F(LoginJourney, LeadsFromTheButtonsToTheHub) {
  account().money = 123'456;
  waitFor("<btn>brisel1");
  EXPECT_FALSE(visible("<btn>guest"));
  EXPECT_EQ(textOf("<text>version"), "Pelix Quenza v40");
  sleep(600);
  shot("lobby/login");

  tap("<btn>brisel1");
  waitFor("Loading_touch");
  shot("lobby/touch_to_start");
  const auto login = server().lastRequest<ASK_LOGININFO_ZANTORQ>();
  EXPECT_EQ(+login->platform, 5);
  EXPECT_EQ(login->idKind.view(), "openid");
  EXPECT_FALSE(login->accessToken.empty());

  touch(kWorldCenter);
  waitFor("<btn>start");
  waitUntil([&] { return server().requestCount(MessageId::AskMailList) > 0; });
  EXPECT_EQ(textOf("<text>quenzaMoney"), "123,456");
  EXPECT_EQ(textOf("<_text>Name"), account().nickname.view());
  EXPECT_EQ(textOf("<_text>Money"), "Classic Dice");
  EXPECT_TRUE(visible("<btn>bg")) << "the card";
  waitText("Mabel");
  EXPECT_TRUE(visible("<btn>Lucky")) << "the rebuilt lobby has the server's features";
  sleep(5000);
  shot("lobby/hub");
}

TEST_F(LoginJourney, ARefusalLeadsBackToTheIntro) {
  server().world().service<server::LoginService>().masterResult = MasterResult::ServersFull;
  tap("<btn>brisel1");
  waitText("All servers are full");
  // The connection to the master server is closed with the refusal, before the player confirms it.
  EXPECT_FALSE(cNet::sharedClass()->checkMasterScoket());
  tap("<btn>okBtn");
  waitScene(SCENE::Intro);
  waitUntil([] { return !Audio::shared().currentMusic().empty(); }, "the tune");
}

TEST_F(LoginJourney, GoesOnOnlyWithAServerThatServesThisVersion) {
  stallAt(MessageId::AskGameServer);
  struct Case {
    int oldest, current;
    bool passes;
  };
  // The client is version 40. It passes when it equals the current version, even with 41 as the
  // oldest, or when it is at least the oldest, as with 40 and 0. A current version of -1 stops it
  // without the message s1538, as the check at the start of the next round shows. With 41 and 39
  // neither rule holds, and the message appears.
  for (const auto [oldest, current, passes] : {Case{41, 40, true}, {40, 0, true}, {40, -1, false}, {41, 39, false}}) {
    // The stalled request has been counted already, so only an increase tells that the client went
    // on.
    const int asked = server().requestCount(MessageId::AskGameServer);
    EXPECT_FALSE(shows(tr("s1538")));
    receive(MasterHelloReply{oldest, current});
    sleep(500);
    waitRoundTrip();
    EXPECT_EQ(server().requestCount(MessageId::AskGameServer) > asked, passes) << oldest << ", " << current;
  }
  EXPECT_TRUE(shows(tr("s1538")));
  EXPECT_FALSE(cNet::sharedClass()->checkMasterScoket());
}

TEST_F(LoginJourney, ABlockedAccountIsTold) {
  stallAt(MessageId::AskGameServer);
  // These two codes leave no block message behind. Code 59, with an end a day ahead and a reason,
  // shows the reason and closes the connection.
  for (const int harmless : {58, 67}) receive(CSC_ACCOUNT_BLOCK{harmless});
  EXPECT_FALSE(global().getBlockMsgBox());
  receive(CSC_ACCOUNT_BLOCK{59, Clock::epochSeconds() + 86'400, "Rude chat"});
  waitText("Rude chat");
  EXPECT_FALSE(cNet::sharedClass()->checkMasterScoket());
}

TEST_F(LoginJourney, OnlyKeepingTheAccountIsConfirmed) {
  stallAt(MessageId::Login);
  lobby().WithDrawlRollback(WithdrawalAnswer::Withdraw);
  EXPECT_FALSE(global().getWithDrawlRollback());
  sleep(200);

  // The login is answered again from here on, so the next choice can go through. It travels in the
  // login request itself, where the last lines read it back.
  server().ignore(MessageId::Login, false);
  lobby().WithDrawlRollback(WithdrawalAnswer::KeepAccount);
  waitText("just as you left it");
  const WithdrawalAnswer answer = server().lastRequest<ASK_LOGININFO_ZANTORQ>()->withdrawalAnswer;
  EXPECT_EQ(answer, WithdrawalAnswer::KeepAccount);
}

TEST_F(LoginJourney, TheServersHeartbeatIsAnswered) {
  logIn();
  // The server sends its heartbeat at its own pace, so this wait is given far more time than
  // usual.
  waitUntil([&] { return server().requestCount(MessageId::HeartbeatAnswer) > 0; }, "the answer", 50'000);
}

TEST_F(LoginJourney, AServerMoveIsFollowedOnce) {
  logIn();
  // The address is that of the same game server, so the client moves to where it already is. It
  // must announce itself with the move request and the new user number, not with a second login.
  server().push(CSC_DESTCHANNELINFO{"127.0.0.1", server().world().ports().game, {.userNumber = 3}});
  waitUntil([&] { return server().lastRequest<CCS_CONNECT_MOVECHAN>().has_value(); });
  EXPECT_EQ(+myUser().userNumber, 3);
  EXPECT_EQ(server().requestCount(MessageId::Login), 1);
  EXPECT_FALSE(global().getIsGameServerMove());
}

TEST_F(LoginJourney, AWaitingRewardOutlivesItsItemAndTheRebuild) {
  server().world().service<server::LoginService>().socialPointsOff = true;  // so that no popup takes it
  tap("<btn>brisel1");
  waitUntil([] { return global().getIsLogin(); });
  deliver(SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ{1000, 200, {.uid = 77, .itemId = 40001}, 20});
  // The item leaves the inventory while the reward still waits, yet the reward has to keep its own
  // hold on it through the rebuild.
  deliver(ItemRemovedReply{77});
  // Remembers the present lobby, to prove after the touch that another one has taken its place.
  const WeakRef<cLobbyScene> before = &lobby();

  waitFor("Loading_touch");
  touch(kWorldCenter);
  waitFor("<btn>start");
  EXPECT_NE(before.get(), &lobby());
  EXPECT_EQ(lobby().getDailyItem()->uid(), 77);
  // The sum of 1000 and the bonus of 200; neither part may be lost in the rebuild.
  EXPECT_EQ(lobby().getDailyAddMoney() + lobby().getAddZantorqBonusMoney(), 1200);
  EXPECT_FALSE(visible("<btn>freeTicket"));
}

TEST_F(LoginJourney, WhatWaitsForAnAccountOutlivesTheConnectionButIsShownToNobodyElse) {
  tap("<btn>brisel1");
  waitUntil([] { return global().getIsLogin(); });
  deliver(SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ{1000, 200, {.uid = 77, .itemId = 40001}, 20});
  deliver(TermEventWithDaysReply{.event{.uid = 9, .kind = kAttendanceTermEvent, .progress = 1}, .daysLeft = 5});
  waitFor("Loading_touch");
  loseConnection();
  // With the connection gone, this touch leads to a notice and back to the prompt instead of into
  // the hub. Only the second touch enters, and the card and the attendance board then appear one
  // after the other.
  touch(kWorldCenter);
  waitGone("<text>notice1");
  waitFor("Loading_touch");
  touch(kWorldCenter);
  waitText("Flip it");
  tap("<btn>start");
  tap("<btn>Receive");
  waitUntil([] { return lobby().getRoot()->getChildByTag(LobbyTag::Attendance) != nullptr; }, "the board");

  // Fills everything that may wait for an account once more. The login under another id below has
  // to clear it all, or the next player would see it.
  deliver(SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ{1000, 200, {.uid = 78, .itemId = 40001}, 20});
  lobby().setCheckQuiescence(true);
  global().setWithDrawlRollback(true);
  global().setloginUUID("somebody else");
  lobby().LoginGameServer(WithdrawalAnswer::None);
  EXPECT_FALSE(global().getWithDrawlRollback());
  EXPECT_FALSE(lobby().getDailyItem());
  EXPECT_FALSE(lobby().getCheckQuiescence());
}

TEST_F(LoginJourney, TheDailyCardAddsTheVipBonusOnce) {
  tap("<btn>brisel1");
  waitUntil([] { return global().getIsLogin(); });
  deliver(SC_RESULT_DEAILY_CHARACTER_CARD_ZANTORQ{1000, 200, {.uid = 77, .itemId = 40001}, 20});
  waitFor("Loading_touch");
  touch(kWorldCenter);
  waitText("Flip it");
  // 1000 and a bonus of 200. Adding the bonus a second time would give 1400.
  EXPECT_EQ(lobby().getRoot()->getChildByTag<cDailyScene>(LobbyTag::DailyCard)->getAddMoney(), 1200);
}

TEST_F(LoginJourney, ANoticeThatComesWithTheLoginOutlivesTheRebuild) {
  tap("<btn>brisel1");
  waitFor("Loading_touch");
  // Arrives at the old lobby, before the touch that replaces it.
  deliver(CSC_NOTICE{{{.text = "Short break on Monday.", .isShown = 1, .endTime = INT64_MAX}}});
  const WeakRef<cLobbyScene> before = &lobby();
  touch(kWorldCenter);
  waitFor("<btn>start");
  EXPECT_NE(before.get(), &lobby());
  waitText("Short break");
  tap("<btn>notice1");
  waitGone("<text>index3");
}

TEST_F(LoginJourney, AGuestKeepsOneIdAndGetsTheGuestsHub) {
  waitFor("<btn>brisel1");
  cZantorqManager::m_platform = eSNSTYPE::Messenger;  // names the master server
  // The button is not visible on this screen and cannot be tapped, so its command goes straight to
  // the layer.
  lobby().getUILayer()->sendCommand("<btn>guest");
  waitText("playing as a guest");
  // The usual text form of a UUID: 32 hex digits and four hyphens. The same id has to be the one
  // sent to the master server.
  EXPECT_EQ(userOptions().getGuestUUID().size(), 36u);
  EXPECT_EQ(server().lastRequest<CCM_ASK_DESTSERVERINFO>()->loginId.view(), userOptions().getGuestUUID());
  sleep(600);
  shot("lobby/guest");
}

}  // namespace

}  // namespace quenza
