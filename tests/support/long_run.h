// The settings of a test that CI runs briefly and a developer may run for long. See docs/testing.md.
#pragma once

#include <cstdlib>

#include "base/text.h"

namespace quenza {

inline int numberFromEnvironment(const char* name, int fallback) {
  const char* value = std::getenv(name);
  return value && *value ? leadingInt(value) : fallback;
}

inline int firstSeed() { return numberFromEnvironment("QUENZA_SEED", 1); }

}  // namespace quenza
