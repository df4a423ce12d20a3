// Keeps what was parsed from files, by resolved path, until the search paths change.
// Failures are kept too, so that each is logged once.
#pragma once

#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <utility>

#include "base/files.h"

namespace quenza {

template <class Parsed>
class FileCache {
 public:
  // Parses outside the lock: a loader thread must not hold up the frame's lookups.
  template <class Parse>
  std::shared_ptr<Parsed> get(std::string_view file, Parse parse) {
    const std::string path = VxFileUtils::FindFileBySearchPath(file);
    std::unique_lock lock(mutex_);
    const int generation = VxFileUtils::searchGeneration();
    if (std::exchange(generation_, generation) != generation) files_.clear();
    if (const auto found = files_.find(path); found != files_.end()) return found->second;
    lock.unlock();
    std::shared_ptr<Parsed> parsed = parse(path);
    lock.lock();
    if (generation != generation_) return parsed;
    return files_.try_emplace(path, std::move(parsed)).first->second;
  }

  void clear() {
    const std::lock_guard lock(mutex_);
    files_.clear();
  }

 private:
  std::mutex mutex_;
  int generation_ = 0;
  std::map<std::string, std::shared_ptr<Parsed>> files_;
};

}  // namespace quenza
