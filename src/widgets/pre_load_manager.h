// Keeps large sprite files loaded under their names, so that a later screen does not have to wait for them. Once the
// instance exists any thread may use it; that is why it holds the parsed files and not nodes.
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <thread>

#include "base/shared.h"
#include "base/thread.h"

namespace quenza {

class VxSprite;

struct _PRELOADDATA {
  std::string file;
  std::shared_ptr<VxSprite> sprite;
};

class cPreLoadManager : public Shared<cPreLoadManager> {
 public:
  // Loads the present map's variant of the file, in place of another map's.
  void AddPreLoad(std::string_view name);
  // The same, but on a worker thread. A screen that needs a file before it is in reads it for itself, and reports one
  // that is lacking.
  void AddPreLoads(std::span<const std::string> names);
  void RemovePreLoad(std::string_view name);

  // Null, and an empty `file`, for a name that is not loaded.
  std::shared_ptr<VxSprite> GetPreLoad(std::string_view name, std::string* file = nullptr) const;
  std::optional<_PRELOADDATA> GetPreLoadData(std::string_view name) const;

 private:
  struct Wish {
    std::string name;
    std::string file;
  };

  bool holds(std::string_view name, std::string_view file) const;
  std::optional<Wish> takeWish();
  void loadWishes(const std::stop_token& stop);

  mutable VxCriticalSection lock_;
  std::map<std::string, _PRELOADDATA, std::less<>> loaded_;
  std::deque<Wish> wishes_;
  bool working_ = false;
  std::jthread worker_;  // last, so that it ends first
};

}  // namespace quenza
