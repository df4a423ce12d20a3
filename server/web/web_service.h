// The HTTP side of the practice server: files for the CDN and routes for the platform's web service. It answers from
// threads of its own, since the client's platform requests block its frame.
#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace quenza::server {

struct WebRequest {
  std::string method;
  std::string path;
  std::map<std::string, std::string> parameters;  // of the query, decoded
  std::map<std::string, std::string> headers;
  std::string body;
};

struct WebResponse {
  std::string body;
  int status = 200;
  std::string contentType = "application/json";
};

class WebService {
 public:
  using Route = std::function<WebResponse(const WebRequest&)>;

  // Port 0 takes any free one. Throws when the port is taken.
  explicit WebService(std::uint16_t port);
  ~WebService();

  // "http://127.0.0.1:port" and the path.
  std::string url(const std::string& path = {}) const;

  // Answers GET and POST on exactly this path, replacing what was there. A route runs on a web thread, but never
  // during a poll or another route, so it may use the world.
  void route(const std::string& path, Route route);
  // Ranges are honoured. An error status stands for a file that the CDN fails to deliver.
  void putFile(const std::string& path, std::string content, int status = 200);
  // How often the path was asked for.
  int hits(const std::string& path) const;

  // Real time that every answer takes, as on a slow line. The game's clock and the world go on meanwhile.
  std::atomic<int> delayMs = 0;

  // No route runs while the lock is held.
  std::unique_lock<std::recursive_mutex> holdRoutes() const { return std::unique_lock(mutex_); }
  void stop();

 private:
  struct Http;

  WebResponse answer(const WebRequest& request);

  mutable std::recursive_mutex mutex_;
  std::map<std::string, Route> routes_;
  std::map<std::string, int> hits_;
  std::unique_ptr<Http> http_;
};

}  // namespace quenza::server
