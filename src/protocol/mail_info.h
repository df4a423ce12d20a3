// What waits in the gift box: mail and clovers.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

enum class MailKind : std::int32_t { Friend = 0, AdminBox = 1, System = 2, Reward = 3, SpecialDraw = 4 };

#pragma pack(push, 1)

struct _MailBoxInfo {
  Reserved<4> reserved1{};
  std::int64_t uid{};
  Reserved<8> reserved2{};
  NameText senderId;
  NameText senderName;     // a string id or plain text, by the kind
  FixedText<257> message;  // likewise
  std::int32_t receiveTime{};
  Reserved<12> reserved3{};
  std::int32_t itemId{};
  std::int32_t amountKind{};  // 1 to 9
  WireAmount amount{};
  MailKind kind{};
  std::int32_t boxTypeId{};
  std::int32_t luckyStoreId{};  // above 0 for a lucky item
};
static_assert(sizeof(_MailBoxInfo) == 451);

struct _SendSPointTable {
  std::int64_t key{};
  Reserved<4> reserved{};
  std::int64_t receiverUid{};
  WireTime nextSendTime{};
};
static_assert(sizeof(_SendSPointTable) == 28);

struct _ReceiveSPointTable {
  std::int64_t uid{};
  Reserved<4> reserved1{};
  std::int64_t senderUid{};
  NameText senderName;
  WireTime receiveTime{};
  Reserved<9> reserved2{};
};
static_assert(sizeof(_ReceiveSPointTable) == 102);

#pragma pack(pop)

}  // namespace quenza
