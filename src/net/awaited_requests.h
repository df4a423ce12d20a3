// What the server has yet to answer. Its answers keep the order of the requests, so one to a heartbeat proves that
// whatever was sent before it and has no answer will get none. Nothing is taken for lost because it takes long.
#pragma once

#include <cstdint>
#include <vector>

#include "protocol/comm_msg.h"
#include "protocol/packet.h"

namespace quenza {

class AwaitedRequests {
 public:
  // Whether to send the request. Keeps a paid one, and the opening of a seat, from being sent twice by whoever thinks
  // that the press was lost, since most of them show no busy indicator. It is compared with the very same request
  // before. What would find another state after the first one goes one at a time, whatever it asks for.
  bool ask(const CCommMsg& request);
  // Whether the message ends the wait for any of them.
  bool answer(Packet& reply);
  bool isWaiting() const { return !asked_.empty(); }

  void addHeartbeat() { ++heartbeats_; }
  // Makes the last heartbeat that was sent the one whose answer ends the wait. A payment may take longer than others.
  // Where heartbeats go unanswered, the time that it was given has to do.
  void askForLostAnswers();
  // At the next heartbeat that is sent.
  void drawLine();
  // Never, where heartbeats go unanswered, and not for ever, where they no longer are.
  bool isBeforeLine() const;

 private:
  struct Asked {
    MessageId id;
    std::vector<std::uint8_t> payload;
    int heartbeatsBefore;
  };

  bool answersHeartbeats() const { return answeredHeartbeats_ > 0; }

  std::vector<Asked> asked_;
  int heartbeats_ = 0;
  int answeredHeartbeats_ = 0;
  int question_ = 0;
  int line_ = 0;
  std::int64_t lineDrawnAtMs_ = 0;
};

}  // namespace quenza
