// Patches can replace any table, so no damage to one may crash the loaders or the prices that follow from it.
#include <algorithm>
#include <fstream>

#include "base/files.h"
#include "base/log.h"
#include "rules/rule_book.h"
#include "tests/fuzz/damage.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

std::vector<std::string> copyTablesTo(const std::string& folder) {
  std::filesystem::copy(VxFileUtils::GetResourcePath() + "Data", folder);
  std::vector<std::string> paths;
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    if (entry.path().extension() == ".dat") paths.push_back(entry.path());
  }
  // directory_iterator promises no order, so without the sort the same fuzz input could damage a
  // different table on another machine.
  std::ranges::sort(paths);
  return paths;
}

void askPrices(const CRgnInfo& boards) {
  stSTRUCT_INFO built{.owned = 1};
  SetStructBuild(built, enPROPERTY_KIND::Land);
  SetStructBuild(built, enPROPERTY_KIND::Hotel);
  for (int map = 0; map < kMapKindCount; ++map) {
    for (int square = 0; boards.square(map, 0, square); ++square) {
      boards.GetRealTollPrice(map, 0, square, built);
      boards.GetRealTakePrice(map, 0, square, built);
      boards.GetRealSellPrice(map, 0, square, built);
    }
  }
  // INT_MAX drives the level lookup to its upper end, and the level it gives goes straight into
  // the reverse lookup.
  boards.GetLevelToMaxExp(boards.GetExpToLevel(INT_MAX));
}

void fuzz(FuzzedDataProvider input) {
  // Both statics are made on the first input and kept, so a later input rewrites one table instead
  // of copying the folder again.
  static const TempFolder folder;
  static const std::vector<std::string> paths = copyTablesTo(folder.path());
  const std::string& path = paths[input.ConsumeIntegralInRange<size_t>(0, paths.size() - 1)];
  // Read before the next statement truncates the file: these bytes also put the table back at the
  // end, so that damage does not pile up from input to input.
  const std::string sound = VxFileUtils::GetFileData(path).value_or("");
  // The temporary stream closes with the statement, so the damage is on disk before load() reads
  // the folder.
  std::ofstream(path) << damagedFile(sound, input);
  if (const auto rules = std::make_unique<RuleBook>(); rules->load(folder.path())) askPrices(rules->boards);
  std::ofstream(path) << sound;
}

}  // namespace
}  // namespace quenza

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  quenza::setLogSink([](quenza::LogLevel, std::string_view) {});
  quenza::fuzz({data, size});
  return 0;
}
