// Any message, in the hub and in each of the screens around it.
#include "tests/fuzz/scene_fuzzer.h"

namespace quenza {

class LobbyFuzzer : public SceneFuzzer {
  void arrive() override { rememberSeats(); }

  void comeBack() override {
    using enum SCENE;
    static constexpr SCENE kScreens[] = {Lobby, Shop,      Inventory, InventoryDice, LuckyItem,
                                         Lobby, MatchMode, Match,     AiMatch,       EasyMatch};
    restoreSeats();
    show(kScreens[visits_++ % std::size(kScreens)]);
  }

  size_t visits_ = 0;
};

}  // namespace quenza

QZ_SCENE_FUZZER(quenza::LobbyFuzzer)
