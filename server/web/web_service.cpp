/*
 * Serves HTTP from a few worker threads. One catch-all handler for GET and POST copies the
 * library's request into a plain struct, looks its exact path up among the routes and copies the
 * result back. A single recursive mutex guards routes and counters and stays locked while a route
 * runs, so routes run one at a time and may call back into the service.
 */
#include "server/web/web_service.h"

#include <fmt/format.h>
#include <httplib.h>

#include <stdexcept>
#include <thread>

#include "server/connection.h"

namespace quenza::server {
namespace {

constexpr int kOk = 200;
constexpr int kNotFound = 404;
constexpr int kWorkerCount = 4;

// The library's default lets a second server share the port and take half of the requests.
void reuseAddressOnly(int socket) {
  const int yes = 1;
  setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
}

// The maps hold one value per name, so a repeated parameter or header keeps just one of its
// values. Header names are case-sensitive from here on.
WebRequest toWebRequest(const httplib::Request& request) {
  return {request.method,
          request.path,
          {request.params.begin(), request.params.end()},
          {request.headers.begin(), request.headers.end()},
          request.body};
}

}  // namespace

struct WebService::Http {
  void listen(int wantedPort) {
    server.new_task_queue = [] { return new httplib::ThreadPool(kWorkerCount); };
    server.set_socket_options(reuseAddressOnly);
    server.set_tcp_nodelay(true);
    server.set_keep_alive_max_count(1);  // an idle connection would hold a worker, and delay stopping
    // Port 0 is bound here and becomes the number that url() reports; a wanted port is bound in
    // the condition below.
    port = wantedPort == 0 ? server.bind_to_any_port(kLoopbackHost) : wantedPort;
    if (port < 0 || (wantedPort != 0 && !server.bind_to_port(kLoopbackHost, port))) {
      throw std::runtime_error(fmt::format("the practice server cannot listen on port {}", wantedPort));
    }
    // listen_after_bind() blocks until the server is stopped, hence the thread.
    thread = std::thread([this] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield();  // stopping any earlier would have no effect
  }

  httplib::Server server;
  int port = 0;
  std::thread thread;
};

WebService::WebService(std::uint16_t port) : http_(std::make_unique<Http>()) {
  const auto serve = [this](const httplib::Request& request, httplib::Response& response) {
    const WebResponse result = answer(toWebRequest(request));
    if (result.status != kOk) response.status = result.status;  // left open, it becomes 206 for a range
    response.set_content(result.body, result.contentType.c_str());
  };
  http_->server.Get(".*", serve).Post(".*", serve);
  http_->listen(port);
}

WebService::~WebService() { stop(); }

// May be called again, since a joined thread is no longer joinable. Don't call it while holding
// the route lock: a worker waiting for that lock could not finish, and neither could the join.
void WebService::stop() {
  http_->server.stop();
  if (http_->thread.joinable()) http_->thread.join();
}

std::string WebService::url(const std::string& path) const {
  return fmt::format("http://{}:{}{}", kLoopbackHost, http_->port, path);
}

void WebService::route(const std::string& path, Route route) {
  const auto lock = holdRoutes();
  routes_[path] = std::move(route);
}

void WebService::putFile(const std::string& path, std::string content, int status) {
  route(path, [file = WebResponse{std::move(content), status, "application/octet-stream"}](const WebRequest&) {
    return file;
  });
}

int WebService::hits(const std::string& path) const {
  const auto lock = holdRoutes();
  const auto found = hits_.find(path);
  return found == hits_.end() ? 0 : found->second;
}

WebResponse WebService::answer(const WebRequest& request) {
  // Sleeps before taking the lock, so a slow answer occupies its own worker but holds up no other
  // route.
  std::this_thread::sleep_for(std::chrono::milliseconds(delayMs));
  const auto lock = holdRoutes();
  // Counted before the lookup, so requests for unknown paths count too.
  ++hits_[request.path];
  const auto found = routes_.find(request.path);
  return found == routes_.end() ? WebResponse{.status = kNotFound} : found->second(request);
}

}  // namespace quenza::server
