/*
 * Keeps the accounts, timers and message handlers that the services share, and calls the services'
 * hooks when a person's account is made, logs in or logs out. Accounts live in a deque that only
 * grows at its end, so raw pointers to them stay good. A login links a connection and an account
 * in both directions, and a logout clears both links before its hooks run.
 */
#include "server/world.h"

#include <algorithm>

#include "base/clock.h"
#include "base/files.h"
#include "base/log.h"
#include "rules/rule_book.h"
#include "server/account/outfit.h"

namespace quenza::server {
namespace {

constexpr int kFirstUserNumber = 101;  // so that no user number can be taken for a seat

// From the resources themselves: a patch that the client has installed changes nothing for the server.
std::unique_ptr<RuleBook> loadRules() {
  auto rules = std::make_unique<RuleBook>();
  const LoadResult result = rules->load(VxFileUtils::GetResourcePath() + std::string(kDataDirectory));
  if (!result) throw std::runtime_error("the practice server cannot load " + result.failedPath);
  return rules;
}

template <class Predicate>
Account* findIf(std::deque<Account>& accounts, Predicate matches) {
  const auto found = std::find_if(accounts.begin(), accounts.end(), matches);
  return found == accounts.end() ? nullptr : &*found;
}

}  // namespace

World::World(const ServerOptions& options, WebService& web, Ports ports)
    : options_(options), web_(web), ports_(ports), rules_(loadRules()), random_(options.seed) {}

World::~World() = default;

Account* World::findAccount(std::int64_t uid) {
  return findIf(accounts_, [uid](const Account& account) { return account.uid() == uid; });
}

Account* World::findAccount(std::string_view loginId) {
  // The first player's account may have an empty login id until somebody claims it, so an empty id
  // must match nobody.
  if (loginId.empty()) return nullptr;
  return findIf(accounts_, [loginId](const Account& account) { return account.user.loginId == loginId; });
}

// The first unknown id takes over the first player's account if that has no id yet, along with
// whatever was prepared on it. Later unknown ids get accounts of their own.
Account& World::accountOf(std::string_view loginId) {
  if (Account* known = findAccount(loginId)) return *known;
  if (!firstPlayer_ || !firstPlayer_->user.loginId.empty()) return addPerson(loginId);
  firstPlayer_->user.loginId = loginId;
  return *firstPlayer_;
}

Account& World::firstPlayer() { return firstPlayer_ ? *firstPlayer_ : addPerson({}); }

Account& World::addAccount(std::string_view loginId) {
  Account& account = accounts_.emplace_back(*this);
  account.user.uid = newUid();
  account.user.loginId = loginId;
  account.user.dbConnectId = 1;
  // The new account is already in the deque: the first gets 101 + 1 - 1 = 101, the next 102.
  // Bystanders use up numbers too.
  account.user.userNumber = kFirstUserNumber + static_cast<int>(accounts_.size()) - 1;
  return account;
}

Account& World::addPerson(std::string_view loginId) {
  Account& account = addAccount(loginId);
  // Set before the hooks run, so that a hook asking for firstPlayer() gets this account instead of
  // making another.
  if (!firstPlayer_) firstPlayer_ = &account;
  if (options_.newAccount) {
    outfitNewcomer(account, *rules_);
  } else {
    outfitReadyPlayer(account, *rules_);
  }
  for (const auto& service : services_) service->onAccountCreated(account);
  return account;
}

Account& World::addBystander(std::string_view loginId, std::string_view nickname) {
  Account& account = addAccount(loginId);
  account.user.nickname = nickname;
  account.isBystander = true;
  outfitBystander(account, *rules_, random_);
  return account;
}

void World::after(int delayMs, std::function<void()> action) {
  timers_.emplace(Clock::nowMs() + delayMs, std::move(action));
}

// Several handlers may share an id and run in the order they were added. A packet without a
// handler is only logged.
void World::dispatch(Connection& from, Packet& packet) {
  const auto [first, last] = handlers_.equal_range(packet.id());
  if (first == last) logWarning("Practice server: nothing handles request {}", toNumber(packet.id()));
  for (auto handler = first; handler != last; ++handler) handler->second(from, packet);
}

void World::logIn(Connection& connection, Account& account, const std::function<void()>& welcome) {
  // Dropping this connection's old account first also covers a repeated login to the same account:
  // its link is then null, so the connection doesn't close itself below.
  logOut(connection);
  if (Connection* earlier = account.connection) {
    earlier->close();
    logOut(*earlier);
  }
  connection.account = &account;
  account.connection = &connection;
  welcome();
  for (const auto& service : services_) service->onLogin(account);
}

void World::logOut(Connection& connection) {
  // The link is cleared before anything else, so a second logout of the same connection does
  // nothing.
  Account* account = std::exchange(connection.account, nullptr);
  if (!account) return;
  account->connection = nullptr;
  for (const auto& service : services_) service->onLogout(*account);
}

// Each timer is taken out of the map before its action runs, so the action may add timers. One
// added with no delay still runs in this same loop.
void World::update() {
  while (!timers_.empty() && timers_.begin()->first <= Clock::nowMs()) timers_.extract(timers_.begin()).mapped()();
  for (const auto& service : services_) service->update();
}

}  // namespace quenza::server
