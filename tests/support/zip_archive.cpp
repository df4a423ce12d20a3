/*
 * Lets minizip write an archive into a temporary folder and returns the file's bytes.
 */
#include "tests/support/zip_archive.h"

#include <zip.h>

#include "base/files.h"
#include "tests/support/temp_folder.h"

namespace quenza {

std::string zipArchive(const std::map<std::string, std::string>& entries) {
  const TempFolder folder;
  const std::string path = folder.path() + "archive.zip";
  zipFile zip = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
  for (const auto& [name, bytes] : entries) {
    // The last two zeros are the method, stored, and the level.
    zipOpenNewFileInZip(zip, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, 0, 0);
    zipWriteInFileInZip(zip, bytes.data(), bytes.size());
    zipCloseFileInZip(zip);
  }
  // Writes the central directory, so it must come before the file is read.
  zipClose(zip, nullptr);
  return VxFileUtils::GetFileData(path).value();
}

}  // namespace quenza
