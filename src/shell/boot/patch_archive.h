// Unpacking of patch archives, and the folder routines around it.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace quenza {

inline constexpr uint64_t kMaxUnpackedBytes = uint64_t{1} << 30;

// Whether the file begins as a zip archive does, whole or not.
bool isArchive(const std::string& path);

// Unpacks a zip archive into the folder, which ends with a slash. Nothing is written when it lists a file outside the
// folder, or more than kMaxUnpackedBytes. Each file is written beside its target, and they take their places only once
// all are whole, so that damage, a full disk or the end of the process leaves no cut file in use. `onProgress` gets
// entries done and their total.
bool ExtractFile(const std::string& archive, const std::string& folder,
                 const std::function<void(uint64_t done, uint64_t total)>& onProgress = {});

// Makes the folders that lead to a file.
bool MkPath(const std::string& file);
bool IsDirectory(const std::string& path);
// Empties a folder without following links. False when it is none.
bool Remove_all_by_path(const std::string& folder);

}  // namespace quenza
