/*
 * Loads sprite files ahead of use and hands them out by name, with the path they came from.
 * AddPreLoad loads on the caller's thread, while AddPreLoads queues wishes for one worker. Both
 * compare the stored path with the present map's, so an entry from another map is replaced. lock_
 * guards the table, the queue and working_, but is not held while a sprite loads.
 */
#include "widgets/pre_load_manager.h"

#include <utility>

#include "base/log.h"
#include "render/vx_sprite.h"
#include "widgets/sprite_act.h"

namespace quenza {

void cPreLoadManager::AddPreLoad(std::string_view name) {
  const std::string file = CCVxSpriteACT::GetFileNameByMap(name);
  if (holds(name, file)) return;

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
  const std::lock_guard guard(lock_);
  // holds() and RemovePreLoad() take lock_ again, so it must stay recursive.
  for (const std::string& name : names) {
    std::string file = CCVxSpriteACT::GetFileNameByMap(name);
    if (holds(name, file)) continue;
    RemovePreLoad(name);
    wishes_.push_back({name, std::move(file)});
  }
  // Assigning worker_ joins the previous thread while lock_ is held. This cannot deadlock, because
  // working_ turns false only in that thread's last use of the lock.
  if (wishes_.empty() || std::exchange(working_, true)) return;
  worker_ = std::jthread([this](const std::stop_token& stop) { loadWishes(stop); });
}

bool cPreLoadManager::holds(std::string_view name, std::string_view file) const {
  const auto data = GetPreLoadData(name);
  return data && data->file == file;
}

std::optional<cPreLoadManager::Wish> cPreLoadManager::takeWish() {
  const std::lock_guard guard(lock_);
  // Cleared under the same lock that finds the queue empty, so a wish queued later starts a new
  // worker.
  working_ = !wishes_.empty();
  if (!working_) return std::nullopt;
  Wish wish = std::move(wishes_.front());
  wishes_.pop_front();
  return wish;
}

void cPreLoadManager::loadWishes(const std::stop_token& stop) {
  for (auto wish = takeWish(); wish && !stop.stop_requested(); wish = takeWish()) {
    std::shared_ptr<VxSprite> sprite = VxSprite::Sprite(wish->file);
    const std::lock_guard guard(lock_);
    // What was added meanwhile is newer, and may be another map's variant.
    if (sprite) loaded_.try_emplace(wish->name, _PRELOADDATA{wish->file, std::move(sprite)});
  }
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
