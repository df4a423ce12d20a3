// Makes the bytes of a zip archive.
#pragma once

#include <map>
#include <string>

namespace quenza {

// Entries are stored uncompressed, so that a test can find and damage their bytes.
std::string zipArchive(const std::map<std::string, std::string>& entries);

}  // namespace quenza
