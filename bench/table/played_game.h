// The real game, played as the journeys play it, but outside a test and with a clock to measure by.
#pragma once

#include "bench/table/sections.h"
#include "host/game_host.h"
#include "state/scene_id.h"
#include "tests/support/match_journey.h"

namespace quenza::bench {

inline constexpr Target kMemoryTarget{350, "MB"};
inline constexpr int64_t kEndlessCash = 1'000'000'000;

class PlayedGame : public MatchJourney {
 public:
  explicit PlayedGame(const TableOptions& table) : table_(table) {
    options.checkJni = false;
    setLogSink([](LogLevel level, std::string_view line) {
      if (level >= LogLevel::Error) printLogLine(level, line);
    });
  }

 protected:
  double nowMs() const { return table_.cpuClock ? threadCpuMs() : wallMs(); }

  template <class Work>
  double millisecondsFor(Work work) {
    const double start = nowMs();
    work();
    return nowMs() - start;
  }

  // Clicks through the result's popups.
  void leaveResult() {
    waitUntil(
        [&] {
          for (const auto* button : {"<btn>ok_2", "<btn>popClose", "<btn>ok", "<btn>Exit"}) tryTap(button);
          return sceneId() != static_cast<int>(SCENE::Game) || !showsResult();
        },
        "the result to close");
  }

  const TableOptions table_;

 private:
  void TestBody() override {}
  [[noreturn]] void fail(const std::string& message) override { throw host::DriverError(message + '\n' + dump()); }
};

}  // namespace quenza::bench
