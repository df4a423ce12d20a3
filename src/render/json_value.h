// Typed reading of the render library's JSON files. An absent value reads as its default; a value of the wrong
// shape does too, but marks the whole document as malformed.
#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "render/math.h"

struct cJSON;

namespace quenza {

class JsonValue {
 public:
  JsonValue(const cJSON* node, bool* malformed) : node_(node), malformed_(malformed) {}

  // False when absent or null.
  explicit operator bool() const;
  JsonValue operator[](const char* member) const;
  std::vector<JsonValue> items() const;

  float number(float fallback = 0) const;
  int integer(int fallback = 0) const { return node_ ? static_cast<int>(checkedNumber(fallback)) : fallback; }
  bool flag() const;
  std::string text() const;
  std::vector<float> numbers() const;
  Vec2 point(Vec2 fallback = {}) const;
  VxColorB color() const;
  // A list of exactly four numbers; zeros when absent.
  std::array<float, 4> four() const;

  // Marks the document as malformed unless the condition holds, and returns it.
  bool require(bool condition) const;

 private:
  double checkedNumber(double fallback) const;
  bool readExactly(std::span<float> numbers) const;

  const cJSON* node_;
  bool* malformed_;
};

class JsonDocument {
 public:
  explicit JsonDocument(std::string_view text);
  JsonDocument(const JsonDocument&) = delete;
  JsonDocument& operator=(const JsonDocument&) = delete;
  ~JsonDocument();

  JsonValue root() { return {root_, &malformed_}; }
  bool malformed() const { return malformed_; }

 private:
  cJSON* root_;
  bool malformed_;
};

}  // namespace quenza
