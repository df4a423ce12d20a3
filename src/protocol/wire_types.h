// The field types that wire records are made of. All of them have an alignment of one byte.
#pragma once

#include <algorithm>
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

// A quantity that may hold whatever a peer sends, and reads as no more than Limit either way. The limits lie far beyond
// what a sound server sends, and leave room to calculate without overflow.
#pragma pack(push, 1)
template <class T, T Limit>
class Bounded {
 public:
  static constexpr T kLimit = Limit;

  constexpr Bounded(T value = 0) : value_(value) {}
  constexpr operator T() const { return std::clamp(+value_, -Limit, Limit); }

  constexpr Bounded& operator+=(Bounded more) { return *this = *this + more; }
  constexpr Bounded& operator-=(Bounded less) { return *this = *this - less; }
  constexpr Bounded& operator++() { return *this += 1; }
  constexpr Bounded& operator--() { return *this -= 1; }

 private:
  T value_;
};
#pragma pack(pop)

using WireLevel = Bounded<std::int32_t, 10'000>;                // a level, a grade or a percentage
using WireCount = Bounded<std::int32_t, 500'000'000>;           // four of them can be added up
using WireAmount = Bounded<std::int64_t, 100'000'000'000'000>;  // money or a score; can be multiplied by a level
using WireTime = WireAmount;                                    // seconds since 1970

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
