// Reads a fuzzer's input as a list of changes to something sound, which gets much further than random bytes do.
#pragma once

#include <fuzzer/FuzzedDataProvider.h>

#include <climits>
#include <cstring>

namespace quenza {

// Mostly the numbers that lie around the ends of small ranges.
inline int64_t awkwardNumber(FuzzedDataProvider& input) {
  static constexpr int64_t kExtremes[] = {INT_MAX, INT_MIN, INT64_MAX, INT64_MIN, SHRT_MAX, 1'000'000};
  switch (input.ConsumeIntegralInRange(0, 7)) {
    case 0: return input.PickValueInArray(kExtremes);
    case 1: return input.ConsumeIntegral<int16_t>();
    case 2:
    case 3: return input.ConsumeIntegral<int8_t>();
    default: return input.ConsumeIntegralInRange(-1, 6);
  }
}

// Uses up the input. Early offsets are the likelier ones, as counts, kinds and indices tend to come first.
template <class Buffer>
void damage(Buffer& bytes, FuzzedDataProvider& input) {
  while (input.remaining_bytes() > 0 && !bytes.empty()) {
    const size_t width = size_t{1} << input.ConsumeIntegralInRange(0, 3);
    const size_t reach = std::min(bytes.size(), size_t{8} << input.ConsumeIntegralInRange(0, 14));
    size_t offset = input.ConsumeIntegralInRange<size_t>(0, reach - 1);
    if (input.ConsumeBool()) offset -= offset % width;
    const int64_t number = awkwardNumber(input);
    std::memcpy(&bytes[offset], &number, std::min(width, bytes.size() - offset));
  }
}

// The same for a file, which may be cut short too.
inline std::string damagedFile(std::string bytes, FuzzedDataProvider& input) {
  if (input.ConsumeIntegralInRange(0, 7) == 0) bytes.resize(input.ConsumeIntegralInRange<size_t>(0, bytes.size()));
  damage(bytes, input);
  return bytes;
}

}  // namespace quenza
