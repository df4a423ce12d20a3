// The log: one line an event on standard error, from any thread. Formats are fmt's ("{}").
#pragma once

#include <fmt/format.h>

#include <functional>
#include <string_view>

namespace quenza {

// Missing is for an asset that the code asked for and did not get: a file, a layout, a string id, a fitting format.
enum class LogLevel { Info, Warning, Error, Missing };

using LogSink = std::function<void(LogLevel, std::string_view line)>;

// Sends lines to the sink in place of standard error (an empty sink restores that) and returns the previous one.
LogSink setLogSink(LogSink sink);
void printLogLine(LogLevel level, std::string_view line);
void writeLog(LogLevel level, fmt::string_view format, fmt::format_args args);

template <class... Args>
void logInfo(fmt::format_string<Args...> format, Args&&... args) {
  writeLog(LogLevel::Info, format, fmt::make_format_args(args...));
}

template <class... Args>
void logWarning(fmt::format_string<Args...> format, Args&&... args) {
  writeLog(LogLevel::Warning, format, fmt::make_format_args(args...));
}

template <class... Args>
void logError(fmt::format_string<Args...> format, Args&&... args) {
  writeLog(LogLevel::Error, format, fmt::make_format_args(args...));
}

template <class... Args>
void logMissing(fmt::format_string<Args...> format, Args&&... args) {
  writeLog(LogLevel::Missing, format, fmt::make_format_args(args...));
}

}  // namespace quenza
