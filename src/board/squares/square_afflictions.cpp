// Holes and plagues.
#include "board/board_sprites.h"
#include "board/bubbles.h"
#include "board/squares/square_status.h"
#include "state/sprite_files.h"

namespace quenza {
namespace {

constexpr float kChangeSeconds = 0.5f;
constexpr int kCornerVariant = 5;
constexpr int kRecoveryBubbleMs = 4000;

CCVxSpriteACT* afflictionSprite(const SquareStatus& status, const std::string& name) {
  return playingSprite(kAfflictionFile, name, status.square().getPosition());
}

}  // namespace

// The stem serves twice: it marks the ring as open and later names the closing scene.
void SquareRing::open(SquareStatus& status, std::string stem) {
  stem_ = std::move(stem);
  opening_ = afflictionSprite(status, stem_ + "_a");
  kept_ = afflictionSprite(status, stem_ + "_b");
  status.addEffect(chained(opening_, kept_));
}

void SquareRing::close(SquareStatus& status, float fadeSeconds) {
  if (!isOpen()) return;
  // The ring may close while it is still opening, so the opening sprite has to go too.
  if (opening_) opening_->removeFromParent();
  if (kept_ && fadeSeconds == 0) kept_->removeFromParent();
  fadeAway(kept_, fadeSeconds);
  // Needs stem_, so it must come before the reset below, which marks the ring as closed.
  status.addEffect(oneShot(afflictionSprite(status, stem_ + "_c")));
  *this = {};
}

// Gives a zero point when there is no lasting sprite to read the marker from.
Vec2 SquareRing::inOutPoint() const {
  return kept_ ? kept_->getScriptRect(kept_->getIndex(), "InOutPosition").origin : Vec2{};
}

void SquareHoles::update(SquareStatus& status) {
  const CObjectBlock& square = status.square();
  const auto hole = static_cast<HoleKind>(square.GetBlackHoleValue());
  // Corners share variant 5; the other squares use their side number plus one, so side 0 gives
  // variant 1.
  const int variant = square.isCorner() ? kCornerVariant : square.getSideNumber() + 1;
  // The exchange stores the new value and compares it with the last. A new hole opens in the
  // update that first sees it, but closing needs None twice in a row: after Black, the first None
  // is just recorded and the second closes the ring.
  if (std::exchange(seen_, hole) == hole) {
    if (hole == HoleKind::None && (black_.isOpen() || white_.isOpen())) close(status);
  } else if (hole == HoleKind::Black && !black_.isOpen()) {
    openBlack(status, variant);
  } else if (hole == HoleKind::White && !white_.isOpen()) {
    openWhite(status, variant);
  }
}

void SquareHoles::openBlack(SquareStatus& status, int variant) {
  blackKeep_ = status.square().setWorldPosition(status.square().getEffectKeepSpr("Buff_BlackHole"));
  // Added to the board hidden; nothing in this method shows it.
  if (blackKeep_) blackKeep_->setIsVisible(false);
  status.addAmongStructures(blackKeep_);
  black_.open(status, formatText("blackhole_%d", variant));
  // Stored because the ring's sprite goes when the hole closes, while the point stays readable.
  entryPoint_ = black_.inOutPoint();
}

void SquareHoles::openWhite(SquareStatus& status, int variant) {
  CCVxSpriteACT* background = looping(afflictionSprite(status, formatText("whitehole_%d_bg", variant)));
  status.addEffect(background);
  whiteBackground_ = background;
  white_.open(status, formatText("whitehole_%d", variant));
  exitPoint_ = white_.inOutPoint();
}

// Closes both kinds without asking which is open, as a ring that is not open ignores the call.
void SquareHoles::close(SquareStatus& status) {
  fadeAway(std::exchange(blackKeep_, nullptr), kChangeSeconds);
  fadeAway(std::exchange(whiteBackground_, nullptr), kChangeSeconds);
  black_.close(status, 0);
  white_.close(status, 0);
  // Goes back to the tint of a plague that may still be there, not simply to white.
  status.square().blockTint(kChangeSeconds, SquarePlague::tintOf(status.square().getStructInfo()), false);
}

struct SquarePlague::Kind {
  // Points to the record's field for this plague, which lets the same code handle all three.
  uint8_t stSTRUCT_INFO::*level;
  Color3 tint;
  std::string_view buffEffect;
  std::string_view ringFormat;
  int recoveryBubble;
};

// A later one's tint covers an earlier one's.
const std::array<SquarePlague::Kind, SquarePlague::kKindCount> SquarePlague::kKinds{{
    {&stSTRUCT_INFO::sickness, {156, 206, 140}, "Buff_Sickness", "sickness_%d", Bubble::Cured},
    {&stSTRUCT_INFO::blackout, {90, 90, 90}, "Buff_BlackOut", "blackout_%d", Bubble::PowerBack},
    {&stSTRUCT_INFO::yellowDust, {198, 156, 8}, "Buff_YellowDust", "Yellow_%d", Bubble::StormOver},
}};

// The loop runs to the end, so the last match wins: sickness with blackout gives {90, 90, 90}.
Color3 SquarePlague::tintOf(const stSTRUCT_INFO& info) {
  Color3 tint = kNoTint;
  for (const Kind& kind : kKinds) {
    if (info.*kind.level != 0) tint = kind.tint;
  }
  return tint;
}

void SquarePlague::update(SquareStatus& status, size_t kindIndex) {
  const Kind& kind = kKinds[kindIndex];
  const int level = status.square().getStructInfo().*kind.level;
  // Works like the holes: a fall from 2 to 0 is recorded in one update, and the plague ends in the
  // next if the level is still 0.
  if (std::exchange(seenLevel_, level) == level) {
    if (level == 0 && ring_.isOpen()) end(status, kind);
    return;
  }
  if (level == 0) return;
  status.square().blockTint(kChangeSeconds, kind.tint, false);
  // A change from one level to another keeps the running effect and changes just the number below.
  if (!ring_.isOpen()) begin(status, kind);
  // Sheets count from 0, so level 1 shows sheet 0.
  if (level_) level_->setSheet(level - 1);
}

// Loads the same effect twice: one sprite is the buff, the other the number that hangs on it at
// its "num" marker.
void SquarePlague::begin(SquareStatus& status, const Kind& kind) {
  const CObjectBlock& square = status.square();
  buff_ = square.setWorldPosition(square.getEffectKeepSpr(kind.buffEffect));
  level_ = square.getEffectKeepSpr(kind.buffEffect);
  if (buff_ && level_) {
    level_->setPosition(buff_->getScriptRect(buff_->getIndex(), "num").origin);
    buff_->addChild(level_);
  }
  const std::string stem = formatText(kind.ringFormat, square.getSideNumber() + 1);
  ring_.open(status, stem);
  status.addAboveStructures(buff_);
  // The "_on" scene is optional, so the file is asked for it before a sprite is made.
  if (CCVxSprite::fileHasMultiScene(CCVxSpriteACT::GetFileNameByPreLoad(kAfflictionFile), stem + "_on")) {
    status.addEffect(oneShot(afflictionSprite(status, stem + "_on")));
  }
}

void SquarePlague::end(SquareStatus& status, const Kind& kind) {
  CObjectBlock& square = status.square();
  fadeAway(std::exchange(buff_, nullptr), kChangeSeconds);
  // Only the reference is dropped here; the number is a child of the buff and fades out with it.
  level_.reset();
  ring_.close(status, kChangeSeconds);
  // Another plague may remain. If blackout ends while sickness goes on, the square turns to {156,
  // 206, 140}.
  square.blockTint(kChangeSeconds, tintOf(square.getStructInfo()), false);
  square.BLOCK_ALARM(0, &square, kind.recoveryBubble, kRecoveryBubbleMs);
}

}  // namespace quenza
