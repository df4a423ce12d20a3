// Requests of matching, rooms, invitations and chat.
#pragma once

#include "protocol/chat.h"
#include "protocol/invitation.h"
#include "protocol/room_info.h"

namespace quenza {

using CCS_FRIEND_MATCH = EmptyRecord<MessageId::FriendMatch>;
using CCS_SINGLE_MATCH_GIVEUP = EmptyRecord<MessageId::GiveUpSingleMatch>;
using CCS_ASK_LOGIN_FRIENDINFO = EmptyRecord<MessageId::AskOnlineFriends>;
using CCS_ASK_LOGIN_BOOKMARK_FRIENDINFO = EmptyRecord<MessageId::AskOnlineBookmarks>;

#pragma pack(push, 1)

// The item ids of what the player takes into the game, -1 for none.
struct RoomItemChoice {
  // The defaults matter because 0 is not the mark for none: a choice made with {} takes nothing,
  // while one cleared to zero bytes would name item 0 three times.
  std::int32_t oddEven = -1;
  std::int32_t diceBooster = -1;
  std::int32_t salaryBooster = -1;
};
static_assert(sizeof(RoomItemChoice) == 12);

// Packing has no effect on the offsets here, but keeps the end at 4 + 4 + 2 = 10 bytes instead of
// 12.
struct CCS_ASK_ENTERCHAN {
  static constexpr MessageId kId = MessageId::EnterChannel;
  std::int32_t group{};
  std::int32_t channel{};
  std::uint16_t datacenterCode{};
};
static_assert(sizeof(CCS_ASK_ENTERCHAN) == 10);

struct CCS_ASK_CREATEROOM {
  static constexpr MessageId kId = MessageId::CreateRoom;
  WireBool automatic;
  // A complete room description of 217 bytes, so any change to ROOMINFO also changes this request:
  // 1 + 217 + 4 = 222.
  ROOMINFO room;
  std::int32_t value{};
};
static_assert(sizeof(CCS_ASK_CREATEROOM) == 222);

struct CCS_ASK_ENTERROOM {
  static constexpr MessageId kId = MessageId::EnterRoom;
  // Four bytes here, but two in ROOMINFO and in CCS_INVITE_FRIEND, so a room number is widened or
  // narrowed between them.
  std::int32_t roomNumber{};
  std::int32_t userNumber{};
  // Room numbers are used again; the key from ROOMINFO says which room of that number is meant.
  std::int64_t roomKey{};
  std::int64_t uid{};
};
static_assert(sizeof(CCS_ASK_ENTERROOM) == 24);

// Like entering, but without the key, which leaves 4 + 4 + 8 = 16 bytes.
struct CCS_ASK_OUTROOM {
  static constexpr MessageId kId = MessageId::LeaveRoom;
  std::int32_t roomNumber{};
  std::int32_t userNumber{};
  std::int64_t uid{};
};
static_assert(sizeof(CCS_ASK_OUTROOM) == 16);

struct CCS_ASK_AUTO_MATCH {
  static constexpr MessageId kId = MessageId::AutoMatch;
  // One byte, which moves the three numbers after it to offsets 1, 5 and 9.
  GameType gameType{};
  std::int32_t stake{};
  std::int32_t mapKind{};
  std::int32_t maxPlayers{};  // 0 for any
};
static_assert(sizeof(CCS_ASK_AUTO_MATCH) == 13);

struct CCS_SINGLE_MATCH {
  static constexpr MessageId kId = MessageId::SingleMatch;
  std::int32_t mapKind{};
  std::int32_t difficulty{};
};
static_assert(sizeof(CCS_SINGLE_MATCH) == 8);

struct CCS_SLOT_CHANGE {
  static constexpr MessageId kId = MessageId::ChangeSlot;
  std::int32_t roomNumber{};
  std::uint16_t value{};
};
static_assert(sizeof(CCS_SLOT_CHANGE) == 6);

struct CCS_ASK_STARTGAME {
  static constexpr MessageId kId = MessageId::StartGame;
  std::int32_t roomNumber{};
  // Indexes the arrays of ROOMINFO and RoomSnapshot, in the server's numbering.
  std::int32_t serverSeat{};
  std::int64_t uid{};
  // The same 12 bytes of item choice as in CCS_READY, at a different offset: 16 here, 5 there.
  RoomItemChoice items{};
};
static_assert(sizeof(CCS_ASK_STARTGAME) == 28);

struct CCS_SELECT_TEAM {
  static constexpr MessageId kId = MessageId::SelectTeam;
  std::int32_t userNumber{};
  Team team{};
};
static_assert(sizeof(CCS_SELECT_TEAM) == 5);

struct CCS_READY {
  static constexpr MessageId kId = MessageId::Ready;
  std::int32_t userNumber{};
  // Starts as Loading, so a sender has to set Ready or NotReady.
  ReadyState state{};
  RoomItemChoice items{};
};
static_assert(sizeof(CCS_READY) == 17);

struct CCS_INSERT_AUTO_MATCH_ROOM {
  static constexpr MessageId kId = MessageId::OpenRoomToMatching;
  std::int32_t roomNumber{};
};
static_assert(sizeof(CCS_INSERT_AUTO_MATCH_ROOM) == 4);

// 8 + 2 + 4 = 14 bytes, as many as CCS_RESPONSE_INVITE has in another order. The length does not
// tell the two apart; only the id does.
struct CCS_INVITE_FRIEND {
  static constexpr MessageId kId = MessageId::InviteFriend;
  std::int64_t friendUid{};
  std::uint16_t roomNumber{};
  eInviteType kind{};
};
static_assert(sizeof(CCS_INVITE_FRIEND) == 14);

struct CCS_RESPONSE_INVITE {
  static constexpr MessageId kId = MessageId::AnswerInvitation;
  std::int64_t inviterUid{};
  InviteAnswer answer{};
  Reserved<2> reserved{};
};
static_assert(sizeof(CCS_RESPONSE_INVITE) == 14);

// The fixed part of a chat report, 65 + 65 + 4 = 134 bytes, kept apart so that it can be packed
// and checked by size.
struct _CHAT_REPORT_CL {
  NameText reporterId;
  NameText targetId;
  std::int32_t reason{};
};
static_assert(sizeof(_CHAT_REPORT_CL) == 134);

#pragma pack(pop)

struct CCS_CHAT_REPORT {
  static constexpr MessageId kId = MessageId::ReportChat;
  _CHAT_REPORT_CL report;
  std::string log;

  // The order of the arguments is the order of the data: the fixed part first, then the log, whose
  // length varies. A std::string cannot be part of a packed raw record.
  void fields(auto& wire) { wire(report, log); }
};

}  // namespace quenza
