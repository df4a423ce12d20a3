#include "shell/boot/game_data.h"

#include "base/files.h"
#include "base/log.h"
#include "render/vx_sprite.h"
#include "rules/rgn_info.h"
#include "shell/boot/patch_archive.h"
#include "shell/boot/patch_info.h"
#include "shell/dialogs/message_box.h"
#include "state/global.h"
#include "state/inventory.h"
#include "state/string_table.h"

namespace quenza {
namespace {

// The boards are loaded for use at each login and change of channel, where it is too late to stop.
LoadResult tryBoardTables() {
  CRgnInfo boards;
  boards.SetGlobalDataManager(global().getInventory()->getGlobalDataManager());
  return boards.LoadRgnInfo();
}

}  // namespace

void forgetFoundFiles() {
  // Here and first, or the preloading worker could be the one to drop the old sprites, and their textures with them.
  VxSprite::PurgeCache();
  VxFileUtils::ClearSearchPath();
}

bool loadGameData() {
  cStringTable::sharedClass()->load();
  LoadResult tables = global().getInventory()->Init();
  if (tables) tables = tryBoardTables();
  if (!tables) logMissing("Cannot load the table {}", tables.failedPath);
  return static_cast<bool>(tables);
}

// No string id: the string table is among what may be damaged.
void reportDamagedData() {
  cMessageBox::ShowMessageBoxErrorDisconnect("The game's files are damaged.\nTry again later, or reinstall the game.");
}

void VersionCheckData() {
  const std::string home = VxFileUtils::GetWritablePath();
  const auto installed = readInstalledVersion(home);
  if (!installed || *installed > GetPatchVersion()) return;
  for (const char* folder : {"Data", "font", "model", "Music", "Script", "Sound", "spr"}) {
    Remove_all_by_path(home + folder);
  }
  writeInstalledVersion(home, GetPatchVersion());
  forgetFoundFiles();
}

}  // namespace quenza
