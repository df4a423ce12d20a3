/*
 * Makes the particles that fall due along a move and adds them to the source's parent. Each stream
 * remembers how far it has got, so a call catches up on all the time since the last one.
 * tailEffectRefresh has to come before each new move, or the old times hold particles back.
 */
#include "board/tail_effects.h"

#include "base/random.h"
#include "board/board_sprites.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr int kScatter = 40;
constexpr int kSizeSpreadPercent = 20;

void emit(const Node& source, Vec2 offset, std::string_view file, std::string_view scene) {
  CCVxSpriteACT* particle = playOnce(file, scene);
  if (!particle) return;
  // Gives a scale from 0.80 to 1.19.
  particle->setScale(1 + scatter(kSizeSpreadPercent, 0).x / 100);
  particle->setPosition(source.getPosition() + offset + scatter(kScatter, kScatter));
  source.getParent()->addChild(particle, source.getZOrder());
}

}  // namespace

Vec2 scatter(int reachX, int reachY) {
  const int x = clientRandom().below(2 * reachX) - reachX;
  const int y = clientRandom().below(2 * reachY) - reachY;
  return {static_cast<float>(x), static_cast<float>(y)};
}

void TailEffects::addTailEffect(std::string_view file, std::string_view scene, float rate) {
  streams_.push_back({std::string(file), std::string(scene), rate});
}

void TailEffects::tailEffectRefresh() {
  for (TailEffect& stream : streams_) stream.last = 0;
}

void TailEffects::generateTailEffect(const Node& source, Vec2 offset, float elapsed, float length) {
  if (!source.getParent() || elapsed >= length) return;
  for (TailEffect& stream : streams_) {
    // At 20 a second the interval is 0.05 s at the start and 0.1 s halfway. The check above keeps
    // the divisor from reaching zero at the end.
    const float interval = 1 / (stream.rate * (1 - elapsed / length));
    for (; elapsed - stream.last >= interval; stream.last += interval) emit(source, offset, stream.file, stream.scene);
  }
}

}  // namespace quenza
