// Patches can replace any sprite file, so no text may crash the reader or the queries on what it read.
#include <cstdint>

#include "render/sprite_reader.h"
#include "render/texture.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace quenza;
  const auto anyPage = [](const std::string& name) { return std::make_shared<Texture>(name, 16, 16); };
  const auto animation = readSpriteFile({reinterpret_cast<const char*>(data), size}, anyPage);
  for (int i = 0; animation && i < animation->GetTotMScene(); ++i) {
    animation->GetMSceneBoundingArea(i, 150, true);
    animation->QueryMSceneScript(i, 100, 200, true);
  }
  return 0;
}
