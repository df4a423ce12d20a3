// Small text routines: ASCII case, numbers, UTF-8 indexing and code-page conversion.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace quenza {

std::string toLower(std::string_view text);
int vxstricmp(std::string_view a, std::string_view b);
inline bool equalsIgnoringCase(std::string_view a, std::string_view b) {
  return a.size() == b.size() && vxstricmp(a, b) == 0;
}

std::string_view trim(std::string_view text);
// Keeps empty pieces.
std::vector<std::string_view> split(std::string_view text, char separator);

// The whole text as a decimal number, or nothing.
std::optional<int64_t> parseInteger(std::string_view text);
// The number that the text begins with, or 0.
int leadingInt(std::string_view text);
double leadingDouble(std::string_view text);

// Escapes everything but letters, digits and "-._~", for use inside an address.
std::string percentEncode(std::string_view text);

// In these, a malformed byte counts as one character.
size_t vxUTF8CharNum(std::string_view text);
// The byte at which a character begins; the text's size when it has no such character.
size_t vxUTF8CharIndex(std::string_view text, size_t character);
// The byte after the character that begins at byte `index`.
size_t vxUTF8CharNextIndex(std::string_view text, size_t index);
// The first `count` characters.
std::string_view utf8Left(std::string_view text, size_t count);
// As many whole characters as fit in `maxBytes`.
std::string_view utf8CutBytes(std::string_view text, size_t maxBytes);
// Malformed bytes become U+FFFD.
std::u32string utf8Decode(std::string_view text);
std::string utf8Encode(std::u32string_view text);

// Strict conversions: nothing when the text does not convert.
struct VxStringConvert {
  static std::optional<std::string> MbsToUtf8(const char* codePage, std::string_view text);
  static std::optional<std::u16string> Utf8ToUtf16(std::string_view text);
  static std::optional<std::string> Utf16ToUtf8(std::u16string_view text);
};

}  // namespace quenza
