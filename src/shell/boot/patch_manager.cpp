#include "shell/boot/patch_manager.h"

#include <algorithm>
#include <cstdio>

#include "base/files.h"
#include "base/http.h"
#include "base/log.h"
#include "shell/boot/patch_archive.h"

namespace quenza {
namespace {

constexpr uint64_t kMaxArchiveBytes = uint64_t{1} << 30;

// Archives can carry scripts and have no signature, so they may come in the clear only from a CDN that does too.
std::optional<std::string> archiveAddress(const CPatchInfo& source, const std::string& archive) {
  const std::string address = source.baseAddress() + archive;
  const bool cdnIsClear = source.address().starts_with("http://");
  if (address.starts_with("http://")) return cdnIsClear ? std::optional(address) : std::nullopt;
  if (address.starts_with("https://")) return address;
  return (cdnIsClear ? "http://" : "https://") + address;
}

}  // namespace

PatchManager::~PatchManager() {
  cancelled_ = true;
  worker_.join();
}

void PatchManager::AddPatch(std::string address, std::string folder) {
  sources_.emplace_back(std::move(address), std::move(folder));
}

void PatchManager::GetPatchInfo() {
  state_ = PatchState::ReadingLists;
  worker_.CreateThread([this] { state_ = readLists(); });
}

void PatchManager::PatchIt() {
  worker_.CreateThread([this] { state_ = installAll(); });
}

const CPatchInfo* PatchManager::GetPatchInfo(std::string_view address) const {
  const auto found = std::ranges::find(sources_, address, &CPatchInfo::address);
  return found == sources_.end() ? nullptr : &*found;
}

float PatchManager::progress() const {
  const uint64_t expected = expected_;
  return expected == 0 ? 0 : std::min(1.0f, static_cast<float>(received_) / static_cast<float>(expected));
}

void PatchManager::setProgress(uint64_t done, uint64_t total) {
  received_ = done;
  expected_ = total;
}

PatchState PatchManager::readLists() {
  int entries = 0;
  for (CPatchInfo& source : sources_) {
    if (!source.HttpLoadPatchFileInfo([this] { return cancelled_.load(); })) return PatchState::Failed;
    entries += static_cast<int>(source.entries().size());
  }
  entryCount_ = entries;
  return entries > 0 ? PatchState::PatchesOffered : PatchState::UpToDate;
}

PatchState PatchManager::installAll() {
  for (const CPatchInfo& source : sources_) {
    bool complete = true;
    for (const CPatchInfo::Entry& entry : source.entries()) {
      for (const std::string& archive : entry.archives) {
        const Outcome outcome = install(source, archive);
        if (outcome == Outcome::NotReceived) return PatchState::Failed;
        complete = complete && outcome == Outcome::Installed;
      }
      // What lacks something is offered again at the next start, with all that builds on it.
      if (complete && !source.SetVersion(entry.version)) return PatchState::Failed;
    }
  }
  return entryCount_ > 0 ? PatchState::Patched : PatchState::UpToDate;
}

PatchManager::Outcome PatchManager::install(const CPatchInfo& source, const std::string& archive) {
  const auto address = archiveAddress(source, archive);
  const std::string path = source.folder() + archive;
  if (!address || !isConfinedPath(archive)) {
    logWarning("The patch \"{}\" is refused", archive);
    return Outcome::Unusable;
  }

  const auto onProgress = std::bind_front(&PatchManager::setProgress, this);
  setProgress(0, 0);
  state_ = PatchState::Downloading;
  MkPath(path);
  // Any other file may be whole, and an older version.
  if (!isArchive(path)) std::remove(path.c_str());
  const HttpResponse response = httpDownload({.url = *address,
                                              .maxBytes = kMaxArchiveBytes,
                                              .onProgress = onProgress,
                                              .isCancelled = [this] { return cancelled_.load(); }},
                                             path);
  if (!response.ok()) {
    logWarning("Cannot download {}: {}", *address, response.failure);
    return Outcome::NotReceived;
  }

  ++filesDone_;
  state_ = PatchState::Unpacking;
  if (!isArchive(path)) return Outcome::Installed;
  const bool unpacked = ExtractFile(path, source.folder(), onProgress);
  // A bad archive goes too, or the next start would resume it.
  std::remove(path.c_str());
  return unpacked ? Outcome::Installed : Outcome::Unusable;
}

}  // namespace quenza
