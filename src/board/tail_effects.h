// Streams of one-shot sprites that a moving die or piece leaves behind. Each thins out evenly over the length of a
// move.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "render/math.h"

namespace quenza {

class Node;

// A random offset of whole units, from minus the reach to just short of it.
Vec2 scatter(int reachX, int reachY);

class TailEffects {
 public:
  // `rate` is in particles per second at the start of a move.
  void addTailEffect(std::string_view file, std::string_view scene, float rate);
  // For a new move.
  void tailEffectRefresh();
  // Scatters the particles due `elapsed` seconds into a move of `length` seconds beside `source`, as its siblings.
  void generateTailEffect(const Node& source, Vec2 offset, float elapsed, float length);

 private:
  struct TailEffect {
    std::string file;
    std::string scene;
    float rate = 0;
    float last = 0;  // the time up to which particles were made
  };

  std::vector<TailEffect> streams_;
};

}  // namespace quenza
