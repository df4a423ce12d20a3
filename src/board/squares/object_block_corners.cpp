// The shows of the corner squares: stadium, island and launch pad. Each has a part behind the pieces and one in front.
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/object_block.h"
#include "rules/board_records.h"
#include "state/sprite_files.h"

namespace quenza {
namespace {

constexpr std::string_view kIslandFile = "spr/GameEffectIsland.vxspr";
constexpr float kTourFadeSeconds = 0.5f;
constexpr int kNextFlightMs = 4000;

// The pointer to member lets one helper look up any special square that the map data names. The
// result is null before there is map data, so both callers test it.
const CObjectBlock* specialSquare(int stMapRgnInfo::*which) {
  const stMapRgnInfo* map = inGame().getMapData();
  return map ? inGame().getObjectBlock(map->*which) : nullptr;
}

}  // namespace

// Builds one half of a show: the opening scene plays and then hands over to the kept one. An empty
// name makes no sprite for that part. The tag doubles as the depth, so each half has one slot, and
// the returned sprite lets a caller fade it in.
CCVxSpriteACT* CObjectBlock::openShow(std::string_view file, std::string_view opening, std::string_view kept, int tag) {
  const auto part = [&](std::string_view name) {
    return name.empty() ? nullptr : playingSprite(file, name, getBlockOriginByBoard());
  };
  CCVxSpriteACT* first = chained(part(opening), part(kept));
  // The old half must go before the new one is added, since both carry the same tag and a later
  // removal could hit the new sprite.
  removeFromBoard(tag);
  addToBoard(first, tag, tag);
  return first;
}

// Looks the halves up by tag, so closing and take-off sprites, which are played without one, do
// not count as a show.
bool CObjectBlock::hasShow() const { return boardChild(slot(EffectSlot::Back)) || boardChild(slot(StructSlot::Front)); }

void CObjectBlock::removeShow() {
  removeFromBoard(slot(EffectSlot::Back));
  removeFromBoard(slot(StructSlot::Front));
}

void CObjectBlock::BLOCK_EFFECT_OLYMPIC_BLOCK(int delay, CStateMachine* sender) {
  // Each command starts like this. It hands defer itself and its own arguments, and returns if
  // defer has taken the call. A new argument must be added here too, or the postponed run would
  // lose it.
  if (defer(Command::BlockEffectOlympicBlock, &CObjectBlock::BLOCK_EFFECT_OLYMPIC_BLOCK, delay, sender)) return;
  openShow(kOlympicFile, "Olympic_a_back", "Olympic_b_back", slot(EffectSlot::Back));
  openShow(kOlympicFile, "Olympic_a_front", "Olympic_b_front", slot(StructSlot::Front));
}

void CObjectBlock::BLOCK_EFFECT_END_OLYMPIC(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEffectEndOlympic, &CObjectBlock::BLOCK_EFFECT_END_OLYMPIC, delay, sender)) return;
  // The looping halves go first, so that the closing scenes take their place at the same depths
  // instead of playing over them.
  removeShow();
  playOnBoard(kOlympicFile, "Olympic_c_back", getBlockOriginByBoard(), slot(EffectSlot::Back));
  playOnBoard(kOlympicFile, "Olympic_c_front", getBlockOriginByBoard(), slot(StructSlot::Front));
}

void CObjectBlock::BLOCK_DELETE_EFFECT_OLYMPIC(int delay, CStateMachine* sender) {
  if (defer(Command::BlockDeleteEffectOlympic, &CObjectBlock::BLOCK_DELETE_EFFECT_OLYMPIC, delay, sender)) return;
  removeShow();
}

void CObjectBlock::BLOCK_EFFECT_ISLAND(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEffectIsland, &CObjectBlock::BLOCK_EFFECT_ISLAND, delay, sender)) return;
  openShow(kIslandFile, "island_a_back", "island_b_back", slot(EffectSlot::Back));
  // The front half has no opening scene of its own, so the kept scene is named twice and simply
  // runs on.
  openShow(kIslandFile, "island_b_front", "island_b_front", slot(StructSlot::Front));
}

void CObjectBlock::BLOCK_DELETE_EFFECT_ISLAND(int delay, CStateMachine* sender) {
  if (defer(Command::BlockDeleteEffectIsland, &CObjectBlock::BLOCK_DELETE_EFFECT_ISLAND, delay, sender)) return;
  const CObjectBlock* island = specialSquare(&stMapRgnInfo::islandSquare);
  // The island stays open while any piece stands on it. The test looks at the map's island square,
  // not at this one, and without map data it does not hold up the closing.
  if (island && !island->piecesHere().empty()) return;
  // The closing sprites have no tag, or the status display would close them again and again.
  const auto close = [this](int tag, std::string_view closing) {
    // A half that is not open gets no closing scene. Since the tagged sprite is removed below, a
    // second call finds nothing and stops here.
    if (!boardChild(tag)) return;
    removeFromBoard(tag);
    playOnBoard(kIslandFile, closing, getBlockOriginByBoard(), tag);
  };
  close(slot(EffectSlot::Back), "island_c_back");
  close(slot(StructSlot::Front), "island_c_front");
}

void CObjectBlock::BLOCK_EFFECT_TOUR(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEffectTour, &CObjectBlock::BLOCK_EFFECT_TOUR, delay, sender)) return;
  // openShow would replace a running rocket and start its arrival again, so a repeated command
  // must stop here.
  if (hasShow()) return;
  openShow(kTourFile, "spaceship_a_front", "spaceship_b_front", slot(StructSlot::Front));
  openShow(kTourFile, "spaceship_a_back", "spaceship_b_back", slot(EffectSlot::Back));
}

void CObjectBlock::BLOCK_EFFECT_WAITING_TOUR(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEffectWaitingTour, &CObjectBlock::BLOCK_EFFECT_WAITING_TOUR, delay, sender)) return;
  if (hasShow()) return;
  // With an empty opening the rocket is already standing there, and a fade of half a second takes
  // the place of its arrival.
  fadingIn(openShow(kTourFile, {}, "spaceship_b_front", slot(StructSlot::Front)), kTourFadeSeconds);
  fadingIn(openShow(kTourFile, {}, "spaceship_b_back", slot(EffectSlot::Back)), kTourFadeSeconds);
}

void CObjectBlock::BLOCK_EFFECT_START_TOUR(int delay, CStateMachine* sender) {
  if (defer(Command::BlockEffectStartTour, &CObjectBlock::BLOCK_EFFECT_START_TOUR, delay, sender)) return;
  // This also clears the way for the next rocket: the take-off sprites have no tag, so the hasShow
  // test in the waiting command will pass.
  removeShow();
  playOnBoard(kTourFile, "spaceship_c_front", getBlockOriginByBoard(), slot(StructSlot::Front));
  playOnBoard(kTourFile, "spaceship_c_back", getBlockOriginByBoard(), slot(EffectSlot::Back));
  const CObjectBlock* pad = specialSquare(&stMapRgnInfo::worldTourSquare);
  // With exactly one piece on the pad no new rocket is ordered here. With none, with two or more,
  // or with no pad known, one fades in after 4000 ms.
  if (!pad || pad->piecesHere().size() != 1) BLOCK_EFFECT_WAITING_TOUR(kNextFlightMs, this);
}

void CObjectBlock::BLOCK_DELETE_EFFECT_START_TOUR(int delay, CStateMachine* sender) {
  if (defer(Command::BlockDeleteEffectStartTour, &CObjectBlock::BLOCK_DELETE_EFFECT_START_TOUR, delay, sender)) return;
  for (Node* part : {boardChild(slot(EffectSlot::Back)), boardChild(slot(StructSlot::Front))}) {
    if (!part) continue;
    // Without its tag the fading half no longer counts for hasShow, so a new show can open at once
    // and a removal by tag will not cut the fade short.
    part->setTag(kNoTag);
    fadeAway(part, kTourFadeSeconds);
  }
}

}  // namespace quenza
