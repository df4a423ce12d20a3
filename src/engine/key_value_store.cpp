/*
 * Keeps settings in a map of strings, which is read from a JSON file on construction and written
 * back as a whole by flush(). Numbers and booleans pass through the string functions: setInt()
 * with 5 stores the text 5, and getNumber() parses it again. Setters only touch the map and raise
 * changed_, so a value reaches the disk at the next flush().
 */
#include "engine/key_value_store.h"

#include <cjson/cJSON.h>

#include <charconv>
#include <cmath>
#include <filesystem>
#include <memory>

#include "base/files.h"
#include "base/log.h"

namespace quenza {
namespace {

constexpr auto kFileName = "preferences.json";

using Json = std::unique_ptr<cJSON, decltype(&cJSON_Delete)>;

}  // namespace

KeyValueStore& KeyValueStore::shared() {
  static KeyValueStore store{""};
  // Asked on each call, because the writable path can change. The store of the new folder is then
  // loaded into the same object, so references to it stay valid.
  const std::string path = VxFileUtils::GetWritablePath() + kFileName;
  if (store.path_ != path) store = KeyValueStore(path);
  return store;
}

KeyValueStore::KeyValueStore(std::string path) : path_(std::move(path)) {
  if (path_.empty() || !VxFileUtils::IsFileExist(path_)) return;
  const Json root(cJSON_Parse(VxFileUtils::GetFileData(path_).value_or("").c_str()), cJSON_Delete);
  // Also covers a file that cannot be parsed, where root is null.
  if (!cJSON_IsObject(root.get())) {
    logWarning("{} is damaged; starting from the default settings", path_);
    return;
  }
  for (const cJSON* entry = root->child; entry; entry = entry->next) {
    if (cJSON_IsString(entry)) values_[entry->string] = entry->valuestring;
  }
}

template <class Number>
Number KeyValueStore::getNumber(std::string_view key, Number fallback) const {
  const std::string text = getString(key);
  Number value = fallback;
  // Leaves value untouched when the key is missing or the text is no number or out of range, so
  // the fallback stands. Trailing text is ignored: 12px reads as 12. A stored nan or inf is turned
  // away below.
  std::from_chars(text.data(), text.data() + text.size(), value);
  return std::isfinite(value) ? value : fallback;
}

bool KeyValueStore::getBool(std::string_view key, bool fallback) const { return getInt(key, fallback) != 0; }

int KeyValueStore::getInt(std::string_view key, int fallback) const { return getNumber(key, fallback); }

float KeyValueStore::getFloat(std::string_view key, float fallback) const { return getNumber(key, fallback); }

std::string KeyValueStore::getString(std::string_view key, std::string_view fallback) const {
  const auto found = values_.find(key);
  return found != values_.end() ? found->second : std::string(fallback);
}

void KeyValueStore::setBool(std::string_view key, bool value) { setInt(key, value); }

void KeyValueStore::setInt(std::string_view key, int value) { setString(key, fmt::to_string(value)); }

void KeyValueStore::setFloat(std::string_view key, float value) { setString(key, fmt::to_string(value)); }

void KeyValueStore::setString(std::string_view key, std::string_view value) {
  values_[std::string(key)] = value;
  changed_ = true;
}

bool KeyValueStore::flush() {
  // Patching may have wiped the folder since the last write.
  if (!changed_ && (values_.empty() || std::filesystem::exists(path_))) return true;
  const Json root(cJSON_CreateObject(), cJSON_Delete);
  for (const auto& [key, value] : values_) cJSON_AddStringToObject(root.get(), key.c_str(), value.c_str());
  const std::unique_ptr<char, decltype(&cJSON_free)> text(cJSON_Print(root.get()), cJSON_free);
  // Stays set after a failed write, so the next flush() tries again.
  changed_ = !text || !writeFileAtomically(path_, text.get());
  if (changed_) logError("Cannot write {}", path_);
  return !changed_;
}

}  // namespace quenza
