// The job of preloading a board's sprite files. A worker reads and parses them; the frame thread, which alone may
// ask the global state for the board, then hands each to the preload cache.
#pragma once

#include <atomic>
#include <string>
#include <vector>

#include "base/thread.h"

namespace quenza {

class cInGameLoadData {
 public:
  ~cInGameLoadData() { EndLoad(); }

  void StartLoad();
  // Takes in what the worker has read since the last call.
  void Process();
  // Gives up on the rest.
  void EndLoad();
  bool CheckEnd() const { return stopped_ || GetCurCount() == 0; }

  int getMaxCount() const { return static_cast<int>(paths_.size()); }
  // The files that are still to come.
  int GetCurCount() const { return getMaxCount() - done_; }

 private:
  void PreLoadFileAllPush();
  void readFiles();

  std::vector<std::string> paths_;
  std::atomic<int> read_ = 0;
  std::atomic<bool> stopped_ = false;
  int done_ = 0;
  VxThread worker_;
};

}  // namespace quenza
