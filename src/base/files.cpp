/*
 * Turns relative names into full paths by searching several folders, and reads and writes whole
 * files. One mutex guards the folders and the cache of earlier answers. Changes pass through
 * changeFolders, which empties the cache and raises the generation; lookups by name pass through
 * resolve, which fills it and searches with the lock held. Absolute names use neither folders nor
 * cache.
 */
#include "base/files.h"

#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <fstream>
#include <map>
#include <mutex>
#include <vector>

#include "base/text.h"

namespace quenza {
namespace {

namespace fs = std::filesystem;

struct Folders {
  std::mutex mutex;
  std::string resources = programFolder() + "assets/";
  std::string writable;
  std::string downloaded;
  std::vector<std::string> added;
  // Holds misses too, as nullopt: a file created after a failed lookup stays unfound until the
  // cache is cleared.
  std::map<std::string, std::optional<std::string>, std::less<>> found;
  std::atomic<int> generation = 0;
};

Folders& folders() {
  static Folders instance;
  return instance;
}

std::string withSlash(std::string_view folder) {
  // An empty folder stays empty, which findIn takes as unset; a slash added here would turn it
  // into the root of the file system.
  return std::string(folder) + (folder.empty() || folder.ends_with('/') ? "" : "/");
}

template <class Change>
void changeFolders(Change change) {
  const std::scoped_lock lock(folders().mutex);
  change(folders());
  folders().found.clear();
  ++folders().generation;
}

bool isFile(const fs::path& path) {
  std::error_code error;
  return fs::is_regular_file(path, error);
}

std::optional<fs::path> findEntry(const fs::path& folder, const std::string& name) {
  std::error_code error;
  // An exact match wins and spares the scan. Otherwise the first entry in directory order that
  // differs only in case is taken; an unreadable folder gives an empty loop.
  if (fs::exists(folder / name, error)) return folder / name;
  for (const auto& entry : fs::directory_iterator(folder, error)) {
    if (equalsIgnoringCase(entry.path().filename().native(), name)) return entry.path();
  }
  return std::nullopt;
}

std::optional<std::string> findIn(const std::string& folder, std::string_view name) {
  if (folder.empty()) return std::nullopt;
  std::optional<fs::path> path = folder;
  // Matches one step at a time, so "SPR/ci.vxspr" can find "spr/CI.vxspr": folder names are
  // matched without case as well.
  for (const auto& step : fs::path(name)) {
    if (!(path = findEntry(*path, step))) return std::nullopt;
  }
  return isFile(*path) ? std::optional(path->string()) : std::nullopt;
}

// The caller must hold the mutex, which is not recursive.
std::optional<std::string> search(const Folders& in, std::string_view name) {
  if (auto path = findIn(in.downloaded, name)) return path;
  for (const auto& folder : in.added) {
    if (auto path = findIn(folder, name)) return path;
  }
  return findIn(in.resources, name);
}

std::optional<std::string> resolve(std::string_view name) {
  if (name.starts_with('/')) return isFile(name) ? std::optional(std::string(name)) : std::nullopt;
  Folders& all = folders();
  const std::scoped_lock lock(all.mutex);
  auto known = all.found.find(name);
  if (known == all.found.end()) known = all.found.emplace(name, search(all, name)).first;
  return known->second;
}

bool writeAll(int descriptor, std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t written = write(descriptor, bytes.data(), bytes.size());
    // An interrupted write took nothing and is tried again with the same bytes; a partial one goes
    // on with the rest.
    if (written < 0 && errno != EINTR) return false;
    if (written > 0) bytes.remove_prefix(written);
  }
  return true;
}

}  // namespace

void VxFileUtils::SetResourcePath(std::string_view folder) {
  changeFolders([&](Folders& all) { all.resources = withSlash(folder); });
}

std::string VxFileUtils::GetResourcePath() {
  const std::scoped_lock lock(folders().mutex);
  return folders().resources;
}

void VxFileUtils::SetWritablePath(std::string_view folder) {
  changeFolders([&](Folders& all) { all.writable = withSlash(folder); });
}

std::string VxFileUtils::GetWritablePath() {
  const std::scoped_lock lock(folders().mutex);
  return folders().writable;
}

void VxFileUtils::SetDownloadedCachePath(std::string_view folder) {
  changeFolders([&](Folders& all) { all.downloaded = withSlash(folder); });
}

void VxFileUtils::AddSearchPath(std::string_view folder) {
  changeFolders([path = withSlash(folder)](Folders& all) {
    if (std::ranges::count(all.added, path) == 0) all.added.push_back(path);
  });
}

void VxFileUtils::ClearSearchPath() {
  // The folders themselves stay; the empty change still clears the cache and raises the
  // generation.
  changeFolders([](Folders&) {});
}

int VxFileUtils::searchGeneration() { return folders().generation; }

std::string VxFileUtils::FindFileBySearchPath(std::string_view name) {
  return resolve(name).value_or(std::string(name));
}

std::string VxFileUtils::findBeside(const std::string& foundFile, const std::string& name) {
  // For "spr/a.png" found under the download folder and the name "b.png", this is the download
  // folder's "spr/b.png". Cutting off the root leaves "spr/b.png", which is then searched for in
  // all folders, so the neighbour may come from the resources.
  const std::string beside = fs::path(foundFile).replace_filename(name);
  const Folders& all = folders();
  const std::scoped_lock lock(folders().mutex);
  for (const std::string& root : {all.downloaded, all.resources}) {
    // Calls search, not resolve, because the lock is already held. With no match the path beside
    // the file is returned, though nothing may exist there.
    if (!root.empty() && beside.starts_with(root)) return search(all, beside.substr(root.size())).value_or(beside);
  }
  return beside;
}

bool VxFileUtils::IsFileExist(std::string_view name) { return resolve(name).has_value(); }

std::optional<std::string> VxFileUtils::GetFileData(std::string_view name) {
  const auto path = resolve(name);
  if (!path) return std::nullopt;
  std::ifstream file(*path, std::ios::binary | std::ios::ate);
  if (!file) return std::nullopt;
  // The file was opened at its end, so tellg gives its size.
  std::string bytes(file.tellg(), '\0');
  if (!file.seekg(0).read(bytes.data(), static_cast<std::streamsize>(bytes.size()))) return std::nullopt;
  return bytes;
}

std::string_view VxFileUtils::ExtractFileName(std::string_view path) {
  // Without a separator, npos + 1 wraps to 0 and the whole text is returned.
  return path.substr(path.find_last_of("/\\") + 1);
}

std::string programFolder() {
  std::error_code error;
  // If the link cannot be read the result is empty, and the default resources become "assets/"
  // relative to the working directory.
  return withSlash(fs::read_symlink("/proc/self/exe", error).parent_path().native());
}

bool writeFileAtomically(const std::string& path, std::string_view bytes) {
  std::error_code error;
  fs::create_directories(fs::path(path).parent_path(), error);
  // The temporary file lies in the target's own folder, because rename can replace a file in one
  // step only within one file system.
  std::string temporary = path + ".XXXXXX";
  const int descriptor = mkstemp(temporary.data());
  if (descriptor < 0) return false;
  // The bytes must reach the disk before the rename, or a crash could leave the name pointing at
  // an incomplete file.
  const bool written = writeAll(descriptor, bytes) && fsync(descriptor) == 0;
  // close comes first so that the descriptor is released even after a failed write.
  if (close(descriptor) == 0 && written && rename(temporary.c_str(), path.c_str()) == 0) return true;
  unlink(temporary.c_str());
  return false;
}

bool isConfinedPath(std::string_view relativePath) {
  std::string path(relativePath);
  // Backslashes count as separators too, so "a\..\b" is refused like "a/../b". Only a whole step
  // of ".." is refused: "a..b" passes.
  std::ranges::replace(path, '\\', '/');
  if (path.empty() || path.starts_with('/') || path.find('\0') != path.npos) return false;
  return std::ranges::count(split(path, '/'), "..") == 0;
}

}  // namespace quenza
