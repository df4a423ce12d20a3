// A private copy of the baked tables, in which a test replaces, cuts or removes some before loading them.
#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include "base/files.h"
#include "rules/rule_book.h"
#include "rules/table_file.h"
#include "tests/support/temp_folder.h"

namespace quenza {

class PatchedTables : public testing::Test {
 protected:
  PatchedTables() { std::filesystem::copy(VxFileUtils::GetResourcePath() + "Data", folder_.path()); }

  std::string path(const std::string& name) const { return folder_.path() + name; }
  std::string bytes(const std::string& name) const { return readTableFile(path(name)).value(); }
  void writeBytes(const std::string& name, const std::string& data) { std::ofstream(path(name)) << data; }
  void resize(const std::string& name, size_t size) { std::filesystem::resize_file(path(name), size); }
  void remove(const std::string& name) { std::filesystem::remove(path(name)); }

  template <class Record>
  void write(const std::string& name, const std::vector<Record>& rows) {
    writeBytes(name, {reinterpret_cast<const char*>(rows.data()), rows.size() * sizeof(Record)});
  }

  template <class Record, class Change>
  void edit(const std::string& name, Change change) {
    auto rows = toRecords<Record>(bytes(name));
    change(rows);
    write(name, rows);
  }

  // The name of the table that fails; empty when all load.
  std::string load() {
    rules = std::make_unique<RuleBook>();
    return std::string(VxFileUtils::ExtractFileName(rules->load(folder_.path()).failedPath));
  }

  std::unique_ptr<RuleBook> rules;

 private:
  TempFolder folder_;
};

}  // namespace quenza
