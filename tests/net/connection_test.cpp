/*
 * Tests the client's connection against small local servers that write raw bytes, stall, hang up
 * or refuse. Bytes written by a server travel through the socket into the packet queue, and a step
 * hands waiting messages to the listener, whose messages, popups, scene and busy flag are what the
 * tests inspect. Because a step normally delivers one message, the number of steps is part of many
 * expectations. Time is moved on with sleep where heartbeats, the busy indicator or network checks
 * depend on it.
 */
#include <filesystem>

#include "base/random.h"
#include "base/settings.h"
#include "base/thread.h"
#include "net/client_socket.h"
#include "net/packet_queue.h"
#include "state/state_hooks.h"
#include "tests/net/net_fixture.h"
#include "tests/support/log_capture.h"

namespace quenza {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// A body that does not compress, and differs with its size.
Message noisy(std::size_t size, MessageId id = MessageId::Chat) {
  // Seeded with the size, so a second call with the same size yields the same bytes and can serve
  // as the expected value.
  Random random(size);
  ByteVector body(size);
  for (auto& byte : body) byte = random.next();
  return {id, body};
}

class Connection : public NetFixture {
 protected:
  void expectReceived(const std::vector<Message>& expected) {
    ASSERT_EQ(listener.messages.size(), expected.size());
    for (std::size_t i = 0; i < expected.size(); ++i) {
      EXPECT_EQ(listener.messages[i].id(), expected[i].id());
      EXPECT_TRUE(std::ranges::equal(listener.messages[i].body(), expected[i].body())) << "message " << i;
    }
    // Emptied so that the next call sees only what arrives after this one.
    listener.messages.clear();
  }

  // The gateways are knocked on at one server's port, while their record names the port of
  // another, so a test can tell the knock from the connection that follows. The first two records
  // must be passed over, one for its platform and one for being disabled; the last two are both
  // usable. The master's own address refuses, so a connection can only have come through a
  // gateway.
  void useGateway(const RawServer& knocked, const RawServer& target) {
    const _stHvoDomain gateway{.platform = 5, .port = target.port, .host = kHost, .enabled = 1};
    const std::array gateways{_stHvoDomain{.platform = 4, .host = kHost, .enabled = 1},
                              _stHvoDomain{.platform = 5, .host = kHost, .enabled = 0}, gateway, gateway};
    patchFile("gateways.dat", {reinterpret_cast<const char*>(&gateways), sizeof gateways});
    ASSERT_TRUE(global().LoadHvoInfo(home.path() + "gateways.dat"));
    global().setUseHvo(true);
    settings().gatewayPort = knocked.port;
    net.setJvMasterIP(kHost);
    net.setJvMasterPort(refusing.port);
  }

  RawServer refusing{false};
};

TEST_F(Connection, MessagesArriveWholeHoweverTheStreamIsCut) {
  connect();
  const Message empty = noisy(0), small = noisy(30), compressed(MessageId::OwnedItems, ByteVector(3000, 7));
  // One byte for each step cuts the stream inside every header and every body.
  for (const std::uint8_t& byte : onWire({small, compressed, empty})) {
    server.write({&byte, 1});
    step();
  }
  expectReceived({small, compressed, empty});

  // Now all three arrive in one piece, and each step must still hand over just one.
  server.write(onWire({compressed, empty, small}));
  for (const Message& expected : {compressed, empty, small}) {
    step();
    expectReceived({expected});
  }
}

TEST_F(Connection, ABacklogSurvivesTheWrapOfTheRing) {
  connect();
  // One arrives for each that leaves, so the ring never runs dry while it goes round twice.
  std::vector<Message> sent{noisy(1), noisy(2), noisy(3)};
  server.write(onWire({sent[0], sent[1], sent[2]}));
  // Each round adds a packet of some 20,000 bytes and takes one message out, so about 1.2 million
  // bytes pass through while three messages stay behind for the wait below.
  for (int i = 0; i < 60; ++i) {
    const ByteVector wire = onWire({sent.emplace_back(noisy(20'000 + i))});
    ASSERT_EQ(server.write(wire), wire.size());
    step();
  }
  stepUntil([&] { return listener.messages.size() == sent.size(); });
  expectReceived(sent);
}

TEST_F(Connection, WhatTheQueueHasNoRoomForWaitsInTheSocket) {
  connect();
  std::vector<Message> sent;
  ByteVector wire;
  for (int i = 0; i < 60; ++i) {
    const ByteVector packet = onWire({sent.emplace_back(noisy(20'000 + i))});
    wire.insert(wire.end(), packet.begin(), packet.end());
  }
  EXPECT_TRUE(stepUntil([&] {
    // The server's socket may take only part of the data, so just the accepted bytes are dropped
    // and the rest is offered again after the next step.
    wire.erase(wire.begin(), wire.begin() + static_cast<std::ptrdiff_t>(server.write(wire)));
    return listener.messages.size() == sent.size();
  }));
  expectReceived(sent);
}

TEST_F(Connection, WhatHadArrivedIsHandledBeforeTheLossIsReported) {
  connect();
  net.SendCS_FRIEND_MATCH();
  server.write(onWire({noisy(1), noisy(2), noisy(3)}));
  server.hangUp();
  // Three steps for the three messages. The hang-up is already there but must wait for a fourth.
  step(3);
  EXPECT_THAT(listener.messages, SizeIs(3));
  EXPECT_THAT(listener.popups, IsEmpty());
  step();
  EXPECT_THAT(listener.popups, SizeIs(1));
  EXPECT_FALSE(listener.busy) << "the indicator would cover the popup";
}

// The first large packet fits and the second does not, but a body of 4 bytes still does. If the
// refused packet had left a part of itself behind, the second pop would not return the small one
// intact.
TEST(PacketQueue, RefusesAPacketWholeWhenItIsFull) {
  PacketQueue queue;
  const ByteVector large = onWire({noisy(300'000)});
  EXPECT_TRUE(queue.push(large));
  EXPECT_FALSE(queue.push(large));
  EXPECT_TRUE(queue.push(onWire({noisy(4)})));
  EXPECT_EQ(queue.pop().value().plainBytes().size(), large.size());
  EXPECT_EQ(queue.pop().value().plainBytes().size(), kHeaderSize + 4);
  EXPECT_FALSE(queue.pop());
}

TEST_F(Connection, StrayBytesPlainHeadersAndBadIdsAreSkipped) {
  connect();
  server.write(ByteVector(20, 'Z'));
  step();
  server.write(noisy(0).bytes());
  // The two bad ids are framed correctly, so they must be dropped as whole packets for the good
  // message behind them to be found.
  server.write(onWire({noisy(40, MessageId::None), noisy(41, static_cast<MessageId>(-3)), noisy(5)}));
  step(4);
  expectReceived({noisy(5)});
  EXPECT_TRUE(net.checkServerScoket());
}

TEST_F(Connection, AnImpossibleLengthClosesIt) {
  LogCapture quiet;
  // The second length lies within 16 of the largest 32-bit value, where adding to it can wrap
  // round to a small number.
  for (const std::uint32_t length : {327'665u, 0xfffffff0u}) {
    connect();
    server.write(bytesOf(std::array{WireHeader{.length = length, .state = WireState::Scrambled}}.data()));
    step();
    EXPECT_FALSE(net.checkServerScoket());
  }
  EXPECT_THAT(listener.popups, SizeIs(2));
}

TEST_F(Connection, AServerThatStallsHoldsUpNothingAndGetsTheRestLater) {
  connect();
  LogCapture log;
  CCommMsg request;
  request.SetHeader(MessageId::SendChat);
  request.PushData(noisy(60'000).body());
  std::size_t accepted = 0;
  // Sends until the first line is logged. The send that causes the line is not counted, so
  // accepted holds only the packets that were taken whole.
  for (; log.lines.empty(); accepted += log.lines.empty()) net.sendToGamePacket(request);
  EXPECT_THAT(log.lines, ElementsAre(testing::HasSubstr("send buffer is full")));

  std::size_t arrived = 0;
  // The total must match to the byte, which shows that the refused packet left no part of itself
  // in the stream.
  EXPECT_TRUE(stepUntil([&] { return (arrived += server.read().size()) == accepted * request.GetTotalSize(); }));
}

TEST_F(Connection, EachConnectionCountsItsPacketsFromOneAfterTheForwardHeader) {
  global().setUseHvo(true);
  for (int round = 0; round < 2; ++round) {
    connect();
    // The forward header has to be read off first, or the packet header below would be taken from
    // its text.
    const ByteVector header = server.read();
    EXPECT_EQ(std::string(header.begin(), header.end()),
              fmt::format("hvo_17_forward\r\nHost: 127.0.0.1: {}\r\n\r\n", server.port));
    // The keys begin at 1 again in the second round, so the counter belongs to the connection and
    // not to the program.
    for (const int key : {1, 2}) {
      net.SendCS_HEARTBEAT();
      EXPECT_EQ(+WireHeader::of(server.read()).key, key);
    }
  }
}

TEST_F(Connection, ARefusedAttemptIsReportedAndLeavesNoDescriptorOpen) {
  struct : IClientSocketEventDelegate {
    void OnError(clClientSocket&, _ERROR error) override { errors.push_back(error); }
    std::vector<_ERROR> errors;
  } owner;
  const auto openDescriptors = [] {
    return std::ranges::distance(std::filesystem::directory_iterator("/proc/self/fd"));
  };
  // Counted before the socket exists, so the final comparison also demands that the second Connect
  // closed the descriptor of the first. Listing the directory opens one itself, which both counts
  // include.
  const auto before = openDescriptors();
  clClientSocket socket(owner);
  EXPECT_TRUE(socket.Connect(kHost, server.port));
  EXPECT_FALSE(socket.Connect(kHost, refusing.port));
  EXPECT_THAT(owner.errors, ElementsAre(_ERROR::Refused));
  EXPECT_EQ(openDescriptors(), before);
}

TEST_F(Connection, TheForwardHeaderRefusesAHostThatWouldBreakIt) {
  IClientSocketEventDelegate nobody;
  clHvoSocket socket(nobody);
  ASSERT_TRUE(socket.Connect("localhost", server.port));
  server.accept();
  // A line break in the host would start a header line of its own, and the second host is too
  // long. Neither may put even a part on the wire.
  EXPECT_FALSE(socket.SendHvoPacket("a\r\nHost: b", 1));
  EXPECT_FALSE(socket.SendHvoPacket(std::string(250, 'h'), 1));
  EXPECT_THAT(server.read(), IsEmpty());
}

TEST_F(Connection, TheIndicatorWaitsForItsAnswerOrFifteenSeconds) {
  connect();
  // A chat line expects no answer to wait for, so it does not raise the indicator.
  net.SendCS_CHATDATA(0, 0, ChatKind::Line, "");
  EXPECT_FALSE(listener.busy);
  net.SendCS_FRIEND_MATCH();
  for (const auto& [reply, stillBusy] : {std::pair{MessageId::AccountEnded, true}, {MessageId::DailyReward, false}}) {
    server.write(onWire({noisy(0, reply)}));
    step();
    EXPECT_EQ(listener.busy, stillBusy);
  }
  // The second request starts the fifteen seconds afresh: at 14.9 seconds after it, 19.9 after the
  // first, the indicator is still on, and at 15.1 it is off.
  net.SendCS_FRIEND_MATCH();
  sleep(5'000);
  net.SendCS_FRIEND_MATCH();
  sleep(14'900);
  EXPECT_TRUE(listener.busy);
  sleep(200);
  EXPECT_FALSE(listener.busy);
}

TEST_F(Connection, WhatWaitsIsHandedOverAMessageAFrameOrAtOnceToCatchUp) {
  connect();
  server.write(onWire({noisy(0), noisy(0), noisy(0)}));
  step();
  EXPECT_THAT(listener.messages, SizeIs(1));
  // With the game running unseen, a single step hands over both messages that are left.
  stateHooks().gameRunsUnseen = [] { return true; };
  step();
  EXPECT_THAT(listener.messages, SizeIs(3));
}

TEST_F(Connection, HeartbeatsStartAfter60SecondsOfSilenceAndDoubleAfter80) {
  connect();
  cStaticScheduler::sharedClass()->Play();
  // Counts the requests that came in since the previous call, so the calls form one running
  // timeline.
  const auto heartbeatsIn = [&](int milliseconds) {
    sleep(milliseconds);
    return server.requests().size();
  };
  // Silence lasts 60.5 seconds here and 62.5 after the next call. The following 5 seconds bring
  // one heartbeat a second; from 82.5 seconds on there are two a second, until a message from the
  // server ends the silence.
  EXPECT_EQ(heartbeatsIn(60'500), 0u);
  EXPECT_GT(heartbeatsIn(2'000), 0u);
  EXPECT_EQ(heartbeatsIn(5'000), 5u);
  heartbeatsIn(15'000);
  EXPECT_EQ(heartbeatsIn(5'000), 10u);
  server.write(onWire({noisy(0)}));
  EXPECT_EQ(heartbeatsIn(5'000), 0u);
  EXPECT_THAT(listener.popups, IsEmpty());
}

TEST_F(Connection, AChangeOfNetworkClosesItWithOnePopup) {
  connect();
  cStaticScheduler::sharedClass()->Play();
  vxSetNetworkStatus(NetworkStatus::Mobile);
  sleep(3'000);
  EXPECT_FALSE(net.checkServerScoket());
  EXPECT_THAT(listener.popups, SizeIs(1));
  EXPECT_EQ(net.getDisconnectType(), DisconnectKind::NetworkChanged);
}

TEST_F(Connection, AChangeDuringTheLoginIsNoticedOnTheReturnFromTheBackground) {
  // With the scheduler stopped, only the explicit check below can notice the change.
  cStaticScheduler::sharedClass()->Stop();
  connect();
  vxSetNetworkStatus(NetworkStatus::Mobile);
  cStaticScheduler::sharedClass()->CheckNetworkState();
  EXPECT_FALSE(net.checkServerScoket());
  EXPECT_THAT(listener.popups, SizeIs(1));
}

TEST_F(Connection, LosingItLeadsToTheReconnectSceneOrTheIntro) {
  const std::tuple<SCENE, SCENE, std::vector<std::string>> cases[] = {
      {SCENE::Room, SCENE::Reconnect, {"close keyboard"}},
      {SCENE::Game, SCENE::Reconnect, {"close keyboard", "end scene"}},
      {SCENE::Shop, SCENE::Reconnect, {}},
      {SCENE::Lobby, SCENE::Intro, {}},
      {SCENE::CharCreate, SCENE::Intro, {}},
  };
  for (const auto& [scene, next, events] : cases) {
    // A fresh listener for each case, or popups and events of earlier cases would be counted
    // again.
    listener = {};
    listener.scene = scene;
    global().setServerConnect(true);
    connect();
    server.hangUp();
    step(2);
    EXPECT_THAT(listener.popups, SizeIs(1));
    // The next scene is chosen when the popup is closed, not when the loss is found.
    net.OnDestroyConnectPopup();
    EXPECT_EQ(listener.scene, next);
    EXPECT_EQ(listener.events, events);
    if (next == SCENE::Reconnect) EXPECT_EQ(global().getRestoreSceneID(), scene);
  }
}

TEST_F(Connection, AServerNoticeShowsItsOwnTexts) {
  // The texts change places: the second argument becomes notice2 and the third notice1.
  net.ShowMessageBoxDisconnect(DisconnectKind::ServerNotice, "Back at noon", "Closed");
  EXPECT_EQ(listener.popups.at(0).notice1, "Closed");
  EXPECT_EQ(listener.popups.at(0).notice2, "Back at noon");
}

TEST_F(Connection, TheMasterIsThePlatformsOwn) {
  net.setJvMasterIP(kHost);
  net.setJvMasterPort(refusing.port);
  net.connectToMaster();
  EXPECT_EQ(net.getDisconnectType(), DisconnectKind::ConnectFailed);

  platform.current = eSNSTYPE::ChatApp;
  net.setTkMasterIP(kHost);
  net.setTkMasterPort(server.port);
  net.connectToMaster();
  server.accept();
  net.SendMS_ASK_DESTSERVERINFO(4, "a");
  const auto sent = server.requests();
  EXPECT_EQ(toNumber(sent.at(0).id()), 1501);
  // The number 4 as four bytes, lowest first, then the letter a, then 65 zero bytes that fill the
  // text out to a fixed 66.
  EXPECT_EQ(toHex(sent.at(0).body()), "0400000061" + std::string(2 * 65, '0'));

  platform.current = eSNSTYPE::None;
  net.connectToMaster();
  EXPECT_EQ(listener.scene, SCENE::Intro);
}

TEST_F(Connection, TheGatewayThatAnswersReplacesTheMaster) {
  RawServer knocked;
  useGateway(knocked, server);
  net.connectToMaster();
  ASSERT_TRUE(stepUntil([&] { return net.checkMasterScoket(); }));
  server.accept();
  // The forward header stays out of a connection to the master, although useGateway has switched
  // its use on.
  EXPECT_THAT(server.read(), IsEmpty()) << "no forward header";
  EXPECT_THAT(listener.popups, IsEmpty());
}

TEST_F(Connection, ClosingTheMasterCallsTheRaceOff) {
  RawServer knocked;
  useGateway(knocked, server);
  net.connectToMaster();
  net.closeMasterServerSocket();
  // The knocking goes on in threads after the close. They must finish before the steps, or a late
  // answer could come after the checks and go unseen.
  ASSERT_TRUE(stepUntil([] { return VxThread::busyCount() == 0; }));
  step(2);
  EXPECT_FALSE(net.checkMasterScoket());
  EXPECT_THAT(listener.popups, IsEmpty());
}

TEST_F(Connection, WhenNoGatewayAnswersThePlayerIsToldOnce) {
  useGateway(refusing, server);
  net.connectToMaster();
  ASSERT_TRUE(stepUntil([&] { return !listener.popups.empty(); }));
  // Two usable gateways fail here, so further steps give a second report the chance to appear.
  step(5);
  EXPECT_THAT(listener.popups, SizeIs(1));
  EXPECT_EQ(net.getDisconnectType(), DisconnectKind::ConnectFailed);
}

}  // namespace
}  // namespace quenza
