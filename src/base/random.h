// A small seedable random source whose sequence is the same on every machine. Not for secrets.
#pragma once

#include <cstdint>
#include <iterator>
#include <utility>

namespace quenza {

class Random {
 public:
  explicit Random(uint64_t seed = 0) : state_(seed) {}

  uint64_t next64();
  // 0 to 2^31 - 1.
  int next() { return static_cast<int>(next64() >> 33); }
  // 0 to count - 1; 0 when count is not positive.
  int below(int count) { return count > 0 ? static_cast<int>(next64() % count) : 0; }
  // Both ends included.
  int between(int low, int high) { return low + below(high - low + 1); }
  // 0 included, 1 not.
  double unit() { return static_cast<double>(next64() >> 11) * 0x1p-53; }
  bool percent(int chance) { return below(100) < chance; }

  // `items` must not be empty.
  template <class Items>
  auto& pick(Items& items) {
    return items[below(static_cast<int>(std::size(items)))];
  }

  template <class Items>
  void shuffle(Items& items) {
    for (int i = static_cast<int>(std::size(items)); i > 1; --i) std::swap(items[i - 1], items[below(i)]);
  }

  // Stirs a value into the sequence. Unlike a fresh seed this keeps a seeded run repeatable and seeds distinct.
  void mix(uint64_t value) { state_ = next64() ^ value; }

 private:
  uint64_t state_;
};

// The client's source, for the frame thread. It starts from the system's entropy unless it is seeded.
Random& clientRandom();
void seedClientRandom(uint64_t seed);
uint64_t entropySeed();

}  // namespace quenza
