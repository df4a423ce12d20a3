// The data that patches can replace: loading it, and dropping downloads that the app has overtaken.
#pragma once

namespace quenza {

// After this every file is looked for anew, and sprite files are read again.
void forgetFoundFiles();

// Reads the string table and the item tables anew. False when an item or board table is damaged.
bool loadGameData();

// Tells the player so, and leads back to the intro, where a patch may mend them.
void reportDamagedData();

// Empties the downloaded data folders unless they hold a version newer than the app's own.
void VersionCheckData();

}  // namespace quenza
