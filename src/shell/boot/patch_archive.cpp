#include "shell/boot/patch_archive.h"

#include <unistd.h>
#include <unzip.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <memory>
#include <optional>
#include <set>

#include "base/files.h"
#include "base/log.h"

namespace quenza {
namespace {

namespace fs = std::filesystem;

constexpr size_t kMaxNameBytes = 259;
constexpr uint64_t kBlockBytes = 4096;  // the least that an entry takes of the disk
constexpr auto kUnfinished = ".part";

std::optional<std::string> confinedEntryName(unzFile zip) {
  std::string name(kMaxNameBytes, '\0');
  unz_file_info info{};
  if (unzGetCurrentFileInfo(zip, &info, name.data(), name.size(), nullptr, 0, nullptr, 0) != UNZ_OK) return {};
  if (info.size_filename > kMaxNameBytes) return {};
  name.resize(info.size_filename);
  std::ranges::replace(name, '\\', '/');
  return isConfinedPath(name) ? std::optional(name) : std::nullopt;
}

bool forEachEntry(unzFile zip, const std::function<bool(const std::string& name)>& visit) {
  int status = unzGoToFirstFile(zip);
  for (; status == UNZ_OK; status = unzGoToNextFile(zip)) {
    const auto name = confinedEntryName(zip);
    if (!name || !visit(*name)) return false;
  }
  return status == UNZ_END_OF_LIST_OF_FILE;
}

// Goes by the listed sizes, since no more than that is ever read from an entry.
std::optional<uint64_t> countEntriesIfAcceptable(unzFile zip) {
  uint64_t count = 0;
  uint64_t room = kMaxUnpackedBytes;
  const bool acceptable = forEachEntry(zip, [&](const std::string&) {
    unz_file_info64 info{};
    if (unzGetCurrentFileInfo64(zip, &info, nullptr, 0, nullptr, 0, nullptr, 0) != UNZ_OK) return false;
    const uint64_t size = std::max<uint64_t>(info.uncompressed_size, kBlockBytes);
    if (size > room) return false;
    room -= size;
    ++count;
    return true;
  });
  return acceptable ? std::optional(count) : std::nullopt;
}

// The entry's checksum is compared at its end.
bool writeEntry(unzFile zip, const std::string& path) {
  const std::unique_ptr<FILE, int (*)(FILE*)> file(std::fopen(path.c_str(), "wb"), std::fclose);
  if (!file || unzOpenCurrentFile(zip) != UNZ_OK) return false;
  std::array<char, kBlockBytes> chunk;
  int bytes = 0;
  while ((bytes = unzReadCurrentFile(zip, chunk.data(), chunk.size())) > 0) {
    if (std::fwrite(chunk.data(), bytes, 1, file.get()) != 1) break;
  }
  return unzCloseCurrentFile(zip) == UNZ_OK && bytes == 0 && std::fflush(file.get()) == 0 &&
         fsync(fileno(file.get())) == 0;
}

}  // namespace

bool isArchive(const std::string& path) {
  std::string start(2, '\0');
  return std::ifstream(path, std::ios::binary).read(start.data(), 2) && start == "PK";
}

bool ExtractFile(const std::string& archive, const std::string& folder,
                 const std::function<void(uint64_t, uint64_t)>& onProgress) {
  const std::unique_ptr<void, decltype(&unzClose)> zip(unzOpen(archive.c_str()), unzClose);
  const auto total = zip ? countEntriesIfAcceptable(zip.get()) : std::nullopt;
  if (!total) {
    logWarning("The patch {} is damaged, unsafe or too large", archive);
    return false;
  }

  uint64_t done = 0;
  std::set<std::string> targets;
  bool sound = forEachEntry(zip.get(), [&](const std::string& name) {
    if (onProgress) onProgress(done++, *total);
    const std::string target = folder + name;
    if (!MkPath(target)) return false;
    if (IsDirectory(target)) return true;
    targets.insert(target);
    return writeEntry(zip.get(), target + kUnfinished);
  });
  for (const std::string& target : targets) {
    const std::string written = target + kUnfinished;
    sound = sound && std::rename(written.c_str(), target.c_str()) == 0;
    if (!sound) std::remove(written.c_str());
  }
  if (!sound) logWarning("The patch {} is damaged or cannot be written", archive);
  return sound;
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
