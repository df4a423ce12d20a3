#include "widgets/pre_load_manager.h"

#include "widgets/sprite_act.h"

namespace quenza {

void cPreLoadManager::AddPreLoad(std::string_view name) {
  const std::string file = CCVxSpriteACT::GetFileNameByMap(name);
  if (const _PRELOADDATA* data = GetPreLoadData(name); data && data->file == file) return;
  RemovePreLoad(name);
  if (CCVxSprite* sprite = CCVxSprite::spriteWithFile(file)) loaded_.emplace(name, _PRELOADDATA{file, sprite});
}

void cPreLoadManager::RemovePreLoad(std::string_view name) { loaded_.erase(std::string(name)); }

CCVxSprite* cPreLoadManager::GetPreLoad(std::string_view name, std::string* file) const {
  const _PRELOADDATA* data = GetPreLoadData(name);
  if (file) *file = data ? data->file : std::string();
  return data ? data->sprite.get() : nullptr;
}

const _PRELOADDATA* cPreLoadManager::GetPreLoadData(std::string_view name) const {
  const auto found = loaded_.find(name);
  return found == loaded_.end() ? nullptr : &found->second;
}

}  // namespace quenza
