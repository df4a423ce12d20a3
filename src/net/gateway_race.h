// Tries several connection gateways at once, each on a thread of its own, to find the first that answers.
#pragma once

#include <cstdint>
#include <list>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/thread.h"

namespace quenza {

struct Gateway {
  std::string host;
  std::uint16_t port{};  // for the connection proper; the race knocks on another one
};

class GatewayRace {
 public:
  // Runners of an earlier race can no longer win.
  void start(std::vector<Gateway> gateways, std::uint16_t knockPort);
  void cancel() { race_.reset(); }

  // A gateway has answered, or all have failed.
  bool decided() const;
  // Ends a decided race.
  std::optional<Gateway> takeWinner();

 private:
  struct Race;

  void ClearHvoThread();

  std::shared_ptr<Race> race_;
  std::list<VxThread> threads_;
};

}  // namespace quenza
