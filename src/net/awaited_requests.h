// Keeps a paid request, and the opening of a seat, from being sent twice: by whoever thinks that the press was lost,
// since most of them show no busy indicator, and by the second tap of a double tap, which can come after the answer.
#pragma once

#include <cstdint>
#include <vector>

#include "protocol/comm_msg.h"

namespace quenza {

class AwaitedRequests {
 public:
  enum class Verdict { Send, StillAwaited, DoubleTap };

  // Compares it with the very same request before. Cards are composed one set at a time.
  Verdict ask(const CCommMsg& request);
  // Whether the message answers one of them.
  bool answer(MessageId reply);
  void clear() { asked_.clear(); }

 private:
  struct Asked {
    MessageId id;
    std::vector<std::uint8_t> payload;
    std::int64_t timeMs;
    bool answered = false;
  };

  std::vector<Asked> asked_;
};

}  // namespace quenza
