// Bytes as hexadecimal text, and messages in the form that they have on the wire.
#pragma once

#include <fmt/format.h>

#include <string>
#include <vector>

#include "protocol/framing.h"
#include "protocol/message.h"

namespace quenza {

using ByteVector = std::vector<std::uint8_t>;

inline std::string toHex(Bytes bytes) { return fmt::format("{:02x}", fmt::join(bytes, "")); }

// Blanks are for the reader.
inline ByteVector fromHex(std::string hex) {
  std::erase(hex, ' ');
  ByteVector bytes;
  for (std::size_t i = 0; i < hex.size(); i += 2) bytes.push_back(std::stoi(hex.substr(i, 2), nullptr, 16));
  return bytes;
}

// As the first packets of a connection.
inline ByteVector onWire(std::initializer_list<Message> messages) {
  PacketSealer sealer;
  for (const Message& message : messages) sealer.add(message.bytes());
  return {sealer.output().data().begin(), sealer.output().data().end()};
}

}  // namespace quenza
