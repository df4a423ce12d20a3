// A line of room or game chat, which has the same body on its way to the server and back.
#pragma once

#include "protocol/wire_types.h"

namespace quenza {

enum class ChatKind : std::uint8_t { Emoticon = 0, Line = 1, SquareRecommendation = 2 };

template <MessageId Id>
struct ChatRecord {
  static constexpr MessageId kId = Id;
  std::int32_t roomNumber{};
  std::int64_t senderUid{};
  ChatKind kind{};
  std::string text;

  void fields(auto& wire) { wire(roomNumber, senderUid, kind, text); }
};
using CCS_CHATDATA = ChatRecord<MessageId::SendChat>;
using CSC_CHATDATA = ChatRecord<MessageId::Chat>;

}  // namespace quenza
