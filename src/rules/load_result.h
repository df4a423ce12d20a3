// What loading a set of rule tables reports, and where the tables are looked for.
#pragma once

#include <string>
#include <string_view>

namespace quenza {

inline constexpr std::string_view kDataDirectory = "Data/";

// True on success; otherwise it names the first table that failed.
struct [[nodiscard]] LoadResult {
  std::string failedPath;

  explicit operator bool() const { return failedPath.empty(); }
};

}  // namespace quenza
