// CCVxSprite: finding the scenes, layers, tracks and scripts of its file.
#include "render/vx_sprite.h"
#include "ui/sprite.h"
#include "ui/sprite_time.h"

namespace quenza {
namespace {

// Lets the name getters pass on a failed lookup: a null record gives an empty name.
template <class Record>
std::string nameOf(const Record* record) {
  return record ? record->name : std::string();
}

template <class Record>
int checkedIndex(int index, const std::vector<Record>& records) {
  // With three records, 0 to 2 pass and 3 or -5 become -1. The signed size keeps a negative index
  // from being compared as a huge unsigned one.
  return index >= 0 && index < std::ssize(records) ? index : -1;
}

}  // namespace

bool CCVxSprite::fileHasScene(std::string_view file, std::string_view name) {
  const auto loaded = VxSprite::Sprite(file);
  // Index 0 is a valid find, hence the comparison with 0. A file that does not load counts as not
  // having the scene.
  return loaded && loaded->GetXSprAni().GetScene(name) >= 0;
}

bool CCVxSprite::fileHasMultiScene(std::string_view file, std::string_view name) {
  const auto loaded = VxSprite::Sprite(file);
  return loaded && loaded->GetXSprAni().GetMScene(name) >= 0;
}

std::string CCVxSprite::getFileName() const { return file_ ? file_->GetFileName() : std::string(); }

VxXSprAni* CCVxSprite::getXSprAni() const { return file_ ? &file_->GetXSprAni() : nullptr; }

const VxSheet* CCVxSprite::getSheet(int sheet) const { return file_ ? file_->GetSheetBySprNo(sheet) : nullptr; }

int CCVxSprite::getSceneNo(SpriteItem scene) const {
  if (!file_) return -1;
  // Only a name is searched for. A number comes back unchecked, so a result of 0 or more does not
  // prove that the scene exists; getScene or isValidScene answers that.
  return scene.name() ? getXSprAni()->GetScene(*scene.name()) : scene.number();
}

const XSceneData* CCVxSprite::getScene(SpriteItem scene) const {
  return file_ ? getXSprAni()->GetScenePt(getSceneNo(scene)) : nullptr;
}

std::string CCVxSprite::getSceneName(int scene) const { return nameOf(getScene(scene)); }

int CCVxSprite::getMultiSceneNo(SpriteItem multiScene) const {
  if (!file_) return -1;
  // As with scenes, a number is passed through without a range check.
  return multiScene.name() ? getXSprAni()->GetMScene(*multiScene.name()) : multiScene.number();
}

const XMSceneData* CCVxSprite::getMultiScene(SpriteItem multiScene) const {
  return file_ ? getXSprAni()->GetMScenePt(getMultiSceneNo(multiScene)) : nullptr;
}

std::string CCVxSprite::getMultiSceneName(int multiScene) const { return nameOf(getMultiScene(multiScene)); }

int CCVxSprite::getLayerNo(SpriteItem scene, SpriteItem layer) const {
  const XSceneData* data = getScene(scene);
  if (!data) return -1;
  // Unlike scene numbers, layer numbers are checked against the scene, so a result other than -1
  // given for a number is an existing layer.
  return layer.name() ? data->FindLayerIndexByName(*layer.name()) : checkedIndex(layer.number(), data->layers);
}

const XLayerData* CCVxSprite::getLayer(SpriteItem scene, SpriteItem layer) const {
  // Both items are resolved to numbers first, so names and numbers can be mixed freely. A layer
  // that was not found goes on as -1.
  return file_ ? getXSprAni()->GetLayerPt(getSceneNo(scene), getLayerNo(scene, layer)) : nullptr;
}

std::string CCVxSprite::getLayerName(int scene, int layer) const { return nameOf(getLayer(scene, layer)); }

int CCVxSprite::getTrackNo(SpriteItem multiScene, SpriteItem track) const {
  const XMSceneData* data = getMultiScene(multiScene);
  if (!data) return -1;
  // The same check as for layers: a number outside the track list gives -1, as does a missing
  // multi-scene.
  return track.name() ? data->FindTrackIndexByName(*track.name()) : checkedIndex(track.number(), data->tracks);
}

XTrackData* CCVxSprite::getTrack(SpriteItem multiScene, SpriteItem track) const {
  return file_ ? getXSprAni()->GetTrackPt(getMultiSceneNo(multiScene), getTrackNo(multiScene, track)) : nullptr;
}

std::string CCVxSprite::getTrackName(int multiScene, int track) const { return nameOf(getTrack(multiScene, track)); }

XOverrideLayerInfo* CCVxSprite::getOverrideLayerInfo(SpriteItem scene, SpriteItem layer) {
  const int number = getLayerNo(scene, layer);
  // Overrides are filed under the resolved numbers, so a layer reached by name and by number
  // shares one entry. The entry belongs to this sprite, and a missing layer returns before one is
  // asked for.
  return number < 0 ? nullptr : &overrides_.layer(getSceneNo(scene), number);
}

XOverrideTrackInfo* CCVxSprite::getOverrideTrackInfo(SpriteItem multiScene, SpriteItem track) {
  const int number = getTrackNo(multiScene, track);
  return number < 0 ? nullptr : &overrides_.track(getMultiSceneNo(multiScene), number);
}

std::optional<XQUERYMSCENE_SCRIPT> CCVxSprite::getScriptInfo(SpriteItem multiScene, std::string_view name) const {
  return file_ ? getXSprAni()->GetScriptInfo(getMultiSceneNo(multiScene), name) : std::nullopt;
}

Rect CCVxSprite::getScriptRect(SpriteItem multiScene, std::string_view name) const {
  const auto script = getScriptInfo(multiScene, name);
  // An empty rectangle can mean a missing script; getScriptInfo tells the two cases apart.
  return script ? script->rect.toRect() : Rect();
}

float CCVxSprite::getScriptDelay(SpriteItem multiScene, std::string_view name) const {
  const auto script = getScriptInfo(multiScene, name);
  // A delay of 1500 in the file becomes 1.5 seconds. A missing script gives 0, the same as one
  // without delay.
  return script ? secondsOfFileTime(script->delay) : 0;
}

std::vector<std::string> CCVxSprite::getAllSoundFileList() const {
  if (!file_) return {};
  std::vector<std::string> files = getXSprAni()->QueryAllSound();
  // Drops entries without a file name. Repeated names are not filtered here.
  std::erase(files, std::string());
  return files;
}

}  // namespace quenza
