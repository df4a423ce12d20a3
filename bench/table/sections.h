// The parts of the performance table. Each starts the game, so each needs a process of its own, and prints its rows.
#pragma once

#include "bench/table/figures.h"

namespace quenza::bench {

struct TableOptions {
  int games = 4;
  int mapKind = 0;
  bool verbose = false;
  bool cpuClock = false;
  double startedMs = wallMs();  // when this process was asked for
};

void measureBoard(const TableOptions& options);
void measureStart(const TableOptions& options);
void measureScreens(const TableOptions& options);
void measureSpeed(const TableOptions& options);
void measureMemory(const TableOptions& options);

}  // namespace quenza::bench
