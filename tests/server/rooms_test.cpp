/*
 * Drives the server's matchmaking, rooms and game starts through two logged-in bot clients, Ann
 * and Bob, on a clock that moves only as the tests direct. A test sends requests through a client,
 * lets time pass, then takes replies out of that client's inbox or looks at the room and game
 * services directly. Most scenarios begin with Ann's match, which opens a room with her as its
 * master, followed by Bob's, which leads him into it. The order of these calls matters, because
 * seats, mastership and charges depend on who came first and on how far the clock has moved.
 */
#include <gmock/gmock.h>

#include "base/clock.h"
#include "protocol/game/start_records.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/friend_replies.h"
#include "protocol/replies/room_replies.h"
#include "protocol/requests/account_requests.h"
#include "protocol/requests/game_requests.h"
#include "protocol/requests/item_requests.h"
#include "rules/rule_book.h"
#include "server/game/game_service.h"
#include "server/rooms/room_service.h"
#include "server/social/bookmark_service.h"
#include "server/world.h"
#include "tests/support/bot_client.h"

namespace quenza::server {
namespace {

constexpr int kStartMs = 2000;
// An hour of stepped time. It bounds the loops that wait for a game's end, so that a game that
// never finishes fails its test instead of hanging it.
constexpr int kLongestGameMs = 60 * 60'000;

struct Person : BotClient {
  // The base is built first, so logIn can already run while the account reference is being bound.
  // Clearing the inbox afterwards drops the login messages, which leaves later takes to find only
  // what a test caused.
  Person(PracticeServer& server, std::string_view name) : BotClient(server), account(*logIn(name)) { inbox.clear(); }

  // Follows the server's directions as the client does, which always asks for two seats and here another map.
  void match(const CCS_ASK_AUTO_MATCH& wish) {
    send(wish);
    followDirections(wish);
  }

  // Needs an answer to an earlier CCS_ASK_AUTO_MATCH in the inbox, as value() throws without one.
  // Kept apart from match() so that a test can let other things happen between the answer and the
  // entry.
  void followDirections(const CCS_ASK_AUTO_MATCH& wish) {
    const auto found = take<CSC_AUTO_MATCH_ROOM_INFO>().value();
    send(CCS_ASK_ENTERCHAN{found.group, found.channel});
    if (found.createRoom) {
      // Only stake and game type come from the wish. The fixed map 2 and two seats let a test
      // prove that the server goes by the earlier request: a wish for map 1 and three seats must
      // still yield those.
      send(CCS_ASK_CREATEROOM{true, {.mapKind = 2, .stake = wish.stake, .gameType = wish.gameType, .maxPlayers = 2}});
    } else {
      send(CCS_ASK_ENTERROOM{.roomNumber = found.roomNumber, .roomKey = found.roomKey});
    }
    report(ReadyState::NotReady);
  }

  void openFriendRoom(GameType type) {
    send(CCS_ASK_CREATEROOM{false, {.gameType = type, .maxPlayers = 2}});
    report(ReadyState::NotReady);
  }

  void report(ReadyState state) { send(CCS_READY{.state = state}); }

  bool got(MessageId id) {
    poll();
    return take(id).has_value();
  }

  Account& account;
};

// Members are built in the order they are declared and destroyed in reverse. The clock therefore
// comes before the server, and the server before the services and clients that refer to it.
class Rooms : public testing::Test {
 protected:
  struct SteppedClock {
    SteppedClock() { Clock::useStepped(); }
    ~SteppedClock() { Clock::useRealTime(); }
  } clock;

  // Ann's room must exist before Bob asks, or he would be left waiting for it. The final poll
  // fetches what the server sent Ann about Bob's arrival.
  void seatAnnAndBob() {
    ann.match({.maxPlayers = 2});
    bob.match({});
    ann.poll();
  }

  // Leaves the start under way but the game not yet running; a test must wait kStartMs for that.
  void startAnnAndBob() {
    seatAnnAndBob();
    bob.report(ReadyState::Ready);
    ann.send(CCS_ASK_STARTGAME{});
  }

  PracticeServer server;
  RoomService& rooms = server.world().service<RoomService>();
  GameService& games = server.world().service<GameService>();
  Person ann{server, "ann"};
  Person bob{server, "bob"};
};

TEST_F(Rooms, AMatchHasTheSizeAndMapThatWereSoughtAndComputersFillIt) {
  ann.match({.mapKind = 1, .maxPlayers = 3});
  const ROOMINFO room = ann.take<RoomCreatedReply>().value().room;
  // The unary plus hands the macro a plain value instead of the field itself, here and below.
  EXPECT_EQ(+room.mapKind, 1);
  EXPECT_EQ(+room.maxPlayers, 3);
  // Bob's wish differs from Ann's only in size, four seats against three, and that alone must keep
  // him out of her room.
  bob.match({.mapKind = 1, .maxPlayers = 4});
  EXPECT_NE(rooms.roomOf(bob.account), rooms.roomOf(ann.account));

  // Stops 500 ms short of the delay, so no computer may have come yet. The next 2000 ms lead past
  // it, and both free seats must then be taken.
  ann.wait(server.world().options().seatFillDelayMs - 500);
  EXPECT_FALSE(ann.got(MessageId::PlayerEntered));
  ann.wait(2000);
  EXPECT_TRUE(rooms.roomOf(ann.account)->isFull());
  EXPECT_FALSE(rooms.roomOf(ann.account)->canStart()) << "the countdown would leave no time for the boosters";
  ann.wait(10'000);
  ann.send(CCS_ASK_STARTGAME{});
  EXPECT_TRUE(ann.got(MessageId::StartConfirmed));
  ann.wait(kStartMs);
  EXPECT_FALSE(ann.take<SScRoomGameStart>().value().users[2].empty());
}

// Both requests are sent before any room exists, so Bob has to wait until Ann follows her
// directions and creates one. Their maps, 1 and 2, differ on purpose.
TEST_F(Rooms, TwoWhoAskBeforeEitherHasARoomMeetWhateverTheirBoards) {
  ann.send(CCS_ASK_AUTO_MATCH{.mapKind = 1});
  bob.send(CCS_ASK_AUTO_MATCH{.mapKind = 2});
  ann.followDirections({});
  bob.wait(500);
  bob.followDirections({});
  // Without this check two null results would compare equal below and the test would pass with
  // nobody in a room.
  ASSERT_TRUE(rooms.roomOf(ann.account));
  EXPECT_EQ(rooms.roomOf(bob.account), rooms.roomOf(ann.account));
}

// A take removes the message it returns, so the second one would find a duplicate answer if Bob's
// repeated request had queued him twice.
TEST_F(Rooms, AskingTwiceWhileWaitingBringsOneAnswer) {
  ann.send(CCS_ASK_AUTO_MATCH{});
  bob.send(CCS_ASK_AUTO_MATCH{});
  bob.send(CCS_ASK_AUTO_MATCH{});
  bob.wait(4000);
  EXPECT_TRUE(bob.take<CSC_AUTO_MATCH_ROOM_INFO>());
  EXPECT_FALSE(bob.take<CSC_AUTO_MATCH_ROOM_INFO>());
}

// Ann is told to create a room but never does. Within four seconds Bob must be told to create one
// himself.
TEST_F(Rooms, NobodyWaitsForEverForARoomThatIsNotCreated) {
  ann.send(CCS_ASK_AUTO_MATCH{});
  bob.send(CCS_ASK_AUTO_MATCH{});
  bob.wait(4000);
  EXPECT_TRUE(bob.take<CSC_AUTO_MATCH_ROOM_INFO>().value().createRoom);
}

TEST_F(Rooms, WhoeverLeavesWhileWaitingForARoomIsNotMatched) {
  Person cy(server, "cy");
  for (Person* person : {&ann, &bob, &cy}) person->send(CCS_ASK_AUTO_MATCH{});
  bob.send(CCS_ASK_OUTROOM{});
  cy.disconnect();
  // Logging in again under the same name gives a stale match somewhere to arrive, so the check
  // below would notice a wait that outlived the connection.
  cy.logIn("cy");
  ann.followDirections({});
  ann.wait(4000);
  EXPECT_FALSE(bob.got(CSC_AUTO_MATCH_ROOM_INFO::kId));
  EXPECT_FALSE(cy.got(CSC_AUTO_MATCH_ROOM_INFO::kId));
}

TEST_F(Rooms, LeavingIsAnsweredEvenWithoutARoom) {
  ann.send(CCS_ASK_OUTROOM{});
  EXPECT_TRUE(ann.got(MessageId::RoomLeft));
}

// The room's creator sits in seat 0 and the next to enter in seat 1.
TEST_F(Rooms, OnlyTheMasterStartsAndOnlyOnceEverybodyIsReady) {
  seatAnnAndBob();
  EXPECT_EQ(bob.take<RoomEnteredReply>().value().snapshot.serverSeatOf(ann.account.uid()), 0);
  EXPECT_EQ(+ann.take<CSC_USERENTERROOM>().value().serverSeat, 1);
  EXPECT_TRUE(bob.got(MessageId::StartTimeOut));

  // Two starts that must fail: the master's while Bob is not ready, and Bob's own once he is. A
  // single look at Ann's inbox afterwards covers both.
  ann.send(CCS_ASK_STARTGAME{});
  bob.report(ReadyState::Ready);
  bob.send(CCS_ASK_STARTGAME{});
  EXPECT_FALSE(ann.got(MessageId::StartConfirmed));

  const int64_t clovers = ann.account.user.clovers;
  ann.send(CCS_ASK_STARTGAME{});
  // The repeated start must not charge again; the balance read just before may fall by exactly one
  // clover.
  ann.send(CCS_ASK_STARTGAME{});
  ann.wait(kStartMs);
  EXPECT_TRUE(games.isPlaying(bob.account));
  EXPECT_EQ(+ann.account.user.clovers, clovers - 1);
}

// Ann drops her connection without asking to leave, and Bob must still hear first of her departure
// and then of his own mastership.
TEST_F(Rooms, TheMastershipPassesOnAndTheLastPersonClosesTheRoom) {
  seatAnnAndBob();
  ann.disconnect();
  bob.wait(100);
  EXPECT_EQ(+bob.take<CSC_USEROUTROOM>().value().uid, ann.account.uid());
  EXPECT_EQ(+bob.take<MasterChangedReply>().value().uid, bob.account.uid());
  bob.send(CCS_ASK_OUTROOM{});
  EXPECT_TRUE(bob.got(MessageId::RoomLeft));
  EXPECT_TRUE(rooms.rooms().empty());
}

TEST_F(Rooms, ASeatThatIsLeftDuringAGameIsFreedAtItsEnd) {
  startAnnAndBob();
  ann.wait(kStartMs);
  bob.send(CCS_ASK_OUTROOM{});
  EXPECT_TRUE(bob.got(MessageId::RoomLeft));
  EXPECT_FALSE(ann.got(MessageId::PlayerLeft));

  // Ann's turns are played for her from here on, so the game can reach its end without any request
  // from the test.
  ann.send(CCS_AUTOPLAY{.mode = AutoPlayMode::On});
  // Waits in steps of one second, at most 3600 of them, and stops soon after the game ends. Only
  // then may the other players hear that Bob's seat is free.
  for (int ms = 0; ms < kLongestGameMs && games.isPlaying(ann.account); ms += 1000) ann.wait(1000);
  EXPECT_TRUE(ann.got(MessageId::PlayerLeft));
  EXPECT_TRUE(rooms.roomOf(ann.account)->acceptsPlayers());
}

TEST_F(Rooms, AfterAGameComputersLeaveTimeForTheBoostersHoweverLongTheResultsAreRead) {
  ann.match({.maxPlayers = 2});
  ann.wait(15'000);
  ann.send(CCS_ASK_STARTGAME{});
  ann.wait(kStartMs);
  ASSERT_TRUE(games.isPlaying(ann.account));
  ann.send(CCS_AUTOPLAY{.mode = AutoPlayMode::On});
  for (int ms = 0; ms < kLongestGameMs && games.isPlaying(ann.account); ms += 1000) ann.wait(1000);

  ann.report(ReadyState::NotReady);  // on hearing that the game is over
  ann.wait(30'000);
  // The countdown must run from this second report. Ten seconds later the room still cannot start,
  // although 40 have passed since the first report; at 13 seconds it can.
  ann.report(ReadyState::NotReady);  // on coming back to the room
  ann.wait(10'000);
  EXPECT_FALSE(rooms.roomOf(ann.account)->canStart());
  ann.wait(3000);
  EXPECT_TRUE(rooms.roomOf(ann.account)->canStart());
}

// Bob leaves between the accepted start and the beginning of the game. Ann's game goes ahead,
// while Bob is neither told of it nor charged.
TEST_F(Rooms, WhoeverLeavesDuringTheStartEffectIsPlayedForAndPaysNothing) {
  const int64_t clovers = bob.account.user.clovers;
  startAnnAndBob();
  bob.send(CCS_ASK_OUTROOM{});
  ann.wait(kStartMs);
  EXPECT_TRUE(games.isPlaying(ann.account));
  EXPECT_FALSE(bob.got(MessageId::RoomGameStart));
  EXPECT_EQ(+bob.account.user.clovers, clovers);
}

TEST_F(Rooms, AnInvitationThatTheGuestWouldNotSeeIsRefused) {
  ann.openFriendRoom(GameType::Solo);
  // Sends one invitation and tells whether it reached Bob. Exactly one of two things must happen:
  // Bob gets the invitation, or Ann gets a result that refuses it.
  const auto arrives = [&](eInviteType kind) {
    ann.send(CCS_INVITE_FRIEND{.friendUid = bob.account.uid(), .kind = kind});
    const bool arrived = bob.got(MessageId::Invitation);
    EXPECT_NE(ann.got(RequestResultReply::kId), arrived);
    return arrived;
  };
  EXPECT_FALSE(arrives(eInviteType::Friend));
  // Bob's list naming Ann is what makes the two friends here; the same invitation failed just
  // before.
  bob.send(CCS_ASK_FRIEND_LIST{.friendIds = {"ann"}});
  EXPECT_TRUE(arrives(eInviteType::Friend));
  EXPECT_FALSE(arrives(eInviteType::Bookmark));
  server.world().service<BookmarkService>().add(ann.account, bob.account);
  EXPECT_TRUE(arrives(eInviteType::Bookmark));

  bob.send(CCS_SET_OPTION{.options{.refusesContact = true, .refusesBookmarkContact = true}});
  EXPECT_FALSE(arrives(eInviteType::Friend));
  EXPECT_FALSE(arrives(eInviteType::Bookmark));
}

TEST_F(Rooms, FriendsAreInvitedAndComputersEvenTheTeams) {
  bob.send(CCS_ASK_FRIEND_LIST{.friendIds = {"ann"}});
  ann.openFriendRoom(GameType::Team);
  ann.send(CCS_INVITE_FRIEND{.friendUid = bob.account.uid()});
  bob.send(CCS_RESPONSE_INVITE{ann.account.uid(), InviteAnswer::Declined});
  EXPECT_TRUE(ann.got(MessageId::InvitedFriendBusy));

  // The invitation is still in Bob's inbox after he declined, and its number and key still admit
  // him. A key that is off by one does not.
  const auto invitation = bob.take<CSC_INVITE_FRIEND>().value();
  bob.send(CCS_ASK_ENTERROOM{.roomNumber = invitation.roomNumber, .roomKey = invitation.roomKey + 1});
  EXPECT_FALSE(rooms.roomOf(bob.account));
  bob.send(CCS_ASK_ENTERROOM{.roomNumber = invitation.roomNumber, .roomKey = invitation.roomKey});
  for (const char* name : {"cy", "di"}) {
    ann.send(CCS_INVITE_FRIEND{.friendUid = server.world().addBystander(name, name).uid()});
  }
  ann.wait(kStartMs);
  bob.send(CCS_SELECT_TEAM{.team = Team::Blue});
  bob.report(ReadyState::Ready);

  // Read after the invitations, so the difference below shows what the start costs: one ticket,
  // however many guests were asked.
  const int tickets = ann.account.user.friendTickets;
  ann.send(CCS_ASK_STARTGAME{});
  ann.wait(kStartMs);
  const auto seats = ann.take<SScRoomGameStart>().value().seats;
  EXPECT_NE(seats[0].team, seats[1].team);
  EXPECT_NE(seats[2].team, seats[3].team);
  EXPECT_EQ(+ann.account.user.friendTickets, tickets - 1);
}

TEST_F(Rooms, ChatStaysInTheRoomAndNamesItsTrueSender) {
  Person outsider(server, "eve");
  seatAnnAndBob();
  // Ann claims Bob's uid as the sender. The line that reaches Bob must carry her own instead.
  ann.send(CCS_CHATDATA{.senderUid = bob.account.uid(), .kind = ChatKind::Line, .text = "Hello"});
  bob.poll();
  const auto line = bob.take<CSC_CHATDATA>().value();
  EXPECT_EQ(line.senderUid, ann.account.uid());
  EXPECT_EQ(line.text, "Hello");
  EXPECT_FALSE(outsider.got(MessageId::Chat));
}

TEST_F(Rooms, AMagicCardIsSoldOnlyAtItsOwnPrice) {
  // The money covers exactly one card. The redraw item is refused both before the purchase, with
  // the money at hand, and after it, with nothing left.
  ann.account.user.money = server.world().rules().items.GetItemInfo(item_id::kMagicCard)->wholePrice();
  ann.send(CCS_BUY_QUENZA_ITEM_GOLD_CARD{.itemId = item_id::kMagicCardRedraw});
  EXPECT_FALSE(ann.got(MessageId::MagicCardBought));
  ann.send(CCS_BUY_QUENZA_ITEM_GOLD_CARD{.itemId = item_id::kMagicCard});
  EXPECT_EQ(+ann.take<MagicCardBoughtReply>().value().card, +ann.account.user.magicCard);
  EXPECT_EQ(+ann.account.user.money, 0);
  ann.send(CCS_BUY_QUENZA_ITEM_GOLD_CARD{.itemId = item_id::kMagicCardRedraw});
  EXPECT_FALSE(ann.got(MessageId::MagicCardBought));
}

}  // namespace
}  // namespace quenza::server
