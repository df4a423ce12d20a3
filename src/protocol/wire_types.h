// The field types that wire records are made of. All of them have an alignment of one byte.
#pragma once

#include <array>
#include <bit>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

#include "protocol/message_id.h"

namespace quenza {

static_assert(std::endian::native == std::endian::little, "records are copied to and from the wire as they are");

// Bytes of unknown meaning, carried unchanged.
template <std::size_t N>
using Reserved = std::array<std::uint8_t, N>;

// A one-byte truth value. Unlike `bool` it may hold whatever a peer sends: anything but 0 is true.
class WireBool {
 public:
  constexpr WireBool(bool value = false) : byte_(value) {}
  constexpr operator bool() const { return byte_ != 0; }

 private:
  std::uint8_t byte_;
};

// A zero-filled text field of N bytes. It is read up to its width, whether or not the peer terminated it.
template <std::size_t N>
class FixedText {
 public:
  constexpr FixedText() = default;
  // Longer texts are cut, leaving room for the terminator.
  constexpr FixedText(std::string_view text) { text.copy(bytes_, N - 1); }
  constexpr FixedText(const char* text) : FixedText(std::string_view(text)) {}
  FixedText(const std::string& text) : FixedText(std::string_view(text)) {}

  // For ids, of which a cut one would name somebody else.
  static constexpr FixedText wholeOrEmpty(std::string_view text) {
    return text.size() < N ? FixedText(text) : FixedText();
  }

  // For fields that have no byte set aside for a terminator.
  static constexpr FixedText fullWidth(std::string_view text) {
    FixedText field;
    text.copy(field.bytes_, N);
    return field;
  }

  constexpr std::string_view view() const {
    const std::string_view all(bytes_, N);
    return all.substr(0, all.find('\0'));
  }
  std::string str() const { return std::string(view()); }
  constexpr operator std::string_view() const { return view(); }
  constexpr bool empty() const { return bytes_[0] == '\0'; }
  constexpr bool operator==(std::string_view text) const { return view() == text; }

 private:
  char bytes_[N]{};
};

using NameText = FixedText<65>;  // a nickname or a platform id
using UrlText = FixedText<513>;
using HostText = FixedText<128>;

// The record of a message without a body.
template <MessageId Id>
struct EmptyRecord {
  static constexpr MessageId kId = Id;
};

}  // namespace quenza
