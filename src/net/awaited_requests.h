// What the server has yet to answer. Its answers keep the order of the requests, so one to a heartbeat proves that
// whatever was sent before it and has no answer will get none. Only where heartbeats go unanswered, time has to tell.
#pragma once

#include <climits>
#include <cstdint>
#include <vector>

#include "protocol/comm_msg.h"
#include "protocol/packet.h"

namespace quenza {

class AwaitedRequests {
 public:
  ~AwaitedRequests();

  // Whether to send the request. Keeps a paid one, and the opening of a seat, from being sent twice by whoever thinks
  // that the press was lost, since most of them show no busy indicator. It is compared with the very same request
  // before. What would find another state after the first one goes one at a time, whatever it asks for.
  bool ask(const CCommMsg& request);
  // Whether the message ends the wait for any of them.
  bool answer(Packet& reply);
  bool isWaiting() const { return !asked_.empty(); }
  // Lets the answer to the last heartbeat that was sent end the wait. A payment may take longer than others.
  void askForLostAnswers();

  void addHeartbeat();
  // Before the line, an answer about rooms may be to a request that was dropped. The next heartbeat draws it.
  void markLine() { line_ = heartbeats_ + 1; }
  bool isLineUnanswered() const { return answeredHeartbeats_ < line_; }
  bool isBeforeLine() const { return answersHeartbeats_ && isLineUnanswered(); }

 private:
  struct Asked {
    MessageId id;
    std::vector<std::uint8_t> payload;
    int lastHeartbeat = INT_MAX;  // whose answer ends the wait
  };

  bool forgetLost();
  void watchHeartbeats();
  void giveUpHeartbeats();

  std::vector<Asked> asked_;
  bool answersHeartbeats_ = false;  // until it stops
  int heartbeats_ = 0;
  int answeredHeartbeats_ = 0;
  int line_ = 0;
};

}  // namespace quenza
