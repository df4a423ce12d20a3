// Writes a sprite file whose sheet 0, and each named multi-scene, is a white square 20 wide round the origin.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "base/files.h"
#include "render/image.h"

namespace quenza {

inline void writePlainSprite(const std::filesystem::path& path, const std::vector<std::string>& multiScenes = {}) {
  std::string json = R"({"version": 1, "pages": ["white.png"],
    "sheets": [{"rect": [1, 1, 2, 2], "offset": [-10, -10], "size": [20, 20]}],
    "scenes": [{"layers": [{"keys": [{"sheet": 0}]}]}], "multiScenes": [null)";
  for (const std::string& name : multiScenes)
    json += R"(, {"tracks": [{"scene": {"index": 0}}], "name": ")" + name + "\"}";
  writeFileAtomically(path, json + "]}");
  Image(4, 4, {}).savePng(path.parent_path() / "white.png");
  VxFileUtils::ClearSearchPath();
}

}  // namespace quenza
