/*
 * Rolls through the boards with two prepared animations, one for each direction. m_MapKind is the
 * board at rest; a roll brings in its neighbour, and endRollMapType makes that the new board when
 * the animation ends. A drag sets the animation's progress by hand until it has gone far enough to
 * play on alone, and a drag let go earlier runs back to the start. init sets neither pictures nor
 * text, so reset has to follow it.
 */
#include "room/matching/map_carousel.h"

#include <algorithm>
#include <cmath>

#include "engine/key_value_store.h"
#include "engine/touch_dispatcher.h"
#include "rules/map_kinds.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"
#include "state/sprite_files.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_ex.h"

namespace quenza {
namespace {

constexpr int kRandomMap = cGlobal::CEnableMapInfo::kRandomMap;
constexpr int kFairgroundMap = 4;

struct MapLook {
  int kind;
  const char* picture;
  const char* infoText;
  // Null for a board without help; refreshMapinfo then hides the help button.
  const char* helpFile = nullptr;
  const char* helpLayout = nullptr;
};

constexpr MapLook kMaps[] = {{kWorldMap, "Map_02_World", "s2259", kNoticeFile, "Pop_worldmap"},
                             {kSpaceMap, "Map_03_Space", "s2260", "spr/m1/pop_notice.vxspr", "Pop_spacemap2"},
                             {kParkMap, "Map_03_Korea", "s2423", "spr/m2/pop_notice.vxspr", "Pop_mapinfo"},
                             {kFairgroundMap, "Map_04_ThemePark", "s3544", "spr/m4/pop_notice.vxspr", "Pop_worldmap"},
                             {kRandomMap, "Map_01_Random", "s2258"}};

constexpr auto kHelpButton = "<btn>mapHelp";
constexpr int kHelpPopupDepth = 3;

constexpr float kTapDistance = 5;
constexpr float kDragDistance = 10;
// A drag of 60 points gives 60 * 0.005 = 0.3, which is just the limit below; 61 points pass it.
constexpr float kRatioPerPoint = 0.005f;
// Dragged further than this, a roll completes by itself.
constexpr float kCommitRatio = 0.3f;

const MapLook* lookOf(int kind) {
  const auto* look = std::ranges::find(kMaps, kind, &MapLook::kind);
  return look == std::end(kMaps) ? nullptr : look;
}

int stepFrom(int kind, int step) { return global().getEnableMapInfo().GetNextMapKind(kind, step); }

// The stored board may no longer be in the list of choosable ones. The random board, the default,
// has to pass the same test before the world map takes over.
int lastPlayedMap() {
  const int kind = KeyValueStore::shared().getInt(store_key::kLastPlayMapKind, kRandomMap);
  return global().getEnableMapInfo().FindIdx(kind) >= 0 ? kind : kWorldMap;
}

void showPicture(CCVxSprite& roll, const char* track, int kind) {
  if (auto* info = roll.aniGetOverrideTrackInfo(track)) info->scene = GetSceneNoMapSelect(kind);
}

}  // namespace

int GetSceneNoMapSelect(int kind) {
  const MapLook* look = lookOf(kind);
  const CCVxSprite* file = look ? CCVxSprite::spriteWithFile(kMatchingFile) : nullptr;
  return file ? file->getSceneNo(look->picture) : -1;
}

bool MapCarousel::init(CCVxUILayerEx* layout, std::string_view suffix, const CommandHandler& onCommand) {
  m_UILayer = layout;
  onCommand_ = onCommand;
  m_MapKind = lastPlayedMap();
  m_SprRollLeft = CCVxSprite::spriteMultiSceneWithFile(kMatchingFile, std::string("MapRoll_Left").append(suffix));
  m_SprRollRight = CCVxSprite::spriteMultiSceneWithFile(kMatchingFile, std::string("MapRoll_Right").append(suffix));
  m_MapHelpUi = CCVxUILayerEx::simpleUI(kMatchingFile, std::string("mapHelp").append(suffix));
  if (!m_UILayer || !m_SprRollLeft || !m_SprRollRight || !m_MapHelpUi) return false;

  for (const auto direction : {enDragDirection::Next, enDragDirection::Previous}) {
    rollTowards(direction)->playEndTarget([this, direction] { endRollMapType(direction); });
    addChild(rollTowards(direction));
  }
  m_MapHelpUi->setCommandTarget(onCommand);
  addChild(m_MapHelpUi);
  // The arrows only point the way: as buttons they would take the touches that begin a drag.
  m_UILayer->setControlEnabled("<btn>leftMap", false);
  m_UILayer->setControlEnabled("<btn>rightMap", false);

  const bool hasChoice = global().getEnableMapInfo().CanSelectMap();
  // Without a choice the carousel stays hidden and neither taps nor drags roll it, but getMapKind
  // still answers with the board found above.
  setIsVisible(hasChoice);
  setIsTouchEnabled(true);
  return true;
}

// The resting picture is the end of the left roll: at ratio 1 the board passed as the target
// stands in the middle. Actions are stopped first, since a turn back still under way would call
// reverseRatio later.
void MapCarousel::reset() {
  if (m_MapInfoPopup) m_MapInfoPopup->removeFromParent();
  initSelectMapUI(m_MapKind, false, 0);
  m_SprRollLeft->stopAllActions();
  m_SprRollRight->stopAllActions();
  reverseRatio();
  m_SprRollLeft->aniSetProgressRatio(1);
  m_SprRollLeft->setIsVisible(true);
  m_SprRollRight->setIsVisible(false);
}

void MapCarousel::OnCommand(Node* sender, const std::string& command) {
  static const CommandTable<MapCarousel> kCommands{
      {"<btn>leftMap", &MapCarousel::rollRightSelectMap},
      {"<btn>rightMap", &MapCarousel::rollLeftSelectMap},
      {kHelpButton, &MapCarousel::showMapInfoPopup},
      {"<btn>close", &MapCarousel::closeMapInfoPopup},
  };
  kCommands.dispatch(this, sender, command);
}

// The sprites are named after the way the pictures move: a roll to the left brings in the next
// board.
CCVxSprite* MapCarousel::rollTowards(enDragDirection direction) const {
  return direction == enDragDirection::Next ? m_SprRollLeft : m_SprRollRight;
}

int MapCarousel::neighbour(enDragDirection direction) const { return stepFrom(m_MapKind, static_cast<int>(direction)); }

// m_MapKind lags behind a running roll until its end, so the board being rolled to is worked out
// here. With m_SkipEndCallback set it was advanced already, and another step would be one too
// many.
int MapCarousel::getMapKind() const {
  for (const auto direction : {enDragDirection::Next, enDragDirection::Previous}) {
    if (rollTowards(direction)->aniIsPlaying() && !m_SkipEndCallback) return neighbour(direction);
  }
  return m_MapKind;
}

// Turning back is an action that changes the progress ratio, not a playing animation, so it needs
// its own flag.
bool MapCarousel::isMoving() const {
  return turningBack_ || m_SprRollLeft->aniIsPlaying() || m_SprRollRight->aniIsPlaying();
}

// "gone" is the picture that leaves on one side and, as another board, comes back on the other.
void MapCarousel::initSelectMapUI(int kind, bool dragging, float ratio) {
  // With boards A, B, C, D in a row and a roll from B to C, kind is C and the center is B. Early
  // in a drag "gone" shows A, two steps back from C; past the limit, or in a roll without a drag,
  // it shows D, the one after C.
  const bool stillLeaving = dragging && ratio <= kCommitRatio;
  for (const auto direction : {enDragDirection::Next, enDragDirection::Previous}) {
    const int step = static_cast<int>(direction);
    CCVxSprite& sprite = *rollTowards(direction);
    showPicture(sprite, "center", stepFrom(kind, -step));
    showPicture(sprite, "target_under", kind);
    showPicture(sprite, "target_over", kind);
    showPicture(sprite, "gone", stepFrom(kind, stillLeaving ? -2 * step : step));
  }
}

void MapCarousel::showRoll(enDragDirection direction, bool dragging, float ratio) {
  CCVxSprite* shown = rollTowards(direction);
  for (CCVxSprite* sprite : {m_SprRollLeft, m_SprRollRight}) {
    sprite->stopAnimation();
    sprite->setIsVisible(sprite == shown);
  }
  initSelectMapUI(neighbour(direction), dragging, ratio);
  // The help belongs to the board at rest, so its button stays away until refreshMapinfo runs.
  m_MapHelpUi->setControlVisible(kHelpButton, false);
  // A short drag only poses the animation. The ratio is set after the replay so that a committed
  // drag plays on from where the finger left it.
  if (!dragging || ratio > kCommitRatio) shown->replayAnimation();
  shown->aniSetProgressRatio(std::min(ratio, 1.0f));
}

// Rolling again the same way during a roll restarts the animation and advances m_MapKind at once,
// and the flag keeps endRollMapType from advancing it a second time. showRoll has to come first,
// because it takes the neighbour of the old m_MapKind.
void MapCarousel::roll(enDragDirection direction) {
  if (!getIsVisible()) return;
  m_SkipEndCallback = rollTowards(direction)->aniIsPlaying();
  showRoll(direction, false, 0);
  if (m_SkipEndCallback) m_MapKind = neighbour(direction);
}

void MapCarousel::endRollMapType(enDragDirection direction) {
  if (!std::exchange(m_SkipEndCallback, false)) m_MapKind = neighbour(direction);
  refreshMapinfo();
}

bool MapCarousel::ccTouchBegan(const Touch& touch) {
  const Node* area = m_UILayer->getControl("<layer>rolling");
  if (!getIsVisible() || !area || !area->worldBoundingBox().contains(touch.location)) {
    onTouchOutside();
    return false;
  }
  // A touch during a roll is refused, so m_DragStart stays empty and no drag can begin from a
  // half-turned picture.
  if (isMoving()) return false;
  m_DragStart = touch.location.x;
  m_DragDirection = enDragDirection::None;
  return true;
}

void MapCarousel::ccTouchMoved(const Touch& touch) {
  if (!m_DragStart) return;
  // Positive when the finger went left. From 300 to 260 the distance is 40 and the ratio 0.2
  // towards the next board; at 235 it is 0.325 and the roll commits.
  const float distance = *m_DragStart - touch.location.x;
  if (std::abs(distance) < kDragDistance) return;
  TouchDispatcher::shared().stealTouch(this);
  const float ratio = std::abs(distance) * kRatioPerPoint;
  m_DragDirection = distance > 0 ? enDragDirection::Next : enDragDirection::Previous;
  showRoll(m_DragDirection, true, ratio);
  // Without a start the rest of this touch is ignored, so lifting the finger cannot turn back a
  // committed roll.
  if (ratio > kCommitRatio) m_DragStart.reset();
}

void MapCarousel::ccTouchEnded(const Touch& touch) {
  if (!m_DragStart) return;
  // Decided before turnBack, which clears m_DragStart. A move of 5 to 10 points is neither a tap
  // nor a drag.
  const bool isTap =
      m_DragDirection == enDragDirection::None && std::abs(*m_DragStart - touch.location.x) < kTapDistance;
  turnBack();
  if (isTap) rollByTap(touch.location);
}

void MapCarousel::ccTouchCancelled(const Touch&) {
  if (m_DragStart) turnBack();
}

void MapCarousel::rollByTap(Vec2 point) {
  const Node* middle = m_UILayer->getControl("<layer>slideArea");
  if (!middle) return;
  const Rect box = middle->worldBoundingBox();
  if (point.x < box.minX()) rollRightSelectMap();
  if (point.x > box.maxX()) rollLeftSelectMap();
}

// Also ends a touch that never became a drag; then there is nothing to play back.
void MapCarousel::turnBack() {
  m_DragStart.reset();
  if (m_DragDirection == enDragDirection::None) return;
  turningBack_ = true;
  CCVxSprite* sprite = rollTowards(m_DragDirection);
  // The ratio reached serves as the duration too, so a shorter drag turns back sooner.
  sprite->runAction(act::sequence(CCVxActPlayRatioTo::actionWithDuration(sprite->aniGetProgressRatio(), 0),
                                  act::call(this, &MapCarousel::reverseRatio)));
}

// Returns to rest without touching m_MapKind: a drag that was let go early never advanced it.
void MapCarousel::reverseRatio() {
  m_SprRollLeft->stopAnimation();
  m_SprRollRight->stopAnimation();
  m_DragStart.reset();
  m_DragDirection = enDragDirection::None;
  turningBack_ = m_SkipEndCallback = false;
  refreshMapinfo();
}

void MapCarousel::refreshMapinfo() {
  const MapLook* look = lookOf(m_MapKind);
  // An unknown board leaves the former text and button in place.
  if (!look) return;
  m_UILayer->setText("<text>mapinfo", tr(look->infoText));
  m_MapHelpUi->setControlVisible(kHelpButton, look->helpFile != nullptr);
}

void MapCarousel::showMapInfoPopup() {
  if (m_MapInfoPopup) m_MapInfoPopup->removeFromParent();
  const MapLook* look = lookOf(m_MapKind);
  auto* popup = look && look->helpFile ? CCVxPopupEx::simplePopup(look->helpFile, look->helpLayout) : nullptr;
  if (!popup) return;
  popup->m_bClaimOutsideTouch = true;
  // The popup's close button reports to the owning screen, which has to pass the command on to
  // OnCommand here.
  popup->setCommandTarget(onCommand_);
  sceneManager().getCurScene()->addChild(popup, kHelpPopupDepth);
  m_MapInfoPopup = popup;
}

void MapCarousel::closeMapInfoPopup() {
  if (m_MapInfoPopup) m_MapInfoPopup->closePopup();
}

}  // namespace quenza
