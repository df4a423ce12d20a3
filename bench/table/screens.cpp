// How long the player waits for a picture: at the start, and whenever a screen or popup opens for the first time.
#include <GLES/gl.h>

#include "bench/table/tour.h"
#include "engine/director.h"

namespace quenza::bench {
namespace {

constexpr int kOpeningMs = 500;
// Drawing all of a game would take minutes. A frame that is drawn still pays for all that is new in it. A change of
// scene is drawn whole, as the player sees it.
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

}  // namespace

void Tour::measure() {
  furnishAccount();
  game().setFramesPerDrawing(1);
  Director::shared().drawScene();
  game().setFrameListener([this] { noteFrame(); });
  visit("the login and the hub", [&] { logIn(); });
  visitHubPopups();
  visitCollection();
  visitShop();
  visitMatching();
  framesPerDrawing_ = kGameFramesPerDrawing;
  visitRoomGame();
  visitGamePopups();
  visitSideGames();
  visitTutorial();
  game().setFrameListener({});

  printFigure("longest frame on opening a screen or popup", worstMs_, {100, "ms"});
  printDetail("which was in " + worstPlace_, worstMs_, "ms");
  printFigure("peak memory on that tour of the screens", peakMegabytes(), kMemoryTarget);
}

// From the end of one frame to the end of the next, since a screen is often built by the touch between them.
void Tour::noteFrame() {
  glFinish();
  longestMs_ = std::max(longestMs_, nowMs() - frameEndMs_);
  frameEndMs_ = nowMs();
  game().setFramesPerDrawing(Director::shared().isChangingScene() ? 1 : framesPerDrawing_);
}

void Tour::visit(const std::string& place, const std::function<void()>& open) {
  longestMs_ = 0;
  frameEndMs_ = nowMs();
  open();
  sleep(kOpeningMs);
  if (table_.verbose) printDetail(fmt::format("{} ({:.0f} MB)", place, peakMegabytes()), longestMs_, "ms");
  if (longestMs_ <= worstMs_) return;
  worstMs_ = longestMs_;
  worstPlace_ = place;
}

void measureStart(const TableOptions& options) { Start(options).measure(); }

void measureScreens(const TableOptions& options) { Tour(options).measure(); }

}  // namespace quenza::bench
