// A stage on which the game state starts afresh with the baked rule tables and texts, and is purged afterwards.
#pragma once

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

  ~StateFixture() override {
    cSoundManager::purgeSharedClass();
    CLocalizeManager::purgeSharedClass();
    cStringTable::purgeSharedClass();
    cGlobal::purgeSharedClass();
    stateHooks() = {};
  }
};

}  // namespace quenza
