// One received message on its way past every receiver. It refers to the sender's buffer, which the first reader
// decodes in place, so it must not be kept.
#pragma once

#include "protocol/record.h"

namespace quenza {

class Packet {
 public:
  // The packet lies at the start of `buffer`; the rest is room to inflate into.
  Packet(MessageId id, MutableBytes buffer) : id_(id), buffer_(buffer) {}

  MessageId id() const { return id_; }

  // Nothing when the message is damaged, short or inconsistent; that is logged once, however many receivers ask.
  // Bytes beyond the record are ignored.
  template <class Record>
  std::optional<Record> read() {
    CCommMsg message = open();
    std::optional<Record> record(std::in_place);
    RecordReader{message}(*record);
    if (!accept(message)) record.reset();
    return record;
  }

  // Header and body, decoded; empty when the message is damaged.
  Bytes plainBytes();

 private:
  CCommMsg open();
  bool accept(const CCommMsg& message);

  MessageId id_;
  MutableBytes buffer_;
  bool dropLogged_ = false;
};

}  // namespace quenza
