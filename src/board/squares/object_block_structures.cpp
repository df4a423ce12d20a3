// Building, removing and recolouring what stands on a square.
#include <algorithm>

#include "base/log.h"
#include "board/board_sprites.h"
#include "board/in_game_data.h"
#include "board/squares/square_status.h"
#include "board/squares/structure.h"
#include "engine/actions.h"
#include "game/scene_game.h"
#include "rules/board_records.h"
#include "rules/fixed_limits.h"
#include "rules/map_kinds.h"
#include "state/global.h"
#include "state/sprite_files.h"
#include "ui/node_helpers.h"

namespace quenza {
namespace {

using enum enPROPERTY_KIND;

constexpr float kWorldMapScale = 1.3f;
constexpr float kSlowRemovalSpeed = 0.3f;

// The tracks and layers of a landmark that take the owner's colour.
bool isBase(std::string_view name) { return name.substr(0, name.find(' ')) == "base"; }

// A start sprite volatilizes too, but carries its successor.
bool isLeaving(const CCVxSpriteACT& sprite) { return sprite.getVolatilize() && sprite.getChildrenCount() == 0; }

}  // namespace

// structureOf uses the enum value as an index into this table, so the rows must stand in the order
// of enPROPERTY_KIND. The array is static, which keeps the returned span valid after the call.
std::span<const CObjectBlock::Structure> CObjectBlock::structures() {
  static constexpr std::array<Structure, kPropertyKindCount> kStructures{{
      {Land, "Land", StructSlot::Land, SquarePart::Land, 2, 2},
      {Villa, "Villa", StructSlot::Villa, SquarePart::Villa, 6, 3},
      {Building, "Building", StructSlot::Building, SquarePart::Building, 6, 3},
      {Hotel, "Hotel", StructSlot::Hotel, SquarePart::Hotel, 6, 3},
      {Landmark, "LandMark", StructSlot::Landmark, SquarePart::Landmark, 0, 0},
  }};
  return kStructures;
}

// The kind must have a row in the table, since the index is not checked here.
const CObjectBlock::Structure& CObjectBlock::structureOf(enPROPERTY_KIND kind) {
  return structures()[static_cast<size_t>(kind)];
}

// The colour picks the file, and side, phase and level pick the scene. On side 0, with phase value
// 1 and level 2, kOwnSide leads to "1_b_2". Only the Keep phase loops; the others play through
// once as they come.
CCVxSpriteACT* CObjectBlock::getResortSpr(ResortPhase phase, int colour, int level, int side) const {
  constexpr std::string_view kPhaseLetters = "abc";
  const std::string name = formatText("%d_%c_%d", side == kOwnSide ? getSideNumber() + 1 : side,
                                      kPhaseLetters[static_cast<size_t>(phase)], level);
  CCVxSpriteACT* sprite = playingSprite(formatText("spr/GameStructResort%d.vxspr", colour), name);
  return phase == ResortPhase::Keep ? looping(sprite) : sprite;
}

// Recolours by overriding sheets layer by layer. It follows the base tracks of the current
// animation to their scenes and changes the base layers there, so the rest of the landmark keeps
// its own colours.
void CObjectBlock::setLandMarkColor(CCVxSprite* sprite, int colour) const {
  const stMapRgnInfo* map = inGame().getMapData();
  if (!sprite || !map || sprite->getDrawingType() != CCVxSprite::DrawingType::MultiScene) return;
  const XMSceneData* animation = sprite->getMultiScene(sprite->getIndex());
  if (!animation) return;
  for (const XTrackData& track : animation->tracks) {
    // A track that is no base gets a null reference, which makes the scene null and skips the loop
    // below.
    const XSceneRef* reference = isBase(track.name) ? track.GetDataAsScene() : nullptr;
    const XSceneData* scene = reference ? sprite->getScene(reference->scene) : nullptr;
    for (int i = 0; scene && i < std::ssize(scene->layers); ++i) {
      const XLayerData& layer = scene->layers[i];
      if (!isBase(layer.name)) continue;
      // Without keys there is no first sheet to count from, so the layer is logged and left as it
      // is.
      if (layer.keys.empty()) {
        logError("ERROR(CObjectBlock::LandMark color change Error)");
      } else {
        // Sheets of one colour lie squareCount apart: on a map of 32 squares, colour 2 adds 64.
        // Counting from the layer's first sheet, not from the present override, lets a landmark be
        // recoloured repeatedly without the offsets adding up.
        sprite->getOverrideLayerInfo(reference->scene, i)->sheet = layer.firstSheet() + colour * map->squareCount;
      }
    }
  }
}

CCVxSpriteACT* CObjectBlock::makeStructSprite(const Structure& structure, StructPhase phase, int colour,
                                              int resortLevel) const {
  // Relies on the order of StructPhase: End and Release must come after Start and Keep.
  const bool removal = phase >= StructPhase::End;
  if (structure.kind == Land && isTourist()) {
    // A resort has one removal phase, which serves End and Release alike. Start and Keep are cast
    // directly, so their values must agree in both enums.
    const ResortPhase resortPhase = removal ? ResortPhase::Removal : static_cast<ResortPhase>(phase);
    // The cap matters for removals, where removeStruct may ask for one level more than is shown.
    return setWorldPosition(getResortSpr(resortPhase, colour, std::min(resortLevel, kTopResortLevel)));
  }
  // Indexed by the phase, so the names must keep the order of StructPhase.
  const std::string_view part =
      std::array{kEffectStart, kKeepEffect, kEffectEnd, kReleaseEffect}[static_cast<size_t>(phase)];
  // Landmark art is chosen by the square's index, not by colour; the colour is put on afterwards.
  // kOwnersColour stands for the colour of whoever owns the square now.
  if (structure.kind == Landmark) {
    CCVxSpriteACT* landmark = getEffectSpr(structure.effect, part, index_ - 1);
    setLandMarkColor(landmark, colour == kOwnersColour ? global().GetColorBySvrPNum(m_StructInfo.owner) : colour);
    return setWorldPosition(landmark);
  }
  // Variants of one colour lie a stride apart, and removal art has its own stride. With a stride
  // of 6, colour 2 starts at variant 12; with 3, at variant 6.
  const int stride = removal ? structure.removalColourStride : structure.colourStride;
  CCVxSpriteACT* sprite = getEffectSpr(structure.effect, part, colour * stride);
  if (sprite && mapKind_ == kWorldMap) sprite->setScale(kWorldMapScale);
  return setWorldPosition(sprite);
}

// On the far sides the structure slots lie in front of the pieces, which is wrong for art that stands behind them.
void CObjectBlock::placeStructSprite(const Structure& structure, CCVxSpriteACT* sprite) const {
  if (!sprite) return;
  // A structure raised on a plagued square takes the plague's tint at once, to match what already
  // stands there.
  ccvxRecursiveSetColor(sprite, SquarePlague::tintOf(m_StructInfo), false, true);
  const int tag = slot(structure.slot);
  const bool behindPieces = isTopBlock() && sprite->isBackEffect();
  // Behind the pieces, the sprite keeps its distance from the Land slot, so structures stay in the
  // same order among themselves. The tag remains the structure's slot in both cases, because later
  // lookups and removals go by it.
  addToBoard(sprite, behindPieces ? slot(EffectSlot::Back) + tag - slot(StructSlot::Land) : tag, tag);
}

// Entry point for building and removing. Abduction applies to the houses; land and landmarks asked
// to go that way are removed like any other structure.
void CObjectBlock::manageStruct(enPROPERTY_KIND kind, int colour, bool build, StructMode mode) {
  const Structure& structure = structureOf(kind);
  if (build) {
    raiseStruct(structure, colour, mode);
  } else if (mode == StructMode::Abducted && kind != Land && kind != Landmark) {
    abductStruct(structure);
  } else {
    removeStruct(structure, colour, mode);
  }
  // Must follow the calls above, since removeStruct works out its level from the one shown before.
  if (kind == Land && isTourist()) shownResortLevel_ = m_StructInfo.resortLevel;
}

void CObjectBlock::raiseStruct(const Structure& structure, int colour, StructMode mode) {
  const int level = m_StructInfo.resortLevel;
  // A resort below level 1 has no art, so nothing is raised and the slot is left untouched.
  if (structure.kind == Land && isTourist() && level < 1) return;
  removeFromBoard(slot(structure.slot));
  CCVxSpriteACT* start =
      mode == StructMode::Silent ? nullptr : makeStructSprite(structure, StructPhase::Start, colour, level);
  // Silent mode passes no start sprite, so the lasting one has nothing to wait for. Otherwise it
  // follows the start sprite.
  placeStructSprite(structure, chained(start, makeStructSprite(structure, StructPhase::Keep, colour, level)));
  // The check for an existing mark keeps a second structure on the same square from opening the
  // festival again.
  if (m_StructInfo.festival && !boardChild(slot(EffectSlot::EventMark))) BLOCK_OPEN_FESTIVAL(0, this);
}

void CObjectBlock::removeStruct(const Structure& structure, int colour, StructMode mode) {
  // Normal removes the level on show, other modes the next one. With 0 shown, Normal stops at the
  // check below, while Replaced goes on with level 1.
  const int level = mode == StructMode::Normal ? shownResortLevel_ : shownResortLevel_ + 1;
  if (structure.kind == Land && isTourist() && level < 1) return;
  // Has to be read before the slot is cleared. A removal animation plays only for something that
  // really stood there.
  const bool stood = boardChild(slot(structure.slot)) != nullptr;
  removeFromBoard(slot(structure.slot));
  if (stood && mode != StructMode::Silent) {
    const StructPhase phase = mode == StructMode::Replaced ? StructPhase::End : StructPhase::Release;
    CCVxSpriteACT* removal = oneShot(makeStructSprite(structure, phase, colour, level));
    // At 0.3 of its speed, an animation of 1 second takes about 3.3 seconds.
    if (removal && mode == StructMode::Slow) removal->m_fSpeed *= kSlowRemovalSpeed;
    placeStructSprite(structure, removal);
  }
  if (!m_StructInfo.owned) removeFromBoard(slot(EffectSlot::EventMark));
}

// Lifts the standing sprite itself instead of swapping it for removal art. If the slot holds no
// such sprite, nothing plays at all.
void CObjectBlock::abductStruct(const Structure& structure) {
  constexpr float kWait = 1;
  constexpr float kLiftSeconds = 1;
  constexpr Vec2 kLift{0, 50};
  auto* sprite = dynamic_cast<CCVxSpriteACT*>(boardChild(slot(structure.slot)));
  if (!sprite) return;
  // Uses the sprite's position before the shift below changes it.
  playOnBoard(kAfflictionFile, "UFO_1", sprite->getPosition(), slot(structure.slot));
  // Makes up for the recentring in the next step, so that the sprite shrinks around its middle
  // without jumping sideways first.
  sprite->addPositionX(sprite->aniGetBoundingRect().center() * sprite->getScale());
  sprite->aniMakeContentToCenter();
  // Covers the wait and the lift, 1 + 1 = 2 seconds, so the sprite goes when it has shrunk to
  // nothing.
  sprite->timeToSayGoodbye(kWait + kLiftSeconds);
  sprite->runAction(act::sequence(act::delay(kWait), act::easeBackInOut(act::spawn(act::moveBy(kLiftSeconds, kLift),
                                                                                   act::scaleTo(kLiftSeconds, 0)))));
}

// Swaps each standing structure for its lasting sprite in the new colour, without start or removal
// animations.
void CObjectBlock::changeStructColor(int colour) {
  if (isTourist() && m_StructInfo.resortLevel >= kTopResortLevel) shownResortLevel_ = kTopResortLevel;
  for (const Structure& structure : structures()) {
    auto* old = dynamic_cast<CCVxSpriteACT*>(boardChild(slot(structure.slot)));
    // A sprite that is playing its removal is left to finish. Replacing it with a lasting one
    // would bring the structure back.
    if (!old || isLeaving(*old)) continue;
    CCVxSpriteACT* recoloured = looping(makeStructSprite(structure, StructPhase::Keep, colour, shownResortLevel_));
    if (recoloured) recoloured->setPosition(old->getPosition());
    // The old sprite leaves before its successor is placed, since both use the same tag.
    old->removeFromParent();
    placeStructSprite(structure, recoloured);
  }
}

// Rebuilds the square from its record without animations. After the game is over it changes
// nothing.
void CObjectBlock::refresh() {
  const CSceneGame* scene = inGame().getSceneGame();
  if (scene && scene->getGameOver()) return;
  const auto built = [this](enPROPERTY_KIND kind) { return IsStructBuild(m_StructInfo, kind); };
  const auto shown = [&](enPROPERTY_KIND kind) {
    // A landmark hides everything else, and houses hide the land marker. Land, villa and hotel
    // show villa and hotel; land alone shows itself.
    if (built(Landmark)) return kind == Landmark;
    return built(kind) && (kind != Land || !(built(Villa) || built(Building) || built(Hotel)));
  };
  const int colour = global().GetColorBySvrPNum(m_StructInfo.owner);
  // Forgets the old level; manageStruct sets it again if resort land is shown.
  shownResortLevel_ = 0;
  for (const Structure& structure : structures()) {
    removeFromBoard(slot(structure.slot));
    if (shown(structure.kind)) manageStruct(structure.kind, colour, true, StructMode::Silent);
  }
  refreshEventMarks();
  // Ends any pick that was open. In Idle, Execute compares the square with its record again.
  changeState(SquareState::Idle);
}

}  // namespace quenza
