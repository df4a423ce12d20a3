// Requests that the protocol has and no screen sends.
#pragma once

#include "protocol/requests/game_requests.h"

namespace quenza {

using CCS_USE_CHARACTER_TICKET = EmptyRecord<MessageId::UseCharacterTicket>;
using CCS_ADD_SPOINT = EmptyRecord<MessageId::AddClover>;

#pragma pack(push, 1)

// The login without a platform's token.
struct ASK_LOGININFO {
  static constexpr MessageId kId = MessageId::PlainLogin;
  // The whole body is reserved, so the record carries its length of 673 bytes and no named values.
  Reserved<673> reserved{};
};
static_assert(sizeof(ASK_LOGININFO) == 673);

struct CCS_CHANGE_MAP {
  static constexpr MessageId kId = MessageId::ChangeMap;
  std::int32_t value{};
  std::int32_t mapKind{};
};
static_assert(sizeof(CCS_CHANGE_MAP) == 8);

// The texts are fixed in width, so the length does not depend on the message: 4 + 65 + 4 + 257 + 4
// = 334.
struct CCS_SEND_MAILBOX {
  static constexpr MessageId kId = MessageId::SendMail;
  std::int32_t dbConnectId{};
  NameText receiverId;
  std::int32_t itemId{};
  FixedText<257> text;
  std::int32_t kind{};
};
static_assert(sizeof(CCS_SEND_MAILBOX) == 334);

struct CCS_PASS {
  static constexpr MessageId kId = MessageId::Pass;
  std::int32_t userNumber{};
  WireBool pass;
};
static_assert(sizeof(CCS_PASS) == 5);

struct CCS_USE_DICE_FUNC {
  static constexpr MessageId kId = MessageId::UseDiceItem;
  std::int32_t userNumber{};
  std::int32_t kind{};
};
static_assert(sizeof(CCS_USE_DICE_FUNC) == 8);

// Adds no fields, so it keeps the 13-byte layout of its base.
struct CCS_BETTING_KANGWON : CCS_BETTING_MACAU {
  // Hides the base's id. Code that sees the object as a CCS_BETTING_MACAU gets BetBonusGame
  // instead, so the type has to be kept up to the point where the id is read.
  static constexpr MessageId kId = MessageId::BetCasinoGame;
};

#pragma pack(pop)

}  // namespace quenza
