// File access by the game's relative names ("spr/CI.vxspr"). A name is looked for in the download folder, where
// patches land, then in added search paths, then in the resources, without regard to case. Safe from any thread.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace quenza {

class VxFileUtils {
 public:
  // Folders are kept with a trailing slash. The resources default to assets/ beside the program.
  static void SetResourcePath(std::string_view folder);
  static std::string GetResourcePath();
  static void SetWritablePath(std::string_view folder);
  static std::string GetWritablePath();
  // The folder whose files take precedence over the resources.
  static void SetDownloadedCachePath(std::string_view folder);
  static void AddSearchPath(std::string_view folder);

  // Forgets where names were found; call it after files were added or removed.
  static void ClearSearchPath();
  // Goes up whenever a name may have come to mean another file, so that caches know to let go.
  static int searchGeneration();

  // The full path of the file, or the name unchanged when there is none.
  static std::string FindFileBySearchPath(std::string_view name);
  // The same for a neighbour of a file that was found: a patch may have brought either without the other.
  static std::string findBeside(const std::string& foundFile, const std::string& name);
  static bool IsFileExist(std::string_view name);
  static std::optional<std::string> GetFileData(std::string_view name);
  static std::string_view ExtractFileName(std::string_view path);
};

// The folder of the running program, with a trailing slash.
std::string programFolder();

// Replaces the file in one step, readable by its owner only, making its folder if need be.
bool writeFileAtomically(const std::string& path, std::string_view bytes);

// True when the path, joined to a folder, names something inside that folder.
bool isConfinedPath(std::string_view relativePath);

}  // namespace quenza
