#include "room/matching/map_carousel.h"

#include <algorithm>
#include <cmath>

#include "engine/key_value_store.h"
#include "room/matching/matching_common.h"
#include "shell/scene_manager.h"
#include "state/global.h"
#include "state/option.h"
#include "state/string_table.h"
#include "ui/command_table.h"
#include "ui/sprite_actions.h"
#include "widgets/popup_ex.h"

namespace quenza {
namespace {

constexpr int kRandomMap = cGlobal::CEnableMapInfo::kRandomMap;

struct MapLook {
  int kind;
  const char* picture;
  const char* infoText;
  const char* helpFile = nullptr;
  const char* helpLayout = nullptr;
};

constexpr MapLook kMaps[] = {{0, "Map_02_World", "s2259", "spr/pop_notice.vxspr", "Pop_worldmap"},
                             {1, "Map_03_Space", "s2260", "spr/m1/pop_notice.vxspr", "Pop_spacemap2"},
                             {2, "Map_03_Korea", "s2423", "spr/m2/pop_notice.vxspr", "Pop_mapinfo"},
                             {4, "Map_04_ThemePark", "s3544", "spr/m4/pop_notice.vxspr", "Pop_worldmap"},
                             {kRandomMap, "Map_01_Random", "s2258"}};

constexpr auto kHelpButton = "<btn>mapHelp";
constexpr int kHelpPopupDepth = 3;

constexpr float kTapDistance = 5;
constexpr float kDragDistance = 10;
constexpr float kRatioPerPoint = 0.005f;
// Dragged further than this, a roll completes by itself.
constexpr float kCommitRatio = 0.3f;

const MapLook* lookOf(int kind) {
  const auto* look = std::ranges::find(kMaps, kind, &MapLook::kind);
  return look == std::end(kMaps) ? nullptr : look;
}

int stepFrom(int kind, int step) { return global().getEnableMapInfo().GetNextMapKind(kind, step); }

int lastPlayedMap() {
  const int kind = KeyValueStore::shared().getInt(store_key::kLastPlayMapKind, kRandomMap);
  return global().getEnableMapInfo().FindIdx(kind) >= 0 ? kind : 0;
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
  layout_ = layout;
  onCommand_ = onCommand;
  mapKind_ = lastPlayedMap();
  rollLeft_ = CCVxSprite::spriteMultiSceneWithFile(kMatchingFile, std::string("MapRoll_Left").append(suffix));
  rollRight_ = CCVxSprite::spriteMultiSceneWithFile(kMatchingFile, std::string("MapRoll_Right").append(suffix));
  helpUi_ = CCVxUILayerEx::simpleUI(kMatchingFile, std::string("mapHelp").append(suffix));
  if (!layout_ || !rollLeft_ || !rollRight_ || !helpUi_) return false;

  for (const auto direction : {enDragDirection::Next, enDragDirection::Previous}) {
    rollTowards(direction)->playEndTarget([this, direction] { endRollMapType(direction); });
    addChild(rollTowards(direction));
  }
  helpUi_->setCommandTarget(onCommand);
  addChild(helpUi_);
  // The arrows only point the way: as buttons they would take the touches that begin a drag.
  layout_->setControlEnabled("<btn>leftMap", false);
  layout_->setControlEnabled("<btn>rightMap", false);

  const bool hasChoice = global().getEnableMapInfo().CanSelectMap();
  setIsVisible(hasChoice);
  setIsTouchEnabled(true);
  return true;
}

void MapCarousel::reset() {
  if (infoPopup_) infoPopup_->removeFromParent();
  initSelectMapUI(mapKind_, false, 0);
  rollLeft_->stopAllActions();
  rollRight_->stopAllActions();
  reverseRatio();
  rollLeft_->aniSetProgressRatio(1);
  rollLeft_->setIsVisible(true);
  rollRight_->setIsVisible(false);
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

CCVxSprite* MapCarousel::rollTowards(enDragDirection direction) const {
  return direction == enDragDirection::Next ? rollLeft_ : rollRight_;
}

int MapCarousel::neighbour(enDragDirection direction) const { return stepFrom(mapKind_, static_cast<int>(direction)); }

bool MapCarousel::isMoving() const { return turningBack_ || rollLeft_->aniIsPlaying() || rollRight_->aniIsPlaying(); }

// "gone" is the picture that leaves on one side and, as another board, comes back on the other.
void MapCarousel::initSelectMapUI(int kind, bool dragging, float ratio) {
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
  for (CCVxSprite* sprite : {rollLeft_, rollRight_}) {
    sprite->stopAnimation();
    sprite->setIsVisible(sprite == shown);
  }
  initSelectMapUI(neighbour(direction), dragging, ratio);
  helpUi_->setControlVisible(kHelpButton, false);
  if (!dragging || ratio > kCommitRatio) shown->replayAnimation();
  shown->aniSetProgressRatio(std::min(ratio, 1.0f));
}

void MapCarousel::roll(enDragDirection direction) {
  if (!getIsVisible()) return;
  skipEndCallback_ = rollTowards(direction)->aniIsPlaying();
  showRoll(direction, false, 0);
  if (skipEndCallback_) mapKind_ = neighbour(direction);
}

void MapCarousel::endRollMapType(enDragDirection direction) {
  if (!std::exchange(skipEndCallback_, false)) mapKind_ = neighbour(direction);
  refreshMapinfo();
}

bool MapCarousel::ccTouchBegan(const Touch& touch) {
  const Node* area = layout_->getControl("<layer>rolling");
  if (!getIsVisible() || !area || !area->worldBoundingBox().contains(touch.location)) {
    onTouchOutside();
    return false;
  }
  if (isMoving()) return false;
  dragStartX_ = touch.location.x;
  dragDirection_ = enDragDirection::None;
  return true;
}

void MapCarousel::ccTouchMoved(const Touch& touch) {
  if (!dragStartX_) return;
  const float distance = *dragStartX_ - touch.location.x;
  if (std::abs(distance) < kDragDistance) return;
  const float ratio = std::abs(distance) * kRatioPerPoint;
  dragDirection_ = distance > 0 ? enDragDirection::Next : enDragDirection::Previous;
  showRoll(dragDirection_, true, ratio);
  if (ratio > kCommitRatio) dragStartX_.reset();
}

void MapCarousel::ccTouchEnded(const Touch& touch) {
  if (!dragStartX_) return;
  const bool isTap =
      dragDirection_ == enDragDirection::None && std::abs(*dragStartX_ - touch.location.x) < kTapDistance;
  turnBack();
  if (isTap) rollByTap(touch.location);
}

void MapCarousel::ccTouchCancelled(const Touch&) {
  if (dragStartX_) turnBack();
}

void MapCarousel::rollByTap(Vec2 point) {
  const Node* middle = layout_->getControl("<layer>slideArea");
  if (!middle) return;
  const Rect box = middle->worldBoundingBox();
  if (point.x < box.minX()) rollRightSelectMap();
  if (point.x > box.maxX()) rollLeftSelectMap();
}

void MapCarousel::turnBack() {
  dragStartX_.reset();
  if (dragDirection_ == enDragDirection::None) return;
  turningBack_ = true;
  CCVxSprite* sprite = rollTowards(dragDirection_);
  sprite->runAction(act::sequence(CCVxActPlayRatioTo::actionWithDuration(sprite->aniGetProgressRatio(), 0),
                                  act::call(this, &MapCarousel::reverseRatio)));
}

void MapCarousel::reverseRatio() {
  rollLeft_->stopAnimation();
  rollRight_->stopAnimation();
  dragStartX_.reset();
  dragDirection_ = enDragDirection::None;
  turningBack_ = skipEndCallback_ = false;
  refreshMapinfo();
}

void MapCarousel::refreshMapinfo() {
  const MapLook* look = lookOf(mapKind_);
  if (!look) return;
  layout_->setText("<text>mapinfo", tr(look->infoText));
  helpUi_->setControlVisible(kHelpButton, look->helpFile != nullptr);
}

void MapCarousel::showMapInfoPopup() {
  if (infoPopup_) infoPopup_->removeFromParent();
  const MapLook* look = lookOf(mapKind_);
  auto* popup = look && look->helpFile ? CCVxPopupEx::simplePopup(look->helpFile, look->helpLayout) : nullptr;
  if (!popup) return;
  popup->m_bClaimOutsideTouch = true;
  popup->setCommandTarget(onCommand_);
  sceneManager().getCurScene()->addChild(popup, kHelpPopupDepth);
  infoPopup_ = popup;
}

void MapCarousel::closeMapInfoPopup() {
  if (infoPopup_) infoPopup_->closePopup();
}

}  // namespace quenza
