#include "shell/boot/patch_info.h"

#include <cJSON.h>

#include <fstream>

#include "base/files.h"
#include "base/http.h"
#include "base/log.h"
#include "base/text.h"

namespace quenza {
namespace {

constexpr auto kVersionFile = "VersionInfo.ini";

std::optional<std::string> stringOf(const cJSON* object, const char* key) {
  const char* text = cJSON_GetStringValue(cJSON_GetObjectItem(object, key));
  return text ? std::optional<std::string>(text) : std::nullopt;
}

std::optional<int> intOf(const cJSON* object, const char* key) {
  const cJSON* value = cJSON_GetObjectItem(object, key);
  return cJSON_IsNumber(value) ? std::optional(value->valueint) : std::nullopt;
}

std::vector<const cJSON*> arrayOf(const cJSON* object, const char* key) {
  std::vector<const cJSON*> items;
  const cJSON* array = cJSON_GetObjectItem(object, key);
  for (const cJSON* item = cJSON_IsArray(array) ? array->child : nullptr; item; item = item->next) {
    items.push_back(item);
  }
  return items;
}

}  // namespace

std::optional<int> readInstalledVersion(const std::string& folder) {
  std::ifstream file(folder + kVersionFile);
  std::string line;
  return std::getline(file, line) ? std::optional(leadingInt(line)) : std::nullopt;
}

bool writeInstalledVersion(const std::string& folder, int version) {
  return writeFileAtomically(folder + kVersionFile, std::to_string(version));
}

CPatchInfo::CPatchInfo(std::string address, std::string folder)
    : address_(std::move(address)), folder_(std::move(folder)) {}

int CPatchInfo::GetVersion() const { return std::max(0, readInstalledVersion(folder_).value_or(GetPatchVersion())); }

bool CPatchInfo::HttpLoadPatchFileInfo(std::function<bool()> isCancelled) {
  const HttpResponse response = httpFetch({.url = address_, .isCancelled = std::move(isCancelled)});
  if (response.ok() && LoadJson(response.body)) return true;
  logWarning("Cannot read {} (status {})", address_, response.status);
  return false;
}

bool CPatchInfo::LoadJson(std::string_view text) {
  json_.reset(cJSON_ParseWithLength(text.data(), text.size()), cJSON_Delete);
  entries_.clear();
  if (cJSON_HasObjectItem(json_.get(), "ProgramName")) readPatchList();
  return json_ != nullptr;
}

void CPatchInfo::readPatchList() {
  baseAddress_ = GetParamString("UpdateBaseURL").value_or("");
  const int installed = GetVersion();
  for (const cJSON* item : arrayOf(json_.get(), "UpdateFileList")) {
    Entry entry{.version = intOf(item, "Version").value_or(0)};
    if (entry.version <= installed) continue;
    for (const cJSON* file : arrayOf(item, "File")) entry.archives.push_back(stringOf(file, "FileName").value_or(""));
    entries_.push_back(std::move(entry));
  }
}

std::optional<std::string> CPatchInfo::GetParamString(const char* key) const { return stringOf(json_.get(), key); }

std::optional<int> CPatchInfo::GetParamInt(const char* key) const { return intOf(json_.get(), key); }

}  // namespace quenza
