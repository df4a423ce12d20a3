// One JSON file of the CDN: configuration values, and perhaps a list of patches to the data in a local folder.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/json.h"

namespace quenza {

// The version of the data that ships with the app.
constexpr int GetPatchVersion() { return 500; }

// What the folder's "VersionInfo.ini" says; nothing without the file or a line in it.
std::optional<int> readInstalledVersion(const std::string& folder);
bool writeInstalledVersion(const std::string& folder, int version);

class CPatchInfo {
 public:
  struct Entry {
    int version = 0;
    std::vector<std::string> archives;
  };

  // `folder` ends with a slash.
  CPatchInfo(std::string address, std::string folder);

  int GetVersion() const;
  bool SetVersion(int version) const { return writeInstalledVersion(folder_, version); }

  bool HttpLoadPatchFileInfo(std::function<bool()> isCancelled);
  // False when the text is not JSON.
  bool LoadJson(std::string_view text);

  // Keys ignore case. Nothing when the key is missing or holds another type.
  std::optional<std::string> GetParamString(const char* key) const;
  std::optional<int> GetParamInt(const char* key) const;

  const std::string& address() const { return address_; }
  const std::string& folder() const { return folder_; }
  const std::string& baseAddress() const { return baseAddress_; }
  // The patches newer than the installed version, oldest first.
  const std::vector<Entry>& entries() const { return entries_; }

 private:
  void readPatchList();

  std::string address_;
  std::string folder_;
  std::string baseAddress_;
  std::vector<Entry> entries_;
  Json json_;
};

}  // namespace quenza
