// Patches can replace any sprite file, so neither a text nor a damaged layout may crash the reader or the queries on
// what it read.
#include <fuzzer/FuzzedDataProvider.h>

#include <algorithm>
#include <filesystem>

#include "base/files.h"
#include "render/sprite_reader.h"
#include "render/texture.h"

namespace quenza {
namespace {

// The larger files hold more of the same.
constexpr size_t kMostBytes = 20'000;

std::vector<std::string> readBakedFiles() {
  std::vector<std::string> files;
  for (const auto& entry : std::filesystem::directory_iterator(VxFileUtils::GetResourcePath() + "spr")) {
    if (entry.path().extension() != ".vxspr" || entry.file_size() > kMostBytes) continue;
    files.push_back(VxFileUtils::GetFileData(entry.path().string()).value_or(""));
  }
  std::ranges::sort(files);
  return files;
}

std::string awkwardValue(FuzzedDataProvider& input) {
  static constexpr const char* kValues[] = {"1e9", "-1e9", "1e99", "0.5", "null", "true", "[]", "{}", "\"\""};
  return input.ConsumeBool() ? std::to_string(input.ConsumeIntegral<int8_t>()) : input.PickValueInArray(kValues);
}

// Changes numbers, in the text of which the file's syntax mostly stays sound.
std::string damagedLayout(FuzzedDataProvider input) {
  static const std::vector<std::string> files = readBakedFiles();
  std::string json = files[input.ConsumeIntegralInRange<size_t>(0, files.size() - 1)];
  while (input.remaining_bytes() > 0) {
    const size_t number = json.find_first_of("-0123456789", input.ConsumeIntegralInRange<size_t>(0, json.size()));
    if (number == std::string::npos) continue;
    json.replace(number, json.find_first_not_of("-.0123456789", number) - number, awkwardValue(input));
  }
  return json;
}

void read(std::string_view json) {
  const auto anyPage = [](const std::string& name) { return std::make_shared<Texture>(name, 16, 16); };
  const auto file = readSpriteFile(json, anyPage);
  if (!file) return;
  for (int scene = 0; scene < file->GetTotScene(); ++scene) file->GetSceneBoundingArea(scene, 150, true);
  for (int multiScene = 0; multiScene < file->GetTotMScene(); ++multiScene) {
    file->GetMSceneBoundingArea(multiScene, 150, true);
    file->QueryMSceneScript(multiScene, 100, 200, true);
    file->QueryMSceneSound(multiScene, 100, 200, true);
  }
}

}  // namespace
}  // namespace quenza

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  quenza::read({reinterpret_cast<const char*>(data), size});
  quenza::read(quenza::damagedLayout({data, size}));
  return 0;
}
