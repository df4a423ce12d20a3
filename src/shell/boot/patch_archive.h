// Unpacking of patch archives, and the folder routines around it.
#pragma once

#include <functional>
#include <string>

namespace quenza {

// Unpacks a zip archive into the folder, which ends with a slash. The whole archive is checked first: when it is
// damaged, or names a file outside the folder, nothing is written. `onProgress` gets entries done and their total.
bool ExtractFile(const std::string& archive, const std::string& folder,
                 const std::function<void(uint64_t done, uint64_t total)>& onProgress = {});

// Makes the folders that lead to a file.
bool MkPath(const std::string& file);
bool IsDirectory(const std::string& path);
// Empties a folder without following links. False when it is none.
bool Remove_all_by_path(const std::string& folder);

}  // namespace quenza
