// Clocks, statistics and the printed rows of the performance table.
#pragma once

#include <string_view>
#include <vector>

namespace quenza::bench {

double wallMs();
double threadCpuMs();
// The most that the process has held in memory so far, with its libraries and the Java VM.
double peakMegabytes();
double percentile(std::vector<double> values, int percent);

struct Target {
  enum class Side { AtMost, AtLeast };

  double limit;
  std::string_view unit;
  Side side = Side::AtMost;
};

void printHeading();
void printFigure(std::string_view name, double value, const Target& target);
// A row without a target, which explains the figure above or below it.
void printDetail(std::string_view name, double value, std::string_view unit);

}  // namespace quenza::bench
