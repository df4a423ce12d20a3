/*
 * Opens the buffer anew for each reader and turns a failed message into an empty result.
 */
#include "protocol/packet.h"

#include "base/log.h"

namespace quenza {

Bytes Packet::plainBytes() {
  const CCommMsg message = open();
  return accept(message) ? message.bytes() : Bytes();
}

CCommMsg Packet::open() {
  CCommMsg message;
  message.GetHeader(buffer_);
  return message;
}

bool Packet::accept(const CCommMsg& message) {
  // read() asks after taking the fields, so a short body fails here too.
  if (message.good()) return true;
  if (!dropLogged_) logWarning("Dropped message {}: it is damaged, short or inconsistent", toNumber(id_));
  dropLogged_ = true;
  return false;
}

}  // namespace quenza
