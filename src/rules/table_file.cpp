/*
 * Finds and reads table files, and runs a list of loaders in order, handing back the path of the
 * first that fails.
 */
#include "rules/table_file.h"

#include "base/files.h"

namespace quenza {

std::optional<std::string> readTableFile(const std::string& path) {
  return path.empty() ? std::nullopt : VxFileUtils::GetFileData(path);
}

int64_t getFileSize(const std::string& path) { return std::ssize(readTableFile(path).value_or("")); }

std::string numberedTablePath(const std::string& prefix, int number) {
  return prefix + std::to_string(number) + ".dat";
}

LoadResult runLoadSteps(std::string_view directory, std::initializer_list<LoadStep> steps) {
  for (const auto& step : steps) {
    // The name is appended as it stands, so the directory has to end with its separator.
    const std::string path = std::string(directory).append(step.name);
    if (!step.load(path)) return {path};
  }
  return {};
}

}  // namespace quenza
