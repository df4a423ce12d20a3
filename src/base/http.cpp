/*
 * Runs one blocking curl transfer per Transfer object and turns its outcome into an HttpResponse.
 * While run() is inside curl, two callbacks do the work: take() checks each batch and passes it to
 * the sink, and mayGoOn() watches for cancelling and stalling. Either can end the transfer by
 * recording a reason that outranks curl's own code. httpFetch collects the body in memory;
 * httpDownload appends it to a file and makes a second transfer from zero if resuming is refused.
 */
#include "base/http.h"

#include <curl/curl.h>

#include <array>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <memory>
#include <string_view>

#include "base/clock.h"

namespace quenza {
namespace {

constexpr int kRangeNotSatisfiable = 416;

using Sink = std::function<bool(std::string_view bytes)>;

bool isSuccess(long status) { return status >= 200 && status < 300; }

CURL* newHandle() {
  // The static makes curl's global set-up run once, even with several threads arriving together.
  // If it fails, the null handle makes run() report Unreachable.
  static const bool ready = curl_global_init(CURL_GLOBAL_ALL) == CURLE_OK;
  return ready ? curl_easy_init() : nullptr;
}

// A proxy cannot reach this machine's own services.
std::string hostsWithoutProxy() {
  const char* lower = std::getenv("no_proxy");
  const char* listed = lower ? lower : std::getenv("NO_PROXY");
  const std::string hosts = listed ? listed : "";
  // Curl takes "*" as every host only when it stands alone, so it is passed on unchanged. The
  // environment's list is read here because setting CURLOPT_NOPROXY overrides it.
  return hosts == "*" ? hosts : "localhost,127.0.0.1,::1," + hosts;
}

HttpResult resultOf(CURLcode code) {
  switch (code) {
    case CURLE_OK: return HttpResult::Ok;
    case CURLE_UNSUPPORTED_PROTOCOL:
    case CURLE_URL_MALFORMAT: return HttpResult::BadAddress;
    case CURLE_OPERATION_TIMEDOUT: return HttpResult::TimedOut;
    case CURLE_RANGE_ERROR: return HttpResult::BadStatus;
    default: return HttpResult::Unreachable;
  }
}

class Transfer {
 public:
  Transfer(const HttpRequest& request, std::uint64_t offset, Sink sink)
      : request_(request), sink_(std::move(sink)), offset_(offset), received_(offset) {}

  HttpResponse run() {
    if (!handle_) return {};
    configure();
    code_ = curl_easy_perform(handle_.get());

    const char* type = info<const char*>(CURLINFO_CONTENT_TYPE);
    // A stop by a callback reaches curl's code only as a write error or an abort, which resultOf
    // would call Unreachable; the recorded reason therefore goes first.
    HttpResponse response{abortedFor_.value_or(resultOf(code_)), status(), type ? type : "", announcedLength()};
    // An answer with an empty body may never reach take(), so its status is checked here too.
    if (response.ok() && !statusIsAccepted()) response.result = HttpResult::BadStatus;
    if (!response.ok()) response.failure = failureOf(response);
    return response;
  }

  bool resumeWasRefused() const {
    // Either the server ignored the range and sent a success status, or it answered 416, as it may
    // when the file already holds the whole body. A transfer from zero asks for no range and
    // cannot be refused this way.
    return handle_ && offset_ > 0 &&
           ((code_ == CURLE_RANGE_ERROR && isSuccess(status())) || status() == kRangeNotSatisfiable);
  }

 private:
  template <class Value>
  void set(CURLoption option, Value value) {
    // curl_easy_setopt is variadic and converts nothing: numbers must arrive as long or
    // curl_off_t, whichever the option expects, hence 1L and the casts.
    curl_easy_setopt(handle_.get(), option, value);
  }

  template <class Value>
  Value info(CURLINFO item) const {
    Value value{};
    curl_easy_getinfo(handle_.get(), item, &value);
    return value;
  }

  int status() const { return static_cast<int>(info<long>(CURLINFO_RESPONSE_CODE)); }
  bool statusIsAccepted() const { return request_.anyStatus || isSuccess(status()); }

  std::string failureOf(const HttpResponse& response) const {
    if (response.result == HttpResult::BadStatus) return fmt::format("status {}", response.status);
    return details_[0] ? details_.data() : curl_easy_strerror(code_);
  }

  std::optional<std::uint64_t> announcedLength() const {
    const auto length = info<curl_off_t>(CURLINFO_CONTENT_LENGTH_DOWNLOAD_T);
    // Curl gives -1 for an unknown length. A resumed answer announces just the rest, so with 400
    // bytes present and 600 announced the total is 1000.
    return length < 0 ? std::nullopt : std::optional(offset_ + length);
  }

  void configure() {
    set(CURLOPT_ERRORBUFFER, details_.data());
    set(CURLOPT_URL, request_.url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_NOPROXY, hostsWithoutProxy().c_str());
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request_.stallTimeout.count()));
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(request_.totalTimeout.count()));
    set(CURLOPT_RESUME_FROM_LARGE, static_cast<curl_off_t>(offset_));
    // Curl does not copy the post body, so the request must stay unchanged until run() returns.
    if (request_.postBody) {
      set(CURLOPT_POSTFIELDS, request_.postBody->data());
      set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request_.postBody->size()));
    }
    set(CURLOPT_WRITEDATA, this);
    set(
        CURLOPT_WRITEFUNCTION, +[](char* bytes, std::size_t, std::size_t count, void* self) -> std::size_t {
          // Any result other than the batch size makes curl stop the transfer.
          return static_cast<Transfer*>(self)->take({bytes, count}) ? count : 0;
        });
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFODATA, this);
    set(
        CURLOPT_XFERINFOFUNCTION, +[](void* self, curl_off_t, curl_off_t, curl_off_t, curl_off_t) -> int {
          return static_cast<Transfer*>(self)->mayGoOn() ? 0 : 1;
        });
  }

  bool take(std::string_view bytes) {
    // Checked before the sink is called, so the text of an error page does not end up in a
    // downloaded file.
    if (!statusIsAccepted()) return abortFor(HttpResult::BadStatus);
    // The announced length lets a body that is too large be refused at its first batch; the
    // running count catches one that announced nothing.
    if (std::max(received_ + bytes.size(), announcedLength().value_or(0)) > request_.maxBytes) {
      return abortFor(HttpResult::TooLarge);
    }
    if (!sink_(bytes)) return abortFor(HttpResult::CannotWrite);
    received_ += bytes.size();
    // With a time-out of 15 seconds, 15 new bytes earn another 15 seconds. Single bytes add up
    // until then, so a slow trickle below that rate still times out.
    if (std::chrono::seconds(received_ - lastHeadway_.received) >= request_.stallTimeout) {
      lastHeadway_ = {received_, Clock::realMs()};
    }
    return true;
  }

  bool mayGoOn() {
    // Keeps the first reason; a later cancel or time-out must not replace it.
    if (abortedFor_) return false;
    if (request_.isCancelled && request_.isCancelled()) return abortFor(HttpResult::Cancelled);
    if (Clock::realMs() - lastHeadway_.timeMs > request_.stallTimeout.count()) return abortFor(HttpResult::TimedOut);
    // The length of an error page is not the length of the wanted body, so it is reported as
    // unknown.
    if (request_.onProgress) request_.onProgress(received_, isSuccess(status()) ? announcedLength().value_or(0) : 0);
    return true;
  }

  bool abortFor(HttpResult reason) {
    abortedFor_ = reason;
    return false;
  }

  const HttpRequest& request_;
  Sink sink_;
  std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> handle_{newHandle(), curl_easy_cleanup};
  // Must be declared before lastHeadway_, whose initializer reads it.
  std::uint64_t offset_;
  std::uint64_t received_;
  // Moves on with every batch that earns another stall time-out, at one byte for each of its seconds.
  struct {
    std::uint64_t received;
    std::int64_t timeMs;
  } lastHeadway_{offset_, Clock::realMs()};
  CURLcode code_ = CURLE_OK;
  std::array<char, CURL_ERROR_SIZE> details_{};
  std::optional<HttpResult> abortedFor_;
};

}  // namespace

HttpResponse httpFetch(const HttpRequest& request) {
  std::string body;
  HttpResponse response = Transfer(request, 0, [&](std::string_view bytes) {
                            body += bytes;
                            return true;
                          }).run();
  // A partial body is dropped; callers see text only with Ok.
  if (response.ok()) response.body = std::move(body);
  return response;
}

HttpResponse httpDownload(const HttpRequest& request, const std::string& path) {
  // Append mode creates a missing file, so a first download is a resume from 0. It also writes at
  // the current end, so this stream can go on after the file is cut to nothing below.
  std::ofstream file(path, std::ios::binary | std::ios::app);
  std::error_code error;
  const std::uint64_t present = std::filesystem::file_size(path, error);
  if (!file || error) return {HttpResult::CannotWrite};

  // Flushing each batch shows a full disk at once and leaves the received bytes in the file for
  // the next try.
  const Sink append = [&](std::string_view bytes) { return (file << bytes).flush().good(); };
  Transfer resumed(request, present, append);
  HttpResponse response = resumed.run();
  if (!resumed.resumeWasRefused()) return response;

  std::filesystem::resize_file(path, 0, error);
  return error ? HttpResponse{HttpResult::CannotWrite} : Transfer(request, 0, append).run();
}

}  // namespace quenza
