// Everything that stands around the library: the practice server, the window and the Java side, and the frame loop
// that turns them. Headless with the built-in server, time is stepped and passes as fast as it can.
#pragma once

#include <functional>
#include <memory>

#include "host/java_side.h"
#include "host/options.h"
#include "host/window.h"

namespace quenza::server {
class PracticeServer;
}

namespace quenza::host {

class GameHost {
 public:
  static constexpr int kSteppedFrameMs = 20;

  // Starts everything but the game itself. Throws std::runtime_error with a message for the user.
  explicit GameHost(Options options);
  ~GameHost();

  void launch() { java_.surfaceCreated(window_.pixelSize()); }
  void runFrame();
  // The window was closed, or the game asked to end.
  bool isFinished() const { return window_.wasClosed() || java_.isFinishing(); }
  void loseContext();

  // Of a headless game; 0 draws none.
  void setFramesPerDrawing(int frames) { framesPerDrawing_ = frames; }
  // Called at the end of every frame in the foreground.
  void setFrameListener(std::function<void()> listener) { frameListener_ = std::move(listener); }

  JavaSide& java() { return java_; }
  // Null when the game plays against remote services.
  server::PracticeServer* server() { return server_.get(); }

 private:
  void limitMemory();
  void stepClock();
  void sleepUntilNextFrame();

  Options options_;
  std::unique_ptr<server::PracticeServer> server_;
  Window window_;
  JavaSide java_;
  std::function<void()> frameListener_;
  int framesPerDrawing_ = 100;  // Nobody watches a headless game, but drawing now and then keeps that code under test.
  int64_t frames_ = 0;
  long mostMegabytes_ = 290;
  double nextFrameMs_ = 0;
};

}  // namespace quenza::host
