/*
 * Does the file access of a bake step and keeps the sets from which the dependency file and the
 * stamp are made. read and list add full paths to the inputs, claim adds paths relative to the
 * output root to the outputs, and writeStamp turns both sets into files. What is touched after
 * writeStamp goes unrecorded.
 */
#include "workspace.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <stdexcept>

namespace quenza::bake {
namespace {

void writeFile(const fs::path& path, std::string_view bytes) {
  std::ofstream file(path, std::ios::binary);
  file << bytes;
  // Closing flushes the buffer, so that a full disk shows in the test below.
  file.close();
  if (!file) throw std::runtime_error("cannot write " + path.string());
}

std::string escapeForDepfile(const fs::path& path) {
  std::string escaped;
  for (const char c : path.string()) {
    if (c == ' ' || c == '#') escaped += '\\';
    escaped += c;
  }
  return escaped;
}

}  // namespace

Workspace::Workspace(fs::path sourceRoot, fs::path outputRoot)
    : sourceRoot_(fs::absolute(sourceRoot)), outputRoot_(fs::absolute(outputRoot)) {}

std::string Workspace::read(const fs::path& path) {
  const fs::path full = locate(path);
  std::ifstream file(full, std::ios::binary);
  if (!file || fs::is_directory(full)) throw std::runtime_error("cannot read " + full.string());
  inputs_.insert(full);
  return {std::istreambuf_iterator<char>(file), {}};
}

std::vector<std::string> Workspace::list(const fs::path& folder) {
  const fs::path full = locate(folder);
  // A folder's time changes when an entry comes or goes. A missing one counts as always changed.
  inputs_.insert(full);
  std::vector<std::string> names;
  if (!fs::is_directory(full)) return names;
  for (const auto& entry : fs::directory_iterator(full)) names.push_back(entry.path().filename().string());
  // The iterator's order is unspecified; sorting gives Lua the same list on each run.
  std::sort(names.begin(), names.end());
  return names;
}

fs::path Workspace::claim(const fs::path& output) {
  const fs::path relative = output.lexically_normal();
  // Tested after normalizing: 'a/../b' becomes 'b' and passes, while 'a/../../b' becomes '../b'
  // and is refused.
  if (relative.empty() || relative.is_absolute() || *relative.begin() == "..") {
    throw std::runtime_error("'" + output.string() + "' is not inside the output folder");
  }
  outputs_.insert(relative);
  fs::path full = outputRoot_ / relative;
  fs::create_directories(full.parent_path());
  return full;
}

void Workspace::write(const fs::path& output, std::string_view bytes) { writeFile(claim(output), bytes); }

void Workspace::writeStamp(const fs::path& stamp) const {
  // A bare file name has an empty parent, so the path is made absolute first to give a real
  // folder.
  fs::create_directories(fs::absolute(stamp).parent_path());
  std::string rule = escapeForDepfile(stamp) + ":";
  for (const auto& input : inputs_) rule += " " + escapeForDepfile(input);
  writeFile(stamp.string() + ".d", rule + "\n");
  writeFile(stamp.string() + ".notes", notes_);

  std::string names;
  for (const auto& output : outputs_) names += output.string() + "\n";
  // Written last, so that a failure above leaves an older stamp as it was.
  writeFile(stamp, names);
}

}  // namespace quenza::bake
