// Launch parameters and addresses come from other people, and whatever is written as JSON has to read back the same.
#include <cstdint>
#include <cstdlib>

#include "platform/launch_parameter.h"
#include "platform/signed_request.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace quenza;
  const std::string text(reinterpret_cast<const char*>(data), size);
  LaunchParameter::parse(text);
  vxURL_Decode(text);
  if (vxURL_Decode(vxURL_Encode(text)) != text) std::abort();
  if (Json::parse(JsonWriter().add("text", text).text())["text"].text() != text.substr(0, text.find('\0')))
    std::abort();
  return 0;
}
