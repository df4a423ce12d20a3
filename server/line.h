// The line between the practice server and its clients, which can be as bad as a phone's. It is perfect unless told.
#pragma once

#include <set>

#include "protocol/message_id.h"

namespace quenza::server {

struct Line {
  // Whether this answer is one of those to lose. Each is lost once.
  bool loses(MessageId answer) {
    const auto found = lostAnswers.find(answer);
    if (found == lostAnswers.end()) return false;
    lostAnswers.erase(found);
    return true;
  }

  bool sparesNewConnections = false;     // those made while it is set are perfect for ever
  int roundTripMs = 0;                   // every message takes half of it in each direction
  std::multiset<MessageId> lostAnswers;  // the next one of each never arrives
};

}  // namespace quenza::server
