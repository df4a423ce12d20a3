// How long the player waits for a picture: at the start, and whenever a screen or popup opens for the first time.
#include <GLES/gl.h>

#include "bench/table/played_game.h"
#include "engine/director.h"
#include "rules/collection_records.h"
#include "server/account/account.h"
#include "shell/scene_manager.h"

namespace quenza::bench {
namespace {

constexpr int kOpeningMs = 500;
constexpr int kCards = 200;
constexpr int kFirstCard = 40001;
constexpr int kCharacters = 7;
constexpr int kRounds = 6;
// Drawing all of a game would take minutes. A frame that is drawn still pays for all that is new in it.
constexpr int kGameFramesPerDrawing = 20;

class Start : public PlayedGame {
 public:
  using PlayedGame::PlayedGame;

  void measure() {
    launch();
    Director::shared().drawScene();
    glFinish();
    const double elapsedMs = table_.cpuClock ? threadCpuMs() : wallMs() - table_.startedMs;
    printFigure("process start to first frame", elapsedMs / 1000, {0.5, "s"});
  }
};

class Tour : public PlayedGame {
 public:
  using PlayedGame::PlayedGame;

  void measure() {
    fillCardList();
    game().setFramesPerDrawing(1);
    Director::shared().drawScene();
    game().setFrameListener([this] { noteFrame(); });
    visit("the login and the hub", [&] { logIn(); });
    visitHubPopups();
    visitCollection();
    visitMatching();
    visitGame();
    game().setFrameListener({});

    printFigure("longest frame on opening a screen or popup", worstMs_, {100, "ms"});
    printDetail("which was in " + worstPlace_, worstMs_, "ms");
    printFigure("peak memory on that tour of the screens", peakMegabytes(), kMemoryTarget);
  }

 private:
  void fillCardList() {
    server::Account& player = server().player();
    const auto isCard = [](const auto& item) { return item.second.itemId / 1000 == kFirstCard / 1000; };
    for (auto count = std::ranges::count_if(player.items, isCard); count < kCards; ++count) {
      player.grantItem(kFirstCard + count % kCharacters, count % kCardGradeCount);
    }
  }

  // From the end of one frame to the end of the next, since a screen is often built by the touch between them.
  void noteFrame() {
    glFinish();
    longestMs_ = std::max(longestMs_, nowMs() - frameEndMs_);
    frameEndMs_ = nowMs();
  }

  void visit(const std::string& place, const std::function<void()>& open) {
    longestMs_ = 0;
    frameEndMs_ = nowMs();
    open();
    sleep(kOpeningMs);
    if (table_.verbose) printDetail(fmt::format("{} ({:.0f} MB)", place, peakMegabytes()), longestMs_, "ms");
    if (longestMs_ <= worstMs_) return;
    worstMs_ = longestMs_;
    worstPlace_ = place;
  }

  void visitBy(const std::string& place, std::string_view button) {
    visit(place, [&] {
      tap(button);
      waitUntil([&] { return sceneId() != 0; }, place);
    });
  }

  void returnToHub() {
    visit("the way back to the hub", [&] {
      changeScene(SCENE::Lobby);
      waitScene(SCENE::Lobby);
    });
  }

  void visitHubPopups() {
    const std::pair<const char*, const char*> popups[] = {{"the mail", "<btn>Mail"},
                                                          {"the free tickets", "<btn>freeTicket"},
                                                          {"the ranking's rules", "<btn>rankingInfo"},
                                                          {"the events", "<btn>event"},
                                                          {"the settings", "<btn>menu"}};
    for (const auto& [place, button] : popups) {
      visitBy(place, button);
      tap("<btn>close");
      waitGone("<btn>close");
    }
  }

  void visitCollection() {
    visitBy("the list of 200 cards", "<btn>Inventory");
    visitBy("the card upgrade", "<btn>Cardenchant");
    visitBy("the card composition", "<btn>Compose");
    returnToHub();
    const std::pair<const char*, const char*> screens[] = {
        {"the dice", "<btn>Dice"}, {"the lucky items", "<btn>Lucky"}, {"the shop", "<btn>Shop"}};
    for (const auto& [place, button] : screens) {
      visitBy(place, button);
      returnToHub();
    }
  }

  void visitMatching() {
    visit("the match against the computer", [&] { goToComputerMatch(); });
    returnToHub();
    visit("the stakes and the match", [&] { goToMatch(); });
    visit("the room", [&] {
      askForMatch({.players = 4});
      waitScene(SCENE::Room);
    });
  }

  void visitGame() {
    game().setFramesPerDrawing(kGameFramesPerDrawing);
    visit("the loading of the board", [&] {
      waitUntil([&] { return tryTap("<btn>start") || tryTap("<btn>ready"); }, "the room to fill");
      waitScene(SCENE::Game, kTurnPatienceMs);
    });
    visit("the popups of a game", [&] {
      playUntilMyThrow();
      serverGame().setTurnsLeft(kRounds);
      playToTheEnd();
    });
    visit("the result", [&] { leaveResult(); });
  }

  double frameEndMs_ = 0;
  double longestMs_ = 0;
  double worstMs_ = 0;
  std::string worstPlace_;
};

}  // namespace

void measureStart(const TableOptions& options) { Start(options).measure(); }

void measureScreens(const TableOptions& options) { Tour(options).measure(); }

}  // namespace quenza::bench
