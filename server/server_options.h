// How a practice server is set up.
#pragma once

#include <cstdint>

namespace quenza::server {

struct ServerOptions {
  std::uint64_t seed = 0;
  std::uint16_t port = 0;      // of the CDN and the platform's web service; 0 takes any free one
  bool newAccount = false;     // players start at character creation
  bool weekJustEnded = false;  // prepared players are greeted with last week's ranking and its reward
  int seatFillDelayMs = 3000;  // after which a seat that no person took goes to a computer player
  bool events = false;         // the shop has sales, and the first login of a day brings a card and a stamp
};

}  // namespace quenza::server
