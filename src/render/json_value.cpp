/*
 * Wraps cJSON nodes in light handles that can be chained without checks. JsonDocument owns the
 * tree and the malformed flag, and the values point into both, so they must not outlive it. Failed
 * checks go through require, which sets the flag but does not clear it, so a caller can read
 * everything first and ask malformed() once at the end.
 */
#include "render/json_value.h"

#include <cjson/cJSON.h>

#include <algorithm>
#include <cmath>
#include <utility>

namespace quenza {

JsonValue::operator bool() const { return node_ && !cJSON_IsNull(node_); }

bool JsonValue::require(bool condition) const {
  if (!condition) *malformed_ = true;
  return condition;
}

JsonValue JsonValue::operator[](const char* member) const {
  // An absent node skips require, so a lookup through a missing parent gives another absent value
  // and marks nothing.
  const bool readable = *this && require(cJSON_IsObject(node_));
  return {readable ? cJSON_GetObjectItemCaseSensitive(node_, member) : nullptr, malformed_};
}

std::vector<JsonValue> JsonValue::items() const {
  std::vector<JsonValue> items;
  if (!*this || !require(cJSON_IsArray(node_))) return items;
  items.reserve(cJSON_GetArraySize(node_));
  for (const cJSON* item = node_->child; item; item = item->next) items.emplace_back(item, malformed_);
  return items;
}

// The limit leaves room to add and subtract two values as ints.
double JsonValue::checkedNumber(double fallback) const {
  constexpr double kLimit = 1e9;
  return *this && require(cJSON_IsNumber(node_) && std::abs(node_->valuedouble) <= kLimit) ? node_->valuedouble
                                                                                           : fallback;
}

float JsonValue::number(float fallback) const { return static_cast<float>(checkedNumber(fallback)); }

bool JsonValue::flag() const { return *this && require(cJSON_IsBool(node_)) && cJSON_IsTrue(node_); }

std::string JsonValue::text() const { return *this && require(cJSON_IsString(node_)) ? node_->valuestring : ""; }

std::vector<float> JsonValue::numbers() const {
  std::vector<float> numbers;
  for (const JsonValue item : items()) numbers.push_back(item.number());
  return numbers;
}

// Returns false for an absent list or a wrong count. A bad element still counts as read: [3, "a"]
// gives 3 and 0, and marks the document.
bool JsonValue::readExactly(std::span<float> numbers) const {
  if (!*this || !require(cJSON_IsArray(node_) && cJSON_GetArraySize(node_) == std::ssize(numbers))) return false;
  const cJSON* item = node_->child;
  // The count was checked above, so item is not null here; exchange passes it on and steps to the
  // next.
  for (float& number : numbers) number = JsonValue(std::exchange(item, item->next), malformed_).number();
  return true;
}

Vec2 JsonValue::point(Vec2 fallback) const {
  std::array<float, 2> pair{};
  return readExactly(pair) ? Vec2{pair[0], pair[1]} : fallback;
}

std::array<float, 4> JsonValue::four() const {
  std::array<float, 4> result{};
  readExactly(result);
  return result;
}

VxColorB JsonValue::color() const {
  // Absent gives opaque white, whereas a list of the wrong length falls through to four() and
  // becomes transparent black.
  if (!*this) return {};
  const auto channel = [](float value) { return static_cast<std::uint8_t>(std::clamp(value, 0.0f, 255.0f)); };
  const auto [r, g, b, a] = four();
  return {channel(r), channel(g), channel(b), channel(a)};
}

// A failed parse leaves root_ null, which is not an object and so counts as malformed. root_ must
// stay declared before malformed_, which reads it.
JsonDocument::JsonDocument(std::string_view text)
    : root_(cJSON_ParseWithLength(text.data(), text.size())), malformed_(!cJSON_IsObject(root_)) {}

JsonDocument::~JsonDocument() { cJSON_Delete(root_); }

}  // namespace quenza
