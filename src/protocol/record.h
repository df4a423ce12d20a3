// Writing and reading records. A record is a struct with a `static constexpr MessageId kId`, in one of two shapes:
//  - fixed: a packed struct, which is the body byte for byte;
//  - variable: an ordinary struct with `void fields(auto& wire) { wire(a, b, c); }` naming its fields in wire order.
//    A std::vector is a u16 count and the items, a std::string a u16 length and the text with its terminator, and
//    wire.block(vector) an int32 byte length, an int32 count and the items.
#pragma once

#include <concepts>
#include <limits>
#include <type_traits>

#include "protocol/comm_msg.h"

namespace quenza {

template <class T>
concept WireRecord = requires {
  { T::kId } -> std::convertible_to<MessageId>;
};

template <class T>
Bytes bytesOf(const T* items, std::size_t count = 1) {
  static_assert(std::is_trivially_copyable_v<T>, "a record with a vector or a string needs a fields() function");
  return {reinterpret_cast<const std::uint8_t*>(items), std::is_empty_v<T> ? 0 : count * sizeof(T)};
}

class RecordWriter {
 public:
  explicit RecordWriter(CCommMsg& message) : message_(message) {}

  template <class... Fields>
  void operator()(const Fields&... fields) {
    (put(fields), ...);
  }

  template <class T>
  void block(const std::vector<T>& items) {
    put(static_cast<std::int32_t>(items.size() * sizeof(T)));
    put(static_cast<std::int32_t>(items.size()));
    message_.PushData(bytesOf(items.data(), items.size()));
  }

  void require(bool condition) {
    if (!condition) message_.fail();
  }

 private:
  template <class T>
  void put(const T& field) {
    if constexpr (requires(T& record) { record.fields(*this); }) {
      const_cast<T&>(field).fields(*this);  // one function serves both directions; writing changes nothing
    } else {
      message_.PushData(bytesOf(&field));
    }
  }

  template <class T>
  void putCounted(const T* items, std::size_t count) {
    require(count <= std::numeric_limits<std::uint16_t>::max());
    put(static_cast<std::uint16_t>(count));
    message_.PushData(bytesOf(items, count));
  }

  template <class T>
  void put(const std::vector<T>& items) {
    putCounted(items.data(), items.size());
  }
  void put(const std::string& text) { putCounted(text.c_str(), text.size() + 1); }

  CCommMsg& message_;
};

class RecordReader {
 public:
  explicit RecordReader(CCommMsg& message) : message_(message) {}

  template <class... Fields>
  void operator()(Fields&... fields) {
    (take(fields), ...);
  }

  template <class T>
  void block(std::vector<T>& items) {
    const auto byteLength = next<std::uint32_t>();
    const auto count = next<std::uint32_t>();
    if (count == 0) return;  // then no bytes follow, whatever the length says
    require(std::uint64_t{count} * sizeof(T) <= byteLength);
    copyItems(items, count, message_.TakeData(byteLength));
  }

  // Drops the message unless the condition holds.
  void require(bool condition) {
    if (!condition) message_.fail();
  }

 private:
  template <class T>
  void take(T& field) {
    if constexpr (requires { field.fields(*this); }) {
      field.fields(*this);
    } else if (const Bytes bytes = message_.TakeData(bytesOf(&field).size()); !bytes.empty()) {
      std::memcpy(&field, bytes.data(), bytes.size());
    }
  }

  template <class T>
  void take(std::vector<T>& items) {
    const auto count = next<std::uint16_t>();
    copyItems(items, count, message_.TakeData(count * sizeof(T)));
  }

  void take(std::string& text) {
    const Bytes bytes = message_.TakeData(next<std::uint16_t>());
    const std::string_view all(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    text = all.substr(0, all.find('\0'));
  }

  template <class T>
  T next() {
    T value{};
    take(value);
    return value;
  }

  template <class T>
  static void copyItems(std::vector<T>& items, std::size_t count, Bytes bytes) {
    if (bytes.empty()) return;
    items.resize(count);
    std::memcpy(items.data(), bytes.data(), count * sizeof(T));
  }

  CCommMsg& message_;
};

// The message holds a pool unit until it is destroyed. To keep one, use Message (message.h).
template <WireRecord Record>
CCommMsg buildMessage(const Record& record) {
  CCommMsg message;
  if (message.SetHeader(Record::kId)) RecordWriter{message}(record);
  return message;
}

}  // namespace quenza
