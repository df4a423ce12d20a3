/*
 * Works on text byte by byte, or through iconv for code pages. The UTF-8 counting, indexing,
 * cutting and decoding routines step forward by what utf8CharBytes returns, so they agree on where
 * characters begin, even in malformed text. Number reading rests on std::from_chars, and the
 * conversions share one template that yields nothing on failure.
 */
#include "base/text.h"

#include <fmt/format.h>
#include <iconv.h>

#include <algorithm>
#include <charconv>

namespace quenza {
namespace {

constexpr char32_t kReplacementCharacter = 0xFFFD;

// Bytes from 0x80 up pass unchanged, so lowering the case cannot damage a UTF-8 sequence.
unsigned char lower(unsigned char c) { return c >= 'A' && c <= 'Z' ? c - 'A' + 'a' : c; }
bool isContinuation(char byte) { return (byte & 0xC0) == 0x80; }

template <class Number>
Number leadingNumber(std::string_view text) {
  text = trim(text);
  // std::from_chars takes a minus sign but no plus.
  if (text.starts_with('+')) text.remove_prefix(1);
  Number value = 0;
  // A failed read leaves the value at 0, whether no number is there or it overflows; "12px" gives
  // 12.
  std::from_chars(text.data(), text.data() + text.size(), value);
  return value;
}

template <class To, class Char>
std::optional<To> convert(const char* toCode, const char* fromCode, std::basic_string_view<Char> text) {
  constexpr size_t kMaxGrowth = 4;
  const iconv_t converter = iconv_open(toCode, fromCode);
  if (converter == reinterpret_cast<iconv_t>(-1)) return std::nullopt;  // NOLINT(performance-no-int-to-ptr)
  To result(text.size() * kMaxGrowth, 0);
  auto* in = const_cast<char*>(reinterpret_cast<const char*>(text.data()));
  auto* out = reinterpret_cast<char*>(result.data());
  size_t inLeft = text.size() * sizeof(Char);
  size_t outLeft = result.size() * sizeof(result[0]);
  // Input that is invalid or breaks off inside a character makes iconv return -1, as does a full
  // output buffer.
  const bool failed = iconv(converter, &in, &inLeft, &out, &outLeft) == static_cast<size_t>(-1);
  iconv_close(converter);
  if (failed) return std::nullopt;
  // outLeft is in bytes, the size in units. Two UTF-8 bytes that become one UTF-16 unit get room
  // for 8 units, or 16 bytes; 14 stay unused, and 8 - 7 leaves 1.
  result.resize(result.size() - outLeft / sizeof(result[0]));
  return result;
}

// Of the character that the text begins with.
size_t utf8CharBytes(std::string_view text) {
  if (text.empty()) return 0;
  const auto lead = static_cast<unsigned char>(text[0]);
  // Continuation bytes, and 0xC0 and 0xC1, which could only begin overlong forms, count as single
  // bytes.
  const size_t bytes = lead > 0xF4 ? 1 : lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : lead >= 0xC2 ? 2 : 1;
  // The size test has to come first, as it keeps the scan from running past the end of a truncated
  // character.
  const bool whole = bytes <= text.size() && std::all_of(text.begin() + 1, text.begin() + bytes, isContinuation);
  // Returning 1 for a malformed sequence keeps the callers' loops moving.
  return whole ? bytes : 1;
}

}  // namespace

std::string toLower(std::string_view text) {
  std::string result(text);
  for (char& c : result) c = static_cast<char>(lower(c));
  return result;
}

int vxstricmp(std::string_view a, std::string_view b) {
  for (size_t i = 0; i < std::min(a.size(), b.size()); ++i) {
    if (const int difference = lower(a[i]) - lower(b[i])) return difference;
  }
  // When one text is a prefix of the other, the shorter sorts first: "ab" against "ABC" gives -1.
  return (a.size() > b.size()) - (a.size() < b.size());
}

std::string_view trim(std::string_view text) {
  constexpr std::string_view kBlanks = " \t\r\n\v";
  const size_t first = text.find_first_not_of(kBlanks);
  if (first == text.npos) return text.substr(0, 0);
  return text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
}

std::vector<std::string_view> split(std::string_view text, char separator) {
  std::vector<std::string_view> pieces;
  // "a,,b" gives "a", "" and "b", and an empty text gives one empty piece. The pieces are views
  // into the caller's text, which must outlive them.
  for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1)) {
    pieces.push_back(text.substr(0, end));
  }
  pieces.push_back(text);
  return pieces;
}

std::optional<int64_t> parseInteger(std::string_view text) {
  int64_t value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // Requiring the end to be reached rejects "5x"; an empty text, a leading blank or plus, and
  // overflow also give nothing.
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}

int leadingInt(std::string_view text) { return leadingNumber<int>(text); }
double leadingDouble(std::string_view text) { return leadingNumber<double>(text); }

std::string percentEncode(std::string_view text) {
  std::string result;
  for (const unsigned char c : text) {
    const bool plain = (lower(c) >= 'a' && lower(c) <= 'z') || (c >= '0' && c <= '9') ||
                       std::string_view("-._~").find(c) != std::string_view::npos;
    // Escaping goes by byte, not by character: a space becomes "%20" and a two-byte character two
    // escapes.
    result += plain ? std::string(1, c) : fmt::format("%{:02X}", c);
  }
  return result;
}

size_t vxUTF8CharNum(std::string_view text) {
  size_t count = 0;
  for (; !text.empty(); ++count) text.remove_prefix(utf8CharBytes(text));
  return count;
}

size_t vxUTF8CharIndex(std::string_view text, size_t character) {
  size_t index = 0;
  for (; character > 0 && index < text.size(); --character) index = vxUTF8CharNextIndex(text, index);
  return index;
}

size_t vxUTF8CharNextIndex(std::string_view text, size_t index) { return index + utf8CharBytes(text.substr(index)); }

std::string_view utf8Left(std::string_view text, size_t count) { return text.substr(0, vxUTF8CharIndex(text, count)); }

std::string_view utf8CutBytes(std::string_view text, size_t maxBytes) {
  // The loop below relies on this return: with a limit at or past the end, the next index would
  // stay at the text's size and never exceed it.
  if (text.size() <= maxBytes) return text;
  size_t end = 0;
  for (size_t next; (next = vxUTF8CharNextIndex(text, end)) <= maxBytes;) end = next;
  return text.substr(0, end);
}

std::u32string utf8Decode(std::string_view text) {
  std::u32string result;
  for (size_t bytes; (bytes = utf8CharBytes(text)) != 0; text.remove_prefix(bytes)) {
    char32_t code = static_cast<unsigned char>(text[0]);
    if (bytes > 1) {
      // Strips the length marker from the lead byte: two bytes leave the mask 0x1F, three 0x0F,
      // four 0x07. For C3 A9 that is 3, then 3 << 6 | 0x29 = 0xE9.
      code &= 0x7F >> bytes;
    } else if (code >= 0x80) {
      code = kReplacementCharacter;
    }
    for (size_t i = 1; i < bytes; ++i) code = code << 6 | (text[i] & 0x3F);
    result += code;
  }
  return result;
}

std::string utf8Encode(std::u32string_view text) {
  constexpr unsigned kLeadBits[] = {0x00, 0xC0, 0xE0, 0xF0};
  std::string result;
  for (const char32_t code : text) {
    // The number of bytes after the lead, which also picks the lead's marker: 0xE9 needs one, so
    // it becomes C3 A9.
    int trailing = (code >= 0x80) + (code >= 0x800) + (code >= 0x10000);
    result += static_cast<char>(kLeadBits[trailing] | code >> (6 * trailing));
    while (trailing-- > 0) result += static_cast<char>(0x80 | (code >> (6 * trailing) & 0x3F));
  }
  return result;
}

std::optional<std::string> VxStringConvert::MbsToUtf8(const char* codePage, std::string_view text) {
  return convert<std::string>("UTF-8", codePage, text);
}

std::optional<std::u16string> VxStringConvert::Utf8ToUtf16(std::string_view text) {
  // Naming the byte order keeps iconv from putting a byte order mark in front.
  return convert<std::u16string>("UTF-16LE", "UTF-8", text);
}

std::optional<std::string> VxStringConvert::Utf16ToUtf8(std::u16string_view text) {
  return convert<std::string>("UTF-8", "UTF-16LE", text);
}

}  // namespace quenza
