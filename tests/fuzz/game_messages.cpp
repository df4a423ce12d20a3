// Any message, in the middle of a game of four.
#include "game/scene_game.h"
#include "tests/fuzz/scene_fuzzer.h"

namespace quenza {

class GameFuzzer : public SceneFuzzer {
  void arrive() override {
    const auto& heard = Eavesdropper::heard;
    // Marks where the game's own messages begin, so that the recording holds what is heard from
    // entering the game until my second throw is due.
    const auto beforeGame = std::ssize(heard);
    enterGame({.players = kMaxSeats});
    rememberSeats();
    playUntilMyThrow();
    throwDice(2, 3);
    playUntilMyThrow();
    firstRound_.assign(heard.begin() + beforeGame, heard.end());
  }

  // Rebuilds that position by replaying the recording from the lobby, with a frame after each
  // message.
  void comeBack() override {
    show(SCENE::Lobby);
    restoreSeats();
    for (const Message& message : firstRound_) {
      receive(message);
      step();
    }
  }

  bool isInPlace() override { return SceneFuzzer::isInPlace() && !sceneGame().getGameOver(); }

  std::vector<Message> firstRound_;
};

}  // namespace quenza

QZ_SCENE_FUZZER(quenza::GameFuzzer)
