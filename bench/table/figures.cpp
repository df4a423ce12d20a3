/*
 * Reads the clocks and the peak memory, picks percentiles and prints the rows of the table.
 * Figures and details share one row format, so their columns line up under the heading. A figure
 * is also judged against its target, while a detail leaves that column empty.
 */
#include "bench/table/figures.h"

#include <fmt/format.h>

#include <algorithm>
#include <ctime>
#include <fstream>
#include <stdexcept>
#include <string>

namespace quenza::bench {
namespace {

double readMs(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

void printRow(std::string_view name, double value, std::string_view unit, std::string_view verdict) {
  // Fewer decimals for larger values: 3.14159 prints as 3.14, 42.53 as 42.5 and 350.2 as 350.
  fmt::print("{:<58} {:>8.{}f} {:<5} {}\n", name, value, value < 10 ? 2 : value < 50 ? 1 : 0, unit, verdict);
  std::fflush(stdout);
}

}  // namespace

double wallMs() { return readMs(CLOCK_MONOTONIC); }

double threadCpuMs() { return readMs(CLOCK_THREAD_CPUTIME_ID); }

// Not getrusage, whose peak carries over from the parent process.
double peakMegabytes() {
  std::ifstream status("/proc/self/status");
  for (std::string word; status >> word;) {
    // The system counts in units of 1024 bytes, while the result is in millions of bytes: 350,000
    // becomes 358.4.
    if (double kilobytes = 0; word == "VmHWM:" && status >> kilobytes) return kilobytes * 1024 / 1e6;
  }
  throw std::runtime_error("cannot read the peak memory");
}

double percentile(std::vector<double> values, int percent) {
  if (values.empty()) throw std::runtime_error("nothing was measured");
  std::ranges::sort(values);
  // Rounds down to a measured value, without interpolation. Of 400 values, 50 picks index 199, 99
  // picks 395 and 100 the last, so percent must stay within 0 to 100.
  return values[(values.size() - 1) * percent / 100];
}

void printHeading() { fmt::print("\n{:<58} {:>8} {:<5} target\n{:-<100}\n", "figure", "measured", "", ""); }

void printFigure(std::string_view name, double value, const Target& target) {
  const bool atMost = target.side == Target::Side::AtMost;
  // A value exactly at the limit meets the target on either side.
  const bool met = atMost ? value <= target.limit : value >= target.limit;
  const std::string wanted = fmt::format("{:g} or {}", target.limit, atMost ? "less" : "more");
  printRow(name, value, target.unit, fmt::format("{:<14} {}", wanted, met ? "met" : "MISSED"));
}

void printDetail(std::string_view name, double value, std::string_view unit) {
  printRow(fmt::format("  {}", name), value, unit, "");
}

}  // namespace quenza::bench
