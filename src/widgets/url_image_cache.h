// Fetches each picture address once, one after another on a worker thread, and keeps the bytes for the whole run.
#pragma once

#include <atomic>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string>

#include "base/thread.h"

namespace quenza {

class Texture;

enum class UrlImageState { Unknown, Waiting, Finished };

class CUrlImageCache {
 public:
  static CUrlImageCache* sharedManager();
  ~CUrlImageCache();

  // The state of the address before the call. One that was unknown is queued.
  UrlImageState GetUrlImageInfo(const std::string& url);
  // Null until the transfer has finished, and when it brought no picture. Frame thread only.
  std::shared_ptr<Texture> textureOf(const std::string& url);
  // Frees the bytes. Their addresses count as failed from then on.
  void clear();

 private:
  struct UrlImageInfo {
    bool finished = false;
    std::string data;
    std::weak_ptr<Texture> texture;  // shared by the layers that show it
  };

  // The worker: it ends when the queue is empty.
  void url_image_info_callback();
  std::string fetch(const std::string& url) const;

  std::mutex mutex_;
  std::map<std::string, UrlImageInfo> records_;
  std::deque<std::string> queue_;
  bool working_ = false;
  std::atomic<bool> closing_ = false;
  VxThread worker_;  // last, so that it ends before what it uses
};

}  // namespace quenza
