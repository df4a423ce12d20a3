// The fixture of a journey: the real library, started through JNI with a fresh home and the practice server, and
// played through the driver (host/driver.h). See docs/testing.md.
#pragma once

#include <gmock/gmock.h>

#include <memory>
#include <mutex>

#include "base/log.h"
#include "host/driver.h"
#include "host/options.h"
#include "server/practice_server.h"
#include "tests/support/temp_folder.h"

namespace quenza {

class Journey : public testing::Test, public host::Driver {
 protected:
  Journey();
  ~Journey() override;
  void TearDown() override;

  // The first use starts the server; the first step of the driver launches the game. So a journey sets `options`,
  // then prepares the server, then plays.
  server::PracticeServer& server();
  void launch() { game(); }
  // Plays from the launch to the hub, and waits until its buttons answer. A new account stops at character creation.
  void logIn();
  // Until a request that was just sent has its answer: no time at all, unless the journey plays on a slow line.
  void waitRoundTrip() { sleep(server().line().roundTripMs); }
  // What the server says from now on is heard that much later, all at once.
  void fallSilent(int milliseconds);
  void loseContext();
  // Up to the box that says so, which a touch answers.
  void loseConnection();
  // Touches that point once, as a finger does, whatever comes of it. `tap` tries until the touch is taken.
  void quickTap(Vec2 point, int afterMs);
  Vec2 centerOf(std::string_view control);
  // Saves shots/<name>.png in the build folder.
  void shot(const std::string& name);

  // A missing asset, a JNI warning or a bad request fails the journey, unless its log line contains an allowed text.
  void allowMissing(std::string part);
  void reportFaults() const;
  bool logged(std::string_view part) const;

  host::GameHost& game() override;
  [[noreturn]] void fail(const std::string& message) override;

  TempFolder home;
  host::Options options;

 private:
  struct LogLine {
    LogLevel level;
    std::string text;
  };

  host::GameHost& startedHost();

  std::unique_ptr<host::GameHost> host_;
  bool launched_ = false;
  LogSink previousSink_;
  mutable std::mutex logMutex_;
  std::vector<LogLine> log_;
  std::vector<std::string> allowed_;
};

}  // namespace quenza
