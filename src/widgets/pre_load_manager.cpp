#include "widgets/pre_load_manager.h"

#include <thread>

#include "base/log.h"
#include "render/vx_sprite.h"
#include "widgets/sprite_act.h"

namespace quenza {

void cPreLoadManager::AddPreLoad(std::string_view name) {
  const std::string file = CCVxSpriteACT::GetFileNameByMap(name);
  if (const auto data = GetPreLoadData(name); data && data->file == file) return;

  // Loaded outside the lock, so that a loader thread does not hold up the frame's lookups.
  std::shared_ptr<VxSprite> sprite = VxSprite::Sprite(file);
  if (!sprite) {
    logMissing("sprite file {}", file);
    return RemovePreLoad(name);
  }
  const std::lock_guard guard(lock_);
  loaded_[std::string(name)] = {file, std::move(sprite)};
}

void cPreLoadManager::AddPreLoads(std::span<const std::string> names) {
  std::map<std::string, std::jthread> readers;
  for (const std::string& name : names) {
    const std::string file = CCVxSpriteACT::GetFileNameByMap(name);
    if (!GetPreLoadData(name)) readers.try_emplace(file, [file] { VxSprite::Sprite(file); });
  }
  readers.clear();
  for (const std::string& name : names) AddPreLoad(name);
}

void cPreLoadManager::RemovePreLoad(std::string_view name) {
  const std::lock_guard guard(lock_);
  loaded_.erase(std::string(name));
}

std::shared_ptr<VxSprite> cPreLoadManager::GetPreLoad(std::string_view name, std::string* file) const {
  const _PRELOADDATA data = GetPreLoadData(name).value_or(_PRELOADDATA{});
  if (file) *file = data.file;
  return data.sprite;
}

std::optional<_PRELOADDATA> cPreLoadManager::GetPreLoadData(std::string_view name) const {
  const std::lock_guard guard(lock_);
  const auto found = loaded_.find(name);
  return found == loaded_.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace quenza
