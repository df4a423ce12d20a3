// Where tests leave their screenshots.
#pragma once

#include <filesystem>
#include <string>

#include "base/files.h"

namespace quenza {

inline std::string shotPath(const std::string& name) {
  const std::filesystem::path path = programFolder() + "shots/" + name + ".png";
  std::filesystem::create_directories(path.parent_path());
  return path;
}

}  // namespace quenza
