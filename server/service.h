// Base of one area of the practice server. A service registers its request handlers in its constructor, overrides the
// hooks that it needs, and is listed in services.cpp. See docs/server.md.
#pragma once

#include <functional>

#include "server/account/account.h"
#include "server/connection.h"

namespace quenza::server {

class World;

class Service {
 public:
  explicit Service(World& world) : world_(world) {}
  Service(const Service&) = delete;
  Service& operator=(const Service&) = delete;
  virtual ~Service() = default;

  // A person's account was made, and has its balances and items: give it this area's belongings.
  virtual void onAccountCreated(Account& account) {}
  // The login was accepted and the items were sent: send whatever else comes unasked.
  virtual void onLogin(Account& account) {}
  // The connection is gone.
  virtual void onLogout(Account& account) {}
  // Every poll.
  virtual void update() {}

 protected:
  World& world() const { return world_; }

  // For a request of a player who is logged in. Several services may handle the same request.
  template <class Derived, WireRecord Request>
  void handle(void (Derived::*handler)(Account&, const Request&)) {
    addHandler(Request::kId, [this, handler](Connection& from, Packet& packet) {
      if (!from.account) return;
      const auto request = packet.read<Request>();
      if (!request) return;
      if constexpr (requires { request->userNumber; }) from.account->checkUserNumber(Request::kId, request->userNumber);
      (static_cast<Derived*>(this)->*handler)(*from.account, *request);
    });
  }

  // For a request that may come before the login.
  template <class Derived, WireRecord Request>
  void handle(void (Derived::*handler)(Connection&, const Request&)) {
    addHandler(Request::kId, [this, handler](Connection& from, Packet& packet) {
      if (const auto request = packet.read<Request>()) (static_cast<Derived*>(this)->*handler)(from, *request);
    });
  }

  void addHandler(MessageId id, std::function<void(Connection&, Packet&)> handler);

 private:
  World& world_;
};

}  // namespace quenza::server
