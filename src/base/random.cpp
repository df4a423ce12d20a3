/*
 * Steps a 64-bit state and scrambles it into output, and keeps one process-wide generator.
 */
#include "base/random.h"

#include <random>

namespace quenza {

// SplitMix64.
uint64_t Random::next64() {
  uint64_t z = state_ += 0x9E3779B97F4A7C15;
  z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
  z = (z ^ z >> 27) * 0x94D049BB133111EB;
  return z ^ z >> 31;
}

uint64_t entropySeed() {
  std::random_device device;
  return uint64_t{device()} << 32 | device();
}

Random& clientRandom() {
  static Random random(entropySeed());
  return random;
}

// Assigns in place, so references already taken from clientRandom() follow the new seed.
void seedClientRandom(uint64_t seed) { clientRandom() = Random(seed); }

}  // namespace quenza
