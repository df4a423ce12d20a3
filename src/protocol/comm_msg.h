// One protocol message, being built or being read, and the operations that turn whole packets into their wire form
// and back. Most code never sees this class: it sends and receives records (record.h).
#pragma once

#include <optional>
#include <string_view>

#include "protocol/msg_buffer.h"

namespace quenza {

struct PacketInfo {
  MessageId id;
  std::size_t length;  // of the payload
};

class CCommMsg {
 public:
  static constexpr int kZlibType = 4;

  // Starts a new message in a pool unit with room for `capacity` bytes; false when none is free.
  bool SetHeader(MessageId id, std::size_t capacity = kHeaderSize);
  void PushData(Bytes field);

  // Opens the packet at the start of `buffer` for reading. It is unscrambled and inflated in place, into the rest of
  // the buffer, so that later readers find it plain.
  bool GetHeader(MutableBytes buffer);
  // The next bytes of the payload. Asking for more than there is gives none and fails the message for good.
  Bytes TakeData(std::size_t size);

  void fail() { good_ = false; }
  bool good() const { return good_; }
  // Header and payload; empty for a failed message.
  Bytes bytes() const { return good_ ? packet_ : Bytes(); }
  std::size_t GetTotalSize() const { return bytes().size(); }

  // Id and length of a packet that is still scrambled; nothing for any other bytes.
  static std::optional<PacketInfo> CheckInfo(Bytes packet);
  static bool IsCompress(std::size_t payloadLength) {
    return payloadLength > CompressSizeLimit && CompressReservedType != 0;
  }
  // Writes the compressed form of a plain packet and returns its size with the header; nothing when it does not fit
  // or the chosen type has no compressor.
  static std::optional<std::size_t> CompressAll(Bytes packet, MutableBytes destination);
  // The operations in place. They leave the packet as it was when they fail.
  static bool DePressAll(MutableBytes buffer);
  static void EncodeAll(MutableBytes packet);
  static bool DecodeAll(MutableBytes packet);

  // Spare operations, which the game does not use.
  // A text of any length: a u16 count that includes the terminator, then the bytes. Too long a text fails the message.
  void PushVSTR(std::string_view text);
  std::string_view TakeVSTR();
  // Not while another thread sends. Too large a limit is ignored; type 0 turns compression off.
  static void SetCompressSizeLimit(std::size_t limit);
  static void SetCompressReservedType(int type) { CompressReservedType = type; }
  static int GetCompressType() { return CompressReservedType; }

 private:
  static inline std::size_t CompressSizeLimit = 200;
  static inline int CompressReservedType = kZlibType;

  // Gives the pool unit back, too.
  void ClearMember() { *this = {}; }

  CMsgBuffer::Lease unit_;
  MutableBytes packet_;
  std::size_t cursor_ = 0;
  bool good_ = false;
};

}  // namespace quenza
