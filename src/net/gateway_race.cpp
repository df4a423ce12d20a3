/*
 * Runs one thread for each gateway, and the first to connect on the knock port stores its address
 * in the shared Race. Every runner holds that Race, so a cancelled one lives until its last runner
 * ends. The winner points into the gateway list, which must not change once threads run.
 */
#include "net/gateway_race.h"

#include <atomic>

#include "net/client_socket.h"

namespace quenza {

struct GatewayRace::Race {
  void run(const Gateway& gateway, std::uint16_t knockPort) {
    IClientSocketEventDelegate nobody;
    if (clClientSocket(nobody).Connect(gateway.host, knockPort)) {
      const Gateway* none = nullptr;
      winner.compare_exchange_strong(none, &gateway);
    }
    // Counted after the winner is stored: the other way round, decided() could see all finished
    // and takeWinner() find nobody.
    ++finished;
  }

  std::vector<Gateway> gateways;
  std::atomic<const Gateway*> winner = nullptr;
  std::atomic<std::size_t> finished = 0;
};

void GatewayRace::start(std::vector<Gateway> gateways, std::uint16_t knockPort) {
  ClearHvoThread();
  race_ = std::make_shared<Race>();
  race_->gateways = std::move(gateways);
  for (const Gateway& gateway : race_->gateways) {
    threads_.emplace_back().CreateThread([race = race_, &gateway, knockPort] { race->run(gateway, knockPort); });
  }
}

// An empty list is decided at once, as 0 equals 0, and has no winner.
bool GatewayRace::decided() const { return race_ && (race_->winner || race_->finished == race_->gateways.size()); }

std::optional<Gateway> GatewayRace::takeWinner() {
  // Needs a race, so call it only after decided(). Moving the pointer out makes decided() false
  // again.
  const auto race = std::move(race_);
  ClearHvoThread();
  const Gateway* winner = race->winner;
  return winner ? std::optional(*winner) : std::nullopt;
}

void GatewayRace::ClearHvoThread() {
  // Only ended threads are dropped; slow losers stay in the list until a later call.
  threads_.remove_if([](const VxThread& thread) { return !thread.isRunning(); });
}

}  // namespace quenza
