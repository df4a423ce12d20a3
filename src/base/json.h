// JSON as web services exchange it. Reading is forgiving: whatever is absent or of another type reads as nothing.
//
//   Json::parse(reply)["lists"].items();
//   JsonWriter().add("openid", id).add("type", 0).text();
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct cJSON;

namespace quenza {

// A value inside a document, which it keeps alive.
class Json {
 public:
  static Json parse(std::string_view text);

  // False for an absent member, and for a text that is not JSON.
  explicit operator bool() const { return node_ != nullptr; }
  Json operator[](const char* member) const;
  Json memberIgnoringCase(const char* member) const;
  std::vector<Json> items() const;

  bool isText() const;
  std::string text() const;
  bool isNumber() const;
  // A number without its fraction, or 0 or 1 for a Boolean.
  std::optional<int64_t> integer() const;
  // The low 32 bits, or 0.
  int intOrZero() const { return static_cast<int>(integer().value_or(0)); }

 private:
  Json child(const cJSON* node) const;

  std::shared_ptr<const cJSON> node_;
};

// One object, with its members in the order of adding.
class JsonWriter {
 public:
  JsonWriter& add(std::string_view name, std::string_view text);
  JsonWriter& add(std::string_view name, int64_t number);
  JsonWriter& add(std::string_view name, const std::vector<std::string>& texts);
  JsonWriter& add(std::string_view name, const std::vector<JsonWriter>& objects);

  std::string text() const { return "{" + members_ + "}"; }

 private:
  JsonWriter& addJson(std::string_view name, std::string_view json);

  std::string members_;
};

}  // namespace quenza
