/*
 * Turns a format string and the Lua arguments after it into one byte string. packValues splits the
 * format at blanks and hands each field to a Packer, which takes values from the call in order and
 * appends their bytes. A value that does not fit its field throws, as do missing and left-over
 * values, so no partial result gets out.
 */
#include "pack.h"

#include <bit>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <sstream>

namespace quenza::bake {
namespace {

class Packer {
 public:
  explicit Packer(const LuaCall& call) : call_(call) {}

  void addField(const std::string& field) {
    field_ = field;
    // Must come before the scan below, which would read 's', find no number and reject the field.
    if (field == "str") return addCountedText(call_.text(next_++));
    char kind = 0;
    int size = 0;
    int repeat = 1;
    // Two conversions suffice: 'u8' leaves repeat at 1, while 'u8*3' takes three values.
    if (std::sscanf(field.c_str(), "%c%d*%d", &kind, &size, &repeat) < 2 || size < 0) fail("is unknown");
    while (repeat-- > 0) addValue(kind, size);
  }

  std::string finish() {
    if (next_ <= call_.count()) throw std::runtime_error("there are more values than fields");
    return std::move(bytes_);
  }

 private:
  void addValue(char kind, int size) {
    switch (kind) {
      case 'i':
      case 'u': return addInteger(call_.number(next_++), size, kind == 'i');
      case 'f': return addFloat(call_.number(next_++), size);
      case 's': return addFixedText(call_.text(next_++), static_cast<size_t>(size));
      case 'x': return addFixedText({}, static_cast<size_t>(size));
      default: fail("is unknown");
    }
  }

  void addBits(uint64_t value, int bits) {
    for (int shift = 0; shift < bits; shift += 8) bytes_ += static_cast<char>(value >> shift);
  }

  void addInteger(double value, int bits, bool isSigned) {
    if (bits != 8 && bits != 16 && bits != 32 && bits != 64) fail("is unknown");
    // The range stops short of a power of two: i8 has end 128 and takes -128 to 127, u8 takes 0 to
    // 255. NaN is refused because it never equals its floor.
    const double end = std::ldexp(1, isSigned ? bits - 1 : bits);
    if (value != std::floor(value) || value >= end || value < (isSigned ? -end : 0)) {
      fail("cannot hold " + std::to_string(value));
    }
    // A negative double has no defined conversion to uint64_t, so it goes through int64_t: -2 as
    // i16 becomes FE FF.
    addBits(isSigned ? static_cast<uint64_t>(static_cast<int64_t>(value)) : static_cast<uint64_t>(value), bits);
  }

  void addFloat(double value, int bits) {
    if (bits != 32 && bits != 64) fail("is unknown");
    addBits(bits == 32 ? std::bit_cast<uint32_t>(static_cast<float>(value)) : std::bit_cast<uint64_t>(value), bits);
  }

  void addFixedText(std::string_view text, size_t width) {
    if (text.size() > width) fail("cannot hold '" + std::string(text) + "'");
    // Text as long as the width gets no NUL: 'abcd' just fills s4.
    bytes_.append(text).append(width - text.size(), '\0');
  }

  void addCountedText(std::string_view text) {
    addBits(text.size(), 32);
    bytes_ += text;
  }

  [[noreturn]] void fail(const std::string& problem) const {
    throw std::runtime_error("the field " + field_ + " " + problem);
  }

  const LuaCall& call_;
  int next_ = 2;
  std::string field_;
  std::string bytes_;
};

}  // namespace

std::string packValues(const LuaCall& call) {
  Packer packer(call);
  std::istringstream format{std::string(call.text(1))};
  for (std::string field; format >> field;) packer.addField(field);
  return packer.finish();
}

}  // namespace quenza::bake
