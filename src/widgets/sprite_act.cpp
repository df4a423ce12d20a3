/*
 * Chooses which file a sprite is read from and handles the end of its animation. A preloaded file
 * comes first, then the map's variant, then the common file. At the end of the animation the
 * sprite either counts it or, if volatile, gives its place to a waiting successor and leaves its
 * parent.
 */
#include "widgets/sprite_act.h"

#include "base/files.h"
#include "base/format.h"
#include "engine/actions.h"
#include "state/global.h"
#include "widgets/pre_load_manager.h"

namespace quenza {
namespace {

constexpr int kLastMapWithOwnFiles = 100;

}  // namespace

// An owner that sets another target must call OnAniEnd() itself if it still wants the count or the
// removal.
CCVxSpriteACT::CCVxSpriteACT() {
  playEndTarget([this] { OnAniEnd(); });
}

CCVxSpriteACT* CCVxSpriteACT::spriteSceneWithFile(std::string_view file, SpriteItem scene) {
  return createWith<CCVxSpriteACT>(
      [&](auto* sprite) { return sprite->initSceneWithFile(fileHolding(file, scene), scene); });
}

CCVxSpriteACT* CCVxSpriteACT::spriteMultiSceneWithFile(std::string_view file, SpriteItem multiScene) {
  return createWith<CCVxSpriteACT>(
      [&](auto* sprite) { return sprite->initMultiSceneWithFile(fileHolding(file, multiScene), multiScene); });
}

std::string CCVxSpriteACT::fileHolding(std::string_view file, SpriteItem item) {
  std::string variant = GetFileNameByPreLoad(file);
  const auto& name = item.name();
  // An item without a name cannot be looked up, so the variant is taken as it is.
  if (!name || fileHasMultiScene(variant, *name) || fileHasScene(variant, *name)) return variant;
  return VxFileUtils::FindFileBySearchPath(file);
}

std::string CCVxSpriteACT::GetFileNameByPreLoad(std::string_view file) {
  std::string preloaded;
  if (!cPreLoadManager::sharedClass()->GetPreLoad(file, &preloaded)) return GetFileNameByMap(file);
  return preloaded.empty() ? std::string(file) : preloaded;
}

std::string CCVxSpriteACT::GetFileNameByMap(std::string_view file) {
  const int map = cGlobal::sharedClass()->getRoomInfo()->mapKind;
  if (map >= 0 && map <= kLastMapWithOwnFiles) {
    // From the name as given, so that a patched common file does not hide a map's file among the resources.
    const std::string_view name = VxFileUtils::ExtractFileName(file);
    const std::string variant = formatText("%sm%d/%s", file.substr(0, file.size() - name.size()), map, name);
    if (VxFileUtils::IsFileExist(variant)) return VxFileUtils::FindFileBySearchPath(variant);
  }
  return VxFileUtils::FindFileBySearchPath(file);
}

bool CCVxSpriteACT::hasMarker(std::string_view name) const {
  // The type is tested first because getIndex() is used here as the number of a multi-scene.
  return getDrawingType() == DrawingType::MultiScene && getScriptInfo(getIndex(), name);
}

Action* CCVxSpriteACT::setAction(Action* action) {
  // The flag is not cleared here. Before a further action call initAct(), or getActionEnd() still
  // holds from the last one.
  return runAction(act::sequence(action, act::call(this, &CCVxSpriteACT::OnActionEnd)));
}

Action* CCVxSpriteACT::setAction(const std::vector<Action*>& actions) { return setAction(act::sequence(actions)); }

void CCVxSpriteACT::addNextSpr(CCVxSpriteACT* next, Handler<CCVxSpriteACT*> onTakeOver) {
  if (!next) return;
  next_ = next;
  // Noted before the stop and put back in handOver(), so the successor loops as its maker set it.
  nextLoops_ = next->m_bLoop;
  onTakeOver_ = std::move(onTakeOver);
  next->setIsVisible(false);
  next->stopAnimation();
  addChild(next);
}

void CCVxSpriteACT::OnAniEnd() {
  if (!getVolatilize()) {
    ++endCount_;
    return;
  }
  // Must come before the removal, since handOver() reads the parent, z-order and tag that the
  // successor inherits.
  if (next_ && getParent()) handOver();
  removeFromParent();
}

void CCVxSpriteACT::handOver() {
  const RefPtr<CCVxSpriteACT> next = std::exchange(next_, nullptr);
  getParent()->addChild(next, getZOrder(), getTag());
  next->setIsVisible(true);
  next->m_bLoop = nextLoops_;
  next->playAnimation();
  onTakeOver_(next);
}

void CCVxSpriteACT::update(float dt) {
  CCVxSprite::update(dt);
  if (m_bLoop) OnAniEnd();
}

}  // namespace quenza
