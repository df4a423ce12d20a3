/*
 * Builds a packet in a pooled message and copies it out, so that the value outlives the pool unit.
 */
#include "protocol/message.h"

namespace quenza {

Message::Message(MessageId id, Bytes body) {
  CCommMsg message;
  message.SetHeader(id);
  message.PushData(body);
  bytes_.assign(message.bytes().begin(), message.bytes().end());
}

MessageId Message::id() const {
  // Without bytes there is no header to read.
  return bytes_.empty() ? MessageId::None : static_cast<MessageId>(WireHeader::of(bytes_).id);
}

Packet Message::packet() const { return {id(), bytes_}; }

}  // namespace quenza
