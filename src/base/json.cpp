/*
 * Reads JSON through cJSON and writes it by joining text. Each Json shares ownership of the parsed
 * tree, and a missing or mismatched member gives an empty Json that can itself be asked further,
 * so chained lookups need no checks between. JsonWriter keeps finished members as one string,
 * which text() wraps in braces; nested arrays and objects are written out before they are added.
 */
#include "base/json.h"

#include <cjson/cJSON.h>
#include <fmt/format.h>

#include <cmath>

namespace quenza {
namespace {

std::string quote(std::string_view text) {
  std::string quoted = "\"";
  for (const char character : text) {
    if (static_cast<unsigned char>(character) < ' ') {
      quoted += fmt::format("\\u{:04x}", static_cast<int>(character));
      continue;
    }
    if (character == '"' || character == '\\') quoted += '\\';
    quoted += character;
  }
  return quoted + '"';
}

template <class Item, class Write>
std::string arrayOf(const std::vector<Item>& items, Write write) {
  std::vector<std::string> written;
  // std::invoke lets one template take both a plain function such as quote and a member function
  // such as JsonWriter::text.
  for (const Item& item : items) written.push_back(std::invoke(write, item));
  return fmt::format("[{}]", fmt::join(written, ","));
}

}  // namespace

Json Json::parse(std::string_view text) {
  Json root;
  if (cJSON* node = cJSON_ParseWithLength(text.data(), text.size())) root.node_ = {node, cJSON_Delete};
  return root;
}

Json Json::child(const cJSON* node) const {
  Json value;
  // Points at the inner node but shares ownership of the root, so cJSON_Delete still receives the
  // root, once the last Json of the document is gone.
  value.node_ = {node_, node};
  return value;
}

Json Json::operator[](const char* member) const {
  return child(cJSON_IsObject(node_.get()) ? cJSON_GetObjectItemCaseSensitive(node_.get(), member) : nullptr);
}

Json Json::memberIgnoringCase(const char* member) const {
  // Unlike the lookup above, cJSON_GetObjectItem compares names without case.
  return child(cJSON_IsObject(node_.get()) ? cJSON_GetObjectItem(node_.get(), member) : nullptr);
}

std::vector<Json> Json::items() const {
  std::vector<Json> items;
  if (!cJSON_IsArray(node_.get())) return items;
  for (const cJSON* item = node_->child; item; item = item->next) items.push_back(child(item));
  return items;
}

bool Json::isText() const { return cJSON_IsString(node_.get()); }

std::string Json::text() const { return isText() ? node_->valuestring : ""; }

bool Json::isNumber() const { return cJSON_IsNumber(node_.get()); }

std::optional<int64_t> Json::integer() const {
  if (cJSON_IsBool(node_.get())) return cJSON_IsTrue(node_.get()) ? 1 : 0;
  // 2^63 is the first double past int64_t, and casting it would be undefined, so 1e19 reads as
  // nothing. The cast drops the fraction: -3.9 gives -3.
  const bool fits = cJSON_IsNumber(node_.get()) && std::abs(node_->valuedouble) < 0x1p63;
  return fits ? std::optional(static_cast<int64_t>(node_->valuedouble)) : std::nullopt;
}

JsonWriter& JsonWriter::add(std::string_view name, std::string_view text) { return addJson(name, quote(text)); }

JsonWriter& JsonWriter::add(std::string_view name, int64_t number) { return addJson(name, std::to_string(number)); }

JsonWriter& JsonWriter::add(std::string_view name, const std::vector<std::string>& texts) {
  return addJson(name, arrayOf(texts, quote));
}

JsonWriter& JsonWriter::add(std::string_view name, const std::vector<JsonWriter>& objects) {
  return addJson(name, arrayOf(objects, &JsonWriter::text));
}

JsonWriter& JsonWriter::addJson(std::string_view name, std::string_view json) {
  // The value goes in as it stands, so it must already be valid JSON; only the name is quoted
  // here. Adding a = 1 and then b = 2 leaves "a":1,"b":2.
  members_ += fmt::format("{}{}:{}", members_.empty() ? "" : ",", quote(name), json);
  return *this;
}

}  // namespace quenza
