// A fresh folder that is removed again, with everything in it.
#pragma once

#include <unistd.h>

#include <filesystem>
#include <string>

namespace quenza {

class TempFolder {
 public:
  TempFolder() : path_(std::filesystem::temp_directory_path() / "quenza-XXXXXX") {
    if (!mkdtemp(path_.data())) throw std::runtime_error("cannot make " + path_);
    path_ += '/';
  }
  TempFolder(const TempFolder&) = delete;
  ~TempFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path_, ignored);
  }

  // With a trailing slash.
  const std::string& path() const { return path_; }

 private:
  std::string path_;
};

}  // namespace quenza
