// Keeps large sprite files loaded under their names, so that a later screen does not have to wait for them. Once the
// instance exists any thread may use it; that is why it holds the parsed files and not nodes.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>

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
  // Reads the files side by side, and returns when all are in.
  void AddPreLoads(std::span<const std::string> names);
  void RemovePreLoad(std::string_view name);

  // Null, and an empty `file`, for a name that is not loaded.
  std::shared_ptr<VxSprite> GetPreLoad(std::string_view name, std::string* file = nullptr) const;
  std::optional<_PRELOADDATA> GetPreLoadData(std::string_view name) const;

 private:
  mutable VxCriticalSection lock_;
  std::map<std::string, _PRELOADDATA, std::less<>> loaded_;
};

}  // namespace quenza
