// The cost of a frame, on a fully built board for four with the dice in flight.
#include <GLES/gl.h>

#include "bench/table/gl_recording.h"
#include "bench/table/played_game.h"
#include "board/dice/thrown_model.h"
#include "engine/director.h"

namespace quenza::bench {
namespace {

constexpr int kPlayers = 4;
constexpr int kFrames = 400;

// Neighbours have different owners, so that nobody wins by a monopoly.
void buildEverywhere(server::Game& game) {
  const server::Board& board = game.state().board;
  int owned = 0;
  for (int square = 0; square < board.size(); ++square) {
    if (!board.isProperty(square)) continue;
    // Every third property gets a landmark if it is a city, the other cities a hotel. Whatever is
    // not a city gets bare land.
    const auto top = owned % 3 == 0 ? enPROPERTY_KIND::Landmark : enPROPERTY_KIND::Hotel;
    game.giveSquare(owned++ % kPlayers, square, board.isCity(square) ? top : enPROPERTY_KIND::Land);
  }
  // With this much cash, tolls on the built squares do not drive a player out before the frames
  // are collected.
  for (int seat = 0; seat < kPlayers; ++seat) game.setCash(seat, kEndlessCash);
}

bool diceAreInFlight() {
  bool found = false;
  Director::shared().getRunningScene()->forEachInTree([&](Node& node) {
    // The cast comes last, so it is tried only on visible nodes with a running action. The walk
    // covers the whole tree even after a match.
    found |= node.numberOfRunningActions() > 0 && node.isVisibleInTree() && dynamic_cast<ThrownModel*>(&node);
  });
  return found;
}

class BuiltBoard : public PlayedGame {
 public:
  using PlayedGame::PlayedGame;

  void measure() {
    startGame({.mapKind = table_.mapKind, .players = kPlayers}, buildEverywhere);
    game().setFramesPerDrawing(0);
    // One drawing ahead of the samples, so that what is set up on the first drawing does not count
    // in them.
    Director::shared().drawScene();
    while (std::ssize(undrawn_) < kFrames) {
      // Asked before every frame: when one throw has landed, the game plays on to the next, so the
      // samples span many throws.
      playUntil(diceAreInFlight, "a throw");
      measureFrame();
      // True once, after the 40th frame, since each call of measureFrame adds one entry.
      if (table_.verbose && undrawn_.size() == kFrames / 10) shot("bench/board");
    }
    report();
  }

 private:
  // The frame's work includes the practice server's, which shares the loop.
  void measureFrame() {
    const auto draw = [] {
      Director::shared().drawScene();
      glFinish();
    };
    undrawn_.push_back(millisecondsFor([&] { step(); }));
    // The same step plus its drawing, not a second step: 0.4 ms of work and 6 ms of drawing give
    // 6.4 ms.
    drawn_.push_back(undrawn_.back() + millisecondsFor(draw));

    // Draws the same scene once more while recording, outside the timing, because reading back the
    // GL state would slow the measured drawing.
    const GlRecording recording(draw);
    bare_.push_back(millisecondsFor([&] {
      recording.replay();
      glFinish();
    }));
    drawCalls_.push_back(recording.drawCalls());
    quads_.push_back(recording.quads());
    overdraw_.push_back(recording.overdraw(kWorldSize));
  }

  void report() const {
    printFigure("a frame without drawing, median", percentile(undrawn_, 50), {0.5, "ms"});
    printFigure("a drawn frame, 99th percentile", percentile(drawn_, 99), {20, "ms"});
    printDetail("median", percentile(drawn_, 50), "ms");
    // Divides one median by the other, rather than taking the median of each frame's ratio. The
    // drawn side includes the step.
    printFigure("a drawn frame against bare GL drawing the same quads", percentile(drawn_, 50) / percentile(bare_, 50),
                {1.5, "times"});
    printDetail("quads", percentile(quads_, 50), "");
    printDetail("their area, in screens", percentile(overdraw_, 50), "");
    printFigure("draw calls in a frame, at most", percentile(drawCalls_, 100), {100, ""});
    printDetail("median", percentile(drawCalls_, 50), "");
  }

  // Each list gets one entry per measured frame, and undrawn_ also serves as the count of frames.
  std::vector<double> undrawn_, drawn_, bare_, drawCalls_, quads_, overdraw_;
};

}  // namespace

void measureBoard(const TableOptions& options) { BuiltBoard(options).measure(); }

}  // namespace quenza::bench
