// Shows one sheet, scene or multi-scene of a ".vxspr" file. It keeps the animation's clock, fires the sounds and
// scripts that the clock passes, and reports the end of a play.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "render/spr_ani.h"
#include "render/sprite_overrides.h"
#include "ui/handler.h"
#include "ui/node.h"

namespace quenza {

class VxSprite;

// Picks a scene, multi-scene, layer or track by its number or by its name.
class SpriteItem {
 public:
  SpriteItem(int number) : number_(number) {}
  SpriteItem(std::string_view name) : name_(name) {}
  SpriteItem(const char* name) : name_(name) {}
  SpriteItem(const std::string& name) : name_(name) {}

  const std::optional<std::string_view>& name() const { return name_; }
  int number() const { return number_; }

 private:
  std::optional<std::string_view> name_;
  int number_ = -1;
};

class CCVxSprite : public CCVxNode {
 public:
  enum class DrawingType { None, Sheet, Scene, MultiScene };

  // Null when the file cannot be loaded. A name that the file lacks gives a sprite that shows nothing, with index -1.
  // Both are logged as missing: ask fileHasScene or fileHasMultiScene first where a miss is expected.
  // The sprite is not playing yet.
  QZ_CREATOR(CCVxSprite, spriteWithFile, initWithFile)
  QZ_CREATOR(CCVxSprite, spriteSheetWithFile, initSheetWithFile)
  QZ_CREATOR(CCVxSprite, spriteSceneWithFile, initSceneWithFile)
  QZ_CREATOR(CCVxSprite, spriteMultiSceneWithFile, initMultiSceneWithFile)
  bool initWithFile(std::string_view file);
  bool initSheetWithFile(std::string_view file, int sheet);
  bool initSceneWithFile(std::string_view file, SpriteItem scene);
  bool initMultiSceneWithFile(std::string_view file, SpriteItem multiScene);

  static bool fileHasScene(std::string_view file, std::string_view name);
  static bool fileHasMultiScene(std::string_view file, std::string_view name);

  // What is shown. Each rewinds the clock, and is false only without a file.
  bool setSheet(int sheet);
  bool setScene(int scene, bool play = true) { return select(DrawingType::Scene, scene, play); }
  bool setMultiScene(int multiScene, bool play = true) { return select(DrawingType::MultiScene, multiScene, play); }
  bool setSceneWithName(std::string_view name, bool play = true);
  bool setMultiSceneWithName(std::string_view name, bool play = true);
  DrawingType getDrawingType() const { return type_; }
  int getIndex() const { return index_; }

  // Starts from time 0, unless already playing.
  void playAnimation();
  // Starts from time 0 in any case.
  void replayAnimation();
  void playLooping();
  void pauseAnimation() { playing_ = false; }
  void resumeAnimation() { playing_ = true; }
  void stopAnimation();
  bool aniIsPlaying() const { return playing_ && isScheduled(&CCVxSprite::update); }
  // Also true while the last frame is held.
  bool aniIsPaused() const { return !playing_ && isScheduled(&CCVxSprite::update); }
  virtual void update(float dt);

  // Seconds. Lengths include the repeat count. While the time is negative nothing is drawn or fired.
  float aniGetTime() const { return time_; }
  void aniSetTime(float seconds) { time_ = firedUntil_ = seconds; }
  float aniGetLength() const { return getAnimationLength(type_, index_); }
  float aniGetProgressRatio() const;
  void aniSetProgressRatio(float ratio) { aniSetTime(ratio * aniGetLength()); }
  float getAnimationLength(DrawingType type, int index) const;
  float getSceneLength(std::string_view name) const;
  float getMultiSceneLength(std::string_view name) const;

  void setRepeatCount(float count) { repeatCount_ = count; }
  // Off: the sprite is stopped, not paused, at the end of a play.
  void setHoldAtEnd(bool hold) { holdsAtEnd_ = hold; }
  void setSoundEnabled(bool enabled) { soundEnabled_ = enabled; }
  void setBlendOption(Blend blend) { effect_.blend = blend; }
  // Limits drawing and events to these tracks; -1 leaves a side open.
  void setMultiSceneDrawingTrackScope(int first, int last) { scope_ = {first, last}; }
  XTrackScope getMultiSceneDrawingTrackScope() const { return scope_; }

  // Called with the sprite when a play that does not loop ends.
  void playEndTarget(Handler<Node*> handler) { onPlayEnd_ = std::move(handler); }
  template <class T, class Method>
  void playEndTarget(T* target, Method method) {
    playEndTarget({target, method});
  }
  // Takes the sound events in place of the audio helper.
  void soundTarget(Handler<Node*, const XQUERYMSCENE_SOUND&> handler) { onSound_ = std::move(handler); }
  void scriptTarget(Handler<Node*, const XQUERYMSCENE_SCRIPT&> handler) { onScript_ = std::move(handler); }
  void drawingSceneTarget(Handler<Node*, XDRAWINGSCENEDESC&> handler) { onDrawingScene_ = std::move(handler); }
  // Spare: no screen watches single pictures.
  void drawingCellTarget(Handler<Node*, XDRAWINGCELLDESC&> handler) { onDrawingCell_ = std::move(handler); }

  // Lookups give null, -1, 0 or an empty value for what the file lacks.
  std::string getFileName() const;
  VxXSprAni* getXSprAni() const;
  bool isValidSheet(int sheet) const { return getSheet(sheet) != nullptr; }
  bool isValidScene(SpriteItem scene) const { return getScene(scene) != nullptr; }
  bool isValidMultiScene(SpriteItem multiScene) const { return getMultiScene(multiScene) != nullptr; }
  const VxSheet* getSheet(int sheet) const;
  int getSceneNo(SpriteItem scene) const;
  const XSceneData* getScene(SpriteItem scene) const;
  std::string getSceneName(int scene) const;
  int getMultiSceneNo(SpriteItem multiScene) const;
  const XMSceneData* getMultiScene(SpriteItem multiScene) const;
  std::string getMultiSceneName(int multiScene) const;
  int getLayerNo(SpriteItem scene, SpriteItem layer) const;
  const XLayerData* getLayer(SpriteItem scene, SpriteItem layer) const;
  std::string getLayerName(int scene, int layer) const;
  int getTrackNo(SpriteItem multiScene, SpriteItem track) const;
  // A change to the track shows in every sprite of the file; an override shows in this one only.
  XTrackData* getTrack(SpriteItem multiScene, SpriteItem track) const;
  std::string getTrackName(int multiScene, int track) const;
  XOverrideLayerInfo* getOverrideLayerInfo(SpriteItem scene, SpriteItem layer);
  XOverrideTrackInfo* getOverrideTrackInfo(SpriteItem multiScene, SpriteItem track);
  std::optional<XQUERYMSCENE_SCRIPT> getScriptInfo(SpriteItem multiScene, std::string_view name) const;
  Rect getScriptRect(SpriteItem multiScene, std::string_view name) const;
  float getScriptDelay(SpriteItem multiScene, std::string_view name) const;
  std::vector<std::string> getAllSoundFileList() const;

  // The same within the scene or multi-scene being shown.
  int aniGetLayerNo(SpriteItem layer) const { return getLayerNo(shownScene(), layer); }
  const XLayerData* aniGetLayer(SpriteItem layer) const { return getLayer(shownScene(), layer); }
  int aniGetTrackNo(SpriteItem track) const { return getTrackNo(shownMultiScene(), track); }
  XTrackData* aniGetTrack(SpriteItem track) const { return getTrack(shownMultiScene(), track); }
  XOverrideLayerInfo* aniGetOverrideLayerInfo(SpriteItem layer) { return getOverrideLayerInfo(shownScene(), layer); }
  XOverrideTrackInfo* aniGetOverrideTrackInfo(SpriteItem track) {
    return getOverrideTrackInfo(shownMultiScene(), track);
  }

  // Bounds are in the file's space, or with `apply` in the node's: after native scale and content offset.
  Rect aniGetBoundingRect(bool apply = true) const { return getBoundingRect(type_, index_, time_, apply); }
  Rect getBoundingRect(DrawingType type, int index, float time = 0, bool apply = true) const;
  Rect aniGetLayerBound(SpriteItem layer, int keyFrame = 0, bool apply = true) const;

  void setNativeScale(Vec2 scale) { nativeScale_ = scale; }
  // The share of the native scale under which the borders of sliced sheets keep their size. Both factors are positive.
  void setSliceStretch(Vec2 stretch) { effect_.stretch = stretch; }
  Vec2 getContentOffset() const { return contentOffset_; }
  void setContentOffset(Vec2 offset) { contentOffset_ = offset; }

  // Give the node the size of its artwork. Its position then is that of the animation's origin, or of its centre.
  void aniMakeContentToPivot() { makeContentToPivot(time_); }
  void aniMakeContentToCenter() { makeContentToCenter(time_); }
  void makeContentToPivot(float time);
  void makeContentToCenter(float time);
  void adjustContentWithBound(const Rect& bounds, Vec2 anchor);

  // Replays a track of this file on a node: its delay, repeats and key frames. Relative replays keep the node's place
  // and take the track's first scale as 1. Null for a track without a scene.
  Action* getTrackAction(const XTrackData* track, bool relative) const;

  void draw() override;

  float m_fSpeed = 1;
  bool m_bLoop = false;

 protected:
  virtual bool wouldPlaySound(const XQUERYMSCENE_SOUND&) { return true; }

 private:
  bool select(DrawingType type, int index, bool play);
  void runScheduler() { schedule(&CCVxSprite::update); }
  void stopScheduler() { unschedule(&CCVxSprite::update); }
  int shownScene() const { return type_ == DrawingType::Scene ? index_ : -1; }
  int shownMultiScene() const { return type_ == DrawingType::MultiScene ? index_ : -1; }
  bool repeats() const { return m_bLoop || repeatCount_ > 1; }
  Mat3 artworkTransform() const;
  std::optional<Rect> artworkBounds(DrawingType type, int index, float time) const;
  std::optional<Rect> resetContentOffsetAndMeasure(float time);
  unsigned eventsDueBefore() const;
  void fireEvents();
  void endPlay();

  std::shared_ptr<VxSprite> file_;
  DrawingType type_ = DrawingType::None;
  int index_ = -1;
  float time_ = 0;
  float firedUntil_ = 0;
  float repeatCount_ = 1;
  bool playing_ = false;
  bool holdsAtEnd_ = true;
  bool soundEnabled_ = true;
  Vec2 contentOffset_;
  Vec2 nativeScale_{1, 1};
  XTrackScope scope_;
  XOverrides overrides_;
  VxSheetEffect effect_;
  Handler<Node*> onPlayEnd_;
  Handler<Node*, const XQUERYMSCENE_SOUND&> onSound_;
  Handler<Node*, const XQUERYMSCENE_SCRIPT&> onScript_;
  Handler<Node*, XDRAWINGSCENEDESC&> onDrawingScene_;
  Handler<Node*, XDRAWINGCELLDESC&> onDrawingCell_;
};

}  // namespace quenza
