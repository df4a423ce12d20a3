// Patches can replace the texts, so neither the file nor a text that serves as a format may crash the game.
#include "state/string_table.h"

#include <fstream>

#include "base/log.h"
#include "tests/fuzz/damage.h"
#include "tests/support/temp_folder.h"

namespace quenza {
namespace {

constexpr auto kId = "s1";

std::string number(int32_t value) { return {reinterpret_cast<const char*>(&value), sizeof value}; }
// A length in four raw bytes, then the characters: "s1" becomes 02 00 00 00 73 31 on a
// little-endian machine.
std::string field(const std::string& text) { return number(static_cast<int32_t>(text.size())) + text; }

void fuzz(FuzzedDataProvider input) {
  static const TempFolder folder;
  const std::string path = folder.path() + "texts";
  const std::string text = input.ConsumeRandomLengthString();
  const std::string color = input.ConsumeRandomLengthString();
  const std::string record = field(kId) + field(text) + field("msyh.ttf") + number(16) + field("c") + field("t") +
                             field(color) + field("") + field("");
  // Two copies, so that damage to the first can throw off the reading of the second. When no input
  // is left, the record goes out whole and the fuzzed text reaches the formatting below.
  std::ofstream(path) << (input.remaining_bytes() > 0 ? damagedFile(record + record, input) : record);

  cStringTable::sharedClass()->load(path);
  trColor(kId);
  // The arguments keep their types whatever conversions the fuzzed text asks for.
  trf(kId, 7, "name", 1.5);
}

}  // namespace
}  // namespace quenza

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  quenza::setLogSink([](quenza::LogLevel, std::string_view) {});
  quenza::fuzz({data, size});
  return 0;
}
