// The paid requests that have no answer yet. They show no busy indicator, so whoever thinks that the press was lost
// would ask again and pay twice.
#pragma once

#include <cstdint>
#include <vector>

#include "protocol/comm_msg.h"

namespace quenza {

class AwaitedPurchases {
 public:
  // False, and nothing to send, while the very same request waits for its answer. Cards are composed one set at a time.
  bool ask(const CCommMsg& request);
  // Whether the message answers one of them.
  bool answer(MessageId reply);
  void clear() { asked_.clear(); }

 private:
  struct Asked {
    MessageId id;
    std::vector<std::uint8_t> payload;
    std::int64_t timeMs;
  };

  std::vector<Asked> asked_;
};

}  // namespace quenza
