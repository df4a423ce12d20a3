/*
 * Sends each log line to the installed sink, or to stderr when none is set, one at a time under a
 * lock.
 */
#include "base/log.h"

#include <mutex>
#include <utility>

namespace quenza {
namespace {

struct Destination {
  // Recursive because the sink runs with the lock held and may itself log.
  std::recursive_mutex mutex;
  LogSink sink;
};

// Never destroyed: other statics log from their destructors.
Destination& destination() {
  static auto* instance = new Destination;
  return *instance;
}

}  // namespace

LogSink setLogSink(LogSink sink) {
  const std::scoped_lock lock(destination().mutex);
  // Returns the previous sink, so a caller can put it back later.
  return std::exchange(destination().sink, std::move(sink));
}

void printLogLine(LogLevel level, std::string_view line) {
  // Indexed by the level's number, so the names must keep the order of LogLevel.
  constexpr const char* kNames[] = {"info", "warning", "error", "missing"};
  fmt::print(stderr, "{}: {}\n", kNames[static_cast<int>(level)], line);
}

void writeLog(LogLevel level, fmt::string_view format, fmt::format_args args) {
  const std::string line = fmt::vformat(format, args);
  const std::scoped_lock lock(destination().mutex);
  if (destination().sink) return destination().sink(level, line);
  printLogLine(level, line);
}

}  // namespace quenza
