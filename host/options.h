// How the host runs the game: the flags of the program, which journeys set directly.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "server/server_options.h"

namespace quenza::host {

inline constexpr auto kDefaultUser = "Player";

struct Options {
  std::string home;  // Empty means the XDG data folder.
  std::optional<uint64_t> seed;
  bool newAccount = false;
  int seatFillDelayMs = server::ServerOptions{}.seatFillDelayMs;
  bool events = false;  // the practice server's sales and daily rewards, which a game in a window always has
  std::string cdnUrl;   // Empty means the built-in practice server.
  std::string platformUrl;
  std::string user = kDefaultUser;
  int width = 800;
  int height = 480;
  bool sizeToDisplay = true;  // a window keeps only the proportions of that size
  int tile = 0;               // From 1: the windows of several players share the display. 0 has it alone.
  bool headless = false;
  bool checkJni = false;
};

}  // namespace quenza::host
