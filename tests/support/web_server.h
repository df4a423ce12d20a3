// A web server on a free loopback port, serving from its own thread for as long as it lives.
#pragma once

#include <httplib.h>

#include <functional>
#include <string>
#include <thread>

namespace quenza {

class WebServer {
 public:
  explicit WebServer(const std::function<void(httplib::Server&)>& addRoutes) {
    addRoutes(server_);
    port_ = server_.bind_to_any_port("127.0.0.1");
    thread_ = std::thread([this] { server_.listen_after_bind(); });
    while (!server_.is_running()) std::this_thread::yield();
  }
  WebServer(const WebServer&) = delete;
  ~WebServer() {
    server_.stop();
    thread_.join();
  }

  std::string url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port_) + path; }

 private:
  httplib::Server server_;
  int port_ = 0;
  std::thread thread_;
};

}  // namespace quenza
