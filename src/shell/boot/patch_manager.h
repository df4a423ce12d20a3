// Fetches the CDN's JSON files, and downloads and unpacks the patches that they list, on a worker thread. The patch
// scene polls its state and progress.
#pragma once

#include <atomic>
#include <string>
#include <vector>

#include "base/thread.h"
#include "shell/boot/patch_info.h"

namespace quenza {

enum class PatchState {
  Created = 0,
  ReadingLists = 1,
  PatchesOffered = 2,
  Downloading = 4,
  Unpacking = 8,
  // The last three are final.
  Patched = 16,
  UpToDate = 32,
  Failed = 64,
};

class PatchManager {
 public:
  // Cancels a transfer and waits for the worker.
  ~PatchManager();

  void AddPatch(std::string address, std::string folder);
  // Starts reading the sources.
  void GetPatchInfo();
  // Starts downloading what they offer.
  void PatchIt();

  // Null for an unknown address. Not to be read while the lists are being read.
  const CPatchInfo* GetPatchInfo(std::string_view address) const;

  PatchState state() const { return state_; }
  int entryCount() const { return entryCount_; }
  int filesDone() const { return filesDone_; }
  // Of the archive in hand, 0 to 1.
  float progress() const;

 private:
  enum class Outcome { Installed, Unusable, NotReceived };

  PatchState readLists();
  PatchState installAll();
  Outcome install(const CPatchInfo& source, const std::string& archive);
  void setProgress(uint64_t done, uint64_t total);

  std::vector<CPatchInfo> sources_;
  std::atomic<PatchState> state_ = PatchState::Created;
  std::atomic<uint64_t> received_ = 0;
  std::atomic<uint64_t> expected_ = 0;
  std::atomic<int> entryCount_ = 0;
  std::atomic<int> filesDone_ = 0;
  std::atomic<bool> cancelled_ = false;
  VxThread worker_;
};

}  // namespace quenza
