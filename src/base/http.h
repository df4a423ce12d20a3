// Blocking HTTP and HTTPS transfers, from any thread. Redirects are not followed; an address without a scheme is HTTP.
#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace quenza {

struct HttpRequest {
  std::string url;
  std::optional<std::string> postBody{};  // makes it a POST

  // How long connecting may last, and how long the answer may then come at less than a byte a second.
  std::chrono::milliseconds stallTimeout = std::chrono::seconds{15};
  std::chrono::milliseconds totalTimeout{0};  // 0: none
  std::uint64_t maxBytes = 16 << 20;          // of the body, a resumed part included
  bool anyStatus = false;  // for a service that gives its verdict in the body: every whole answer is Ok

  // Both run on the calling thread, about once a second at least. The counts include a resumed part; `expected` is
  // 0 while it is unknown.
  std::function<void(std::uint64_t received, std::uint64_t expected)> onProgress{};
  std::function<bool()> isCancelled{};
};

enum class HttpResult { Ok, BadStatus, BadAddress, Unreachable, TimedOut, TooLarge, Cancelled, CannotWrite };

struct HttpResponse {
  HttpResult result = HttpResult::Unreachable;
  int status = 0;  // 0 when no answer came; only 200 to 299 are Ok, unless `anyStatus`
  std::string contentType;
  std::optional<std::uint64_t> contentLength;  // as announced
  std::string body;                            // empty unless Ok
  std::string failure;                         // why it is not Ok, in words for the log

  bool ok() const { return result == HttpResult::Ok; }
};

HttpResponse httpFetch(const HttpRequest& request);

// Appends the body to the file at `path`, asking only for what the file lacks, and starts afresh when the server will
// not resume. What arrived before a failure stays, for the next try.
HttpResponse httpDownload(const HttpRequest& request, const std::string& path);

}  // namespace quenza
