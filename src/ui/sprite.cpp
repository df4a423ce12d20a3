/*
 * Plays and draws one sheet, scene or multi-scene of a sprite file. The setters end in select(),
 * which stores the type and index and goes back to time 0. While playing, update() advances time_,
 * fires the sounds and scripts that a multi-scene has passed since firedUntil_, and then wraps a
 * loop or ends the play. draw() only reads this state, so a stopped sprite still shows the moment
 * it has reached.
 */
#include "ui/sprite.h"

#include <cmath>

#include "base/log.h"
#include "render/vx_sprite.h"
#include "ui/audio_helper.h"
#include "ui/sprite_time.h"

namespace quenza {
namespace {

// A time that only grew would lose whole frames after some days.
constexpr float kLongestLoopSeconds = 60 * 60;

}  // namespace

bool CCVxSprite::initWithFile(std::string_view file) {
  // A sprite takes one file in its life; a second call fails and leaves the first in place.
  if (file_) return false;
  file_ = VxSprite::Sprite(file);
  if (!file_) logMissing("Cannot load the sprite file {}", file);
  return file_ != nullptr;
}

bool CCVxSprite::initSheetWithFile(std::string_view file, int sheet) { return initWithFile(file) && setSheet(sheet); }

bool CCVxSprite::initSceneWithFile(std::string_view file, SpriteItem scene) {
  if (!initWithFile(file)) return false;
  return scene.name() ? setSceneWithName(*scene.name(), false) : setScene(scene.number(), false);
}

bool CCVxSprite::initMultiSceneWithFile(std::string_view file, SpriteItem multiScene) {
  if (!initWithFile(file)) return false;
  return multiScene.name() ? setMultiSceneWithName(*multiScene.name(), false)
                           : setMultiScene(multiScene.number(), false);
}

bool CCVxSprite::setSheet(int sheet) {
  if (!select(DrawingType::Sheet, sheet, false)) return false;
  stopAnimation();
  return true;
}

bool CCVxSprite::setSceneWithName(std::string_view name, bool play) {
  const int scene = getSceneNo(name);
  // An empty name is not reported, but the index is passed on just the same.
  if (scene < 0 && !name.empty()) logMissing("No scene \"{}\" in {}", name, getFileName());
  return setScene(scene, play);
}

bool CCVxSprite::setMultiSceneWithName(std::string_view name, bool play) {
  const int multiScene = getMultiSceneNo(name);
  if (multiScene < 0 && !name.empty()) logMissing("No multi-scene \"{}\" in {}", name, getFileName());
  return setMultiScene(multiScene, play);
}

bool CCVxSprite::select(DrawingType type, int index, bool play) {
  if (!file_) return false;
  type_ = type;
  index_ = index;
  aniSetTime(0);
  // Has no effect on a sprite that is already playing: it goes on with the new choice from time 0.
  if (play) playAnimation();
  return true;
}

void CCVxSprite::playAnimation() {
  if (!aniIsPlaying()) replayAnimation();
}

void CCVxSprite::replayAnimation() {
  if (type_ == DrawingType::Sheet) return;
  runScheduler();
  aniSetTime(0);
  playing_ = true;
}

void CCVxSprite::playLooping() {
  m_bLoop = true;
  playAnimation();
}

void CCVxSprite::stopAnimation() {
  stopScheduler();
  playing_ = false;
}

void CCVxSprite::update(float dt) {
  if (!playing_) return;
  time_ += dt * m_fSpeed;
  // A negative time works as a delay: from -0.5 at speed 1, nothing is drawn or fired for half a
  // second.
  if (time_ < 0) return;
  if (type_ == DrawingType::MultiScene) fireEvents();
  if (m_bLoop) {
    // The remainder keeps the place within the lap: with a length of 7 seconds, 3601 becomes 3. A
    // length of 0 is kept away from fmod, which would give NaN.
    if (time_ > kLongestLoopSeconds) aniSetTime(aniGetLength() > 0 ? std::fmod(time_, aniGetLength()) : 0);
  } else if (time_ >= aniGetLength()) {
    endPlay();
  }
}

// In file time.
unsigned CCVxSprite::eventsDueBefore() const {
  const float length = aniGetLength();
  if (m_bLoop || time_ < length) return fileTimeOfSeconds(time_);
  // A single play includes the events of its last moment. In a repeated one, that is the start of one more lap.
  return fileTimeOfSeconds(length) + (repeats() ? 0 : 1);
}

void CCVxSprite::fireEvents() {
  const unsigned from = fileTimeOfSeconds(firedUntil_);
  const unsigned to = eventsDueBefore();
  if (from == to) return;
  // Moved on before the handlers run, so that nothing they change in it is overwritten here.
  // Sounds that are switched off are passed over for good, not kept for later.
  firedUntil_ = time_;

  const VxXSprAni& animation = file_->GetXSprAni();
  for (const auto& sound : animation.QueryMSceneSound(index_, from, to, repeats())) {
    if (!soundEnabled_ || !scope_.contains(sound.track) || !wouldPlaySound(sound)) continue;
    if (onSound_) {
      onSound_(this, sound);
    } else {
      CCVxAudioHelper::sharedHelper()->playEffect(sound.file, false);
    }
  }
  if (!onScript_) return;
  for (const auto& script : animation.QueryMSceneScript(index_, from, to, repeats())) {
    if (scope_.contains(script.track)) onScript_(this, script);
  }
}

void CCVxSprite::endPlay() {
  if (holdsAtEnd_) {
    // The last step may have gone beyond the end. The scheduler keeps running here, but update()
    // returns at once while playing_ is false.
    aniSetTime(aniGetLength());
    playing_ = false;
  } else {
    stopAnimation();
  }
  // Comes last, so that a handler may start another play without this method stopping it again.
  onPlayEnd_(this);
}

float CCVxSprite::aniGetProgressRatio() const {
  const float length = aniGetLength();
  // Goes beyond 1 in a loop, whose time is not wrapped at each lap: 5 seconds into a length of 2
  // gives 2.5.
  return length > 0 ? time_ / length : 0;
}

float CCVxSprite::getAnimationLength(DrawingType type, int index) const {
  const VxXSprAni* animation = getXSprAni();
  if (!animation || (type != DrawingType::Scene && type != DrawingType::MultiScene)) return 0;
  const int playTime =
      type == DrawingType::Scene ? animation->GetScenePlayTime(index) : animation->GetMScenePlayTime(index);
  // Covers all the repeats: a scene of 2 seconds with a count of 3 lasts 6.
  return secondsOfFileTime(playTime) * repeatCount_;
}

float CCVxSprite::getSceneLength(std::string_view name) const {
  return getAnimationLength(DrawingType::Scene, getSceneNo(name));
}

float CCVxSprite::getMultiSceneLength(std::string_view name) const {
  return getAnimationLength(DrawingType::MultiScene, getMultiSceneNo(name));
}

void CCVxSprite::draw() {
  if (!file_ || time_ < 0 || getOpacity() == 0) return;
  XDrawParams params{.transform = artworkTransform(),
                     .time = fileTimeOfSeconds(time_),
                     .loop = m_bLoop || (repeats() && time_ < aniGetLength()),
                     .color = getColorWithOpacity(),
                     .effect = effect_,
                     .overrides = &overrides_,
                     .scope = scope_};
  if (onDrawingScene_) params.onDrawingScene = [this](XDRAWINGSCENEDESC& entry) { onDrawingScene_(this, entry); };
  if (onDrawingCell_) params.onDrawingCell = [this](XDRAWINGCELLDESC& cell) { onDrawingCell_(this, cell); };

  if (type_ == DrawingType::Scene) {
    file_->GetXSprAni().DrawScene(index_, params);
  } else if (type_ == DrawingType::MultiScene) {
    file_->GetXSprAni().DrawMultiScene(index_, params);
  } else if (const VxSheet* sheet = getSheet(index_)) {
    sheet->RenderSheet(params.transform, params.color, effect_);
  }
}

}  // namespace quenza
