/*
 * Leaves fading ghosts and particles behind a walking piece and plays a mark where it lands.
 * start() resets the clocks and the trail time, and update() then advances them and spawns what is
 * due. update() does not end the trail by itself, so the caller has to call stop(). The piece is
 * held by reference and must outlive the trail.
 */
#include "board/pieces/piece_trail.h"

#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "board/pieces/object_player.h"
#include "board/pieces/piece_colours.h"
#include "engine/actions.h"
#include "widgets/sprite_act.h"

namespace quenza {
namespace {

constexpr float kParticleRate = 10;
// The particles thin out over this much more than the walk, so that its last hops still have some.
constexpr float kAfterglowSeconds = 0.7f;
constexpr float kGhostSeconds = 0.7f;
constexpr float kGhostScale = 0.8f;
constexpr uint8_t kGhostOpacity = 90;

}  // namespace

PieceTrail::PieceTrail(const CObjectPlayer& piece, bool dense) : piece_(piece) {
  m_tailEffects.addTailEffect(piece.getSpriteFile(), "air01", kParticleRate);
  if (dense) m_tailEffects.addTailEffect(piece.getSpriteFile(), "air02", kParticleRate);
}

void PieceTrail::start(float walkSeconds) {
  m_bTrail = true;
  m_trailTime = 0;
  m_trailLength = walkSeconds + kAfterglowSeconds;
  // A full interval passes before the first ghost: 0.07 s for one stream and 0.04 s for the other.
  for (GhostStream& stream : ghosts_) stream.clock = stream.interval;
  m_tailEffects.tailEffectRefresh();
}

void PieceTrail::update(float dt) {
  // A ghost needs the piece's parent to hang from and its main sprite to copy. While either is
  // absent the clocks stand still too.
  if (!m_bTrail || !piece_.getParent() || !piece_.getMainSprite()) return;
  for (GhostStream& stream : ghosts_) {
    stream.clock -= dt;
    if (stream.clock > 0) continue;
    // Restarting at the full interval, not adding it to the remainder, prevents a burst after a
    // long frame: a dt of 0.2 s still gives one ghost per stream.
    stream.clock = stream.interval;
    addGhost(stream.fadeSeconds);
  }
  m_trailTime += dt;
  m_tailEffects.generateTailEffect(piece_, particleOffset(), m_trailTime, m_trailLength);
}

// On the far rows a piece heads right, so its particles start behind it.
Vec2 PieceTrail::particleOffset() const {
  const Vec2 half = piece_.getMainSprite()->boundingBox().size.center();
  const CObjectBlock* square = inGame().getObjectBlock(piece_.m_curPos);
  return {square && square->isTopBlock() ? -half.x : 0, half.y};
}

void PieceTrail::addGhost(float fadeSeconds) const {
  CCVxSpriteACT* ghost = piece_.getActivitySpr(CObjectPlayer::kIdleActivity);
  if (!ghost) return;
  // Matches the animation progress of the piece, so that the ghost shows the pose of this moment.
  ghost->aniSetProgressRatio(piece_.getMainSprite()->aniGetProgressRatio());
  tintGhost(*ghost, piece_.m_colour);
  ghost->setPosition(piece_.getPosition());
  ghost->setOpacity(kGhostOpacity);
  ghost->setScale(kGhostScale);
  ghost->setBlendOption(Blend::Additive);
  ghost->runAction(act::easeSineOut(act::fadeTo(fadeSeconds, 0)));
  // Longer than the slower fade of 0.4 s, so the ghost has already faded out when this time is up.
  ghost->timeToSayGoodbye(kGhostSeconds);
  piece_.getParent()->addChild(ghost, piece_.getZOrder() - 1);
}

void PieceTrail::markLanding(const CObjectBlock& square) const {
  CCVxSpriteACT* tile = square.getMainSprite();
  if (CCVxSpriteACT* mark = tile ? playOnce(piece_.getSpriteFile(), "land") : nullptr) {
    // The tile's space need not be the square's.
    mark->setPosition(tile->convertToNodeSpace(square.convertToWorldSpace(square.getBlockCenterByBlock())));
    tile->addChild(mark);
  }
  if (CCVxSpriteACT* body = piece_.getMainSprite()) body->addChild(playOnce(piece_.getSpriteFile(), "land1"));
}

}  // namespace quenza
