/*
 * Checks the bytes that cNet puts on the wire and the cases in which it holds a request back. The
 * fixture connects before each test, the test calls Send methods, and the raw server hands over
 * the messages that have arrived since it was last read. Reading uses them up, so a test has to
 * collect the requests of one step before it starts the next, or the counts run together. Replies
 * written by the server take effect only when the stage is stepped.
 */
#include "protocol/replies/account_replies.h"
#include "protocol/requests/item_requests.h"
#include "protocol/requests/login_requests.h"
#include "protocol/requests/room_requests.h"
#include "protocol/requests/social_requests.h"
#include "protocol/server_info.h"
#include "tests/net/net_fixture.h"

namespace quenza {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A text field in hexadecimal.
std::string text(std::string content, std::size_t width) {
  // Pads with zero bytes or cuts to the exact width, so text("Al", 64) is 416c followed by 62 zero
  // bytes. A cut value gets no terminator, so a caller that expects one passes content shorter
  // than the width.
  content.resize(width);
  return toHex(bytesOf(content.data(), width));
}

class Requests : public NetFixture {
 protected:
  Requests() { connect(); }

  // Exactly one request must have arrived since the last read, so a stray second message fails
  // here too. The failed ASSERT leaves only this helper, and the calling test goes on. The
  // expected body passes through fromHex and toHex, which lets the literals put spaces between
  // fields.
  void expectSent(int id, const std::string& body) {
    const auto sent = server.requests();
    ASSERT_EQ(sent.size(), 1u) << id;
    EXPECT_EQ(toNumber(sent[0].id()), id);
    EXPECT_EQ(toHex(sent[0].body()), toHex(fromHex(body))) << id;
  }
};

// Each row pairs a message number and a call with the whole body it must produce. Numbers go out
// with the low byte first: 70003 is 0x11173 and appears as 73110100. Values are also cut to their
// field, so room 0x10003 in message 3007 becomes 0300.
TEST_F(Requests, BodiesMatchLiteralBytes) {
  // These values are not passed to the calls but turn up in their bodies: 0x0102 as 0201 in 2804,
  // the 7 and 9 in 2925 and 3003, and the uid as 0102030405060708 in 3221. Message 3003 carries
  // ffffffff in place of the 7 and 9 when the player is not ready.
  global().setdatacenterServerCode(0x0102);
  global().setUseODDItem(7);
  global().setUseWithDrawBooster(9);
  myUser().uid = 0x0807060504030201;
  // The purchase messages from 6006 on end in these three fields, 257 + 257 + 33 = 547 bytes.
  const std::string token = text("M", 257) + text("P", 257) + text("K", 33);
  // The longest text that leaves room for a terminator in a field of 65 bytes. One character more
  // gives an empty field in 2801, whereas the nickname in 6010 is cut back to these 64.
  const std::string longest(64, 'u');
  // A greeting holds at most 512 bytes of text, and its length counts the terminator: 600 letters
  // give 513, written 0102. The character added to these 511 takes three bytes in UTF-8 and would
  // be split at the limit, so it is dropped whole and the length is 512, written 0002.
  const std::string almostFull(511, 'g');
  // The two flags fill the first bytes of a field of 40 in message 3203, and the other 38 stay
  // zero.
  const bool sell[] = {false, true};
  const std::int64_t cards[] = {1, 2, 3, 4, 5};
  // Message 2901 sends the uids of these items, not the items themselves. Two ids of eight bytes
  // make the 16, written 10000000, that stands before the count of 2.
  cQuenzaItem* const materials[] = {inventory().AddItem({.uid = 5}), inventory().AddItem({.uid = 6})};

  // The calls run in the loop below and not while the table is built, so they see the state as it
  // is by then, including anything that an earlier row has changed.
  const std::tuple<int, std::function<void()>, std::string> cases[] = {
      {100, [&] { net.SendCS_HEARTBEAT(); }, ""},
      {101, [&] { net.SendCS_HEARTBEAT_RES(); }, ""},
      {2801, [&] { net.SendCS_ASK_MAPKIND(5, longest); }, "05000000" + text(longest, 65)},
      {2801, [&] { net.SendCS_ASK_MAPKIND(5, longest + "u"); }, "05000000" + text("", 65)},
      {2803, [&] { net.SendCS_CONNECT_MOVECHAN({.userNumber = 3}); }, "0000000000000000 0300 00000000"},
      {2804, [&] { net.SendCS_ASK_ENTERCHAN(1, 2); }, "01000000 02000000 0201"},
      {2805, [&] { net.SendCS_ASK_CREATEROOM(true, {.mapKind = 2}); },
       "01" + text("", 185) + text("\2", 32) + "00000000"},
      {2806, [&] { net.SendCS_ASK_ENTERROOM(1, 2, 3, 4); }, "01000000 02000000 0300000000000000 0400000000000000"},
      {2807, [&] { net.SendCS_ASK_OUTROOM(1, 2, 3); }, "01000000 02000000 0300000000000000"},
      {2808, [&] { net.SendCS_CREATE_GAME_CHAR(1, 2, "Al"); }, "01000000 02000000" + text("Al", 64)},
      {2812, [&] { net.SendCS_BUY_QUENZA_ITEM_GOLD_CARD(1, 70003, 1); }, "01000000 73110100 01000000 0000"},
      {2813, [&] { net.SendCS_BUY_QUENZA_ITEM_FRIEND_TICKET(1, 2, 3); }, "01000000 02000000 03000000 0000"},
      {2815, [&] { net.SendCS_EQUIP_QUENZA_ITEM(1, 2, 3); }, "01000000 02000000 0300000000000000"},
      {2817, [&] { net.SendCS_EQUIPSKIN_QUENZA_ITEM(2, true, 3); }, "02000000 01000000 0300000000000000"},
      {2819, [&] { net.SendCS_SELL_SKILL_ITEM(1); }, "0100000000000000"},
      {2820, [&] { net.SendCS_EQUIP_SKILL_SLOT(2, -1); }, "02000000 ffffffffffffffff"},
      {2821, [&] { net.SendCS_SKILL_ITEM_ENHANCE(1, 2); }, "0100000000000000 0200000000000000"},
      {2822, [&] { net.SendCS_MENTALITYTEST_REWARD(); }, ""},
      {2901, [&] { net.SendCS_QUENZA_ITEM_CARD_ENCHANT(4, materials); },
       "0400000000000000 10000000 02000000 0500000000000000 0600000000000000"},
      {2902, [&] { net.SendCS_QUENZA_ITEM_DICE_ENCHANT(1, 2); }, "01000000 0200000000000000"},
      {2903, [&] { net.SendCS_ASK_AUTO_MATCH(GameType::Team, 2, 3, 4); }, "01 02000000 03000000 04000000"},
      {2904, [&] { net.SendCS_FRIEND_MATCH(); }, ""},
      {2905, [&] { net.SendCS_SINGLE_MATCH(1, 2); }, "01000000 02000000"},
      {2906, [&] { net.SendCCS_SINGLE_MATCH_GIVEUP(); }, ""},
      {2907, [&] { net.SendCS_SLOT_CHANGE(1, 2); }, "01000000 0200"},
      {2908, [&] { net.SendCS_ASK_FRIEND_INFO(1, 2); }, "01000000 0200000000000000"},
      {2909, [&] { net.SendCS_ASK_RECEIVED_SPOINT(1, 2); }, "0100000000000000 0200000000000000"},
      {2910, [&] { net.SendCS_ASK_SEND_SPOINT(1, 2); }, "01000000 0200000000000000 00000000"},
      {2911, [&] { net.SendCS_SUCCESS_TUTORIAL(1); }, "01000000"},
      {2912, [&] { net.SendCS_SCRIPT_TUTORIAL(); }, ""},
      {2913, [&] { net.SendCS_RECEIVED_MAILBOX(1); }, "0100000000000000"},
      {2914, [&] { net.SendCS_CHANGE_USER_SNS_TYPE(4, "a"); }, "04000000" + text("a", 65)},
      {2918, [&] { net.SendCS_ASK_UPDATE_REWARD(1, 2); }, "01000000 02000000"},
      {2919, [&] { net.SendCS_ASK_UPDATE_ALLRANKREWARD(1); }, "01000000"},
      {2920, [&] { net.SendCS_ASK_RANK_INFO(1, 2); }, "01000000 02000000"},
      {2921, [&] { net.SendCS_APP_REVIEW_REWARD(true); }, "01"},
      {2925, [&] { net.SendCS_ASK_STARTGAME(1, 2, 3); },
       "01000000 02000000 0300000000000000 07000000 ffffffff 09000000"},
      {2927,
       [&] {
         // The text is sent with its length in front, terminator included, so "x" counts as 2,
         // just as "hi" counts as 3 in message 3107.
         net.SendCS_CHAT_REPORT({{"a", "b", 6}, "x"});
       },
       text("a", 65) + text("b", 65) + "06000000 0200 7800"},
      {2928, [&] { net.SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT(); }, ""},
      {2929, [&] { net.SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE(); }, ""},
      {2930, [&] { net.SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT(); }, ""},
      {3001, [&] { net.SendCS_BUY_RANK_SCORE_SHIELD(); }, ""},
      {3002, [&] { net.SendCS_SELECT_TEAM(1, Team::Blue); }, "01000000 02"},
      {3003, [&] { net.SendCS_READY(3, ReadyState::Ready); }, "03000000 02 07000000 ffffffff 09000000"},
      {3003, [&] { net.SendCS_READY(3, ReadyState::NotReady); }, "03000000 01 ffffffff ffffffff ffffffff"},
      {3005, [&] { net.SendCS_MAIL_BOX_LIST(1); }, "0100000000000000"},
      {3007, [&] { net.SendCS_INVITE_FRIEND(2, 0x10003, eInviteType::Bookmark); }, "0200000000000000 0300 01000000"},
      {3008, [&] { net.SendCS_FREE_CHARGE_MONEY(true); }, "01"},
      {3014, [&] { net.SendCS_INSERT_AUTO_MATCH_ROOM(1); }, "01000000"},
      {3015, [&] { net.SendCS_RESPONSE_INVITE(2, InviteAnswer::Declined); }, "0200000000000000 03000000 0000"},
      {3018, [&] { net.SendCS_CHANGE_GREETING(std::string(600, 'g')); }, "0102" + text(std::string(512, 'g'), 513)},
      {3018, [&] { net.SendCS_CHANGE_GREETING(almostFull + "骰"); }, "0002" + text(almostFull, 512)},
      {3101, [&] { net.SendCS_SPOINT_SEND_LIST(); }, ""},
      {3102, [&] { net.SendCS_SPOINT_RECEIVE_LIST(1); }, "0100000000000000"},
      {3104, [&] { net.SendCS_ACCOUNT_WITHDRAWAL(); }, ""},
      {3105,
       [&] {
         net.SendCS_SET_OPTION({true, false, true});
       },
       "01 00 01"},
      {3106, [&] { net.SendCS_SNS_INVITE_FRIEND("a"); }, text("a", 65)},
      {3107, [&] { net.SendCS_CHATDATA(4, 2, ChatKind::Line, "hi"); }, "04000000 0200000000000000 01 0300 686900"},
      {3108, [&] { net.SendCS_DECIDED_PLAY_TURN(1, 2); }, "01000000 02000000"},
      {3109, [&] { net.SendCS_DONE_THROW_DICE(2, 0.5f, ThrowMode::Odd); }, "02000000 0000003f 01000000"},
      {3110, [&] { net.SendCS_DONE_THROW_DICE_EFFECT(1); }, "01000000"},
      {3111, [&] { net.SendCS_DONE_MOVE_PLAYER(1); }, "01000000"},
      {3112, [&] { net.SendCS_CHANGE_STRUCT_SHOW(1, 2, true); }, "01000000 02000000 01"},
      {3113, [&] { net.SendCS_CHANGE_STRUCT(2, 3, true, {}); }, "02000000 03000000 01 0000000000"},
      {3201, [&] { net.SendCS_ISLAND_CHARGE_PAY(3, IslandChoice::Pay); }, "03000000 01000000"},
      {3202, [&] { net.SendCS_SPACE_TRAVEL(1, 2, true); }, "01000000 02000000 01"},
      {3203, [&] { net.SendCS_SELL_FOR_TOLL(2, true, sell); }, "02000000 01 0001" + text("", 38)},
      {3204, [&] { net.SendCS_ADD_LOAN(2); }, "02000000 01"},
      {3205, [&] { net.SendCS_TAKE_OVER(2, 3, true); }, "02000000 03000000 01"},
      {3206, [&] { net.SendCS_CHANCE_CARD_CHECK(1, true, false); }, "01000000 01 00"},
      {3207, [&] { net.SendCS_TAX_CHECKED(1); }, "01000000"},
      {3208, [&] { net.SendCS_BANKRUPTCY(1, true); }, "01000000 01"},
      {3209, [&] { net.SendCS_CREATE_OLYMPIC(1, 2, true); }, "01000000 02000000 01"},
      {3211, [&] { net.SendCS_AUTOPLAY(1, AutoPlayMode::On); }, "01000000 02"},
      {3212, [&] { net.SendCS_KEEP_CHANCE_CARD_USE(1, 2, true); }, "01000000 02000000 01"},
      {3213, [&] { net.SendCS_ATTACK(2, true, 3, 4, 5, 6); }, "02000000 01 03000000 04000000 05000000 06000000"},
      {3215, [&] { net.SendCS_BETTING_MACAU(1, BetChoice::High, 3, true); }, "01000000 02000000 03000000 01"},
      {3217, [&] { net.SendCS_BOKBULBOK_CARD_OK(1); }, "01000000"},
      {3218, [&] { net.SendCS_BOKBULBOK_TARGET_MAKE_OK(1); }, "01000000"},
      {3219, [&] { net.SendCS_BLACKHOLE_CHOOSE(1, 2, true); }, "01000000 02000000 01"},
      {3220, [&] { net.SendCS_INGAME_REFRESH(); }, ""},
      {3221, [&] { net.SendCS_ASK_USER_RANK_INFO(); }, "0102030405060708"},
      {3223, [&] { net.SendCS_ADD_BOOKMARKFRIEND(1); }, "0100000000000000"},
      {3224, [&] { net.SendCS_DEL_BOOKMARKFRIEND(1); }, "0100000000000000"},
      {3225, [&] { net.SendCS_RANKING_BOAST(); }, ""},
      {3226, [&] { net.SendCS_CHAGE_OPTIONDATA(); }, ""},
      {3227, [&] { net.SendCS_CHAGE_ITEMMODIFYINFO(); }, ""},
      {3228, [&] { net.SendCS_ASK_LOGIN_FRIENDINFO(); }, ""},
      {3229, [&] { net.SendCS_ASK_LOGIN_BOOKMARK_FRIENDINFO(); }, ""},
      {6006, [&] { net.SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKITEM(); }, "16000000 01000000" + token},
      {6007, [&] { net.SendCS_BUY_QUENZA_ITEM(1, 2, 3, false, true); }, "01000000 02000000 03000000 00 01" + token},
      {6008, [&] { net.SendCS_QUENZA_ITEM_CARD_MIX(9, true, cards, false); },
       "09000000 0100000000000000 0200000000000000 0300000000000000 0400000000000000 0500000000000000 01 00" + token},
      {6010, [&] { net.SendCS_QUENZA_ITEM_NICKNAME_RESET(2, longest + "uu"); }, "02000000" + text(longest, 65) + token},
  };
  // Each row is read back before the next one is sent, so a call that sends nothing or too much is
  // reported under its own number, and the remaining rows still run.
  for (const auto& [id, send, body] : cases) {
    send();
    expectSent(id, body);
  }
}

TEST_F(Requests, TokensFollowThePlatformAndAreCutToTheirFields) {
  // The fake's second token has 300 characters. Its field keeps 256 of them, so that the last of
  // the 257 bytes stays zero.
  const std::string chatAppTokens = text("C", 257) + text(std::string(256, 'R'), 257) + text("K", 33);
  // With no platform chosen, the random box sends both token fields empty, 2 * 257 = 514 zero
  // bytes, but still sends the key. The item purchase sends the tokens that the fake gives for
  // anything but Messenger.
  platform.current = eSNSTYPE::None;
  net.SendCS_USE_FREERANDOMBOX(1);
  expectSent(6011, "01000000" + text("", 514) + text("K", 33));
  net.SendCS_BUY_QUENZA_ITEM(0, 0, 0, false, false);
  expectSent(6007, text("", 14) + chatAppTokens);

  platform.current = eSNSTYPE::ChatApp;
  net.SendCS_QUENZA_ITEM_SKILLINVEN_MAXCOUNT(1);
  expectSent(6009, "01000000" + chatAppTokens);
  // When the token check fails, the request is not sent at all, not even with empty fields.
  platform.tokensGood = false;
  net.SendCS_USE_FREERANDOMBOX(1);
  EXPECT_THAT(server.requests(), IsEmpty());
}

TEST_F(Requests, APurchaseIsRepeatedOnceItIsAnsweredOrWillNotBe) {
  // Returns how many requests reached the server: 1 when the purchase went out, 0 when it was held
  // back as a repeat of one still open. A heartbeat sent in the meantime would be counted too, so
  // the test collects those first.
  const auto upgrade = [this](std::int64_t dice) {
    net.SendCS_QUENZA_ITEM_DICE_ENCHANT(0, dice);
    return std::ssize(server.requests());
  };
  const auto answer = [this](const Message& reply) {
    server.write(onWire({reply}));
    step();
  };
  // Purchases are told apart by their content, so an open purchase of dice 1 blocks its own repeat
  // but not dice 2.
  EXPECT_EQ(upgrade(1), 1);
  EXPECT_EQ(upgrade(1), 0);
  EXPECT_EQ(upgrade(2), 1);

  // Dice 1 was sent first, so the refusal frees it and leaves dice 2 blocked.
  answer(RequestResultReply{ResultCode::NotEnoughMoney});
  EXPECT_EQ(upgrade(1), 1);
  EXPECT_EQ(upgrade(2), 0) << "a refusal is for the oldest only";

  // Closing the connection forgets what was open on it, so dice 1 may go out at once on the next
  // one.
  net.closeGameServerSocket();
  connect();
  EXPECT_EQ(upgrade(1), 1);
  net.SendCS_HEARTBEAT();
  expectSent(100, "");
  answer(HeartbeatAnswerRecord{});
  EXPECT_EQ(upgrade(1), 0) << "a payment takes longer than a heartbeat";
  // No Send call precedes this heartbeat: cNet sends it by itself. It leaves after dice 1 and
  // before dice 2, and that order decides below which of the two is freed.
  sleep(15'000);
  expectSent(100, "");
  sleep(130'000);
  EXPECT_EQ(upgrade(1), 0) << "nothing is lost on a silent line";
  EXPECT_EQ(upgrade(2), 1);
  // The answer shows that the server has read everything up to that heartbeat. Dice 1 came before
  // it and has waited long enough, so it is given up as unanswered. Dice 2 came after it and stays
  // open.
  answer(HeartbeatAnswerRecord{});
  EXPECT_FALSE(listener.busy);
  EXPECT_EQ(upgrade(1), 1);
  EXPECT_EQ(upgrade(2), 0) << "sent after the heartbeat";

  net.SendCS_HEARTBEAT();
  expectSent(100, "");
  // This reply lets the server be heard without answering the heartbeat. Dice 4 goes out after it
  // and stays blocked through the silence that follows, and also after the same reply comes again.
  answer(RequestResultReply{ResultCode::CannotInvite});
  EXPECT_EQ(upgrade(4), 1);
  sleep(130'000);
  expectSent(100, "");
  EXPECT_EQ(upgrade(4), 0) << "what came just before the silence proves nothing";
  answer(RequestResultReply{ResultCode::CannotInvite});
  sleep(50'000);
  EXPECT_EQ(upgrade(4), 0) << "the server may read it long after it is heard again";

  // With every message buffer taken, the purchase cannot be sent. It must not be noted as open
  // either, or the same purchase would still be blocked after the buffers are given back.
  std::vector<CCommMsg> everyBuffer(CMsgBuffer::kUnitCount);
  for (CCommMsg& message : everyBuffer) message.SetHeader(MessageId::Chat);
  EXPECT_EQ(upgrade(3), 0);
  everyBuffer.clear();
  EXPECT_EQ(upgrade(3), 1);
}

TEST_F(Requests, WhatWouldChangeNothingIsNotSent) {
  USERINFO& user = myUser();
  // Sets up a reason for each call below to be pointless: the tutorial is done, the picture is
  // already shown, the three guides are finished, and there is no room for lucky items. The card
  // enchant is called without materials for the same purpose.
  user.tutorialDone = user.showsPicture = true;
  user.enchantGuideStep = user.composeGuideStep = user.luckyEnhanceGuideStep = kGuideStepDone;
  user.luckyItemCapacity = 0;
  net.SendCS_SCRIPT_TUTORIAL();
  net.SendCS_SET_MYPIC(true);
  net.SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_ENCHANT();
  net.SendCS_SCRIPT_SUCCESS_TUTORIAL_CARD_COMPOSE();
  net.SendCS_SCRIPT_SUCCESS_TUTORIAL_LUCKENCHANT();
  net.SendCS_QUENZA_ITEM_CARD_ENCHANT(1, {});
  net.SendCS_BUY_SKILL_BOX(1);
  EXPECT_THAT(server.requests(), IsEmpty());
  // The second entry is the body of an error box, which the listener keeps in the same list as its
  // other events.
  EXPECT_THAT(listener.events, ElementsAre("tutorial done", "s2683"));
}

TEST_F(Requests, FriendsGoOutInBatchesOf200) {
  myUser().loginId = "me";
  net.SendCS_ASK_FRIEND_LIST();
  // Without any friends the list still holds the player's own id, so it has one entry of 64 bytes.
  expectSent(3100, "0300 4000 0100" + text("me", 64));

  for (int i = 1000; i < 1450; ++i) {
    cFriendInfo* info = findOrAddRecord(global().getFriendData(), std::to_string(i));
    info->setUID(std::to_string(i));
    // The last of the 450 records is not a friend and must be left out. The other 449 and the
    // player's own id make 450 entries, sent as 200 + 200 + 50, or c800, c800 and 3200 in the
    // heads below.
    info->setIsFriend(i != 1449);
  }
  net.SendCS_ASK_FRIEND_LIST();
  EXPECT_EQ(global().getRankscoreSendCount(), 3);
  EXPECT_EQ(global().getSendFriendLastUID(), "1448");
  // The stage is stepped before reading so that batches still waiting can go out.
  step(5);
  std::vector<std::string> heads;
  for (const Message& batch : server.requests()) heads.push_back(toHex(batch.body().first(6)));
  EXPECT_THAT(heads, ElementsAre("00004000c800", "00004000c800", "000040003200"));

  net.SendCS_ASK_FRIEND_LIST();
  // The connection is closed before any step, while batches are still waiting, and they have to go
  // with it.
  net.closeGameServerSocket();
  connect();
  step(5);
  EXPECT_THAT(server.requests(), IsEmpty()) << "the rest is not for the next connection";
}

TEST_F(Requests, AnInvitationIsFollowedThroughItsChannel) {
  // The player is not yet in group 1, so the first call asks for the channel and keeps room 5 for
  // later.
  global().setFriendInviteGroupNum(1);
  global().setFriendInviteChannelNum(0);
  global().setFriendInviteRoomNum(5);
  global().setFriendInviteRoomNumUniqueKey(6);
  net.InviteFriendReq();
  expectSent(2804, "01000000 00000000 0000");
  EXPECT_EQ(global().getAutoJoinRoom()->number, 5);

  // Clears the awaited answer and puts the player in the invited group, as if the channel had been
  // entered. The second call then asks for room 5 directly, with its key 6.
  global().setAwaitedRoomAnswer(MessageId::None);
  global().setNowGroupNo(1);
  net.InviteFriendReq();
  expectSent(2806, "05000000 00000000 0600000000000000 0000000000000000");
}

TEST_F(Requests, OnlyARoomThatWasAskedForInVainDrawsALine) {
  // Returns the number of messages that one request for a room causes. It is 2 when an earlier
  // request is still unanswered, because a heartbeat then goes out as well to mark the line
  // between them.
  const auto ask = [this] {
    net.beginRoomRequest(false);
    net.SendCS_FRIEND_MATCH();
    return server.requests().size();
  };
  const auto answerHeartbeat = [this] {
    server.write(onWire({{MessageId::HeartbeatAnswer, {}}}));
    step();
  };
  net.SendCS_HEARTBEAT();
  expectSent(100, "");
  EXPECT_EQ(ask(), 1u);
  EXPECT_EQ(ask(), 2u) << "though no heartbeat has been answered yet";
  EXPECT_FALSE(net.isBeforeLine());
  // This answers the heartbeat sent by hand. The one that came with the second request is still
  // open, so a room answer arriving now could belong to the first request. The next answer settles
  // that.
  answerHeartbeat();
  EXPECT_TRUE(net.isBeforeLine());
  answerHeartbeat();
  EXPECT_FALSE(net.isBeforeLine());
  // The dropped request may still be answered late, so everything counts as before the line until
  // a heartbeat sent after it has been answered.
  net.dropRoomRequest();
  EXPECT_TRUE(net.isBeforeLine());
  EXPECT_EQ(ask(), 2u);
  EXPECT_TRUE(net.isBeforeLine());
  answerHeartbeat();
  EXPECT_FALSE(net.isBeforeLine());
}

}  // namespace
}  // namespace quenza
