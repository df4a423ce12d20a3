// Any record as a value that can be stored, queued and sent later: a plain packet that owns its bytes.
#pragma once

#include "protocol/packet.h"

namespace quenza {

class Message {
 public:
  template <WireRecord Record>
  Message(const Record& record) : Message(buildMessage(record).bytes()) {}
  // A body of any content.
  Message(MessageId id, Bytes body);
  explicit Message(Bytes plainPacket) : bytes_(plainPacket.begin(), plainPacket.end()) {}

  MessageId id() const;
  Bytes bytes() const { return bytes_; }
  Bytes body() const { return bytes().subspan(bytes_.empty() ? 0 : kHeaderSize); }

  // For handing the message to an OnReceive(). Valid as long as this object.
  Packet packet() const;

  // Nothing when this is another message.
  template <WireRecord Record>
  std::optional<Record> as() const {
    if (id() != Record::kId) return std::nullopt;
    return packet().read<Record>();
  }

  bool operator==(const Message&) const = default;

 private:
  mutable std::vector<std::uint8_t> bytes_;  // readers ask for write access, but never use it on a plain packet
};

}  // namespace quenza
