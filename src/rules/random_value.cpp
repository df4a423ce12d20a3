/*
 * Maps a clientRandom() draw onto the range by remainder; the width is taken in 64 bits, so even
 * the full int span fits.
 */
#include "rules/random_value.h"

#include <algorithm>
#include <cstdint>

#include "base/random.h"

namespace quenza {

int GetRandomValue(int a, int b) {
  if (a == b) return a;
  const int64_t low = std::min(a, b);
  const int64_t high = std::max(a, b);
  if (high == -1) return 0;
  return static_cast<int>(low + clientRandom().next() % (high - low + 1));
}

}  // namespace quenza
