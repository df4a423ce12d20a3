// Collects the log's lines for as long as it lives.
#pragma once

#include <string>
#include <vector>

#include "base/log.h"

namespace quenza {

class LogCapture {
 public:
  LogCapture() : previous_(setLogSink([this](LogLevel, std::string_view line) { lines.emplace_back(line); })) {}
  LogCapture(const LogCapture&) = delete;
  ~LogCapture() { setLogSink(previous_); }

  std::vector<std::string> lines;

 private:
  LogSink previous_;
};

}  // namespace quenza
