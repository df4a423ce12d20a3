// A stage on which the game state starts afresh with the baked rule tables and texts, and is purged afterwards.
#pragma once

#include "base/files.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/localize_manager.h"
#include "state/sound_manager.h"
#include "state/state_hooks.h"
#include "state/string_table.h"
#include "tests/support/stage.h"

namespace quenza {

class StateFixture : public Stage {
 protected:
  void SetUp() override {
    ASSERT_TRUE(cStringTable::sharedClass()->load());
    ASSERT_EQ(inventory().Init().failedPath, "");
    cSoundManager::sharedClass()->Init();
  }

  // Puts a file in place of a baked one, as a patch does.
  void patchFile(const std::string& name, std::string_view bytes) {
    writeFileAtomically(home.path() + name, bytes);
    VxFileUtils::SetDownloadedCachePath(home.path());
  }

  ~StateFixture() override {
    VxFileUtils::SetDownloadedCachePath("");
    cSoundManager::purgeSharedClass();
    CLocalizeManager::purgeSharedClass();
    cStringTable::purgeSharedClass();
    cGlobal::purgeSharedClass();
    stateHooks() = {};
  }
};

}  // namespace quenza
