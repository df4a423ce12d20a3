// The room: seats, the start, the ways out, and what is bought there.
#include "tests/journeys/room/room_journey.h"

#include "net/net.h"
#include "protocol/replies/account_replies.h"
#include "rules/item_info.h"
#include "server/account/login_service.h"
#include "shell/scene_manager.h"
#include "state/inventory.h"
#include "state/util.h"

namespace quenza {
namespace {

// The money is read after the room is entered, so the dice booster's price is the only difference
// left to explain. Of five clovers one goes for the match, leaving 4 in the server's account and
// in the client's copy alike.
TEST_F(RoomJourney, AutomaticMatchStartsAndChargesBoostersAndCloverOnce) {
  account().clovers = 5;
  enterRoom();
  const int64_t money = account().money;
  const int dice = item_id::kBoosters[0][2];
  settleAndShoot("alone");
  EXPECT_FALSE(visible("<btn>start"));
  tap("<btn>item3");
  // The label falls as soon as the booster is ticked, before there is anyone to play with. The
  // server's own balance is checked after the start.
  EXPECT_EQ(textOf("<text>quenzaMoney"), std::string(cUtil::NumToMoney(money - priceOf(dice))));

  // The player is already seated here, so Bob's search finds this room and he joins it as the
  // guest.
  seatBob();
  waitText("Bob");
  EXPECT_FALSE(visible("<btn>start"));
  // Bob sat down as NotReady, which keeps the start button hidden until this message.
  bob->send(CCS_READY{.state = ReadyState::Ready});
  waitFor("BgTimer");
  settleAndShoot("all_ready");
  tap("<btn>start");
  waitScene(SCENE::Game);
  sleep(kSettleMs);
  EXPECT_EQ(+server().lastRequest<CCS_ASK_STARTGAME>()->items.diceBooster, dice);
  EXPECT_EQ(+account().money, money - priceOf(dice));
  EXPECT_EQ(+account().clovers, 4);
  EXPECT_EQ(+myUser().clovers, 4);
}

TEST_F(RoomJourney, TeamMatchFillsUpAndIsPlayed) {
  // Replaces the hour set by the fixture's constructor, so that computer players take the free
  // seats after a second.
  options.seatFillDelayMs = 1000;
  enterRoom({.type = GameType::Team});
  waitFor("<btn>start");
  settleAndShoot("teams");
  tap("<btn>start");
  waitScene(SCENE::Game);
  playUntilMyThrow();
}

TEST_F(RoomJourney, GuestGetsReadyAndBecomesMaster) {
  logIn();
  // Bob comes first this time: with no room to be found he opens one, and the player joins it as
  // his guest.
  seatBob();
  enterRoom();
  tap("<btn>ready");
  waitFor("<btn>release");
  EXPECT_FALSE(enabled("<btn>item1"));
  settleAndShoot("guest_ready");

  bob->send(CCS_ASK_OUTROOM{});
  // All three must hold at once: the player is the master, Bob's name is gone, and the boosters
  // that being ready had locked can be changed again.
  waitUntil([&] { return global().IsMaster() && !shows("Bob") && enabled("<btn>item1"); }, "the room to be mine");
  EXPECT_FALSE(visible("<btn>ready"));
  back();
  waitScene(SCENE::Match);
  EXPECT_EQ(serverRoom(), nullptr);
  EXPECT_FALSE(visible("<btn>okBtn"));
}

TEST_F(RoomJourney, OnASlowLineReadyLocksTheBoostersAtOnceAndTheRoomIsLeftOnce) {
  logIn();
  seatBob();
  enterRoom();
  // The line is slowed only after the room is entered. With 1500 ms to an answer, the booster
  // button found disabled right after the tap must have been locked by the client itself.
  server().line().roundTripMs = 1500;
  tap("<btn>ready");
  EXPECT_FALSE(enabled("<btn>item1"));
  waitFor("<btn>release");
  // The presses fall at about 0, 500 and 1000 ms, all before an answer to the first can arrive
  // after 1500 ms.
  for (int press = 0; press < 3; ++press) {
    back();
    sleep(500);
  }
  waitScene(SCENE::Match);
  // One more press leads from Match to MatchMode. If one of the three earlier presses still took
  // effect later, the player would end up on another screen by the end of the pause.
  back();
  sleep(3000);
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::MatchMode));
}

TEST_F(RoomJourney, IdleGuestIsSentOutAndToldWhy) {
  logIn();
  seatBob();
  enterRoom();
  // Long enough for the countdown and its warning to appear, but not for the countdown to run out.
  sleep(9000);
  EXPECT_TRUE(visible("BgTimer"));
  EXPECT_EQ(textOf("<_text>idleWarning"), tr("roomIdleGuest"));
  shot("room/idle_warning");
  waitRoundTrip();
  waitScene(SCENE::Match, 5000);
  waitText(tr("s1728"));
  // The client asks to leave of its own accord, and does so a single time.
  EXPECT_EQ(server().requestCount(MessageId::LeaveRoom), 1);
}

TEST_F(RoomJourney, PlayerWithoutCloversIsSentOutAndToldWhy) {
  goToMatch();
  askForMatch({});
  waitScene(SCENE::InGameLoading);
  // Emptied in the client's copy alone and while the room is still loading. The server's account
  // keeps its clovers, so it is the client's count that turns the player away.
  myUser().clovers = 0;
  waitScene(SCENE::MatchMode);
  waitText(tr("s1918"));
}

TEST_F(RoomJourney, IdleMasterIsSentOutAndToldWhy) {
  options.seatFillDelayMs = 1000;
  enterRoom();
  waitFor("<btn>start");
  // After ten idle seconds the master must still have the room, and within about three more must
  // be out of it.
  sleep(10'000);
  EXPECT_NE(serverRoom(), nullptr);
  waitRoundTrip();
  waitScene(SCENE::Match, 3000);
  waitText(tr("s1728"));
}

TEST_F(RoomJourney, StartPressedInTimeCountsThoughTheAnswerTakesLong) {
  enterRoom();
  seatBob();
  bob->send(CCS_READY{.state = ReadyState::Ready});
  waitFor("BgTimer");
  // The silence outlasts the countdown, so a countdown that went on after the tap would put the
  // player out before the answer came.
  fallSilent(kSilenceMs);
  tap("<btn>start");
  waitScene(SCENE::Game);
  playUntilMyThrow();
}

TEST_F(RoomJourney, ReadyPressedInTimeCountsThoughTheAnswerTakesLong) {
  logIn();
  seatBob();
  enterRoom();
  waitFor("BgTimer");
  fallSilent(kSilenceMs);
  tap("<btn>ready");
  // Asks the server's room directly, because the screen cannot show an answer that is still held
  // back. Bob opened this room, so the start is his to send.
  waitUntil([&] { return serverRoom()->canStart(); }, "the server to hear it");
  bob->send(CCS_ASK_STARTGAME{});
  waitScene(SCENE::Game);
  playUntilMyThrow();
}

TEST_F(RoomJourney, ARefusedStartBringsTheCountdownBack) {
  enterRoom();
  seatBob();
  bob->send(CCS_READY{.state = ReadyState::Ready});
  waitFor("BgTimer");
  // Only the server knows that the clovers are gone. The client still lets the start through, and
  // the refusal has to come from the server.
  account().clovers = 0;
  tap("<btn>start");
  tap("<btn>okBtn");
  waitFor("BgTimer");
  // The countdown that came back is left to run out, which is why the wait is longer than usual.
  waitScene(SCENE::Match, 15'000);
}

TEST_F(RoomJourney, ALineLostDuringTheStartLeadsBackIntoTheGame) {
  options.seatFillDelayMs = 1000;
  enterRoom({.withFriends = true});
  tap("<btn>start");
  // Waits for the server's room and not for the screen, so the line can be cut before the client
  // has reached the game.
  waitUntil([&] { return serverRoom()->isPlaying(); }, "the start");
  loseConnection();
  touch(kWorldCenter);
  waitScene(SCENE::Game);
  EXPECT_TRUE(games().gameOf(server().player()));
}

// The tickets are gone by the time the room opens, as after a game that took the last one.
class NoTicket : public RoomJourney {
 protected:
  // One ticket of each kind is held while the stake is chosen. Then the server's account and the
  // client's copy are emptied together and given the same money, so both sides agree about what
  // the player can afford.
  void enterWithoutTicket(std::string_view stakeButton, int64_t money) {
    account().seedTickets[0] = account().seedTickets[1] = 1;
    goToMatch(stakeButton);
    for (USERINFO* user : {&account(), &myUser()}) {
      user->seedTickets[0] = user->seedTickets[1] = 0;
      user->money = money;
    }
    askForMatch({});
  }

  void expectSentOut(std::string_view reasonText) {
    waitScene(SCENE::MatchMode);
    waitText(tr(reasonText));
    EXPECT_EQ(serverRoom(), nullptr);
  }
};

TEST_F(NoTicket, RefusingABusinessTicketLeadsOut) {
  enterWithoutTicket("<btn>business", 1'000'000);
  waitFor("<btn>laterBtn");
  settleAndShoot("seed_ticket");
  tap("<btn>laterBtn");
  expectSentOut("s1922");
}

TEST_F(NoTicket, RefusingAFirstClassTicketLeadsOut) {
  enterWithoutTicket("<btn>first", 1'000'000);
  tap("<btn>laterBtn");
  expectSentOut("s1923");
}

// No button is tapped here: a player with neither ticket nor money gets no offer to refuse, and is
// sent straight out.
TEST_F(NoTicket, AndNoMoneyLeadsOut) {
  enterWithoutTicket("<btn>business", 0);
  expectSentOut("s1917");
}

TEST_F(NoTicket, OneIsBoughtInTheRoomAndTheGameStarts) {
  // Leaves five seconds for buying before the other seats fill.
  options.seatFillDelayMs = 5000;
  enterWithoutTicket("<btn>business", 1'000'000);
  tap("<btn>okBtn");
  waitUntil([&] { return myUser().seedTickets[0] > 0; }, "the ticket");
  settleAndShoot("seed_ticket_bought");
  // The box may or may not still be open, and tryTap puts up with either.
  tryTap("<btn>okBtn");
  tap("<btn>start");
  waitScene(SCENE::Game);
  EXPECT_EQ(+account().money, 1'000'000 - priceOf(item_id::kBusinessTicket));
}

TEST_F(RoomJourney, WhatIsMissingIsBoughtInTheShopAndTheRoomIsLeftForIt) {
  enterRoom();
  sceneManager().BuildGotoShop(Currency::Clovers);
  tap("<btn>okBtn");
  waitUntil([&] { return !serverRoom(); }, "the room to be left");
  // Gives a late answer to the leaving time to arrive. It must not pull the player out of the shop
  // again.
  sleep(1000);
  EXPECT_EQ(sceneId(), static_cast<int>(SCENE::Shop));
}

TEST_F(RoomJourney, RepeatedAndImpossibleSeatNewsDoesNotBlockTheStart) {
  enterRoom();
  seatBob();
  waitText("Bob");
  // Bob's arrival is repeated for the seat he already has, then seat 9 gets a newcomer and a ready
  // state, and the room a size of 0. These go to the client alone, whose idea of who is ready must
  // survive them for the start button to appear.
  server().push(CSC_USERENTERROOM{.serverSeat = 1, .user = global().GetPlayerInfo(1)->user});
  server().push(CSC_USERENTERROOM{.serverSeat = 9});
  server().push(ReadyChangedReply{.serverSeat = 9, .state = ReadyState::Ready});
  server().push(SeatCountChangedReply{.maxPlayers = 0});
  bob->send(CCS_READY{.state = ReadyState::Ready});
  waitFor("<btn>start");
}

TEST_F(RoomJourney, MagicCardIsDrawnAndRedrawnWhileTheMoneyLasts) {
  enterRoom();
  // Exactly one draw and one redraw can be paid. The first okBtn takes the draw's price and the
  // second the redraw's, which leaves 0, so that the booster and the further card asked for below
  // are both turned down.
  account().money = priceOf(item_id::kMagicCard) + priceOf(item_id::kMagicCardRedraw);
  // The client shows its own copy of the balance and has to be told about the change made on the
  // server.
  server().player().sendBalances();
  sleep(kSettleMs);
  tap("<btn>item4");
  settleAndShoot("magic_offer");
  tap("<btn>okBtn");
  waitFor("<btn>cardselect");
  settleAndShoot("magic_drawn");
  tap("<btn>okBtn");
  waitGone("<btn>cardselect");
  // The drawn card's name is kept before the pop-up closes, to be compared with the one shown in
  // the room.
  const std::string name = textOf("<text>popTitle");
  tap("<btn>cardselect");
  EXPECT_EQ(textOf("<text>card"), name);
  EXPECT_EQ(+account().money, 0);
  EXPECT_EQ(+myUser().magicCard, +account().magicCard);

  tap("<btn>item1");
  EXPECT_FALSE(visible("<scene>check1"));
  EXPECT_TRUE(visible("<scene>goldlack"));
  tap("<btn>item4");
  waitText(tr("s2080"));
}

TEST_F(RoomJourney, FriendRoomAsksForNoTicketWhereThereAreNone) {
  options.seatFillDelayMs = 1000;
  // Switched off before the room is entered. Having no tickets then no longer stands in the way of
  // the start.
  server().world().service<server::LoginService>().features["FriendTicket"] = 0;
  account().friendTickets = 0;
  enterRoom({.withFriends = true});
  EXPECT_FALSE(visible("<btn>play_info"));
  settleAndShoot("friends_without_tickets");
  tap("<btn>start");
  waitScene(SCENE::Game);
}

TEST_F(RoomJourney, FriendRoomNeedsATicketAndThenStarts) {
  options.seatFillDelayMs = 1000;
  account().friendTickets = 0;
  enterRoom({.withFriends = true});
  const int64_t coins = account().coins();
  settleAndShoot("friends");
  // Without a ticket the first press opens the offer. The game begins with the second press, once
  // the ticket has been paid for in coins.
  tap("<btn>start");
  settleAndShoot("ticket");
  tap("<btn>okBtn");
  waitUntil([&] { return textOf("<_text>playTicket") != "0"; }, "the ticket");
  EXPECT_EQ(account().coins(), coins - priceOf(item_id::kFriendPlayTicket));
  tap("<btn>start");
  waitScene(SCENE::Game);
}

TEST_F(RoomJourney, NothingIsPaidTwiceWhileTheAnswerTakesLong) {
  options.seatFillDelayMs = 1000;
  account().friendTickets = 0;
  // A card is already held, so the magic card button sells a redraw, and that is the price
  // expected at the end.
  account().magicCard = static_cast<int>(ChanceCard::Escape);
  enterRoom({.withFriends = true});
  const int64_t coins = account().coins();
  const int64_t money = account().money;
  // With twenty seconds to an answer, the second press of each button comes while the first
  // purchase is still open. One ticket and one redraw may be charged.
  server().line().roundTripMs = 20'000;
  for (const auto* button : {"<btn>start", "<btn>start", "<btn>item4", "<btn>item4"}) {
    tap(button);
    tap("<btn>okBtn");
    waitGone("<btn>okBtn");
  }
  waitRoundTrip();
  EXPECT_EQ(account().coins(), coins - priceOf(item_id::kFriendPlayTicket));
  EXPECT_EQ(+account().money, money - priceOf(item_id::kMagicCardRedraw));
}

TEST_F(RoomJourney, ALateRefusalOfSomethingElseLetsNothingBePaidTwice) {
  enterRoom();
  // The purchase is never answered and so stays open for the whole test. Requests that are ignored
  // still count.
  server().ignore(MessageId::BuyMagicCard);
  const auto buy = [&] {
    tap("<btn>item4");
    tap("<btn>okBtn");
    waitGone("<btn>okBtn");
  };
  buy();
  // Both refusals concern something other than the card. If either were taken as the answer to the
  // purchase, the next buy would send a second request.
  for (const ResultCode refusal : {ResultCode::CannotInvite, ResultCode::RoomUnavailable}) {
    server().push(RequestResultReply{refusal});
    tap("<btn>okBtn");
    waitGone("<btn>okBtn");
    buy();
    EXPECT_EQ(server().requestCount(MessageId::BuyMagicCard), 1);
  }
}

TEST_F(RoomJourney, FriendRoomOpensASeatListsFriendsAndTurnsAutomatic) {
  enterRoom({.withFriends = true});
  settleAndShoot("openable_seats");
  EXPECT_TRUE(visible("<text>Standbyposition#1")) << "on a seat that is not open yet";
  // The place is read once, before the first touch, because that touch may already put the invite
  // button there. A size of 3 then shows that the second touch opened no further seat.
  const Vec2 seat = waitFor("<btn>slot_random#1")->worldBoundingBox().center();
  touch(seat);
  touch(seat);
  waitFor("<btn>finvite#1");
  sleep(500);
  waitRoundTrip();
  EXPECT_EQ(+serverRoom()->info().maxPlayers, 3) << "by a double tap";
  // Opened twice but asked for once: the second time the list comes from what the first answer
  // brought.
  for (int time = 0; time < 2; ++time) {
    tap("<btn>finvite");
    settleAndShoot("invite");
    tap("<btn>closeBtn#1");
    waitGone("<btn>flist_tab1");
  }
  EXPECT_EQ(server().requestCount(MessageId::AskOnlineFriends), 1);

  tap("<btn>finvite");
  tap("<btn>random");
  tap("<btn>yesBtn");
  waitText(tr("s2029"));
  EXPECT_FALSE(visible("<btn>finvite"));
  waitGone("<btn>invite");
}

TEST_F(RoomJourney, AnInvitedFriendTakesTheSeat) {
  enterRoom({.withFriends = true});
  tap("<btn>finvite");
  sleep(kSettleMs);
  const cFriendInfo& pal = *global().GetFriendInfo("friend:Amara");
  const auto showDetail = [&] {
    cNet::sharedClass()->SendCS_ASK_FRIEND_INFO(pal.getDBConnectID(), pal.getUserUID());
    EXPECT_EQ(textOf("<text>nick"), "Amara");
  };
  showDetail();
  tap("<btn>pester");
  tap("<btn>yesBtn");
  waitGone("<text>nick");
  showDetail();
  EXPECT_FALSE(enabled("<btn>pester")) << "once a day will do";
  settleAndShoot("friend_detail");
  tap("<btn>exit");
  waitGone("<text>nick");
  tap("<btn>invite");
  waitFor("<scene>ready");
  const int64_t invited = server().lastRequest<CCS_INVITE_FRIEND>()->friendUid;
  // The seat must hold the very friend named in the request, and not just somebody.
  EXPECT_EQ(+global().GetPlayerInfo(1)->user.uid, invited);
  settleAndShoot("friend_came");
}

TEST_F(RoomJourney, AStrangerIsBookmarkedFromTheSeat) {
  enterRoom();
  seatBob();
  tap("<btn>friend+");
  tap("<btn>yesBtn");
  waitUntil([] { return global().getBookMarkFriend().contains(+global().GetPlayerInfo(1)->user.uid); }, "the bookmark");
}

TEST_F(RoomJourney, TheDiceEventIsOfferedOnceAfterAGame) {
  goToMatch();
  // The end times lie as far off as their types allow, so neither the event nor its dice can run
  // out during the test. All of this is set before the room opens.
  inventory().AddEventInfo({.uid = 901, .kind = EventKind::Dice, .state = EventState::Running, .endTime = INT64_MAX});
  inventory().AddEventStoreInfo({.itemId = item_id::kEventDice, .endTime = INT32_MAX});
  global().setNeedShowEventPopup(true);
  global().setDiceEventPopupShowCount(1);
  askForMatch({});
  waitFor("<text>infor_4");
  // Going from 1 to 2 means that the offer was made once.
  EXPECT_EQ(global().getDiceEventPopupShowCount(), 2);
}

TEST_F(RoomJourney, ComingBackFromTheCardsKeepsTheBoostersAndShowsGainedExperience) {
  enterRoom();
  tap("<btn>item2");
  tap("<btn>idchange");
  waitScene(SCENE::Inventory);
  // Added to the client's copy while the room is off the screen, so the gain has to be noticed on
  // the way back.
  myUser().experience += 120;
  back();
  waitScene(SCENE::Room);
  EXPECT_TRUE(visible("<scene>check2"));
  EXPECT_TRUE(visible("<scene>num#2"));
  settleAndShoot("experience");
}

}  // namespace
}  // namespace quenza
