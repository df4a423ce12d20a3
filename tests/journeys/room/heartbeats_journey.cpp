// A server need not answer the client's heartbeats, nor go on answering them, nor keep the answers in order.
#include "protocol/replies/friend_replies.h"
#include "protocol/requests/item_requests.h"
#include "protocol/requests/login_requests.h"
#include "tests/journeys/room/room_journey.h"

namespace quenza {
namespace {

enum class Answers { Never, Late, Once };

class Heartbeats : public RoomJourney, public testing::WithParamInterface<Answers> {
 protected:
  Heartbeats() {
    account().clovers = 50;
    // The server's own answers are switched off in each mode, so those pushed by answerLate are
    // the only ones. Ignored requests are still counted, which answerLate relies on.
    server().ignore(MessageId::Heartbeat);
    if (GetParam() != Answers::Never) answerLate();
  }

  // Every three seconds this catches up with the requests counted so far: with 5 requests and 2
  // answers it pushes 3 more. Late sets the timer again each time. Once does so only while nothing
  // was answered, so it falls silent after its first batch.
  void answerLate() {
    constexpr int kLateMs = 3000;
    server().world().after(kLateMs, [this] {
      for (; answered < server().requestCount(MessageId::Heartbeat); ++answered) server().push(HeartbeatAnswerRecord{});
      if (GetParam() == Answers::Late || answered == 0) answerLate();
    });
  }

  void expectRoom(bool withFriends) {
    waitScene(SCENE::Room, 135'000);
    sleep(kSettleMs);
    // A failed ASSERT leaves only this helper, not the test that called it, but it keeps the next
    // line from using a null room.
    ASSERT_TRUE(serverRoom());
    EXPECT_EQ(serverRoom()->info().friendRoom, withFriends);
  }

  void leaveRoom() {
    back();
    waitScene(SCENE::Match);
  }

  int answered = 0;
};

TEST_P(Heartbeats, AreNotNeededToPlay) {
  goToMatch();
  askForMatch({.players = 3});
  expectRoom(false);
  leaveRoom();
  askForMatch({.withFriends = true});
  expectRoom(true);
  leaveRoom();

  server().ignore(MessageId::AutoMatch);
  askForMatch({});
  // The count is 2 because the room with friends sent no AutoMatch: the first came from the game
  // for three, the second is this one.
  waitUntil([&] { return server().requestCount(MessageId::AutoMatch) == 2; }, "a search that is then left");
  server().ignore(MessageId::AutoMatch, false);
  back();
  waitScene(SCENE::MatchMode);
  tap("<btn>econo");
  waitScene(SCENE::Match);
  askForMatch({});
  expectRoom(false);
  leaveRoom();

  seatBob();
  const ROOMINFO& room = server().world().service<server::RoomService>().rooms().back().info();
  server().push(CSC_INVITE_FRIEND{.inviterUid = global().GetFriendInfo("friend:Mabel")->getUserUID(),
                                  .roomNumber = room.number,
                                  .roomKey = room.key});
  const int entered = server().requestCount(MessageId::EnterRoom);
  tap("<btn>okBtn");
  expectRoom(false);
  EXPECT_TRUE(shows("Bob"));
  // Exactly one more request shows that missing heartbeat answers did not make the client ask
  // again.
  EXPECT_EQ(server().requestCount(MessageId::EnterRoom), entered + 1);
  leaveRoom();

  back();
  tap("<btn>single");
  for (int game = 0; game < 2; ++game) {
    tap("<btn>startSingle");
    waitScene(SCENE::Game);
    playUntilMyThrow();
    serverGame().concede(mySeat());
    waitUntil(showsResult, "the result screen");
    leaveResult(SCENE::AiMatch);
  }
}

TEST_P(Heartbeats, AreNotNeededToBuyAgainWhatWasNeverAnswered) {
  logIn();
  tap("<btn>Shop");
  tap("<btn>category#1");
  server().ignore(MessageId::BuyItem);
  // Returns the requests counted so far, so a purchase that the client holds back leaves the
  // number as it was.
  const auto buy = [&] {
    tap("<btn>slotShop");
    tap("<btn>okBtn");
    sleep(kSettleMs);
    waitRoundTrip();
    return server().requestCount(MessageId::BuyItem);
  };
  EXPECT_EQ(buy(), 1);
  // The first purchase is still open, so the second try sends nothing. After 140 seconds without
  // an answer the client gives it up, and the third try goes out.
  EXPECT_EQ(buy(), 1);
  sleep(20'000);
  server().player().sendBalances();  // the line is not silent
  sleep(120'000);
  EXPECT_EQ(buy(), 2);
}

std::string nameOf(const testing::TestParamInfo<Answers>& info) {
  // The index is the position in testing::Values below, so these names have to keep the same order
  // as the values there.
  constexpr const char* kNames[] = {"Never", "Late", "Once"};
  return kNames[info.index];
}

INSTANTIATE_TEST_SUITE_P(Answered, Heartbeats, testing::Values(Answers::Never, Answers::Late, Answers::Once), nameOf);

}  // namespace
}  // namespace quenza
