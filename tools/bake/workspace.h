// The files of one bake step. Everything is read and written through here, so that the build system learns what the
// step depends on and what it made.
#pragma once

#include <filesystem>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace quenza::bake {

namespace fs = std::filesystem;

// Failures are thrown as std::runtime_error.
class Workspace {
 public:
  Workspace(fs::path sourceRoot, fs::path outputRoot);

  // Relative paths start at the source root.
  fs::path locate(const fs::path& path) const { return sourceRoot_ / path; }
  std::string read(const fs::path& path);
  // The sorted names in a folder; none if the folder is missing.
  std::vector<std::string> list(const fs::path& folder);

  // Records an output, makes its folder and returns its full path.
  fs::path claim(const fs::path& output);
  void write(const fs::path& output, std::string_view bytes);

  // A line for a later step, which is no part of the output.
  void note(std::string_view line) { notes_.append(line) += '\n'; }
  // The notes of the earlier steps that this one was given.
  void takeNotes(const fs::path& file) { takenNotes_ += read(fs::absolute(file)); }
  const std::string& takenNotes() const { return takenNotes_; }

  // Writes the stamp, which lists the outputs, `<stamp>.d`, which lists the inputs, and `<stamp>.notes`.
  void writeStamp(const fs::path& stamp) const;

 private:
  fs::path sourceRoot_;
  fs::path outputRoot_;
  std::set<fs::path> inputs_;
  std::set<fs::path> outputs_;
  std::string notes_;
  std::string takenNotes_;
};

}  // namespace quenza::bake
