#include "shell/boot/patch_archive.h"

#include <unzip.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <memory>
#include <optional>

#include "base/files.h"
#include "base/log.h"

namespace quenza {
namespace {

namespace fs = std::filesystem;

constexpr size_t kMaxNameBytes = 259;

std::optional<std::string> confinedEntryName(unzFile zip) {
  std::string name(kMaxNameBytes, '\0');
  unz_file_info info{};
  if (unzGetCurrentFileInfo(zip, &info, name.data(), name.size(), nullptr, 0, nullptr, 0) != UNZ_OK) return {};
  if (info.size_filename > kMaxNameBytes) return {};
  name.resize(info.size_filename);
  std::ranges::replace(name, '\\', '/');
  return isConfinedPath(name) ? std::optional(name) : std::nullopt;
}

// Reads the entry to its end, where its checksum is compared.
bool readEntry(unzFile zip, std::ostream* copy) {
  if (unzOpenCurrentFile(zip) != UNZ_OK) return false;
  std::array<char, 4096> chunk;
  int bytes = 0;
  while ((bytes = unzReadCurrentFile(zip, chunk.data(), chunk.size())) > 0) {
    if (copy) copy->write(chunk.data(), bytes);
  }
  return unzCloseCurrentFile(zip) == UNZ_OK && bytes == 0;
}

bool writeEntry(unzFile zip, const std::string& target) {
  if (!MkPath(target)) return false;
  if (IsDirectory(target)) return true;
  std::ofstream file(target, std::ios::binary);
  return file && readEntry(zip, &file) && file.flush();
}

bool forEachEntry(unzFile zip, const std::function<bool(const std::string& name)>& visit) {
  int status = unzGoToFirstFile(zip);
  for (; status == UNZ_OK; status = unzGoToNextFile(zip)) {
    const auto name = confinedEntryName(zip);
    if (!name || !visit(*name)) return false;
  }
  return status == UNZ_END_OF_LIST_OF_FILE;
}

}  // namespace

bool ExtractFile(const std::string& archive, const std::string& folder,
                 const std::function<void(uint64_t, uint64_t)>& onProgress) {
  const std::unique_ptr<void, decltype(&unzClose)> zip(unzOpen(archive.c_str()), unzClose);
  uint64_t total = 0;
  const auto check = [&](const std::string&) {
    ++total;
    return readEntry(zip.get(), nullptr);
  };
  if (!zip || !forEachEntry(zip.get(), check)) {
    logWarning("The patch {} is damaged or unsafe", archive);
    return false;
  }
  uint64_t done = 0;
  return forEachEntry(zip.get(), [&](const std::string& name) {
    if (onProgress) onProgress(done++, total);
    return writeEntry(zip.get(), folder + name);
  });
}

bool MkPath(const std::string& file) {
  std::error_code error;
  fs::create_directories(fs::path(file).parent_path(), error);
  return !error;
}

bool IsDirectory(const std::string& path) {
  std::error_code error;
  return fs::is_directory(path, error);
}

bool Remove_all_by_path(const std::string& folder) {
  std::error_code error;
  if (!fs::is_directory(fs::symlink_status(folder, error))) return false;
  for (const auto& entry : fs::directory_iterator(folder, error)) fs::remove_all(entry.path(), error);
  return true;
}

}  // namespace quenza
