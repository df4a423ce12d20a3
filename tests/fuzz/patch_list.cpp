// The CDN's files come over plain HTTP: any text, and any value under the keys that are read.
#include <fuzzer/FuzzedDataProvider.h>

#include <cstdlib>

#include "base/log.h"
#include "shell/boot/patch_info.h"
#include "shell/boot/server_config.h"

namespace quenza {
namespace {

// Each "?" stands for a sound value or for a piece of the input.
constexpr std::string_view kFileWithGaps =
    R"({"ProgramName":?,"UpdateBaseURL":?,"ServerState":?,"OutputStringTitle":?,"ANDROID_APP_PATCH_VERSION":?,)"
    R"("UpdateFileList":[?,{"Version":?,"File":?},{"Version":?,"File":[?,{"FileName":?}]}]})";

std::string fillGaps(FuzzedDataProvider input) {
  static constexpr const char* kValues[] = {"0", "501", "1e99", "null", "[]", "{}", "\"a.zip\"", "\"\xb0\xa1\xb0\""};
  std::string text;
  for (const char letter : kFileWithGaps) {
    if (letter != '?') {
      text += letter;
    } else {
      text += input.ConsumeBool() ? input.ConsumeRandomLengthString() : input.PickValueInArray(kValues);
    }
  }
  return text;
}

void read(std::string_view text) {
  CPatchInfo file("", "/nonexistent/");
  file.LoadJson(text);
  readMaintenance(file);
  isAppOutdated(file);
  for (const CPatchInfo::Entry& patch : file.entries()) {
    if (patch.version <= file.GetVersion()) std::abort();
  }
}

}  // namespace
}  // namespace quenza

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  quenza::setLogSink([](quenza::LogLevel, std::string_view) {});
  quenza::read({reinterpret_cast<const char*>(data), size});
  quenza::read(quenza::fillGaps({data, size}));
  return 0;
}
