/*
 * Downloads pictures in the background and turns their bytes into textures when asked. The first
 * request for an address creates its record, queues it and starts the worker if none is running.
 * The worker fetches one address at a time and marks its record finished, even when the result is
 * empty. One mutex guards the records, the queue and the working flag.
 */
#include "widgets/url_image_cache.h"

#include <algorithm>
#include <array>

#include "base/http.h"
#include "render/texture.h"

namespace quenza {
namespace {

using namespace std::chrono_literals;

// An address gets one try, and every other picture waits meanwhile.
constexpr auto kStallTimeout = 20s;
constexpr auto kTotalTimeout = 40s;
constexpr std::uint64_t kMaxPictureBytes = 4 << 20;
constexpr int kMaxPictureSide = 1024;  // a small file can hold a huge picture

// A prefix is enough, so a type with parameters, such as "image/png; charset=binary", passes too.
bool isPictureType(std::string_view contentType) {
  constexpr std::array kTypes{"image/png", "image/gif", "image/jpeg"};
  return std::ranges::any_of(kTypes, [&](const char* type) { return contentType.starts_with(type); });
}

// A query may hold an access token.
std::string_view loggableName(std::string_view url) { return url.substr(0, url.find('?')); }

}  // namespace

CUrlImageCache* CUrlImageCache::sharedManager() {
  static CUrlImageCache cache;
  return &cache;
}

CUrlImageCache::~CUrlImageCache() { closing_ = true; }

UrlImageState CUrlImageCache::GetUrlImageInfo(const std::string& url) {
  const std::lock_guard lock(mutex_);
  const auto [record, added] = records_.try_emplace(url);
  if (!added) return record->second.finished ? UrlImageState::Finished : UrlImageState::Waiting;

  queue_.push_back(url);
  if (!std::exchange(working_, true)) worker_.CreateThread([this] { url_image_info_callback(); });
  return UrlImageState::Unknown;
}

std::shared_ptr<Texture> CUrlImageCache::textureOf(const std::string& url) {
  const std::lock_guard lock(mutex_);
  const auto found = records_.find(url);
  if (found == records_.end() || found->second.data.empty()) return nullptr;
  UrlImageInfo& record = found->second;
  if (auto shown = record.texture.lock()) return shown;

  auto image = Image::decode(record.data, loggableName(url), kMaxPictureSide);
  if (!image) {
    // Dropping bytes that do not decode makes later calls return null at once instead of decoding
    // them again.
    record.data = {};
    return nullptr;
  }
  auto texture = std::make_shared<Texture>(std::move(*image));
  record.texture = texture;
  return texture;
}

void CUrlImageCache::clear() {
  const std::lock_guard lock(mutex_);
  // An address still waiting keeps finished at false, so the worker can fill it in later.
  for (auto& [url, record] : records_) record = {record.finished};
}

void CUrlImageCache::url_image_info_callback() {
  std::unique_lock lock(mutex_);
  while (!queue_.empty() && !closing_) {
    const std::string url = std::move(queue_.front());
    queue_.pop_front();
    // Callers can go on asking for states and textures while the transfer runs.
    lock.unlock();
    std::string data = fetch(url);
    lock.lock();
    records_[url] = {true, std::move(data)};
  }
  // Still under the lock that saw the loop end, so a request made from now on starts a new worker.
  working_ = false;
}

std::string CUrlImageCache::fetch(const std::string& url) const {
  HttpResponse response = httpFetch({.url = url,
                                     .stallTimeout = kStallTimeout,
                                     .totalTimeout = kTotalTimeout,
                                     .maxBytes = kMaxPictureBytes,
                                     .isCancelled = [this] { return closing_.load(); }});
  if (!response.ok() || !response.contentLength || !isPictureType(response.contentType)) return {};
  return std::move(response.body);
}

}  // namespace quenza
