// Any message, while the player waits in a room.
#include "tests/fuzz/scene_fuzzer.h"

namespace quenza {

class RoomFuzzer : public SceneFuzzer {
 public:
  RoomFuzzer() { options.seatFillDelayMs = 100'000'000; }

 private:
  void arrive() override {
    enterRoom({.withFriends = true});
    rememberSeats();
  }

  void comeBack() override {
    show(SCENE::Lobby);
    restoreSeats();
    show(SCENE::Room);
  }
};

}  // namespace quenza

QZ_SCENE_FUZZER(quenza::RoomFuzzer)
