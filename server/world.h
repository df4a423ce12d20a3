// What all services of the practice server share: tables, chance, time, accounts and each other.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <vector>

#include "base/random.h"
#include "server/server_options.h"
#include "server/service.h"

namespace quenza {
struct RuleBook;
}

namespace quenza::server {

class WebService;

class World {
 public:
  struct Ports {
    std::uint16_t master;
    std::uint16_t game;
  };
  using Handler = std::function<void(Connection&, Packet&)>;

  World(const ServerOptions& options, WebService& web, Ports ports);
  ~World();

  ServerOptions& options() { return options_; }
  const RuleBook& rules() const { return *rules_; }
  Random& random() { return random_; }
  WebService& web() { return web_; }
  Ports ports() const { return ports_; }
  // Positive, and different from every other user, item, mail or room id.
  std::int64_t newUid() { return ++lastUid_; }

  // Accounts are never removed, so references to them stay valid.
  std::deque<Account>& accounts() { return accounts_; }
  Account* findAccount(std::int64_t uid);
  Account* findAccount(std::string_view loginId);
  // A person's account, made on first use.
  Account& accountOf(std::string_view loginId);
  // The account that the first person to log in has or will get.
  Account& firstPlayer();
  // An outfitted account that nobody plays: a friend, a rival in the rankings, a computer player. No hook runs for it.
  Account& addBystander(std::string_view loginId, std::string_view nickname);

  // Runs once Clock has advanced by the delay; what is due at the same time runs in the order given.
  void after(int delayMs, std::function<void()> action);

  template <class S>
  S& add() {
    return static_cast<S&>(*services_.emplace_back(std::make_unique<S>(*this)));
  }
  template <class S>
  S& service() const {
    for (const auto& service : services_) {
      if (auto* wanted = dynamic_cast<S*>(service.get())) return *wanted;
    }
    throw std::logic_error("the service is not listed in services.cpp");
  }

  // For the frame.
  void addHandler(MessageId id, Handler handler) { handlers_.emplace(id, std::move(handler)); }
  void dispatch(Connection& from, Packet& packet);
  // Ties the account to the connection, closing an earlier one, and runs the hooks after `welcome` was sent.
  void logIn(Connection& connection, Account& account, const std::function<void()>& welcome);
  void logOut(Connection& connection);
  void update();

 private:
  Account& addAccount(std::string_view loginId);
  Account& addPerson(std::string_view loginId);

  ServerOptions options_;
  WebService& web_;
  Ports ports_;
  std::unique_ptr<RuleBook> rules_;
  Random random_;
  std::int64_t lastUid_ = 1000;
  std::deque<Account> accounts_;
  Account* firstPlayer_ = nullptr;
  std::multimap<std::int64_t, std::function<void()>> timers_;  // by the time when they are due
  std::multimap<MessageId, Handler> handlers_;
  std::vector<std::unique_ptr<Service>> services_;
};

}  // namespace quenza::server
