// Festivals, the games and monopolies: their announcements, and the marks that they leave on a square.
#include "board/board_sprites.h"
#include "board/object_block.h"
#include "script/script_mgr.h"
#include "script/script_system.h"
#include "state/sprite_files.h"

namespace quenza {
namespace {

constexpr float kEventHeadlineHeight = 80;
constexpr float kMonopolyHeadlineHeight = 100;
constexpr float kEventFadeSeconds = 0.3f;
constexpr int kFestivalReturnMs = 200;

}  // namespace

// Festival, Olympic and big festival marks share one slot, so opening any of them replaces the one
// before. This is why both events together need a mark of their own.
void CObjectBlock::openEventMark(std::string_view effect) {
  const int tag = slot(EffectSlot::EventMark);
  removeFromBoard(tag);
  addToBoard(setEffectPlayer(effect, 0, true), tag, tag);
}

// The sprite is a child of the square, unlike the event mark, which lies on the board. A null
// sprite, passed when there is neither festival nor monopoly, leaves the field empty after the old
// one is removed.
void CObjectBlock::keepEventSprite(CCVxSpriteACT* sprite) {
  if (eventSprite_) eventSprite_->removeFromParent();
  eventSprite_ = sprite;
  addChild(looping(sprite));
}

// Rebuilds both layers from m_StructInfo without any announcement: first the sprite on the square,
// then the mark on the board.
void CObjectBlock::refreshEventMarks() {
  const stSTRUCT_INFO& info = m_StructInfo;
  if (info.festival) {
    // Monopoly during a festival uses the release sprite, and monopoly alone the keep sprite.
    // BLOCK_MONOPOLY makes the same choice, so the two must change together.
    keepEventSprite(info.monopoly ? getEffectReleaseSpr("Monopoly") : getEffectKeepSpr("FestivalInit"));
  } else {
    keepEventSprite(info.monopoly ? getEffectKeepSpr("Monopoly") : nullptr);
  }
  // The old mark goes before the owner is checked, so a square that has lost its owner ends up
  // with no mark at all.
  BLOCK_DELETE_ALL_FESTIVAL(0, this);
  if (!info.owned) return;
  // Both events must be tested before either one alone. With a festival and an olympicCount of 2,
  // the next test would otherwise settle for the plain festival mark.
  if (info.festival && info.olympicCount) return BLOCK_OPEN_BIGFESTIVAL(0, this);
  if (info.festival) return BLOCK_OPEN_FESTIVAL(0, this);
  if (info.olympicCount) BLOCK_OPEN_OLYMPIC(0, this);
}

void CObjectBlock::showHeadline(std::string_view name, float height) {
  constexpr std::string_view kFile = "spr/GameEffectText.vxspr";
  const Vec2 place = belowPanels(getBlockCenterByBoard() + Vec2{0, height}, kFile, name);
  playOnBoard(kFile, name, place, kHeadlineDepth);
}

void CObjectBlock::BLOCK_OPEN_FESTIVAL(int delay, CStateMachine* sender) {
  if (defer(Command::BlockOpenFestival, &CObjectBlock::BLOCK_OPEN_FESTIVAL, delay, sender)) return;
  openEventMark("Festival");
}

void CObjectBlock::BLOCK_OPEN_OLYMPIC(int delay, CStateMachine* sender) {
  if (defer(Command::BlockOpenOlympic, &CObjectBlock::BLOCK_OPEN_OLYMPIC, delay, sender)) return;
  openEventMark("Olympic");
}

void CObjectBlock::BLOCK_OPEN_BIGFESTIVAL(int delay, CStateMachine* sender) {
  if (defer(Command::BlockOpenBigfestival, &CObjectBlock::BLOCK_OPEN_BIGFESTIVAL, delay, sender)) return;
  openEventMark("BigFestival");
}

void CObjectBlock::BLOCK_DELETE_OLYMPIC(int delay, CStateMachine* sender) {
  if (defer(Command::BlockDeleteOlympic, &CObjectBlock::BLOCK_DELETE_OLYMPIC, delay, sender)) return;
  removeFromBoard(slot(EffectSlot::EventMark));
  // The shared slot was just emptied, and with it whatever stood for the festival. If the festival
  // still runs, its own mark comes back after 200 ms.
  if (m_StructInfo.festival) BLOCK_OPEN_FESTIVAL(kFestivalReturnMs, this);
}

// Clears the mark on the board alone. The sprite on the square stays, since eventSprite_ is not
// touched.
void CObjectBlock::BLOCK_DELETE_ALL_FESTIVAL(int delay, CStateMachine* sender) {
  if (defer(Command::BlockDeleteAllFestival, &CObjectBlock::BLOCK_DELETE_ALL_FESTIVAL, delay, sender)) return;
  removeFromBoard(slot(EffectSlot::EventMark));
}

void CObjectBlock::BLOCK_EFFECT_FESTIVAL(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEffectFestival, &CObjectBlock::BLOCK_EFFECT_FESTIVAL, delay, sender)) return;
  if (CCVxSpriteACT* start = oneShot(getEffectStartSpr("FestivalInit"))) {
    // A sprite that is already kept, such as that of a monopoly, stays in place and the start
    // scene merely plays as well. With none, the festival's keep sprite is chained behind the
    // start and remembered for later removal.
    if (!eventSprite_) {
      eventSprite_ = getEffectKeepSpr("FestivalInit");
      chained(start, eventSprite_);
      m_FestivalPending = false;
    }
    addChild(start);
  }
  showHeadline("Festival", kEventHeadlineHeight);
  if (scriptMgr().GetUseInGameScirpt()) scriptSystem().StopProcess();
}

void CObjectBlock::BLOCK_EFFECT_OLYMPIC(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEffectOlympic, &CObjectBlock::BLOCK_EFFECT_OLYMPIC, delay, sender)) return;
  constexpr Vec2 kMarkerRise{0, 10};
  // The marker has one picture for each of the two side directions and none for corners, which get
  // the headline alone.
  if (!isCorner()) {
    const char* marker = isLookingToLeftBlock() ? "location_bottom_001" : "location_bottom_002";
    addChild(playOnce(kOlympicFile, marker, kMarkerRise));
  }
  showHeadline("Worldcup", kEventHeadlineHeight);
}

void CObjectBlock::BLOCK_EFFECT_BLOCK_FIREWORKS(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEffectBlockFireworks, &CObjectBlock::BLOCK_EFFECT_BLOCK_FIREWORKS, delay, sender)) return;
  // Placed by the centre within the square, as the sprite becomes the square's child. The
  // headlines lie on the board and use the board's coordinates.
  addChild(playOnce(kMonopolyFile, "Fireworks", getBlockCenterByBlock()));
}

void CObjectBlock::BLOCK_MONOPOLY(int delay, CStateMachine* sender) {
  if (defer(Command::BlockMonopoly, &CObjectBlock::BLOCK_MONOPOLY, delay, sender)) return;
  CCVxSpriteACT* start = getEffectStartSpr("Monopoly");
  // Leaves before anything is touched, so a missing start scene does not cost the square the event
  // sprite it already has.
  if (!start) return;
  // The old sprite must start fading before the field is overwritten, because the field is the
  // handle by which it is reached.
  fadeAway(eventSprite_, kEventFadeSeconds);
  eventSprite_ = m_StructInfo.festival ? getEffectReleaseSpr("Monopoly") : getEffectKeepSpr("Monopoly");
  addChild(chained(start, eventSprite_), 0, kMonopolyTag);
  // The end scene goes on the board, above the pieces' square, so it first needs a world position
  // and is then raised by 100. The start scene above is a child of the square.
  if (CCVxSpriteACT* end = setWorldPosition(getEffectEndSpr("Monopoly"))) {
    end->addPositionY(kMonopolyHeadlineHeight);
    addToBoard(oneShot(end), kHeadlineDepth);
  }
}

void CObjectBlock::BLOCK_MONOPOLY_TEXT(int delay, CStateMachine* sender) {
  if (defer(Command::BlockMonopolyText, &CObjectBlock::BLOCK_MONOPOLY_TEXT, delay, sender)) return;
  showHeadline("ColorMonopoly", kMonopolyHeadlineHeight);
}

void CObjectBlock::BLOCK_DELETE_MONOPOLY(int delay, CStateMachine* sender) {
  if (defer(Command::BlockDeleteMonopoly, &CObjectBlock::BLOCK_DELETE_MONOPOLY, delay, sender)) return;
  fadeAway(eventSprite_, kEventFadeSeconds);
  // An empty field lets a later BLOCK_EFFECT_FESTIVAL put its own keep sprite here. Left set, it
  // would count as a sprite still being kept.
  eventSprite_.reset();
}

}  // namespace quenza
