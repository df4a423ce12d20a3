#include "shell/boot/patch_info.h"

#include <algorithm>
#include <climits>
#include <fstream>

#include "base/files.h"
#include "base/http.h"
#include "base/log.h"
#include "base/text.h"

namespace quenza {
namespace {

constexpr auto kVersionFile = "VersionInfo.ini";

std::optional<int> intOf(const Json& value) {
  const auto number = value.isNumber() ? value.integer() : std::nullopt;
  return number ? std::optional(static_cast<int>(std::clamp<int64_t>(*number, INT_MIN, INT_MAX))) : std::nullopt;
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
  logWarning("Cannot read {}: {}", address_, response.failure);
  return false;
}

bool CPatchInfo::LoadJson(std::string_view text) {
  json_ = Json::parse(text);
  entries_.clear();
  if (json_.memberIgnoringCase("ProgramName")) readPatchList();
  return static_cast<bool>(json_);
}

void CPatchInfo::readPatchList() {
  baseAddress_ = GetParamString("UpdateBaseURL").value_or("");
  const int installed = GetVersion();
  for (const Json& item : json_.memberIgnoringCase("UpdateFileList").items()) {
    Entry entry{.version = intOf(item.memberIgnoringCase("Version")).value_or(0)};
    if (entry.version <= installed) continue;
    for (const Json& file : item.memberIgnoringCase("File").items()) {
      entry.archives.push_back(file.memberIgnoringCase("FileName").text());
    }
    entries_.push_back(std::move(entry));
  }
}

std::optional<std::string> CPatchInfo::GetParamString(const char* key) const {
  const Json value = json_.memberIgnoringCase(key);
  return value.isText() ? std::optional(value.text()) : std::nullopt;
}

std::optional<int> CPatchInfo::GetParamInt(const char* key) const { return intOf(json_.memberIgnoringCase(key)); }

}  // namespace quenza
