// Keeps large sprite files loaded under their names, so that a later screen does not have to wait for them.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "base/shared.h"
#include "ui/sprite.h"

namespace quenza {

struct _PRELOADDATA {
  std::string file;
  RefPtr<CCVxSprite> sprite;
};

class cPreLoadManager : public Shared<cPreLoadManager> {
 public:
  // Loads the present map's variant of the file, in place of another map's.
  void AddPreLoad(std::string_view name);
  void RemovePreLoad(std::string_view name);

  // Null, and an empty `file`, for a name that is not loaded.
  CCVxSprite* GetPreLoad(std::string_view name, std::string* file = nullptr) const;
  const _PRELOADDATA* GetPreLoadData(std::string_view name) const;

 private:
  std::map<std::string, _PRELOADDATA, std::less<>> loaded_;
};

}  // namespace quenza
