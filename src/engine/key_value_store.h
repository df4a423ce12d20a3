// Small settings that outlive the process, kept as JSON in the writable path.
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace quenza {

class KeyValueStore {
 public:
  // The store of the present writable path.
  static KeyValueStore& shared();

  // A missing or damaged file gives an empty store.
  explicit KeyValueStore(std::string path);

  bool getBool(std::string_view key, bool fallback = false) const;
  int getInt(std::string_view key, int fallback = 0) const;
  float getFloat(std::string_view key, float fallback = 0) const;
  std::string getString(std::string_view key, std::string_view fallback = {}) const;

  void setBool(std::string_view key, bool value);
  void setInt(std::string_view key, int value);
  void setFloat(std::string_view key, float value);
  void setString(std::string_view key, std::string_view value);

  // Writes the file, if anything changed. Going to the background and shutting down do so too.
  bool flush();

 private:
  template <class Number>
  Number getNumber(std::string_view key, Number fallback) const;

  std::string path_;
  std::map<std::string, std::string, std::less<>> values_;
  bool changed_ = false;
};

}  // namespace quenza
