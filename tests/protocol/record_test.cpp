/*
 * Checks how message bodies become records and how those records reach their handlers. Offsets are
 * compared first, then bodies written as hex are read through Message::as, which gives nothing
 * when a body cannot hold what it announces. The number types limit the values they read, and
 * MessageTable picks a handler by message id and reports what became of the message. Handlers
 * therefore get complete records with quantities inside their limits.
 */
#include "protocol/message_table.h"
#include "protocol/replies/account_replies.h"
#include "protocol/replies/friend_replies.h"
#include "protocol/replies/login_replies.h"
#include "protocol/replies/mail_replies.h"
#include "protocol/replies/notice_replies.h"
#include "protocol/requests/item_requests.h"
#include "protocol/requests/login_requests.h"
#include "protocol/room_info.h"
#include "tests/support/log_capture.h"
#include "tests/support/wire_bytes.h"

namespace quenza {
namespace {

// The record's own id is used, so a failed reading is due to the body and not to a mismatch of
// ids.
template <class Record>
std::optional<Record> readHex(const std::string& hex) {
  return Message(Record::kId, fromHex(hex)).as<Record>();
}

// Sizes are asserted where the records are declared. These are the fields next to each run of reserved bytes.
TEST(Records, FieldsLieWhereTheServerPutsThem) {
// The braces give the expected offset the type of offsetof, and they would not compile for a
// negative constant.
#define AT(Record, field, offset) EXPECT_EQ(offsetof(Record, field), std::size_t{offset}) << #Record "::" #field
  AT(USERINFO, uid, 72);
  AT(USERINFO, pictureUrl, 214);
  AT(USERINFO, userNumber, 727);
  AT(USERINFO, character.abilities, 1325);
  AT(USERINFO, character.experience, 1473);
  AT(USERINFO, character.diceUid, 1481);
  AT(USERINFO, character.skinItemId, 1501);
  AT(USERINFO, showsPicture, 1508);
  AT(USERINFO, enchantGuideStep, 1514);
  AT(USERINFO, luckyEnhanceGuideStep, 1526);
  AT(USERINFO, wins, 1543);
  AT(USERINFO, lastBuyTime, 1591);
  AT(USERINFO, clovers, 1627);
  AT(USERINFO, money, 1651);
  AT(USERINFO, weekScore, 1687);
  AT(USERINFO, lastFreeChargeTime, 1731);
  AT(USERINFO, seedTickets, 1799);
  AT(USERINFO, magicCard, 1815);
  AT(USERINFO, friendTickets, 1823);
  AT(USERINFO, giftPointCounter, 1839);
  AT(USERINFO, options, 1855);
  AT(USERINFO, luckyItems, 1866);
  AT(ROOMINFO, playerCount, 80);
  AT(ROOMINFO, mapKind, 185);
  AT(ROOMINFO, key, 205);
  AT(SeatState, cash, 5);
  AT(SeatState, bankrupt, 23);
  AT(SeatState, heldCard, 34);
  AT(SeatState, oddEvenUses, 36);
  AT(stQUENZA_ITEM, level, 124);
  AT(stQUENZA_ITEM, skinUid, 148);
  AT(_EVENT_INFO_CL, kind, 395);
  AT(_EVENT_INFO_CL, value, 407);
  AT(_EVENT_STORE_INFO, price, 16);
  AT(_MailBoxInfo, uid, 4);
  AT(_MailBoxInfo, receiveTime, 407);
  AT(_ReceiveSPointTable, receiveTime, 85);
  AT(BookMarkFriendInfo, cardItemId, 178);
  AT(_FRIEND_DETAIL_INFO, weekScore, 798);
  AT(Ms_DestServerInfo, socialPointsOff, 146);
  AT(CSC_ACCEPT_LOGIN, group, 1993);
  AT(AccountCountersReply, clovers, 56);
  AT(AccountCountersReply, money, 80);
  AT(ASK_LOGININFO_ZANTORQ, ticket, 651);
  AT(ASK_LOGININFO_ZANTORQ, accessToken, 817);
#undef AT
}

TEST(Records, TextsListsAndBlocksAreRead) {
  // The body is kind 1 in four bytes, a length of 2 and the letters "hi". The length counts no
  // terminator, and the text is still read whole.
  const auto broadcast = readHex<CSV_SERVERMSG>("01000000 0200 6869 00 00000000").value();
  EXPECT_EQ(broadcast.kind, BroadcastKind::RollingNotice);
  EXPECT_EQ(broadcast.text, "hi") << "without a terminator";
  // A count of 1 in two bytes is followed by one item, whose skill id 0x2a is 42.
  const auto skills = readHex<CSC_OWNED_SKILL_LIST>("0100 0900000000000000 2a000000 03000000").value().items;
  ASSERT_EQ(skills.size(), 1u);
  EXPECT_EQ(+skills[0].skillId, 42);

  EXPECT_TRUE(readHex<CSC_ASK_FRIEND_INFO>("0300")) << "a refusal has no detail";
  EXPECT_TRUE(readHex<CSC_ASK_FRIEND_LIST>("0400 40000000 00000000")) << "a count of 0 has no block";
}

TEST(Records, WhatReachesPastThePayloadIsDropped) {
  LogCapture quiet;
  EXPECT_FALSE(readHex<CoinBalanceReply>("01020304050607"));
  // Two items are announced and one is there.
  EXPECT_FALSE(readHex<CSC_OWNED_SKILL_LIST>("0200 0900000000000000 2a000000 03000000"));
  // The text claims 65,535 bytes and has two.
  EXPECT_FALSE(readHex<FeatureFlagsReply>("ffff 7b7d"));
  // A result of 0 promises the detail, which is absent; a refusal such as 3 above may end here.
  EXPECT_FALSE(readHex<CSC_ASK_FRIEND_INFO>("0000"));
  // One mail of 0x1c3, or 451, bytes is announced, but four bytes follow.
  EXPECT_FALSE(readHex<CSC_MAIL_BOX_LIST>("01000000 c3010000 01000000"));
  EXPECT_FALSE(readHex<CCS_QUENZA_ITEM_CARD_ENCHANT>("0100000000000000 08000000 02000000 0200000000000000"));
  EXPECT_FALSE(readHex<CCS_QUENZA_ITEM_CARD_ENCHANT>("0100000000000000 08000000 ffffffff 0200000000000000"));
}

TEST(FixedText, StaysWithinItsWidth) {
  // Plain construction keeps the last of the four bytes for a terminator and cuts the text at
  // three. fullWidth uses all four, and wholeOrEmpty prefers no text to a shortened one.
  EXPECT_EQ(FixedText<4>("abcdef").view(), "abc");
  EXPECT_EQ(FixedText<4>::fullWidth("abcdef").view(), "abcd");
  EXPECT_EQ(FixedText<4>::wholeOrEmpty("abc").view(), "abc");
  EXPECT_TRUE(FixedText<4>::wholeOrEmpty("abcd").empty());
}

// Shows the three forms of handler: one that takes a record and returns nothing, one whose bool
// can decline the message, and one without a parameter, which must be listed with its id because
// no record type supplies it.
struct Receiver {
  Dispatch receive(Packet& packet) {
    // One table serves all receivers, as it holds member pointers and gets the object with each
    // dispatch.
    static const MessageTable<Receiver> table{
        &Receiver::onCoins, &Receiver::onClovers, {MessageId::NewMail, &Receiver::onNewMail}};
    return table.dispatch(*this, packet);
  }
  Dispatch receive(const Message& message) {
    // Needs a name because the other overload takes a reference that cannot bind to a temporary.
    Packet packet = message.packet();
    return receive(packet);
  }

  void onCoins(const CoinBalanceReply& reply) { seen.push_back(+reply.coins); }
  bool onClovers(const CloverBalanceReply& reply) { return reply.clovers > 0; }
  void onNewMail() { seen.push_back(-1); }

  std::vector<std::int64_t> seen;
};

TEST(Record, WildQuantitiesReadAsTheirLimitsAndSumsStopThere) {
  // With 0x7f in every byte, each number in the record reads as a huge positive value.
  ByteVector body(sizeof(USERINFO), 0x7f);
  USERINFO user = Message(MessageId::UserInfoUpdated, body).as<UserInfoReply>()->user;
  EXPECT_EQ(user.character.grade, WireLevel::kLimit);
  EXPECT_EQ(user.wins + user.losses, 2 * WireCount::kLimit);
  EXPECT_EQ(user.coins(), 2 * WireAmount::kLimit);
  EXPECT_EQ(user.uid, 0x7f7f'7f7f'7f7f'7f7f) << "an id is no quantity";

  // In a plain 64-bit integer this sum would overflow; here it stops at the limit. The lower end
  // is the negative limit and not 0, as the decrement below shows.
  user.money += INT64_MAX;
  EXPECT_EQ(user.money, WireAmount::kLimit);
  user.money = INT64_MIN;
  EXPECT_EQ(--user.money, -WireAmount::kLimit);
}

TEST(MessageTable, RoutesByIdAndTellsWhatHappened) {
  Receiver receiver;
  EXPECT_EQ(receiver.receive(CoinBalanceReply{5}), Dispatch::Handled);
  EXPECT_EQ(receiver.receive(Message(MessageId::NewMail, ByteVector(12))), Dispatch::Handled);
  EXPECT_EQ(receiver.receive(CloverBalanceReply{0}), Dispatch::Declined);
  EXPECT_EQ(receiver.receive(UserInfoReply{}), Dispatch::NoHandler);
  EXPECT_THAT(receiver.seen, testing::ElementsAre(5, -1));
}

TEST(MessageTable, AShortMessageReachesNoReceiverAndIsLoggedOnce) {
  LogCapture log;
  ByteVector wire = onWire({Message(MessageId::CoinBalance, ByteVector(7))});
  // The buffer is far larger than the message, so the shortage must be judged by the length in the
  // header and not by the buffer's size.
  wire.resize(kMaxPacketSize);
  Packet packet(MessageId::CoinBalance, wire);
  // Both receivers get the same packet, yet the failed reading is logged for the first of them
  // alone.
  for (Receiver& receiver : std::vector<Receiver>(2)) {
    EXPECT_EQ(receiver.receive(packet), Dispatch::Dropped);
    EXPECT_TRUE(receiver.seen.empty());
  }
  EXPECT_THAT(log.lines, testing::ElementsAre(testing::HasSubstr("8001")));
}

}  // namespace
}  // namespace quenza
