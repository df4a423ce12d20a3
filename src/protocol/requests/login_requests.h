// Requests that keep a connection alive, log in, and make or end an account.
#pragma once

#include "protocol/server_info.h"

namespace quenza {

// None is the initial value in the login record, so a login carries no answer unless one is set.
enum class WithdrawalAnswer : std::int32_t { None = 0, KeepAccount = 1, Withdraw = 2 };

using HeartbeatRecord = EmptyRecord<MessageId::Heartbeat>;
using HeartbeatAnswerRecord = EmptyRecord<MessageId::HeartbeatAnswer>;
using CCS_ACCOUNT_WITHDRAWAL = EmptyRecord<MessageId::WithdrawAccount>;

#pragma pack(push, 1)

struct CCM_ASK_DESTSERVERINFO {
  static constexpr MessageId kId = MessageId::AskGameServer;
  std::int32_t loginType{};
  NameText loginId;
  // This last byte is all that separates the layout from LoginIdRequest: 70 bytes against 69.
  std::uint8_t flag{};
};
static_assert(sizeof(CCM_ASK_DESTSERVERINFO) == 70);

template <MessageId Id>
struct LoginIdRequest {
  static constexpr MessageId kId = Id;
  std::int32_t loginType{};
  NameText loginId;
};
using CCS_ASK_MAPKIND = LoginIdRequest<MessageId::AskMapKind>;
using CCS_CHANGE_USER_SNS_TYPE = LoginIdRequest<MessageId::ChangeSnsType>;
static_assert(sizeof(CCS_ASK_MAPKIND) == 69);

struct ASK_LOGININFO_ZANTORQ {
  static constexpr MessageId kId = MessageId::Login;
  // The reserved stretches, here and further down, hold the fields after them at their offsets.
  Reserved<4> reserved1{};
  std::int32_t platform{};
  NameText loginId;
  UrlText pictureUrl;
  NameText platformNickname;
  // Copied byte for byte from Ms_DestServerInfo.
  LoginTicket ticket{};
  WithdrawalAnswer withdrawalAnswer{};
  // Filled in by default, so raising kClientVersion is enough to change what a login reports.
  std::int32_t clientVersion = kClientVersion;
  Reserved<144> reserved2{};
  FixedText<256> accessToken;  // this field and the next three are filled with fullWidth()
  FixedText<32> idKind;
  FixedText<32> tokenKind;
  FixedText<354> pf;
};
static_assert(sizeof(ASK_LOGININFO_ZANTORQ) == 1491);

// Holds the 14 bytes of the move record as one member, so they can be copied across whole,
// reserved parts included.
struct CCS_CONNECT_MOVECHAN {
  static constexpr MessageId kId = MessageId::ConnectMovedChannel;
  CONNECT_MOVECHANINFO move;
};
static_assert(sizeof(CCS_CONNECT_MOVECHAN) == 14);

struct CCS_CREATE_GAME_CHAR {
  static constexpr MessageId kId = MessageId::CreateCharacter;
  std::int32_t userNumber{};
  std::int32_t cardItemId{};
  // One byte narrower than the NameText of other requests, which takes 65. Using NameText here
  // would break the size of 72.
  FixedText<64> nickname;
};
static_assert(sizeof(CCS_CREATE_GAME_CHAR) == 72);

#pragma pack(pop)

}  // namespace quenza
