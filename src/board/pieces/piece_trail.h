// What the piece of a top card leaves behind as it walks: ghost images, particles and a mark at each landing.
#pragma once

#include <array>

#include "board/tail_effects.h"

namespace quenza {

class CObjectBlock;
class CObjectPlayer;

class PieceTrail {
 public:
  // A `dense` trail has a second stream of particles.
  PieceTrail(const CObjectPlayer& piece, bool dense);

  void start(float walkSeconds);
  void stop() { m_bTrail = false; }
  void update(float dt);
  void markLanding(const CObjectBlock& square) const;

 private:
  struct GhostStream {
    float interval;
    float fadeSeconds;
    float clock = 0;  // counts down to the next ghost
  };

  void addGhost(float fadeSeconds) const;
  Vec2 particleOffset() const;

  const CObjectPlayer& piece_;
  std::array<GhostStream, 2> ghosts_{{{0.07f, 0.4f}, {0.04f, 0.2f}}};
  TailEffects m_tailEffects;
  bool m_bTrail = false;
  float m_trailTime = 0;
  float m_trailLength = 1;
};

}  // namespace quenza
