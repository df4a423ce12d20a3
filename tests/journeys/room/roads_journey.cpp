// The roads out of a screen that end what it had begun, and what the next screen then finds.
#include "net/net.h"
#include "platform/zantorq_manager.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/friend_replies.h"
#include "rules/item_info.h"
#include "shell/dialogs/message_box.h"
#include "shell/scene_manager.h"
#include "social/events/event_popup.h"
#include "state/util.h"
#include "tests/journeys/room/room_journey.h"
#include "widgets/ui_layer_ex.h"

namespace quenza {
namespace {

// The round trip of a slow line, and the unit in which the tests wait for its late answers.
constexpr int kSlowMs = 2000;
// A piece of the invitation's text, by which the tests tell whether the popup is on show.
constexpr auto kInvitation = "saved you a seat";

class Roads : public RoomJourney {
 protected:
  Roads() {
    account().clovers = 50;
    account().seedTickets[0] = account().seedTickets[1] = 9;
  }

  // Waits 8 seconds, four slow round trips, so that answers still under way can arrive. They may
  // neither change the screen, nor leave the player in a room on the server, nor open a dialog.
  void expectToStayOn(SCENE scene) {
    sleep(4 * kSlowMs);
    EXPECT_EQ(sceneId(), static_cast<int>(scene));
    EXPECT_FALSE(serverRoom());
    EXPECT_FALSE(visible("<btn>okBtn"));
  }

  void reconnect() {
    loseConnection();
    touch(kWorldCenter);
    waitGone("<text>notice1");
  }

  void goHome() {
    tap("<btn>lobbyExit");
    waitScene(SCENE::Lobby);
    sleep(kSettleMs);
  }

  // The heading on show, as a stake.
  int titledStake() {
    CCVxSprite* heading = sceneManager().getCurScene()->getBG()->sprite("<scene>lobbyTitle");
    // The headings are the layers title_12 to title_14, one for each stake. The loop stops at the
    // first that is not hidden: if title_12 is hidden and title_13 is not, the stake is 1. A
    // result of 3 means that none is on show.
    int stake = 0;
    while (stake < 3 && heading->getOverrideLayerInfo("title", fmt::format("title_{}", 12 + stake))->hidden) ++stake;
    return stake;
  }

  void expectPricesOf(int stake) {
    EXPECT_EQ(textOf("<text>itemcost1"), cUtil::NumToMoney(priceOf(item_id::kBoosters[stake][0])));
  }

  // From the match screen into a room on the next board.
  void expectFreshMatch(int stake, const RoomWish& wish = {}) {
    // The heading is checked before anything is tapped, because it shows whether the screen kept
    // the stake of an earlier visit.
    EXPECT_EQ(titledStake(), stake);
    rollToNextBoard();
    askForMatch(wish);
    waitScene(SCENE::Room);
    expectTheFilesOfTheBoard();
    expectPricesOf(stake);
    ASSERT_TRUE(serverRoom());
    const ROOMINFO& room = serverRoom()->info();
    EXPECT_EQ(+room.stake, stake);
    EXPECT_EQ(room.gameType, wish.type);
    EXPECT_EQ(room.friendRoom, wish.withFriends);
    // Collected over the whole test, so that it can tell at the end how many different boards it
    // has seen.
    boards.insert(+room.mapKind);
    // A room with friends is made without an AutoMatch request, so the last one on record would
    // belong to an earlier room.
    if (wish.withFriends) return;
    const auto request = server().lastRequest<CCS_ASK_AUTO_MATCH>().value();
    EXPECT_EQ(+request.stake, stake);
    EXPECT_EQ(+request.mapKind, +room.mapKind);
    // A team game asks for all seats, whatever number of players the wish names.
    EXPECT_EQ(+request.maxPlayers, wish.type == GameType::Team ? kMaxSeats : wish.players);
  }

  // Waits for the room to settle first, so that going back does not fall into its opening.
  void leaveRoom() {
    sleep(kSettleMs);
    back();
    waitScene(SCENE::Match);
  }

  // An invitation from a friend, into Bob's room.
  CSC_INVITE_FRIEND invitationToBob() {
    // Bob's room has to exist before its number and key can be copied into the invitation. The
    // player must be logged in already, since Mabel is looked up in the client's list of friends.
    seatBob();
    const ROOMINFO& room = server().world().service<server::RoomService>().rooms().back().info();
    return {.inviterUid = global().GetFriendInfo("friend:Mabel")->getUserUID(),
            .roomNumber = room.number,
            .roomKey = room.key};
  }

  // Kinds of board that expectFreshMatch has come across, each kept once.
  std::set<int> boards;
};

// One long session instead of many short ones: whatever a mode leaves behind, be it stake, board,
// prices or loaded files, would show up in the next.
TEST_F(Roads, ALongChainOfModesFindsEachStageLikeItsFreshStart) {
  logIn();
  cMessageBox::ShowMessageBoxTutorialPopup(false);
  tap("<btn>yesBtn");
  waitScene(SCENE::InGameLoading);
  // The connection is lost while the tutorial loads. Afterwards the player is in the lobby, and
  // the tutorial does not go on.
  reconnect();
  waitScene(SCENE::Lobby);
  waitText("Ends in");

  // The time is 0 until the scores have arrived, and a 0 remembered too early would make the later
  // comparison fail.
  waitUntil([] { return global().getMyUpdateDateTime() != 0; }, "the week's scores");
  const int64_t lastScoreTime = global().getMyUpdateDateTime();
  goToMatch("<btn>business");
  expectFreshMatch(1);
  leaveRoom();
  EXPECT_EQ(global().getMyUpdateDateTime(), lastScoreTime) << "nothing was played";
  tap("<btn>plus1");
  waitScene(SCENE::Shop);
  sleep(kSettleMs);
  goHome();

  goToComputerMatch();
  tap("<btn>plus3");
  waitScene(SCENE::Shop);
  sleep(kSettleMs);
  goHome();

  goToStakes();
  tap("<btn>easy");
  waitScene(SCENE::EasyMatch);
  // The easy screen has a price row of its own, the one after the three stakes.
  expectPricesOf(3);
  tap("<btn>start");
  waitText("Game Matching");
  expectTheFilesOfTheBoard();
  EXPECT_EQ(+server().lastRequest<CCS_ASK_AUTO_MATCH>()->stake, 3);
  ASSERT_TRUE(serverRoom());
  // Lost in the middle of a search. The return leads to the lobby, and the next match must not
  // inherit stake 3 from here.
  reconnect();
  waitScene(SCENE::Lobby);
  waitText("Ends in");

  goToMatch();
  expectFreshMatch(0, {.players = 3});
  leaveRoom();
  expectFreshMatch(0, {.type = GameType::Team});
  leaveRoom();
  back();
  waitScene(SCENE::MatchMode);
  tap("<btn>first");
  waitScene(SCENE::Match);
  // Reconnecting on the match screen keeps both the screen and its stake, which
  // expectFreshMatch(2) then finds in the heading and in the request.
  reconnect();
  waitScene(SCENE::Match);
  sleep(kSettleMs);
  expectFreshMatch(2, {.players = 4});
  leaveRoom();
  expectFreshMatch(2, {.withFriends = true});
  leaveRoom();
  // Five rooms were opened on the way, each after rolling on by one board, and together they have
  // to cover three kinds.
  EXPECT_EQ(boards.size(), 3u);

  goHome();
  tap("<btn>Inventory");
  waitScene(SCENE::Inventory);
  server().push(invitationToBob());
  tap("<btn>okBtn");
  waitScene(SCENE::Room);
  EXPECT_TRUE(shows("Bob"));
  expectTheFilesOfTheBoard();
  leaveRoom();
  // The last stake chosen by hand was 2, but the invitation led to a room of stake 0, and the
  // match screen follows the room that was left.
  EXPECT_EQ(titledStake(), 0);

  goHome();
  goToComputerMatch();
  tap("<btn>Lv_L");
  tap("<btn>startSingle");
  waitScene(SCENE::Game);
  expectTheFilesOfTheBoard();
  playUntilMyThrow();
  // A running game against the computer is resumed instead of ending in the lobby, and it still
  // knows its difficulty.
  reconnect();
  waitScene(SCENE::Reconnect);
  waitScene(SCENE::Game);
  EXPECT_TRUE(global().getAiPlayFlag());
  EXPECT_EQ(global().getAiDifficulty(), 3) << "which sets the rewards";
}

TEST_F(Roads, AMatchThatComesTooLateGoesNoFurther) {
  struct Road {
    const char* button;
    SCENE scene;
  };
  for (const Road& road : {Road{"<btn>plus1", SCENE::Shop}, Road{"<btn>business", SCENE::Match},
                           Road{"<btn>easy", SCENE::EasyMatch}, Road{"<btn>single", SCENE::AiMatch}}) {
    // The search is left at two different points: while the answer to the match request is under
    // way, and while a room of the player's own is being made.
    for (const MessageId lastRequest : {MessageId::AutoMatch, MessageId::CreateRoom}) {
      SCOPED_TRACE(road.button);
      goToMatch();
      // The counts go on growing through all the rounds, so each round compares with its own
      // start.
      const int before = server().requestCount(lastRequest);
      server().line().roundTripMs = kSlowMs;
      askForMatch({});
      waitUntil([&] { return server().requestCount(lastRequest) > before; }, "the request");
      back();
      waitScene(SCENE::MatchMode);
      tap(road.button);
      expectToStayOn(road.scene);
      // Back to a quick line and to the lobby, so that the next round starts clean.
      server().line().roundTripMs = 0;
      changeScene(SCENE::Lobby);
      sleep(kSettleMs);
    }
  }
  // After all these abandoned searches an ordinary one still gets its room.
  enterRoom();
}

// The old search is left when the client has already been sent on to a channel. Its room may still
// come, but the player has to end up in the one that was asked for last, with stake 1 and three
// seats.
TEST_F(Roads, ANewerWishIsServedAlthoughTheOldRoomStillComes) {
  for (const int silenceMs : {kSlowMs, 40'000}) {
    goToMatch();
    const int channelsBefore = server().requestCount(MessageId::EnterChannel);
    server().line().roundTripMs = kSlowMs;
    askForMatch({});
    waitUntil([&] { return server().requestCount(MessageId::EnterChannel) > channelsBefore; }, "the way to the room");
    server().line().roundTripMs = silenceMs;
    sleep(kSlowMs);
    back();
    waitScene(SCENE::MatchMode);
    tap("<btn>business");
    waitScene(SCENE::Match);
    // The new wish falls into the silence. For 40 seconds this waits another 19, for 2 seconds not
    // at all.
    sleep(silenceMs / 2 - kSlowMs / 2);
    askForMatch({.players = 3});
    server().line().roundTripMs = kSlowMs;
    waitScene(SCENE::Room, 3 * silenceMs + 10 * kSlowMs);
    // Two more slow round trips give the old room the chance to push its way in before the checks.
    sleep(2 * kSlowMs);
    ASSERT_TRUE(serverRoom());
    EXPECT_EQ(+serverRoom()->info().stake, 1);
    EXPECT_EQ(+serverRoom()->info().maxPlayers, 3);
    EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Room));
    server().line().roundTripMs = 0;
    leaveRoom();
    goHome();
  }
}

TEST_F(Roads, AComputerGameIsPaidOnceAlthoughAnOldRoomStillComes) {
  // Hides the shared constant of the same name within this test.
  constexpr int kSilenceMs = 20'000;
  goToMatch();
  server().line().roundTripMs = kSlowMs;
  askForMatch({});
  waitUntil([&] { return server().requestCount(MessageId::EnterChannel) == 1; }, "the way to the room");
  server().line().roundTripMs = kSilenceMs;
  sleep(kSlowMs);
  back();
  waitScene(SCENE::MatchMode);
  tap("<btn>single");
  // Read after the search was left, so that the clover of the computer game is the only one in the
  // difference.
  const int64_t clovers = account().clovers;
  tap("<btn>startSingle");
  waitScene(SCENE::Game, 5 * kSilenceMs);
  server().line().roundTripMs = 0;
  // What was still under way on the slow line arrives now. It must neither end the game nor take a
  // second clover.
  sleep(kSilenceMs);
  EXPECT_TRUE(games().gameOf(server().player()));
  EXPECT_EQ(+account().clovers, clovers - 1);
  EXPECT_EQ(+myUser().clovers, clovers - 1);
}

TEST_F(Roads, AMatchThatIsNeverAnsweredHoldsUpNoOther) {
  goToMatch();
  server().ignore(MessageId::AutoMatch);
  askForMatch({});
  back();
  waitScene(SCENE::MatchMode);
  // The first request stays unanswered for good. Only the requests from here on are served.
  server().ignore(MessageId::AutoMatch, false);
  tap("<btn>business");
  waitScene(SCENE::Match);
  askForMatch({});
  waitScene(SCENE::Room);
}

TEST_F(Roads, ASearchThatWasLeftFindsItsRoomTooLateForTheNext) {
  goToMatch();
  // Bob's room has stake 0, the new search has stake 1, and so the stake tells at the end which of
  // the two rooms was entered.
  const CSC_INVITE_FRIEND room = invitationToBob();
  server().ignore(MessageId::AutoMatch);
  askForMatch({});
  back();
  waitScene(SCENE::MatchMode);
  server().ignore(MessageId::AutoMatch, false);
  tap("<btn>business");
  waitScene(SCENE::Match);
  sleep(kSettleMs);
  server().line().roundTripMs = kSlowMs;
  askForMatch({});
  // Arrives while the second search waits for its own answer, and looks like one, but names the
  // room of the first search.
  server().push(CSC_AUTO_MATCH_ROOM_INFO{.roomKey = room.roomKey, .roomNumber = room.roomNumber});
  waitScene(SCENE::Room);
  EXPECT_EQ(+serverRoom()->info().stake, 1);
}

TEST_F(Roads, ALostRaceForARoomIsMadeGoodByANewOne) {
  goToMatch("<btn>business");
  server().ignore(MessageId::AutoMatch);
  askForMatch({});
  waitUntil([&] { return server().requestCount(MessageId::AutoMatch) == 1; }, "the request");
  // Answers are switched on again before the push, so that the client's second request gets a real
  // room.
  server().ignore(MessageId::AutoMatch, false);
  // Names a room that this test has not set up. Entering it fails, and the client asks for a match
  // once more, which makes two requests.
  server().push(CSC_AUTO_MATCH_ROOM_INFO{.roomKey = 1, .channel = 1, .roomNumber = 5});
  waitScene(SCENE::Room);
  EXPECT_EQ(server().requestCount(MessageId::AutoMatch), 2);
}

// Three ways to a room compete: the player's own search at stake 1, an old invitation from the
// chat app and the one from Mabel. The one accepted last wins, which Bob's presence and stake 0
// show.
TEST_F(Roads, AnInvitationLeadsToItsOwnRoomWhateverElseWasAsked) {
  goToMatch("<btn>business");
  server().push(invitationToBob());
  waitText(kInvitation);
  server().line().roundTripMs = kSlowMs;
  askForMatch({});
  // An older one, opened in the chat app.
  cZantorqManager::ReceiveRunParamInfo({.inviteTime = 1, .group = 0, .channel = 0, .roomSeq = 5, .room = 77});
  tap("<btn>okBtn");
  waitScene(SCENE::Room);
  EXPECT_TRUE(shows("Bob"));
  EXPECT_EQ(+serverRoom()->info().stake, 0);
}

TEST_F(Roads, AnInvitationLeadsOutOfARoomThatIsBeingMade) {
  goToMatch("<btn>business");
  server().push(invitationToBob());
  waitText(kInvitation);
  server().line().roundTripMs = kSlowMs;
  // Counted only after Bob has his room, so that the wait below is for the player's own.
  const int roomsBefore = server().requestCount(MessageId::CreateRoom);
  askForMatch({});
  waitUntil([&] { return server().requestCount(MessageId::CreateRoom) > roomsBefore; }, "the player's own room");
  // Accepted while the answer about the player's own room is still on its way. That room must not
  // take the place of Bob's.
  tap("<btn>okBtn");
  waitScene(SCENE::Room);
  EXPECT_TRUE(shows("Bob"));
}

TEST_F(Roads, AnInvitedRoomThatIsGoneIsAskedForTwiceMore) {
  goToMatch();
  server().push(invitationToBob());
  const int before = server().requestCount(MessageId::EnterRoom);
  // The server does not answer by itself, so each refusal below belongs to exactly one request.
  server().ignore(MessageId::EnterRoom);
  tap("<btn>okBtn");
  // The first request comes from the tap, and two more follow by themselves after a refusal. The
  // third refusal brings the dialog, and closing it sends no fourth.
  for (int sent = 1; sent <= 3; ++sent) {
    waitUntil([&] { return server().requestCount(MessageId::EnterRoom) == before + sent; }, "the request");
    server().push(RequestResultReply{ResultCode::MatchedRoomGone});
  }
  tap("<btn>okBtn");
  EXPECT_EQ(server().requestCount(MessageId::EnterRoom), before + 3);
}

TEST_F(Roads, AnInvitationAcceptedWhileTheCloverFliesGivesItBack) {
  // Once with an immediate answer and once with one that comes after the invitation was accepted.
  for (const int roundTripMs : {0, kSlowMs}) {
    account().clovers = 1;
    goToComputerMatch();
    server().push(invitationToBob());
    waitText(kInvitation);
    server().line().roundTripMs = roundTripMs;
    tap("<btn>startSingle");
    // The client takes the clover off its own display at the tap, without waiting for the server.
    // Since the game does not come about, it has to put it back.
    EXPECT_EQ(+myUser().clovers, 0);
    tap("<btn>okBtn");
    waitScene(SCENE::Room);
    EXPECT_TRUE(shows("Bob"));
    sleep(kSettleMs);
    EXPECT_EQ(+myUser().clovers, 1);
    server().line().roundTripMs = 0;
    leaveRoom();
    goHome();
  }
}

TEST_F(Roads, ALateAnswerToLeavingARoomMovesNobody) {
  enterRoom();
  sleep(kSettleMs);
  // The answer to leaving takes 4 seconds, by which time the player has gone from the shop to the
  // lobby. The 8 seconds of expectToStayOn cover it.
  server().line().roundTripMs = 2 * kSlowMs;
  sceneManager().BuildGotoShop(Currency::Money);
  tap("<btn>okBtn");
  waitScene(SCENE::Shop);
  goHome();
  expectToStayOn(SCENE::Lobby);

  goToMatch();
  // The same again by the popup's road to the computer game. The line is still slow, so the
  // search's room is left behind in the same way.
  cUtil::showEventPopup(eventType::RecommendedItem);
  tap("<btn>SinglePlay");
  waitScene(SCENE::AiMatch);
  back();
  waitScene(SCENE::MatchMode);
  expectToStayOn(SCENE::MatchMode);
}

TEST_F(Roads, AnInvitationOpenedInTheChatAppWaitsForTheHubButNotForLong) {
  goToStakes();
  const CSC_INVITE_FRIEND room = invitationToBob();
  // Opens an invitation of the given age. On the stakes screen it changes nothing yet; going back
  // to the lobby is what lets it take effect.
  const auto openMessage = [&](int64_t age) {
    cZantorqManager::ReceiveRunParamInfo({.inviteTime = global().getServerTime() - age,
                                          .group = 0,
                                          .channel = 0,
                                          .roomSeq = room.roomKey,
                                          .room = room.roomNumber});
    sleep(kSettleMs);
    EXPECT_EQ(sceneId(), static_cast<int>(SCENE::MatchMode));
    back();
  };
  // At an age of 1200 the invitation has lapsed and the player stays in the lobby. At 0 the same
  // step leads into Bob's room.
  openMessage(1200);
  waitScene(SCENE::Lobby);
  expectToStayOn(SCENE::Lobby);
  goToStakes();
  openMessage(0);
  waitScene(SCENE::Room);
  EXPECT_TRUE(shows("Bob"));
}

TEST_F(Roads, AnInvitationIsOfferedOnlyToThoseWhoCanJoin) {
  goToMatch();
  // It names no room, as nobody accepts it here and only the offer matters.
  const CSC_INVITE_FRIEND invitation{.inviterUid = global().GetFriendInfo("friend:Mabel")->getUserUID()};
  server().push(invitation);
  waitText(kInvitation);
  askForMatch({.players = 4});
  waitScene(SCENE::Room);
  sleep(kSettleMs);
  // Entering a room of one's own removes the open offer, and none is kept back for later either.
  EXPECT_FALSE(shows(kInvitation));
  EXPECT_FALSE(global().getReserveFriendInvitePopup());

  server().push(invitation);
  // In a room the client declines by itself, without showing the invitation. Changing cards still
  // counts as being in the room, so the offer does not appear there either.
  waitUntil([&] { return server().requestCount(CCS_RESPONSE_INVITE::kId) == 1; }, "the answer that I am busy");
  tap("<btn>idchange");
  waitScene(SCENE::Inventory);
  sleep(kSettleMs);
  EXPECT_FALSE(shows(kInvitation));

  // Sent out of the room meanwhile, there is no way back to it.
  EXPECT_TRUE(visible("<btn>lobbyBack"));
  // The room is lost while the player is on the card screen, so the button that led back to it has
  // to go.
  server().push(RoomLeftReply{});
  tap("<btn>okBtn");
  EXPECT_FALSE(visible("<btn>lobbyBack"));
}

TEST_F(Roads, ATicketLeadsToItsOwnStakeAndAnOfferEndsWithItsScreen) {
  account().seedTickets[0] = account().seedTickets[1] = 0;
  goToStakes();
  tap("<btn>first");
  waitFor("<btn>laterBtn");
  // Leaves with the offer still open. The next visit must not find it there.
  back();
  waitScene(SCENE::Lobby);
  sleep(kSettleMs);
  goToStakes();
  sleep(kSettleMs);
  EXPECT_FALSE(visible("<btn>laterBtn"));

  server().line().roundTripMs = kSlowMs;
  tap("<btn>business");
  tap("<btn>okBtn");
  // Tapped while the purchase of the business ticket is still under way. The ticket then opens
  // stake 1, not the stake tapped last, and no offer for the other remains.
  tap("<btn>first");
  waitScene(SCENE::Match);
  EXPECT_EQ(titledStake(), 1);
  EXPECT_FALSE(visible("<btn>laterBtn"));

  // A refusal in its room is not for want of the ticket.
  server().line().roundTripMs = 0;
  askForMatch({});
  waitScene(SCENE::Room);
  sleep(kSettleMs);
  // The same refusal that could bring an offer on the stakes screen leaves the player in the room.
  server().push(RequestResultReply{ResultCode::NotEnoughMoney});
  sleep(kSlowMs);
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Room));
}

TEST_F(Roads, WhatLiesOverAScreenIsGoneAtTheNextVisit) {
  logIn();
  for (const auto& [screen, opener] :
       {std::pair{"<btn>Inventory", "<btn>i"}, {"<btn>Dice", "<btn>info"}, {"<btn>Shop", "<btn>cardInfo"}}) {
    SCOPED_TRACE(screen);
    tap(screen);
    tap(opener);
    waitFor("<btn>chacard");
    back();
    waitScene(SCENE::Lobby);
    sleep(kSettleMs);
    tap(screen);
    // Only when the screen is back and has settled does the missing card view mean anything.
    waitFor(opener);
    sleep(kSettleMs);
    EXPECT_FALSE(visible("<btn>chacard"));
    changeScene(SCENE::Lobby);
    sleep(kSettleMs);
  }
}

TEST_F(Roads, AGameThatStartsWhileThePlayerChangesCardsIsNoVisitFromTheRoom) {
  enterRoom();
  seatBob();
  bob->send(CCS_READY{.state = ReadyState::Ready});
  waitUntil([&] { return serverRoom()->canStart(); }, "Bob to be ready");
  tap("<btn>idchange");
  waitScene(SCENE::Inventory);
  // Sent straight to the server, past the screens, because the card screen has no start button. It
  // stands for a start that was already under way when the player left the room screen.
  cNet::sharedClass()->SendCS_ASK_STARTGAME(serverRoom()->info().number, 0, myUser().uid);  // sent before
  waitScene(SCENE::Game);
  server().push(RoomLeftReply{});
  // The way out leads to the match screen and not to the card screen, from which the game was
  // entered.
  waitScene(SCENE::Match);
  EXPECT_FALSE(visible("<btn>okBtn"));
}

TEST_F(Roads, ARefusedComputerGameLeadsBackWithItsClover) {
  goToStakes();
  // A visit to the easy screen comes first, so that a way back remembered from there would lead
  // the refused game to the wrong screen.
  tap("<btn>easy");
  waitScene(SCENE::EasyMatch);
  back();
  tap("<btn>closeBtn");
  waitScene(SCENE::MatchMode);
  server().ignore(MessageId::SingleMatch);
  tap("<btn>single");
  // The clover has to come back exactly once. Without a balance from the server the client returns
  // it itself; if the balance of 50 came first, returning it again would make 51.
  for (const bool balanceFirst : {false, true}) {
    const int before = server().requestCount(MessageId::SingleMatch);
    tap("<btn>startSingle");
    waitUntil([&] { return server().requestCount(MessageId::SingleMatch) > before; }, "the request");
    if (balanceFirst) server().push(CloverBalanceReply{50});
    server().push(RequestResultReply{ResultCode::ComputerMatchFailed});
    waitScene(SCENE::AiMatch);
    EXPECT_EQ(+myUser().clovers, 50);
    tap("<btn>okBtn");
    waitGone("<btn>okBtn");
  }
}

TEST_F(Roads, OnlyTheStartRecordHasToNameAGameAgainstTheComputer) {
  account().clovers = 1;
  goToComputerMatch();
  server().ignore(MessageId::SingleMatch);
  tap("<btn>startSingle");
  waitUntil([&] { return server().requestCount(MessageId::SingleMatch) == 1; }, "the request");
  // An old room answers while the game is being asked for. The client leaves it and sends its
  // request a second time.
  server().push(RoomEnteredReply{});  // asked for long ago, it is left
  waitUntil([&] { return server().requestCount(MessageId::SingleMatch) == 2; }, "the same request");
  // Counted after the client has left the old room, so that any further departure would be
  // noticed.
  const int departures = server().requestCount(MessageId::LeaveRoom);
  server::Account& player = server().player();
  ROOMINFO room{.masterUid = player.uid(), .playerCount = 1, .maxPlayers = 2};
  // This record does not yet say that the game is against the computer. The client keeps loading
  // and does not take the room for a stranger's.
  server().push(RoomCreatedReply{room});
  sleep(kSlowMs);
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::InGameLoading));
  room.gameType = GameType::Computer;
  // The player sits on the first seat and the computer on the second. This record carries the game
  // type, and only now does the game open.
  games().start({.room = room, .seats{{{&player}, {&games().computerPlayer(0), true}}}});
  waitScene(SCENE::Game);
  EXPECT_EQ(server().requestCount(MessageId::LeaveRoom), departures);
}

}  // namespace
}  // namespace quenza
